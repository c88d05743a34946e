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

// The panel about the equipment that is worked on: its level, its numbers now and after the work, the costs, and the
// button that has the work done. A page shows an item, and then tells the panel what the player chooses:
//
//     info.ShowBuildup(item);
//     info.SetGold(0);
//     info.StartOpenAnimation();
//
// The menu updates it once a frame.
class LegacyUIBlackSmithInfo final : private IUIAnimationLoop {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    // What the button says: why the work can't be done, or which work it does.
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

    // These show an item, and the parts of the panel that the work needs.
    void ShowBuildup(const UniqueItemData& item);
    void ShowLimitBreak(const UniqueItemData& item);
    void ShowEquipSlotExpand(const UniqueItemData& item); // also for pages that show only the item
    void ShowEquipSlotList(const UniqueItemData& item);   // shows its slots with their cores
    LegacyUIBlackSmithEquipSlotItemList& GetEquipSlotList() { return _equipSlotList; }
    // Call it if the panel has shown the same item before.
    void SetPrevStatusPosition() { _uiStatus.SetPrevScrollPosition(); }
    // These show what a piece of equipment can become.
    void ShowEquipAwaken(const UIEquipAwakenItemData& result);
    void ShowEquipDerivation(const UIEquipAwakenItemData& result);
    void ShowEquipDerivationChart(const UIEquipAwakenItemData& result);

    // These show what the work would change.
    void SetAfterStatus(const UniqueItemData& item, std::int32_t buildupLevel, std::int32_t overLimit);
    void ClearAfterStatus();
    void SetExperienceBar(const UniqueItemData& item, const BuildupParams& buildParam);
    void SetLimitBreak(const UniqueItemData& item, bool levelUp);
    void SetGold(std::int32_t costGold); // shows the costs beside the player's money
    void SetConfirmButton(ConfirmButtonState state);
    bool ConfirmButtonGetPushedFlag() const { return _uiConfirmButton.GetPushedFlag(); }

    // These show the equipment after the work. The list of numbers doesn't scroll.
    void SetBaseStatus(const UniqueItemData& item);
    void SetBuildupStatus(const UniqueItemData& item, std::int32_t prevLevel); // the bar grows from prevLevel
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
    void SetEquipSlotListActive(bool active); // shows the slots, or the experience in their place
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
