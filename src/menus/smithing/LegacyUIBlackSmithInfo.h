#pragma once

#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItemList.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIExperienceBar.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItemList.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithLimitBreak.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <functional>

namespace game {

class UICanvas;
struct BuildupParams;
struct FieldContext;
struct UIEquipAwakenItemData;

// The panel with details of the selected equipment: its level, its current and resulting status values, the costs, and
// the button that starts the enhancement. A page shows an item, and then updates the panel on each selection:
//
//     info.ShowBuildup(item);
//     info.SetGold(0);
//     info.StartOpenAnimation();
//
// The menu must update it once per frame.
class LegacyUIBlackSmithInfo final : private IUIAnimationLoop {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    // Text of the button: the action, or the reason why it isn't possible.
    enum class ConfirmButtonState : std::int32_t {
        Unknown = 0,
        LackZell = 1,
        NoMaterial = 2,
        Limit = 3,
        BuildUp = 101,
        LimitBreak = 102,
        EquipAwaken = 103,
        EquipDerivation = 104,
    };

    LegacyUIBlackSmithInfo(UICanvas& uiCanvas, const FieldContext& fieldContext);
    LegacyUIBlackSmithInfo(const LegacyUIBlackSmithInfo&) = delete;
    void Destroy();

    // These show an item, and the parts of the panel that the action needs.
    void ShowBuildup(const UniqueItemData& item);
    void ShowLimitBreak(const UniqueItemData& item);
    void ShowEquipSlotExpand(const UniqueItemData& item); // shows the item without costs or a button
    void ShowEquipSlotList(const UniqueItemData& item);   // shows the item's slots and their cores
    LegacyUIBlackSmithEquipSlotItemList& GetEquipSlotList() { return _equipSlotList; }
    // Restores the scroll position, if the panel has shown the same item before.
    void SetPrevStatusPosition() { _uiStatus.SetPrevScrollPosition(); }
    // These show an awakening or derivation result.
    void ShowEquipAwaken(const UIEquipAwakenItemData& result);
    void ShowEquipDerivation(const UIEquipAwakenItemData& result);
    void ShowEquipDerivationChart(const UIEquipAwakenItemData& result);

    // These show a preview of the result.
    void SetAfterStatus(const UniqueItemData& item, std::int32_t buildupLevel, std::int32_t overLimit);
    void ClearAfterStatus();
    void SetExperienceBar(const UniqueItemData& item, const BuildupParams& buildParam);
    void SetLimitBreak(const UniqueItemData& item, bool levelUp);
    void SetGold(std::int32_t costGold); // shows the costs next to the player's money
    void SetConfirmButton(ConfirmButtonState state);
    bool ConfirmButtonGetPushedFlag() const { return _uiConfirmButton.GetPushedFlag(); }

    // These show the enhanced equipment. The list of status values keeps its scroll position.
    void SetBaseStatus(const UniqueItemData& item);
    void SetBuildupStatus(const UniqueItemData& item, std::int32_t prevLevel); // the bar animates from prevLevel
    bool IsExpAnimation() const { return _uiExperienceBar.isAnimation(); }
    void SetSkipAnimation() { _uiExperienceBar.SetSkipAnimation(); }

    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _materialItemList.pointerUpCallBack = std::move(callBack);
    }

    void Update();
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    void UpdateLoopAnimation(float t) override;
    void ShowItem(const UniqueItemData& item);
    void ShowResult(const UIEquipAwakenItemData& result);
    void ShowHead(const ItemData& itemData, const UniqueItemData& item);
    void SetEquipSlotListActive(bool active); // true shows the slots, false the experience
    void SetConfirmButtonLook(bool enabled);
    void ShowCost(float height, float y); // hidden for a height of 0
    void ShowCost(const UIEquipAwakenItemData& result, float height, float y);

    const FieldContext& _fieldContext;

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    LegacyUIBlackSmithLimitBreak _uiLimitbreak;
    LegacyUIBlackSmithEquipStatusItemList _uiStatus;
    LegacyUIExperienceBar _uiExperienceBar;
    LegacyUINpcShopMaterialItemList _materialItemList;
    LegacyUIRawImageButton _uiConfirmButton;
    LegacyUIRarity _rarity;
    LegacyUIEquipSlot _equipSlot;
    LegacyUIBlackSmithEquipSlotItemList _equipSlotList;
    LegacyUIRawImage _equipSlotListLineImage;
    engine::Ref<CustomText> _equipSlotListNameText;
};

} // namespace game
