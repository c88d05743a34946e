/*
 * Carries out the responses to mount requests for the leader and the partner. A change first takes
 * both off their mounts and removes these from the field, then updates the ride list and, if the
 * player is riding, mounts them again. Starting a ride or changing the active mount also renews
 * the passives, the characters and the ride button. Menus are told afterwards, whether or not the
 * request succeeded.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldMain.h"
#include "field/OwnCharacters.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/activity/RideMessages.h"

namespace game {
namespace {

// Returns the object ID of the rider's mount, or 0.
std::int32_t GetMountId(const Character* rider) {
    return rider && rider->IsRideAttached() ? rider->rideController->avatar->objectId : 0;
}

// Places a passenger who dismounts from a shared mount next to the rider.
void StandBeside(const Character& rider, Character& passenger) {
    const engine::Vector3 position = rider.GetPosition();
    // The offset is turned with the rider, so the passenger ends up on the same side whichever way
    // the rider faces. The wall check comes before the passenger is moved.
    engine::Vector3 place = position + rider.GetRotation() * engine::Vector3{-0.8f, 0, 0};
    CharacterMoveCalculator::CollisionDetectionWall(passenger.GetBodySizeAtScale(), position, place, place);
    passenger.SetPosition(place);
}

// Returns whether the reserved mount is unavailable.
bool HasLostRide(CharacterRideOperationResult result) {
    return result == CharacterRideOperationResult::Failure || result == CharacterRideOperationResult::NotFoundCharacter;
}

} // namespace

// Object IDs of the mounts on which the two characters sit, with 0 for a character who isn't
// riding.
struct FieldNetworkReceiver::MountIds {
    std::int32_t leader = 0, partner = 0;
};

void FieldNetworkReceiver::OnRecvCharacterRideEvent(const CharacterRideEvent& event) {
    using Code = CharacterRideOperationCode;
    switch (event.Operation) {
        case Code::StartRiding:
            OnRecvCharacterRideStart(event);
            return GiveToMenu(event, {&Scenes().statusMenu, &Scenes().rideStart});
        case Code::SetActive:
            OnRecvCharacterRideActive(event);
            break;
        case Code::SetLookRideCharacter:
            OnRecvCharacterRideLookChange(event);
            break;
        case Code::GetCharacterList:
        // These operations need no change in the field, so the status menu alone is informed.
        case Code::OpenRideCharacter:
        case Code::LimitBreak:
        case Code::OpenLookRideCharacter:
            break;
        case Code::RideCharacterHarvestInfo:
            _field.rideHarvestInfo.FromPacket(event);
            return ShowRideHarvest();
        case Code::GetHarvestItem:
            return GiveToMenu(event, {&Scenes().rideHarvest});
        default:
            return;
    }
    GiveToMenu(event, {&Scenes().statusMenu});
}

FieldNetworkReceiver::MountIds FieldNetworkReceiver::DismountOwnCharacters() {
    CharacterManager& characters = Characters();
    const CharacterPtr leader = characters.GetLeaderCharacter(), partner = characters.GetPartner();
    // Read before dismounting, because the IDs come from the avatars that are about to be
    // destroyed. An ID other than 0 also proves that the character exists, which is why the
    // pointers aren't checked again below.
    const MountIds mountIds{GetMountId(leader.get()), GetMountId(partner.get())};
    const auto dismount = [](Character& rider) {
        rider.rideController->SetRiding(false);
        rider.rideController->Destroy();
        rider.DestroyPetCommonMotion();
    };
    if (mountIds.leader != 0)
        dismount(*leader);
    if (mountIds.partner != 0)
        dismount(*partner);
    // Equal IDs mean a shared mount, so without this step both would stand in the same place.
    if (mountIds.leader != 0 && mountIds.leader == mountIds.partner)
        StandBeside(*leader, *partner);
    // If the leader and the partner share a mount, the second call does nothing.
    characters.RemoveCharacter(characters.GetPetById(mountIds.leader));
    characters.RemoveCharacter(characters.GetPetById(mountIds.partner));
    return mountIds;
}

// Needs an active ride, whose look it reads. The ride list must therefore be updated before this
// call.
void FieldNetworkReceiver::MountOwnCharacters(const MountIds& mountIds) {
    const std::int32_t lookId = _userData.rideList.activeRideStatus->nowLookId;
    if (const CharacterPtr leader = Characters().GetLeaderCharacter())
        AddRideCharacter(mountIds.leader, lookId, leader);
    if (const CharacterPtr partner = Characters().GetPartner())
        AddRideCharacter(mountIds.partner, lookId, partner);
}

void FieldNetworkReceiver::RefreshRidePassive() {
    if (const auto& player = _saveData.GetPlayer().status)
        _userData.rideList.GetRidePassive(player->ridePassive);
    // Follows the update of the passives, so that the characters are renewed with the new ones.
    RenewOwnCharacters(_field.fieldContext);
    RefreshRideButton();
}

void FieldNetworkReceiver::OnRecvCharacterRideStart(const CharacterRideEvent& event) {
    CharacterRideList& rides = _userData.rideList;
    if (event.Result == CharacterRideOperationResult::Success) {
        _field.rideHarvestInfo.Clear(); // discards the items found by the previous mount
        DismountOwnCharacters();
        rides.ApplyRiding();
        // A successful response can also end a ride. IsRiding is then false after ApplyRiding, and
        // the characters stay on foot. Otherwise both get the same object ID and share one mount.
        if (rides.IsRiding())
            MountOwnCharacters({event.RideCharacterObjectId, event.RideCharacterObjectId});
        RefreshRidePassive();
    } else if (HasLostRide(event.Result)) {
        // Withdraws the reservation if the mount is unavailable. Other failures leave it as it is.
        rides.ReserveRide(0);
    }
}

void FieldNetworkReceiver::OnRecvCharacterRideActive(const CharacterRideEvent& event) {
    if (event.Result == CharacterRideOperationResult::Success) {
        _field.rideHarvestInfo.Clear();
        // Unlike the start of a ride, this isn't followed by mounting, so changing the active
        // mount leaves both characters on foot.
        DismountOwnCharacters();
        _userData.rideList.ApplyRideActive();
        RefreshRidePassive();
    } else if (HasLostRide(event.Result)) {
        _userData.rideList.ReserveRide(0);
    }
}

void FieldNetworkReceiver::OnRecvCharacterRideLookChange(const CharacterRideEvent& event) {
    if (event.Result != CharacterRideOperationResult::Success)
        return;
    // Comes first, so that mounting picks up the new look. If the changed mount is being ridden,
    // the characters dismount and mount again with the IDs that DismountOwnCharacters returns: a
    // shared mount 12 is removed and created again as 12. A look change for another mount alters
    // just the list.
    _userData.rideList.FromPacket(event);
    if (!event.RideCharacters.empty() && _userData.rideList.IsRiding(event.RideCharacters[0].MountId))
        MountOwnCharacters(DismountOwnCharacters());
}

} // namespace game
