/*
 * Builds a battle through the test fixture, fills it up to eight fighters and times single steps
 * of the engine at 60 frames per second. AdvanceBattle passes its argument on as the choice
 * between idle and acting fighters, runs warm-up frames, then samples the allocation counter and
 * the clock around the measured loop. In the acting case, BattleBench::Frame first queues a strike
 * for each fighter at regular intervals, then advances the engine, so the strikes are handled
 * within the timed steps.
 */
#include "AllocationCount.h"
#include "battle/ActionData.h"
#include "battle/BattleFixture.h"
#include "character/avatar/CharacterAvatarData.h"
#include "core/const/BattleTypes.h"
#include "core/const/CharacterTypes.h"
#include "core/const/ParameterEffectType.h"
#include "data/player/HumanAvatarData.h"
#include "engine/graphics/Graphics.h"
#include "net/field/EntrantCharacter.h"
#include "world/tables/Ids.h"

#include <chrono>
#include <stdexcept>

#include <benchmark/benchmark.h>

namespace game {
namespace {

// Measures the client's frame time in a headless battle of eight fighters on the meadow, either idle or all acting,
// with the whole battle screen. This excludes the graphics driver. The percentage is that of a 60 Hz frame.
class BattleBench : public BattleFixture {
public:
    explicit BattleBench(bool fights) : _fights(fights) {
        Meet();
        // The setup below dereferences the battle and its current character, so a battle that
        // didn't start ends here with an exception.
        if (!battle || battle->GetState() != BattleState::Normal)
            throw std::runtime_error("The battle hasn't begun");
        // One copy of the player's own look is shared by the added fighters.
        const auto look = std::make_shared<HumanAvatarData>(*battle->currentCharacter->avatarData->GetHumanAvatar());
        // The loop ends only because each entrant raises the character count. IDs go up from
        // 900001 and serve as both the object and its parent.
        for (std::int32_t id = 900'001; battle->GetCharacterCount() < 8; ++id) {
            EntrantCharacter friendly;
            friendly.objectId = friendly.parentObjectId = id;
            friendly.objectType = ObjectType::User;
            friendly.name = "Friend";
            friendly.hitPoint = friendly.maxHitPoint = 1'000'000;
            friendly.avatarType = EntrantAvatarType::Human;
            friendly.avatarHuman = look;
            battle->EventEntrant(friendly);
        }
        driver->Skip(300); // until all fighters have arrived
        engine::Graphics::SetScreenSeen(false);
    }
    void TestBody() override {}

    void Frame() {
        // The counter advances only when fighting. Strikes fall on frames 0, 90, 180 and so on,
        // one and a half seconds apart.
        if (_fights && _frame++ % 90 == 0)
            for (const FighterPtr& each : battle->battleCharacters)
                Strike(*each);
        engine->Advance(1 / 60.f);
    }

private:
    void Strike(const Character& attacker) {
        // The negated flag asks for a target on the side opposite to the attacker.
        const FighterPtr target = FindFighter(battle->battleCharacters, !attacker.IsEnemy());
        const auto action = std::make_shared<ActionData>();
        action->originalActionResponse = action->actionResponse = ActionResponse::Success;
        action->attackerId = attacker.NetworkId();
        action->targetId = target->NetworkId();
        action->actionId = world::Strike;
        action->attackCount = 1;
        action->results.push_back(
            {.targetId = action->targetId, .effectInfos = {{.type = ParameterEffectType::Damage, .value2 = 20}}});
        battle->AddActionData(action);
    }

    bool _fights;
    int _frame = 0;
};

void AdvanceBattle(benchmark::State& state) {
    BattleBench bench(state.range(0) != 0);
    // With strikes on, the measured frames are 200 to 1199 and contain eleven volleys, at frames
    // 270 to 1170.
    for (int i = 0; i < 200; ++i)
        bench.Frame();
    const std::int64_t allocations = GetAllocationCount();
    const auto begin = std::chrono::steady_clock::now();
    for (auto _ : state)
        bench.Frame();
    const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - begin;
    const auto frames = static_cast<double>(state.iterations());
    state.counters["allocations"] = static_cast<double>(GetAllocationCount() - allocations) / frames;
    // A frame of 2 ms gives 0.002 * 60 * 100 = 12 percent.
    state.counters["percent"] = elapsed.count() / frames * 60 * 100;
}
BENCHMARK(AdvanceBattle)->ArgName("fight")->Arg(0)->Arg(1)->Iterations(1000)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
