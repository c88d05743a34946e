/*
 * Opens a movie file and copies its pictures into a shared texture once per frame, with one state
 * deciding which calls take effect. Load begins opening the file; GetState, which Start, Pause and
 * UpdateTexture also go through, notices when that is finished and moves on from Preparing. The
 * playback object is discarded on failure, on Stop and at the end, while the path and the texture
 * stay, so that Start can open the file again.
 */
#include "engine/movie/MovieTexture.h"

#include "engine/app/Paths.h"
#include "engine/app/Time.h"
#include "engine/graphics/Texture.h"
#include "engine/movie/MoviePlayback.h"

#include <cmath>
#include <filesystem>

namespace engine {

MovieTexture::MovieTexture() = default;
MovieTexture::~MovieTexture() = default;
MovieTexture::MovieTexture(MovieTexture&&) noexcept = default;
MovieTexture& MovieTexture::operator=(MovieTexture&&) noexcept = default;

void MovieTexture::Load(const std::string& fileName) {
    _path = std::filesystem::path(Paths::GetStreamingAssets()) / fileName;
    _playback = std::make_unique<MoviePlayback>(_path);
    _state = MovieState::Preparing;
    _loadFrame = Time::GetFrameCount();
    _duration = _width = _height = 0;
}

MovieState MovieTexture::GetState() {
    if (_state != MovieState::Preparing)
        return _state;
    // In headless runs, opening takes exactly one frame, so that they are deterministic.
    if (Time::UsesSystemClock() ? !_playback->IsOpened() : Time::GetFrameCount() == _loadFrame)
        return _state;
    _playback->WaitUntilOpened();
    if (_playback->HasFailed()) {
        _playback.reset();
        return _state = MovieState::Error;
    }
    // Seconds become whole milliseconds: 2.5 gives 2500. Load has zeroed the width and height, so
    // a positive value here was set by the caller since then and takes precedence over the file's
    // own.
    _duration = static_cast<std::int32_t>(std::lround(_playback->GetDuration() * 1000));
    _width = _width > 0 ? _width : _playback->GetWidth();
    _height = _height > 0 ? _height : _playback->GetHeight();
    return _state = MovieState::Prepared;
}

void MovieTexture::Start() {
    switch (GetState()) {
        case MovieState::Paused:
            _playback->Resume();
            _state = MovieState::Playing;
            break;
        case MovieState::Idle:
        case MovieState::PlaybackCompleted:
            if (_path.empty())
                break;
            // The old playback is gone after Stop or the end, so a new one is opened, without a
            // return to Preparing.
            _playback = std::make_unique<MoviePlayback>(_path);
            Play();
            break;
        case MovieState::Prepared:
            Play();
            break;
        default:
            break;
    }
}

void MovieTexture::Play() {
    _playback->SetLooping(_looping);
    if (_texture)
        _playback->Start(_texture->GetWidth(), _texture->GetHeight());
    else
        _playback->Start(_width, _height);
    _state = MovieState::Playing;
}

void MovieTexture::Pause() {
    if (!IsPlaying())
        return;
    _playback->Pause();
    _state = MovieState::Paused;
}

void MovieTexture::Stop() {
    if (_state != MovieState::Playing && _state != MovieState::Paused)
        return;
    _playback.reset();
    _state = MovieState::Idle;
}

void MovieTexture::SetLooping(bool looping) {
    _looping = looping;
    if (_playback)
        _playback->SetLooping(looping);
}

void MovieTexture::SetTexture(std::shared_ptr<Texture2D> texture) { _texture = std::move(texture); }

void MovieTexture::UpdateTexture() {
    if (!IsPlaying())
        return;
    // Taken before the check for the end, so that a picture arriving together with the end is
    // still shown.
    const std::optional<MoviePicture> picture = _playback->TakePicture();
    if (picture && _texture)
        _texture->Update(0, 0, _texture->GetWidth(), _texture->GetHeight(), picture->pixels);
    if (!_playback->IsOver())
        return;
    // The failure has to be read before the playback is destroyed.
    _state = _playback->HasFailed() ? MovieState::Error : MovieState::PlaybackCompleted;
    _playback.reset();
}

} // namespace engine
