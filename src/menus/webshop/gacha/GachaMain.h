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

// The full-screen animation after a gacha draw: a movie that loops until the player touches the screen, a movie that
// reveals the best prize's rarity, then each prize individually, and finally all of them on cards. If files are
// missing, it continues without them:
//
//     gachaMain = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<GachaMain>(canvas, context, rewards));
//     ... // when the screen or the skip button is touched
//     gachaMain->Touch();
//     gachaMain->Skip();
//     if (gachaMain->IsResult()) // the player can view the prizes, or leave
class GachaMain final : public UIBase {
public:
    GachaMain(UICanvas& canvas, const FieldContext& context, std::vector<GachaRewardParam> rewards);
    ~GachaMain() override;

    void Touch() { _isTouched = true; }
    void Skip() { _isSkipped = true; } // skips the rest of the animation
    void Pause(bool paused);
    bool IsWaitingForTouch() const; // the first movie loops until the player touches the screen
    bool IsResult() const { return _state == StateId::Result; }

    // Result
    const std::vector<GachaRewardParam>& GetRewards() const { return _gachaRewards; }
    std::int32_t GetPushedIndex() const; // the pushed card; -1 for none
    void OpenDetail(std::int32_t index);
    void CloseDetail();
    bool IsDetail() const { return _detail != nullptr; } // whether a prize is shown enlarged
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
    bool PlayLoadedMovie(bool isLoop); // false while the movie is loading
    void StopMovie();
    void SetOrientationLocked(bool lock); // locked for movies, which have a fixed aspect ratio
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
    // Number of movies still being downloaded.
    std::shared_ptr<std::int32_t> _downloadMovieCount = std::make_shared<std::int32_t>(0);
    float _waited = 0;                 // seconds spent waiting for movies and prizes
    std::size_t _gachaRewardCount = 0; // index of the displayed prize

    std::optional<LegacyUIRawImage> _letterBox; // behind the movies, fills the rest of the screen
    std::shared_ptr<UIWrapImage> _rewardItemRareRank;
    std::shared_ptr<UIWrapEffect> _gachaBGEffect;
    std::shared_ptr<UIWrapText> _rewardItemName;
    std::unique_ptr<UIMovieImage> _movieImage;
    std::int32_t _gachaSoundId = 0;
    bool _isOrientationLocked = false;
    // One per prize; hidden until the result, except for the displayed prize.
    std::vector<std::shared_ptr<ResultViewWindow>> _resultWindows;
    float _rewardWidth = 0; // current size of a growing prize
    GachaRewardView* _detail = nullptr;
};

} // namespace game
