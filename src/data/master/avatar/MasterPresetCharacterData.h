#pragma once

#include "data/master/MasterTable.h"
#include "data/player/HumanAvatarData.h"

namespace game {

// A preset appearance for character creation.
struct PresetCharacterData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    HumanAvatarData humanAvatar;
};

// Contains the preset appearances for new characters. Only character creation needs this table, and loads it itself
// instead of using MasterDatas.
class MasterPresetCharacterData : public MasterTable<PresetCharacterData> {
public:
    MasterPresetCharacterData();
};

} // namespace game
