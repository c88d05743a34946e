#pragma once

namespace game {

// The colours and textures of the skin that the panels wear.
class UIPreset {
public:
    static void Initialize() {}
};

} // namespace game
