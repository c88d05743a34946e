#pragma once

#include "engine/audio/AudioStream.h"
#include "engine/movie/MovieDecoder.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace engine {

// One run through a movie, or through a loop of it. A thread decodes a little ahead. The sound sets the pace where a
// mixer plays it, the engine's time otherwise.
class MoviePlayback {
public:
    explicit MoviePlayback(std::string path);
    ~MoviePlayback();
    MoviePlayback(const MoviePlayback&) = delete;
    MoviePlayback& operator=(const MoviePlayback&) = delete;

    bool IsOpened(); // also true when that failed
    void WaitUntilOpened();
    bool HasFailed(); // to open, or once it is over, to come to the end
    // Once opened.
    std::int32_t GetWidth() const { return _width; }
    std::int32_t GetHeight() const { return _height; }
    double GetDuration() const { return _duration; }

    void Start(std::int32_t width, std::int32_t height); // the size of the pictures
    void Pause();
    void Resume();
    void SetLooping(bool loop); // counts when the thread comes to the end
    // The picture that is due, unless it was taken before.
    std::optional<MoviePicture> TakePicture();
    bool IsOver(); // all has been seen and heard, or as much as the file gave

private:
    void Run();
    void Decode(MovieDecoder& decoder);
    bool WantsPicture() const;
    bool WantsSound() const;
    bool IsDecoding() const { return WantsPicture() || WantsSound(); }
    void FinishRound(MovieDecoder& decoder);
    // Without a window everything waits for the thread, so that a run repeats exactly.
    void WaitForThread(std::unique_lock<std::mutex>& lock);

    void SetClock(double position);
    double GetPosition() const;
    void SkipUnheard();
    void Mix(float* output, std::int64_t count);

    const std::string _path;
    std::atomic<bool> _cancelled = false;
    std::mutex _mutex; // for all that follows
    std::condition_variable _changed;

    std::int32_t _width = 0, _height = 0;
    double _duration = 0;
    bool _opened = false, _failed = false, _started = false, _loop = false;
    std::int32_t _pictureWidth = 0, _pictureHeight = 0;

    std::deque<MoviePicture> _pictures;
    std::deque<MovieSound> _sounds;
    bool _morePictures = true, _moreSound = false; // to decode, in this round of the loop
    double _roundBegin = 0, _end = 0;              // of what was decoded so far

    bool _running = false, _shown = false;
    double _clockPosition = 0, _clockTime = 0; // where the movie was, and when
    std::int64_t _heard = 0;                   // frames that the mixer has taken

    std::thread _thread;
    std::optional<AudioStream> _stream;
};

} // namespace engine
