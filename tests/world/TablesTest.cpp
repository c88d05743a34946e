#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "core/asset/AssetManager.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldResource.h"
#include "platform/animation/AnimationGroupList.h"
#include "server/LocalServer.h"

namespace game {
namespace {

// The game on an empty phone, with the sample world as the services of this machine serve it.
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
        for (int frame = 0; frame < 100'000 && !condition(); ++frame)
            driver->Frames(1);
        ASSERT_TRUE(condition());
    }
    TempFolder services;
    server::LocalServer server{
        {.port = 0, .assets = engine::Paths::GetData() + "/../world/assets", .data = services.Path() + "/data"}};
};

TEST_F(SampleWorld, HasAllThatTheFieldLoads) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    Wait([] { return GlobalData::IsReady() && GlobalData::messageResource->IsReady(); });
    Wait([] { return GlobalData::fieldResource->IsReady(); });

    EXPECT_TRUE(GlobalData::partnerAIData);
    EXPECT_FALSE(NgWord::CheckNgWord("You IDIOT"));
    EXPECT_TRUE(NgWord::CheckNgWord("魚ばかり食べる"));
    EXPECT_TRUE(GlobalData::animGroupList->GetGroup(10101));

    // And each file is whole, in both languages.
    struct File {
        std::string path;
        std::function<bool(const engine::Asset*)> load;
        std::shared_ptr<IResource> resource = ResourceManager::Load(path);
    };
    std::vector<File> files;
    Message messages;
    for (const Language language : {Language::Japanese, Language::English}) {
        const auto getPath = [&](std::string_view folder, std::string_view name) {
            return SaveData::GetLanguagePath(folder, name, language);
        };
        for (const LoadPhase phase : {LoadPhase::Title, LoadPhase::CharacterCreate, LoadPhase::Field})
            for (const auto& [name, folder, table] : GlobalData::masterDatas->GetFiles(phase))
                files.push_back({folder == LoadFolder::None ? std::string(name) : getPath("system/", name),
                                 [&table = table](const engine::Asset* asset) { return table.Load(asset); }});
        for (const std::string& name : FieldMessageResource::GetFileNames())
            files.push_back(
                {getPath("messages/", name), [&](const engine::Asset* asset) { return messages.Load(asset); }});
    }
    for (const File& file : files) {
        Wait([&] { return file.resource->IsReady(); });
        EXPECT_TRUE(file.load(file.resource->GetResource().get())) << file.path;
    }
}

} // namespace
} // namespace game
