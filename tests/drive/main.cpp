/*
 * Runs the game client without a window, by default together with its own services, and feeds it
 * the lines of standard input. Session splits a line into a command and its arguments, picks the
 * matching entry of a table and calls its function, which acts on the client through the driver
 * and advances frames until the effect is there. Random play passes its steps through the same Run
 * method and logs them, so a log can be replayed as input. Fault switches are shared between the
 * commands, which set them, and the callbacks of the services, which read them. A run that can't
 * get back to the field throws, which ends the program with status 1.
 */
#include "SoundRecorder.h"
#include "app/GameClock.h"
#include "app/GameMain.h"
#include "app/Label.h"
#include "battle/BattleMain.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "charcreate/QuickCreation.h"
#include "core/asset/AssetManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/rules/housing/HousingUtility.h"
#include "drive/Neighbour.h"
#include "drive/RandomPlayer.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/app/Screen.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Graphics.h"
#include "engine/input/KeyCode.h"
#include "engine/net/RealtimePeer.h"
#include "engine/net/ServiceAddress.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldMain.h"
#include "field/FieldMenus.h"
#include "field/FieldState.h"
#include "field/IdlePlayer.h"
#include "field/StuckSpotSearch.h"
#include "field/housing/HousingManager.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "net/DelayedEvents.h"
#include "net/EventFuzzer.h"
#include "net/HttpProxy.h"
#include "net/NetworkCommandBuffer.h"
#include "net/NetworkSimulator.h"
#include "net/Outages.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/LocalWorld.h"
#include "title/QuickSettings.h"
#include "ui/TextFaults.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <chrono>
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <ctime>
#include <deque>
#include <exception>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <iterator>
#include <map>
#include <memory>
#include <mutex>
#include <numeric>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

#include <malloc.h>

// Runs the client headlessly by commands, one per line, so that developers can try and inspect its screens.

namespace {

void Apply(game::FieldMain& field, std::int32_t groupContent) { // applies for group content, as the group menu does
    field.fieldContext.sendBuffer->SendGroupFinderEntryApply(groupContent);
    // Begin reads this list afterwards to see whether the player is still waiting for a group.
    field.others->groupFinderInfoList.SetContentInfo(groupContent, game::GroupFinderState::WaitGroupMember, 1);
}

// Activities that don't start in a menu, by their command.
using BeginAdventure = void (*)(game::FieldMain& field);
// The functions expect a player who can walk; Begin checks this. Wander goes through the map in
// the order of its keys, starting at an entry that depends on the seed.
const std::map<std::string, BeginAdventure> adventures{
    {"battle",
     [](game::FieldMain& field) {
         field.StartBattleWithCatch(world::Pufflings, field.leaderCharacter->GetPosition());
     }},
    {"dungeon", [](game::FieldMain& field) { Apply(field, world::LanternWalk); }},
    {"contest", [](game::FieldMain& field) { Apply(field, world::TumbleCup); }},
    {"house",
     [](game::FieldMain& field) {
         // The player's own ID makes this the player's own house.
         field.MapChangeForHousingRoom(field.fieldContext.saveData->GetPlayer().id, 0,
                                       game::HousingUtility::ENTRANCE_PORTAL_ID);
     }},
    {"hall",
     [](game::FieldMain& field) {
         field.MapChangeForEvent(world::GardenHall, {0, 0.02f, 6}, 180);
     }},
    {"cards", [](game::FieldMain& field) { field.sceneDirector.TransitionZephCardBattleInviteMode(7, "Tom"); }},
    {"trade", [](game::FieldMain& field) { field.sceneDirector.TransitionTradeOPCMenuMode(false, 7, "Tom"); }},
    {"duel", [](game::FieldMain& field) { field.sceneDirector.TransitionDuelMenuMode(true, 7, "Tom"); }},
    {"furnish",
     [](game::FieldMain& field) {
         // Does nothing where housing isn't active, so `begin furnish` has an effect only after
         // `begin house` or the like.
         if (field.housingManager->IsActive())
             field.sceneDirector.TransitionHousingEditMode();
     }},
};

// Measures the main thread's CPU time per frame, however busy the machine is.
class FrameTimes final : public engine::Component {
public:
    // Stores the CPU time since the previous update, so a value covers the rest of the last frame
    // and the start of this one. With readings of 1200.5 and 1208, it adds 7.5. The first value of
    // a run counts from the start of the thread, as `_last` is still 0.
    void OnUpdate() override {
        timespec now{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
        const double time = static_cast<double>(now.tv_sec) * 1000 + static_cast<double>(now.tv_nsec) / 1e6;
        milliseconds.push_back(time - std::exchange(_last, time));
    }
    // Grows by one value per frame until Measure clears it.
    std::vector<double> milliseconds;

private:
    double _last = 0;
};

// Fuzzes or delays the server's events, or withholds them while a hanging server is simulated. Runs on the server's
// thread.
class Lies {
public:
    // Replaces a fuzzer that is already running, so the new seed takes effect at once.
    void Begin(std::uint32_t seed) {
        const std::lock_guard lock(_mutex);
        _liar.emplace(seed);
    }
    void End() {
        const std::lock_guard lock(_mutex);
        _liar.reset();
    }
    // Ending the hang sends nothing by itself: the held events leave together with the next event
    // that the server produces.
    void SetHangs(bool hangs) {
        const std::lock_guard lock(_mutex);
        _hangs = hangs;
    }
    // Has no effect while the fuzzer is active, as Distort applies one or the other.
    void SetDelay(double seconds) { // in game time
        const std::lock_guard lock(_mutex);
        _delay = seconds;
    }
    // Returns what the client shall receive in place of this event: nothing, the event, or
    // several. If A and B arrive during a hang and C after it, the first two calls return nothing
    // and the third returns A, B and C in this order.
    std::vector<game::EventFuzzer::Bytes> Distort(const game::EventFuzzer::Bytes& event) {
        const std::lock_guard lock(_mutex);
        // The backlog is checked too, so that the first event after a hang can't overtake those
        // that were held.
        if (_hangs || !_untold.empty()) {
            if (static_cast<game::EventCode>(event.at(0)) == game::EventCode::Login)
                _untold.clear(); // these events belong to a lost connection
            _untold.push_back(event);
            // The exchange empties the backlog, after which events take the normal path again.
            return _hangs ? std::vector<game::EventFuzzer::Bytes>() : std::exchange(_untold, {});
        }
        return _liar ? _liar->Distort(event) : _delayed.Pass(event, _delay);
    }

private:
    // Guards all members below, as commands change them on the main thread while the server's
    // thread is in Distort.
    std::mutex _mutex;
    std::optional<game::EventFuzzer> _liar;
    bool _hangs = false;
    double _delay = 0;
    game::DelayedEvents _delayed;
    std::vector<game::EventFuzzer::Bytes> _untold; // events that are held back while the server hangs
};

// Carries out commands one at a time on the main thread. It keeps references to the engine, the
// game and the fault switches, so they must outlive it; main declares them first for this reason.
class Session {
public:
    // `way` and `world` are null if the services run in another process.
    Session(engine::Engine& engine, game::GameMain& main, std::string folder, game::NetworkSimulator* way,
            server::LocalWorld* world, Lies& lies, game::Outages& outages)
        : _engine(engine),
          _driver(engine),
          _main(main),
          _times(main.GetObject().AddComponent<FrameTimes>()),
          _recorder(main.GetObject().AddComponent<SoundRecorder>()),
          _folder(std::move(folder)),
          _way(way),
          _world(world),
          _lies(lies),
          _outages(outages) {
        // Nothing is recorded until the command `hear` asks for it.
        _recorder.isRecording = false;
    }

