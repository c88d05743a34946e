#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class PartyRoleType;
struct PartyListEvent;
struct PartyMemberParameter;

struct PartyMemberInfo {
    void FromPacket(const PartyMemberParameter& param);

    std::int32_t characterId = 0;
    std::string characterName;
    std::int32_t jobId = 0;
    std::int32_t jobLevel = 0;
    std::int32_t mapId = 0;
    std::int32_t logOutMinute = 0; // minutes since logout
    PartyRoleType roleType{};
};

// The members of the party, as shown in the party menu.
class PartyMemberList {
public:
    void FromPacket(const PartyListEvent& packet);
    void Clear() { *this = {}; }
    void RemovePartyMember(std::int32_t characterId);
    void ChangeLeader(std::int32_t characterId);

    std::vector<PartyMemberInfo> partyMembers;
    std::int32_t memberMaxNum = 0;
};

} // namespace game
