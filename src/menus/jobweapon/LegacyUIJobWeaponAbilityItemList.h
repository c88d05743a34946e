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
    bool hasButton = false; // without a button, the text says how it is about the ability
    bool enable = true;
};

class LegacyUIJobWeaponAbilityItem final : public LegacyUIJobWeaponCard {
public:
    static constexpr std::int32_t ScrollAreaHeight = 412; // leaves room for the description above

    LegacyUIJobWeaponAbilityItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponAbilityRow& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    engine::Ref<CustomText> _enableText; // replaces the button
};

// The window with abilities: the groups to choose from, the abilities of a group, the one that only a job's weapons
// have, or those of a weapon. The menu updates it once a frame, and asks its back button.
class LegacyUIJobWeaponAbilityItemList final
    : public LegacyUIListWindow<UIJobWeaponAbilityRow, LegacyUIJobWeaponAbilityItem> {
public:
    LegacyUIJobWeaponAbilityItemList(UICanvas& uiCanvas, const FieldContext& context);

    std::function<void(const UIJobWeaponAbilityData& ability)> pointerUpCallBack; // the button of an ability was pushed

    void ShowGroups(); // lists groups; of each ability only its group counts then
    void UpdateList(const std::vector<UIJobWeaponAbilityData>& abilities, JobWeaponAbilityGroup group);
    void UpdateList(const UIJobWeaponAbilityData& jobOnlyAbility);
    void UpdateListOfWeapon(const std::vector<UIJobWeaponAbilityData>& abilities, bool enable);
    bool GetIsBackButtonPushedFlag() const; // also by the back key

private:
    const std::string& GetText(std::int32_t number) const;
    std::string GetGroupTitle(JobWeaponAbilityGroup group) const;
    // The weakest and the strongest effect that it can have.
    std::string GetRangeText(const UIJobWeaponAbilityData& ability) const;
    void ShowRows(std::vector<UIJobWeaponAbilityRow> rows, std::string_view title, std::int32_t description);

    const FieldContext& _context;
    LegacyUIRawImage _windowTopUnder;
    engine::Ref<CustomText> _description;
};

} // namespace game
