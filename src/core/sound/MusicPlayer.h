#pragma once

#include <cstdint>

namespace game {

// The one song in the background. A new one starts while the old one fades out.
class MusicPlayer {
public:
    static void Play(std::int32_t cueId); // goes on when it is the current one
    static void Stop();
    static void Pause();  // fades out
    static void Resume(); // from the beginning
    static bool IsPlay();
    static std::int32_t GetCurrentCueId() { return _currentCueId; } // 0 for none

private:
    static std::int32_t _soundId, _currentCueId;
};

} // namespace game
