#pragma once

namespace engine {

// Whether a line may end between two characters: at spaces, and between Japanese characters except where a line would
// begin with closing punctuation, a small kana or a combining mark, or end with an opening bracket.
bool CanBreakBetween(char32_t before, char32_t after);

} // namespace engine
