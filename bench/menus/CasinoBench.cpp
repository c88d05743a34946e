#include "field/director/FieldSceneDirector.h"
#include "menus/TimedPlayer.h"

#include <functional>

#include <benchmark/benchmark.h>

namespace game {
namespace {

// Opens and closes a casino game, which loads while the screen fades out.
void OpenCasinoGame(benchmark::State& state, const std::function<void(FieldSceneDirector& director)>& open,
                    std::string_view question) {
    TimedPlayer player;
    player.Walk();
    player.Begin();
    for (auto _ : state) {
        open(player.main->field->sceneDirector);
        if (!question.empty()) {
            player.AwaitMenu(question);
            state.counters["question"] = player.Take();
            player.PressOn(question);
        }
        player.AwaitMenu("やめる");
        state.counters["open"] = player.Take();
        player.PressOn("やめる");
        player.PressOn("はい");
        player.Await([&] { return player.IsWalking(); });
        player.Pass(60);
        state.counters["close"] = player.Take();
    }
}
#define CASINO_GAME(name, ...) BENCHMARK_CAPTURE(OpenCasinoGame, name, __VA_ARGS__)->Iterations(1)
CASINO_GAME(Blackjack, &FieldSceneDirector::TransitionBlackjackMode, "");
CASINO_GAME(Roulette, &FieldSceneDirector::TransitionRouletteMode, "");
CASINO_GAME(
    Slot, [](FieldSceneDirector& director) { director.TransitionSlotMode(1); }, "はい");

} // namespace
} // namespace game
