#pragma once

namespace game {

// Rendering settings for a human whose model is loaded.
struct LoadModelSetting {
    bool duplicateMaterial = false; // gives the model its own materials
    bool lightProbeEnabled = true;
};

} // namespace game
