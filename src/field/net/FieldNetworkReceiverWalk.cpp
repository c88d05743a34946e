/*
 * Keeps the characters, mounts and action points of the field in step with what the server reports
 * as entering, moving and leaving. An entrant goes to AddCharacter or AddActionPoint, and both
 * look for its id first, so that nothing is created twice. A character that already exists gets
 * the changes flagged in the entrant, through the same functions that handle move and battle
 * events. A new user may also bring a mount, whose RideAvatar is shared by two riders if it has
 * two seats. Ids are looked up together with the object type, since users, enemies and mounts are
 * searched separately.
 */
#include "character/avatar/CharacterAvatarData.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "character/runtime/ServerFollowCharacterBrain.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/field/EntrantCharacter.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"

#include <algorithm>

namespace game {
namespace {

using MotionState = CharacterMotionStateType;

constexpr float kEnemyRambleRange = 5;
constexpr float kRunDistance = 2; // for shorter distances, a character walks

} // namespace

CharacterManager& FieldNetworkReceiver::Characters() const { return *_field.fieldContext.characterManager; }

// Arrivals

void FieldNetworkReceiver::OnRecvFieldEntrantEvent(EntrantCharacter& entrant) {
    // Everything that isn't a user or a field enemy is tried as an action point, and
    // AddActionPoint creates nothing for types it doesn't handle.
    if (entrant.objectType == ObjectType::User || entrant.objectType == ObjectType::FieldEnemy)
        AddCharacter(entrant);
    else
        AddActionPoint(entrant);
    // Clears the flags in the caller's entrant, so that the same changes aren't applied again if
    // this entrant is handled once more.
    entrant.recvMove = entrant.recvEntrantBattleChanged = entrant.recvAbleToEnterBattle = false;
}

void FieldNetworkReceiver::AddActionPoint(const EntrantCharacter& entrant) {
    FieldContext& context = _field.fieldContext;
    MapActionPointManager& points = *context.actionPointManager;
    // Collects what the three kinds of points have in common. The position is a parameter because
    // a chest may appear somewhere other than where the entrant says.
    const auto getPlace = [&](std::int32_t name, engine::Vector3 position) {
        return MapActionPointManager::Place{entrant.objectId, position, entrant.rotationY,
                                            context.messageResource->fieldMessage.GetMessage(name)};
    };
    std::shared_ptr<MapActionPoint> point;
    // Type and id are tested together, so a point that already exists matches no branch and
    // `point` stays null.
    if (entrant.objectType == ObjectType::DropChest && !points.dropChests.GetById(entrant.objectId))
        point = points.CreateDropChest(
            getPlace(FieldMsgNo::FIELD_MSG_DROPCHEAST_POINT_NAME, GetDropChestPosition(entrant)), entrant.rareRank);
    else if (entrant.objectType == ObjectType::Harvest && !points.harvests.GetById(entrant.objectId))
        point = points.CreateHarvest(getPlace(FieldMsgNo::FIELD_MSG_HARVEST_POINT_NAME, entrant.position),
                                     entrant.rareRank);
    else if (entrant.objectType == ObjectType::Treasure && !points.treasures.GetById(entrant.objectId))
        point = points.CreateTreasure(getPlace(FieldMsgNo::FIELD_MSG_TREASURE_POINT_NAME, entrant.position),
                                      entrant.rareRank);
    // Just a newly created point needs the send buffer; an existing one got it when it was
    // created.
    if (point)
        point->SetSendBuffer(*context.sendBuffer);
}

engine::Vector3 FieldNetworkReceiver::GetDropChestPosition(const EntrantCharacter& entrant) const {
    engine::Vector3 position = entrant.position;
    // While a drop from fishing is awaited, the chest appears at the leader's position. Without a
    // leader, the entrant's own position is kept.
    if (const CharacterPtr leader = _field.waitFishDrop ? Characters().GetLeaderCharacter() : nullptr)
        position = leader->GetPosition();
    // Replaces the height in either case, so that the chest stands on the ground: if GetGroundedY
    // gives 1.5 for a point at height 3, the chest is placed at 1.5.
    position.y = CharacterMoveCalculator::GetGroundedY(position);
    return position;
}

void FieldNetworkReceiver::AddCharacter(const EntrantCharacter& entrant) {
    const CharacterPtr character =
        entrant.objectType == ObjectType::FieldEnemy ? AddEnemyCharacter(entrant) : AddUserCharacter(entrant);
    // AddEnemyCharacter may return null, in which case there is nothing to fill in.
    if (!character)
        return;
    // These values are also set for a character that already existed, in addition to what
    // ApplyChanges did.
    character->level = entrant.level;
    character->isGm = entrant.gm;
    character->limitedTick = entrant.limitedTick;
    character->SetUseCapsuleCast(_field.housingManager->IsActive());
}

// Applies the changes to an existing character that arrived while other players were hidden.
void FieldNetworkReceiver::ApplyChanges(const EntrantCharacter& entrant) {
    // The steps in between weren't shown, so the character is placed directly instead of walking
    // there. Teleportation is also the one mode that MoveCharacter accepts for a passenger.
    if (entrant.recvMove)
        MoveCharacter(entrant.objectId, entrant.objectType, entrant.position, entrant.rotationY,
                      MoveInterpolation::Teleportation);
    if (entrant.recvEntrantBattleChanged)
        EntrantBattleChangedCharacter(entrant.objectId, entrant.objectType, entrant.isBattle);
    if (entrant.recvAbleToEnterBattle)
        AbleToEnterBattleCharacter(entrant.objectId, entrant.objectType, entrant.ableToEnterBattle);
}

std::shared_ptr<ICharacterAvatarData> FieldNetworkReceiver::MakeAvatarData(const EntrantCharacter& entrant,
                                                                           bool modify) const {
    switch (entrant.avatarType) {
        case EntrantAvatarType::Human:
            // avatarHuman is a pointer, so this changes the entrant's appearance itself even
            // though the entrant is const. The avatar data below is built from the same object.
            if (modify)
                UpdateAvatarUtil::ModifyHumanAvatar(*entrant.avatarHuman, _masterDatas);
            return std::make_shared<CharacterHumanAvatarData>(entrant.avatarHuman);
        case EntrantAvatarType::Preset:
            if (_masterDatas.masterCoordinateData->GetById(entrant.presetAvatarId))
                return std::make_shared<CharacterCoordinateAvatarData>(entrant.presetAvatarId, _masterDatas);
            return nullptr;
        case EntrantAvatarType::Enemy:
            if (const EnemyData* row = _masterDatas.masterEnemyData->GetById(entrant.enemyId))
                return std::make_shared<CharacterEnemyAvatarData>(*row, entrant.enemyIndividuals, _masterDatas);
            return nullptr;
        // Null is a valid result: SetState turns the model off for a character without avatar
        // data.
        default:
            return nullptr;
    }
}

FieldNetworkReceiver::CharacterPtr FieldNetworkReceiver::AddUserCharacter(const EntrantCharacter& entrant) {
    const std::int32_t id = entrant.objectId;
    CharacterManager& characters = Characters();
    // An existing character keeps its appearance and status; the rest of this method is for new
    // ones.
    if (CharacterPtr existing = characters.GetUserById(id)) {
        ApplyChanges(entrant);
        return existing;
    }
    // Set for the player and the partner, null for other people. It decides below where the
    // appearance comes from and which kind of character is added.
    CharacterData* own = _saveData.GetCharacterData(id);
    // An own character without an appearance in the entrant gets a copy of the stored one. If the
    // entrant has one, it is used unmodified for own characters, because it is saved to
    // own->humanAvatar further down, and a modified one would be saved with its changes.
    auto avatarData =
        own && !entrant.avatarHuman // uses the stored appearance, which menus may have changed
            ? std::make_shared<CharacterHumanAvatarData>(std::make_shared<HumanAvatarData>(own->humanAvatar))
            : MakeAvatarData(entrant, !own);
    CharacterPtr character;
    if (own) {
        character = characters.AddLeaderCharacter(entrant.position, entrant.rotationY, id, avatarData, entrant.name);
        characters.SetOutOfRangeTarget(character);
        // Shares the status with the save data instead of copying it, so later calculations apply
        // to this character too.
        character->characterStatus = own->status;
        if (entrant.avatarHuman)
            _field.fieldContext.updateAvatar->UpdateHumanAvatarByCharacter(character, false, _masterDatas, _saveData,
                                                                           _userData);
        character->voiceType = own->voiceType;
        // Keeps the stored appearance equal to the last one received, for the next time the
        // character enters without one.
        if (entrant.avatarHuman)
            own->humanAvatar = *entrant.avatarHuman;
    } else {
        character = characters.AddPerson(entrant.position, entrant.rotationY, id, avatarData, entrant.name);
    }
    character->partyId = entrant.partyMemberId;
    // A parent of 0 or the character's own id means that it follows nobody. With id 12, a parent
    // of 12 changes nothing, while a parent of 7 makes it follow character 7.
    if (entrant.parentObjectId != 0 && entrant.parentObjectId != id) {
        character->parentCharacterId = entrant.parentObjectId;
        character->SetBrain(std::make_unique<ServerFollowCharacterBrain>(*character, characters));
    }
    SetState(*character, entrant);
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PlayerTrophyVer)) {
        // For the player's character, the trophy is stored in the user data too, besides the name
        // shown on the character.
        if (character->IsMy())
            _userData.usableTrophyData.playerTrophyId = entrant.trophyId;
        SetCharacterTrophyInfo(*character, entrant.trophyId);
    }
    // Comes after the steps above because AddRideCharacter copies partyId from the rider, and
    // FindSeat uses parentCharacterId to tell a passenger from the main rider.
    if (const auto& look = entrant.rideCharacterLook)
        if (const CharacterPtr mount = AddRideCharacter(look->ObjectId, look->LookId, character))
            mount->useModelObject = false; // the mount's model is loaded with the rider's
    return character;
}

