#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/map/MapObjectTable.h"

#include <string>

namespace game {

enum class MapNpcFlag {
    None = 0,
    Visible = 1,
    DisplayName = 2,
    NpcPc = 4, // an NPC that can have the appearance of a player's character
    LocalShop = 8,
    Reserve2 = 16,
};

struct MapNpcData : IdData {
    static constexpr std::int32_t NewestVersion = 4;
    void Serialize(TableFile& file, std::int32_t version);
    bool HasFlag(MapNpcFlag flag) const { return flags & static_cast<int>(flag); }

    std::int32_t npcId = 0;
    std::int32_t nameId = 0;
    std::int32_t avatarId = 0; // ID in MasterCoordinateData; 0: invisible
    engine::Vector3 position;
    float rotationY = 0;
    std::int32_t scale = 100; // percent
    std::int32_t flags = 0;   // MapNpcFlag
    MiniMapIconType iconType{};
    float nameplateViewPosY = 0; // height of the nameplate; 0: above the head
    std::int32_t npcPcIndex = 0; // for NpcPc: the NPC's index in NpcPcReq
    std::int32_t fieldAIId = 0;  // movement pattern; 0: the NPC is static
    std::string scriptName;
    std::int32_t scriptId = 0;
};

class MasterMapNpcData : public MapObjectTable<MapNpcData> {};
class MasterMapNpcList : public MapObjectList<MapNpcData, &MapNpcData::npcId> {};

} // namespace game
