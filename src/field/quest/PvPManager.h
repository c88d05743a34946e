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
    Active = 1, // a duel is on
    Battle = 2, // its battle has begun
};

// The player's duel, and the way back from the arena that it takes place in. The state is kept among the progress
// flags, so that a player who reconnects in the arena finds back.
class PvPManager {
public:
    PvPManager(const FieldContext& context, SaveData& saveData) : fieldContext(context), _saveData(saveData) {}

    static bool IsPvPMap(std::int32_t mapId); // the arena
    static bool IsPvPExitButtonEnabled(std::int32_t mapId) { return IsPvPMap(mapId); }

    bool IsPvPActive() const { return HasFlag(PvPFlag::Active); }
    bool IsPvPValid() const { return !HasFlag(PvPFlag::Active) || !HasFlag(PvPFlag::Battle); } // still to be fought
    void InitPvPFlag() { _warp.flags = 0; }
    void InitWarpInfo() { _warp = {}; }
    void SetWarpInfoForDuel(std::int32_t mapId, engine::Vector3 position, float rotationY);   // where to come back to
    void GetWarpInfo(std::int32_t& mapId, engine::Vector3& position, float& rotationY) const; // map 0 for none
    bool SetPvPBattleStart(); // false when it has begun before

    void Save();
    void Load(std::int32_t mapId); // outside the arena there is nothing to go on with

    // What a winner still has to say and to show.
    void SetAfterPvPBattleData(bool hasWon) { hasWinMessage = hasWinMotion = hasWon; }
    // Tells everybody around that the player has won. Returns the line for the player's own chat; empty if there is
    // none.
    std::string SendMessageAfterPvPBattle(std::string_view leaderName);
    bool NeedsUpdate() const { return hasWinMotion; }
    void Update(); // while the player walks; the pose is dropped when the leader does something else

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
