#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct GroupBattleEvent;

// The state of the player's current group battle. Cleared when the map changes.
class GroupBattleInfo {
public:
    bool IsActive() const { return _isActive; }
    bool IsBattleStarted() const { return _isBattleStarted; }
    bool IsInLobbyMap() const { return _isInLobbyMap; } // where the groups wait for the battle

    void OnRecvGroupBattleStateInfo(const GroupBattleEvent&) { _isActive = true; }
    void SetBattleStart() { _isBattleStarted = true; }
    void SetInLobbyMap(std::int32_t mapId, std::int32_t contentId, const MasterDatas& masterDatas);
    void Clear() { *this = {}; }

private:
    bool _isActive = false;
    bool _isBattleStarted = false;
    bool _isInLobbyMap = false;
};

} // namespace game
