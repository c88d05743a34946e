/*
 * Turns guild data and master data into rows for the status lists. Statistics become gauges
 * through MakeGauge and MakeNextStep, which keep the displayed number apart from the fill of the
 * gauge. The master tables store what each single step needs, whereas the guild's totals run over
 * all steps, so Sum and the loops here add up steps to make the two comparable. The functions that
 * create rows touch no widgets; the lists pass the results on to SetRows.
 */
#include "menus/guildlife/LegacyUIBondStatusItemList.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/player/GameConfigData.h"
#include "data/player/bond/BondData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/hud/LegacyUIFieldBuff.h"

namespace game {
namespace {

using BondStatusNo = BondMenuMsgNo;

// Full scale of the gauge for the member limit. The gauge for the current members uses the guild's
// own limit instead.
constexpr std::int32_t mostBondMembers = 50;

// displayValue is the number in the text and value the fill of the bar. They differ in rows that
// show what is missing while the bar shows what has been achieved.
UIBondStatusItemData MakeGauge(const std::string& name, std::int64_t displayValue, std::int64_t value,
                               std::int32_t maxValue) {
    return {.name = name, .displayValue = displayValue, .value = value, .maxValue = maxValue, .valueMode = true};
}
UIBondStatusItemData MakeGauge(const std::string& name, std::int64_t value, std::int32_t maxValue) {
    return MakeGauge(name, value, value, maxValue);
}

// Adds up one column of a master table, chosen by the member pointer. The sum has to fit into 32
// bits, like the maximum of a gauge. An empty table gives 0.
template <class Row>
std::int32_t Sum(const std::vector<Row>& rows, std::int32_t Row::*need) {
    std::int32_t sum = 0;
    for (const Row& row : rows)
        sum += row.*need;
    return sum;
}

// Returns the gauge for the next step: the first row that the total hasn't reached yet. If all rows are reached,
// returns the empty gauge of the last row.
template <class Row>
UIBondStatusItemData MakeNextStep(const std::string& name, const std::vector<Row>& rows, std::int32_t Row::*need,
                                  std::int64_t total, std::int32_t missing) {
    std::int64_t sum = 0;
    // A total that exactly meets a step counts as having reached it. With steps of 100, 200 and
    // 300 and a total of 150, the sums are 100 and 300, so the second step is next. If 150 are
    // missing, the text shows 150 and the gauge 50 of 200.
    for (const Row& row : rows)
        if ((sum += row.*need) > total)
            return MakeGauge(name, missing, row.*need - missing, row.*need);
    return MakeGauge(name, missing, 0, rows.empty() ? 0 : rows.back().*need);
}

} // namespace

// True while the version passes the first check but not yet the second, so support both begins and
// ends with a version.
bool LegacyUIBondStatusItemList::HasBondPoints(const GameConfigData& gameConfigData) {
    return gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::BondPointVer) &&
           !gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ObsoleteBondPointVer);
}

std::vector<UIBondStatusItemData> LegacyUIBondStatusItemList::CreateRows(const BondData& bond,
                                                                         const MasterDatas& masterDatas,
                                                                         const GameConfigData& gameConfigData,
                                                                         const Message& message) {
    const auto& levels = masterDatas.masterBondLevelupData->records;
    const BondLevelupData* const level = masterDatas.masterBondLevelupData->GetById(bond.bondLevel);
    // A level without a record gives 0 here, and the gauge for the next level then is empty with a
    // maximum of 0.
    const std::int32_t needZell = level ? level->needZell : 0;
    const auto text = [&](std::int32_t number) { return message.GetMessage(number); };
    // The rows appear in this order. The first one leaves valueMode off, so it shows the guild's
    // name as a message, escaped to keep tags in it from taking effect. In the last one the text
    // is the missing amount and the bar the paid part: if a level needs 1000 and 300 are missing,
    // it shows 300 with the bar at 700 of 1000.
    std::vector<UIBondStatusItemData> rows{
        {.name = text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_NAME),
         .message = TextUtil::EscapeTags(bond.name)},
        MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_LEVEL), bond.bondLevel, bond.maxBondLevel),
        MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_MAX_MEMBER), bond.memberMax,
                  mostBondMembers),
        MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_MEMBER), bond.memberCount, bond.memberMax),
        MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_ZELL_CONTRIBUTION), bond.totalContribution,
                  Sum(levels, &BondLevelupData::needZell)),
        MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_NEXT_ZELL_CONTRIBUTION), bond.needNextZell,
                  level ? needZell - bond.needNextZell : 0, needZell)};
    if (HasBondPoints(gameConfigData)) {
        // These steps have their own table and don't depend on the guild's level.
        const auto& steps = masterDatas.masterBondPointData->records;
        rows.push_back(MakeGauge(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_BOND_POINT), bond.totalPoint,
                                 Sum(steps, &BondPointData::needPoint)));
        rows.push_back(MakeNextStep(text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_NEXT_BOND_POINT), steps,
                                    &BondPointData::needPoint, bond.totalPoint, bond.needNextPoint));
    }
    return rows;
}

