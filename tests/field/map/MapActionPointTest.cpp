/*
 * Tests the objects on the map that a character can use, from chests and fishing spots to benches
 * and doors. The manager creates each point from a small packet, and the test then supplies what
 * that kind needs: a send buffer, a field, event data or characters. OnActivate comes last and
 * ends in a request to the server, a call to the field or a moving door. FakeMapField and
 * RequestReceiver catch the first two, while models are checked by finding them by name in the
 * scene.
 */
#include "core/const/CharacterTypes.h"
#include "core/resource/LoadedFile.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/map/FakeMapField.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "net/command/RequestReceiver.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/item/TradeMessages.h"

namespace game {
namespace {

class MapActionPoints : public testing::Test {
protected:
    // Each model gets a name of its own, by which the tests can tell which resource was chosen.
    // The resources are filled before Init hands them to the manager.
    MapActionPoints() {
        SoundManager::Initialize();
        for (std::size_t i = 0; i < 3; ++i) {
            resources.harvestResources[i] = MakeModel("Harvest" + std::to_string(i));
            resources.treasureResources[i] = MakeModel("Treasure" + std::to_string(i));
        }
        resources.fishingResource = MakeModel("Fish");
        manager.Init(resources);
    }
    ~MapActionPoints() override { manager.Destroy(); }

    // Builds a template with one child that carries a collider. A single triangle is enough, since
    // the tests only ask whether the collider is enabled.
    static std::shared_ptr<IResource> MakeModel(const std::string& name) {
        auto model = std::make_shared<engine::Template>(name);
        engine::SceneObject& solid = engine::SceneObject::Create("Solid", &model->GetRoot().GetTransform());
        engine::MeshData mesh;
        mesh.positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
        mesh.indices = {0, 1, 2};
        solid.AddComponent<engine::MeshCollider>(std::make_shared<engine::CollisionMesh>(mesh));
        return std::make_shared<LoadedFile>(std::move(model));
    }
    // Looks at the first collider below the named object, which has to exist in the scene.
    static bool IsSolid(const char* name) {
        return engine::SceneObject::Find(name)->GetComponentsInChildren<engine::MeshCollider>()[0]->IsEnabled();
    }

