#pragma once

#include "data/master/card/MasterZephCardData.h"
#include "data/player/collection/ZephCardInventory.h"
#include "net/message/activity/ZephMessages.h"

#include <cstdint>
#include <string>

namespace game {

class MasterDatas;
class UserData;
struct FieldContext;

// The data of a displayed card. In a duel, each displayed card has its own copy, whose values change.
struct ZephCardStatusData {
    ZephCardStatusData() = default;
    explicit ZephCardStatusData(const ZephCardData& row)
        : cardId(row.id),
          name(row.name),
          rareRank(static_cast<std::int32_t>(row.rarity)),
          imageId(row.imageId),
          raceType(row.race),
          elementalType(row.elementalType),
          fire(row.fire),
          water(row.water),
          earth(row.earth),
          wind(row.wind) {}

    std::int32_t cardId = 0;
    std::string name;
    std::int32_t rareRank = 0; // also the card's cost in a deck
    std::int32_t imageId = 0;
    ZephCardRaceType raceType{};
    ZephCardElementalType elementalType{};
    std::int32_t fire = 0, water = 0, earth = 0, wind = 0;
};

// The settings of a duel between two players. If isAccept is true, the duel starts with them.
struct ZephCardBattleInviteData {
    std::int32_t characterID = 0; // the other player
    std::string characterName;
    ZephCardBattleRule gameRule{}; // None until selected
    bool isAccept = false;
    std::int64_t endTime = 0; // time limit for the deck selection, in UTC ticks; 0 for no limit
};

// A row in the list of rules.
struct ZephCardBattleRuleData {
    std::string title, description;
    ZephCardBattleRule gameRule{};
};

// The data shared by the parts of the card menu.
struct ZephCardMenuContext {
    const FieldContext* fieldContext = nullptr;
    UserData* userData = nullptr;
    const MasterDatas* master = nullptr;
    ZephCardDeck editingDeck;
    std::int32_t currentDeckIndex = 0;
};

} // namespace game
