/*
 * Runs a game server and a local server inside the test process and plays the client against them,
 * from the title until the player walks. The two depend on each other: the local server's
 * configuration names the game server's port and public key, and the game server looks up accounts
 * in the local server. One thread serves the game server throughout, while the client moves on
 * only when a test runs frames through the driver.
 */
#pragma once

#include "app/RunningGame.h"
#include "core/const/PlatFormConfigNo.h"
#include "data/master/MasterPlatformConfigData.h"
#include "engine/app/Screen.h"
#include "field/FieldMain.h"
#include "server/LocalServer.h"
#include "server/game/GameServer.h"

#include <cstdlib>
#include <map>
#include <optional>
#include <string>
#include <thread>

namespace game {

// A new player in the sample world, with all the services of this machine. The screen is small, and time goes in long
// steps, so that this doesn't take long. Places are those of the virtual screen, from its upper left.
class PlayedField : public RunningGame {
protected:
    PlayedField() {
        // Port 0 asks the system for any free port; NameGameServer reads the chosen one with
        // GetPort.
        options.peer.port = 0;
        options.database = services / "characters.db";
        options.assets = assets;
        // The optional named server is still empty here, so this may be called only after the
        // emplace below. The thread that serves requests therefore starts after both servers
        // exist.
        options.findAccount = [this](const std::string& token) { return server->accounts.FindAccount(token); };
        gameServer.emplace(options);
        server.emplace(server::LocalServerOptions{
            .assets = assets, .data = services / "data", .configure = [this](std::string& configuration) {
                NameGameServer(configuration);
            }});
        gameThread = std::jthread([this](const std::stop_token& stopped) {
            while (!stopped.stop_requested())
                gameServer->Service(5);
        });
        engine::ServiceAddress::Set(server->host.GetUrl());
        // Each frame advances 0.05 s, which the factor 20 in Wait relies on.
        driver.emplace(*engine, 1 / 20.f);
        driver->ResizeScreen(320, 180);
    }
    // Quit runs before the members are destroyed, so both servers and their thread still exist
    // while the client ends.
    ~PlayedField() override { Quit(); }

    // Through the title and the making of a character, until the player walks.
    void Walk() {
        RunUntil(GameMain::StateId::Title);
        // Gives up after 20,000 frames, or 1,000 s of game time. Taps come every 60 frames, or 3
        // s, and stop once there is a field, so that none of them disturbs the player there.
        for (int i = 0; i < 20'000 && !IsWalking(); ++i) {
            const auto agree = driver->FindText("同意する"), agreeInEnglish = driver->FindText("Agree");
            if (i % 60 == 0 && !main->field)
                driver->Tap(agree ? *agree : agreeInEnglish.value_or(ToScreen(640, 300)));
            driver->Frames(1);
        }
        ASSERT_TRUE(IsWalking());
        hud = main->field->uiField.get();
        Wait(0.5f);
    }
    bool IsWalking() const { return main->field && main->field->GetState() == FieldState::WalkNormal; }

    void Wait(float seconds) { driver->Frames(static_cast<std::int32_t>(seconds * 20)); }
    // Turns y upside down and scales to a quarter: at 320 x 180, (640, 300) becomes (160, 180 -
    // 75) = (160, 105). The divisor fits only this screen size.
    static engine::Vector2 ToScreen(float x, float y) {
        return {x / 4, static_cast<float>(engine::Screen::GetHeight()) - y / 4};
    }
    void Tap(float x, float y) {
        driver->Tap(ToScreen(x, y));
        Wait(0.7f);
    }
    void TapText(const char* text) {
        ASSERT_TRUE(driver->FindText(text)) << text;
        driver->Tap(*driver->FindText(text));
        Wait(0.7f);
    }
    bool IsShown(const char* text) const { return driver->FindText(text).has_value(); }

    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->ResizeScreen(1280, 720);
        Wait(0.5f);
        driver->Picture(folder + ("/" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        Wait(0.5f);
        driver->Picture(folder + ("/" + name) + "_upright.png");
        // Later taps through ToScreen need the small screen back.
        driver->ResizeScreen(320, 180);
        Wait(0.5f);
    }

    UIField* hud = nullptr;

private:
    void NameGameServer(std::string& configuration) const {
        using No = PlatFormConfigNo;
        MasterPlatformConfigData config;
        ASSERT_TRUE(
            config.LoadBinary({reinterpret_cast<const std::uint8_t*>(configuration.data()), configuration.size()}));
        const std::map<std::int32_t, std::string> values{
            {No::GAME_SERVER_HOST_START, "127.0.0.1:" + std::to_string(gameServer->GetPort())},
            {No::NETWORK_ENCRYPT, "1"},
            {No::NETWORK_SERVER_KEY, options.peer.identity.GetPublicKeyText()}};
        // Removes the old rows of these ids first, so that each id has just one row afterwards.
        std::erase_if(config.records, [&](const PlatformConfigData& row) { return values.contains(row.id); });
        for (const auto& [id, value] : values) {
            config.records.emplace_back().id = id;
            config.records.back().data = value;
        }
        const auto bytes = config.SaveBinary();
        configuration.assign(bytes.begin(), bytes.end());
    }

    const std::string assets = engine::Paths::GetData() + "/../world/assets";
    TempFolder services;
    server::GameServerOptions options;
    std::optional<server::GameServer> gameServer;
    std::optional<server::LocalServer> server;
    // Declared last to be destroyed first: its destructor requests a stop and joins, before the
    // servers used by the loop go away.
    std::jthread gameThread;
};

} // namespace game
