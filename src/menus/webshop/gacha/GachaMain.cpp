/*
 * Plays the animation of a draw and then presents the prizes. updateNormal advances _state: it
 * waits for files, loops a first movie until a touch, plays a second one chosen by the best
 * rarity, shows the prizes one by one and ends in Result. There, a single prize stays in its
 * detail view, while several appear side by side and can be opened with OpenDetail. Fades cover
 * the changes between the scenes, so several states wait for the fade to finish. The animation
 * changes the music volume and the orientation lock, and destroyObjects resets both in case it
 * ends early.
 */
#include "menus/webshop/gacha/GachaMain.h"

#include "core/asset/AssetManager.h"
#include "core/const/MovieConstant.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "net/message/ConnectionMessages.h"
#include "platform/device/ScreenOrientationUpdater.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>
#include <string>
#include <utility>

namespace game {
namespace {

constexpr float whiteOutTime = 0.3f, whiteInTime = 1.5f; // seconds
constexpr float longestWait = 10; // timeout for loading files, in seconds; then the animation omits them

std::string GetMoviePath(std::int32_t movie, const SaveData& saveData) {
    return saveData.GetLanguagePath("movie/", MovieConstant::MovieAssetDatas[movie].filename);
}

// Carries the movie, its letterbox and the background effect, apart from the prizes and names on
// uiCanvas.
UICanvas& GetBackCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_USING_SKILL_LOCK); }

} // namespace

GachaMain::GachaMain(UICanvas& canvas, const FieldContext& context, std::vector<GachaRewardParam> rewards)
    : UIBase(canvas), _context(context), _gachaRewards(std::move(rewards)) {}

// Stops the sound even if destroyObjects hasn't run; a second StopMovie has no effect.
GachaMain::~GachaMain() { StopMovie(); }

void GachaMain::createObjects() {
    UICanvas& behind = GetBackCanvas();
    _letterBox.emplace(behind.getTransform(),
                       ImageLayout{.type = LegacyUIRawImage::ImageType::Tile,
                                   .slot = UIResource::LETTER_BOX,
                                   .part = {0, 0, 512, 512},
                                   .anchor = RectTransformAnchor::Left | RectTransformAnchor::Top},
                       *_context.uiCreator);
    // Stays hidden until PlayLoadedMovie shows it together with the first movie.
    _letterBox->SetActive(false);
    const auto addHidden = [this](auto element) {
        element->setIndependentResumeFlag(true);
        addOptionalUIAndInstantiate(element);
        element->setSuspendImmediately();
        return element;
    };
    _gachaBGEffect = std::make_shared<UIWrapEffect>(behind);
    _gachaBGEffect->setPrefab(
        std::dynamic_pointer_cast<const engine::Template>(UIResource::getResource(UIResource::COMMON_BG_GACHA)));
    addHidden(_gachaBGEffect);
    _rewardItemRareRank = std::make_shared<UIWrapImage>(*uiCanvas);
    _rewardItemRareRank->setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    addHidden(_rewardItemRareRank);
    _rewardItemName = std::make_shared<UIWrapText>(*uiCanvas);
    _rewardItemName->setFontSize(50);
    _rewardItemName->setColor(engine::Color32{225, 225, 225, 255});
    _rewardItemName->setOutLine(true);
    _rewardItemName->setOutLineColor(engine::Color32{74, 74, 74, 255});
    _rewardItemName->setAnchor(POSX::CENTER, POSY::BOTTOM);
    addHidden(_rewardItemName);
    // The windows must exist before CalledChangedScreenSize, which places them and the current
    // prize. So at least one reward is required.
    CreateRewards();
    CalledChangedScreenSize();
    DownloadMovies();
    // The first state waits for this fade, so that the movie begins behind a covered screen.
    _context.fade->FadeOut();
    SoundManager::SetBusFade(SoundManager::BusBGM, 0);
}

