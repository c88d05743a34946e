#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class SaveData;
struct FieldContext;

enum class PvPFlag : std::uint8_t {
    None = 0,
    Active = 1, // a duel was accepted
    Battle = 2, // the duel's battle has started
};

// The player's current duel, and the position to return to from the arena. The state is stored in the progress flags,
// so that a player who reconnects in the arena can return.
class PvPManager {
public:
    PvPManager(const FieldContext& context, SaveData& saveData) : fieldContext(context), _saveData(saveData) {}

    static bool IsPvPMap(std::int32_t mapId); // whether the map is the arena
    static bool IsPvPExitButtonEnabled(std::int32_t mapId) { return IsPvPMap(mapId); }

    bool IsPvPActive() const { return HasFlag(PvPFlag::Active); }
    // Returns false once the duel's battle has started. When the field resumes after the battle, the duel is over.
    bool IsPvPValid() const { return !HasFlag(PvPFlag::Active) || !HasFlag(PvPFlag::Battle); }
    void InitPvPFlag() { _warp.flags = 0; }
    void InitWarpInfo() { _warp = {}; }
    void SetWarpInfoForDuel(std::int32_t mapId, engine::Vector3 position, float rotationY); // the position to return to
    void GetWarpInfo(std::int32_t& mapId, engine::Vector3& position, float& rotationY) const; // mapId is 0 for none
    bool SetPvPBattleStart(); // returns false if the battle has already started

    void Save();
    void Load(std::int32_t mapId); // outside of the arena, this clears the duel

    // Schedules the winner's chat message and animation.
    void SetAfterPvPBattleData(bool hasWon) { hasWinMessage = hasWinMotion = hasWon; }
    // Announces the victory to nearby players. Returns the line for the player's own chat; empty if there is none.
    std::string SendMessageAfterPvPBattle(std::string_view leaderName);
    bool NeedsUpdate() const { return hasWinMotion; }
    void Update(); // call it while the player walks; cancels the victory animation unless the leader is idle

private:
    struct Warp {
        std::uint8_t flags = 0; // PvPFlag
        std::int32_t mapId = 0;
        engine::Vector3 position;
        float rotationY = 0;
    };

    bool HasFlag(PvPFlag flag) const { return _warp.flags & static_cast<std::uint8_t>(flag); }

    const FieldContext& fieldContext;
    SaveData& _saveData;
    Warp _warp;
    bool hasWinMessage = false, hasWinMotion = false;
};

} // namespace game