FieldNetworkReceiver::CharacterPtr FieldNetworkReceiver::AddEnemyCharacter(const EntrantCharacter& entrant) {
    CharacterManager& characters = Characters();
    if (CharacterPtr existing = characters.GetEnemyById(entrant.objectId)) {
        ApplyChanges(entrant);
        return existing;
    }
    CharacterPtr enemy;
    // With this avatar type, AddFieldEnemy works from the enemy id and the master data. Enemies
    // that look like a human or a preset get finished avatar data and the entrant's name instead.
    if (entrant.avatarType == EntrantAvatarType::Enemy)
        enemy = characters.AddFieldEnemy(entrant.position, entrant.rotationY, entrant.objectId, entrant.enemyId,
                                         entrant.enemyIndividuals, entrant.ableToEnterBattle, _masterDatas,
                                         *_field.fieldContext.messageResource);
    else
        enemy = characters.AddFieldEnemy(entrant.position, entrant.rotationY, entrant.objectId,
                                         MakeAvatarData(entrant, true), entrant.name, entrant.ableToEnterBattle);
    if (!enemy)
        return nullptr;
    // Set before the ramble starts, since StartMoveRamble is given a range but no centre.
    enemy->centerPostion = entrant.position;
    // Just enemies in this mode are moved by the client; others stay where they are until a move
    // event arrives.
    if (entrant.fieldAIId == FieldEntrantMoveMode::RambleInClient)
        enemy->StartMoveRamble(kEnemyRambleRange);
    SetState(*enemy, entrant);
    return enemy;
}

