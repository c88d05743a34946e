/*
 * Plays a movie by forwarding calls to _movieTexture, and owns the texture that the frames are
 * shown in. Only InitFrameBuffer and Destroy change that texture. Its size is fixed when it is
 * created, so the video's width and height must be known by then.
 */
#include "platform/movie/MoviePlayer.h"

#include "engine/graphics/Texture.h"

#include <vector>

namespace game {

void MoviePlayer::Init() { _movieTexture = {}; }
void MoviePlayer::LoadFile(const std::string& filename) { _movieTexture.Load(filename); }
void MoviePlayer::LoadStreamingAsset(const std::string& filename) { LoadFile(filename); }

void MoviePlayer::InitFrameBuffer() {
    // An existing texture is kept with its old size; after Destroy, a new one is created.
    if (!_texture) {
        const std::int32_t width = GetVideoWidth(), height = GetVideoHeight();
        // Rgb565 has two bytes per pixel, and zeros are black: 1280 x 720 needs 1,843,200 bytes.
        // The cast comes first so that the whole product is computed as size_t.
        const std::vector<std::uint8_t> black(static_cast<std::size_t>(width) * height * 2);
        _texture = std::make_shared<engine::Texture2D>(width, height, engine::TextureFormat::Rgb565, black);
        _texture->SetWrap(engine::TextureWrap::Clamp);
    }
    // Also needed for a kept texture, since Init replaces the movie object that it was set on.
    _movieTexture.SetTexture(_texture);
}

void MoviePlayer::Destroy() {
    // The movie goes first, so that the texture outlives the object that was using it.
    _movieTexture = {};
    _texture.reset();
}

void MoviePlayer::Play() { _movieTexture.Start(); }
void MoviePlayer::Resume() { _movieTexture.Start(); }
void MoviePlayer::Pause() { _movieTexture.Pause(); }
void MoviePlayer::Stop() { _movieTexture.Stop(); }
void MoviePlayer::Update() { _movieTexture.UpdateTexture(); }
void MoviePlayer::SetLoop(bool loop) { _movieTexture.SetLooping(loop); }

void MoviePlayer::SetVideoWidth(std::int32_t width) { _movieTexture.SetVideoWidth(width); }
void MoviePlayer::SetVideoHeight(std::int32_t height) { _movieTexture.SetVideoHeight(height); }
std::int32_t MoviePlayer::GetVideoWidth() const { return _movieTexture.GetVideoWidth(); }
std::int32_t MoviePlayer::GetVideoHeight() const { return _movieTexture.GetVideoHeight(); }

// Converts from milliseconds. The cast before the division keeps the fraction: 2500 gives 2.5.
float MoviePlayer::GetDuration() const { return static_cast<float>(_movieTexture.GetDuration()) / 1000; }
bool MoviePlayer::IsPlaying() { return _movieTexture.IsPlaying(); }
MoviePlayerState MoviePlayer::GetState() { return _movieTexture.GetState(); }

} // namespace game
