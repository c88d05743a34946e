#pragma once

#include <cstdint>
#include <deque>
#include <utility>
#include <vector>

namespace game {

class MasterDatas;
struct CharacterRideEvent;
struct CharacterRideParameter;
struct EnterFieldEvent;

enum class CharacterRidingState {
    None = 0,
    Active = 1, // helps with its passive skills
    Riding = 2, // and carries the player
};

// What a mount does for a character: ids of MasterAbilityEffect.
struct RidePassiveList {
    void FromPacket(const CharacterRideParameter& packet);
    bool HasPassive() const { return !passiveList.empty(); }

    std::vector<std::int32_t> passiveList;
};

// A mount of the player's.
struct CharacterRideStatus {
    void FromPacket(const CharacterRideParameter& packet);

    bool IsRideActive() const { return state != CharacterRidingState::None; }
    bool IsRiding() const { return state == CharacterRidingState::Riding; }
    bool HasAvatarLook(std::int32_t lookId) const;
    bool HasSkill(std::int32_t abilityId) const;
    // Adds a gain until the server tells the new level and experience.
    void AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas);

    std::int32_t rideMasterId = 0;
    std::int32_t level = 0;
    std::int32_t exp = 0;
    std::int32_t limitBreakCount = 0;
    std::int32_t nowLookId = 0;
    std::vector<std::int32_t> avatarLookIds; // that it can take
    std::vector<std::int32_t> havePassiveSkills;
    CharacterRidingState state{};
};

// The player's mounts, of which one at a time is active. A menu reserves the mount that it asks the server to change,
// since the answer doesn't name it.
class CharacterRideList {
public:
    void Clear() { *this = {}; }
    void FromPacket(const CharacterRideEvent& packet);

    // Null for one that the player doesn't have.
    const CharacterRideStatus* TryGetRideStatus(std::int32_t rideMasterId) const;
    CharacterRideStatus* TryGetRideStatus(std::int32_t rideMasterId) {
        return const_cast<CharacterRideStatus*>(std::as_const(*this).TryGetRideStatus(rideMasterId));
    }
    bool HasRide(std::int32_t rideMasterId) const { return TryGetRideStatus(rideMasterId); }
    bool IsSyncRequired() const { return requireSync; }
    bool IsRidingAllowed() const { return allowRiding; }

    void ReserveRide(std::int32_t rideMasterId) { reservedRideMasterId = rideMasterId; } // 0: none
    void ApplyRideActive(); // the server has made the reserved one active, or without one, none
    void ApplyRiding();     // the player has mounted the reserved one, or without one, dismounted
    void OnRecvEnterFieldEvent(const EnterFieldEvent& packet);

    void GetRidePassive(RidePassiveList& ridePassive) const; // of the active one
    bool IsRideActive() const { return activeRideStatus && activeRideStatus->IsRideActive(); }
    bool IsRiding() const { return activeRideStatus && activeRideStatus->IsRiding(); }
    bool IsRiding(std::int32_t rideMasterId) const {
        return IsRiding() && activeRideStatus->rideMasterId == rideMasterId;
    }

    std::deque<CharacterRideStatus> rideList; // whose elements stay where they are when it grows
    CharacterRideStatus* activeRideStatus = nullptr;
    std::int32_t reservedRideMasterId = 0;
    bool requireSync = true; // the server has to be asked for the list
    bool allowRiding = true; // on this map

private:
    void ActivateReserved(CharacterRidingState state);
};

} // namespace game
