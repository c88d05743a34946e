#pragma once

namespace world {

class Files;

// Tells the makers of models, pictures and motions, by file, what the game won't show of them, and why. It goes on
// without that, so nobody would hear of it there.
void TellWhatIsWrong(const Files& brought);

} // namespace world
