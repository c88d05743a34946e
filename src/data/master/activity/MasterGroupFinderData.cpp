/*
 * Reads and writes group finder content with the same functions for both directions, so the order
 * of the calls is the file format. The plain rows come first; special costs follow from version 3
 * on, extra drops and enemy battles from version 4 on. For these nested values, MakePool() joins
 * what the owners hold, a list callback transfers the pool, and SerializeLinks() transfers which
 * entries belong to which owner and, when reading, copies them there. The periods of costs, drops
 * and reward groups share one pool.
 */
#include "data/master/activity/MasterGroupFinderData.h"

#include "core/const/GameConstant.h"

namespace game {
namespace {

// Assigns values to a row. The file stores the lists of all rows after the rows: the lists of one kind are joined in a
// pool, and each link contains the pool indices of the values that belong to a row, its owner.
struct GroupFinderLink {
    std::int32_t owner = 0;
    std::vector<std::int32_t> values;
};

// Views a vector or an optional as a span, so that MakePool() and SerializeLinks() can treat both
// alike. The span points into the argument, which must outlive it.
template <class Value>
std::span<const Value> GetValues(const std::vector<Value>& values) {
    return values;
}
template <class Value>
std::span<const Value> GetValues(const std::optional<Value>& value) {
    return value ? std::span(&*value, 1) : std::span<const Value>();
}

// Joins the values of all owners in a pool before writing. When reading, the owners have no values yet, so the pool is
// empty.
template <class Value, class Owner, class Field>
std::vector<Value> MakePool(const std::vector<Owner>& owners, Field field) {
    std::vector<Value> pool;
    for (const Owner& owner : owners)
        for (const Value& value : GetValues(owner.*field))
            pool.push_back(value);
    return pool;
}

// Reads or writes the links between the owners and the pool that MakePool() created from the same field.
template <class Owner, class Value, class Field>
void SerializeLinks(TableFile& file, std::vector<Owner>& owners, std::vector<Value>& pool, Field field) {
    // False for an optional field, whose link holds exactly one index and is stored without a list
    // of variable length.
    constexpr bool kIsList = std::is_same_v<Field, std::vector<Value> Owner::*>;
    std::vector<GroupFinderLink> links;
    // `next` runs on across the owners in the order used by MakePool(), so it matches the pool
    // indices. Owners with 2, 0 and 1 values give owner 0 the indices 0 and 1, owner 2 the index
    // 2, and owner 1 no link. When reading, the owners are still empty and the links come from the
    // file.
    for (std::int32_t owner = 0, next = 0; owner < std::ssize(owners); ++owner) {
        GroupFinderLink link{owner, {}};
        for (std::size_t left = GetValues(GetAt(owners, owner).*field).size(); left > 0; --left)
            link.values.push_back(next++);
        if (!link.values.empty())
            links.push_back(std::move(link));
    }
    file.IntList(links, [&](GroupFinderLink& link) {
        const auto each = [&](std::int32_t& value) { file.Int(value); };
        file.Int(link.owner);
        kIsList ? file.ShortList(link.values, each) : file.FixedList(link.values, 1, each);
    });
    if (!file.IsReading())
        return;
    for (const GroupFinderLink& link : links) {
        auto& values = GetAt(owners, link.owner).*field;
        values = {};
        for (const std::int32_t value : link.values)
            if constexpr (kIsList)
                values.push_back(GetAt(pool, value));
            else
                values = GetAt(pool, value);
    }
}

void SerializeRewardGroups(TableFile& file, std::vector<GroupFinderExtraDropQuestRewardGroupData>& groups,
                           std::vector<Period>& periods) {
    file.IntList(groups, [&](GroupFinderExtraDropQuestRewardGroupData& group) {
        file.Int(group.questRewardMstId);
        file.Int(group.userCourseQuestRewardMstId);
        file.Int(group.intervalQuestRewardMstId);
        file.Int(group.intervalUserCourseQuestRewardMstId);
    });
    // Indices of the groups that have a period. When reading, no group has one yet, so the list
    // starts empty and each listed group gets a Period to read into.
    std::vector<std::int32_t> limited;
    for (std::int32_t i = 0; i < std::ssize(groups); ++i)
        if (GetAt(groups, i).intervalData)
            limited.push_back(i);
    file.IntList(limited, [&](std::int32_t& group) {
        file.Int(group);
        std::optional<Period>& period = GetAt(groups, group).intervalData;
        if (!period)
            period.emplace();
        file.Pooled(periods, *period);
    });
}

void SerializePlatformPoints(TableFile& file, std::vector<GroupFinderExtraDropData>& drops) {
    struct Points {
        PlatformType platform = GameConstant::Platform;
        std::int32_t points = 0;
    };
    std::vector<std::int32_t> withPoints;
    for (std::int32_t i = 0; i < std::ssize(drops); ++i)
        if (GetAt(drops, i).extraDropFreePlatformPoint != 0)
            withPoints.push_back(i);
    file.IntList(withPoints, [&](std::int32_t& index) {
        file.Int(index);
        GroupFinderExtraDropData& drop = GetAt(drops, index);
        // When writing, a drop has a single entry, for GameConstant::Platform. When reading,
        // entries for other platforms are consumed but dropped; if none matches, the points stay
        // 0.
        std::vector<Points> points{{GameConstant::Platform, drop.extraDropFreePlatformPoint}};
        file.ByteList(points, [&](Points& entry) {
            file.Byte(entry.platform);
            file.Int(entry.points);
            if (entry.platform == GameConstant::Platform)
                drop.extraDropFreePlatformPoint = entry.points;
        });
    });
}

void SerializeExtraDrops(TableFile& file, std::int32_t version, std::vector<GroupFinderData>& rows,
                         std::vector<Period>& periods) {
    using Drop = GroupFinderExtraDropData;
    auto drops = MakePool<Drop>(rows, &GroupFinderData::extraDropDatas);
    auto groups = MakePool<GroupFinderExtraDropQuestRewardGroupData>(drops, &Drop::questRewardGroupDatas);
    auto tables = MakePool<GroupFinderExtraDropTableData>(drops, &Drop::extraDropTableData);
    SerializeRewardGroups(file, groups, periods);
    file.IntList(tables, [&](GroupFinderExtraDropTableData& table) {
        // Handles entry i of three parallel vectors, which must be equally long. The rate, stored
        // from version 5 on, precedes the number here but follows it in SerializeEnemyBattles().
        const auto item = [&](std::size_t i) {
            file.Int(table.dropItemIds[i]);
            if (version >= 5)
                file.Int(table.dropItemRates[i]);
            file.Int(table.dropItemNums[i]);
        };
        file.ByteColumns(item, table.dropItemIds, table.dropItemRates, table.dropItemNums);
    });
    file.IntList(drops, [&](Drop& drop) { file.Pooled(periods, drop.intervalData); });
    SerializePlatformPoints(file, drops);
    // Groups and tables must reach the drops before the drops reach the rows: the last call copies
    // a drop with whatever it holds by then.
    SerializeLinks(file, drops, groups, &Drop::questRewardGroupDatas);
    SerializeLinks(file, drops, tables, &Drop::extraDropTableData);
    SerializeLinks(file, rows, drops, &GroupFinderData::extraDropDatas);
}

void SerializeEnemyBattles(TableFile& file, std::int32_t version, std::vector<GroupFinderData>& rows) {
    auto battles = MakePool<GroupFinderEnemyBattleData>(rows, &GroupFinderData::enemyBattleDatas);
    file.IntList(battles, [&](GroupFinderEnemyBattleData& battle) {
        const auto item = [&](std::size_t i) {
            file.Int(battle.dropItemIds[i]);
            file.Int(battle.dropItemNums[i]);
            if (version >= 5)
                file.Float(battle.dropItemRates[i]);
        };
        file.ByteColumns(item, battle.dropItemIds, battle.dropItemNums, battle.dropItemRates);
    });
    SerializeLinks(file, rows, battles, &GroupFinderData::enemyBattleDatas);
}

} // namespace

MasterGroupFinderData::MasterGroupFinderData() : MasterTable(5) {}

void GroupFinderData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Byte(contentCategory);
    file.Utf16(contentName);
    version == 1 ? file.Utf8(bannerName) : file.Int(bannerId);
    if (version >= 4)
        file.Int(informationId);
    // Version 1 stores none of these IDs; they equal the row's own. Row 12 gets 12 for all four.
    for (std::int32_t* table : {&conditionId, &intervalId, &popId, &rewardId})
        version == 1 ? void(*table = id) : file.Int(*table);
    file.Byte(minPlayerNum);
    // In version 1, categories before GroupBattle have no maximum in the file: a dungeon with
    // minPlayerNum 4 also gets maxPlayerNum 4. This needs the category read above.
    if (version == 1 && contentCategory < GroupFinderContentCategory::GroupBattle)
        maxPlayerNum = minPlayerNum;
    else
        file.Byte(maxPlayerNum);
    file.Int(needItemId);
    if (needItemId != 0)
        file.Int(needItemCount);
    file.Int(mapId);
}

