/*
 * Serializes item help as a list of typed chunks, each with its size in front. The size is
 * computed from the content, and lets a reader skip chunks of a type that it doesn't know.
 */
#include "data/master/item/ItemHelpDataList.h"

namespace game {
namespace {

using Type = ItemHelpChunkType;

// Bytes of a chunk's head, 2 for the type and 4 for the size, and of a list's count.
constexpr std::int32_t headSize = 6, countSize = 2;

bool IsKnown(Type type) { return type >= Type::HarvestPlace && type <= Type::NpcShopPlace; }
bool HasNumbers(Type type) { return type == Type::DropPlace || type == Type::NpcShopPlace; }

} // namespace

// Must match the layout in Serialize, or the stored size is wrong. Three DropPlace entries give 6
// + 2 + 3 * 8 = 32; a blueprint with two items gives 6 + 2 + 5 + 2 + 2 * 6 = 27.
std::int32_t ItemHelpChunk::GetSize() const {
    std::int32_t size = headSize + countSize;
    for (const Blueprint& blueprint : blueprints)
        size += 5 + countSize + 6 * static_cast<std::int32_t>(blueprint.objectItems.size());
    return size + (HasNumbers(chunkType) ? 8 : 4) * static_cast<std::int32_t>(entries.size());
}

void ItemHelpChunk::Serialize(TableFile& file) {
    // When reading, the file's value replaces this one. It includes the head, so skipping starts
    // at headSize.
    std::int32_t size = GetSize();
    file.Short(chunkType);
    file.Int(size);
    if (chunkType == Type::HousingRoomBlueprintInfo)
        file.ShortList(blueprints, [&](Blueprint& blueprint) {
            file.Int(blueprint.id);
            file.Byte(blueprint.roomSizeFlag);
            file.ShortList(blueprint.objectItems, [&](Entry& item) {
                file.Int(item.id);
                file.Short(item.number);
            });
        });
    else if (IsKnown(chunkType))
        file.ShortList(entries, [&](Entry& entry) {
            file.Int(entry.id);
            if (HasNumbers(chunkType))
                file.Int(entry.number);
        });
    else
        for (std::int32_t i = headSize; i < size; ++i) // skip data added by later versions
            file.SkipByte();
}

void ItemHelpData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ShortList(chunks, [&](ItemHelpChunk& chunk) { chunk.Serialize(file); });
}

const ItemHelpChunk* ItemHelpData::FindChunk(ItemHelpChunkType type) const {
    // Goes backwards, so the last chunk wins if a type occurs twice.
    for (std::size_t i = chunks.size(); i-- > 0;)
        if (chunks[i].chunkType == type)
            return &chunks[i];
    return nullptr;
}

ItemHelpDataList::ItemHelpDataList() : MasterTable(1) {}

} // namespace game