void GachaMain::destroyObjects() {
    StopMovie();
    _letterBox->Destroy();
    // Does nothing if the animation has already released the lock.
    SetOrientationLocked(false);
    SoundManager::SetBusFade(SoundManager::BusBGM, 1);
    if (_state != StateId::Result) // the animation may have left the screen white or black
        _context.fade->FadeIn();
}

void GachaMain::CalledChangedScreenSize() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Rounds the longer side up to whole tiles, so that the square covers the screen in both
    // orientations. For 1920 pixels: (1920 + 511) / 512 = 4 tiles, or 2048 pixels; exactly 2048
    // also gives 4.
    const auto side = static_cast<float>((std::max(screen.getWidth(), screen.getHeight()) + 511) / 512 * 512);
    _letterBox->SetSize(side, side); // a multiple of the tile's size
    _letterBox->SetPosition(side / 2, -side / 2);
    _gachaBGEffect->setPosition(screen.getCenterX(), screen.getCenterY());
    if (_movieImage)
        _movieImage->LocateObjects();
    LocateNames();
    const auto slots = ResultViewWindow::CalcSlots(_resultWindows.size(), screen.getLandScapeFlag());
    for (std::size_t i = 0; i < slots.size(); ++i) {
        _resultWindows[i]->SetSlot(slots[i]);
        _resultWindows[i]->LocateObjects();
    }
    // With several prizes in the result, the slots decide the positions, and _gachaRewardCount may
    // already be past the last prize. Until then, or with a single prize, the current one belongs
    // in the detail position.
    if (_state != StateId::Result || _resultWindows.size() == 1)
        GetReward().PlaceInDetail();
}

void GachaMain::LocateNames() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t top = screen.getTopY() + (screen.getLandScapeFlag() ? 80 : 120);
    _rewardItemRareRank->setPosition(screen.getCenterX(), top);
    _rewardItemName->setPosition(screen.getCenterX(), top + 90);
}

// Movies. Missing ones are downloaded before the first prize is shown. If a movie takes too long, the animation
// continues without it.

void GachaMain::DownloadMovies() {
    for (std::int32_t i = MovieConstant::GACHA_START; i < MovieConstant::GACHA_END; ++i) {
        const std::string path = GetMoviePath(i, *_context.saveData);
        // Movies that the asset list doesn't contain are left out, so the animation doesn't wait
        // for them.
        if (!AssetManager::GetAssetList().contains(path))
            continue;
        // Raised before the download starts, so that a callback that runs at once can't bring the
        // count below 0. The callback captures the pointer to the counter instead of `this`,
        // because a download may outlast this object.
        ++*_downloadMovieCount;
        AssetManager::DownloadBytes(path, [count = _downloadMovieCount](const auto&...) { --*count; });
    }
}

// Takes the index of the landscape version; the portrait version directly follows it in the table.
// The movie and its sound are only prepared here, and PlayLoadedMovie starts both together.
void GachaMain::LoadMovie(std::int32_t movie, std::int32_t soundId) {
    StopMovie();
    if (!UIGlobal::uiScreen->getLandScapeFlag())
        ++movie;
    const MovieAssetData& data = MovieConstant::MovieAssetDatas[movie];
    _movieImage = std::make_unique<UIMovieImage>(GetBackCanvas());
    _movieImage->LoadFileOrStreamingAsset(GetMoviePath(movie, *_context.saveData));
    _movieImage->SetMovieSizeProperty(data.width, data.height);
    _gachaSoundId = SoundManager::PrepareSE(soundId);
}

// Call this every frame after LoadMovie until it returns true. A movie that is neither preparing
// nor prepared isn't played, but true is still returned, so the animation goes on with the sound
// alone.
bool GachaMain::PlayLoadedMovie(bool isLoop) {
    _movieImage->Update();
    if (_movieImage->IsPreparing())
        return false;
    if (_movieImage->isPrepared())
        _movieImage->Play(isLoop);
    // Shown only if its texture has been loaded.
    _letterBox->SetActive(UIResource::getResource(UIResource::LETTER_BOX) != nullptr);
    SoundManager::ResumeTrack(_gachaSoundId);
    return true;
}

