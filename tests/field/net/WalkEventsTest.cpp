/*
 * Feeds decoded field events straight into the receiver, without a queue, and checks the
 * characters, mounts and chests that result. An entrant event creates or updates an object, move
 * and leaving events find it again by id and type, and ride events change the mount of the player
 * and the partner. Users, enemies and mounts are counted together as characters, while chests and
 * harvests go to the action points. Movement that takes time only shows after the test has called
 * Update on the character.
 */
#include "character/runtime/CharacterRideController.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/AnimationPlayableList.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/master/social/MasterTrophyData.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/net/ReceiverFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/EntrantCharacter.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/battle/BattleMessages.h"

namespace game {
namespace {

constexpr std::int32_t kOther = 200, kOthersPartner = 201, kEnemy = 300;
using MotionState = CharacterMotionStateType;

struct WalkEvents : ReceiverTest {
    WalkEvents() {
        // These two ids mark the player's own characters; all other ids in the tests belong to
        // strangers or enemies.
        saveData.characterDatas[0].id = kPlayer;
        saveData.characterDatas[1].id = kPartner;
        points.Init(resources);
        context.actionPointManager = &points;
        context.sendBuffer = &sendBuffer;
        messages.fieldMessage = MakeTexts({909, 910, 911});
        auto& trophy = masterDatas.masterTrophyData->records.emplace_back();
        trophy.id = 7;
        trophy.name = "Hero";
    }

    static EntrantCharacter MakeEntrant(std::int32_t id, ObjectType type = ObjectType::User) {
        EntrantCharacter entrant;
        entrant.objectId = id;
        entrant.objectType = type;
        entrant.hitPoint = entrant.maxHitPoint = 10;
        return entrant;
    }
    // Takes a copy, so flags that the receiver clears in the event don't reach the caller. The
    // result is null for objects that aren't users or enemies, such as chests.
    std::shared_ptr<Character> Enter(EntrantCharacter entrant) {
        receiver.OnRecvFieldEntrantEvent(entrant);
        return characters.GetUserOrEnemyById(entrant.objectId);
    }
    void Move(std::int32_t id, engine::Vector3 position, MoveInterpolation mode, float yaw = 0,
              ObjectType type = ObjectType::User) {
        MoveEvent event;
        event.objectId = id;
        event.objectType = type;
        event.position = position;
        event.rotationY = yaw;
        event.moveMode = mode;
        receiver.OnRecvMoveEvent(event);
    }
    void Leave(std::int32_t id, ObjectType type = ObjectType::User) {
        FieldLeavingEvent event;
        event.objectId = id;
        event.objectType = type;
        receiver.OnRecvFieldLeavingEvent(event);
    }
    // Adds a mount with appearance 5.
    void AddMount(bool twoSeats) {
        // The records form a chain: look 5 leads to avatar look 6, which leads to seat layout 8. A
        // mount can't be built if one link is missing.
        auto& look = masterDatas.masterRideOpenLookData->records.emplace_back();
        look.id = 5;
        look.avatarLookId = 6;
        auto& ride = masterDatas.masterAvatarRideData->records.emplace_back();
        ride.id = 6;
        ride.rideCoordId = 8;
        auto& seats = masterDatas.masterRideCoordinateData->records.emplace_back();
        seats.id = 8;
        // The second seat counts as present only if it has an animation, so 0 makes a mount for
        // one rider.
        seats.seats[1].animBlendTreeId = twoSeats ? 1 : 0;
    }

