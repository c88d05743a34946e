#pragma once

namespace game {

// The virtual screen that panels are laid out on.
class UIScreen {
public:
    void calledChangedScreenSize() {}
};

} // namespace game
