#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class BoxGachaFlag {
    None = 0,
    ResetGachaBox = 1,
    SentBag = 2,
    SentWarehouse = 4,
    SentPresentBox = 8,
};

enum class BoxGachaItemFlag {
    None = 0,
    ResetReward = 1,
};

// A box gacha, whose prizes are drawn until the box is empty.
struct BoxGachaData : Period {
    bool IsResetGachaBox() const { return flags & static_cast<int>(BoxGachaFlag::ResetGachaBox); }
    // Unlike other periods, this one is closed if either date is missing.
    bool IsInnerInterval(std::int64_t ticks) const {
        return !startTimeIntervalString.empty() && !endTimeIntervalString.empty() && Period::IsInnerInterval(ticks);
    }

    std::int32_t boxGachaId = 0; // ID in MasterBoxGachaItemData
    std::int32_t bannerId = 0;
    std::string name;
    std::int32_t completeGetZell = 0, completeGetGem = 0, completeGetKariGold = 0; // reward for emptying the box
    std::int32_t completeGetItemId = 0, completeGetItemLevel = 0, completeGetItemNum = 0;
    std::int32_t costZell = 0, costKariGold = 0, costItemId = 0, costItemNum = 0; // price per draw
    std::int32_t flags = 0;                                                       // BoxGachaFlag
};

// A group of box gachas, which players empty in sequence.
struct BoxGachaGroupData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<BoxGachaData> datas;
};

class MasterBoxGachaData : public MasterTable<BoxGachaGroupData> {
public:
    MasterBoxGachaData();
};

struct BoxGachaItemData {
    bool IsResetReward() const { return flags & static_cast<int>(BoxGachaItemFlag::ResetReward); }

    std::int32_t uniqueId = 0; // ID of the prize, only unique within its box
    std::int32_t zell = 0;
    std::int32_t itemId = 0, itemLevel = 0, itemNum = 0;
    std::int32_t maxBuyNum = 0; // number of copies of the prize in the box
    std::int32_t weight = 0;
    std::int32_t flags = 0; // BoxGachaItemFlag
};

// The prizes of a box.
struct BoxGachaItemLineupData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    const BoxGachaItemData* GetByUniqueId(std::int32_t uniqueId) const {
        return FindRow(items, &BoxGachaItemData::uniqueId, uniqueId);
    }

    std::vector<BoxGachaItemData> items;
};

class MasterBoxGachaItemData : public MasterTable<BoxGachaItemLineupData> {
public:
    MasterBoxGachaItemData();
};

} // namespace game
