#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

enum class ZephCardBattleRule;

// A queue of invitations from other players, until the field can show them: oldest first, without duplicates.
template <class Info>
class InviteList {
public:
    void Add(Info info) {
        if (std::ranges::find(_infos, info) == _infos.end())
            _infos.push_back(std::move(info));
    }
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_infos.size()); }
    // The list mustn't be empty.
    const Info& GetTop() const { return _infos.front(); }
    void Pop() { _infos.erase(_infos.begin()); }
    template <class IsOver>
    bool Forget(IsOver isOver) { // removes cancelled invitations; returns false if there were none
        return std::erase_if(_infos, isOver) > 0;
    }

private:
    std::vector<Info> _infos;
};

struct PartyInviteInfo {
    std::int32_t characterId = 0; // the sender
    std::string characterName;
    std::int32_t partyId = 0;

    bool operator==(const PartyInviteInfo&) const = default;
};
using PartyInviteList = InviteList<PartyInviteInfo>;

struct BondInviteInfo {
    std::int32_t bondID = 0; // the guild
    std::string bondName;

    bool operator==(const BondInviteInfo&) const = default;
};
using BondInviteList = InviteList<BondInviteInfo>;

struct ZephCardBattleInviteInfo {
    std::int32_t characterID = 0;
    ZephCardBattleRule gameRule{};

    bool operator==(const ZephCardBattleInviteInfo&) const = default;
};
using ZephCardBattleInviteList = InviteList<ZephCardBattleInviteInfo>;

struct CommunityFollowerInfo {
    std::int32_t partnerId = 0; // the new follower
    std::string name;

    bool operator==(const CommunityFollowerInfo&) const = default;
};

// Keeps only the latest follower.
class CommunityFollowerList : public InviteList<CommunityFollowerInfo> {
public:
    void Add(CommunityFollowerInfo info) {
        *this = {};
        InviteList::Add(std::move(info));
    }
};

} // namespace game
