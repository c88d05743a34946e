#pragma once

#include "engine/audio/AudioStream.h"
#include "engine/movie/MovieDecoder.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace engine {

// Plays a movie once or in a loop. A thread decodes slightly ahead. The clock follows the sound if a mixer plays it,
// otherwise the engine's time.
class MoviePlayback {
public:
    explicit MoviePlayback(std::string path);
    ~MoviePlayback();
    MoviePlayback(const MoviePlayback&) = delete;
    MoviePlayback& operator=(const MoviePlayback&) = delete;

    bool IsOpened(); // true after opening, even if it failed
    void WaitUntilOpened();
    bool HasFailed(); // opening has failed, or the movie ended early because of an error
    // Call these only after `IsOpened()` has returned true.
    std::int32_t GetWidth() const { return _width; }
    std::int32_t GetHeight() const { return _height; }
    double GetDuration() const { return _duration; }

    void Start(std::int32_t width, std::int32_t height); // size of the decoded frames
    void Pause();
    void Resume();
    void SetLooping(bool loop); // takes effect when the decoder thread reaches the end
    // Returns the current frame, or nothing if it hasn't changed since the last call.
    std::optional<MoviePicture> TakePicture();
    bool IsOver(); // everything that could be decoded has been played

private:
    void Run();
    void Decode(MovieDecoder& decoder);
    bool WantsPicture() const;
    bool WantsSound() const;
    bool IsDecoding() const { return WantsPicture() || WantsSound(); }
    void FinishRound(MovieDecoder& decoder);
    // Headless runs wait for the decoder thread, to stay deterministic.
    void WaitForThread(std::unique_lock<std::mutex>& lock);

    void SetClock(double position);
    double GetPosition() const;
    void SkipUnheard();
    void Mix(float* output, std::int64_t count);

    const std::string _path;
    std::atomic<bool> _cancelled = false;
    std::mutex _mutex; // guards all members below
    std::condition_variable _changed;

    std::int32_t _width = 0, _height = 0;
    double _duration = 0;
    bool _opened = false, _failed = false, _started = false, _loop = false;
    std::int32_t _pictureWidth = 0, _pictureHeight = 0;

    std::deque<MoviePicture> _pictures;
    std::deque<MovieSound> _sounds;
    bool _morePictures = true, _moreSound = false; // whether the current loop has more to decode
    double _roundBegin = 0, _end = 0;              // start of the current loop and end of the decoded part

    bool _running = false, _shown = false;
    double _clockPosition = 0, _clockTime = 0; // the movie's position at the time `_clockTime`
    std::int64_t _heard = 0;                   // sample frames consumed by the mixer

    std::thread _thread;
    std::optional<AudioStream> _stream;
};

} // namespace engine
