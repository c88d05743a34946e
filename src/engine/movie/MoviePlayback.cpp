/*
 * Runs a decoder thread that fills two short queues, and hands out their contents according to the
 * movie's clock. TakePicture removes the pictures that are due, while Mix adds sound to the output
 * and sets the clock by the sample frames consumed. One mutex guards the shared state, and one
 * condition variable wakes the decoder thread when there is room and its waiting callers when
 * there is data. Times keep rising from loop to loop, because each round is shifted to where the
 * previous one ended.
 */
#include "engine/movie/MoviePlayback.h"

#include "engine/app/Time.h"
#include "engine/audio/Audio.h"

#include <algorithm>
#include <cmath>

namespace engine {

// The thread starts at once, which works because `_thread` is declared after the members that Run
// uses.
MoviePlayback::MoviePlayback(std::string path) : _path(std::move(path)), _thread([this] { Run(); }) {}

MoviePlayback::~MoviePlayback() {
    // Goes first because its callback uses this object.
    _stream.reset();
    {
        // The flag is atomic, but without the lock it could be set just after the thread has
        // checked it and before it sleeps, and the notification would be lost.
        const std::lock_guard lock(_mutex);
        _cancelled = true;
    }
    _changed.notify_all();
    _thread.join();
}

bool MoviePlayback::IsOpened() {
    const std::lock_guard lock(_mutex);
    return _opened || _failed;
}

void MoviePlayback::WaitUntilOpened() {
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [this] { return _opened || _failed; });
}

bool MoviePlayback::HasFailed() {
    const std::lock_guard lock(_mutex);
    return _failed;
}

void MoviePlayback::Start(std::int32_t width, std::int32_t height) {
    {
        const std::lock_guard lock(_mutex);
        _pictureWidth = width;
        _pictureHeight = height;
        // Nothing is decoded before this, because the size of the pictures isn't known until now.
        _started = _running = true;
        SetClock(0);
    }
    _changed.notify_all();
    // Created after the lock is released, since Mix takes the same mutex.
    _stream.emplace([this](float* output, std::int64_t count) { Mix(output, count); });
}

void MoviePlayback::Pause() {
    const std::lock_guard lock(_mutex);
    // Has to come before `_running` is cleared, because GetPosition then returns the stored
    // position without the time elapsed since.
    SetClock(GetPosition());
    _running = false;
}

void MoviePlayback::Resume() {
    const std::lock_guard lock(_mutex);
    _running = true;
    // Restarts the clock at the stored position. Otherwise, a movie paused at 5 seconds for 10
    // seconds would continue at 15.
    SetClock(_clockPosition);
}

void MoviePlayback::SetLooping(bool loop) {
    const std::lock_guard lock(_mutex);
    _loop = loop;
}

std::optional<MoviePicture> MoviePlayback::TakePicture() {
    std::optional<MoviePicture> due;
    std::unique_lock lock(_mutex);
    SkipUnheard();
    // Continues while the next picture is due too, so late ones are dropped: with pictures at
    // 1.00, 1.04 and 1.08 and the clock at 1.05, the one at 1.04 is returned.
    while (true) {
        WaitForThread(lock);
        if (_pictures.empty() && !_shown)
            SetClock(0); // don't skip frames while the first one is being decoded
        // Tolerate rounding errors: the accumulated time steps are slightly less than the frame's time.
        if (_pictures.empty() || _pictures.front().time > GetPosition() + 0.001)
            return due;
        due = std::move(_pictures.front());
        _pictures.pop_front();
        _shown = true;
        _changed.notify_all();
    }
}

bool MoviePlayback::IsOver() {
    std::unique_lock lock(_mutex);
    WaitForThread(lock);
    // `_end` includes the length of the last picture and the end of the sound, so both are played
    // out. Between loops this stays false, because Decode holds the lock until FinishRound has set
    // `_morePictures` again.
    return !_morePictures && !_moreSound && _pictures.empty() && GetPosition() >= _end;
}

void MoviePlayback::WaitForThread(std::unique_lock<std::mutex>& lock) {
    if (!Time::UsesSystemClock())
        _changed.wait(lock, [this] { return !IsDecoding(); });
}

void MoviePlayback::SetClock(double position) {
    _clockPosition = position;
    _clockTime = Time::GetRealSinceStart();
}

double MoviePlayback::GetPosition() const {
    return _running ? _clockPosition + Time::GetRealSinceStart() - _clockTime : _clockPosition;
}

