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
    bool hasButton = false; // else the text says how it is about the ability
    bool enable = true;
};

class LegacyUIJobWeaponAbilityItem final : public LegacyUIJobWeaponCard {
public:
    static constexpr std::int32_t ScrollAreaHeight = 412; // below the description

    LegacyUIJobWeaponAbilityItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponAbilityRow& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    engine::Ref<CustomText> _enableText; // in place of the button
};

// The window with abilities: groups of them to choose from, those of a group, the one that only a job's weapons have,
// or those of a weapon. The menu updates it once a frame, and asks its back button.
class LegacyUIJobWeaponAbilityItemList final
    : public LegacyUIListWindow<UIJobWeaponAbilityRow, LegacyUIJobWeaponAbilityItem> {
public:
    LegacyUIJobWeaponAbilityItemList(UICanvas& uiCanvas, const FieldContext& context);

    std::function<void(const UIJobWeaponAbilityData& ability)> pointerUpCallBack; // its button was pushed

    void ShowGroups(); // of each only the group counts
    void UpdateList(const std::vector<UIJobWeaponAbilityData>& abilities, JobWeaponAbilityGroup group);
    void UpdateList(const UIJobWeaponAbilityData& jobOnlyAbility);
    void UpdateListOfWeapon(const std::vector<UIJobWeaponAbilityData>& abilities, bool enable);
    bool GetIsBackButtonPushedFlag() const; // or the key that leads back

private:
    const std::string& GetText(std::int32_t number) const;
    std::string GetGroupTitle(JobWeaponAbilityGroup group) const;
    std::string GetRangeText(const UIJobWeaponAbilityData& ability) const; // how strong it can be
    void ShowRows(std::vector<UIJobWeaponAbilityRow> rows, std::string_view title, std::int32_t description);

    const FieldContext& _context;
    LegacyUIRawImage _windowTopUnder;
    engine::Ref<CustomText> _description;
};

} // namespace game
