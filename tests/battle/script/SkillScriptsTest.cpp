/*
 * Plays the sample world's skill scripts in a running battle, without waiting for a server to use
 * the skills. MakeAction builds an action for a skill, Report gives the battle a copy of it, and
 * Run or Pass lets frames go by while the script plays. Play follows a skill from its warning to
 * its result, and CallAll calls a script's functions directly. CountEffects watches the scene
 * instead, to see whether the settings hide effects. The battle comes from Meet, which each test
 * calls first.
 */
#include "app/GlobalData.h"
#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleFixture.h"
#include "battle/BattleStatus.h"
#include "battle/script/SkillScriptCache.h"
#include "battle/script/SkillScriptPlayer.h"
#include "battle/ui/UIBattle.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/SceneConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterCardData.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/effect/AnimatorEffect.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <cstddef>
#include <cstdlib>
#include <string>

namespace game {
namespace {

class SkillScriptsTest : public BattleFixture {
protected:
    // Sides are relative to the attacker: for an enemy that attacks, the player's party are the
    // enemies. Skills for all take the whole side, the others only its first character, and
    // FriendMy takes just the attacker. FriendPartner may also yield the attacker, if it comes
    // first in the list.
    std::vector<FighterPtr> GetTargets(const SkillData& skill, const FighterPtr& attacker) const {
        const bool isForFriends = skill.selectType == SelectType::FriendMy ||
                                  skill.selectType == SelectType::FriendPartner ||
                                  skill.selectType == SelectType::FriendOverall;
        const bool isForAll =
            skill.selectType == SelectType::EnemyOverall || skill.selectType == SelectType::FriendOverall;
        std::vector<FighterPtr> targets;
        for (const FighterPtr& each : battle->battleCharacters)
            if (skill.selectType == SelectType::FriendMy ? each == attacker
                                                         : (each->IsEnemy() == attacker->IsEnemy()) == isForFriends)
                if (isForAll || targets.empty())
                    targets.push_back(each);
        return targets;
    }
    // Builds an action as the server sends it. Every target loses or gains a single hit point.
    std::shared_ptr<ActionData> MakeAction(const SkillData& skill, const FighterPtr& attacker) const {
        const auto action = std::make_shared<ActionData>();
        action->attackerId = attacker->NetworkId();
        action->actionId = skill.id;
        action->attackCount = 1;
        for (const FighterPtr& target : GetTargets(skill, attacker)) {
            // Skills that neither damage nor heal still get a result for each target, but of type
            // None, which changes no hit points.
            const ParameterEffectType type = skill.IsDamageEffect() ? ParameterEffectType::Damage
                                             : skill.showSkillCategory == ShowSkillCategory::Heal
                                                 ? ParameterEffectType::AddCureHitPoint
                                                 : ParameterEffectType::None;
            action->results.push_back({.targetId = target->NetworkId(), .effectInfos = {{.type = type, .value1 = 1}}});
        }
        // Needs at least one target, as front() of an empty list is undefined.
        action->targetId = action->results.front().targetId;
        return action;
    }
    void Report(const ActionData& action, ActionResponse response) {
        // The battle gets a copy, so the caller can report the same action twice with different
        // responses. A warning comes before anything has happened, hence without results.
        const auto copy = std::make_shared<ActionData>(action);
        copy->originalActionResponse = copy->actionResponse = response;
        if (response == ActionResponse::AttackWarining)
            copy->results.clear();
        battle->AddActionData(copy);
        // Shared with the battle, so that Play can see afterwards which effects the script has
        // applied.
        last = copy;
    }
    void Pass(int count) { // advances without rendering, as there are many skills
        // Stays off after this call. Run switches it on for a single frame whenever it takes a
        // picture.
        engine::Graphics::SetScreenSeen(false);
        driver->Frames(count);
    }
    // Saves screenshots in the folder that BRIGHTMERE_PICTURES names, if it is set.
    void Run(const std::string& name, float seconds) {
        const char* const folder = std::getenv("BRIGHTMERE_PICTURES");
        const int first = frames;
        // Ends after the given seconds or as soon as no action is left, but the first six frames
        // always pass if the time isn't zero, since the action may not have begun yet.
        for (; frames - first < seconds * 60 && (frames == first || !battle->actionController->IsEmptyAction());
             frames += 6) {
            Pass(6);
            // Takes a picture in every second round, thus every 12 frames. Adding 100 to the
            // number keeps the names at three digits, such as 100, 102 and 104, so that they sort
            // in order.
            if (!folder || (frames / 6) % 2 != 0)
                continue;
            engine::Graphics::SetScreenSeen(true);
            driver->Frames(1);
            driver->Picture(folder + ("/" + name) + "_" + std::to_string(100 + frames / 6) + ".png");
        }
    }
    // Moves the camera as when the player has selected a skill.
    void ShowChoice(const ActionData& action) const {
        CameraBattle& camera = CameraManager::GetCameraBattle();
        engine::Vector3 sum;
        for (const ActionResultData& result : action.results)
            sum += battle->GetCharacterById(result.targetId)->GetPosition();
        // A skill that the attacker uses on itself has no second point to look at. Otherwise the
        // camera gets the middle of all targets' positions.
        if (action.targetId == action.attackerId && action.results.size() == 1)
            camera.StartCutinForFixedBust(battle->currentCharacter, 60);
        else
            camera.StartCutinForFixed(battle->currentCharacter->GetPosition(),
                                      sum / static_cast<float>(action.results.size()), 60);
    }
    void Play(const SkillData& skill) {
        SCOPED_TRACE(skill.effectScriptName);
        // Skills with ids from Bonk on belong to enemies, so the first enemy uses them.
        const FighterPtr attacker =
            skill.id >= world::Bonk ? FindFighter(battle->battleCharacters, true) : battle->currentCharacter;
        const std::shared_ptr<ActionData> action = MakeAction(skill, attacker);
        frames = 0;
        if (!attacker->IsEnemy())
            ShowChoice(*action);
        Report(*action, ActionResponse::AttackWarining);
        Run(skill.effectScriptName, skill.GetCastTime());
        // Waits for the rest of the cast time, as Run may stop early. With 1.5 seconds and nothing
        // shown, Run ends after 6 frames and 84 of the 90 remain. Without a cast time it is one
        // frame.
        Pass(std::max(static_cast<int>(skill.GetCastTime() * 60) - frames, 1));
        Report(*action, ActionResponse::Success);
        Run(skill.effectScriptName, 10);
        EXPECT_TRUE(battle->actionController->IsEmptyAction());
        EXPECT_TRUE(CameraManager::IsBattleCamera());
        EXPECT_TRUE(CameraManager::IsCullingMask(LayerNumber::MapMask));
        EXPECT_FALSE(attacker->skillScriptExecute);
        // By the end, the script must have applied each result. Those of type None have nothing to
        // apply.
        for (const ActionResultData& result : last->results) {
            const ParameterEffectInfo& info = result.effectInfos[0];
            EXPECT_TRUE(info.actionSynced || info.type == ParameterEffectType::None);
        }
        ExpectTheServersHitPoints();
        Pass(60);
    }
    // The hit points that a character shows must have caught up with those in its battle status,
    // which follow the reported results.
    void ExpectTheServersHitPoints() const {
        for (const FighterPtr& each : battle->battleCharacters)
            EXPECT_EQ(each->hitPoint, each->battleContext->battleStatus->currentHitPoint);
    }
    // Calls all functions of a script, including those for dodging and for the end of a projectile's flight.
    void CallAll(SkillScriptCache& cache, const std::string& script) {
        SkillScriptPlayer player(*battle);
        player.Init({battle->currentCharacter->NetworkId()},
                    {FindFighter(battle->battleCharacters, true)->NetworkId()});
        ASSERT_TRUE(player.LoadScript(cache, script));
        // The script may take some frames to become ready. The wait is limited to 100, so a script
        // that never does fails at the last check instead of hanging the test.
        for (int i = 0; i < 100 && !player.IsScriptReady(); ++i)
            Pass(1);
        player.StartSkill();
        player.ArriveAll();
        player.ArriveEffect(1, 0.5f);
        player.SufferDamage();
        player.AvoidSuccess();
        player.GuardSuccess();
        EXPECT_TRUE(player.IsScriptReady()) << script;
    }

