/*
 * Runs the demo as a step machine that Execute advances: wait for the fade-out, load the movie,
 * wait until it is prepared, play it, and wait for the last fade. Enter locks the screen
 * orientation. Exit unlocks it, stops the movie and brings the title back, so the two calls must
 * be paired.
 */
#include "title/TitleStateDemo.h"

#include "app/GameMain.h"
#include "core/const/MovieConstant.h"
#include "data/player/SaveData.h"
#include "engine/app/Paths.h"
#include "engine/graphics/Camera.h"
#include "platform/Hardware.h"
#include "platform/device/ScreenOrientationUpdater.h"
#include "title/TitleUI.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

#include <filesystem>

namespace game {
namespace {

const MovieAssetData& GetDemoMovie() {
    return MovieConstant::MovieAssetDatas[Hardware::IsLandscape() ? MovieConstant::DEMO_LANDSCAPE
                                                                  : MovieConstant::DEMO_PORTRAIT];
}

} // namespace

bool TitleStateDemo::HasMovie(const SaveData& saveData) {
    // With the error_code overload, exists reports a failed lookup as false instead of throwing,
    // so it counts as no movie.
    std::error_code error;
    return std::filesystem::exists(
        engine::Paths::GetStreamingAssets() + "/" + saveData.GetLanguagePath("movie/", GetDemoMovie().filename), error);
}

void TitleStateDemo::Enter() {
    _step = Step::StartDemo;
    _menuUI.fade->FadeOut();
    ScreenOrientationUtil::SetScreenOrientationLockFlag(true, _saveData.configData.GetScreenOrientationType());
}

void TitleStateDemo::Exit() {
    _menuUI.movieImage->Stop();
    _menuUI.ShowMovieBackground(false);
    StopDemo();
    ScreenOrientationUtil::SetScreenOrientationLockFlag(false, _saveData.configData.GetScreenOrientationType());
    _saveData.configData.ApplyScreenOrientation();
}

void TitleStateDemo::StartDemo() {
    _menuUI.ShowTitle(false, false);
    GameMain::Instance->MainCamera->background = engine::Color::Black();
}

void TitleStateDemo::StopDemo() {
    _menuUI.ShowTitle(true, _saveData.language == Language::Japanese);
    GameMain::Instance->MainCamera->background = engine::Color::White();
}

void TitleStateDemo::Execute() {
    switch (_step) {
        case Step::None:
            return;
        case Step::StartDemo:
            // The title is hidden and the movie loaded only after the fade-out has ended, so the
            // switch happens behind the fade.
            if (!_menuUI.fade->IsPlaying())
                LoadMovie();
            return;
        case Step::PrepareMovie:
            return PrepareMovie();
        case Step::PlayingMovie:
            return PlayMovie();
        case Step::Finish:
            if (!_menuUI.fade->IsPlaying())
                _step = Step::None;
            return;
    }
}

void TitleStateDemo::LoadMovie() {
    StartDemo();
    // The file and its size are both picked for the orientation at this moment, which Enter has
    // locked.
    const MovieAssetData& movie = GetDemoMovie();
    _menuUI.movieImage->LoadStreamingAsset(_saveData.GetLanguagePath("movie/", movie.filename));
    _menuUI.movieImage->SetMovieSizeProperty(movie.width, movie.height);
    _step = Step::PrepareMovie;
}

void TitleStateDemo::PrepareMovie() {
    LegacyUIMovieRawImage& movie = *_menuUI.movieImage;
    if (movie.GetState() == MoviePlayerState::Preparing)
        return movie.Update();
    // A player that has left Preparing without reaching Prepared cannot play, so the demo ends
    // early through the same fade as a touch.
    if (movie.GetState() != MoviePlayerState::Prepared)
        return Finish();
    movie.Play();
    movie.SetAlphaColor(1);
    _menuUI.ShowMovieBackground(true);
    // StartDemo suspended this button through ShowTitle. It has to be resumed, or PlayMovie would
    // not see the touch that ends the demo.
    _menuUI.uiTitleButton->resume();
    _menuUI.fade->FadeIn(FadeDuration);
    _step = Step::PlayingMovie;
}

void TitleStateDemo::PlayMovie() {
    if (_menuUI.uiTitleButton->getPushedFlag())
        return Finish();
    _menuUI.movieImage->Update();
    if (_menuUI.movieImage->GetState() == MoviePlayerState::PlaybackCompleted)
        _step = Step::Finish;
}

void TitleStateDemo::Finish() {
    _menuUI.fade->FadeOut(FadeDuration);
    _step = Step::Finish;
}

} // namespace game
