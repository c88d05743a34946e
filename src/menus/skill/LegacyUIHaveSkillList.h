#pragma once

#include "menus/skill/LegacyUIHaveSkillListButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <vector>

namespace game {

// The window with the skills that a character has, of which one is selected: to put them into a deck, to make more of
// them, or to see what they lead to. It shows what the character's status says when it is told to.
class LegacyUIHaveSkillList final : public LegacyUIListWindow<UISkillListData, LegacyUIHaveSkillListButton> {
public:
    LegacyUIHaveSkillList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                          const Inventory& inventory, const LegacyUICreator& uiCreator);

    void UpdateList(SkillListType type, const CharacterStatus& status); // from the top, with nothing selected
    // What has changed since, such as levels or the price of the next: where the list is and what is selected stay.
    void RefreshList(const CharacterStatus& status);
    void UpdateDeck(const StatusSkill& skills);                          // only that
    void SetSortType(HaveSkillSortType type) { _query.sortType = type; } // from the next list on, as the next
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _query.filterList = std::move(filter); }
    HaveSkillSortType GetSortType() const { return _query.sortType; }

    void SelectSkill(std::int32_t skillId); // none where it isn't listed
    void ShowSkill(std::int32_t skillId);   // selects it, wherever it is in the list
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
