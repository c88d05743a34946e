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

// A rune as it is listed for a character.
struct UIRuneItemData {
    enum class EquipState : std::int32_t { None = 0, My = 1, Other = 2 }; // who wears it

    const RuneData* runeData = nullptr;
    bool isHave = false;
    EquipState equipState{};
    RuneGrowth growth; // of a rune that isn't open yet: the values with which it will begin
};

// Makes the rows of the rune menu.
class UIRuneDataList {
public:
    UIRuneDataList(const MasterDatas& masterDatas, const UserData& userData, std::int32_t characterId)
        : _masterDatas(masterDatas), _userData(userData), _characterId(characterId) {}

    std::vector<UIRuneItemData> GetListForRune() const;       // all of them
    std::vector<UIRuneItemData> GetListForLimitBreak() const; // open ones that have a further limit break
    UIRuneItemData GetItem(const RuneData& rune) const;
    const RuneLimitBreakData* GetNextLimitBreak(const UIRuneItemData& row) const; // null after the last one

    // None if the tables have no costs, which means that it can't be done.
    std::optional<GrowthCost> CreateMaterialDataForRuneOpen(const UIRuneItemData& row) const;
    std::optional<GrowthCost> CreateMaterialDataForRuneLimitBreak(const UIRuneItemData& row) const;
    // All skills that the rune will ever have, with the levels from which on it has them.
    std::vector<UIJobInformationData> GetSkills(const UIRuneItemData& row) const;

private:
    const MasterDatas& _masterDatas;
    const UserData& _userData;
    const std::int32_t _characterId;
};

} // namespace game
