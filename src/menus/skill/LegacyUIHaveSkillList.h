#pragma once

#include "menus/skill/LegacyUIHaveSkillListButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <vector>

namespace game {

// The window with a character's skills. The player selects one to add it to a deck, raise its level or see its combos.
// It reads the character's status only in the update functions.
class LegacyUIHaveSkillList final : public LegacyUIListWindow<UISkillListData, LegacyUIHaveSkillListButton> {
public:
    LegacyUIHaveSkillList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                          const Inventory& inventory, const LegacyUICreator& uiCreator);

    void UpdateList(SkillListType type, const CharacterStatus& status); // scrolls to the top, and clears the selection
    // Shows changes such as new levels or prices. Keeps the scroll position and the selection.
    void RefreshList(const CharacterStatus& status);
    void UpdateDeck(const StatusSkill& skills); // updates each row's deck status and button
    // This and the filter take effect with the next UpdateList.
    void SetSortType(HaveSkillSortType type) { _query.sortType = type; }
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _query.filterList = std::move(filter); }
    HaveSkillSortType GetSortType() const { return _query.sortType; }

    void SelectSkill(std::int32_t skillId); // clears the selection if the skill isn't listed
    void ShowSkill(std::int32_t skillId);   // selects the skill, and scrolls to it
    const UISkillListData* GetSelectedSkill() { return GetSelectedIndex() < 0 ? nullptr : &GetRow(GetSelectedIndex()); }

    bool GetFilterButtonPushedFlag() const { return GetWindow().GetButton(Filter).GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return GetWindow().GetButton(Sort).GetPushedFlag(); }
    void Update();

private:
    enum WindowButton : std::int32_t { Filter = 0, Sort = 1, ButtonMax = 2 };

    void ShowSkills(const CharacterStatus& status);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const Inventory& _inventory;
    const LegacyUICreator& _uiCreator;
    UIResourceManager _uiResourceManager{20}; // skill icons
    SkillListQuery _query;
};

} // namespace game
