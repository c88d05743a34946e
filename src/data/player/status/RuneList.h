#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace game {

class MasterDatas;
struct RuneData;
struct RuneEvent;
struct RuneParameter;

struct RuneGrowth {
    RuneGrowth() = default;
    RuneGrowth(std::int32_t runeMasterId, const MasterDatas& masterDatas) { SetDefault(runeMasterId, masterDatas); }

    void SetDefault(std::int32_t runeMasterId, const MasterDatas& masterDatas); // sets the values of a new rune
    void FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas);
    void FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas); // doesn't change maxLevel
    RuneGrowth Subtract(const RuneGrowth& other) const;

    std::int32_t limitBreakCount = 0;
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0;
    std::int32_t nextExp = 0; // experience required for the next level
};

// A rune owned by the player.
struct RuneStatus {
    void FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas);
    void FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas);

    bool IsEquip() const { return equippedCharacterId != 0; }
    std::vector<std::int32_t> GetPassiveSkillIds(const MasterDatas& masterDatas) const; // skills at the current level
    bool HasSkill(std::int32_t abilityId, const MasterDatas& masterDatas) const;
    // Adds experience that the player has gained. The server sends the new level and experience later.
    void AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas);

    std::int32_t runeMasterId = 0;
    std::int32_t equippedCharacterId = 0; // ID of the character that has equipped the rune, or 0
    RuneGrowth growth;
};

// Passive effects of a character's rune.
struct RunePassiveList {
    bool HasPassive() const { return !passiveList.empty(); }
    bool IsEquip() const { return runeMasterId != 0; }
    void Clear() { *this = {}; }

    std::int32_t runeMasterId = 0;
    std::vector<std::int32_t> passiveList; // IDs in MasterAbilityEffect
};

// The player's runes. Each character can equip one.
class RuneList {
public:
    enum class State {
        Disable = 0,
        Enable = 1,
    };

    void Clear();                             // call this at each login
    void FromPacket(const RuneEvent& packet); // only updates whether the player can use runes
    void FromPacket(const RuneEvent& packet, const MasterDatas& masterDatas);

    bool IsState(State state) const { return _state == state; }
    void SetSyncStateRequired(bool required) { _requireEnableCheck = required; }
    bool IsSyncStateRequired() const { return _requireEnableCheck; } // whether to request the state from the server
    bool IsSyncRequired() const { return _requireSync; } // whether the list must be requested from the server

    const RuneStatus* TryGetRuneStatus(std::int32_t runeMasterId) const; // null if not found
    const RuneStatus* TryGetEquipRuneStatus(std::int32_t characterId) const;
    bool HasRune(std::int32_t runeMasterId) const { return TryGetRuneStatus(runeMasterId); }
    bool IsEquip(std::int32_t characterId) const { return TryGetEquipRuneStatus(characterId); }
    RuneStatus* TryGetRuneStatus(std::int32_t runeMasterId) {
        return const_cast<RuneStatus*>(std::as_const(*this).TryGetRuneStatus(runeMasterId));
    }
    std::int32_t GetEquipRuneId(std::int32_t characterId) const; // ID of the rune, or 0
    // Selects a rune that the character can equip for a job: preferably its current rune, else one that no character
    // has equipped.
    const RuneData* ChooseForJob(std::int32_t jobId, std::int32_t characterId, const MasterDatas& masterDatas) const;
    void GetRunePassive(std::int32_t characterId, RunePassiveList& runePassive, const MasterDatas& masterDatas) const;
    std::int32_t GetOpenRuneCount() const { return static_cast<std::int32_t>(list.size()); }

    std::vector<RuneStatus> list;

private:
    bool _requireSync = true;
    bool _requireEnableCheck = true;
    State _state = State::Disable;
};

} // namespace game
