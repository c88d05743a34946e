#pragma once

#include "data/master/MasterTable.h"
#include "data/player/HumanAvatarData.h"

namespace game {

// A look to start from in the creation of a character.
struct PresetCharacterData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    HumanAvatarData humanAvatar;
};

// Only the creation of characters needs this table, and loads it itself.
class MasterPresetCharacterData : public MasterTable<PresetCharacterData> {
public:
    MasterPresetCharacterData();
};

} // namespace game
