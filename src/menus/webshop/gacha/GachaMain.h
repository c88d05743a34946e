#pragma once

#include "menus/webshop/gacha/ResultViewWindow.h"
#include "ui/panel/media/UIMovieImage.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class UIWrapText;
struct FieldContext;

// The show after a draw: a movie until the player touches the screen, one that tells how good the best thing is, then
// everything by itself, and in the end all of it on cards. It covers the screen. Whatever is missing, it goes on:
//
//     gachaMain = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<GachaMain>(canvas, context, rewards));
//     ... // when the screen or the button for that is touched
//     gachaMain->Touch();
//     gachaMain->Skip();
//     if (gachaMain->IsResult()) // the player may look at things, or go
class GachaMain final : public UIBase {
public:
    GachaMain(UICanvas& canvas, const FieldContext& context, std::vector<GachaRewardParam> rewards);
    ~GachaMain() override;

    void Touch() { _isTouched = true; }
    void Skip() { _isSkipped = true; } // all that is left
    void Pause(bool paused);
    bool IsWaitingForTouch() const; // with a movie that goes on until then
    bool IsResult() const { return _state == StateId::Result; }

    // In the result.
    const std::vector<GachaRewardParam>& GetRewards() const { return _gachaRewards; }
    std::int32_t GetPushedIndex() const; // of the cards; -1 for none
    void OpenDetail(std::int32_t index);
    void CloseDetail();
    bool IsDetail() const { return _detail != nullptr; } // one thing is seen large
    const ItemData* GetDetailItem() const;
    void RotateModel(float angle);

    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;

private:
    enum class StateId {
        WaitRewardDownloadResource,
        WaitLoadFirstMovie,
        WaitFirstMovieTouch,
        WaitLoadSecondMovie,
        WaitSecondMovieTouchOrFinish,
        WaitSecondMovieFadeOut,
        WaitReward,
        WaitRewardFadeOut,
        Result,
    };

    void DownloadMovies();
    void LoadMovie(std::int32_t movie, std::int32_t soundId);
    bool PlayLoadedMovie(bool isLoop); // false while it loads
    void StopMovie();
    void LockOrientation(bool lock); // a movie has one shape
    RareClass GetBestRarity() const;
    void LoadSecondMovie();
    void CreateRewards();
    bool IsLoadingRewards() const;
    GachaRewardView& GetReward() const { return _resultWindows[_gachaRewardCount]->GetView(); }
    void StartReward();
    void UpdateReward();
    void StartResult();
    void ShowName(const GachaRewardView& view, const GachaRewardParam& reward);
    void LocateNames();

    const FieldContext& _context;
    const std::vector<GachaRewardParam> _gachaRewards;
    StateId _state = StateId::WaitRewardDownloadResource;
    bool _isTouched = false, _isSkipped = false, _isPaused = false;
    std::shared_ptr<std::int32_t> _downloadMovieCount = std::make_shared<std::int32_t>(0); // that still come
    float _waited = 0;                                                                     // for them, and the rewards
    std::size_t _gachaRewardCount = 0;                                                     // the one that is shown

    std::optional<LegacyUIRawImage> _letterBox; // around the movies
    std::shared_ptr<UIWrapImage> _rewardItemRareRank;
    std::shared_ptr<UIWrapEffect> _gachaBGEffect;
    std::shared_ptr<UIWrapText> _rewardItemName;
    std::unique_ptr<UIMovieImage> _movieImage;
    std::int32_t _gachaSoundId = 0;
    bool _isOrientationLocked = false;
    std::vector<std::shared_ptr<ResultViewWindow>> _resultWindows; // hidden until the result, but for what is shown
    float _rewardWidth = 0;                                        // as that grows
    GachaRewardView* _detail = nullptr;
};

} // namespace game
