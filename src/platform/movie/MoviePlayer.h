#pragma once

#include "engine/movie/MovieTexture.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

using MoviePlayerState = engine::MovieState;

// Plays a movie into a texture. Call Init, LoadFile, and once the state is Prepared: InitFrameBuffer, Play, and Update
// in every frame.
class MoviePlayer {
public:
    void Init();
    void LoadFile(const std::string& filename);
    void LoadStreamingAsset(const std::string& filename); // a movie that was installed with the game
    void InitFrameBuffer(); // creates the texture, with the current video width and height
    void Destroy();

    void Play();
    void Resume();
    void Pause();
    void Stop();
    void Update();
    void SetLoop(bool loop);

    void SetVideoWidth(std::int32_t width);
    void SetVideoHeight(std::int32_t height);
    std::int32_t GetVideoWidth() const;
    std::int32_t GetVideoHeight() const;

    float GetDuration() const; // seconds
    bool IsPlaying();
    MoviePlayerState GetState();
    const std::shared_ptr<engine::Texture2D>& GetTexture() const { return _texture; } // null before InitFrameBuffer

private:
    engine::MovieTexture _movieTexture;
    std::shared_ptr<engine::Texture2D> _texture;
};

} // namespace game
