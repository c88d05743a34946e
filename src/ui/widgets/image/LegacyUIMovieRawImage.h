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
    Crop = 1,      // fills the screen; what sticks out is cut off
    LetterBox = 2, // all of it is seen
};

// A movie that fills the screen. Load one, update it in every frame, and play it once its state is Prepared.
class LegacyUIMovieRawImage {
public:
    explicit LegacyUIMovieRawImage(UICanvas& canvas); // hidden until there are pictures
    virtual ~LegacyUIMovieRawImage() { Destroy(); }
    LegacyUIMovieRawImage(const LegacyUIMovieRawImage&) = delete;

    void LoadFileOrStreamingAsset(const std::string& fileName); // takes the downloaded file if there is one
    void LoadStreamingAsset(const std::string& fileName);
    void SetMovieSizeProperty(std::int32_t width, std::int32_t height); // before Play; 0 for the movie's own
    void SetScalingMode(LegacyUIMovieScalingMode mode) { _scalingMode = mode; }
    void Play(bool loop = false);
    void Pause(bool pause);
    void Stop();
    void Destroy();
    void Update();
    virtual void LocateObjects(); // whenever the screen has another size
    void SetAlphaColor(float alpha);
    MoviePlayerState GetState();

protected:
    void FitInto(std::int32_t areaWidth, std::int32_t areaHeight); // around the middle of the screen

private:
    MoviePlayer& PreparePlayer();

    LegacyUIMovieScalingMode _scalingMode = LegacyUIMovieScalingMode::Crop;
    std::optional<MoviePlayer> _moviePlayer;
    std::shared_ptr<UIWrapImage> _movieImage;
    std::int32_t _movieWidth = 0, _movieHeight = 0; // 0 until it plays
    std::int32_t _movieWidthProperty = 0, _movieHeightProperty = 0;
    float _textureApplyWait = 0; // unscaled seconds between the first picture and its appearance
};

} // namespace game
