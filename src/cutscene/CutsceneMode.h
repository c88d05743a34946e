#pragma once

namespace game {

// Selects where a cutscene plays, and what its animations control.
enum class CutsceneMode {
    Exit = 0,
    Default = 1,       // the cutscene plays on a separate stage
    Talk = 2,          // the cutscene plays on the current map, with its characters
    RealtimeMovie = 3, // like Default, but the animations include the camera and the faces
};

} // namespace game
