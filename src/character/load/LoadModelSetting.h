#pragma once

namespace game {

// How a human is drawn whose model is loaded.
struct LoadModelSetting {
    bool duplicateMaterial = false; // it gets materials of its own
    bool lightProbeEnabled = true;
};

} // namespace game