void FieldNetworkReceiver::SetState(Character& character, const EntrantCharacter& entrant) {
    // Without avatar data there is nothing to build a model from, but the character still exists
    // and can be found by its id.
    if (!character.avatarData)
        character.useModelObject = false;
    character.inBattleForSymbol = entrant.isBattle;
    // The maximum is set before the hit points, so that SetHitPoint works with the new maximum and
    // not with the one from before.
    character.maxHitPoint = entrant.maxHitPoint;
    character.SetHitPoint(entrant.hitPoint);
    character.SetField();
    character.eventBattleId = entrant.eventBattleId;
}

// Mounts

struct FieldNetworkReceiver::Seat {
    // The defaults describe someone who rides alone, which lets FindSeat return an empty Seat for
    // that case.
    bool isMain = true;
    CharacterPtr other; // the second rider of the same mount, or null
};

// Works out who sits in front from the relation between characters. The partner rides behind the
// player, and a person with a parent rides behind that parent. A person without a parent has the
// main seat and may have a passenger. The other rider can be null if that character isn't in the
// field.
FieldNetworkReceiver::Seat FieldNetworkReceiver::FindSeat(const Character& rider,
                                                          const RideCoordinateData& seats) const {
    const CharacterManager& characters = Characters();
    // The player has the main seat without a search for a passenger.
    if (seats.IsSingleSeat() || rider.IsMy())
        return {};
    if (rider.IsPartner())
        return {false, characters.GetPlayer()};
    if (!rider.IsPerson())
        return {};
    if (rider.parentCharacterId != 0)
        return {false, characters.GetUserById(rider.parentCharacterId)};
    // The passenger may have entered before the main rider. It counts just if it has a
    // rideController, since that is where AddRideCharacter finds the avatar to share.
    const auto passenger = std::ranges::find_if(characters.characters, [&](const CharacterPtr& other) {
        return other->IsPerson() && other->parentCharacterId == rider.NetworkId() && other->rideController;
    });
    return {true, passenger == characters.characters.end() ? nullptr : *passenger};
}

