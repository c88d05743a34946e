/*
 * Turns master data and the player's hideout state into rows for the support lists. Two functions
 * build UIBondSupportData rows, one for every support of a given type that the hideout level
 * offers, the other for just the buffs that are active now; both share CreateSupport and
 * SortSupports. A third builds one row per support level, showing which hideout level unlocks it.
 * The rows are copies, so changing a selection in them leaves the player and master data
 * untouched.
 */
#include "menus/guild/hideout/UIBondSupportData.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/player/UserData.h"
#include "data/player/bond/BondData.h"
#include "data/player/bond/BondSupportList.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

using SupportRows = std::vector<UIBondSupportData>;

// Returns a reference to the master records. Callers compare iterators from separate calls, which
// works only because each call gives the same vector.
const std::vector<BondHideoutSupportData>& GetSupports(const FieldContext& context) {
    return context.masterDatas->masterBondHideoutData->masterBondHideoutSupportData.records;
}

std::string GetBuffExplanation(const BondHideoutSupportLevelData& level, const FieldContext& context) {
    const FieldMessageResource& messages = *context.messageResource;
    // A message of its own takes precedence. Without one, the names of the buff's effects are
    // joined with line breaks, so two effects give two lines and no effects give an empty text.
    if (level.explanationMsgId != 0)
        return TextUtil::Replace(messages.fieldMessage.GetMessage(level.explanationMsgId));
    std::string explanation;
    for (const AbilityEffectData& effect :
         context.masterDatas->masterAbilityEffectData->GetListById(level.passiveBuffId))
        explanation +=
            (explanation.empty() ? "" : "\n") + TextUtil::GetAbilityEffectName(effect, messages.statusMenuMessage);
    return explanation;
}

// Both active flags start out equal and useQuantity stays 0, so a new row reports IsChanged() as
// false. The remaining time stays at noLimit until the caller sets it, and buttonType stays None.
// Personal supports get maxLevel 0, which hides their level, and use their own cost field.
UIBondSupportData CreateSupport(const BondHideoutSupportData& support, const BondHideoutSupportLevelData& level,
                                bool isActive, const FieldContext& context) {
    const bool isPersonal = support.type == BondHideoutSupportType::Personal;
    return {.bondSupportId = support.id,
            .originalActive = isActive,
            .newActive = isActive,
            .name = context.messageResource->fieldMessage.GetMessage(level.titleMsgId),
            .explanation = GetBuffExplanation(level, context),
            .level = level.buffLevel,
            .maxLevel = isPersonal ? 0 : static_cast<std::int32_t>(support.levels.size()),
            .sortId = support.sortId,
            .buffTimeMinutes = support.buffTime,
            .buffMaxTimeMinutes = support.buffMaxTime,
            .cost = isPersonal ? support.costHideoutPointPersonal : support.costHideoutPointGroup};
}

void SortSupports(SupportRows& rows) {
    // False sorts before true, so rows with a time limit come first. How much time is left plays
    // no part: rows with 60 and 3600 seconds are ordered by sortId, then by id.
    std::ranges::sort(rows, {}, [](const UIBondSupportData& row) {
        return std::tuple(row.remainedLimitTimeSeconds < 0, row.sortId, row.bondSupportId);
    });
}

} // namespace

std::int32_t UIBondSupportData::GetMaxQuantityByBuffTime() const {
    // Rounds the remaining time up to whole minutes, so extending can't exceed the maximum. With
    // 3601 seconds left, 60 minutes per unit and a maximum of 180, this is (180 - 61) / 60 = 1
    // unit; with 3600 seconds it is 2. noLimit gives (-1 + 59) / 60 = 0 minutes. A unit time below
    // 1 returns 0 and avoids dividing by zero.
    const std::int32_t remainedMinutes = (remainedLimitTimeSeconds + 59) / 60;
    return buffTimeMinutes < 1 ? 0 : std::max((buffMaxTimeMinutes - remainedMinutes) / buffTimeMinutes, 0);
}

