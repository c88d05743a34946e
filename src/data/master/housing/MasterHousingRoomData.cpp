/*
 * Loads room designs and finds the model that fits a room size. Version 2 keeps a list of models
 * in each row, while version 1 has one model per row, so the table merges neighbouring rows after
 * the base class has read them.
 */
#include "data/master/housing/MasterHousingRoomData.h"

namespace game {

MasterHousingRoomData::MasterHousingRoomData() : MasterTable(2) {}

void HousingRoomData::Serialize(TableFile& file, std::int32_t version) {
    const auto model = [&](HousingRoomModelData& data) {
        file.Byte(data.sizeFlag);
        file.Utf8(data.modelName);
    };
    file.Int(id);
    file.Utf16(viewName);
    // Version 1 stores a single model without a count. The merge of rows relies on this when it
    // takes modelDataList[0].
    version >= 2 ? file.ByteList(modelDataList, model) : file.FixedList(modelDataList, 1, model);
}

const HousingRoomModelData* HousingRoomData::GetBySize(HousingRoomSizeFlag sizeFlag) const {
    const auto size = static_cast<std::int32_t>(sizeFlag);
    // All requested bits must be set in the model: flags 6 fit size 2 or 4, but not 1. The first
    // match wins.
    const auto found = std::ranges::find_if(
        modelDataList, [&](const HousingRoomModelData& model) { return (model.sizeFlag & size) == size; });
    return found == modelDataList.end() ? nullptr : &*found;
}

const HousingRoomModelData* MasterHousingRoomData::GetModelById(std::int32_t id, HousingRoomSizeFlag sizeFlag) const {
    const HousingRoomData* room = GetById(id);
    return room ? room->GetBySize(sizeFlag) : nullptr;
}

void MasterHousingRoomData::Serialize(TableFile& file, std::int32_t version, std::vector<HousingRoomData>& rows) {
    MasterTable::Serialize(file, version, rows);
    if (version >= 2)
        return;
    // Each row of the file contains one model. Consecutive rows with the same ID belong to one room, whose name is in
    // the last of them.
    std::vector<HousingRoomData> rooms;
    for (HousingRoomData& row : rows) {
        // Only the last room is compared, so rows with equal IDs that aren't adjacent remain
        // separate rooms.
        if (rooms.empty() || rooms.back().id != row.id) {
            rooms.push_back(std::move(row));
            continue;
        }
        rooms.back().viewName = std::move(row.viewName);
        rooms.back().modelDataList.push_back(std::move(row.modelDataList[0]));
    }
    rows.swap(rooms);
}

} // namespace game
