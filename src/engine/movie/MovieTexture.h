#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

class MoviePlayback;
class Texture2D;

enum class MovieState {
    Error = -1,
    Idle = 0,
    Preparing = 1,
    Prepared = 2,
    Playing = 3,
    Paused = 4,
    PlaybackCompleted = 5
};

// Plays a movie file into a texture, with sound:
//
//     movie.Load("movie/intro.mp4");
// when the state is Prepared:
//     movie.SetTexture(std::make_shared<Texture2D>(movie.GetVideoWidth(), movie.GetVideoHeight(), …));
//     movie.Start();
// once per frame:
//     movie.UpdateTexture();
class MovieTexture {
public:
    MovieTexture();
    ~MovieTexture();
    MovieTexture(MovieTexture&&) noexcept;
    MovieTexture& operator=(MovieTexture&&) noexcept;

    // Loads an MP4 file. A relative path refers to the streaming assets. If the file can't be played, the state becomes
    // Error.
    void Load(const std::string& fileName);
    void Start(); // resumes after Pause; restarts after Stop and at the end
    void Pause();
    void Stop();
    void SetLooping(bool looping);

    MovieState GetState();
    bool IsPlaying() { return GetState() == MovieState::Playing; }
    std::int32_t GetDuration() const { return _duration; } // milliseconds; 0 until prepared

    // Playback resolution. Defaults to the file's own; change it after loading.
    void SetVideoWidth(std::int32_t width) { _width = width; }
    void SetVideoHeight(std::int32_t height) { _height = height; }
    std::int32_t GetVideoWidth() const { return _width; }
    std::int32_t GetVideoHeight() const { return _height; }

    void SetTexture(std::shared_ptr<Texture2D> texture); // Rgb565; call before Start; frames are scaled to its size
    void UpdateTexture();

private:
    void Play();

    std::string _path;
    std::unique_ptr<MoviePlayback> _playback; // null if nothing is loaded or playing
    std::shared_ptr<Texture2D> _texture;
    MovieState _state = MovieState::Idle;
    std::int32_t _loadFrame = 0, _duration = 0, _width = 0, _height = 0;
    bool _looping = false;
};

} // namespace engine