    FieldResource resources;
    MapActionPointManager points;
    NetworkCommandBuffer sendBuffer;
};

TEST_F(WalkEvents, RepeatedEntryCreatesOneCharacter) {
    EntrantCharacter entrant = MakeEntrant(kOther);
    entrant.name = "Ida";
    entrant.trophyId = 7;
    entrant.position = {1, 0, 0};
    const auto character = Enter(entrant);
    ASSERT_TRUE(character);
    EXPECT_TRUE(character->IsPerson());
    EXPECT_EQ(character->GetDisplayName(), "Ida");
    EXPECT_EQ(character->GetTrophyName(), "Hero");
    EXPECT_FALSE(character->useModelObject); // the character's appearance is unknown

    entrant.position = {9, 0, 0};
    entrant.level = 3;
    entrant.isBattle = true;
    // Without these flags, the position and the battle state in a repeated entry are ignored,
    // while the level is still taken over. The character therefore stays at 1 although the event
    // says 9.
    entrant.recvMove = entrant.recvEntrantBattleChanged = false;
    EXPECT_EQ(Enter(entrant), character);
    EXPECT_EQ(character->GetPosition(), engine::Vector3(1, 0, 0));
    EXPECT_EQ(character->level, 3);
    entrant.recvMove = entrant.recvEntrantBattleChanged = true;
    // Called directly instead of through Enter, because the test wants to see the flags being
    // cleared in its own object.
    receiver.OnRecvFieldEntrantEvent(entrant);
    EXPECT_EQ(character->GetPosition(), engine::Vector3(9, 0, 0));
    EXPECT_TRUE(character->inBattleForSymbol);
    EXPECT_FALSE(entrant.recvMove || entrant.recvEntrantBattleChanged);
    EXPECT_EQ(characters.GetCharacterCount(), 1);

    Leave(kOther);
    // The test still holds a pointer to the character, so the object exists, but it must be marked
    // as destroyed.
    EXPECT_TRUE(Character::IsNullOrDestroy(character));
    EXPECT_EQ(characters.GetCharacterCount(), 0);
}

TEST_F(WalkEvents, OwnCharactersAreNotRemoved) { // menus may show these characters
    for (const std::int32_t id : {kPlayer, kPartner}) {
        const auto character = Enter(MakeEntrant(id));
        Leave(id);
        EXPECT_FALSE(Character::IsNullOrDestroy(character));
    }
}

TEST_F(WalkEvents, DistanceDecidesBetweenWalkingAndRunning) {
    const auto character = Enter(MakeEntrant(kOther));
    // The mode in the event is overruled by the distance: 1.99 is walked despite Run, and 2 is run
    // despite Walk. The character isn't updated between the calls, so the second distance is
    // measured from the origin where it still stands, not from the earlier target.
    Move(kOther, {0, 0, 1.99f}, MoveInterpolation::Run);
    EXPECT_TRUE(character->IsNextMotionState(MotionState::Walk));
    Move(kOther, {0, 0, 2}, MoveInterpolation::Walk);
    EXPECT_TRUE(character->IsNextMotionState(MotionState::Run));
    Move(kOther, {5, 0, 0}, MoveInterpolation::Teleportation, 90);
    EXPECT_EQ(character->GetPosition(), engine::Vector3(5, 0, 0));
    EXPECT_NEAR(character->GetRotationY(), 90, 0.01f);
    // The position of this event is the origin, but a character that sits down stays where it is,
    // at 5.
    Move(kOther, {}, MoveInterpolation::Sit);
    EXPECT_TRUE(character->IsNextMotionState(MotionState::SitStart));
    EXPECT_EQ(character->GetNextPosition(), engine::Vector3(5, 0, 0));

    const auto enemy = Enter(MakeEntrant(kEnemy, ObjectType::FieldEnemy));
    // Enemies walk even over a distance of 9, at which a user would run.
    Move(kEnemy, {0, 0, 9}, MoveInterpolation::Run, 0, ObjectType::FieldEnemy);
    EXPECT_TRUE(enemy->IsNextMotionState(MotionState::Walk));
    // No character has this id. The call only has to return without a crash.
    Move(999, {}, MoveInterpolation::Run);
}

TEST_F(WalkEvents, PartnersFollowTheirPlayer) {
    Enter(MakeEntrant(kOther))->SetPosition({20, 0, 0});
    EntrantCharacter entrant = MakeEntrant(kOthersPartner);
    entrant.parentObjectId = kOther;
    const auto partner = Enter(entrant);
    partner->SetGravityFlag(false);
    // The partner has a parent, so this event must not steer it to z = 50; it keeps following its
    // leader.
    Move(kOthersPartner, {0, 0, 50}, MoveInterpolation::Run);
    // Ten seconds are enough to walk from the origin to the leader at 20. The partner stops about
    // 2 short of it, hence the expected 18.
    for (int i = 0; i < 300; ++i)
        partner->Update(1 / 30.f);
    EXPECT_NEAR(partner->GetPosition().x, 18, 0.6f);
    characters.GetUserById(kOther)->SetPosition({500, 0, 0});
    partner->Update(1 / 30.f);
    partner->Update(1 / 30.f);
    EXPECT_NEAR(partner->GetPosition().x, 500, 0.1f); // warps, as the leader is too far away
}

TEST_F(WalkEvents, EnemiesWanderNearTheirSpawnPoint) {
    EntrantCharacter entrant = MakeEntrant(kEnemy, ObjectType::FieldEnemy);
    entrant.fieldAIId = FieldEntrantMoveMode::RambleInClient;
    entrant.position = {50, 0, 0};
    const auto enemy = Enter(entrant);
    enemy->SetGravityFlag(false); // the test has no ground
    float farthest = 0;
    // Simulates 100 seconds without a single move event, since this mode leaves the wandering to
    // the client. The largest distance of the whole time is kept, so even a short trip beyond the
    // limit fails the test.
    for (int i = 0; i < 3000; ++i) {
        enemy->Update(1 / 30.f);
        farthest = std::max(farthest, Length(enemy->GetPosition() - entrant.position));
    }
    EXPECT_GT(farthest, 0.5f);
    EXPECT_LT(farthest, 5.5f);
}

TEST_F(WalkEvents, TwoPlayersCanShareAMount) {
    AddMount(true);
    EntrantCharacter entrant = MakeEntrant(kOther);
    entrant.rideCharacterLook.emplace().ObjectId = 900;
    entrant.rideCharacterLook->LookId = 5;
    EntrantCharacter passenger = entrant;
    passenger.objectId = kOthersPartner;
    passenger.parentObjectId = kOther;
    // The two entries can arrive in either order. Whoever comes first creates mount 900 and the
    // other joins it, but the main seat always goes to the rider without a parent.
    for (const bool passengerFirst : {false, true}) {
        const auto first = Enter(passengerFirst ? passenger : entrant);
        const auto second = Enter(passengerFirst ? entrant : passenger);
        ASSERT_TRUE(first->rideController && second->rideController);
        EXPECT_EQ(first->rideController->avatar, second->rideController->avatar);
        EXPECT_EQ(first->rideController->mainSeat, !passengerFirst);
        EXPECT_EQ(second->rideController->mainSeat, passengerFirst);
        // Two riders and one mount. The mount must disappear with its riders, or the second round
        // would start with a character too many.
        EXPECT_EQ(characters.GetCharacterCount(), 3);
        EXPECT_FALSE(characters.GetPetById(900)->useModelObject);
        Leave(kOther);
        Leave(kOthersPartner);
        EXPECT_EQ(characters.GetCharacterCount(), 0);
    }
    // No look has the id 99, so the character enters on foot.
    entrant.rideCharacterLook->LookId = 99;
    EXPECT_FALSE(Enter(entrant)->rideController);
}

TEST_F(WalkEvents, ThePlayerAndThePartnerShareTheirMount) {
    AddMount(true);
    const auto player = Enter(MakeEntrant(kPlayer)), partner = Enter(MakeEntrant(kPartner));
    CharacterRideStatus& ride = userData.rideList.rideList.emplace_back();
    ride.rideMasterId = 1;
    ride.nowLookId = 5;
    CharacterRideEvent event;
    event.Operation = CharacterRideOperationCode::StartRiding;
    event.Result = CharacterRideOperationResult::Success;
    event.RideCharacterObjectId = 900;
    // The event names only the object id of the mount. Which mount it is comes from the
    // reservation, so that must be made before the event arrives.
    userData.rideList.ReserveRide(1);
    for (int time = 0; time < 2; ++time) { // the second time, the player changes the mount
        receiver.OnRecvCharacterRideEvent(event);
        ASSERT_TRUE(player->IsRideAttached() && partner->IsRideAttached());
        EXPECT_EQ(player->rideController->rideMob, partner->rideController->rideMob);
        EXPECT_TRUE(player->rideController->mainSeat);
        EXPECT_FALSE(partner->rideController->mainSeat);
        EXPECT_EQ(characters.GetCharacterCount(), 3);
        userData.rideList.ReserveRide(1);
    }
    // A reservation of 0 turns the same successful event into a dismount. The ride controllers
    // remain and only lose their mount, which is why they can still be read below.
    userData.rideList.ReserveRide(0);
    receiver.OnRecvCharacterRideEvent(event);
    EXPECT_FALSE(player->rideController->rideMob || partner->rideController->rideMob);
    EXPECT_FALSE(userData.rideList.IsRiding());
    EXPECT_EQ(characters.GetCharacterCount(), 2);

    userData.rideList.ReserveRide(1);
    // A failure must clear the reservation too, or a later event would act on a request that was
    // refused.
    event.Result = CharacterRideOperationResult::NotFoundCharacter;
    receiver.OnRecvCharacterRideEvent(event);
    EXPECT_EQ(userData.rideList.reservedRideMasterId, 0);
}

TEST_F(WalkEvents, DismountingDiscardsTheMountsHarvest) {
    CharacterRideEvent found;
    found.Operation = CharacterRideOperationCode::RideCharacterHarvestInfo;
    found.RideHarvestRewardItems.resize(2);
    // No ride is reserved and no character has entered, so the handler has to work without either.
    // Only a success empties the list; a failure leaves the mount and its harvest as they were.
    for (const auto operation : {CharacterRideOperationCode::StartRiding, CharacterRideOperationCode::SetActive}) {
        receiver.OnRecvCharacterRideEvent(found);
        EXPECT_EQ(field.rideHarvestInfo.getItems.size(), 2u);
        CharacterRideEvent event;
        event.Operation = operation;
        event.Result = CharacterRideOperationResult::Failure;
        receiver.OnRecvCharacterRideEvent(event);
        EXPECT_FALSE(field.rideHarvestInfo.getItems.empty());
        event.Result = CharacterRideOperationResult::Success;
        receiver.OnRecvCharacterRideEvent(event);
        EXPECT_TRUE(field.rideHarvestInfo.getItems.empty());
    }
}

TEST_F(WalkEvents, ChestsStandOnTheGround) {
    EntrantCharacter chest = MakeEntrant(40, ObjectType::DropChest);
    chest.position = {1, 2, 3};
    Enter(chest);
    Enter(chest);
    EXPECT_EQ(points.dropChests.GetCount(), 1);
    EXPECT_EQ(points.dropChests.GetById(40)->GetPosition().x, 1);
    EXPECT_EQ(points.dropChests.GetById(40)->GetDisplayName(), "911 <x0> <x1>");

    Enter(MakeEntrant(kPlayer))->SetPosition({7, 0, 0});
    // While a catch is awaited, a chest appears at the player's position, here 7, instead of the 1
    // from the event.
    field.waitFishDrop = true;
    chest.objectId = 41;
    Enter(chest);
    EXPECT_EQ(points.dropChests.GetById(41)->GetPosition().x, 7);
    Enter(MakeEntrant(42, ObjectType::Harvest));
    Enter(MakeEntrant(43, ObjectType::Pet));
    EXPECT_TRUE(points.harvests.GetById(42));
    // Only the player is counted: the harvest became an action point, and a pet that enters by
    // itself creates no character.
    EXPECT_EQ(characters.GetCharacterCount(), 1);
    Leave(40, ObjectType::DropChest);
    EXPECT_EQ(points.dropChests.GetCount(), 1);
}

} // namespace
} // namespace game
