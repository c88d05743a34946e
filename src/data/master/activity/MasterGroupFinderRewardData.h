#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The group finder content that a roulette picks from. The ID is that of the roulette.
struct GroupFinderRouletteData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(rouletteContentIds, [&](std::int32_t& content) { file.Int(content); });
    }

    bool IsRouletteContent(std::int32_t contentId) const {
        return std::ranges::find(rouletteContentIds, contentId) != rouletteContentIds.end();
    }

    std::vector<std::int32_t> rouletteContentIds;
};

class MasterGroupFinderRouletteData : public MasterTable<GroupFinderRouletteData> {
public:
    MasterGroupFinderRouletteData();

    bool IsRouletteContent(std::int32_t id, std::int32_t contentId) const {
        const GroupFinderRouletteData* row = GetById(id);
        return row && row->IsRouletteContent(contentId);
    }
};

// A reward that depends on how the player entered the content. The ID is that of the roulette that picked it, or 0 if
// the player chose it.
struct GroupFinderRewardRouteData : IdData {
    std::int32_t questRewardId = 0;
};

struct GroupFinderRewardData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(routes, [&](GroupFinderRewardRouteData& route) {
            file.Int(route.id);
            file.Int(route.questRewardId);
        });
    }

    std::vector<GroupFinderRewardRouteData> routes;
};

class MasterGroupFinderRewardData : public MasterTable<GroupFinderRewardData> {
public:
    MasterGroupFinderRewardData();
};

} // namespace game
