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
    Active = 1, // the mount provides its passive skills
    Riding = 2, // the mount also carries the player
};

// A mount's effects on a character, as IDs in MasterAbilityEffect.
struct RidePassiveList {
    void FromPacket(const CharacterRideParameter& packet);
    bool HasPassive() const { return !passiveList.empty(); }

    std::vector<std::int32_t> passiveList;
};

// A mount owned by the player.
struct CharacterRideStatus {
    void FromPacket(const CharacterRideParameter& packet);

    bool IsRideActive() const { return state != CharacterRidingState::None; }
    bool IsRiding() const { return state == CharacterRidingState::Riding; }
    bool HasAvatarLook(std::int32_t lookId) const;
    bool HasSkill(std::int32_t abilityId) const;
    // Adds experience that the player has gained. The server sends the new level and experience later.
    void AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas);

    std::int32_t rideMasterId = 0;
    std::int32_t level = 0;
    std::int32_t exp = 0;
    std::int32_t limitBreakCount = 0;
    std::int32_t nowLookId = 0;
    std::vector<std::int32_t> avatarLookIds; // IDs of the unlocked appearances
    std::vector<std::int32_t> havePassiveSkills;
    CharacterRidingState state{};
};

// The player's mounts, at most one of which is active. Menus call ReserveRide before requesting a change, because the
// server's response doesn't contain the mount's ID.
class CharacterRideList {
public:
    void Clear() { *this = {}; }
    void FromPacket(const CharacterRideEvent& packet);

    // Returns null if the player doesn't own the mount.
    const CharacterRideStatus* TryGetRideStatus(std::int32_t rideMasterId) const;
    CharacterRideStatus* TryGetRideStatus(std::int32_t rideMasterId) {
        return const_cast<CharacterRideStatus*>(std::as_const(*this).TryGetRideStatus(rideMasterId));
    }
    bool HasRide(std::int32_t rideMasterId) const { return TryGetRideStatus(rideMasterId); }
    bool IsSyncRequired() const { return requireSync; }
    bool IsRidingAllowed() const { return allowRiding; }

    void ReserveRide(std::int32_t rideMasterId) { reservedRideMasterId = rideMasterId; } // 0: no mount
    void ApplyRideActive(); // makes the reserved mount active, or none if none is reserved
    void ApplyRiding();     // the player rides the reserved mount, or dismounts if none is reserved
    void OnRecvEnterFieldEvent(const EnterFieldEvent& packet);

    void GetRidePassive(RidePassiveList& ridePassive) const; // returns the effects of the active mount
    bool IsRideActive() const { return activeRideStatus && activeRideStatus->IsRideActive(); }
    bool IsRiding() const { return activeRideStatus && activeRideStatus->IsRiding(); }
    bool IsRiding(std::int32_t rideMasterId) const {
        return IsRiding() && activeRideStatus->rideMasterId == rideMasterId;
    }

    std::deque<CharacterRideStatus> rideList; // a deque, because pointers must stay valid when the list grows
    CharacterRideStatus* activeRideStatus = nullptr;
    std::int32_t reservedRideMasterId = 0;
    bool requireSync = true; // whether the list must be requested from the server
    bool allowRiding = true; // whether riding is allowed on this map

private:
    void ActivateReserved(CharacterRidingState state);
};

} // namespace game
