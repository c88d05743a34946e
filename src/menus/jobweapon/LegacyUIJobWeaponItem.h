/*
 * Declares the weapon row and the data it displays. The list prepares one UIJobWeaponRow per
 * weapon with its texts already looked up, and the row only displays it.
 */
#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponCard.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"

#include <string>

namespace game {

struct UIJobWeaponRow {
    // Held by value, so a pointer to it is valid only as long as the row data itself.
    UIJobWeaponItemData item;
    std::string explanation, buttonText, levelText;
    std::int32_t levelMax = 0;
    bool hasHelp = true;
};

// Shows a job's weapon: its upgrade level, whether the player has it, and the available action.
class LegacyUIJobWeaponItem final : public LegacyUIJobWeaponCard {
public:
    // The list receives these values as std::int32_t and casts them back.
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1, Help = 2 };

    LegacyUIJobWeaponItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponRow& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

private:
    LegacyUILimitBreakRank _rarity;
    LegacyUIRawImage _helpImage;
    LegacyUIEquipSlot _equipSlot;
    LegacyUILevelImage _levelImage;
    engine::Ref<CustomText> _levelText;
    LegacyUIRawImage _selectedImage;
};

} // namespace game
