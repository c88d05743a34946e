#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "menus/groupfinder/GroupBattleRankingData.h"
#include "menus/groupfinder/LegacyUIGroupBattleRankingItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <memory>
#include <span>

namespace game {

struct FieldContext;

// The results of a group battle: the totals of both groups, the player's own rank, and all other players. Slides in
// from the left, and out to the right.
class LegacyUIGroupBattleRankingItemList final : private LegacyUITableViewListener,
                                                 private IUIAnimationOpen,
                                                 private IUIAnimationClose {
public:
    static constexpr float Width = 552, Height = 636;
    static constexpr std::int32_t ShowRankingNum = 9; // visible rows
    static constexpr std::int32_t ScrollAreaWidth = 512, ScrollAreaHeight = 364;

    LegacyUIGroupBattleRankingItemList(const FieldContext& context, const GroupBattleRankingItemDataList& data);
    LegacyUIGroupBattleRankingItemList(const LegacyUIGroupBattleRankingItemList&) = delete;
    void Destroy();

    void UpdateItemList(std::span<const SortFilterTypeData> filter); // empty: shows players of both opposing groups
    bool GetIsFilterButtonPushed() const { return _window.GetButton(ButtonIndexFilter).GetPushedFlag(); }
    bool GetIsEndButtonPushed() const;

    void Update() { _scrollArea.Update(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void SetEnableControl(bool enabled);

private:
    static constexpr std::int32_t ButtonIndexFilter = 0, ButtonIndexEnd = 1;

    void CreateTotals();
    void CreateOwnItem();
    float GetFarSide() const; // distance by which the list moves off-screen
    void UpdateOpenAnimation(float t) override { _animObject.SetAnimationPosition({(t - 1) * GetFarSide(), 0}); }
    void UpdateCloseAnimation(float t) override { _animObject.SetAnimationPosition({t * GetFarSide(), 0}); }
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}

    const FieldContext& _context;
    const GroupBattleRankingItemDataList& _data;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIRawImage _windowTopUnder, _separatorImage;
    LegacyUIListBase<GroupBattleRankingData, LegacyUIGroupBattleRankingItem> _scrollArea;
    std::unique_ptr<LegacyUIGroupBattleRankingItem> _ownItem; // null if only other players are ranked
};

} // namespace game
