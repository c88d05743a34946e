#pragma once

namespace game {

// How a cutscene takes over the field.
enum class CutsceneMode {
    Exit = 0,
    Default = 1,       // on a stage of its own
    Talk = 2,          // among those who are there
    RealtimeMovie = 3, // the same as Default, but the camera and the faces are part of the motions
};

} // namespace game
