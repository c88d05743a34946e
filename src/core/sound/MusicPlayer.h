#pragma once

#include <cstdint>

namespace game {

// Plays the background music, one song at a time. A new song cross-fades with the previous one.
class MusicPlayer {
public:
    static void Play(std::int32_t cueId); // continues if it is the current song
    static void Stop();
    static void Pause();  // fades out
    static void Resume(); // restarts the song
    static bool IsPlay();
    static std::int32_t GetCurrentCueId() { return _currentCueId; } // 0 if no song is playing

private:
    static std::int32_t _soundId, _currentCueId;
};

} // namespace game
