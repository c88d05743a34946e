#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponCard.h"
#include "menus/jobweapon/UIJobWeaponAbilityData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <functional>
#include <string>
#include <vector>

namespace game {

struct FieldContext;

struct UIJobWeaponAbilityRow {
    UIJobWeaponAbilityData ability;
    std::string name, explanation, buttonText{};
    bool hasButton = false; // without a button, the text shows the ability's status
    bool enable = true;
};

class LegacyUIJobWeaponAbilityItem final : public LegacyUIJobWeaponCard {
public:
    static constexpr std::int32_t ScrollAreaHeight = 412; // leaves space for the description above

    LegacyUIJobWeaponAbilityItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponAbilityRow& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    engine::Ref<CustomText> _enableText; // replaces the button in rows without one
};

// The window with abilities: the groups to select from, the abilities of a group, the one unique to a job's weapons, or
// those of a weapon. The menu updates it once per frame, and polls its back button.
class LegacyUIJobWeaponAbilityItemList final
    : public LegacyUIListWindow<UIJobWeaponAbilityRow, LegacyUIJobWeaponAbilityItem> {
public:
    LegacyUIJobWeaponAbilityItemList(UICanvas& uiCanvas, const FieldContext& context);

    // Called when an ability's button was pressed.
    std::function<void(const UIJobWeaponAbilityData& ability)> pointerUpCallBack;

    void ShowGroups(); // lists the groups from which an ability can be drawn
    void UpdateList(const std::vector<UIJobWeaponAbilityData>& abilities, JobWeaponAbilityGroup group);
    void UpdateList(const UIJobWeaponAbilityData& jobOnlyAbility);
    void UpdateListOfWeapon(const std::vector<UIJobWeaponAbilityData>& abilities, bool enable);
    bool GetIsBackButtonPushedFlag() const; // also true for the back key

private:
    const std::string& GetText(std::int32_t number) const;
    std::string GetGroupTitle(JobWeaponAbilityGroup group) const;
    // Returns the range of the ability's possible effects.
    std::string GetRangeText(const UIJobWeaponAbilityData& ability) const;
    void ShowRows(std::vector<UIJobWeaponAbilityRow> rows, std::string_view title, std::int32_t description);

    const FieldContext& _context;
    LegacyUIRawImage _windowTopUnder;
    engine::Ref<CustomText> _description;
};

} // namespace game
