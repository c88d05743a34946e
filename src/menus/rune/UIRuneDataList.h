#pragma once

#include "data/player/status/RuneList.h"
#include "menus/growth/GrowthCost.h"
#include "menus/job/LegacyUIJobSkillItemList.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

class UserData;
struct RuneData;
struct RuneLimitBreakData;

// A row of a character's rune list.
struct UIRuneItemData {
    enum class EquipState : std::int32_t { None = 0, My = 1, Other = 2 }; // My: worn by the list's character

    const RuneData* runeData = nullptr;
    bool isHave = false;
    EquipState equipState{};
    RuneGrowth growth; // for a locked rune: its initial values
};

// Creates the rows of the rune menu.
class UIRuneDataList {
public:
    UIRuneDataList(const MasterDatas& masterDatas, const UserData& userData, std::int32_t characterId)
        : _masterDatas(masterDatas), _userData(userData), _characterId(characterId) {}

    std::vector<UIRuneItemData> GetListForRune() const;       // all runes
    std::vector<UIRuneItemData> GetListForLimitBreak() const; // unlocked runes that allow another limit break
    UIRuneItemData GetItem(const RuneData& rune) const;
    const RuneLimitBreakData* GetNextLimitBreak(const UIRuneItemData& row) const; // null after the last limit break

    // Returns nothing if the tables have no costs for the rune, which means that it can't be unlocked.
    std::optional<GrowthCost> CreateMaterialDataForRuneOpen(const UIRuneItemData& row) const;
    std::optional<GrowthCost> CreateMaterialDataForRuneLimitBreak(const UIRuneItemData& row) const;
    // Returns all skills that the rune can teach, with the required levels.
    std::vector<UIJobInformationData> GetSkills(const UIRuneItemData& row) const;

private:
    const MasterDatas& _masterDatas;
    const UserData& _userData;
    const std::int32_t _characterId;
};

} // namespace game
