#pragma once

#include "app/RunningGame.h"
#include "battle/BattleMain.h"
#include "character/runtime/Character.h"
#include "charcreate/QuickCreation.h"
#include "data/player/SaveData.h"
#include "engine/app/Screen.h"
#include "engine/input/KeyCode.h"
#include "engine/net/HttpRequest.h"
#include "net/GuestAccount.h"
#include "server/game/LocalWorld.h"
#include "title/QuickSettings.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <thread>
#include <utility>

#include <unistd.h>

namespace game {

// Runs the client in the sample world, with all services on this machine. By default the player already has a
// character, since creating one takes half of the time from the title to the field. With other settings, and for tests
// of new players, the device starts empty.
class FieldFixture : public RunningGame {
protected:
    struct Beginning { // the data folders of the device and of the services
        std::string phone, services;
    };
    using ChangeTables = std::function<void(MasterDatas& tables)>; // changes the server's tables

    explicit FieldFixture(bool hasLoginBonus = false, ChangeTables changeTables = {},
                          std::optional<DateTime> date = {}) // the server's date; default: now
        : FieldFixture(hasLoginBonus || changeTables || date ? Beginning{} : GetCreatedPlayer(), hasLoginBonus,
                       std::move(changeTables), date) {}
    explicit FieldFixture(const Beginning& beginning, bool hasLoginBonus = false, ChangeTables changeTables = {},
                          std::optional<DateTime> date = {})
        : RunningGame(beginning.phone),
          _hasLoginBonus(hasLoginBonus),
          _changeTables(std::move(changeTables)),
          _date(date),
          services(beginning.services) {
        engine::ServiceAddress::Set(world.GetUrl());
    }
    ~FieldFixture() override { Quit(); }

    template <class Condition>
    void Wait(Condition condition, int frames = 20'000) {
        bool holds = condition(); // evaluated once per step, since `condition` may change the state
        for (int frame = 0; frame < frames && !holds; frame += 5) {
            if (frame >= frames / 2)
                GiveTimeToLoad();
            Step();
            holds = condition();
        }
        ASSERT_TRUE(holds);
    }
    void TapText(std::string_view text) {
        Wait([&] { return driver->FindText(text).has_value(); });
        driver->Skip(30); // the menu may still be opening
        Settle();
        const auto place = driver->FindText(text);
        ASSERT_TRUE(place) << text;
        driver->Tap(*place);
    }
    // Coordinates start at the upper left, as in screenshots.
    void TapAt(float x, float y) {
        Settle();
        driver->Tap({x, static_cast<float>(engine::Screen::GetHeight()) - y});
    }
    void RunAway() {
        const BattleMain& battle = *main->field->sceneList.battle;
        TapAt(450, 655);
        Wait([&] { return battle.GetState() == BattleState::Escape; });
        // Don't wait until the player can walk, as the next battle may start immediately.
        Wait([&] { return battle.GetState() != BattleState::Escape && battle.GetState() != BattleState::Leave; });
    }
    // Waits until all requests have got their response and no menu is waiting, however busy the machine is.
    void Settle() {
        Settle([this] { driver->Skip(5); });
    }
    template <class Step>
    void Settle(Step step) {
        const auto isWaiting = [this] {
            const LegacyUIConnectingIcon* const icon = main->field ? main->field->fieldContext.connectingIcon : nullptr;
            return icon && icon->IsActive();
        };
        for (int i = 0; i < 3 || (i < 30 && isWaiting()); ++i) { // a response may cause another request
            world.CatchUp();
            step();
        }
    }

    // Types a line in the chat, and sends it with the Enter key.
    void Write(const std::string& line) {
        const auto& lines = main->field->fieldContext.saveData->chatLogMessages.records;
        main->field->fieldContext.uiLogWindowController->StartChatInput();
        driver->Skip(5);
        driver->Type(line + "\n");
        driver->Skip(30);
        ASSERT_TRUE(std::ranges::any_of(lines, [&](const LogWindowMessage& each) { return each.msg.ends_with(line); }));
    }

