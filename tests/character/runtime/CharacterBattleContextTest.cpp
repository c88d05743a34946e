/*
 * Checks how a character behaves in battle: how it approaches a target, steps back for a ranged
 * skill, guards and idles. Fight puts a character into the battle state with the motions this
 * needs. The tests then set targets or buffs and let Run pass the time in which the battle context
 * reacts.
 */
#include "battle/ActionData.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterFixture.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/ParameterEffectType.h"
#include "field/FieldContext.h"

namespace game {
namespace {

using Group = AnimationGroupConstant;
using MotionState = CharacterMotionStateType;

class CharacterBattleContextTest : public CharacterFixture {
protected:
    // The model must come before the motions, because AddMotion puts its clip into the model's
    // animation. The position also becomes the character's place in battle, to which it returns
    // after an approach. The step back and the end of the guard play once, the other motions loop.
    std::shared_ptr<Character> Fight(CharacterType type, std::int32_t id, engine::Vector3 position) {
        const auto character = Add(type, id, position);
        character->InitBattleContext();
        character->battleContext->battle = &battle;
        character->battleContext->SetOrgPosition(position);
        character->SetGravityFlag(false); // the test has no ground
        AddModel(*character);
        for (const std::int32_t motion : {Group::ANIM_BATTLE_STEP_BACK, Group::ANIM_BATTLE_DEFENSE_END})
            AddMotion(*character, motion);
        for (const std::int32_t motion :
             {Group::ANIM_BATTLE_IDLE, Group::ANIM_BATTLE_RUN, Group::ANIM_BATTLE_STEP_RIGHT,
              Group::ANIM_BATTLE_STEP_LEFT, Group::ANIM_BATTLE_DEFENSE_LOOP})
            AddMotion(*character, motion, true);
        character->state = CharacterStateId::Battle;
        return character;
    }

    FieldContext context;
    BattleMain battle{context};
};

TEST_F(CharacterBattleContextTest, WalksToTheSelectedTarget) {
    const auto hero = Fight(CharacterType::Player, PlayerId, {}), enemy = Fight(CharacterType::Enemy, 20, {0, 0, 5});
    // A character can't be its own target to look at, so it isn't ready yet.
    hero->battleContext->SetTarget(hero);
    EXPECT_FALSE(hero->battleContext->IsLookAtReady());
    hero->battleContext->SetTarget(enemy);
    Frame();
    EXPECT_TRUE(hero->IsNextMotionState(MotionState::RunBattle));
    Run(1.5f);
    EXPECT_NEAR(hero->GetPosition().z, 4, 0.4f); // stops at a distance of 1, the sum of both characters' radii
    Run(20);
    EXPECT_LT(Length(hero->GetPosition()), 1.2f) << "it goes back to its place";

    enemy->Destroy();
    EXPECT_FALSE(hero->battleContext->IsLookAtReady());
    Run(5); // must not access the destroyed target
}

TEST_F(CharacterBattleContextTest, StepsBackOnlyWithinTheBattleArea) {
    const auto archer = Fight(CharacterType::Person, 9, {}), enemy = Fight(CharacterType::Enemy, 20, {0, 0, 2});
    CharacterBattleContext& stance = *archer->battleContext;
    enemy->battleContext->battleHitArea = 5;
    stance.battleHitArea = 2; // the minimum distance is 4: both hit areas (7) minus the length of a step back (3)
    EXPECT_FALSE(stance.SkillMoveFarAttackPositionData(enemy, 0));
    EXPECT_TRUE(archer->IsNextMotionState(MotionState::StepBack));
    EXPECT_EQ(archer->GetNextPosition(), (engine::Vector3{0, 0, -3}));
    // The distance is now 4.1, just above the minimum, so the archer is ready where it stands.
    archer->SetPosition({0, 0, -2.1f});
    EXPECT_TRUE(stance.SkillMoveFarAttackPositionData(enemy, 0));

    archer->SetPosition({});
    // A step back to z = -3 would end 7.5 away from this centre, compared with 3 from the one
    // before.
    battle.encountPosition = {0, 0, 4.5f}; // a step back would now leave the battle area
    EXPECT_TRUE(stance.SkillMoveFarAttackPositionData(enemy, 0));
    battle.encountPosition = {};
    EXPECT_TRUE(stance.SkillMoveFarAttackPositionData(nullptr, 2.1f)) << "nobody waits for a target that is gone";
}

TEST_F(CharacterBattleContextTest, GuardMotionEndsWithDefenceStance) {
    const auto hero = Fight(CharacterType::Player, PlayerId, {});
    ParameterEffectInfo stance;
    stance.type = ParameterEffectType::DefenseStance;
    stance.value2 = 1000; // milliseconds
    hero->battleContext->battleStatus->buffStatus.AddStatus(BattleStatusEffectRemoveType::Time, 1, stance);
    hero->SetNextMotion(MotionState::DefenseLoop);
    Run(0.5f);
    EXPECT_TRUE(hero->battleContext->IsGuard());
    battle.allStop = true; // another character's skill stops time
    Run(2);
    EXPECT_TRUE(hero->IsMotionState(MotionState::DefenseLoop));
    battle.allStop = false;
    // The stance has used up 0.5 s and stood still during the stop, so it ends 0.5 s into this
    // run. The other 0.25 s lie within the one-second end motion, which is why DefenseEnd is still
    // playing.
    Run(0.75f);
    EXPECT_FALSE(hero->battleContext->IsGuard());
    EXPECT_TRUE(hero->IsMotionState(MotionState::DefenseEnd));
}

TEST_F(CharacterBattleContextTest, ImmobileEnemyStaysInPlace) {
    const auto tree = Fight(CharacterType::Enemy, 20, {}), imp = Fight(CharacterType::Enemy, 21, {5, 0, 0});
    tree->battleContext->moveEnabled = false;
    float farthest = 0;
    for (int second = 0; second < 60; ++second) {
        Run(1);
        EXPECT_EQ(tree->GetPosition(), engine::Vector3{});
        // Measured from the imp's own starting place. The imp shows that an idle enemy does move
        // about, within 1.1 of its place, so the tree's exact zero is due to moveEnabled.
        farthest = std::max(farthest, Length(imp->GetPosition() - engine::Vector3{5, 0, 0}));
    }
    EXPECT_GT(farthest, 0.1f);
    EXPECT_LT(farthest, 1.1f);
}

} // namespace
} // namespace game
