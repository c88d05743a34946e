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
    RuneGrowth growth; // of one that isn't open yet, what it will begin with
};

// What the rune menu knows of the runes that there are.
class UIRuneDataList {
public:
    UIRuneDataList(const MasterDatas& masterDatas, const UserData& userData, std::int32_t characterId)
        : _masterDatas(masterDatas), _userData(userData), _characterId(characterId) {}

    std::vector<UIRuneItemData> GetListForRune() const;       // all of them
    std::vector<UIRuneItemData> GetListForLimitBreak() const; // that are open and can go further
    UIRuneItemData GetItem(const RuneData& rune) const;
    const RuneLimitBreakData* GetNextLimitBreak(const UIRuneItemData& row) const; // null behind the last

    // None where the tables have none: it can't be had.
    std::optional<GrowthCost> CreateMaterialDataForRuneOpen(const UIRuneItemData& row) const;
    std::optional<GrowthCost> CreateMaterialDataForRuneLimitBreak(const UIRuneItemData& row) const;
    // What it will ever do, by the levels from which on it does.
    std::vector<UIJobInformationData> GetSkills(const UIRuneItemData& row) const;

private:
    const MasterDatas& _masterDatas;
    const UserData& _userData;
    const std::int32_t _characterId;
};

} // namespace game
