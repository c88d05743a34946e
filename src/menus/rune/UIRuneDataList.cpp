/*
 * Joins the rune master tables with the player's rune statuses into menu rows, and looks up what
 * the next step of a rune costs. GetItem makes a row; the list functions run it over the master
 * records, and the cost and skill functions take such a row and search the tables by its rune and
 * growth. A row copies the growth, so it must be built again after the player's rune changes.
 */
#include "menus/rune/UIRuneDataList.h"

#include "data/master/MasterDatas.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/player/UserData.h"
#include "platform/math/MathHelper.h"

namespace game {
namespace {

// Unlock costs and limit break costs are records of different types. Both have costZell and
// itemCosts, which is all that this needs.
template <class Cost>
GrowthCost MakeRuneCost(const Cost& cost, const MasterDatas& masterDatas, const UserData& userData) {
    GrowthCost::Items items;
    for (const RuneItemCostData& item : cost.itemCosts)
        items.emplace_back(item.itemId, item.itemCount);
    return {cost.costZell, items, masterDatas, userData.inventory};
}

} // namespace

UIRuneItemData UIRuneDataList::GetItem(const RuneData& rune) const {
    using State = UIRuneItemData::EquipState;
    // A rune without a status is locked. Its row still gets a growth, built from the master
    // tables, so that it can be displayed like the others.
    const RuneStatus* const status = _userData.runeList.TryGetRuneStatus(rune.id);
    if (!status)
        return {&rune, false, State::None, RuneGrowth(rune.id, _masterDatas)};
    // In the list of character 3, a rune worn by 3 gives My, one worn by 5 gives Other.
    const State state = !status->IsEquip()                            ? State::None
                        : status->equippedCharacterId == _characterId ? State::My
                                                                      : State::Other;
    return {&rune, true, state, status->growth};
}

std::vector<UIRuneItemData> UIRuneDataList::GetListForRune() const {
    std::vector<UIRuneItemData> rows;
    for (const RuneData& rune : _masterDatas.masterRuneData->records)
        rows.push_back(GetItem(rune));
    return rows;
}

std::vector<UIRuneItemData> UIRuneDataList::GetListForLimitBreak() const {
    std::vector<UIRuneItemData> rows = GetListForRune();
    // A locked rune carries its initial growth, for which a next limit break may well exist, so
    // isHave has to be tested too.
    std::erase_if(rows, [this](const UIRuneItemData& row) { return !row.isHave || !GetNextLimitBreak(row); });
    return rows;
}

const RuneLimitBreakData* UIRuneDataList::GetNextLimitBreak(const UIRuneItemData& row) const {
    // Records are found by the count that they lead to: after 2 limit breaks, this asks for record
    // 3.
    return _masterDatas.masterRuneLimitBreakData->GetByLimitBreakCount(
        MathHelper::SafeAdd(row.growth.limitBreakCount, 1));
}

std::optional<GrowthCost> UIRuneDataList::CreateMaterialDataForRuneOpen(const UIRuneItemData& row) const {
    const RuneOpenMaterialData* const cost = _masterDatas.masterRuneOpenMaterialData->GetById(row.runeData->id);
    return cost ? std::optional(MakeRuneCost(*cost, _masterDatas, _userData)) : std::nullopt;
}

std::optional<GrowthCost> UIRuneDataList::CreateMaterialDataForRuneLimitBreak(const UIRuneItemData& row) const {
    const RuneLimitBreakMaterialData* const costs =
        _masterDatas.masterRuneLimitBreakMaterialData->GetById(row.runeData->id);
    // Uses the same count as GetNextLimitBreak, so that the price belongs to the step shown.
    const RuneLimitBreakMaterialLevelData* const cost =
        costs ? costs->GetByLimitBreakCount(MathHelper::SafeAdd(row.growth.limitBreakCount, 1)) : nullptr;
    return cost ? std::optional(MakeRuneCost(*cost, _masterDatas, _userData)) : std::nullopt;
}

std::vector<UIJobInformationData> UIRuneDataList::GetSkills(const UIRuneItemData& row) const {
    std::vector<UIJobInformationData> skills;
    const RunePassiveBuffData* const passives =
        _masterDatas.masterRunePassiveBuffData->GetById(row.runeData->passiveTableId);
    const RuneLimitBreakData* const highest = _masterDatas.masterRuneLimitBreakData->GetMaxLimitBreakCountData();
    if (!passives || !highest)
        return skills;
    for (const RunePassiveBuffLevelData& step : passives->levels) {
        // Stopping here relies on levels in ascending order. With a highest level of 50, steps at
        // 10 and 50 are listed, and one at 60 ends the loop.
        if (step.needLevel > highest->maxLevel)
            break;
        // isEnableLearn compares with the current level limit, not with the level: at level 5 of
        // 20, a skill for level 20 is enabled, and one for level 30 is not.
        for (const std::int32_t id : step.passiveSkillIds)
            if (const SkillData* const skill = _masterDatas.masterRuneSkillPassiveData->GetById(id))
                skills.push_back({.jobLevel = row.isHave ? row.growth.level : 0,
                                  .skillType = UIJobInformationData::SkillType::Rune,
                                  .skillData = skill,
                                  .learningLevel = step.needLevel,
                                  .isEnableLearn = row.growth.maxLevel >= step.needLevel});
    }
    return skills;
}

} // namespace game
