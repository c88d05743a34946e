/*
 * Measures two loads on the field: a running crowd and repeated map changes. Both use one subclass
 * of the timed player, which enters the field, switches rendering off and then steps the game
 * frame by frame. The crowd case reports time and allocations per frame, the map case also the
 * longest frame and the growth of the heap. Each runs unmeasured rounds first, so that one-time
 * work stays out of the figures.
 */
#include "AllocationCount.h"
#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/ConfigData.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Graphics.h"
#include "menus/TimedPlayer.h"

#include <algorithm>

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace game {
namespace {

class BenchField : public TimedPlayer {
public:
    void Enter() {
        Walk();
        Begin();
    }

    // Adds other players with the same appearance as this one, who run up and down nearby.
    void AddPlayers(int count) {
        ConfigData& config = GlobalData::saveData->configData;
        config.SetVisiblePersonNum(count);
        const auto look = std::make_shared<HumanAvatarData>(GlobalData::saveData->GetPlayer().humanAvatar);
        CharacterManager& characters = *main->field->fieldContext.characterManager;
        for (int i = 0; i < count; ++i) {
            // Rows of ten, 0.8 apart, with x from -4 to 3.2. Player 23 gets an offset of -1.6 in x
            // and 1.6 in z.
            const engine::Vector3 place = GetPlace() + engine::Vector3{i % 10 * 0.8f - 4, 0, i / 10 * 0.8f};
            _others.push_back(characters.AddPerson(place, 0, 900'000 + i,
                                                   std::make_shared<CharacterHumanAvatarData>(look),
                                                   "Neighbour " + std::to_string(i)));
            _places.push_back(place);
        }
        // With a count of 0 this holds at once.
        Wait([&] { return std::ranges::all_of(_others, [](const auto& other) { return other->IsModelReady(); }); });
    }
    void Advance() {
        // Every 60 calls the players with even indices get a new target, counted from their stored
        // starting place so that they don't drift: 3 away at call 60, back at call 120.
        if (++_frame % 60 == 0)
            for (std::size_t i = 0; i < _others.size(); i += 2) {
                _others[i]->InputNextStatus(_places[i] + engine::Vector3{0, 0, _frame % 120 ? 3.f : 0.f},
                                            engine::Quaternion());
                _others[i]->SetNextMotion(CharacterMotionStateType::Run);
            }
        driver->Frames(1);
    }

    void Travel(std::int32_t map, engine::Vector3 place) {
        main->field->MapChangeForEvent(map, place, 0);
        // Await returns at once if its condition already holds, so these frames give the change
        // time to begin before IsWalking is asked.
        Pass(10);
        Await([&] { return IsWalking(); });
        Pass(30);
    }

private:
    std::vector<std::shared_ptr<Character>> _others;
    std::vector<engine::Vector3> _places;
    int _frame = 0;
};

// The village with the whole field screen and the given number of other players, half of whom run. Excludes rendering.
void UpdateField(benchmark::State& state) {
    BenchField field;
    field.Enter();
    field.AddPlayers(static_cast<int>(state.range(0)));
    // These frames hold five changes of target, the 600 measured ones ten.
    for (int i = 0; i < 300; ++i)
        field.Advance();
    const std::int64_t before = GetAllocationCount();
    for (auto _ : state)
        field.Advance();
    state.counters["allocations"] =
        static_cast<double>(GetAllocationCount() - before) / static_cast<double>(state.iterations());
}
BENCHMARK(UpdateField)->Arg(0)->Arg(60)->Unit(benchmark::kMicrosecond)->Iterations(600);

// Warps to the meadow and back repeatedly, with and without rendering. Memory use should stay constant.
void ChangeMaps(benchmark::State& state) {
    BenchField field;
    field.Enter();
    // Has to follow Enter, as Begin switches rendering off.
    engine::Graphics::SetScreenSeen(state.range(0) != 0);
    const auto travel = [&] {
        field.Travel(122, {-19, 0.1f, 14});
        field.Travel(121, {0, 0.1f, 0});
    };
    for (int i = 0; i < 5; ++i)
        travel();
    const auto before = mallinfo2().uordblks;
    field.Take();
    for (auto _ : state)
        travel();
    state.counters["longest frame, ms"] = field.Take();
    // Converted before subtracting, since the unsigned values would wrap around if the heap
    // shrank.
    state.counters["bytes more"] = static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before);
}
BENCHMARK(ChangeMaps)->ArgName("drawn")->Arg(0)->Iterations(50)->Unit(benchmark::kMillisecond);
BENCHMARK(ChangeMaps)->ArgName("drawn")->Arg(1)->Iterations(2)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