    // Also the entry for random play and for `time`, which pass commands of their own. For "drag
    // 1,2 3,4 5" the command is "drag" and the rest "1,2 3,4 5"; blanks before the rest are
    // dropped, those within or after it are kept. Empty lines and lines that start with # do
    // nothing, so scripts can have comments.
    void Run(const std::string& line) {
        std::istringstream words(line);
        std::string command, rest;
        words >> command >> std::ws;
        std::getline(words, rest);
        if (command == "help")
            PrintUsage(stdout);
        else if (!command.empty() && command[0] != '#' && !Execute(command, rest))
            std::printf("Unknown command, or invalid arguments: %s. List the commands with `help`.\n", line.c_str());
        // Output to a pipe or file is buffered, and would be lost if a later command crashed the
        // client.
        std::fflush(stdout);
    }

    // Static, as main prints the usage before there is a session.
    static void PrintUsage(std::FILE* file) {
        std::fputs(
            "Usage: drive FOLDER [SERVICES] <commands\n"
            "Plays the game headlessly, with the device's files in FOLDER, and with its own services or those at "
            "the URL SERVICES.\n"
            "A new player is named after the folder. Commands, one per line:\n",
            file);
        constexpr int column = 23; // where the help starts
        for (const Command& command : commands) {
            if (command.help.empty()) {
                std::fprintf(file, "%s\n", command.name.c_str());
                continue;
            }
            std::string text = "  " + command.name + (command.arguments.empty() ? "" : " ") + command.arguments + "  ";
            // Pads short commands to the help's column: "  go MAP X,Z  " has 14 characters and
            // gets 9 more. Longer ones keep their two blanks and push the help to the right.
            text.resize(std::max<std::size_t>(text.size(), column), ' ');
            // Indents the lines after a line break, so that they line up with the first line of
            // the help.
            for (const char c : command.help)
                text += c == '\n' ? c + std::string(column, ' ') : std::string(1, c);
            std::fprintf(file, "%s\n", text.c_str());
        }
    }

private:
    // Execute fills in everything before it knows what the command uses; a function reads just the
    // members that suit its format.
    struct Arguments {
        std::string text;
        int number = 0;                // at the start of the text, otherwise 0
        std::array<int, 5> numbers{};  // those that the command's format reads
        engine::Vector2 place{}, to{}; // the first two pairs of numbers as pixels
    };
    // Bits that can be combined. Services stands for services within this program, Walking for a
    // player who can move freely, Field for a field in whatever state.
    enum Needs { Nothing = 0, Services = 1, Walking = 2, Field = 4 };
    // Without help, it is a heading of the usage. Without a function, it explains more arguments of the command above.
    struct Command {
        std::string name, arguments, help;
        void (*run)(Session&, const Arguments&) = nullptr;
        int needs = Nothing;
        // If empty, no numbers are required, and the function interprets the text or `number`
        // itself.
        const char* format = ""; // of the numbers that it requires, for sscanf
    };
    // Defined after the class, where the functions in it can use the complete Session and its
    // private members.
    static const std::vector<Command> commands;

