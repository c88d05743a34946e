/*
 * Starts a server on a free port and points the client to it before the client runs to its title
 * screen and then fetches the list of assets. The server is a member, so it is already running
 * when the constructor's body asks for its address.
 */
#pragma once

#include "app/RunningGame.h"
#include "core/asset/AssetManager.h"
#include "server/LocalServer.h"

namespace game {

// Runs the client without any saved data, and serves the sample world from a local server.
class SampleWorld : public RunningGame {
protected:
    SampleWorld() {
        engine::ServiceAddress::Set(server.host.GetUrl());
        RunUntil(GameMain::StateId::Title);
        bool isListed = false;
        AssetManager::SetDownloadURL(server.host.GetUrl() + "/android/assets/2018/");
        AssetManager::DownloadManifest([&] { isListed = true; });
        Wait([&] { return isListed; });
    }

    template <class Condition>
    void Wait(Condition condition) {
        // The condition is asked once per frame and once more at the end, so it must bear repeated
        // calls. A timeout is a fatal failure, but it leaves only this function.
        for (int frame = 0; frame < 100'000 && !condition(); ++frame)
            driver->Skip(1);
        ASSERT_TRUE(condition());
    }
    TempFolder services;
    server::LocalServer server{
        {.port = 0, .assets = engine::Paths::GetData() + "/../world/assets", .data = services.Path() + "/data"}};
};

} // namespace game