void GachaMain::StopMovie() {
    // Resets the ID while reading it, so that a repeated call doesn't stop the track again.
    if (const std::int32_t sound = std::exchange(_gachaSoundId, 0))
        SoundManager::StopTrack(sound);
    _movieImage.reset();
}

void GachaMain::Pause(bool paused) {
    _isPaused = paused;
    // A movie that is still loading has nothing to pause. It doesn't start during the pause
    // either, because updateNormal returns early while _isPaused is set.
    if (!_movieImage || _movieImage->IsPreparing())
        return;
    _movieImage->Pause(paused);
    paused ? SoundManager::PauseTrack(_gachaSoundId) : SoundManager::ResumeTrack(_gachaSoundId);
}

void GachaMain::SetOrientationLocked(bool lock) {
    // The old value tells whether anything changes, so repeated calls are harmless.
    if (std::exchange(_isOrientationLocked, lock) == lock)
        return;
    const ConfigData& config = _context.saveData->configData;
    ScreenOrientationUtil::SetScreenOrientationLockFlag(lock, config.GetScreenOrientationType());
    // The screen may have been turned during the lock, so the player's setting is applied again.
    if (!lock)
        config.ApplyScreenOrientation();
}

RareClass GachaMain::GetBestRarity() const {
    // Relies on RareClass being ordered from common to rare.
    RareClass best = RareClass::Normal;
    for (const GachaRewardParam& reward : _gachaRewards)
        best = std::max(best, reward.Rarity);
    return best;
}

void GachaMain::LoadSecondMovie() {
    const RareClass best = GetBestRarity();
    // Hides the gap until the second movie can play; the white then fades away over it.
    _context.fade->ForceWhiteOut();
    // A single rare prize decides the movie for the whole draw: one SuperRare among Normal prizes
    // gives silver, and anything from UltraRare up gives gold.
    if (best >= RareClass::UltraRare)
        LoadMovie(MovieConstant::GACHA_GOLD_LANDSCAPE, SoundConstant::SE_GACHA_GOLD);
    else if (best == RareClass::SuperRare)
        LoadMovie(MovieConstant::GACHA_SILVER_LANDSCAPE, SoundConstant::SE_GACHA_SILVER);
    else
        LoadMovie(MovieConstant::GACHA_WOOD_LANDSCAPE, SoundConstant::SE_GACHA_WOOD);
}

bool GachaMain::IsWaitingForTouch() const { return _state == StateId::WaitFirstMovieTouch; }

