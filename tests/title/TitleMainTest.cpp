#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "app/const/PlatFormConfigNo.h"
#include "core/BuildBytes.h"
#include "core/asset/AssetManager.h"
#include "core/hash/MD5Hash.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"
#include "server/LocalServer.h"

#include <filesystem>
#include <fstream>

namespace game {
namespace {

namespace fs = std::filesystem;
using Bytes = std::vector<std::uint8_t>;

// The game on an empty phone, with the services that ./play starts.
class TitleScene : public RunningGame {
protected:
    TitleScene() {
        const std::string assets = "android/assets/2018/";
        const Bytes music = MakeBytes("music");
        Put(assets + "sounds/title", music);
        Put(assets + "manifest/world.mfs", MakeManifest("sounds/title", music));
        Put(assets + "manifest/root.mfs", MakeManifest("manifest/world.mfs", MakeManifest("sounds/title", music)));
        MasterPlatformConfigData config;
        config.records.emplace_back().id = PlatFormConfigNo::GAME_SERVER_HOST_START;
        config.records.back().data = "127.0.0.1:5055";
        for (const char* language : {"ja", "en", "ko", "zh_tw"})
            Put(std::string("android/configs/") + language + "/config.bin.bytes", config.SaveBinary());
        engine::ServiceAddress::Set(server.host.GetUrl());
    }

    static Bytes MakeBytes(std::string_view text) { return {text.begin(), text.end()}; }
    static Bytes MakeManifest(const std::string& name, const Bytes& content) {
        return BuildBytes([&](ByteArrayOutputStream& out) {
            out.WriteInt(0);
            out.WriteInt(2);
            out.WriteInt(1);
            out.WriteCompressedUTF8(name);
            MD5Hash::GetHexHash(content).Write(out);
            out.WriteCompressedInt(static_cast<std::int32_t>(content.size()));
        });
    }
    void Put(const std::string& name, const Bytes& content) {
        const fs::path path = fs::path(remote.Path()) / name;
        fs::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(content.data()), static_cast<std::streamsize>(content.size()));
    }

    TempFolder remote, services;
    server::LocalServer server{{.port = 0, .assets = remote.Path(), .data = services.Path() + "/data"}};
};

TEST_F(TitleScene, SignsInAndDownloadsWhatIsMissing) {
    RunUntil(GameMain::StateId::Title);
    RunUntil(GameMain::StateId::Field);
    EXPECT_EQ(GlobalData::gameConfigData->GetGameServerCount(), 1);
    EXPECT_TRUE(fs::exists(AssetManager::GetCachePath() + "sounds/title"));
    EXPECT_TRUE(fs::exists(home.Path() + "/account.json"));
}

TEST_F(TitleScene, CanBeLeftAtAnyMoment) {
    for (int frames = 0; frames < 60; frames += 7) {
        RunUntil(GameMain::StateId::Title);
        driver->Frames(frames);
        Quit();
        fs::remove_all(home / "c");
        Start();
    }
}

} // namespace
} // namespace game
