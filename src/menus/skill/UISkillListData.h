#pragma once

#include "data/player/status/StatusSkill.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterSkill.h"

#include <cstdint>
#include <vector>

namespace game {

class CharacterStatus;
struct Inventory;

// A list row with a skill of a character.
struct UISkillListData {
    enum class ButtonType : std::int32_t { Invisible = 0, Set = 1, Remove = 2, LevelUp = 3 };

    UniqueSkillData uniqueData;
    const SkillData* masterData = nullptr;
    std::vector<const SkillData*> comboTrigger; // for a combo: the known skills that lead to it
    std::int32_t levelMax = 1;
    std::int32_t cardIndex = 0; // the order in which the skills were learned
    std::int32_t attack = 0;    // damage rate, in tenths
    std::int32_t cost = 0;      // casting and effect time, in seconds
    bool isEquip = false;       // the skill is in the current deck
    bool cantUse = false;       // the character can't use the skill with the current job or weapon
    bool isNew = false;
    bool canLevelUp = false; // the player can pay for the skill's next level
    ButtonType buttonType{}; // action of the row's button
};

enum class SkillListType : std::int32_t { EditDeck = 1, SkillLevelUp = 2, SkillComboList = 3 };

struct SkillListQuery {
    SkillListType type{};
    HaveSkillSortType sortType{};
    std::vector<SortFilterTypeData> filterList; // skills in the deck are always listed
};

// Skills in the deck come first.
std::vector<UISkillListData> CreateSkillList(const CharacterStatus& status, const SkillListQuery& query,
                                             const MasterDatas& masterDatas, const Inventory& inventory);
// Updates a row after a change to the deck. Doesn't change the order of the rows.
void UpdateDeckMarks(UISkillListData& row, const StatusSkill& skills, SkillListType type);

} // namespace game