void GachaMain::updateNormal() {
    if (_isPaused)
        return;
    UIFade& fade = *_context.fade;
    // A touch is used up by the state of this frame, even if that state ignores it, so it can't
    // trigger a later one. Skipping acts like a touch in each frame. During a pause the touch is
    // kept, since this line isn't reached.
    const bool isTouched = std::exchange(_isTouched, false) || _isSkipped;
    switch (_state) {
        case StateId::WaitRewardDownloadResource:
            _waited += engine::Time::GetDelta();
            // Skipping or the timeout ends the wait for files, but the fade must finish in either
            // case, or the movie would start in view of the menu.
            if (fade.IsPlaying() ||
                (!_isSkipped && _waited < longestWait && (*_downloadMovieCount > 0 || IsLoadingRewards())))
                return;
            // The movie's version is chosen by the orientation at loading time, so the screen may
            // not turn from here until the second movie has ended.
            SetOrientationLocked(true);
            LoadMovie(MovieConstant::GACHA_LOOP_LANDSCAPE, SoundConstant::SE_GACHA_LOOP);
            _state = StateId::WaitLoadFirstMovie;
            return;
        case StateId::WaitLoadFirstMovie:
            if (!PlayLoadedMovie(true))
                return;
            fade.FadeIn();
            _state = StateId::WaitFirstMovieTouch;
            return;
        case StateId::WaitFirstMovieTouch:
            _movieImage->Update();
            if (!isTouched)
                return;
            LoadSecondMovie();
            _state = StateId::WaitLoadSecondMovie;
            return;
        case StateId::WaitLoadSecondMovie:
            if (!PlayLoadedMovie(false))
                return;
            fade.ColorTo(whiteInTime, {1, 1, 1, 0});
            _state = StateId::WaitSecondMovieTouchOrFinish;
            return;
        case StateId::WaitSecondMovieTouchOrFinish: {
            _movieImage->Update();
            const bool isPlaying = _movieImage->GetState() == MoviePlayerState::Playing;
            // Without a touch, both the movie and the fade from white must have finished. A movie
            // that couldn't be played doesn't count as playing, so this state then lasts as long
            // as the fade.
            if (!isTouched && (isPlaying || fade.IsPlaying()))
                return;
            fade.ColorTo(whiteOutTime, engine::Color::White());
            _state = StateId::WaitSecondMovieFadeOut;
            return;
        }
        case StateId::WaitSecondMovieFadeOut:
            if (fade.IsPlaying())
                return;
            // The screen is completely white now, so the movie can be exchanged for the background
            // effect without being noticed.
            StopMovie();
            _letterBox->SetActive(false);
            SetOrientationLocked(false);
            fade.FadeIn();
            _gachaBGEffect->resume();
            // Skipping leads straight to the result if there are several prizes. A single prize
            // still goes through StartReward, which makes its window and name visible; the
            // following states then pass by themselves.
            if (_isSkipped && _gachaRewards.size() > 1)
                return StartResult();
            return StartReward();
        case StateId::WaitReward:
            UpdateReward();
            if (!isTouched)
                return;
            fade.FadeOut();
            _state = StateId::WaitRewardFadeOut;
            return;
        case StateId::WaitRewardFadeOut:
            // Skipping doesn't wait for the screen to be dark.
            if (fade.IsPlaying() && !_isSkipped)
                return;
            fade.FadeIn();
            if (_gachaRewards.size() == 1) // a single prize stays visible as the result
                return StartResult();
            // Hides the current prize before the counter moves on, because GetReward() then refers
            // to the next one.
            GetReward().setSuspendImmediately();
            // With three prizes the counter goes from 0 to 1 and 2, which start the next prizes,
            // and then to 3, which leads to the result.
            if (++_gachaRewardCount < _gachaRewards.size() && !_isSkipped)
                return StartReward();
            return StartResult();
        case StateId::Result:
            return;
    }
}

// Creates the prizes, which are shown in sequence. They start loading before the animation begins. An image that isn't
// loaded in time appears as soon as it is.

void GachaMain::CreateRewards() {
    for (const GachaRewardParam& reward : _gachaRewards) {
        const auto window = addUI<ResultViewWindow>(_context, reward);
        window->setIndependentResumeFlag(true);
        window->setSuspendImmediately();
        // The windows have the same order as _gachaRewards, so one index serves for both, as in
        // OpenDetail.
        _resultWindows.push_back(window);
    }
}

bool GachaMain::IsLoadingRewards() const {
    return std::ranges::any_of(_resultWindows, [](const auto& window) { return window->GetView().IsLoading(); });
}

void GachaMain::StartReward() {
    // UpdateReward enlarges the prize from this width. It is kept as a float, so that growth of
    // less than a pixel per frame isn't lost.
    _rewardWidth = 1;
    GetReward().PlaceInDetail();
    GetReward().SetDetailWidth(1);
    GetReward().resume();
    ShowName(GetReward(), _gachaRewards[_gachaRewardCount]);
    SoundManager::PlaySE(SoundConstant::SE_GACHA_ITEM);
    SoundManager::PlaySE(SoundConstant::SE_GACHA_STAR);
    _state = StateId::WaitReward;
}

// Rotates the prize, and enlarges it to its full size.
void GachaMain::UpdateReward() {
    // In degrees and virtual pixels per second.
    constexpr float turn = -90, growth = GachaRewardView::DetailModelWidth * 5 / 3.f;
    // Scaling by the frame time makes the speed independent of the frame rate. At 5/3 of the full
    // width per second, the prize is fully grown after about 0.6 seconds and from then on only
    // turns.
    const float time = engine::Time::GetDelta();
    GetReward().RotateModel(turn * time);
    if (_rewardWidth >= GachaRewardView::DetailModelWidth)
        return;
    _rewardWidth = std::min(_rewardWidth + growth * time, float{GachaRewardView::DetailModelWidth});
    GetReward().SetDetailWidth(static_cast<std::int32_t>(_rewardWidth));
}

