#include "ui/widgets/LegacyUIMovieRawImage.h"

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
    return _moviePlayer.emplace();
}

void LegacyUIMovieRawImage::LoadFileOrStreamingAsset(const std::string& fileName) {
    const std::string downloaded = AssetManager::GetCachePath() + fileName;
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

void LegacyUIMovieRawImage::Play() {
    if (_movieWidthProperty != 0)
        _moviePlayer->SetVideoWidth(_movieWidthProperty);
    if (_movieHeightProperty != 0)
        _moviePlayer->SetVideoHeight(_movieHeightProperty);
    _moviePlayer->InitFrameBuffer();
    _moviePlayer->Play();
    _movieWidth = _moviePlayer->GetVideoWidth();
    _movieHeight = _moviePlayer->GetVideoHeight();
    _movieImage->setUVPixel(0, 0, _movieWidth, _movieHeight);
    _textureApplyWait = 0.12f;
    LocateObjects();
}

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

void LegacyUIMovieRawImage::Destroy() {
    _moviePlayer.reset();
    if (_movieImage)
        _movieImage->setDestroyImmediately();
    _movieImage = nullptr;
}

void LegacyUIMovieRawImage::Update() {
    const MoviePlayerState state = GetState();
    if (!_moviePlayer)
        return;
    _moviePlayer->Update();
    if (state == MoviePlayerState::Preparing)
        return;
    const auto& texture = _moviePlayer->GetTexture();
    if (_textureApplyWait > 0 && texture) {
        _textureApplyWait -= engine::Time::GetUnscaledDelta();
        if (_textureApplyWait <= 0)
            _movieImage->resume();
    }
    _movieImage->setImage(texture);
}

void LegacyUIMovieRawImage::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    _movieImage->setPosition(screen.getCenterX(), screen.getCenterY());
    if (_movieWidth == 0 || _movieHeight == 0)
        return;
    const auto width = static_cast<float>(screen.getWidth()), height = static_cast<float>(screen.getHeight());
    const float screenRatio = height / width;
    const float movieRatio = static_cast<float>(_movieHeight) / static_cast<float>(_movieWidth);
    const bool isHigher = movieRatio > screenRatio;
    if (screenRatio > 1.9f) // a long phone held upright: the movie is stretched
        _movieImage->setSize(screen.getWidth(), screen.getHeight());
    else if (_scalingMode == LegacyUIMovieScalingMode::None)
        return;
    else if (isHigher == (_scalingMode == LegacyUIMovieScalingMode::Crop)) // as wide as the screen
        _movieImage->setSize(screen.getWidth(), static_cast<std::int32_t>(width * movieRatio));
    else
        _movieImage->setSize(static_cast<std::int32_t>(height / movieRatio), screen.getHeight());
}

void LegacyUIMovieRawImage::SetAlphaColor(float alpha) { _movieImage->setAlphaColor(alpha); }

MoviePlayerState LegacyUIMovieRawImage::GetState() {
    return _moviePlayer ? _moviePlayer->GetState() : MoviePlayerState::Idle;
}

} // namespace game
