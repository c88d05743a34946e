/*
 * Keeps the player's mounts in line with the server's messages and tracks which one is active. A
 * change takes two steps: ReserveRide stores an ID, then ApplyRideActive or ApplyRiding uses it up
 * when the change is confirmed. The active mount is a pointer into rideList, so entries are
 * updated in place or appended, and the old mount's state is reset before another takes over.
 */
#include "data/player/status/CharacterRideList.h"

#include "data/master/MasterDatas.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/player/status/GrowthUtil.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/RideMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

bool Contains(const std::vector<std::int32_t>& ids, std::int32_t id) { return std::ranges::find(ids, id) != ids.end(); }

} // namespace

void RidePassiveList::FromPacket(const CharacterRideParameter& packet) { passiveList = packet.HavePassiveSkills; }

void CharacterRideStatus::FromPacket(const CharacterRideParameter& packet) {
    rideMasterId = packet.MountId;
    level = packet.Level;
    exp = packet.Exp;
    limitBreakCount = packet.LimitBreak;
    nowLookId = packet.NowLookId;
    avatarLookIds = packet.OpenLookIds;
    havePassiveSkills = packet.HavePassiveSkills;
    state = packet.IsRiding   ? CharacterRidingState::Riding
            : packet.IsActive ? CharacterRidingState::Active
                              : CharacterRidingState::None;
}

bool CharacterRideStatus::HasAvatarLook(std::int32_t lookId) const { return Contains(avatarLookIds, lookId); }
bool CharacterRideStatus::HasSkill(std::int32_t abilityId) const { return Contains(havePassiveSkills, abilityId); }

// Changes only the experience, never the level. Nothing happens if the gain isn't positive, a
// master row is missing or the mount has reached its highest level.
void CharacterRideStatus::AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas) {
    const RideCharacterData* ride = masterDatas.masterRideCharacterData->GetById(rideMasterId);
    if (gainedExp < 1 || !ride)
        return;
    // Limit breaks raise the level cap by selecting a higher rarity row: rarity 3 with 2 limit
    // breaks uses row 5.
    const RideRarityData* rarity =
        masterDatas.masterRideRarityData->GetById(MathHelper::SafeAdd(ride->rarity, limitBreakCount));
    const RideLevelUpData* levels = masterDatas.masterRideLevelUpData->GetById(ride->levelupTableId);
    if (rarity && levels && level < rarity->maxLevel)
        exp = GetExpAfterGain(exp, gainedExp, level, levels->levels);
}

// Mounts that the packet doesn't mention stay in the list.
void CharacterRideList::FromPacket(const CharacterRideEvent& packet) {
    for (const CharacterRideParameter& ride : packet.RideCharacters) {
        CharacterRideStatus* known = TryGetRideStatus(ride.MountId);
        (known ? *known : rideList.emplace_back()).FromPacket(ride);
    }
    requireSync = false;
}

const CharacterRideStatus* CharacterRideList::TryGetRideStatus(std::int32_t rideMasterId) const {
    return FindRow(rideList, &CharacterRideStatus::rideMasterId, rideMasterId);
}

void CharacterRideList::ActivateReserved(CharacterRidingState state) {
    if (activeRideStatus)
        activeRideStatus->state = CharacterRidingState::None;
    // An ID that the player doesn't own leaves no mount active, just like 0.
    activeRideStatus = reservedRideMasterId == 0 ? nullptr : TryGetRideStatus(reservedRideMasterId);
    if (activeRideStatus)
        activeRideStatus->state = state;
    reservedRideMasterId = 0;
}

void CharacterRideList::ApplyRideActive() { ActivateReserved(CharacterRidingState::Active); }

// With an active mount and no reservation this is a dismount: the mount stays active, so its
// passive skills still count.
void CharacterRideList::ApplyRiding() {
    if (activeRideStatus && reservedRideMasterId == 0)
        activeRideStatus->state = CharacterRidingState::Active;
    else
        ActivateReserved(CharacterRidingState::Riding);
}

void CharacterRideList::OnRecvEnterFieldEvent(const EnterFieldEvent& packet) {
    allowRiding = packet.Flags & static_cast<std::int32_t>(EnterFieldFlag::IsCharacterRideMap);
    // On a map without riding the player only dismounts; the mount isn't deactivated.
    if (!allowRiding && IsRiding())
        activeRideStatus->state = CharacterRidingState::Active;
}

void CharacterRideList::GetRidePassive(RidePassiveList& ridePassive) const {
    ridePassive.passiveList.clear();
    if (activeRideStatus)
        ridePassive.passiveList = activeRideStatus->havePassiveSkills;
}

} // namespace game