// If no mixer consumes the sound, discards the part that should already have been played, so that the decoder thread
// can continue.
void MoviePlayback::SkipUnheard() {
    const std::int64_t now = std::llround(GetPosition() * Audio::Frequency);
    // A working mixer keeps `_heard` close to the clock, so a lag of a quarter of a second means
    // that nobody is listening.
    if (!_shown || now - _heard < Audio::Frequency / 4)
        return;
    _heard = now;
    while (!_sounds.empty() && _sounds.front().GetEnd() <= now)
        _sounds.pop_front();
    _changed.notify_all();
}

void MoviePlayback::Mix(float* output, std::int64_t count) {
    std::unique_lock lock(_mutex);
    WaitForThread(lock);
    // Returning leaves the output as it is, which is silence from this movie, since Mix only adds
    // to it.
    if (!_running || !_opened)
        return;
    SetClock(static_cast<double>(_heard) / Audio::Frequency);
    const std::int64_t begin = _heard, end = begin + count;
    while (_heard < end) {
        WaitForThread(lock);
        if (_sounds.empty()) {
            // After the end of the sound, the count goes on, so that the clock still reaches the
            // last pictures.
            if (!_moreSound)
                _heard = end;
            return; // if there is more sound, the movie waits for the decoder thread
        }
        const MovieSound& sound = _sounds.front();
        // If the block begins later than `_heard`, the gap stays silent. If it lies entirely
        // before, `from` exceeds `to` and nothing is added.
        const std::int64_t from = std::max(_heard, sound.begin), to = std::min(end, sound.GetEnd());
        // Counts single samples, two per sample frame. With `begin` at 1000 and a block that
        // begins at 1100, its first sample goes to output[200].
        for (std::int64_t i = from * 2; i < to * 2; ++i)
            output[i - begin * 2] += sound.samples[static_cast<std::size_t>(i - sound.begin * 2)];
        if (sound.GetEnd() > end) {
            _heard = end;
            return;
        }
        // The maximum keeps an outdated block from moving the count backwards.
        _heard = std::max(_heard, to);
        _sounds.pop_front();
        _changed.notify_all();
    }
}

void MoviePlayback::Run() {
    try {
        MovieDecoder decoder(_path, _cancelled);
        {
            const std::lock_guard lock(_mutex);
            _width = decoder.GetWidth();
            _height = decoder.GetHeight();
            _duration = decoder.GetDuration();
            _moreSound = decoder.HasSound();
            _opened = true;
        }
        _changed.notify_all();
        Decode(decoder);
    } catch (const std::exception&) { // damaged files can also cause std::bad_alloc
        // Decode's own lock has already been released by the exception, so this can't deadlock.
        const std::lock_guard lock(_mutex);
        _failed = true;
        // Ends the waits for more data and lets IsOver become true once the queues have been
        // played.
        _morePictures = _moreSound = false;
        _changed.notify_all();
    }
}

bool MoviePlayback::WantsPicture() const { return _started && _morePictures && _pictures.size() < 4; }
bool MoviePlayback::WantsSound() const { return _started && _moreSound && _sounds.size() < 24; } // about half a second

void MoviePlayback::Decode(MovieDecoder& decoder) {
    std::unique_lock lock(_mutex);
    while (_morePictures || _moreSound) {
        _changed.wait(lock, [this] { return _cancelled || IsDecoding(); });
        if (_cancelled)
            return;
        // If there is no room for sound, the wait above ended because a picture is wanted.
        if (WantsSound()) {
            MovieSound sound;
            // Decoding is slow, so the lock is released meanwhile to let the other threads go on
            // playing.
            lock.unlock();
            const bool more = decoder.ReadSound(sound);
            lock.lock();
            if ((_moreSound = more)) {
                sound.begin += std::llround(_roundBegin * Audio::Frequency);
                _end = std::max(_end, static_cast<double>(sound.GetEnd()) / Audio::Frequency);
                _sounds.push_back(std::move(sound));
            }
        } else {
            MoviePicture picture;
            lock.unlock();
            const bool more = decoder.ReadPicture(picture, _pictureWidth, _pictureHeight);
            lock.lock();
            if ((_morePictures = more)) {
                picture.time += _roundBegin;
                _end = std::max(_end, picture.time + picture.length);
                _pictures.push_back(std::move(picture));
            }
        }
        if (!_morePictures && !_moreSound && _loop)
            FinishRound(decoder);
        _changed.notify_all();
    }
}

void MoviePlayback::FinishRound(MovieDecoder& decoder) {
    // A round that added nothing would otherwise be repeated forever without the time advancing.
    if (_end <= _roundBegin)
        throw MovieError("nothing to repeat");
    decoder.Rewind();
    // The longer of the two tracks decides where the next round begins, so picture and sound start
    // together again: after 10 seconds, the first picture gets time 10.
    _roundBegin = _end;
    _morePictures = true;
    _moreSound = decoder.HasSound();
}

} // namespace engine
