#pragma once

#include "menus/skill/LegacyUIHaveSkillListButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <vector>

namespace game {

// The window with the skills of a character, of which one is selected: to put them into a deck, to raise their levels,
// or to see their combos. It reads the character's status only when one of the update functions is called.
class LegacyUIHaveSkillList final : public LegacyUIListWindow<UISkillListData, LegacyUIHaveSkillListButton> {
public:
    LegacyUIHaveSkillList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                          const Inventory& inventory, const LegacyUICreator& uiCreator);

    void UpdateList(SkillListType type, const CharacterStatus& status); // scrolls to the top, and selects nothing
    // Shows changes such as new levels or prices. The list doesn't scroll, and the selected skill stays selected.
    void RefreshList(const CharacterStatus& status);
    void UpdateDeck(const StatusSkill& skills); // only shows which skills are in the deck
    // This and the filter take effect with the next UpdateList.
    void SetSortType(HaveSkillSortType type) { _query.sortType = type; }
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _query.filterList = std::move(filter); }
    HaveSkillSortType GetSortType() const { return _query.sortType; }

    void SelectSkill(std::int32_t skillId); // selects none if the skill isn't listed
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
    UIResourceManager _uiResourceManager{20}; // icons
    SkillListQuery _query;
};

} // namespace game
