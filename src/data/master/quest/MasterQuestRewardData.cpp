/*
 * Reads and writes rewards and costs, whose file format has changed fundamentally. Up to version
 * 5, a row is a fixed sequence of fields. From version 6, it holds only the values that are set,
 * each with its type, and SerializeValues handles this part. After the rows, such files can list
 * replacements per platform, which use the same SerializeValues and overwrite the row when the
 * platform matches.
 */
#include "data/master/quest/MasterQuestRewardData.h"

#include <string>

namespace game {
namespace {

// The type of a value in the file. Since version 6, it precedes each value.
enum class QuestRewardValueType {
    // These numbers are stored in the file, so existing ones must keep their meaning.
    Unknown = 0,
    RewardGold = 1,
    RewardGem = 2,
    RewardExp = 3,
    RewardLike = 4,
    RewardKariGold = 5,
    RewardCasinoMedal = 6,
    RewardMarketExhibitQuota = 7,
    RewardComposeQuota = 8,
    RewardBagQuota = 9,
    RewardBondQuota = 10,
    RewardWarehouseQuota = 11,
    RewardSkill = 12,
    RewardTrophy = 13,
    RewardItem = 14,
    RewardRecipe = 15,
    CostGold = 16,
    CostCasinoMedal = 17,
    CostItem = 18,
    RewardPaidPlatformPoint = 19,
    RewardFreePlatformPoint = 20,
    CostPaidPlatformPoint = 21,
    CostFreePlatformPoint = 22,
};

// Links a type in the file to the member that holds its value.
template <class Value>
using QuestRewardField = std::pair<QuestRewardValueType, Value QuestRewardData::*>;

// Amounts stored as one integer each. RewardItem and CostItem are in neither this table nor the
// next, because items have several properties and go through SerializeItems and
// SerializeCostItems.
constexpr QuestRewardField<std::int32_t> kQuestRewardAmounts[] = {
    {QuestRewardValueType::RewardGold, &QuestRewardData::rewardGold},
    {QuestRewardValueType::RewardGem, &QuestRewardData::rewardGem},
    {QuestRewardValueType::RewardExp, &QuestRewardData::rewardExp},
    {QuestRewardValueType::RewardLike, &QuestRewardData::rewardLike},
    {QuestRewardValueType::RewardKariGold, &QuestRewardData::rewardKariGold},
    {QuestRewardValueType::RewardCasinoMedal, &QuestRewardData::rewardCasinoMedal},
    {QuestRewardValueType::RewardMarketExhibitQuota, &QuestRewardData::rewardMarketExhibitQuota},
    {QuestRewardValueType::RewardComposeQuota, &QuestRewardData::rewardComposeQuota},
    {QuestRewardValueType::RewardBagQuota, &QuestRewardData::rewardBagQuota},
    {QuestRewardValueType::RewardBondQuota, &QuestRewardData::rewardBondQuota},
    {QuestRewardValueType::RewardWarehouseQuota, &QuestRewardData::rewardWarehouseQuota},
    {QuestRewardValueType::CostGold, &QuestRewardData::costGold},
    {QuestRewardValueType::CostCasinoMedal, &QuestRewardData::costCasinoMedal},
    {QuestRewardValueType::RewardPaidPlatformPoint, &QuestRewardData::rewardPaidPlatformPoint},
    {QuestRewardValueType::RewardFreePlatformPoint, &QuestRewardData::rewardFreePlatformPoint},
    {QuestRewardValueType::CostPaidPlatformPoint, &QuestRewardData::costPaidPlatformPoint},
    {QuestRewardValueType::CostFreePlatformPoint, &QuestRewardData::costFreePlatformPoint},
};

constexpr QuestRewardField<std::vector<std::int32_t>> kQuestRewardLists[] = {
    {QuestRewardValueType::RewardSkill, &QuestRewardData::rewardSkillIds},
    {QuestRewardValueType::RewardTrophy, &QuestRewardData::rewardTrophyIds},
    {QuestRewardValueType::RewardRecipe, &QuestRewardData::rewardRecipeIds},
};

// Reads or writes only the fields that have a value, each preceded by its type. When reading, skips values of types
// that aren't in `fields`.
template <class Value, std::size_t Count, class Each>
void SerializeTyped(TableFile& file, QuestRewardData& row, const QuestRewardField<Value> (&fields)[Count], Each each) {
    std::vector<std::pair<QuestRewardValueType, Value>> values;
    // Collects what is to be written. A row with 100 gold and 50 exp gives two pairs, (1, 100) and
    // (3, 50), and zeros or empty lists take no space. A fresh row that is about to be read gives
    // none.
    for (const auto& [type, field] : fields)
        if (row.*field != Value())
            values.emplace_back(type, row.*field);
    file.ByteList(values, [&](auto& value) {
        file.Byte(value.first);
        // The value is read before its type is looked up, so an unknown type doesn't shift the
        // data after it. This works only if it has the same format as the other values in its
        // group.
        each(value.second);
    });
    // When writing, this just assigns the same values again.
    for (const auto& [type, value] : values)
        if (const auto* field = FindRow(fields, &QuestRewardField<Value>::first, type))
            row.*field->second = value;
}

void SerializeRewardItems(TableFile& file, std::int32_t version, bool hasLimitBreaks, std::vector<std::int32_t>& ids,
                          std::vector<std::int32_t>& levels, std::vector<std::int32_t>& limitBreaks,
                          std::vector<std::int32_t>& nums) {
    // Serializes the item at one index across the parallel columns. Levels are in the file from
    // version 3, and limit breaks only if the caller says so.
    const auto item = [&](std::size_t i) {
        file.Int(ids[i]);
        if (version >= 3)
            file.Short(levels[i]);
        if (hasLimitBreaks)
            file.Byte(limitBreaks[i]);
        file.Int(nums[i]);
    };
    // All four columns take part, even those whose values this version lacks, so that they keep
    // one entry per item.
    if (version >= 2)
        return file.ByteColumns(item, ids, levels, limitBreaks, nums);
    // Version 1 has exactly three items and no count. The columns need their size first because
    // `item` accesses them by index, and new levels and limit breaks stay 0.
    for (std::vector<std::int32_t>* column : {&ids, &levels, &limitBreaks, &nums})
        column->resize(3);
    for (std::size_t i = 0; i < 3; ++i)
        item(i);
}

} // namespace

void QuestRewardData::Serialize(TableFile& file, std::int32_t version) {
    const auto amounts = [&](std::initializer_list<std::int32_t*> values) {
        for (std::int32_t* value : values)
            file.Int(*value);
    };
    // Version 1 has room for a single ID, while later versions store a list.
    const auto ids = [&](std::vector<std::int32_t>& list) {
        const auto each = [&](std::int32_t& value) { file.Int(value); };
        version >= 2 ? file.ByteList(list, each) : file.FixedList(list, 1, each);
    };
    file.Int(id);
    // Versions 2 to 6 don't have this byte, hence the check on both sides.
    if (version == 1 || version >= 7)
        file.SkipByte();
    if (version >= 7) {
        std::string limitTime; // not used by the client
        file.Byte(chargeType);
        file.UShort(maxCharge);
        file.Utf8(limitTime);
    }
    // Everything below applies only to versions 1 to 5, so its checks need no upper limit.
    if (version >= 6)
        return SerializeValues(file, version);
    amounts({&rewardGold, &rewardGem, &rewardExp, &rewardLike});
    if (version >= 2)
        file.Int(rewardKariGold);
    if (version >= 4)
        file.Int(rewardCasinoMedal);
    amounts({&rewardMarketExhibitQuota, &rewardComposeQuota, &rewardBagQuota, &rewardBondQuota});
    if (version >= 2)
        file.Int(rewardWarehouseQuota);
    ids(rewardSkillIds);
    if (version >= 5)
        ids(rewardTrophyIds);
    SerializeItems(file, version);
    ids(rewardRecipeIds);
    file.Int(costGold);
    if (version >= 4)
        file.Int(costCasinoMedal);
    SerializeCostItems(file, version);
}

// Covers only the rewards and costs, without the ID and the exchange limit, because platform
// replacements in the file consist of just this part.
void QuestRewardData::SerializeValues(TableFile& file, std::int32_t version) {
    const auto number = [&](std::int32_t& value) { file.Int(value); };
    SerializeTyped(file, *this, kQuestRewardAmounts, number);
    SerializeTyped(file, *this, kQuestRewardLists, [&](auto& list) { file.ByteList(list, number); });
    SerializeItems(file, version);
    SerializeCostItems(file, version);
}

void QuestRewardData::SerializeItems(TableFile& file, std::int32_t version) {
    SerializeRewardItems(file, version, version >= 7, rewardItemIds, rewardItemLevels, rewardItemLimitBreaks,
                         rewardItemNums);
}

void QuestRewardData::SerializeCostItems(TableFile& file, std::int32_t version) {
    // The helper needs a column for limit breaks, as long as the others when writing. Passing
    // false keeps it out of the file, and it is discarded afterwards.
    std::vector<std::int32_t> limitBreaks(costItemIds.size()); // not used by the client
    SerializeRewardItems(file, version, false, costItemIds, costItemLevels, limitBreaks, costItemNums);
}

void MasterQuestRewardData::Serialize(TableFile& file, std::int32_t version, std::vector<QuestRewardData>& rows) {
    MasterTable::Serialize(file, version, rows);
    if (version < 6)
        return;
    // After the rows, the file can contain platform-specific replacements for some of them. When writing, there are
    // none, because the rows in memory are already those of this platform.
    std::vector<std::int32_t> places;
    file.IntList(places, [&](std::int32_t& place) {
        file.Int(place);
        // The place is an index into the rows, not an ID, so the rows must already be loaded in
        // file order.
        QuestRewardData& row = GetAt(rows, place);
        std::int32_t count = 0;
        for (file.Byte(count); count > 0; --count) {
            PlatformType platform{};
            file.Byte(platform);
            // Starts from an empty row, so values missing from the replacement become 0 instead of
            // being inherited. If the row has 100 gold and 5 gems and the replacement only 10
            // gems, the result has no gold.
            QuestRewardData variant;
            // The replacement doesn't contain these three fields, so they are taken over from the
            // row before it is overwritten.
            variant.id = row.id;
            variant.chargeType = row.chargeType;
            variant.maxCharge = row.maxCharge;
            // Needed for other platforms too, since reading the values is what moves the file on
            // to the next replacement.
            variant.SerializeValues(file, version);
            if (platform == _platformType)
                row = std::move(variant);
        }
    });
}

} // namespace game
