/*
 * Converts ability rules between the flat list kept in memory and the layouts of the table file.
 * Version 1 is left to the base class; from version 2 on, rows are grouped by ability ID, and
 * their rear formulas follow in a separate list that refers to group and row by index. The same
 * code reads and writes: the helpers prepare both lists for writing, while reading fills them from
 * the file and finally flattens them into rows.
 */
#include "data/master/MasterAbilityEffect.h"

#include <cstddef>

namespace game {
namespace {

// A group of rows with the same ability ID, as stored in the file since version 2.
struct AbilityGroup {
    std::int32_t id = 0;
    std::vector<AbilityEffectData> rows;
};

// The rear formulas of a row. The file stores them after all rows, and only for rows that have any.
struct AbilityRowFormulas {
    std::int32_t row = 0; // index of the row in its group
    std::vector<AbilityEffectRearFormula> formulas;
};
struct AbilityGroupFormulas {
    std::int32_t group = 0;
    std::vector<AbilityRowFormulas> rows;
};

// Only neighbouring rows with the same ID share a group: IDs 5, 5, 7, 5 give three groups. This
// keeps the order of the rows intact when they are flattened again.
std::vector<AbilityGroup> GroupRows(const std::vector<AbilityEffectData>& rows) {
    std::vector<AbilityGroup> groups;
    for (const AbilityEffectData& row : rows) {
        if (groups.empty() || groups.back().id != row.id)
            groups.push_back({row.id, {}});
        groups.back().rows.push_back(row);
    }
    return groups;
}

// The indices also count groups and rows without formulas, since the reader looks them up in the
// full lists. If only row 2 of group 4 has formulas, the result is a single entry with group 4 and
// row 2.
std::vector<AbilityGroupFormulas> CollectFormulas(const std::vector<AbilityGroup>& groups) {
    std::vector<AbilityGroupFormulas> result;
    for (std::size_t group = 0; group < groups.size(); ++group) {
        AbilityGroupFormulas entry{static_cast<std::int32_t>(group), {}};
        for (std::size_t row = 0; row < groups[group].rows.size(); ++row)
            if (const auto& formulas = groups[group].rows[row].rearFormulas; !formulas.empty())
                entry.rows.push_back({static_cast<std::int32_t>(row), formulas});
        if (!entry.rows.empty())
            result.push_back(std::move(entry));
    }
    return result;
}

} // namespace

MasterAbilityEffect::MasterAbilityEffect() : MasterTable(3) {}

// A condition that is not listed here counts as one for battles, so a new condition that can be
// checked outside a battle has to be added to the cases.
bool AbilityEffectData::IsValidPeriodForBattle() const {
    switch (abilityPeriod) {
        case AbilityEffectCondition::Always:
        case AbilityEffectCondition::EquippedWeapon:
        case AbilityEffectCondition::EquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponRightEquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponLeftEquippedWeaponFamily:
        case AbilityEffectCondition::RightOrLeftOrSubEquippedWeaponFamily:
        case AbilityEffectCondition::TargetParamGreaterOrLess:
        case AbilityEffectCondition::EquippedWeaponFamilyCountGreaterOrLess:
            return false;
        default:
            return true;
    }
}

void AbilityEffectData::Serialize(TableFile& file, std::int32_t version) {
    if (version == 1)
        file.Int(id);
    file.Byte(abilityPeriod);
    if (version >= 3)
        file.Byte(inequalitySign1);
    file.Int(ConditionArg1);
    // With older files, the second comparison keeps its initial values, None and 0.
    if (version >= 3) {
        file.Byte(inequalitySign2);
        file.Int(ConditionArg2);
    }
    file.Byte(targetExp);
    file.Byte(targetTerm);
    file.Byte(targetParam);
    file.Byte(baseParam);
    file.Int(add1);
    file.Int(mul1);
    file.Int(add2);
    file.Byte(flags);
}

void MasterAbilityEffect::Serialize(TableFile& file, std::int32_t version, std::vector<AbilityEffectData>& rows) {
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    std::vector<AbilityGroup> groups = GroupRows(rows);
    file.IntList(groups, [&](AbilityGroup& group) {
        file.Int(group.id);
        file.ByteList(group.rows, [&](AbilityEffectData& row) {
            // From version 2 on, a row does not store its ID, so when reading it has to come from
            // the group.
            row.id = group.id;
            row.Serialize(file, version);
        });
    });
    std::vector<AbilityGroupFormulas> formulas = CollectFormulas(groups);
    file.IntList(formulas, [&](AbilityGroupFormulas& entry) {
        file.Int(entry.group);
        file.ByteList(entry.rows, [&](AbilityRowFormulas& row) {
            file.Byte(row.row);
            file.ByteList(row.formulas, [&](AbilityEffectRearFormula& formula) {
                file.Byte(formula.formulaType);
                file.Int(formula.value);
            });
        });
    });
    if (!file.IsReading())
        return;
    // The formulas find their rows by group index, so they must be attached before the groups are
    // flattened and moved from. An index beyond the lists is skipped without an error, as is a
    // negative one, which the cast turns into a huge number.
    for (AbilityGroupFormulas& entry : formulas)
        for (AbilityRowFormulas& row : entry.rows)
            if (static_cast<std::size_t>(entry.group) < groups.size() &&
                static_cast<std::size_t>(row.row) < groups[static_cast<std::size_t>(entry.group)].rows.size())
                groups[static_cast<std::size_t>(entry.group)].rows[static_cast<std::size_t>(row.row)].rearFormulas =
                    std::move(row.formulas);
    for (AbilityGroup& group : groups)
        rows.insert(rows.end(), std::make_move_iterator(group.rows.begin()), std::make_move_iterator(group.rows.end()));
}

} // namespace game
