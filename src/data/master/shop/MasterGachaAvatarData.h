#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// The items that a model wears to preview an outfit. 0 means no item.
struct GachaAvatarPreviewData {
    bool operator==(const GachaAvatarPreviewData&) const = default;

    std::int32_t GetIconId() const; // ID of the item whose icon represents the outfit

    std::string name; // if name or desc is empty, the item with the ID GetIconId() provides it
    std::string desc;
    std::int32_t right = 0; // items in the right and left hand
    std::int32_t left = 0;
    std::int32_t head = 0;
    std::int32_t top = 0;
    std::int32_t bottom = 0;
    std::int32_t ac1 = 0; // ac1 and ac2: accessories
    std::int32_t ac2 = 0;
    std::int32_t iconId = 0;
};

struct GachaAvatarData {
    std::int32_t uniqueId = 0;
    std::int32_t viewIndex = 0; // determines the order in the list
    GachaAvatarPreviewData previewData;
};

// The outfits of a gacha or a shop. The ID is that of the gacha or shop.
struct GachaAvatarLineupData : IdData {
    std::vector<GachaAvatarData> items;
};

class MasterGachaAvatarData : public MasterTable<GachaAvatarLineupData> {
public:
    MasterGachaAvatarData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<GachaAvatarLineupData>& rows) override;
};

} // namespace game