void GroupFinderData::GetNeedItemData(std::int64_t targetTicks, std::int32_t& itemId, std::int32_t& itemCount) const {
    // The special cost replaces item and count together; without one, or outside its period, the
    // usual cost applies.
    const bool isSpecial = intervalCostData && intervalCostData->intervalData.IsInnerInterval(targetTicks);
    itemId = isSpecial ? intervalCostData->costItemMstId : needItemId;
    itemCount = isSpecial ? intervalCostData->costStack : needItemCount;
}

void MasterGroupFinderData::Serialize(TableFile& file, std::int32_t version, std::vector<GroupFinderData>& rows) {
    MasterTable::Serialize(file, version, rows);
    if (version < 3)
        return;
    std::vector<Period> periods;
    // Whatever refers to a period is transferred inside the second callback, while `periods` is in
    // use as the pool. The early return for version 3 leaves just that callback.
    file.Pool(
        periods, [&](Period& period) { period.Serialize(file); },
        [&] {
            auto costs = MakePool<GroupFinderIntervalCostData>(rows, &GroupFinderData::intervalCostData);
            file.IntList(costs, [&](GroupFinderIntervalCostData& cost) {
                file.Pooled(periods, cost.intervalData);
                file.Int(cost.costItemMstId);
                file.Int(cost.costStack);
            });
            SerializeLinks(file, rows, costs, &GroupFinderData::intervalCostData);
            if (version < 4)
                return;
            SerializeExtraDrops(file, version, rows, periods);
            SerializeEnemyBattles(file, version, rows);
        });
}

} // namespace game