FieldNetworkReceiver::CharacterPtr FieldNetworkReceiver::AddRideCharacter(std::int32_t objectId,
                                                                          std::int32_t rideLookId,
                                                                          const CharacterPtr& rider) {
    // Goes from the look to the mount and on to its seats. If one of the rows is missing, there is
    // no mount, and the rider enters on foot.
    const RideOpenLookData* look = _masterDatas.masterRideOpenLookData->GetById(rideLookId);
    const AvatarRideData* ride = look ? _masterDatas.masterAvatarRideData->GetById(look->avatarLookId) : nullptr;
    const RideCoordinateData* seats =
        ride ? _masterDatas.masterRideCoordinateData->GetById(ride->rideCoordId) : nullptr;
    if (!seats)
        return nullptr;
    // A single-seat mount takes the id of its rider, so rider 7 gets mount 7 whatever id was
    // passed. A mount with more seats keeps the passed id, by which the second rider finds it.
    if (seats->IsSingleSeat())
        objectId = rider->NetworkId();
    CharacterManager& characters = Characters();
    CharacterPtr mount = characters.GetPetById(objectId);
    // If riders 7 and 12 both arrive with mount 300, the first one adds it and the second finds it
    // here. The mount's parentCharacterId stays that of the first.
    if (!mount) {
        mount = characters.AddPetCharacter(rider->GetPosition(), rider->GetRotationY(), objectId,
                                           std::make_shared<CharacterRideAvatarData>(*ride), "");
        mount->parentCharacterId = rider->NetworkId();
        mount->partyId = rider->partyId;
        mount->displayNameVisible = mount->talkEnabled = false;
        mount->isGm = rider->isGm;
    }

    // Has to be known before the avatar is chosen, since the other rider may already have one.
    const Seat seat = FindSeat(*rider, *seats);
    // A rider that already has a controller keeps it, and its values are set again below.
    if (!rider->rideController)
        rider->rideController = std::make_unique<CharacterRideController>(*rider);
    CharacterRideController& controller = *rider->rideController;
    controller.mainRider = controller.mainSeat = seat.isMain;
    // Two riders of one mount share one RideAvatar. If the other rider isn't there or isn't riding
    // yet, this is null and a new one is created.
    controller.avatar = seat.other && seat.other->rideController ? seat.other->rideController->avatar : nullptr;
    if (!controller.avatar) {
        controller.avatar = std::make_shared<RideAvatar>();
        controller.avatar->objectId = objectId;
        controller.avatar->parentCharacterId = mount->parentCharacterId;
        controller.avatar->avatarLookId = ride->id;
        controller.avatar->avatarRideData = ride;
        controller.avatar->rideCoordData = seats;
        // The avatar uses the same avatar data as the mount character, not a copy.
        controller.avatar->avatarData = mount->avatarData;
    }
    // The seat and the avatar have to be complete at this point, since the mount is attached
    // through the controller that holds them.
    controller.AttachRide(mount, *_masterDatas.animPlayableList);
    controller.SetRiding(true);
    return mount;
}