std::vector<UIBondStatusItemData> LegacyUIBondStatusItemList::CreateHideoutRows(const BondData& bond,
                                                                                const MasterDatas& masterDatas,
                                                                                const Message& message) {
    const BondHideoutStatus& hideout = bond.hideoutStatus;
    const auto& levels = masterDatas.masterBondHideoutData->masterBondHideoutLevelData.records;
    std::int64_t experience = hideout.exp; // the total over all levels, while hideout.exp only counts the current level
    for (const BondHideoutLevelData& level : levels) {
        // Stops at the current level, which relies on the records being in ascending order of id.
        // At level 3 with 50 experience, and 100 and 200 needed for levels 1 and 2, the total is
        // 350.
        if (level.id >= hideout.level)
            break;
        experience += level.needExp;
    }
    const auto text = [&](std::int32_t number) { return message.GetMessage(number); };
    // The number of records serves as the highest level, which assumes one record per level. The
    // last row needs the total from above, because MakeNextStep compares it with sums over all
    // levels.
    return {{.name = text(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_NAME),
             .message = TextUtil::EscapeTags(bond.name)},
            MakeGauge(text(BondStatusNo::BOND_MENU_MSG_HIDEOUT_LEVEL), hideout.level,
                      static_cast<std::int32_t>(levels.size())),
            MakeGauge(text(BondStatusNo::BOND_MENU_MSG_HIDEOUT_POINT), hideout.groupPoint, hideout.maxGroupPoint),
            MakeGauge(text(BondStatusNo::BOND_MENU_MSG_HIDEOUT_SOLO_POINT), hideout.personalPoint,
                      hideout.maxPersonalPoint),
            MakeGauge(text(BondStatusNo::BOND_MENU_MSG_HIDEOUT_EXP), experience,
                      Sum(levels, &BondHideoutLevelData::needExp)),
            MakeNextStep(text(BondStatusNo::BOND_MENU_MSG_HIDEOUT_NEXT_EXP), levels, &BondHideoutLevelData::needExp,
                         experience, hideout.needExp)};
}

std::vector<UIBondStatusBuffItemData> LegacyUIBondStatusBuffItemList::CreateRows(const BondData& bond,
                                                                                 const MasterDatas& masterDatas,
                                                                                 const FieldMessageResource& messages) {
    std::vector<UIBondStatusBuffItemData> rows;
    std::int32_t points = 0;
    for (const BondPointData& step : masterDatas.masterBondPointData->records) {
        // Must come before the checks below, so that steps without a buff still count. With steps
        // of 100, 200 and 300, a buff at the third requires 600 points even if the second has
        // none.
        points += step.needPoint;
        const BondPointBuffData* const buff = masterDatas.masterBondPointBuffData->GetById(step.id);
        if (!buff)
            continue;
        // Needs an entry for exactly the guild's current level; without one, the step adds no
        // rows.
        const auto level = std::ranges::find(buff->levels, bond.bondLevel, &BondPointBuffLevelData::bondLevel);
        if (level == buff->levels.end())
            continue;
        // One step can add several rows, one per effect, all with the same required points. The
        // size is read before the row is added, so it equals the index of the new row.
        for (const AbilityEffectData& effect : masterDatas.masterAbilityEffectData->GetListById(level->passiveBuffId))
            rows.push_back(
                {.allIndex = static_cast<std::int32_t>(rows.size()),
                 .name = LegacyUIFieldBuff::GetBuffName(LegacyUIFieldBuff::GetIconType(effect.targetParam),
                                                        effect.targetTerm, effect.mul1, effect.add2, messages),
                 .points = TextUtil::Replace(
                     messages.bondMenuMessage.GetMessage(BondStatusNo::BOND_CONTRIBUTION_MENU_MSG_BOND_BUFF_POINT),
                     TextUtil::GetNumberTextWithComma(points)),
                 .valid = bond.totalPoint >= points});
    }
    return rows;
}

} // namespace game
