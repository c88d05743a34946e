/*
 * Bundles the widgets of the equipment panel behind calls to fill, place, open and close it. The
 * owner calls Update itself, while UpdateLoopAnimation is private and reached through the
 * animation object.
 */
#pragma once

#include "menus/recycle/UIEquipRecycleAbilityList.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/preview/LegacyUIJobWeaponModelView.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithBuildEffect.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItemList.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithLimitBreak.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

namespace game {

// The panel with details of the selected piece of equipment: its model, its status values and its abilities.
class UIEquipRecycleEquipInfomation final : private IUIAnimationLoop {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    UIEquipRecycleEquipInfomation(UICanvas& uiCanvas, const FieldContext& context);
    // The constructor registers this object with _animObject, so the panel has to stay at one
    // address.
    UIEquipRecycleEquipInfomation(const UIEquipRecycleEquipInfomation&) = delete;
    void Destroy();

    void SetData(const UniqueItemData& item, UIEquipRecycleAbilityList::InfoType type);
    void Update();
    void SetPosition(float x, float y);
    void SetEnableControl(bool enabled);
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();

private:
    void UpdateLoopAnimation(float t) override;
    void ShowModel(bool show);

    // Held by reference and read again in SetData, so the context must outlive the panel.
    const FieldContext& _context;
    // Must stay declared before the widgets below. Members are constructed in this order, and the
    // constructor passes them this object's transform.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    LegacyUIJobWeaponModelView _modelView; // hidden while the panel slides
    // Lets UpdateLoopAnimation show the model once per opening instead of on each frame.
    bool _isModelShown = false;
    LegacyUIRarity _rarity;
    LegacyUIBlackSmithLimitBreak _limitBreak;
    LegacyUIEquipSlot _equipSlot;
    LegacyUIBlackSmithEquipStatusItemList _statusList;

public:
    UIEquipRecycleAbilityList abilityList;
    LegacyUIBlackSmithBuildEffect overlimitEffect; // only played while the panel is open
};

} // namespace game