    // Returns the highest number of effects that a skill shows at once. Effects that existed before don't count.
    std::ptrdiff_t CountEffects(const SkillData& skill, const FighterPtr& attacker) {
        const auto count = [] {
            // The lambda's parameter is generic, so the template keyword is needed for the
            // compiler to read GetComponent as a template.
            return std::ranges::count_if(engine::SceneTree::GetRoots(), [](const auto& root) {
                return root->GetLayer() == LayerNumber::Effect && root->template GetComponent<AnimatorEffect>();
            });
        };
        const std::ptrdiff_t before = count();
        std::ptrdiff_t most = before;
        Report(*MakeAction(skill, attacker), ActionResponse::Success);
        // Looks every two frames and keeps the maximum, because effects come and go while the
        // skill plays.
        do {
            Pass(2);
            most = std::max(most, count());
        } while (!battle->actionController->IsEmptyAction());
        // Gives the effects time to vanish, so that they aren't part of the next call's starting
        // number.
        Pass(120);
        return most - before;
    }

    std::shared_ptr<ActionData> last;
    int frames = 0;
};

TEST_F(SkillScriptsTest, PlaysEverySkillScriptOfTheSampleWorld) {
    Meet();
    SkillScriptCache cache;
    cache.LoadScriptPack(*GlobalData::battleResource);
    // Called by itself, as it is a script of the cache and not taken from a skill's record.
    CallAll(cache, SkillScriptCache::GuardScriptName);
    const char* const only = std::getenv("BRIGHTMERE_SKILL"); // to test a single skill's script
    for (const SkillData& skill : main->field->fieldContext.masterDatas->masterCardData->records) {
        // Searches for the skill's name within the variable, not the reverse. It can therefore
        // hold several names, but a name that is part of another one also matches.
        if (skill.effectScriptName.empty() ||
            (only && std::string(only).find(skill.effectScriptName) == std::string::npos))
            continue;
        CallAll(cache, skill.effectScriptName);
        Play(skill);
    }
    cache.Destroy();
}

TEST_F(SkillScriptsTest, HidesSkillEffectsDisabledInSettings) {
    Meet();
    ConfigData& config = GlobalData::saveData->configData;
    const auto& skills = *main->field->fieldContext.masterDatas->masterCardData;
    const auto expect = [&](bool own, bool enemies) {
        EXPECT_EQ(CountEffects(*skills.GetById(world::Ember), battle->currentCharacter) > 0, own);
        EXPECT_EQ(CountEffects(*skills.GetById(world::Bonk), FindFighter(battle->battleCharacters, true)) > 0, enemies);
    };
    // Shows that both skills have visible effects at all. Without this, the expectations of hidden
    // effects below would prove nothing.
    expect(true, true);
    config.SetBattleEffectVisibleForParty(false);
    expect(false, true);
    config.SetBattleEffectVisibleForParty(true);
    config.SetBattleEffectVisibleForEnemy(false);
    expect(true, false);
    config.SetBattleEffectVisibleForEnemy(true);
    // Both separate settings are on again here, so this one must override them.
    config.SetBattleEffectVisible(false);
    expect(false, false);
}

} // namespace
} // namespace game