// Departures and movement

void FieldNetworkReceiver::OnRecvFieldLeavingEvent(const FieldLeavingEvent& event) {
    CharacterManager& characters = Characters();
    MapActionPointManager& points = *_field.fieldContext.actionPointManager;
    switch (event.objectType) {
        case ObjectType::User:
        case ObjectType::FieldEnemy:
        case ObjectType::BattleEnemy:
            // Characters stay while a battle runs, even if the server reports that they left.
            // Mounts and action points, handled in the cases below, are still removed.
            if (_field.sceneList.IsBattleRun())
                return;
            if (const CharacterPtr character = characters.GetUserOrEnemyById(event.objectId);
                character && !character->IsMy() && !character->IsPartner()) { // the player's own characters stay
                // The mount is removed first, because its id is read from the rider's
                // rideController.
                if (character->IsRideAttached())
                    characters.RemoveCharacter(characters.GetPetById(character->rideController->avatar->objectId));
                characters.RemoveCharacter(character);
            }
            break;
        case ObjectType::Pet:
            characters.RemoveCharacter(characters.GetPetById(event.objectId));
            break;
        case ObjectType::DropChest:
            points.dropChests.RemoveById(event.objectId);
            break;
        case ObjectType::Harvest:
            points.harvests.RemoveById(event.objectId);
            break;
        case ObjectType::Treasure:
            points.treasures.RemoveById(event.objectId);
            break;
        default:
            break;
    }
}

// Returns null for an unknown id as well as for types that aren't listed, such as BattleEnemy. The
// callers take null as nothing to do.
FieldNetworkReceiver::CharacterPtr FieldNetworkReceiver::FindCharacter(std::int32_t objectId,
                                                                       ObjectType objectType) const {
    switch (objectType) {
        case ObjectType::User:
            return Characters().GetUserById(objectId);
        case ObjectType::FieldEnemy:
            return Characters().GetEnemyById(objectId);
        case ObjectType::Pet:
            return Characters().GetPetById(objectId);
        default:
            return nullptr;
    }
}

void FieldNetworkReceiver::OnRecvMoveEvent(const MoveEvent& event) {
    MoveCharacter(event.objectId, event.objectType, event.position, event.rotationY, event.moveMode);
}