    // Runs the first command with this name whose conditions are met. Returns whether there is one.
    bool Execute(const std::string& name, const std::string& text) {
        // Several entries may share a name, and the first that fits wins. The more demanding
        // format must therefore come first: "tap 1,2 3,4" would also satisfy "%d,%d", whereas "tap
        // 1,2" fails at the two-finger entry and reaches the next.
        for (const Command& command : commands) {
            if (command.name != name || !command.run)
                continue;
            Arguments arguments{text, std::atoi(text.c_str())};
            auto& [a, b, c, d, e] = arguments.numbers;
            // sscanf returns how many numbers it has read, which must equal the number of % signs.
            // Text after the last number doesn't matter, so "1 30 lies" satisfies "%d %d".
            if (*command.format && std::sscanf(text.c_str(), command.format, &a, &b, &c, &d, &e) !=
                                       std::ranges::count(std::string_view(command.format), '%'))
                continue;
            // An unmet condition leads on to the next entry, and in the end to the same message as
            // an unknown command. This check is what allows the functions to use the world, the
            // simulator or the field without testing for null.
            if ((command.needs & Services && !_world) || (command.needs & Field && !_main.field) ||
                (command.needs & Walking && !IsWalking()))
                continue;
            // Computed for all commands, also where the numbers aren't places: for "go 12 3,4" the
            // result has no meaning, and isn't used.
            arguments.place = GetPlace(a, b);
            arguments.to = GetPlace(c, d);
            command.run(*this, arguments);
            return true;
        }
        return false;
    }
    // Turns y around, as commands count it from the top and the driver from the bottom: at a
    // height of 720, 20 becomes 700.
    static engine::Vector2 GetPlace(int x, int y) {
        return {static_cast<float>(x), static_cast<float>(engine::Screen::GetHeight() - y)};
    }
    // A missing or unknown name lists the menus instead. It is enough to be on a map; the player
    // needn't be able to walk.
    void Open(const std::string& menu) {
        if (!game::fieldMenus.contains(menu))
            for (const auto& [name, open] : game::fieldMenus)
                std::puts(name.c_str());
        else if (IsOnMap())
            game::fieldMenus.at(menu)(_main.field->sceneDirector);
        else
            std::puts("the player isn't on a map");
    }
    // Prints -1 as the state while there is no field, such as at the title screen.
    void PrintState() const {
        std::printf("%s, field state %d\n", game::GameMain::GetStateName(_main.GetState()),
                    _main.field ? static_cast<int>(_main.field->GetState()) : -1);
    }
    // Sets both directions at once, so a new `cut` replaces the previous one. It also ends a hang,
    // which is why `join` can undo either with a single call.
    void LosePackets(bool sending, bool hearing) {
        _lies.SetHangs(false);
        _way->losesSending = sending;
        _way->losesHearing = hearing;
    }
    // The frame before the picture lets it show the effect of the preceding command.
    void Take(const std::string& file) {
        _driver.Frames(1);
        if (!_driver.Picture(file))
            std::printf("Can't write the screenshot %s\n", file.c_str());
    }
    // Without a file, recording starts; with one, it stops before the sound is saved.
    void Hear(const std::string& file) {
        _recorder.isRecording = file.empty();
        if (!file.empty() && !_recorder.Save(file))
            std::printf("Can't write the recording %s\n", file.c_str());
    }
    // Looks up to 1000 times, five frames apart, thus for at most 5000 frames. A text that doesn't
    // appear is reported, but the session goes on with its next command.
    bool Wait(const std::string& text) {
        for (int i = 0; i < 1000; ++i) {
            if (_driver.FindText(text)) {
                _driver.Skip(30); // the menu may still be opening
                return true;
            }
            _driver.Skip(5);
        }
        std::printf("Text not found: %s\n", text.c_str());
        return false;
    }
    void TapText(const std::string& text) {
        // Looks again after the wait, as the text may have moved or vanished in those 30 frames.
        if (Wait(text))
            if (const auto place = _driver.FindText(text))
                _driver.Tap(*place);
    }
    // Moves in equal parts and ends exactly at the target: from x = 100 to 200 in 10 frames, the
    // first move goes to 110 and the last to 200. With no frames, the touch is released at the
    // target right after the press.
    void Drag(engine::Vector2 from, engine::Vector2 to, int frames) {
        _driver.Press(from);
        for (int i = 1; i <= frames; ++i) {
            _driver.Move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
            _driver.Frames(1);
        }
        _driver.Release(to);
        // Gives the client time to handle the release before the next command.
        _driver.Frames(2);
    }
    // No frame runs between the two presses, nor between the two releases, so the client meets
    // both fingers at once.
    void TapTogether(engine::Vector2 one, engine::Vector2 other) {
        _driver.Press(one, 0);
        _driver.Press(other, 1);
        _driver.Frames(2);
        _driver.Release(one, 0);
        _driver.Release(other, 1);
        _driver.Frames(2);
    }
    // `from` and `to` are distances from the middle, half of those in the command. "pinch 640,360
    // 100 300" passes 50 and 150, so the fingers start at x = 590 and 690 and end at 490 and 790.
    void Pinch(engine::Vector2 middle, float from, float to) {
        constexpr int frames = 10;
        for (int i = 0; i <= frames; ++i) {
            const float distance = from + (to - from) * static_cast<float>(i) / frames;
            for (const std::int32_t finger : {0, 1}) {
                const engine::Vector2 place = middle + engine::Vector2{finger == 0 ? -distance : distance, 0};
                // The first round puts the fingers down, the other ten move them.
                i == 0 ? _driver.Press(place, finger) : _driver.Move(place, finger);
            }
            _driver.Frames(1);
        }
        for (const std::int32_t finger : {0, 1})
            _driver.Release(middle, finger);
        _driver.Frames(2);
    }
    // Key names separated by +, optionally followed by a number of frames. The last key is pressed while the others are
    // held.
    template <class Push>
    void HoldTogether(const std::string& words, Push push) {
        // For "A+B 5" the names are "A+B" and the frames 5. Without a number, one frame is used.
        std::istringstream stream(words);
        std::string names, name;
        int frames = 1;
        stream >> names >> frames;
        std::istringstream each(names);
        std::vector<std::string> held;
        while (std::getline(each, name, '+')) {
            // One frame before each key, so that the client already sees the earlier ones as held
            // when the next goes down.
            _driver.Skip(1);
            push(held.emplace_back(name), true);
        }
        // Zero and negative numbers count as one, as a key that is pressed and released without a
        // frame between could go unnoticed.
        _driver.Skip(std::max(1, frames));
        for (const std::string& last : held)
            push(last, false);
        _driver.Skip(2);
    }
    // Accepts a name or a number. The search comes second and overwrites the number, so a text
    // that is both counts as the name. Other text becomes 0 in atoi.
    void PushKey(const std::string& name, bool held) {
        auto key = static_cast<engine::KeyCode>(std::atoi(name.c_str()));
        for (int code = 1; code < 330; ++code)
            if (game::KeyConfig::GetKeyCodeName(static_cast<engine::KeyCode>(code)) == name)
                key = static_cast<engine::KeyCode>(code);
        if (key == engine::KeyCode::None)
            return (void)std::printf("Unknown key: %s\n", name.c_str());
        held ? _driver.HoldKey(key) : _driver.ReleaseKey(key);
    }
    void PushButton(const std::string& name, bool held) {
        // The directions are axes, not buttons: axis 4 is horizontal, axis 5 vertical, and the
        // sign gives the side. Letting go sets the axis back to 0.
        static const std::map<std::string, std::pair<int, float>> cross{
            {"up", {5, 1.f}}, {"right", {4, 1.f}}, {"down", {5, -1.f}}, {"left", {4, -1.f}}};
        static const std::map<std::string, int> buttons{{"cross", 0}, {"circle", 1}, {"square", 2}, {"triangle", 3},
                                                        {"l1", 4},    {"r1", 5},     {"l2", 6},     {"r2", 7},
                                                        {"l3", 8},    {"r3", 9},     {"start", 10}, {"select", 11}};
        if (const auto way = cross.find(name); way != cross.end())
            return _driver.PushAxis(way->second.first, held ? way->second.second : 0);
        const auto button = buttons.find(name);
        if (button == buttons.end())
            return (void)std::printf("Unknown gamepad button: %s\n", name.c_str());
        const engine::KeyCode key = engine::GetJoystickKey(1, button->second);
        held ? _driver.HoldKey(key) : _driver.ReleaseKey(key);
    }
    // "right 50,-100 20" holds axis 2 at 0.5 and axis 3 at -1 for 20 frames. The left stick has
    // axes 0 and 1, and is also taken for other names of a side.
    void PushStick(const std::string& words) {
        char side[8] = "";
        int x = 0, y = 0, frames = 1;
        // Reads at most 7 characters, which leaves room for the terminating zero. Missing numbers
        // keep their defaults, so the stick is pushed for one frame.
        std::sscanf(words.c_str(), "%7s %d,%d %d", side, &x, &y, &frames);
        const int axis = std::string_view(side) == "right" ? 2 : 0;
        // The second round returns both axes to the centre, and runs two frames so that the client
        // notices.
        for (const bool held : {true, false}) {
            _driver.PushAxis(axis, held ? static_cast<float>(x) / 100 : 0);
            _driver.PushAxis(axis + 1, held ? static_cast<float>(y) / 100 : 0);
            _driver.Skip(held ? frames : 2);
        }
    }
    // Idles in each menu in turn, with events late by `delay` seconds. The faults of a menu are
    // printed below its name, and flushed, so that progress is visible in a long run.
    void Stay(int seconds, double delay) {
        const auto pass = [this](int count) { // advances the given number of seconds in long frames
            // Four frames of a quarter of a second make one second, so 40 seconds take 160 frames.
            // The server catches up after each, as game time passes much faster here than real
            // time.
            for (int frame = 0; frame < 4 * count; ++frame) {
                _engine.Advance(0.25f);
                _world->CatchUp();
            }
        };
        // Returning to the map isn't under test, so it runs without the delay, which is restored
        // afterwards for the next page.
        const auto walk = [this, delay] {
            _lies.SetDelay(0);
            Walk();
            _lies.SetDelay(delay);
        };
        _lies.SetDelay(delay);
        engine::Graphics::SetScreenSeen(false);
        game::GameMain* const main = &_main;
        game::IdlePlayer player(_driver, main, pass, walk);
        for (const auto& [menu, open] : game::fieldMenus) {
            std::printf("%s\n", menu.c_str());
            for (const std::string& fault : player.Stay(menu, seconds, true))
                std::printf("  %s\n", fault.c_str());
            std::fflush(stdout);
        }
        // Undoes both settings, which would otherwise affect the commands that follow.
        engine::Graphics::SetScreenSeen(true);
        _lies.SetDelay(0);
    }
    // Keeps to about 60 frames per second of real time. The next frame is due at a fixed distance
    // from the last due time, not from its end, so after a slow frame the following ones catch up
    // instead of shifting the schedule.
    void RunSeconds(int count) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(count);
        for (auto next = std::chrono::steady_clock::now(); next < end; next += std::chrono::microseconds(16667)) {
            std::this_thread::sleep_until(next);
            _driver.Skip(1);
        }
    }
    // Mixes two clocks on purpose: the total is real time, including waits, while the values per
    // frame are CPU time of the main thread.
    void Measure(const std::string& command) {
        // Drops the frames of earlier commands, so that the average covers this command alone.
        _times.milliseconds.clear();
        const auto begin = std::chrono::steady_clock::now();
        Run(command);
        const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
        std::vector<double>& frames = _times.milliseconds;
        const double all = std::accumulate(frames.begin(), frames.end(), 0.0);
        // With the slowest frames first, the loop below can stop at the first that took 16 ms or
        // less.
        std::ranges::sort(frames, std::greater());
        std::printf("%.2f s, %zu frames, %.2f ms each; slow:", time.count(), frames.size(),
                    all / static_cast<double>(frames.size()));
        for (std::size_t i = 0; i < frames.size() && frames[i] > 16; ++i)
            std::printf(" %.0f", frames[i]);
        std::puts("");
    }
    // The pointer moves first and gets two frames, so that the client knows what lies under it
    // when the wheel turns.
    void Turn(engine::Vector2 place, int wheel) {
        _driver.MoveMouse(place);
        _driver.Frames(2);
        _driver.Scroll({0, static_cast<float>(wheel)});
        _driver.Frames(2);
    }
    // True only while the player can move freely, so not in a menu, battle or cutscene. It also
    // tells that there is a field, which many callers rely on before they use it.
    bool IsWalking() const { return _main.field && _main.field->GetState() == game::FieldState::WalkNormal; }
    bool IsOnMap() const { return _main.field && _main.field->GetState() >= game::FieldState::WalkStart; }
    // Acts on every 20th step. As the callers run five frames per step, this is one tap in 100
    // frames, which leaves the title screen time to react. Taps the agreement if it is shown,
    // otherwise the middle of the screen.
    void PassTitle(int step) {
        const auto agree = game::FindText(_driver, game::CommonMsgNo::TITLE_MSG_AGREE_TERMS);
        if (step % 20 == 0)
            _driver.Tap(agree.value_or(GetPlace(engine::Screen::GetWidth() / 2, engine::Screen::GetHeight() / 2)));
    }
    // Stops as soon as character creation has a page. Until then it confirms the initial settings
    // or taps through the title, and just waits if creation exists but isn't ready.
    void Create() {
        for (int i = 0; i < _mostLooks && !(_main.characterCreate && _main.characterCreate->GetPage()); ++i) {
            if (_main.settingManagerInLoading)
                game::GoOnSetting(_driver);
            else if (!_main.characterCreate)
                PassTitle(i);
            _driver.Skip(5);
        }
        _driver.Skip(60);
    }
    std::string GetName() const { // unique for each player, since several of them can meet
        // The added "/." makes parent_path return the folder itself, also if its name was given
        // with a slash at the end.
        std::string name = std::filesystem::absolute(_folder + "/.").parent_path().filename().string();
        // Takes an unsigned char, as isalnum is undefined for the negative values that bytes of
        // other scripts can have as char. "save-01" becomes "save01".
        std::erase_if(name, [](unsigned char c) { return !std::isalnum(c); });
        // At most 12 characters remain. A folder without letters or digits in its name leads to
        // the fixed one.
        return name.empty() ? "Traveller" : name.substr(0, 12);
    }
    // Does one small action for the current screen, then runs five frames. The settings are tested
    // first, as they can show before the other screens. Once the field is there and no appearance
    // menu is open, it only lets time pass.
    void GoOn(int step) { // advances towards the field; `step`: index of the call
        if (_main.settingManagerInLoading)
            game::GoOnSetting(_driver);
        else if (_main.characterCreate)
            game::GoOnCreating(*_main.characterCreate, _driver, GetName());
        else if (!_main.field)
            PassTitle(step);
        else if (_main.field->sceneList.characterCreate) // the appearance menu is open
            game::GoOnCreating(*_main.field->sceneList.characterCreate, _driver, GetName());
        _driver.Skip(5);
    }
    void Enter() {
        for (int i = 0; i < _mostLooks && !IsOnMap(); ++i)
            GoOn(i);
    }
    // Reports the outcome by printing it, so callers that depend on it must ask IsWalking again.
    // An open menu isn't closed here: the loop then runs until its limit.
    void Walk() {
        Enter();
        for (int i = 0; i < _mostLooks && !IsWalking(); ++i) {
            SkipCutscene();
            // One tap in 100 frames, so that the card can close before the next.
            if (i % 20 == 0 && _main.field && _main.field->GetState() == game::FieldState::LoginBonus)
                _driver.Tap(GetPlace(engine::Screen::GetWidth() - 20, 120)); // closes the card by a tap beside it
            _driver.Skip(5);
        }
        _driver.Skip(60);
        std::puts(IsWalking() ? "walking" : "the player doesn't walk");
    }
    // Escape asks whether to skip, and the answer follows 20 frames later. If the question isn't
    // there yet, the next call from Walk tries again.
    void SkipCutscene() {
        if (!_main.field || !_main.field->sceneList.IsCutsceneRun())
            return;
        _driver.PressKey(engine::KeyCode::Escape);
        _driver.Skip(20);
        if (const auto yes = game::FindText(_driver, game::CommonMsgNo::COMMON_MSG_ALERT_YES))
            _driver.Tap(*yes);
    }
    // Walks before the warp, because it needs a free player, and again after it, to wait for the
    // new map.
    void Go(int map, int x, int z) {
        if (!IsWalking())
            Walk();
        if (!IsWalking()) // a menu is open
            return;
        _main.field->MapChangeForEvent(map, {static_cast<float>(x), 0.02f, static_cast<float>(z)}, 0);
        // Lets the map change begin. If the state were still the old one, Walk would take the
        // player for arrived.
        _driver.Skip(5);
        Walk();
    }
    // The same seed and number of runs repeat a search. Prints the traps first, then their number
    // beside that of the places reached.
    void FindTraps(std::uint32_t seed, int runs) {
        game::StuckSpotSearch search(*_main.field, seed);
        const std::vector<std::string> traps = search.Run(runs);
        for (const std::string& trap : traps)
            std::puts(trap.c_str());
        std::printf("%zu traps in %zu places\n", traps.size(), search.GetReachedCount());
    }
    // With 0, the player is brought to a monster of the map; another number names the party to
    // meet on the spot.
    void Fight(std::int32_t party) {
        if (!IsWalking())
            Walk();
        if (party != 0 && IsWalking()) {
            // Must be set before the field starts to walk again, as the transition is what follows
            // up on it.
            _main.field->fieldContext.encountInfo.eventBattleId = party;
            _main.field->TransitionWalkStart();
        }
        const auto isFighting = [this] { // finds the battle each time, as a lost connection destroys it
            const game::BattleMain* const battle = _main.field ? _main.field->sceneList.battle.get() : nullptr;
            return battle && battle->GetState() == game::BattleState::Normal;
        };
        // While the player still walks, the leader is moved onto the enemies again in each round,
        // as they may have moved on. With several, the last in the list decides the place. Once
        // the battle has begun to load, the loop just waits for its normal state.
        for (int i = 0; i < _mostLooks && !isFighting(); ++i) {
            if (IsWalking())
                for (const auto& each : _main.field->fieldContext.characterManager->characters)
                    if (each->IsEnemy())
                        _main.field->leaderCharacter->SetPosition(each->centerPostion);
            _driver.Skip(5);
        }
        _driver.Skip(60);
        std::puts(isFighting() ? "fighting" : "nobody fights");
    }
    // An unknown name lists the activities. A known one is ignored unless the player can walk, so
    // check the state afterwards.
    void Begin(const std::string& name) {
        const auto adventure = adventures.find(name);
        if (adventure == adventures.end())
            for (const auto& [known, begin] : adventures)
                std::puts(known.c_str());
        else if (IsWalking())
            adventure->second(*_main.field);
        _driver.Skip(60);
        const auto isWaiting = [this] { // whether the player waits for a group to be matched
            return _main.field && _main.field->others->groupFinderInfoList.IsActive() &&
                   !_main.field->others->groupFinderInfoList.IsPlayingGroupFinderState();
        };
        // Waits for at most 3000 frames, and confirms the entry whenever its button is visible.
        // Other activities don't wait for a group and leave at once.
        for (int i = 0; i < 100 && isWaiting(); ++i) {
            if (const auto go = game::FindText(_driver, game::GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY))
                _driver.Tap(*go);
            _driver.Skip(30);
        }
    }
    // Small numbers are indices, others IDs: with 40 characters on the map, 12 is the thirteenth
    // of them, and 900 is looked up as an ID. If nobody is found, nothing happens.
    void Talk(std::size_t number) {
        const game::CharacterManager& manager = *_main.field->fieldContext.characterManager;
        const auto listener = number < manager.characters.size()
                                  ? manager.characters[number]
                                  : manager.GetActorById(static_cast<std::int32_t>(number));
        if (!listener)
            return;
        // Someone whose message isn't ready yet is left alone; those without a message can be used
        // right away.
        if (!listener->HasMessage() || listener->IsMessageReady())
            _main.field->TransitionActorMode(listener);
    }
    void GiveMuch() {
        {
            constexpr std::int32_t guild = 900'001; // a guild, which gives access to its hall
            const std::int32_t id = _main.field->fieldContext.saveData->GetPlayer().id;
            server::Guild record;
            record.name = "Lake";
            server::GuildMember leader;
            leader.role = game::BondRoleCategory::BOND_LEADER;
            leader.permission = 7;
            // The block ends the life of this store before GiveMuch below works on the same
            // folder.
            server::Store store(_folder + "/services/characters.db");
            store.Put(server::guildShelf, 0, guild, record);
            server::guilds.Join(store, guild, id, leader);
            // Membership alone isn't enough: this entry names the guild as the player's active
            // one.
            store.Put(server::Shelf<game::IntegerParameter>{"active guild"}, id, 0, guild);
        }
        game::GiveMuch(*_main.field, _driver, *_world, _folder + "/services");
        Walk();
    }
    // `words` is a kind and an optional part of a path. Without the second word, `name` stays
    // empty.
    void SetOutage(bool isFile, const std::string& words) {
        std::istringstream stream(words);
        std::string kind, name;
        stream >> kind >> name;
        if (!_outages.Set(isFile, kind, name))
            std::printf("Unknown kind of outage: %s\n", kind.c_str());
    }
    // Removes files but leaves the folders, so the iteration isn't disturbed by folders that
    // vanish under it.
    static void Forget() {
        for (const auto& file : std::filesystem::recursive_directory_iterator(game::AssetManager::GetCachePath()))
            if (file.is_regular_file())
                std::filesystem::remove(file);
    }
    // Makes the bag full without adding an item, by lowering its quota to the slots in use: with
    // 37 slots taken, the quota becomes 37.
    void FillBag() {
        const std::int32_t id = _main.field->fieldContext.saveData->GetPlayer().id;
        server::Store store(_folder + "/services/characters.db");
        game::TradePacketParameter wallet = store.Get(server::walletShelf, id);
        wallet.bagQuota = _main.field->fieldContext.userData->inventory.bag.GetSlotConsumption(
            *_main.field->fieldContext.masterDatas);
        store.Put(server::walletShelf, id, 0, wallet);
        // The client still has the old quota, so it must log in again to get the new one. The
        // store is written before this, as the login reads it.
        _main.field->Logout();
        _driver.Skip(60);
        Walk();
    }
    // Repeatedly starts an activity, then simulates a failure. The player must be able to return to the field.
    void WanderInTrouble(std::uint32_t seed, int minutes) {
        constexpr double patience = 120;
        // Shortens the waits of commands from 4000 to 400 checks, or 2000 frames, so that one that
        // can't succeed during an outage doesn't use up the round. The usual limit is restored at
        // the end.
        const int usualLooks = std::exchange(_mostLooks, 400);
        RandomPlayer randomPlayer(_driver, _main, seed);
        std::ofstream steps(_folder + "/steps.txt");
        // The latest 60 steps, printed if the player gets stuck, so that the way there can be seen
        // without the log.
        std::deque<std::string> last;
        const auto run = [&](const std::string& step) {
            steps << step << "\nframes 15" << std::endl; // flushed now, as the step may crash the client
            last.push_back(step);
            if (last.size() > 60)
                last.pop_front();
            Run(step);
            Run("frames 15");
        };
        // Even seeds play with a full bag, odd ones with the bag as it is.
        if (seed % 2 == 0)
            run("full");
        const double start = game::GameClock::Get();
        for (int round = 1; game::GameClock::Get() < start + minutes * 60; ++round) {
            const std::string trouble = randomPlayer.GetTrouble();
            const double begin = game::GameClock::Get();
            // Without its cache, the client must download again, so that an outage of files has
            // something to hit.
            run("forget");
            if (IsWalking())
                run(randomPlayer.GetBeginning());
            run(trouble);
            // Counts from the start of the round, so the activity's own duration is included. A
            // long one leaves fewer random steps.
            while (game::GameClock::Get() < begin + 50)
                run(randomPlayer.GetStep());
            // Ends each kind of fault that lasts, whichever was drawn; `join` covers both `cut`
            // and `hang`.
            for (const char* const end : {"files fine", "web fine", "join", "delay 0"})
                run(end);
            const double troubleEnd = game::GameClock::Get(); // not `begin + 50`, as the commands above can take long
            double waiting = troubleEnd;
            while (!IsWalking()) {
                // A running battle or cutscene keeps moving the deadline to 60 seconds from now.
                // If one is running at 200 s, `waiting` becomes at least 140, and the player has
                // until 260 s. Afterwards at least a minute is left to get back.
                if (_main.field && (_main.field->sceneList.IsBattleRun() || _main.field->sceneList.IsCutsceneRun()))
                    waiting = std::max(waiting, game::GameClock::Get() - patience / 2); // battles may take longer
                if (game::GameClock::Get() > waiting + patience) {
                    for (const std::string& step : last)
                        std::puts(step.c_str());
                    GiveUp("There was no way back to the field for two minutes, after: " + trouble);
                }
                run(randomPlayer.GetStepBack());
            }
            std::printf("%d: %s for %.0f s, %.0f s to walk again\n", round, trouble.c_str(), troubleEnd - begin,
                        game::GameClock::Get() - troubleEnd);
            std::fflush(stdout);
        }
        _mostLooks = usualLooks;
    }
    // Plays in stretches of three minutes of game time, and returns to the field after each to
    // measure memory. `hasLies` fuzzes the server's events and needs the program's own services;
    // `hasCompany` adds a second player who acts on the same world.
    void Wander(std::uint32_t seed, int minutes, bool hasLies, bool hasCompany = false) {
        RandomPlayer randomPlayer(_driver, _main, seed);
        std::ofstream steps(_folder + "/steps.txt");
        const auto run = [&](const std::string& step) {
            steps << step << "\nframes 15" << std::endl; // flushed now, as the step may crash the client
            Run(step);
            Run("frames 15");
        };
        const auto returnToField = [&] { // leaves all menus, and leaves or finishes tutorials
            for (int i = 0; !IsWalking(); ++i) {
                if (i == 3000)
                    GiveUp("There is no way back to the field.");
                // Alternates between 50 steps that close things and 50 random ones, as a tutorial
                // may have to be played to its end. After 3000 steps without success, the run
                // fails.
                run(i / 50 % 2 == 0 ? randomPlayer.GetStepBack() : randomPlayer.GetStep());
            }
        };
        const double start = game::GameClock::Get();
        // Leaves 1000 numbers to each seed: seed 3 fuzzes with 3001, 3002 and so on, one for each
        // reconnection, so runs with neighbouring seeds don't repeat each other soon.
        std::uint32_t lies = seed * 1000;
        std::optional<Neighbour> neighbour;
        if (hasCompany && _world)
            neighbour.emplace(*_world, _main.field->fieldContext.saveData->GetPlayer().id, seed, "tom");
        // Different seeds start at different menus and activities, so even short runs cover them
        // together.
        auto menu = std::next(game::fieldMenus.begin(), static_cast<std::ptrdiff_t>(seed % game::fieldMenus.size()));
        auto adventure = std::next(adventures.begin(), static_cast<std::ptrdiff_t>(seed % adventures.size()));
        for (int minute = 0; minute < minutes;) {
            int idleSteps = 0; // steps in which the player couldn't walk
            // With 10 minutes, the stretches end at 3, 6, 9 and 12, so the last can exceed the
            // requested time.
            for (minute += 3; game::GameClock::Get() < start + minute * 60;) {
                // True at the start of a stretch and after 100 steps in a row without walking. The
                // fuzzer is off during the reconnection and the return, so that the player reaches
                // the field with honest data, and then goes on with the next seed.
                if (hasLies && idleSteps % 100 == 0) { // fuzzed events can block the return to the field: reconnect
                    _lies.End();
                    _world->Disconnect(static_cast<int>(engine::PeerStatus::DisconnectByServerLogic));
                    Run("frames 120");
                    returnToField();
                    _lies.Begin(++lies);
                }
                // Starts at 1, not 0, while the player walks, because 0 would make the condition
                // above reconnect in each step.
                idleSteps = IsWalking() ? 1 : idleSteps + 1;
                if (hasLies && IsWalking()) { // starts the activities in turn
                    run("begin " + adventure->first);
                    if (++adventure == adventures.end())
                        adventure = adventures.begin();
                }
                // Asks again, as the activity that was just begun may have taken the player off
                // the map.
                if (hasLies && IsWalking()) {
                    run("open " + menu->first);
                    if (++menu == game::fieldMenus.end())
                        menu = game::fieldMenus.begin();
                }
                // Not done with fuzzed events, since invented ones can make the client's data
                // differ from the server's by design.
                if (!hasLies && _world && IsWalking())
                    CheckBelongings(run);
                // The neighbour falls silent after 400 steps without walking, so that new
                // invitations can't keep the player from getting back.
                if (neighbour && _main.field && _main.field->leaderCharacter && idleSteps < 400)
                    neighbour->Act(_main.field->fieldContext.saveData->fieldData.mapId,
                                   _main.field->leaderCharacter->GetPosition());
                // With fuzzed events, 14 of 30 steps in a row without walking, those with a
                // remainder from 16 to 29, try to close something.
                run(hasLies && idleSteps % 30 > 15 ? randomPlayer.GetStepBack() : randomPlayer.GetStep());
            }
            // Ends the fuzzing and starts a fresh connection before the return, as above, so the
            // measurement isn't taken in a garbled state.
            if (hasLies) {
                _lies.End();
                _world->Disconnect(static_cast<int>(engine::PeerStatus::DisconnectByServerLogic));
                Run("frames 120");
            }
            returnToField();
            // Counted on the field after each stretch, so the lines can be compared. Numbers that
            // keep rising hint at objects or memory that aren't released.
            int objects = 0;
            for (const auto& root : engine::SceneTree::GetRoots())
                objects += CountObjects(root->GetTransform());
            std::printf("%d minutes, %zu MB in use, %d objects\n", minute, GetMemory(), objects);
            std::fflush(stdout);
        }
    }
    // Compares the client's and the server's data on the player's belongings. Returns the differences, or an empty
    // text.
    std::string CompareBelongings() const {
        // Reads the server's stored data directly, so the comparison doesn't depend on the events
        // that the client has received.
        const server::Store store(_folder + "/services/characters.db");
        const game::Inventory& own = _main.field->fieldContext.userData->inventory;
        const std::int32_t id = _main.field->fieldContext.saveData->GetPlayer().id;
        const game::TradePacketParameter wallet = store.Get(server::walletShelf, id);
        std::ostringstream differences;
        const auto compare = [&](const std::string& what, std::int64_t game, std::int64_t server) {
            if (game != server)
                differences << what << ": " << game << " in the game, " << server << " on the server\n";
        };
        compare("gold", own.gold.money, wallet.gold);
        compare("gems", own.gem.money, wallet.gem);
        compare("ether stones", own.kariGold.money, wallet.kariGold);
        compare("likes", own.likePoint.money, wallet.likePoint);
        compare("medals", own.casinoMedal.money, wallet.casinoMedal);
        // The server's stacks by unique ID. Items that the client has too are erased in the loop,
        // so what remains is missing in the client.
        std::map<std::int64_t, std::int64_t> bag;
        for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, id))
            bag[uniqueId] = item.itemStack;
        for (const auto& item : own.bag.items) {
            // The index operator gives 0 for an item that the server doesn't know, which then
            // shows as "5 in the game, 0 on the server".
            compare("item " + std::to_string(item->itemId) + " (" + std::to_string(item->uniqueId) + ")", item->stack,
                    bag[item->uniqueId]);
            bag.erase(item->uniqueId);
        }
        for (const auto& [uniqueId, count] : bag)
            compare("item " + std::to_string(uniqueId), 0, count);
        return differences.str();
    }
    // Waits before comparing, as the client may still have to receive or show the last events.
    template <class Step>
    void CheckBelongings(Step run) {
        std::string differences;
        // Compares up to five times, with a pause after each difference. Returns at the first
        // match, or when the player stops walking, as belongings may then be changing. IsWalking
        // must come first, since the comparison needs the field.
        for (int i = 0; i < 5; ++i) {
            if (!IsWalking() || (differences = CompareBelongings()).empty())
                return;
            _world->CatchUp();
            run("frames 60");
        }
        GiveUp(differences);
    }
    // Doesn't return. Prints the state and the texts and saves a screenshot before it throws,
    // because the exception ends the session, and the screen with it.
    void GiveUp(const std::string& why) {
        Run("state");
        Run("texts");
        Run("pic " + _folder + "/stuck.png");
        throw std::runtime_error(why);
    }
    // Returns the allocated memory in MB. The resident memory says less: it includes freed memory, which the engine
    // keeps for reuse, and so approaches the highest use so far.
    static std::size_t GetMemory() {
        const struct mallinfo2 heap = mallinfo2();
        // Adds the large blocks, which malloc maps separately, to those in use on the heap. The
        // shift by 20 turns bytes into MB.
        return (heap.uordblks + heap.hblkhd) >> 20;
    }
    // Counts the object itself and all its descendants: 1 for one without children, 3 for a parent
    // of two such.
    static int CountObjects(const engine::Transform& top) {
        int count = 1;
        for (int i = 0; i < top.GetChildCount(); ++i)
            count += CountObjects(top.GetChild(i));
        return count;
    }
    void ListTexts() {
        std::vector<engine::Text*> texts;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectActiveComponents(texts);
        for (const engine::Text* text : texts)
            if (!text->GetText().empty() && text->IsActiveAndEnabled())
                if (const auto place = _driver.FindText(text->GetText()))
                    std::printf("%d,%d %s\n", static_cast<int>(place->x),
                                engine::Screen::GetHeight() - static_cast<int>(place->y), text->GetText().c_str());
    }
    void ListTextFaults() {
        _driver.Frames(1);
        for (const std::string& fault : game::TextFaults::Find())
            std::puts(fault.c_str());
    }
    // Stops at an inactive object together with everything below it. With a depth of 1, only the
    // roots are printed; each further level is indented by two blanks.
    static void List(const engine::SceneObject& object, int depth, int indent) {
        if (!object.IsActive() || depth <= indent)
            return;
        std::printf("%*s%s\n", indent * 2, "", object.name.c_str());
        for (int i = 0; i < object.GetTransform().GetChildCount(); ++i)
            List(object.GetTransform().GetChild(i).GetObject(), depth, indent + 1);
    }

    engine::Engine& _engine;
    engine::Driver _driver;
    game::GameMain& _main;
    FrameTimes& _times;
    SoundRecorder& _recorder;
    const std::string _folder;
    // Null together with `_world` if the services run elsewhere. Commands that use either must
    // therefore be marked with Services in the table.
    game::NetworkSimulator* const _way;
    server::LocalWorld* const _world;
    Lies& _lies;
    game::Outages& _outages;
    int _mostLooks = 4000; // maximum number of checks for a command's result, every five frames
};

