#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class RideCharacterFlag {
    None = 0,
    RideListForceShowEnabled = 1, // list the mount even if the player neither owns it nor can obtain it
};

// A mount.
struct RideCharacterData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasFlag(RideCharacterFlag flag) const { return (flags & static_cast<int>(flag)) == static_cast<int>(flag); }

    std::string name;
    std::string explanation;
    std::string detailExplanation;
    std::int32_t openLookId = 0;     // ID of the initial appearance
    std::int32_t levelupTableId = 0; // ID in MasterRideLevelUpData
    std::int32_t passiveTableId = 0; // ID in MasterRidePassiveBuffData
    std::int32_t rarity = 0;
    std::int32_t maxLimitBreak = 0;
    std::int32_t itemId = 0, itemCount = 0; // cost of unlocking the mount
    std::int32_t flags = 0;                 // RideCharacterFlag
};

class MasterRideCharacterData : public MasterTable<RideCharacterData> {
public:
    MasterRideCharacterData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<RideCharacterData>& rows) override;
};

// An alternative appearance of a mount.
struct RideOpenLookData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t rideMasterId = 0; // ID of the mount
    std::int32_t avatarLookId = 0; // ID in MasterAvatarRideData
    std::string name;
    std::string explanation;
    std::int32_t itemId = 0, itemCount = 0; // cost of unlocking the appearance
};

class MasterRideOpenLookData : public MasterTable<RideOpenLookData> {
public:
    MasterRideOpenLookData();

    std::vector<const RideOpenLookData*> GetListById(std::int32_t rideMasterId) const {
        return FindRows(records, &RideOpenLookData::rideMasterId, rideMasterId);
    }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<RideOpenLookData>& rows) override;
};

} // namespace game