    // Declared first, so that it is constructed before the resources and the manager and outlives
    // them.
    engine::Engine engine{{}};
    FieldResource resources;
    MapActionPointManager manager;
    FakeMapField field;
};

TEST_F(MapActionPoints, ModelDependsOnRarity) {
    // Ranks up to 2 share the first model, 3 has the second, and 4 and 5 share the third.
    const struct {
        int rareRank;
        const char* model;
    } cases[] = {{0, "Harvest0"}, {2, "Harvest0"}, {3, "Harvest1"}, {4, "Harvest2"}, {5, "Harvest2"}};
    for (const auto& [rareRank, model] : cases) {
        manager.CreateHarvest({.id = 1, .position = {1, 2, 3}, .rotationY = 90}, static_cast<RareClass>(rareRank));
        const engine::SceneObject* object = engine::SceneObject::Find(model);
        ASSERT_TRUE(object) << rareRank;
        EXPECT_EQ(object->GetTransform().GetPosition(), engine::Vector3(1, 2, 3));
        // A turn by 90 degrees around the vertical axis makes the object face along x. Rounding
        // calls for the small tolerance.
        EXPECT_NEAR(object->GetTransform().GetForward().x, 1, 1e-5f);
        EXPECT_FALSE(IsSolid(model));
        // Removes the model before the next round, which may look for the same name, as ranks 0
        // and 2 do.
        manager.Clear();
        EXPECT_FALSE(engine::SceneObject::Find(model));
    }
    manager.CreateTreasure({}, RareClass::Normal);
    // Treasures block the way, unlike harvests.
    EXPECT_TRUE(IsSolid("Treasure0"));
}

TEST_F(MapActionPoints, CanBeUsedWhileVisibleOrWithoutModel) {
    const auto treasure = manager.CreateTreasureHunt({.id = 1}, RareClass::Normal);
    const auto hole = manager.CreateFishing({.id = 2}, false);
    treasure->SetActive(false);
    EXPECT_FALSE(treasure->CanActivate());
    // The fishing spot can be used right after its creation, without a call of SetActive.
    EXPECT_TRUE(hole->CanActivate());
    treasure->SetActive(true);
    EXPECT_TRUE(treasure->CanActivate());
}

// The field temporarily hides all action points, for example for a photo.
TEST_F(MapActionPoints, RestoreTheirStateAfterBeingHidden) {
    const auto chest = manager.CreateTreasure({.id = 1}, RareClass::Normal);
    const auto buried = manager.CreateTreasureHunt({.id = 2}, RareClass::Normal);
    const auto found = manager.CreateTreasureHunt({.id = 3}, RareClass::Normal);
    const auto door = manager.CreateActionGimmick({.id = 4});
    const std::shared_ptr<IResource> model = MakeModel("Door");
    door->SetModel(engine::SceneObject::Instantiate(static_cast<engine::Template&>(*model->GetResource())));
    // Two of the treasures are already inactive before everything is hidden, so the test can tell
    // a point's own state from the common one.
    buried->SetActive(false);
    found->SetActive(false);
    manager.SetActiveAll(false);
    EXPECT_FALSE(chest->CanActivate());
    EXPECT_TRUE(door->CanActivate()) << "It is a part of its room.";
    // The point remembers the new state but stays unusable until SetActiveAll(true).
    found->SetActive(true); // activated while all action points are hidden
    EXPECT_FALSE(found->CanActivate());
    manager.SetActiveAll(true);
    EXPECT_TRUE(chest->CanActivate());
    EXPECT_TRUE(found->CanActivate());
    // Showing all points again doesn't activate those that were inactive by themselves.
    EXPECT_FALSE(buried->CanActivate());
}

TEST_F(MapActionPoints, SameIdIsRemovedOneByOne) {
    const auto first = manager.CreateFishing({.id = 5}, true), second = manager.CreateFishing({.id = 5}, true);
    // An unknown id removes nothing.
    manager.fishings.RemoveById(6);
    EXPECT_EQ(manager.fishings.GetById(5), first);
    manager.fishings.RemoveById(5);
    // The test still holds a pointer to the first point, so IsNullOrDestroy has to report a
    // destroyed point as well as a null one.
    EXPECT_TRUE(MapActionPoint::IsNullOrDestroy(first));
    EXPECT_FALSE(MapActionPoint::IsNullOrDestroy(second));
    EXPECT_EQ(manager.fishings.GetById(5), second);
}

TEST_F(MapActionPoints, ChestsAndHarvestsSendARequest) {
    RequestReceiver server;
    const std::pair<std::shared_ptr<MapActionPoint>, TradeType> cases[] = {
        {manager.CreateDropChest({.id = 1}, RareClass::Normal), TradeType::DropChest},
        {manager.CreateTreasure({.id = 2}, RareClass::Normal), TradeType::Treasure},
        {manager.CreateHarvest({.id = 3}, RareClass::Normal), TradeType::Harvest}};
    for (const auto& [point, type] : cases) {
        // The request is written to this buffer, so it has to be set before OnActivate. Its id is
        // the point's own, from 1 to 3.
        point->SetSendBuffer(server.requests);
        point->OnActivate();
        const auto request = server.Take<TradeReq>();
        EXPECT_EQ(request.tradeType, type);
        EXPECT_EQ(request.tradeId, point->objectId);
    }
}

TEST_F(MapActionPoints, OpenFishingMiningAndTreasureModes) {
    FishingData fishing;
    fishing.fishingId = 4;
    MiningData mining;
    mining.miningId = 5;
    const auto fish = manager.CreateFishing({.id = 4}, false), mine = manager.CreateMiningEvent({.id = 5}, false);
    const auto treasure = manager.CreateTreasureHunt({.id = 6}, RareClass::Normal);
    // Fishing and mining pass on this data, while the treasure is activated with nothing but the
    // field.
    fish->SetFishingData(fishing);
    mine->SetMiningData(mining);
    for (const auto& point : {fish, mine, treasure}) {
        point->SetField(field);
        point->OnActivate();
    }
    // Mining reports the id of the point and then that of the data, which are both 5 here.
    EXPECT_EQ(field.Take(), "fish 4\nmine 5 5\ntreasure 6\n");
}

TEST_F(MapActionPoints, CharactersPerformActionsThatOthersSee) {
    // The x position serves as the character's mark in the log: 1 is the leader, 2 the partner and
    // 3 another player's character.
    const auto addCharacter = [](float x) {
        engine::SceneObject& object = engine::SceneObject::Create("Character");
        object.GetTransform().SetLocalPosition({x, 0, 0});
        return std::make_shared<Character>(object);
    };
    MapActionEventData leaderAction, partnerAction;
    leaderAction.actionEventId = 10;
    partnerAction.actionEventId = 20;
    const auto bench = manager.CreateActionEvent({.id = 7});
    bench->SetField(field);
    bench->SetLeaderActionEventData(&leaderAction);
    bench->SetPartnerActionEventData(&partnerAction);
    bench->SetLeaderCharacter(addCharacter(1));
    bench->OnActivate();
    // Without a partner only the leader acts: character 1 performs event 10 at point 7, and then
    // the field changes its mode.
    EXPECT_EQ(field.Take(), "act 1 10 7\nacting 7 10\n");
    bench->SetPartnerCharacter(addCharacter(2));
    bench->OnActivate();
    // The partner acts after the leader with an event of its own, but the mode changes once, with
    // the leader's event.
    EXPECT_EQ(field.Take(), "act 1 10 7\nact 2 20 7\nacting 7 10\n");

    const auto other = addCharacter(3);
    partnerAction.notifyOtherUser = true; // has no effect, as only the leader's flag counts
    bench->SetPartnerActionEventData(&partnerAction);
    bench->OnActivateForOther(other);
    bench->OnActivateForOtherPartner(other);
    EXPECT_EQ(field.Take(), "");
    leaderAction.notifyOtherUser = true;
    // The data is set again after each change, so the outcome doesn't depend on whether the point
    // keeps the pointer or a copy.
    bench->SetLeaderActionEventData(&leaderAction);
    bench->OnActivateForOther(other);
    leaderAction.notifyExclusive = true;
    bench->SetLeaderActionEventData(&leaderAction);
    bench->OnActivateForOtherPartner(other);
    bench->OnActivateForOther(nullptr);
    // The first line ends in 0 because the leader's data wasn't exclusive yet, so no action point
    // was passed on. Once it is, the partner's action names point 7. The null character adds no
    // line.
    EXPECT_EQ(field.Take(), "act 3 10 0\nact 3 20 7\n");
}

TEST_F(MapActionPoints, DoorsOpenAndClose) {
    const auto door = manager.CreateActionGimmick({.id = 1});
    const std::shared_ptr<IResource> model = MakeModel("Door");
    door->SetModel(engine::SceneObject::Instantiate(static_cast<engine::Template&>(*model->GetResource())));
    // Each activation switches between open and closed. An open door has its collider disabled, so
    // that characters can pass.
    door->OnActivate();
    EXPECT_TRUE(door->IsOpened());
    EXPECT_FALSE(IsSolid("Door"));
    door->OnActivate();
    EXPECT_FALSE(door->IsOpened());
    EXPECT_TRUE(IsSolid("Door"));
}

} // namespace
} // namespace game
