#pragma once

namespace world {

class Files;

// Tells the makers of models, pictures and motions, by file, what the game won't show of them, and why. The game itself
// leaves such things out without a word.
void TellWhatIsWrong(const Files& brought);

} // namespace world