void GachaMain::ShowName(const GachaRewardView& view, const GachaRewardParam& reward) {
    struct Part {
        std::int32_t x, y, width;
    };
    // The areas of the rank images in the texture, for ranks 1 to 5. Rank 3, for example, uses
    // parts[2]: 80 pixels wide, at x 576 and y 744. Rank 0 has no image, so the picture is hidden.
    // A new rank needs an entry here, or the index runs past the end.
    constexpr Part parts[] = {{480, 744, 48}, {528, 744, 48}, {576, 744, 80}, {656, 744, 80}, {480, 696, 80}};
    const std::int32_t rank = GachaRewardView::GetRareRankCount(reward.Rarity);
    _rewardItemName->setText(view.GetItem() ? view.GetItem()->name : "");
    _rewardItemName->resume();
    _rewardItemRareRank->resumeOrSuspend(rank > 0);
    if (rank == 0)
        return;
    const Part& part = parts[rank - 1];
    _rewardItemRareRank->setUVPixel(part.x, part.y, part.width, 48);
    // The same size as the area in the texture, so the image isn't stretched when the rank
    // changes.
    _rewardItemRareRank->setSize(part.width, 48);
}

// Result

void GachaMain::StartResult() {
    // Set first, because CalledChangedScreenSize below checks the state to decide whether the
    // current prize still belongs in the detail position.
    _state = StateId::Result;
    SoundManager::SetBusFade(SoundManager::BusBGM, 1);
    if (_gachaRewards.size() == 1) { // a single prize stays visible as the result
        GetReward().PlaceInDetail();
        // Lets RotateModel and GetDetailItem work on the single prize without OpenDetail.
        _detail = &GetReward();
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_GACHA_CARD_FRAME);
    for (const auto& window : _resultWindows) {
        // Undoes the turning by UpdateReward, so that all prizes face the same way side by side.
        window->GetView().ResetRotation();
        window->resume();
    }
    _rewardItemName->setSuspendImmediately();
    _rewardItemRareRank->setSuspendImmediately();
    // Moves the windows from the detail position to their slots.
    CalledChangedScreenSize();
}

// If several windows are pushed at once, the first one counts; -1 means none.
std::int32_t GachaMain::GetPushedIndex() const {
    const auto pushed =
        std::ranges::find_if(_resultWindows, [](const auto& window) { return window->GetPushedFlag(); });
    return pushed == _resultWindows.end() ? -1 : static_cast<std::int32_t>(pushed - _resultWindows.begin());
}

// Expects a valid index, so check the result of GetPushedIndex for -1 first.
void GachaMain::OpenDetail(std::int32_t index) {
    ResultViewWindow& window = *_resultWindows[static_cast<std::size_t>(index)];
    for (const auto& other : _resultWindows)
        if (other.get() != &window)
            other->setSuspendImmediately();
    window.SetDetailMode(true);
    _detail = &window.GetView();
    ShowName(*_detail, _gachaRewards[static_cast<std::size_t>(index)]);
}

// Meant for a result with several prizes, since it also hides the name and rank, which a single
// prize keeps showing.
void GachaMain::CloseDetail() {
    for (const auto& window : _resultWindows) {
        window->resume();
        window->SetDetailMode(false);
    }
    _detail = nullptr;
    _rewardItemName->setSuspendImmediately();
    _rewardItemRareRank->setSuspendImmediately();
}

// Null without an open detail view, and also if the prize in it has no item.
const ItemData* GachaMain::GetDetailItem() const { return _detail ? _detail->GetItem() : nullptr; }
void GachaMain::RotateModel(float angle) {
    if (_detail)
        _detail->RotateModel(angle);
}

} // namespace game
