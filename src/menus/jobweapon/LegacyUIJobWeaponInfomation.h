#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponAbilityList.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/preview/LegacyUIJobWeaponModelView.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItemList.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithLimitBreak.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <functional>
#include <string_view>

namespace game {

// The details panel of a job weapon: its model and stats, and below them its abilities, the cost of the next upgrade,
// or nothing. It has a button for that upgrade. The menu updates it once per frame, and polls the button.
class LegacyUIJobWeaponInfomation final : private IUIAnimationLoop {
public:
    enum class LowerPart { None, Abilities, Materials };

    LegacyUIJobWeaponInfomation(UICanvas& uiCanvas, const FieldContext& context);
    LegacyUIJobWeaponInfomation(const LegacyUIJobWeaponInfomation&) = delete;
    void Destroy();

    void SetJobWeaponData(const UIJobWeaponItemData& weapon, const JobWeaponCost& cost);
    void SetLowerPart(LowerPart part);
    void SetActiveItemInfo(bool rarityAndSlots, bool limitBreak); // applies to weapons shown later
    void SetAbilityListHighlight(std::int32_t abilityId) { _abilityList.SetHighlight(abilityId); }
    void SetButton(std::string_view text); // an empty text hides the button
    bool GetButtonPushedFlag() const { return _button.GetPushedFlag(); }
    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _materialList.pointerUpCallBack = std::move(callBack);
    }

    void Update();
    void LocateObject();
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    void UpdateLoopAnimation(float t) override;
    void SetActiveMaterialList(bool active);

    const FieldContext& _context;
    std::int32_t _modelItemId = 0;
    bool _isHiddenRarity = false, _isHiddenLimitBreak = false;

    // In drawing order, from back to front.
    LegacyUIInformationWindow _window;
    LegacyUIBlackSmithEquipStatusItemList _statusList;
    LegacyUIJobWeaponModelView _modelView;
    LegacyUILimitBreakRank _rarity;
    LegacyUIEquipSlot _equipSlot;
    LegacyUIBlackSmithLimitBreak _limitBreak;
    LegacyUIJobWeaponAbilityList _abilityList;
    LegacyUINpcShopMaterialItemList _materialList;
    LegacyUIRawImage _uiMaterialListLine;
    engine::Ref<CustomText> _textMaterialList;
    LegacyUIRawImageButton _button;
};

} // namespace game
