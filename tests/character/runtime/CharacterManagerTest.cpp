/*
 * Checks how the character manager decides whose model is loaded, pushes overlapping characters
 * apart, and finds characters by ID and role. The leader stands at the origin and distances count
 * from it, so a person added at x is x away. Run alternates manager updates, which request and
 * drop models, with client frames, in which loading goes on.
 */
#include "character/load/EndlessLoad.h"
#include "character/load/LoadedCharacters.h"
#include "data/player/HumanAvatarData.h"

namespace game {
namespace {

constexpr std::int32_t kMira = 10, kRill = 11; // IDs of the fixture's characters

class CharacterModels : public LoadedCharacters {
protected:
    CharacterModels() {
        leader = manager.AddLeaderCharacter({}, 0, kMira, MakeLook(), "Mira");
        manager.SetOutOfRangeTarget(leader);
        manager.visibleLimitFlag = true;
    }
    std::shared_ptr<ICharacterAvatarData> MakeLook() const { return std::make_shared<CharacterHumanAvatarData>(look); }
    // IDs start at 101, clear of the two fixed ones.
    std::shared_ptr<Character> AddPerson(float x) { return manager.AddPerson({x, 0, 0}, 0, ++lastId, MakeLook(), ""); }
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            manager.Update(loader, true);
            driver->Frames(1);
        }
    }

    std::shared_ptr<Character> leader;
    std::int32_t lastId = 100;
};

TEST_F(CharacterModels, AreLoadedForTheNearestUpToTheConfiguredNumber) {
    saveData.configData.SetVisiblePersonNum(2);
    const auto far = AddPerson(9), near = AddPerson(3), middle = AddPerson(6), away = AddPerson(15);
    Run(1);
    // After a single update a lifetime above 0 shows that the leader's model was requested, while
    // `near` still has to wait.
    EXPECT_GT(leader->modelLifeTime, 0); // the leader has the highest priority
    EXPECT_EQ(near->modelLifeTime, 0);
    Run(60);
    EXPECT_TRUE(leader->IsModelReady() && near->IsModelReady() && middle->IsModelReady());
    EXPECT_FALSE(far->IsModelReady() || away->IsModelReady());

    far->SetPosition({4, 0, 0}); // `far` is now nearer than `middle`
    Run(60);
    EXPECT_TRUE(middle->IsModelReady());
    Run(360); // models that are no longer among the nearest are kept for some seconds
    EXPECT_TRUE(far->IsModelReady() && near->IsModelReady());
    EXPECT_FALSE(middle->IsModelReady());

    EXPECT_TRUE(manager.RemoveCharacter(near));
    EXPECT_FALSE(manager.RemoveCharacter(near));
    Run(30);
    EXPECT_TRUE(middle->IsModelReady()); // `middle` is now one of the two nearest characters
    // Lowering the limit removes the model within 60 frames, although it outlasted as many when it
    // merely dropped in rank.
    saveData.configData.SetVisiblePersonNum(1);
    Run(60);
    EXPECT_TRUE(far->IsModelReady());
    EXPECT_FALSE(middle->IsModelReady());
}

TEST_F(CharacterModels, LoadAgainAfterLoadingWasStopped) {
    saveData.configData.SetVisiblePersonNum(1);
    const auto person = AddPerson(3);
    // Waits until the model has been requested, so that StopModels interrupts a load under way.
    // The manager must then request it again by itself.
    for (int i = 0; i < 1000 && person->modelLifeTime == 0; ++i)
        Run(1);
    loader.StopModels(); // cutscenes stop the loading of models
    for (int i = 0; i < 1000 && !person->IsModelReady(); ++i)
        Run(1);
    EXPECT_TRUE(person->IsModelReady());
}

TEST_F(CharacterModels, LoadEvenIfAnotherModelNeverDoes) {
    Run(60);
    const auto near = AddPerson(3), seen = AddPerson(5);
    for (int i = 0; i < 1000 && !(near->IsModelReady() && seen->IsModelReady()); ++i)
        Run(1);
    manager.DestroyModel(*near);
    // From here on the load of `near` doesn't finish. It holds up `other` at first, but at some
    // point between 300 and 900 frames loading moves on without it.
    const EndlessLoad load(near, loader);
    const auto other = AddPerson(4);
    Run(300);
    EXPECT_FALSE(other->IsModelReady()); // models are loaded in sequence
    Run(600);
    EXPECT_TRUE(other->IsModelReady() && seen->IsModelReady());
    EXPECT_FALSE(near->IsModelReady()); // a model that is still loading isn't requested again
    EXPECT_TRUE(loader.IsLoading(*near));
}

TEST_F(CharacterModels, LoadAtAnyDistanceDuringScripts) {
    saveData.configData.SetVisiblePersonNum(0);
    const auto far = AddPerson(40), near = AddPerson(3);
    // The script state makes the difference: with a limit of 0, the person 40 away is loaded and
    // the one 3 away isn't.
    far->state = CharacterStateId::Script;
    Run(400);
    EXPECT_TRUE(far->IsModelReady() && !near->IsModelReady());
}

TEST_F(CharacterModels, CollidingCharactersPushEachOther) {
    const auto a = AddPerson(0), b = AddPerson(0.3f);
    a->SetGravityFlag(false);
    b->SetGravityFlag(false);
    a->bodyHitLayer = b->bodyHitLayer = CharacterLayerMask::Always;
    a->bodyWeight = 3;
    b->bodyWeight = 1;
    manager.Update(loader, false);
    // The overlap is shared in inverse proportion to weight: `a` is three times as heavy and moves
    // a quarter of the way. If both sizes were 0.5, `way` would be 0.7, with `a` ending at -0.175
    // and `b` at 0.825, exactly 1 apart.
    const float way = a->bodySize + b->bodySize - 0.3f;
    EXPECT_NEAR(a->GetPosition().x, -way / 4, 0.001f);
    EXPECT_NEAR(b->GetPosition().x, 0.3f + way * 3 / 4, 0.001f);
}

TEST_F(CharacterModels, ManagerFindsCharactersByRole) {
    const auto partner = manager.AddLeaderCharacter({}, 0, kRill, nullptr, "Rill");
    // This enemy shares the leader's ID. The enemy lookups still find it, while GetUserOrEnemyById
    // prefers the leader.
    const auto enemy = manager.AddFieldEnemy({5, 0, 0}, 0, kMira, nullptr, "Wolf", true);
    manager.AddFieldEnemy({9, 0, 0}, 0, 12, nullptr, "Bear", true);
    EXPECT_EQ(manager.GetPlayer(), leader);
    EXPECT_EQ(manager.GetPartner(), partner);
    EXPECT_EQ(manager.GetEnemyById(kMira), enemy);
    EXPECT_EQ(manager.GetUserOrEnemyById(kMira), leader);
    EXPECT_EQ(manager.GetFieldEnemyNearest({}, 0.1f), enemy);
    // Moves the enemy from the field lookups to the battle ones; its ID stays the same.
    enemy->SetBattle();
    EXPECT_EQ(manager.GetBattleEnemyById(kMira), enemy);
    EXPECT_FALSE(manager.GetFieldEnemyById(kMira));
    manager.RemoveAllEnemy();
    EXPECT_FALSE(manager.IsExistFieldEnemy());
    manager.RemoveLeader();
    EXPECT_FALSE(manager.GetPlayer());
    // One of four characters is left: RemoveAllEnemy took both enemies, including the one in
    // battle, and RemoveLeader took the player but not the partner.
    EXPECT_EQ(manager.GetCharacterCount(), 1);
}

} // namespace
} // namespace game