// Serves both move events and changes that ApplyChanges catches up on. A teleport sets position
// and rotation at once, while walking and running set a target that the character moves towards.
void FieldNetworkReceiver::MoveCharacter(std::int32_t objectId, ObjectType objectType, engine::Vector3 position,
                                         float rotationY, MoveInterpolation moveMode) {
    const CharacterPtr character = FindCharacter(objectId, objectType);
    const bool teleports = moveMode == MoveInterpolation::Teleportation;
    if (!character || (character->parentCharacterId != 0 && !teleports)) // a passenger moves with the mount
        return;
    const engine::Quaternion rotation = engine::Quaternion::Euler({0, rotationY, 0});
    // An action still in progress has to end first, so that it doesn't compete with the movement
    // set below.
    if (character->isActionEvent && character == _field.leaderCharacter)
        _field.SetLeaderCharacter(character); // ends the action, and gives control back to the player
    else if (character->isActionEvent)
        character->SetPriorityProcess(nullptr);
    character->SetSyncNextRotation(rotation);
    if (teleports) {
        character->SetPosition(position);
        character->SetRotation(rotation);
        character->SetNextMotion(MotionState::Idle);
    } else if (moveMode != MoveInterpolation::Sit) {
        const engine::Vector3 way = position - character->GetPosition();
        // Leaves out the height, so that the character turns without tilting on a slope.
        const engine::Vector3 level = {way.x, 0, way.z};
        // A direction of length zero gives no rotation to look along. The limit is compared with
        // the squared length, so it stands for a distance of 0.00001. A move of {0, 3, 0} has no
        // horizontal part and takes the rotation from the server; {3, 0, 4} turns the character
        // along the way.
        character->InputNextStatus(position,
                                   Dot(level, level) < 1e-10f ? rotation : engine::Quaternion::LookRotation(level));
        // Both sides are squared, which saves a square root: {1, 0, 1} gives 2, which is below 4,
        // so the character walks, while {3, 0, 0} gives 9 and it runs. Height counts here, unlike
        // for the rotation. Field enemies walk at every distance.
        const bool walks = objectType == ObjectType::FieldEnemy || Dot(way, way) < kRunDistance * kRunDistance;
        character->SetNextMotion(walks ? MotionState::Walk : MotionState::Run);
    } else if (!character->IsMotionState(MotionState::SitLoop)) {
        // The position of the event isn't used for sitting. The target becomes the current
        // position, so that a walk still in progress doesn't go on. A character that already sits
        // is left alone, so a repeated event doesn't start the motion again.
        character->SetNextPosition(character->GetPosition());
        character->SetNextRotation(rotation);
        character->SetNextMotion(MotionState::SitStart);
    }
}

void FieldNetworkReceiver::OnRecvEntrantBattleChangedEvent(const EntrantBattleChangedEvent& event) {
    EntrantBattleChangedCharacter(event.objectId, event.objectType, event.isBattle);
}

// Ignores the character that the player controls, since the client tracks its battles itself.
void FieldNetworkReceiver::EntrantBattleChangedCharacter(std::int32_t objectId, ObjectType objectType, bool isBattle) {
    const CharacterPtr character = FindCharacter(objectId, objectType);
    // Mounts are left out as well, although FindCharacter finds them.
    if (character && !character->IsPet() && !character->IsLeader())
        character->inBattleForSymbol = isBattle;
}

void FieldNetworkReceiver::OnRecvAbleToEnterBattleEvent(const AbleToEnterBattleEvent& event) {
    AbleToEnterBattleCharacter(event.objectId, event.objectType, event.ableToEnterBattle);
}

void FieldNetworkReceiver::AbleToEnterBattleCharacter(std::int32_t objectId, ObjectType objectType,
                                                      bool ableToEnterBattle) {
    const CharacterPtr character = FindCharacter(objectId, objectType);
    // The flag is set for enemies alone; for users and mounts the event has no effect.
    if (character && character->IsEnemy())
        character->ableToEnterBattle = ableToEnterBattle;
}

void FieldNetworkReceiver::SetCharacterTrophyInfo(Character& character, std::int32_t trophyId) {
    const TrophyData* trophy = _masterDatas.masterTrophyData->GetById(trophyId);
    // An id without a master row clears the name, so a trophy that was taken off doesn't stay
    // visible.
    character.SetTrophyName(trophy ? trophy->name : "");
}

// Finds the character by id for the overload above. Types other than User are ignored, as are
// users who aren't in the field.
void FieldNetworkReceiver::SetCharacterTrophyInfo(std::int32_t objectId, ObjectType objectType, std::int32_t trophyId) {
    if (objectType == ObjectType::User)
        if (const CharacterPtr character = Characters().GetUserById(objectId))
            SetCharacterTrophyInfo(*character, trophyId);
}

} // namespace game
