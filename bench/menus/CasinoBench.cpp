/*
 * Finds the longest frame while a casino game opens and while it closes. The game is started
 * through the scene director rather than by walking to it, and each Take ends one phase and begins
 * the next. With a question, the opening is split into two phases, before and after the answer.
 */
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/TimedPlayer.h"

#include <functional>
#include <optional>

#include <benchmark/benchmark.h>

namespace game {
namespace {

// Opens and closes a casino game, which loads while the screen fades out.
void OpenCasinoGame(benchmark::State& state, const std::function<void(FieldSceneDirector& director)>& open,
                    std::optional<Label> question) {
    TimedPlayer player;
    player.Walk();
    player.Begin();
    for (auto _ : state) {
        open(player.main->field->sceneDirector);
        // The awaited text is also the button that gets pressed.
        if (question) {
            player.AwaitMenu(*question);
            state.counters["question"] = player.Take();
            player.PressOn(*question);
        }
        player.AwaitMenu(CasinoMsgNo::CASINO_GAME_EXIT);
        state.counters["open"] = player.Take();
        player.PressOn(CasinoMsgNo::CASINO_GAME_EXIT);
        player.PressOn(CommonMsgNo::COMMON_MSG_ALERT_YES);
        player.Await([&] { return player.IsWalking(); });
        // These frames still belong to the closing phase, so a late stall counts too.
        player.Pass(60);
        state.counters["close"] = player.Take();
    }
}
#define CASINO_GAME(name, ...) BENCHMARK_CAPTURE(OpenCasinoGame, name, __VA_ARGS__)->Iterations(1)
CASINO_GAME(Blackjack, &FieldSceneDirector::TransitionBlackjackMode, std::nullopt);
CASINO_GAME(Roulette, &FieldSceneDirector::TransitionRouletteMode, std::nullopt);
CASINO_GAME(
    Slot, [](FieldSceneDirector& director) { director.TransitionSlotMode(1); }, CommonMsgNo::COMMON_MSG_ALERT_YES);

} // namespace
} // namespace game