SupportRows UIBondSupportDataList::CreateForChangeSupport(const BondHideoutStatus& hideout,
                                                          const BondSupportBuffList& supports,
                                                          const FieldContext& context) {
    SupportRows rows;
    for (const BondHideoutSupportData& support : GetSupports(context)) {
        // A null level means there is no level data for this hideout level, and the support is
        // left out.
        const BondHideoutSupportLevelData* const level = support.GetByLevel(hideout.level);
        if (support.type != supports.supportType || !level)
            continue;
        const BondSupportInfo* const active = supports.GetById(support.id);
        // The pointer converts to the isActive flag: a support found in the player's list is
        // active.
        UIBondSupportData& row = rows.emplace_back(CreateSupport(support, *level, active, context));
        // Clamped to 0 because a limit that has just passed would give a negative number, which
        // the rest of the code reads as no limit. An active support without a limit keeps noLimit.
        if (active && active->HasLimitTime())
            row.remainedLimitTimeSeconds = static_cast<std::int32_t>(std::max<std::int64_t>(
                (active->limitTime.ticks - context.serverDateTime.ticks) / DateTime::TicksPerSecond, 0));
    }
    SortSupports(rows);
    return rows;
}

SupportRows UIBondSupportDataList::CreateForActiveSupport(const BondHideoutStatus& hideout,
                                                          const FieldContext& context) {
    SupportRows rows;
    const ActiveBondSupportBuff& active = context.userData->bondSupportBuff;
    for (const ActiveBondSupportBuffList* const list : {&active.groupSupportBuffList, &active.personalSupportBuffList})
        for (const ActiveBondSupportBuffInfo& buff : list->buffList) {
            // A buff whose support isn't in the master data, or has no data for this hideout
            // level, gets no row.
            const auto support = std::ranges::find(GetSupports(context), buff.supportId, &BondHideoutSupportData::id);
            const BondHideoutSupportLevelData* const level =
                support == GetSupports(context).end() ? nullptr : support->GetByLevel(hideout.level);
            if (!level)
                continue;
            rows.push_back(CreateSupport(*support, *level, true, context));
            rows.back().remainedLimitTimeSeconds = buff.remainingTimeSec;
        }
    SortSupports(rows);
    return rows;
}

std::vector<UIBondSupportLearningData> UIBondSupportLearningData::Create(const BondHideoutStatus& hideout,
                                                                         const FieldContext& context) {
    const FieldMessageResource& texts = *context.messageResource;
    std::vector<UIBondSupportLearningData> rows;
    for (const BondHideoutSupportData& support : GetSupports(context))
        if (support.type != BondHideoutSupportType::Personal)
            for (const BondHideoutSupportLevelData& level : support.levels) {
                // Reaching the level exactly counts: with learningLevel 5, a hideout of level 5 is
                // valid and gets an empty learningText, while level 4 gets the text with the
                // number 5.
                const bool isValid = hideout.level >= level.learningLevel;
                rows.push_back(
                    {.bondSupportId = support.id,
                     .sortId = support.sortId,
                     .nameAndLevel = TextUtil::Replace(
                         texts.bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_SUPPORT_NAME_AND_LEVEL),
                         texts.fieldMessage.GetMessage(level.titleMsgId), std::to_string(level.buffLevel)),
                     .learningLevel = level.learningLevel,
                     .learningText = isValid
                                         ? ""
                                         : TextUtil::Replace(texts.bondMenuMessage.GetMessage(
                                                                 BondMenuMsgNo::BOND_MENU_MSG_SUPPORT_LEARNING_LEVEL),
                                                             std::to_string(level.learningLevel)),
                     .valid = isValid});
            }
    std::ranges::sort(rows, {}, [](const UIBondSupportLearningData& row) {
        return std::tuple(row.learningLevel, row.sortId, row.bondSupportId);
    });
    // Numbered after sorting, so allIndex matches the position in the returned list.
    for (std::int32_t i = 0; UIBondSupportLearningData & row : rows)
        row.allIndex = i++;
    return rows;
}

} // namespace game
