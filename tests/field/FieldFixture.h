#pragma once

#include "app/RunningGame.h"
#include "battle/BattleMain.h"
#include "character/runtime/Character.h"
#include "charcreate/QuickCreation.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "cutscene/CutsceneScriptLoadTask.h"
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

    // Waits until the condition holds. After a timeout, ends the test and reports the caller's line.
    template <class Condition>
    void Wait(Condition condition, int frames = 20'000, Label::Line line = Label::Line::current()) {
        if (!HoldsWithin(frames, condition))
            Fail("Timed out waiting for a condition", line);
    }
    template <class Condition>
    void Wait(Condition condition, Label::Line line) {
        Wait(condition, 20'000, line);
    }
    void Await(const Label& text) { // waits until the text is shown
        if (!HoldsWithin(20'000, [&] { return IsShown(text); }))
            Fail("Timed out waiting for " + text.Describe(), text.line);
    }
    void TapText(const Label& text) {
        Await(text);
        driver->Skip(30); // the menu may still be opening
        Settle();
        const auto place = FindText(text);
        if (!place)
            Fail(text.Describe() + " has disappeared", text.line);
        driver->Tap(*place);
    }
    // Returns a text of a table that only one tutorial or quest loads.
    std::string ReadText(const std::string& table, std::int32_t id) {
        return ReadText(CutsceneScriptLoadTask(GetTextPath(table + ".msg"), "", table + ".msg"), id);
    }
    std::string ReadCutscene(const std::string& cutscene, std::int32_t id) {
        const std::string pack = cutscene.substr(0, cutscene.find('_') + 1) + "cutscene_pack", name = cutscene + ".msg";
        return ReadText(CutsceneScriptLoadTask(GetTextPath(pack), GetTextPath(name), name), id);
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
        ASSERT_TRUE(std::ranges::any_of(
            lines, [&](const LogWindowMessage& each) { return each.msg.find(line) != std::string::npos; }));
    }

    // Passes the title, and for a new player the terms of use and character creation, until the player can walk.
    void Walk(Label::Line line = Label::Line::current()) { Enter(FieldState::WalkNormal, line); }
    void WalkInEnglish() {
        engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
        Walk();
        EXPECT_EQ(GetText(CommonMsgNo::COMMON_MSG_ALERT_YES), "Yes");
    }
    // Like `Walk()`, but until the field enters this state.
    void Enter(FieldState state, Label::Line line = Label::Line::current()) {
        GoOnUntil([&] { return main->field && main->field->GetState() == state; }, line);
        if (state != FieldState::WalkNormal)
            return;
        // When the player starts to walk, the client requests the gems and discards earlier requests of a test.
        driver->Skip(2);
        Wait([&] { return main->field->GetState() != FieldState::GetCoin; }, line);
    }
    template <class Condition>
    void GoOnUntil(Condition isThere, Label::Line line = Label::Line::current()) {
        RunUntil(GameMain::StateId::Title, line);
        for (int i = 0; i < 4000 && !isThere(); ++i) {
            if (i >= 2000)
                GiveTimeToLoad();
            const auto agree = FindText(CommonMsgNo::TITLE_MSG_AGREE_TERMS);
            if (main->settingManagerInLoading)
                GoOnSetting(*driver);
            else if (main->characterCreate)
                GoOnCreating(*main->characterCreate, *driver);
            else if (i % 20 == 0 && !main->field)
                driver->Tap(agree.value_or(engine::Vector2{640, 300}));
            SkipCutscene();
            Step();
        }
        if (!isThere())
            Fail("Timed out", line);
    }
    // Skips the cutscene by the back key. Does nothing if there is none, or if it is already being skipped.
    void SkipCutscene() {
        if (!main->field || !main->field->sceneList.IsCutsceneRun())
            return;
        driver->PressKey(engine::KeyCode::Escape);
        driver->Skip(20);
        if (const auto yes = FindText(CommonMsgNo::COMMON_MSG_ALERT_YES))
            driver->Tap(*yes);
    }
    bool IsWalking() const { return main->field && main->field->GetState() == FieldState::WalkNormal; }
    engine::Vector3 GetPlace() const { return main->field->leaderCharacter->GetPosition(); }

private:
    static std::string GetTextPath(const std::string& name) {
        return GlobalData::saveData->GetLanguagePath("messages/", name);
    }
    std::string ReadText(CutsceneScriptLoadTask&& file, std::int32_t id) {
        Wait([&] { return file.Update(); });
        Message texts;
        texts.Load(file.GetResource().get());
        return texts.GetMessage(id);
    }

    template <class Condition>
    bool HoldsWithin(int frames, Condition condition) {
        bool holds = condition(); // evaluated once per step, since `condition` may change the state
        for (int frame = 0; frame < frames && !holds; frame += 5) {
            if (frame >= frames / 2)
                GiveTimeToLoad();
            Step();
            holds = condition();
        }
        return holds;
    }

    // Returns the data folders of a player with a character. They are created once per process, or once for all
    // processes with the same BRIGHTMERE_PLAYER.
    static Beginning GetCreatedPlayer() {
        struct NewPlayer final : FieldFixture {
            NewPlayer() : FieldFixture(Beginning{}) {
                GoOnUntil([this] { return main->GetState() == GameMain::StateId::Field; });
                Quit();
                world.CatchUp();
            }
            void TestBody() override {}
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