// The usage is printed in this order, and Execute searches in it, so an entry's position matters
// where names repeat. A function may rely on just those conditions that its entry names.
const std::vector<Session::Command> Session::commands{
    {"frames", "N", "run N frames",
     [](Session& session, const Arguments& arguments) { session._driver.Skip(std::max(1, arguments.number)); }},
    {"walk", "", "continue until the player can walk: title screen, initial setup, character creation, opening",
     [](Session& session, const Arguments&) { session.Walk(); }},
    {"enter", "", "the same, until the field has been entered",
     [](Session& session, const Arguments&) { session.Enter(); }},
    {"create", "", "the same, until character creation begins",
     [](Session& session, const Arguments&) { session.Create(); }},
    {"go", "MAP X,Z", "warp to this position of a map",
     [](Session& session, const Arguments& arguments) {
         session.Go(arguments.numbers[0], arguments.numbers[1], arguments.numbers[2]);
     },
     Nothing, "%d %d,%d"},
    {"fight", "[PARTY]", "start a battle with a monster of the map, or right here with this enemy party",
     [](Session& session, const Arguments& arguments) { session.Fight(arguments.number); }},
    {"open", "[MENU]", "open a menu of the field; without a name, list all of them",
     [](Session& session, const Arguments& arguments) { session.Open(arguments.text); }},
    {"stay", "SECONDS [slow]",
     "open each menu and each of its pages and idle there for this much game time; list those that\nclosed or lost the "
     "connection; slow: events arrive 4 seconds late",
     [](Session& session, const Arguments& arguments) {
         // The number is read from the start of the text, so "40 slow" gives 40 seconds and late
         // events.
         session.Stay(arguments.number, arguments.text.ends_with(" slow") ? 4 : 0);
     },
     Services | Walking},
    {"begin", "[ADVENTURE]",
     "start an activity, such as a battle, a dungeon or the card game; without a name, list all of them",
     [](Session& session, const Arguments& arguments) { session.Begin(arguments.text); }},
    {"talk", "N", "talk to a character of the map or use an object, by its ID or index",
     [](Session& session, const Arguments& arguments) {
         session.Talk(std::strtoul(arguments.text.c_str(), nullptr, 10));
     },
     Walking},
    {"scene", "N", "play this cutscene",
     [](Session& session, const Arguments& arguments) {
         session._main.field->TransitionCutsceneMode(arguments.number);
     },
     Walking},
    {"menu", "N", "open this entry of the main menu",
     [](Session& session, const Arguments& arguments) {
         session._main.field->sceneDirector.TransitionMenuByMainMenuType(
             static_cast<game::FieldMainMenuResultType>(arguments.number));
     },
     Walking},
    {"rich", "", "give the player items, money and a guild, then continue as `walk`",
     [](Session& session, const Arguments&) { session.GiveMuch(); }, Services | Walking},
    {"on", "", "do one step towards the field", [](Session& session, const Arguments&) { session.GoOn(0); }},
    {"wander", "SEED MINUTES",
     "play at random for this much game time, and write the steps as commands to FOLDER/steps.txt",
     [](Session& session, const Arguments& arguments) {
         const auto seed = static_cast<std::uint32_t>(arguments.numbers[0]);
         const int minutes = arguments.numbers[1];
         // The last word selects the mode; the format has read just the two numbers before it.
         // Without such a word, the play is undisturbed.
         arguments.text.ends_with(" trouble")
             ? session.WanderInTrouble(seed, minutes)
             : session.Wander(seed, minutes, arguments.text.ends_with(" lies"), arguments.text.ends_with(" company"));
     },
     Field, "%d %d"},
    {"wander", "SEED MINUTES lies",
     "the same, while the events of the game server are changed, duplicated and invented"},
    {"wander", "SEED MINUTES company", "the same, beside a player who keeps sending invitations and requests"},
    {"wander", "SEED MINUTES trouble", "the same, with outages of downloads, web services and the game server"},
    {"traps", "SEED RUNS", "run into characters, objects and corners of the map, and list where the player gets stuck",
     [](Session& session, const Arguments& arguments) {
         session.FindTraps(static_cast<std::uint32_t>(arguments.numbers[0]), arguments.numbers[1]);
     },
     Walking, "%d %d"},
    {"Input:", "", ""},
    {"tap", "X,Y X,Y", "tap with two fingers in the same frame",
     [](Session& session, const Arguments& arguments) { session.TapTogether(arguments.place, arguments.to); }, Nothing,
     "%d,%d %d,%d"},
    {"tap", "X,Y", "tap this pixel of the screen",
     [](Session& session, const Arguments& arguments) { session._driver.Tap(arguments.place); }, Nothing, "%d,%d"},
    {"text", "LABEL", "tap this text",
     [](Session& session, const Arguments& arguments) { session.TapText(arguments.text); }},
    {"wait", "LABEL", "wait until this text is visible",
     [](Session& session, const Arguments& arguments) { session.Wait(arguments.text); }},
    {"drag", "X,Y X,Y N", "drag from one pixel to another, in N frames",
     [](Session& session, const Arguments& arguments) {
         // The first four numbers are the two places, so the frames are the fifth.
         session.Drag(arguments.place, arguments.to, arguments.numbers[4]);
     },
     Nothing, "%d,%d %d,%d %d"},
    {"hold", "X,Y N", "touch for N frames",
     [](Session& session, const Arguments& arguments) {
         // A drag from a place to itself, which keeps the finger down without moving it.
         session.Drag(arguments.place, arguments.place, arguments.numbers[2]);
     },
     Nothing, "%d,%d %d"},
    {"press", "X,Y", "touch until `release`",
     [](Session& session, const Arguments& arguments) { session._driver.Press(arguments.place); }, Nothing, "%d,%d"},
    {"release", "X,Y", "end the touch",
     [](Session& session, const Arguments& arguments) { session._driver.Release(arguments.place); }, Nothing, "%d,%d"},
    {"pinch", "X,Y FROM TO", "pinch with two fingers around this pixel: their distance at the start and at the end",
     [](Session& session, const Arguments& arguments) {
         // The command gives the distance between the fingers, Pinch takes that from the middle,
         // hence the halves.
         session.Pinch(arguments.place, static_cast<float>(arguments.numbers[2]) / 2,
                       static_cast<float>(arguments.numbers[3]) / 2);
     },
     Nothing, "%d,%d %d %d"},
    {"wheel", "X,Y N", "turn the mouse wheel by N, positive or negative",
     [](Session& session, const Arguments& arguments) { session.Turn(arguments.place, arguments.numbers[2]); }, Nothing,
     "%d,%d %d"},
    {"key", "NAME [N]", "press a key for N frames, by the client's name such as A, Esc or ↑, or by its number",
     [](Session& session, const Arguments& arguments) {
         session.HoldTogether(arguments.text, [&](const std::string& name, bool held) { session.PushKey(name, held); });
     }},
    {"key", "NAME+NAME [N]", "press several keys, one after the other"},
    {"pad", "BUTTON [N]",
     "press a gamepad button for N frames: up right down left, cross circle square triangle,\nl1 r1 l2 r2 l3 r3, start "
     "select",
     [](Session& session, const Arguments& arguments) {
         session.HoldTogether(arguments.text,
                              [&](const std::string& name, bool held) { session.PushButton(name, held); });
     }},
    {"stick", "left|right X,Y [N]", "push a gamepad stick for N frames, by X and Y percent",
     [](Session& session, const Arguments& arguments) { session.PushStick(arguments.text); }},
    {"type", "TEXT", "type into the text field",
     [](Session& session, const Arguments& arguments) { session._driver.Type(arguments.text); }},
    {"return", "", "confirm the typed text", [](Session& session, const Arguments&) { session._driver.Type("\n"); }},
    {"size", "WIDTHxHEIGHT", "resize the screen; this can also change its orientation",
     [](Session& session, const Arguments& arguments) {
         session._driver.ResizeScreen(arguments.numbers[0], arguments.numbers[1]);
     },
     Nothing, "%dx%d"},
    {"language", "ja|en", "set the language of the device",
     [](Session&, const Arguments& arguments) {
         // Everything but "en" selects Japanese.
         engine::Application::SetSystemLanguage(arguments.text == "en" ? engine::SystemLanguage::English
                                                                       : engine::SystemLanguage::Japanese);
     }},
    {"Output:", "", ""},
    {"texts", "", "list all visible texts with their pixels",
     [](Session& session, const Arguments&) { session.ListTexts(); }},
    {"faults", "", "list unreadable texts: truncated, too small, overflowing or overlapping",
     [](Session& session, const Arguments&) { session.ListTextFaults(); }},
    {"tree", "DEPTH", "list the active objects of the scene tree",
     [](Session&, const Arguments& arguments) {
         // Without a number, the depth is 0 and nothing is printed.
         for (const auto& root : engine::SceneTree::GetRoots())
             List(*root, arguments.number, 0);
     }},
    {"state", "", "print the scene and the state of the field",
     [](Session& session, const Arguments&) { session.PrintState(); }},
    {"pic", "FILE", "save a screenshot as PNG",
     [](Session& session, const Arguments& arguments) { session.Take(arguments.text); }},
    {"hear", "[FILE]", "record the sound from now on; with a file, end the recording and save it as WAV",
     [](Session& session, const Arguments& arguments) { session.Hear(arguments.text); }},
    {"seconds", "N", "run for N seconds of real time",
     [](Session& session, const Arguments& arguments) { session.RunSeconds(arguments.number); }},
    {"time", "COMMAND", "run a command, and print its duration and the number of frames that took over 16 ms",
     [](Session& session, const Arguments& arguments) { session.Measure(arguments.text); }},
    {"Network faults of the program's own services:", "", ""},
    {"delay", "SECONDS", "latency in each direction; let time pass with `seconds` afterwards",
     [](Session& session, const Arguments& arguments) { session._way->delay = std::atof(arguments.text.c_str()); },
     Services},
    {"cut", "[sending|hearing]", "drop all packets, or only those from or to the client, until `join`",
     [](Session& session, const Arguments& arguments) {
         // Each word excludes the other direction: "sending" loses what the client sends and keeps
         // what it hears, and without a word both are lost.
         session.LosePackets(arguments.text != "hearing", arguments.text != "sending");
     },
     Services},
    {"hang", "", "keep the connection alive, but send no events, until `join`",
     [](Session& session, const Arguments&) { session._lies.SetHangs(true); }},
    {"join", "", "end `cut` and `hang`", [](Session& session, const Arguments&) { session.LosePackets(false, false); },
     Services},
    {"kick", "REASON", "make the game server close all connections with this reason, such as 1043",
     [](Session& session, const Arguments& arguments) { session._world->Disconnect(arguments.number); }, Services},
    {"files", "refused|silent|late [NAME]",
     "make asset downloads fail, never respond, or respond after 40 seconds; with NAME,\nonly those with NAME in their "
     "path",
     [](Session& session, const Arguments& arguments) { session.SetOutage(true, arguments.text); }, Services},
    {"web", "refused|silent|late [NAME]", "the same for accounts and the web service",
     [](Session& session, const Arguments& arguments) { session.SetOutage(false, arguments.text); }, Services},
    {"files", "fine [NAME]", "end the faults of downloads; `web fine` those of the services"},
    {"Player and device:", "", ""},
    {"forget", "", "delete the cached downloads", [](Session&, const Arguments&) { Forget(); }},
    {"full", "", "fill the bag, and log in again", [](Session& session, const Arguments&) { session.FillBag(); },
     Services | Walking},
};

} // namespace

