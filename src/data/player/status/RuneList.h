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

    void SetDefault(std::int32_t runeMasterId, const MasterDatas& masterDatas); // of a new rune
    void FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas);
    void FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas); // maxLevel stays
    RuneGrowth Subtract(const RuneGrowth& other) const; // the difference of each number

    std::int32_t limitBreakCount = 0;
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0;
    std::int32_t nextExp = 0; // needed for the next level
};

// A rune of the player's.
struct RuneStatus {
    void FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas);
    void FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas);

    bool IsEquip() const { return equippedCharacterId != 0; }
    std::vector<std::int32_t> GetPassiveSkillIds(const MasterDatas& masterDatas) const; // that its level brings
    bool HasSkill(std::int32_t abilityId, const MasterDatas& masterDatas) const;
    // Adds a gain until the server tells the new level and experience.
    void AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas);

    std::int32_t runeMasterId = 0;
    std::int32_t equippedCharacterId = 0; // 0: nobody
    RuneGrowth growth;
};

// What a rune does for the character that has it.
struct RunePassiveList {
    bool HasPassive() const { return !passiveList.empty(); }
    bool IsEquip() const { return runeMasterId != 0; }
    void Clear() { *this = {}; }

    std::int32_t runeMasterId = 0;
    std::vector<std::int32_t> passiveList; // ids of MasterAbilityEffect
};

// The player's runes. Each character can have one.
class RuneList {
public:
    enum class State {
        Disable = 0,
        Enable = 1,
    };

    void Clear();                             // at a login
    void FromPacket(const RuneEvent& packet); // takes only whether the player may use runes
    void FromPacket(const RuneEvent& packet, const MasterDatas& masterDatas);

    bool IsState(State state) const { return _state == state; }
    void SetSyncStateRequired(bool required) { _requireEnableCheck = required; }
    bool IsSyncStateRequired() const { return _requireEnableCheck; } // the server has to be asked for the state
    bool IsSyncRequired() const { return _requireSync; }             // the server has to be asked for the list

    const RuneStatus* TryGetRuneStatus(std::int32_t runeMasterId) const; // null when there is none
    const RuneStatus* TryGetEquipRuneStatus(std::int32_t characterId) const;
    bool HasRune(std::int32_t runeMasterId) const { return TryGetRuneStatus(runeMasterId); }
    bool IsEquip(std::int32_t characterId) const { return TryGetEquipRuneStatus(characterId); }
    RuneStatus* TryGetRuneStatus(std::int32_t runeMasterId) {
        return const_cast<RuneStatus*>(std::as_const(*this).TryGetRuneStatus(runeMasterId));
    }
    std::int32_t GetEquipRuneId(std::int32_t characterId) const; // 0 when it has none
    // Which rune the character wears for a job: its own if that fits, one that nobody wears, or else another one's.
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
