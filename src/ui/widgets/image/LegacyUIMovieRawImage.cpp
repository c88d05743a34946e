/*
 * Connects a movie player to an image on the canvas. Loading creates a new player, Play fixes the
 * size of the movie and starts it, and Update passes the player's texture to the image, which
 * stays suspended for a short delay. The size of the movie is 0 between loading and Play, which
 * tells the layout functions not to resize the image.
 */
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

#include "core/asset/AssetManager.h"
#include "engine/app/Time.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <filesystem>

namespace game {

LegacyUIMovieRawImage::LegacyUIMovieRawImage(UICanvas& canvas)
    : _movieImage(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIWrapImage>(canvas))) {
    _movieImage->setSuspendImmediately();
}

MoviePlayer& LegacyUIMovieRawImage::PreparePlayer() {
    _movieWidth = _movieHeight = 0;
    // This replaces a previous player, so a new movie can be loaded without calling Stop.
    return _moviePlayer.emplace();
}

void LegacyUIMovieRawImage::LoadFileOrStreamingAsset(const std::string& fileName) {
    const std::string downloaded = AssetManager::GetCachePath() + fileName;
    // With the error code, a failed check doesn't throw, but counts as a missing file.
    if (std::error_code error; std::filesystem::exists(downloaded, error))
        PreparePlayer().LoadFile(downloaded);
    else
        LoadStreamingAsset(fileName);
}

void LegacyUIMovieRawImage::LoadStreamingAsset(const std::string& fileName) {
    PreparePlayer().LoadStreamingAsset(fileName);
}

void LegacyUIMovieRawImage::SetMovieSizeProperty(std::int32_t width, std::int32_t height) {
    _movieWidthProperty = width;
    _movieHeightProperty = height;
}

// Requires a player, so a movie must have been loaded since the last Stop.
void LegacyUIMovieRawImage::Play(bool loop) {
    if (_movieWidthProperty != 0)
        _moviePlayer->SetVideoWidth(_movieWidthProperty);
    if (_movieHeightProperty != 0)
        _moviePlayer->SetVideoHeight(_movieHeightProperty);
    // The requested size must be set before the frame buffer is created. The size is read back
    // below, because a property of 0 leaves the choice to the player.
    _moviePlayer->InitFrameBuffer();
    _moviePlayer->SetLoop(loop);
    _moviePlayer->Play();
    _movieWidth = _moviePlayer->GetVideoWidth();
    _movieHeight = _moviePlayer->GetVideoHeight();
    _movieImage->setUVPixel(0, 0, _movieWidth, _movieHeight);
    _textureApplyWait = 0.12f;
    LocateObjects();
}

// Ignores calls that don't match the state, including calls without a player, for which GetState
// returns Idle.
void LegacyUIMovieRawImage::Pause(bool pause) {
    if (pause && GetState() == MoviePlayerState::Playing)
        _moviePlayer->Pause();
    else if (!pause && GetState() == MoviePlayerState::Paused)
        _moviePlayer->Resume();
}

void LegacyUIMovieRawImage::Stop() {
    _moviePlayer.reset();
    _movieImage->setSuspendImmediately();
}

// Can be called repeatedly; the destructor calls it again. Other methods that use the image must
// not be called afterwards.
void LegacyUIMovieRawImage::Destroy() {
    _moviePlayer.reset();
    if (_movieImage)
        _movieImage->setDestroyImmediately();
    _movieImage = nullptr;
}

void LegacyUIMovieRawImage::Update() {
    // The state is read before the player's update, so the image isn't touched in the call in
    // which the preparation ends.
    const MoviePlayerState state = GetState();
    if (!_moviePlayer)
        return;
    _moviePlayer->Update();
    if (state == MoviePlayerState::Preparing)
        return;
    const auto& texture = _moviePlayer->GetTexture();
    // The delay only runs while there is a texture. Once it has elapsed, this block is skipped, so
    // the image is resumed once per Play.
    if (_textureApplyWait > 0 && texture) {
        _textureApplyWait -= engine::Time::GetUnscaledDelta();
        if (_textureApplyWait <= 0)
            _movieImage->resume();
    }
    _movieImage->setImage(texture);
}

void LegacyUIMovieRawImage::LocateObjects() {
    const std::int32_t width = UIGlobal::uiScreen->getWidth(), height = UIGlobal::uiScreen->getHeight();
    FitInto(width, height);
    // This replaces the size from FitInto in every scaling mode. A screen of 1080 x 2340 has a
    // ratio of 2.17 and is stretched; 1080 x 1920 has 1.78 and isn't.
    if (_movieWidth != 0 && static_cast<float>(height) / static_cast<float>(width) > 1.9f)
        _movieImage->setSize(width, height); // stretch the movie on tall phones in portrait mode
}

void LegacyUIMovieRawImage::FitInto(std::int32_t areaWidth, std::int32_t areaHeight) {
    _movieImage->setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getCenterY());
    if (_movieWidth == 0 || _movieHeight == 0 || _scalingMode == LegacyUIMovieScalingMode::None)
        return;
    const auto width = static_cast<float>(areaWidth), height = static_cast<float>(areaHeight);
    const float movieRatio = static_cast<float>(_movieHeight) / static_cast<float>(_movieWidth);
    const bool isHigher = movieRatio > height / width;
    // For a movie of 1920 x 1080 in an area of 1000 x 1500, isHigher is false. Crop then fits the
    // height and gives 2666 x 1500, and LetterBox fits the width and gives 1000 x 562.
    if (isHigher == (_scalingMode == LegacyUIMovieScalingMode::Crop)) // fit the movie's width to the area
        _movieImage->setSize(areaWidth, static_cast<std::int32_t>(width * movieRatio));
    else
        _movieImage->setSize(static_cast<std::int32_t>(height / movieRatio), areaHeight);
}

void LegacyUIMovieRawImage::SetAlphaColor(float alpha) { _movieImage->setAlphaColor(alpha); }

MoviePlayerState LegacyUIMovieRawImage::GetState() {
    return _moviePlayer ? _moviePlayer->GetState() : MoviePlayerState::Idle;
}

} // namespace game
