#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponQuestItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <functional>

namespace game {

class UIJobWeaponDataList;
struct FieldContext;

// The window with the quests for the player's job weapons: those required for a new weapon, or those that awaken one.
// The menu updates it once per frame.
class LegacyUIJobWeaponQuestList final : public LegacyUIListWindow<UIJobWeaponQuestData, LegacyUIJobWeaponQuestItem> {
public:
    enum class ListType : std::int32_t { None = 0, Build = 1, Awake = 2 };

    static constexpr std::int32_t JobLevelMax = 70;

    LegacyUIJobWeaponQuestList(UICanvas& uiCanvas, const FieldContext& context);

    void UpdateList(ListType type, const UIJobWeaponDataList& weapons);

    void Update();

private:
    std::vector<UIJobWeaponQuestData> FilterQuestByBuildup(const UIJobWeaponDataList& weapons) const;
    std::vector<UIJobWeaponQuestData> FilterQuestByAwake(const UIJobWeaponDataList& weapons) const;
    bool IsComplete(std::int32_t questId) const; // also true if the quest doesn't exist
    std::optional<UIJobWeaponQuestData> CreateRow(const JobWeaponQuestData& quest, std::int32_t weaponLevel,
                                                  const UIJobWeaponDataList& weapons) const;
    void SetTexts(UIJobWeaponQuestData& row, std::int32_t name, std::int32_t weaponLevel) const;

    const FieldContext& _context;
    UIResourceManager _uiResourceManager{10}; // capacity for the rows' job icons
};

} // namespace game
