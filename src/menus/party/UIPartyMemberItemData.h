#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class PartyMemberList;
enum class PartyRoleType;
struct FieldContext;

// A row of the party's list: a member, and the action that the player can take on that member.
struct UIPartyMemberItemData {
    enum class ButtonType { Invisible = 0, Leave = 1, Remove = 2, Change = 3 };

    std::int32_t characterId = 0;
    std::string characterName;
    std::int32_t jobId = 0;
    std::string jobName; // empty for an unknown job
    std::int32_t jobLevel = 0;
    std::string mapName;           // empty for an unknown map
    std::int32_t logOutMinute = 0; // minutes since the logout; 0 while the member is online
    PartyRoleType roleType{};
    ButtonType buttonType = ButtonType::Invisible;
};

class UIPartyMemberItemDataList {
public:
    using Rows = std::vector<UIPartyMemberItemData>;

    static Rows CreateForLeaveOrRemove(const PartyMemberList& party, const FieldContext& context);
    // Omits the leader.
    static Rows CreateForChangeLeader(const PartyMemberList& party, const FieldContext& context);
};

} // namespace game
