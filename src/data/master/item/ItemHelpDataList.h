#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class ItemHelpChunkType {
    None = 0,
    HarvestPlace = 1, // for HarvestPlace to MiningPlace, the IDs are map IDs
    TreasurePlace = 2,
    FishingPlace = 3,
    MiningPlace = 4,
    DropPlace = 5, // map IDs, each with an enemy ID
    RideHarvestPlace = 6,
    TreasureHuntOwnPlace = 7, // IDs of treasure maps, which are items
    TreasureHuntOtherPlace = 8,
    HousingRoomBlueprintInfo = 9,
    AlchemyMethod = 10,      // recipes that produce the item
    AlchemyDestination = 11, // recipes that need the item
    NpcShopPlace = 12,       // map IDs, each with the display name ID of the seller
};

// One kind of help about an item: a list of IDs, some with an additional number.
struct ItemHelpChunk {
    struct Entry {
        std::int32_t id = 0;
        std::int32_t number = 0;
    };
    struct Blueprint { // a room template that contains the item
        std::int32_t id = 0;
        std::int32_t roomSizeFlag = 0; // 1, 2 or 4; blueprints are sorted by this value
        std::vector<Entry> objectItems;
    };

    void Serialize(TableFile& file);

    ItemHelpChunkType chunkType{};
    std::vector<Entry> entries;
    std::vector<Blueprint> blueprints;

private:
    std::int32_t GetSize() const; // size in the file, in bytes
};

// Sources and uses of an item. The ID is that of the item.
struct ItemHelpData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/);
    const ItemHelpChunk* FindChunk(ItemHelpChunkType type) const; // returns the last chunk of this type, or null

    std::vector<ItemHelpChunk> chunks;
};

// Contains the sources and uses of all items, for display in menus.
class ItemHelpDataList final : public MasterTable<ItemHelpData> {
public:
    ItemHelpDataList();
};

} // namespace game
