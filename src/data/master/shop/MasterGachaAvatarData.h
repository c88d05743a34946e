#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// What a model wears to show an outfit. All numbers are items, or 0.
struct GachaAvatarPreviewData {
    bool operator==(const GachaAvatarPreviewData&) const = default;

    std::int32_t GetIconId() const; // whose icon stands for the outfit

    std::string name; // when empty, those of the icon's item
    std::string desc;
    std::int32_t right = 0; // hands
    std::int32_t left = 0;
    std::int32_t head = 0;
    std::int32_t top = 0;
    std::int32_t bottom = 0;
    std::int32_t ac1 = 0; // accessories
    std::int32_t ac2 = 0;
    std::int32_t iconId = 0;
};

struct GachaAvatarData {
    std::int32_t uniqueId = 0;
    std::int32_t viewIndex = 0; // the list is sorted by it
    GachaAvatarPreviewData previewData;
};

// The outfits of a gacha or a shop, whose id this is.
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
