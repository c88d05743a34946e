/*
 * Describes the gimmicks placed on maps and their tables. The flags stay a plain integer that
 * HasFlag tests, while the other enums are single choices. The enum values come from the file and
 * must not be renumbered.
 */
#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/map/MapObjectTable.h"

#include <string>

namespace game {

enum class MapGimmickFlag {
    None = 0,
    Visible = 1,
    DisplayName = 2,
    Reserve1 = 4,
    LocalShop = 8,
    OpenCloseGimmick = 16,
};

enum class MapGimmickType {
    None = 0,
    Door = 1,
    Chest = 2,
};

enum class MapGimmickTriggerType {
    None = 0,
    Talk = 1,
    Approach = 2,
};

// An interactive or animated object on a map, such as a door.
struct MapGimmickData : IdData {
    static constexpr std::int32_t NewestVersion = 2;
    void Serialize(TableFile& file, std::int32_t version);

    // All bits of the argument must be set: with flags 3, DisplayName (2) gives true and LocalShop
    // (8) gives false. None gives true for every row.
    bool HasFlag(MapGimmickFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::int32_t gimmickId = 0;
    std::string modelPath; // path of the model; can be empty
    ModelCategory modelCategory{};
    std::int32_t nameId = 0;
    engine::Vector3 position, rotation;
    std::int32_t flags = 0; // MapGimmickFlag
    MiniMapIconType iconType{};
    // Stays 0 for rows from version 1 files.
    float nameplateViewPosY = 0;
    MapGimmickType gimmickType{};
    MapGimmickTriggerType gimmickTriggerType{};
    std::string scriptName;
    std::int32_t scriptId = 0;
};

class MasterMapGimmickData : public MapObjectTable<MapGimmickData> {};
class MasterMapGimmickList : public MapObjectList<MapGimmickData, &MapGimmickData::gimmickId> {};

} // namespace game