    // Passes the title, and for a new player the terms of use and character creation, until the player can walk.
    void Walk() { Enter(FieldState::WalkNormal); }
    void Enter(FieldState state) { // like `Walk()`, but until the field enters this state
        GoOnUntil([&] { return main->field && main->field->GetState() == state; });
        if (state != FieldState::WalkNormal)
            return;
        // When the player starts to walk, the client requests the gems and discards earlier requests of a test.
        driver->Skip(2);
        Wait([&] { return main->field->GetState() != FieldState::GetCoin; });
    }
    template <class Condition>
    void GoOnUntil(Condition isThere) {
        RunUntil(GameMain::StateId::Title);
        for (int i = 0; i < 4000 && !isThere(); ++i) {
            if (i >= 2000)
                GiveTimeToLoad();
            auto agree = driver->FindText("同意する");
            if (!agree)
                agree = driver->FindText("Agree");
            if (main->settingManagerInLoading)
                GoOnSetting(*driver);
            else if (main->characterCreate)
                GoOnCreating(*main->characterCreate, *driver);
            else if (i % 20 == 0 && !main->field)
                driver->Tap(agree.value_or(engine::Vector2{640, 300}));
            SkipCutscene();
            Step();
        }
        ASSERT_TRUE(isThere());
    }
    // Skips the cutscene by the back key. Does nothing if there is none, or if it is already being skipped.
    void SkipCutscene() {
        if (!main->field || !main->field->sceneList.IsCutsceneRun())
            return;
        driver->PressKey(engine::KeyCode::Escape);
        driver->Skip(20);
        auto yes = driver->FindText("はい");
        if (!yes)
            yes = driver->FindText("Yes");
        if (yes)
            driver->Tap(*yes);
    }
    bool IsWalking() const { return main->field && main->field->GetState() == FieldState::WalkNormal; }
    engine::Vector3 GetPlace() const { return main->field->leaderCharacter->GetPosition(); }

private:
    // Returns the data folders of a player with a character. They are created once per process, or once for all
    // processes with the same BRIGHTMERE_PLAYER.
    static Beginning GetCreatedPlayer() {
        struct NewPlayer final : FieldFixture {
            NewPlayer() : FieldFixture(Beginning{}) {
                GoOnUntil([this] { return isReady = main->GetState() == GameMain::StateId::Field; });
                Quit();
                world.CatchUp();
            }
            void TestBody() override {}
            bool isReady = false;
        };
        static const TempFolder own;
        static const std::string folder = [] {
            const char* const shared = std::getenv("BRIGHTMERE_PLAYER");
            const std::string place = shared ? shared : own / "player";
            if (std::filesystem::exists(place))
                return place;
            const NewPlayer player;
            const std::string copy = place + "." + std::to_string(getpid());
            std::filesystem::create_directory(copy);
            for (const auto& [from, to] :
                 {std::pair{player.home.Path(), "/phone"}, {player.services.Path(), "/services"}})
                std::filesystem::copy(from, copy + to, std::filesystem::copy_options::recursive);
            if (!player.isReady)
                return copy;
            std::error_code isThere; // set if another process has already stored the player
            std::filesystem::rename(copy, place, isThere);
            return place;
        }();
        return {folder + "/phone", folder + "/services"};
    }

    // Sleeps so that background loading can progress, as headless frames can pass faster than files load.
    static void GiveTimeToLoad() { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }

    // Advances the client, and gives the services time once per second of game time. Otherwise the client would assume
    // on a busy machine that the connection is lost.
    void Step() {
        driver->Skip(5);
        if (++_steps % 12 != 0) // once per second of game time
            return;
        engine::Http::Wait(0.5f);
        world.CatchUp();
    }

    int _steps = 0;
    const bool _hasLoginBonus;
    const ChangeTables _changeTables;
    const std::optional<DateTime> _date;

protected:
    TempFolder services;
    server::LocalWorld world{{.assets = engine::Paths::GetData() + "/../world/assets",
                              .data = services.Path(),
                              .addRows = _changeTables,
                              .hasLoginBonus = _hasLoginBonus,
                              .armsNewPlayers = false, // tests choose the equipment themselves
                              .clock = GameClock::Get,
                              .date = _date,
                              .findGuest = FindGuestAccount}};
};

} // namespace game
