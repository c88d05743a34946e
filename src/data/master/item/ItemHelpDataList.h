#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class ItemHelpChunkType {
    None = 0,
    HarvestPlace = 1, // maps
    TreasurePlace = 2,
    FishingPlace = 3,
    MiningPlace = 4,
    DropPlace = 5, // maps, each with an enemy
    RideHarvestPlace = 6,
    TreasureHuntOwnPlace = 7, // treasure maps, which are items
    TreasureHuntOtherPlace = 8,
    HousingRoomBlueprintInfo = 9,
    AlchemyMethod = 10,      // recipes that make it
    AlchemyDestination = 11, // and those that need it
    NpcShopPlace = 12,       // maps, each with the seller's name among the display names
};

// One kind of help about an item: a list of ids, some of which have a number with them.
struct ItemHelpChunk {
    struct Entry {
        std::int32_t id = 0;
        std::int32_t number = 0;
    };
    struct Blueprint { // of a room that the item is for, with all things in it and how many there are
        std::int32_t id = 0;
        std::int32_t roomSizeFlag = 0; // 1, 2 or 4, the smallest first
        std::vector<Entry> objectItems;
    };

    void Serialize(TableFile& file);

    ItemHelpChunkType chunkType{};
    std::vector<Entry> entries;
    std::vector<Blueprint> blueprints;

private:
    std::int32_t GetSize() const; // in the file
};

// Where an item is found, and what it is good for. The id is the item's.
struct ItemHelpData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/);
    const ItemHelpChunk* FindChunk(ItemHelpChunkType type) const; // the last one counts; null for none

    std::vector<ItemHelpChunk> chunks;
};

// The table in which menus look up where an item is found and what it is good for.
class ItemHelpDataList final : public MasterTable<ItemHelpData> {
public:
    ItemHelpDataList();
};

} // namespace game
