#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class NpcShopFlag {
    None = 0,
    NewIcon = 1,
};

// A product of an NPC shop, with its sales period.
struct NpcShopData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(NpcShopFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::int32_t shopId = 0;
    std::string name;              // if empty, the name of the item is used
    std::int32_t quest_reward = 0; // contents and price, as an ID in MasterQuestRewardData
    std::int32_t flags = 0;        // NpcShopFlag
};

class MasterNpcShopData : public MasterTable<NpcShopData> {
public:
    MasterNpcShopData();

    std::vector<const NpcShopData*> GetListByShopId(std::int32_t shopId) const {
        return FindRows(records, &NpcShopData::shopId, shopId);
    }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<NpcShopData>& rows) override;
};

} // namespace game
