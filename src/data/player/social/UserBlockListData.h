/*
 * Holds the blocked players as pairs of character ID and name, with the ID as the key for adding,
 * removing and lookup.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct CommunityContactBlockEvent;
struct CommunityContactBlockParameter;

struct BlockListDataElement {
    std::int32_t PartnerId = 0; // character ID
    std::string Name;
};

// Players blocked by this player.
class UserBlockListData {
public:
    void FromPacket(const CommunityContactBlockEvent& packet); // replaces the whole list
    void AddBlockData(const CommunityContactBlockParameter& param);
    void AddBlockData(BlockListDataElement element);
    void RemoveBlockData(std::int32_t partnerId);
    bool IsContains(std::int32_t partnerId) const;

    std::vector<BlockListDataElement> blockList;
    // Applies until FromPacket brings the server's limit. Lowering it doesn't shorten the list.
    std::int32_t BlockUpperLimit = 50;
};

} // namespace game
