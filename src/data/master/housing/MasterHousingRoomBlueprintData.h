/*
 * Defines the table of room blueprints and a lookup that goes from the blueprint's ID to its file
 * for a given room size.
 */
#pragma once

#include "core/const/HousingTypes.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct HousingRoomBlueprintElem {
    HousingRoomSizeFlag sizeFlag{};
    std::string filename;
};

// A template for furnishing a room, with one file per room size.
struct HousingRoomBlueprintData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(elems, [&](HousingRoomBlueprintElem& elem) {
            file.Byte(elem.sizeFlag);
            file.Utf8(elem.filename);
        });
    }

    std::vector<HousingRoomBlueprintElem> elems;
};

class MasterHousingRoomBlueprintData : public MasterTable<HousingRoomBlueprintData> {
public:
    MasterHousingRoomBlueprintData();

    // Null if the ID or the size is missing. The size is compared as a whole value, not bit by bit
    // as in HousingRoomData::GetBySize.
    const HousingRoomBlueprintElem* GetByIdWithSizeFlag(std::int32_t id, HousingRoomSizeFlag sizeFlag) const {
        const HousingRoomBlueprintData* blueprint = GetById(id);
        return blueprint ? FindRow(blueprint->elems, &HousingRoomBlueprintElem::sizeFlag, sizeFlag) : nullptr;
    }
};

} // namespace game
