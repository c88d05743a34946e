#pragma once

namespace engine {

// Whether a line may be broken between two characters. This is allowed at spaces and between Japanese characters,
// unless the next line would begin with closing punctuation, a small kana or a combining mark, or the line would end
// with an opening bracket.
bool CanBreakBetween(char32_t before, char32_t after);

} // namespace engine
