#pragma once

#include "platform/movie/MoviePlayer.h"

#include <memory>
#include <optional>
#include <string>

namespace game {

class UICanvas;
class UIWrapImage;

enum class LegacyUIMovieScalingMode : std::int32_t {
    None = 0,
    Crop = 1,      // the movie fills the screen, and is cropped if necessary
    LetterBox = 2, // the movie is fully visible
};

// Plays a movie full-screen. Load a file, call Update in every frame, and start the movie once its state is Prepared.
class LegacyUIMovieRawImage {
public:
    explicit LegacyUIMovieRawImage(UICanvas& canvas); // hidden until the first frame is decoded
    virtual ~LegacyUIMovieRawImage() { Destroy(); }
    LegacyUIMovieRawImage(const LegacyUIMovieRawImage&) = delete;

    void LoadFileOrStreamingAsset(const std::string& fileName); // prefers the downloaded file
    void LoadStreamingAsset(const std::string& fileName);
    void SetMovieSizeProperty(std::int32_t width, std::int32_t height); // call this before Play; 0: size of the movie
    void SetScalingMode(LegacyUIMovieScalingMode mode) { _scalingMode = mode; }
    void Play(bool loop = false);
    void Pause(bool pause);
    void Stop();
    void Destroy();
    void Update();
    virtual void LocateObjects(); // call this when the screen is resized
    void SetAlphaColor(float alpha);
    MoviePlayerState GetState();

protected:
    void FitInto(std::int32_t areaWidth, std::int32_t areaHeight); // also centres the movie on the screen

private:
    MoviePlayer& PreparePlayer();

    LegacyUIMovieScalingMode _scalingMode = LegacyUIMovieScalingMode::Crop;
    std::optional<MoviePlayer> _moviePlayer;
    std::shared_ptr<UIWrapImage> _movieImage;
    std::int32_t _movieWidth = 0, _movieHeight = 0; // 0 until the movie is played
    std::int32_t _movieWidthProperty = 0, _movieHeightProperty = 0;
    float _textureApplyWait = 0; // remaining delay before the first frame is shown, in unscaled seconds
};

} // namespace game