// Sets up the paths, the services and the client in this order, then runs commands until the input
// ends. The exit status is 0 after a complete run or a request for help, 1 after an exception, and
// 2 for wrong arguments.
int main(int count, char** values) {
    const bool wantsHelp =
        count == 2 && (std::string_view(values[1]) == "--help" || std::string_view(values[1]) == "-h");
    if (count < 2 || count > 3 || wantsHelp) {
        Session::PrintUsage(wantsHelp ? stdout : stderr);
        return wantsHelp ? 0 : 2;
    }
    try {
        const std::string folder = values[1];
        // Comes before the world and the engine are created, as both take their folders from here
        // or from the same place.
        engine::Paths::SetPersistentData(folder + "/phone");
        engine::Paths::SetPictures(folder + "/pictures");
        engine::Paths::CreatePersistentFolder();
        // Declared before the world, and so destroyed after it, as its callbacks refer to the
        // fault switches and the simulator for as long as it exists.
        Lies lies;
        game::Outages outages;
        std::unique_ptr<game::NetworkSimulator> way;
        std::unique_ptr<server::LocalWorld> world;
        if (count == 2)
            world = std::make_unique<server::LocalWorld>(server::LocalWorldOptions{
                .assets = engine::Paths::GetData() + "/../world/assets",
                .data = folder + "/services",
                .clock = game::GameClock::Get,
                .findGuest = game::FindGuestAccount,
                .findGameHost =
                    [&](std::uint16_t port) {
                        // The world reports the port of its game server and gets the simulator's
                        // host in return, so the client's packets pass through the simulator.
                        way = std::make_unique<game::NetworkSimulator>(port);
                        return way->GetHost();
                    },
                .distort = [&](const game::EventFuzzer::Bytes& event) { return lies.Distort(event); }});
        std::optional<game::HttpProxy> proxy;
        if (world) {
            proxy.emplace(world->GetUrl());
            // Asked for the fault of a request by its path. Starts with the outage set by `files`
            // or `web`, then adds the effects of `cut` and `delay`, so that these concern web
            // requests as well as game packets.
            proxy->findFault = [&](const std::string& path) {
                game::HttpFault fault = outages.Find(path);
                // HTTP needs both directions, so a cut in either one breaks the response off
                // before its first byte.
                if (way->losesSending || way->losesHearing)
                    fault.breakOffAfter = 0;
                // The delay is in seconds for one direction. A request and its response need both,
                // in milliseconds: 1.5 becomes 3000.
                fault.delay += static_cast<std::int32_t>(way->delay * 2000);
                return fault;
            };
        }
        // The client is pointed to the proxy, or to the URL from the command line, before the
        // engine and the game are created.
        engine::ServiceAddress::Set(proxy ? proxy->GetUrl() : values[2]);
        engine::EngineOptions options;
        options.resources = engine::Paths::GetData() + "/../resources";
        options.width = 1280;
        options.height = 720;
        engine::Engine engine(options);
        auto& game = engine::SceneObject::Create("Main").AddComponent<game::GameMain>();
        game.GetObject().AddComponent<game::GameClock>();
        Session session(engine, game, folder, way.get(), world.get(), lies, outages);
        // Runs in the order of the input, and the end of the input ends the program normally.
        for (std::string line; std::getline(std::cin, line);)
            session.Run(line);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
