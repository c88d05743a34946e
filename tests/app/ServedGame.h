/*
 * Lets a test run the client against a real server in the same process. The test writes files
 * below `remote`, from which the server takes its assets, and the client fetches them as it would
 * from the network. The constructor stores a minimal configuration and an empty root manifest,
 * which a test can replace before it runs the client to the title. The remaining methods then
 * drive the client by the texts on its screen.
 */
#pragma once

#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "core/BuildBytes.h"
#include "core/const/PlatFormConfigNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/hash/MD5Hash.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/SaveData.h"
#include "server/LocalServer.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <vector>

namespace game {

// Runs the client as a fresh installation, with the services that ./play starts.
class ServedGame : public RunningGame {
protected:
    // The base class has already created the client with an address where no server runs. No frame
    // has been run since, so the address can still be replaced here.
    ServedGame() {
        engine::ServiceAddress::Set(server.host.GetUrl());
        PutConfig();
        PutManifest("root", {});
    }

    // `name` is a path below `remote`, whose folders are created as needed. An existing file is
    // replaced.
    void Put(const std::string& name, const std::vector<std::uint8_t>& content) {
        const std::filesystem::path path = std::filesystem::path(remote.Path()) / name;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(content.data()), static_cast<std::streamsize>(content.size()));
    }

    // Stores an asset manifest. The manifest "root" lists the other manifests.
    void PutManifest(const std::string& name, const std::map<std::string, std::vector<std::uint8_t>>& assets) {
        Put("android/assets/2018/manifest/" + name + ".mfs", MakeManifest(assets));
    }
    // Lists the hash and size of each asset, but not its content, which a test has to store itself
    // with `Put()`.
    static std::vector<std::uint8_t> MakeManifest(const std::map<std::string, std::vector<std::uint8_t>>& assets) {
        return BuildBytes([&](ByteArrayOutputStream& out) {
            out.WriteInt(0);
            out.WriteInt(2);
            out.WriteInt(static_cast<std::int32_t>(assets.size()));
            for (const auto& [name, content] : assets) {
                out.WriteCompressedUTF8(name);
                MD5Hash::GetHexHash(content).Write(out);
                out.WriteCompressedInt(static_cast<std::int32_t>(content.size()));
            }
        });
    }

    // Stores the platform configuration, which the title requests first. `changes` replace its default values; an empty
    // value omits the key.
    void PutConfig(const std::map<std::int32_t, std::string>& changes = {}) {
        using No = PlatFormConfigNo;
        // Starts from the changes because `insert()` skips keys that already exist. A maintenance
        // flag given as "TRUE" thus stays, and an empty value keeps its default out until the loop
        // below leaves it out altogether.
        std::map<std::int32_t, std::string> values = changes;
        values.insert({{No::IS_GAME_MAINTENANCE, "FALSE"},
                       {No::IS_WEB_MAINTENANCE, "FALSE"},
                       {No::GAME_SERVER_HOST_START, "127.0.0.1:5055"}});
        // All languages get the same records, so a test doesn't depend on the language of the
        // client.
        for (const char* language : {"ja", "en", "ko", "zh_tw"}) {
            MasterPlatformConfigData config;
            for (const auto& [id, value] : values)
                if (!value.empty()) {
                    config.records.emplace_back().id = id;
                    config.records.back().data = value;
                }
            Put(std::string("android/configs/") + language + "/config.bin.bytes", config.SaveBinary());
        }
    }

    bool WaitForText(const Label& text) {
        for (int frame = 0; frame < 900; ++frame) {
            if (FindText(text))
                return true;
            driver->Skip(1);
        }
        return false;
    }
    void TapText(const Label& text) {
        // The label knows where the test named it, so the failure points to that line and not to
        // this method.
        if (!WaitForText(text))
            Fail("Timed out waiting for " + text.Describe(), text.line);
        driver->Skip(30); // the popup may still be opening
        // Searches again, as the text may have moved during these frames. `value()` throws if it
        // has disappeared.
        driver->Tap(FindText(text).value());
    }

    // Runs until the title waits for a tap.
    void ShowTitle() {
        RunUntil(GameMain::StateId::Title);
        const auto isReady = [this] { // reads the text each time, as its table is still loading at first
            return IsShown(GetText(CommonMsgNo::TITLE_MSG_APPLICATION_VERSION, "1.0.0"));
        };
        for (int frame = 0; frame < 900 && !isReady(); ++frame)
            driver->Skip(1);
        // A failed assertion leaves this method, but not the test that called it.
        ASSERT_TRUE(isReady());
        driver->Skip(30);
    }
    void TouchTitle() { driver->Tap({640, 300}); }
    void PassTitle() {
        ShowTitle();
        TouchTitle();
        // Version 0 means that the terms haven't been accepted yet, as on a fresh installation, so
        // their popup is in the way.
        if (GlobalData::saveData->configData.GetAgreeTermsVersion() == 0)
            TapText(CommonMsgNo::TITLE_MSG_AGREE_TERMS);
        // Accepts any state after the title, unlike `RunUntil()`, which needs to know the next
        // one.
        for (int frame = 0; frame < 10'000 && main->GetState() == GameMain::StateId::Title; ++frame)
            driver->Skip(1);
        ASSERT_NE(main->GetState(), GameMain::StateId::Title);
    }

    // Declared before the server, whose options use the paths of both folders.
    TempFolder remote, services;
    server::LocalServer server{{.port = 0, .assets = remote.Path(), .data = services.Path() + "/data"}};
};

} // namespace game
