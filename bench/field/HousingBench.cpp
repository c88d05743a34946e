/*
 * Measures a furnished room, once while visiting it and once while editing it. Blocks are written
 * into the server's store and not into the running scene, so the room has to be entered again
 * after filling it. Both benchmarks therefore visit, fill and enter anew, by a second visit or
 * through the editor. The benchmark loop times the frames, while loading and the fit check are
 * timed separately with a steady clock.
 */
#include "data/player/SaveData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/graphics/Graphics.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "menus/TimedPlayer.h"
#include "server/game/Houses.h"

#include <chrono>

#include <benchmark/benchmark.h>

namespace game {
namespace {

class BenchRoom : public TimedPlayer {
public:
    void Enter() { Walk(); }
    void Visit() {
        FieldMain& field = *main->field;
        const std::int32_t playerId = field.fieldContext.saveData->GetPlayer().id;
        field.housingManager->StartHousingVisit(playerId);
        field.MapChangeForHousingRoom(playerId, 0, HousingUtility::ENTRANCE_PORTAL_ID);
        // On a second visit the condition below may still hold from the first one, so the player
        // must be seen leaving first.
        Await([&] { return !IsWalking(); });
        Await([&] { return IsWalking() && field.housingManager->IsVisitMode() && field.housingManager->IsReady(); });
    }
    void Fill(std::int32_t count) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        // Takes the player's first room, so one must exist in the store by now.
        const std::int64_t roomId = store.GetAll(server::roomShelf, playerId).begin()->first;
        server::Furniture blocks;
        constexpr std::int32_t oakWall = 5101, kinds = 5;
        for (std::int32_t i = 0; i < count; ++i) {
            blocks.objects.emplace_back().ObjectMstId = oakWall + i % kinds;
            // Nine columns, two apart, and 17 rows make 153 places per level, on four levels five
            // apart. Block 500 gets x = 5 * 2 + 1 = 11, y = 3 * 5 = 15 and z = 2 + 55 % 17 = 6.
            blocks.objects.back().ObjPosNumber = HousingUtility::GridPositionToObjPosNumber(
                {i % 9 * 2 + 1, i / 153 % 4 * 5, 2 + i / 9 % 17}, HousingGridPosition(HousingRoomSizeFlag::S));
        }
        store.Put(server::furnitureShelf, playerId, roomId, blocks);
    }
    void Edit() {
        FieldMain& field = *main->field;
        const std::int32_t playerId = field.fieldContext.saveData->GetPlayer().id;
        field.ExitHousingRoom();
        Wait([&] { return IsWalking() && !field.housingManager->IsActive(); });
        field.housingManager->StartHousingEdit(playerId);
        field.MapChangeForHousingRoom(playerId, 0, HousingUtility::ENTRANCE_PORTAL_ID);
        // GetRoom goes through housingEditMode, so it is evaluated only once edit mode runs.
        Wait([&] { return field.sceneList.IsHousingEditModeRun() && !GetRoom().dicBlockInstance.empty(); });
        driver->Frames(120);
    }
    HousingGeneralParameter& GetRoom() { return main->field->sceneList.housingEditMode->GetRoom(); }
    // Bypasses Pass, so these frames don't count for Take.
    void Draw() { driver->Frames(1); }
};

// A room with the given number of blocks of five kinds. Measures a frame, the loading time, the longest frame while
// loading, and what is rendered.
void DrawRoom(benchmark::State& state) {
    BenchRoom room;
    room.Enter();
    room.Visit();
    room.Fill(static_cast<std::int32_t>(state.range(0)));
    // Rendering goes off here and the longest frame starts from zero, so that enterWorstFrame
    // covers only the visit below.
    room.Begin();
    const auto begin = std::chrono::steady_clock::now();
    room.Visit();
    state.counters["enterSeconds"] = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    state.counters["enterWorstFrame"] = room.Take();
    engine::Graphics::SetScreenSeen(true);
    for (auto _ : state)
        room.Draw();
    state.counters["drawCalls"] = engine::Graphics::GetStatistics().drawCalls;
}
BENCHMARK(DrawRoom)->Arg(100)->Arg(1000)->Unit(benchmark::kMillisecond)->Iterations(50);

// A room in the editor. Measures a frame in which an object is placed and removed again, and how long it takes to check
// whether an object fits.
void EditRoom(benchmark::State& state) {
    BenchRoom bench;
    bench.Enter();
    bench.Visit();
    bench.Fill(static_cast<std::int32_t>(state.range(0)));
    bench.Edit();
    HousingGeneralParameter& room = bench.GetRoom();
    constexpr std::int32_t oakChair = 5110;
    for (auto _ : state) {
        // Undoing the placement at once keeps blocks from piling up over the iterations.
        room.CreateBlock(oakChair, {10, 19, 10}, 0);
        room.commandList.Undo(room);
        bench.Draw();
    }
    state.counters["drawCalls"] = engine::Graphics::GetStatistics().drawCalls;
    constexpr int times = 1'000'000;
    const auto begin = std::chrono::steady_clock::now();
    // Varies z from 0 to 19. DoNotOptimize keeps the compiler from dropping the unused results.
    for (int i = 0; i < times; ++i)
        benchmark::DoNotOptimize(room.editChecker.CheckLocatable({10, 19, i % 20}, {}));
    state.counters["fitNanoseconds"] =
        std::chrono::duration<double, std::nano>(std::chrono::steady_clock::now() - begin).count() / times;
}
BENCHMARK(EditRoom)->Arg(0)->Arg(1000)->Unit(benchmark::kMillisecond)->Iterations(50);

} // namespace
} // namespace game
