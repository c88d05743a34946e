/*
 * These tests run the title screen against a local server and check what lies between touching the
 * title and entering the game: terms, maintenance, bans, region, language and asset manifests. A
 * typical test prepares the server's configuration or replies, shows the title, touches it, and
 * waits for a text. The game's requests go through a proxy, whose findFault function can turn a
 * chosen request into an error or garble its reply. Other tests cover the title's menu, its layout
 * and quitting.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "app/ServedGame.h"
#include "core/asset/AssetManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "net/HttpProxy.h"
#include "title/TitleAssetDownloadAllFlow.h"

#include <atomic>
#include <filesystem>

namespace game {
namespace {

namespace fs = std::filesystem;
using Bytes = std::vector<std::uint8_t>;
using No = PlatFormConfigNo;

class TitleScene : public ServedGame {
protected:
    // Sends the game's requests through the proxy, so that a test can add faults without changing
    // the server.
    TitleScene() { engine::ServiceAddress::Set(proxy.GetUrl()); }

    // Returns the first line of a message, since popups show each line as a separate text.
    static std::string GetText(std::int32_t number) {
        const std::string& text = GlobalData::messageResource->commonMessage.GetMessage(number);
        // A message without a line break is returned whole, because find then returns npos.
        return text.substr(0, text.find('\n'));
    }
    static SaveData& GetSaveData() { return *GlobalData::saveData; }
    // Checks the version text as well as the state, since the state alone doesn't prove that the
    // screen has been built again.
    void ExpectTitleAgain() {
        driver->Frames(60);
        EXPECT_EQ(main->GetState(), GameMain::StateId::Title);
        EXPECT_TRUE(IsShown(game::GetText(CommonMsgNo::TITLE_MSG_APPLICATION_VERSION, "1.0.0")));
    }
    void Restart() {
        Quit();
        Start();
    }

    HttpProxy proxy{server.host.GetUrl()};
};

TEST_F(TitleScene, AsksOnceToAcceptTheTerms) {
    PassTitle();
    EXPECT_EQ(GlobalData::gameConfigData->GetGameServerCount(), 1);
    EXPECT_TRUE(fs::exists(home.Path() + "/account.json"));
    EXPECT_EQ(GetSaveData().configData.GetAgreeTermsVersion(), 1);
    Restart(); // the accepted version is saved immediately, so the prompt doesn't appear again
    PassTitle();
    // A higher version makes the saved agreement outdated, so the prompt must return. Declining
    // leads back to the title and not into the game.
    PutConfig({{No::TERMS_VERSION, "2"}});
    Restart();
    ShowTitle();
    TouchTitle();
    TapText(CommonMsgNo::TITLE_MSG_DISAGREE_TERMS);
    EXPECT_TRUE(WaitForText(GetText(1023)));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    ExpectTitleAgain();
}

// If the client can't start, the title shows the reason, and then restarts.
TEST_F(TitleScene, ShowsReasonWhenClientCannotStart) {
    // With the terms accepted beforehand, no prompt comes between the touch and the checks.
    GetSaveData().configData.SetAgreeTermsVersion(1);
    const auto expectAlert = [&](const std::string& text) {
        ShowTitle();
        TouchTitle();
        EXPECT_TRUE(WaitForText(text)) << text;
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        ExpectTitleAgain();
    };
    // The arguments of expectAlert are evaluated before it shows the title itself, so GetText
    // already needs the messages here.
    ShowTitle(); // the title also loads the messages
    PutConfig({{No::IS_WEB_MAINTENANCE, "TRUE"}});
    expectAlert(GetText(1014));
    PutConfig({{No::IS_GAME_MAINTENANCE, ""}}); // an empty value omits this key from the configuration
    expectAlert(GetText(1014));
    // The client is version 1.0.0, so 1.0.1 counts as an update. Confirming the alert also opens
    // the store's address.
    PutConfig({{No::LATEST_APP_VERSION, "1.0.1"}, {No::STORE_URL, "https://store.example/brightmere"}});
    expectAlert(GetText(1035));
    EXPECT_EQ(engine::Application::GetOpenedUrl(), "https://store.example/brightmere");
    Put("android/configs/ja/config.bin.bytes", {0, 0, 0, 0, 2, 0, 0, 0}); // a configuration for a newer client
    expectAlert(GetText(1014));
    // Replaces the configuration that the client couldn't use. Otherwise it would stop there and
    // never reach the replies tested next.
    PutConfig();
    const struct {
        const char *path, *reply;
        std::string text;
    } replies[] = {
        {"ignition/openbrowser/", R"({"is_ban":true,"ban_number":5})", GetText(1024)},
        {"ignition/gamemaintenance/", R"({"is_game_maintenance":true,"content":"Back at noon"})", "Back at noon"},
        {"ignition/displaytitle/", R"({"is_display_title":false})", GetText(1014)},
    };
    for (const auto& [path, reply, text] : replies) {
        // Replaces all earlier replies, so exactly one check fails in each round.
        server.web.replies = {{path, reply}};
        expectAlert(text);
    }
    // If several checks fail, the first one in order takes precedence, even if its response arrives last.
    server.web.replies = {{replies[0].path, replies[0].reply}, {replies[1].path, replies[1].reply}};
    // The maintenance request fails twice and delivers its reply only at the third attempt, after
    // the ban has arrived. The maintenance text must still win. The counter goes down only for
    // this path, because the comparison comes first.
    int fails = 2;
    proxy.findFault = [&](const std::string& path) {
        return HttpFault{.status = path == replies[1].path && fails-- > 0 ? 500 : 0};
    };
    expectAlert(replies[1].text);
    // A ban with the number 3 doesn't keep the player out, unlike the number 5 above.
    server.web.replies = {{"ignition/openbrowser/", R"({"is_ban":true,"ban_number":3})"}};
    PassTitle();
}

// A player whose account is in another region is redirected there.
TEST_F(TitleScene, RetriesRegionLookupAfterServerErrors) {
    GetSaveData().configData.SetAgreeTermsVersion(1);
    server.web.replies = {{"no_restriction/get_user_serviceid/", R"({"region_code":"kr"})"}};
    // The counter lets four requests for this path fail, and the fifth gets through. The title
    // must then still apply the region from the reply above, which selects Korean.
    int fails = 4; // a request and its retries
    proxy.findFault = [&](const std::string& path) {
        return HttpFault{.status = path == "ignition/reviewinformation/" && fails-- > 0 ? 500 : 0};
    };
    PassTitle();
    EXPECT_EQ(GetSaveData().currentSystemLanguage, engine::SystemLanguage::Korean);
}

TEST_F(TitleScene, UsesDeviceLanguage) {
    PutConfig({{No::GAME_LANGUAGE, "1"}});
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    ShowTitle();
    EXPECT_EQ(GetSaveData().language, Language::English);
    EXPECT_TRUE(GetSaveData().configData.IsSoftwareKeyboardEnabled());
    EXPECT_TRUE(driver->Find("Canvas"));
    // The messages themselves must be English too, not just the language setting.
    EXPECT_EQ(GetText(101), "OK");
    EXPECT_EQ(GetText(102), "Yes");
}

TEST_F(TitleScene, RetriesInvalidConfiguration) {
    PutConfig({{No::GAME_LANGUAGE, "1"}});
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    // The first two downloads are garbled as the counter goes from 2 to 0. The third finds 0,
    // passes unchanged and leaves -1, so a negative value at the end proves that the client asked
    // at least three times.
    int pages = 2;
    proxy.findFault = [&](const std::string& path) {
        return HttpFault{.garbled = path.ends_with("config.bin.bytes") && pages-- > 0};
    };
    ShowTitle();
    EXPECT_LT(pages, 0);
    EXPECT_EQ(GetSaveData().language, Language::English);
}

// The client can't start without the asset manifest.
TEST_F(TitleScene, ShowsErrorWhenManifestIsMissing) {
    GetSaveData().configData.SetAgreeTermsVersion(1);
    // Atomic, because the proxy reads it while the test changes it.
    std::atomic<bool> isGone = true;
    proxy.findFault = [&](const std::string& path) {
        return HttpFault{.status = isGone && path.ends_with("root.mfs") ? 404 : 0};
    };
    ShowTitle();
    TouchTitle();
    EXPECT_TRUE(WaitForText(GetText(1016)));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    ExpectTitleAgain();
    isGone = false;
    // The client must ask for the manifest again after the error, without a restart of the game.
    PassTitle();
}

// The title screen reloads the asset manifest each time it opens, if the display language differs from the device's. If
// the download fails, the client must continue with the previous manifest.
TEST_F(TitleScene, ContinuesWithPreviousManifest) {
    PutManifest("models", {{"models/gate", {1}}});
    // The root manifest lists the other manifests as assets, so its entry for the models has to be
    // built from the same content.
    PutManifest("root", {{"manifest/models.mfs", MakeManifest({{"models/gate", {1}}})}});
    GetSaveData().configData.SetDisplayLanguageType(DisplayLanguageType::English);
    Restart();
    // The first title must load the manifest successfully, so that there is a previous one to
    // continue with. Only then does it disappear.
    std::atomic<bool> isGone = false;
    proxy.findFault = [&](const std::string& path) {
        return HttpFault{.status = isGone && path.ends_with("root.mfs") ? 404 : 0};
    };
    ShowTitle();
    isGone = true;
    // Destroys the old title, so setting the state opens a new one, which requests the manifest
    // again.
    main->title.reset();
    main->SetState(GameMain::StateId::Title);
    ShowTitle();
    ExpectTitleAgain();
    EXPECT_EQ(GetSaveData().language, Language::English);
}

TEST_F(TitleScene, FillsTheScreen) {
    ShowTitle();
    // Landscape, portrait and almost square, as the background has to cover each shape.
    for (const auto& [width, height] : {std::pair{1280, 720}, {720, 1280}, {1000, 1083}}) {
        driver->ResizeScreen(width, height);
        driver->Frames(5);
        const std::vector<std::uint8_t> picture = engine::Graphics::GetScreen()->Read();
        const auto isWhite = [&](int x, int y) { // returns whether nothing is drawn at this pixel
            // Each pixel takes four bytes, row after row. At 1280 x 720, the point (640, 719)
            // starts at (719 * 1280 + 640) * 4 = 3683840.
            const std::size_t pixel = (static_cast<std::size_t>(y) * width + x) * 4;
            // Three bytes can add up to 765 only if each of them is 255, so the sum is enough to
            // recognize white.
            return picture[pixel] + picture[pixel + 1] + picture[pixel + 2] == 3 * 255;
        };
        // The middle of the first row, of the last row and of the right edge would be the first to
        // stay empty if the picture were too small.
        EXPECT_FALSE(isWhite(width / 2, height - 1) || isWhite(width / 2, 0) || isWhite(width - 1, height / 2))
            << width << " x " << height;
        TakePicture(*driver, "title-" + std::to_string(width));
    }
}

TEST_F(TitleScene, MenuClearsCacheDeletesAccountAndQuits) {
    ShowTitle();
    driver->Tap({60, 660});
    TapText(GetText(1004)); // clears the cache
    EXPECT_TRUE(WaitForText(GetText(1017)));
    TapText(GetText(103));
    TapText(GetText(1036)); // deletes the account
    TapText(GetText(103));
    // This is the menu's entry for downloading all assets, so seeing it means that the menu is
    // back.
    EXPECT_TRUE(WaitForText(GetText(1025)));
    driver->Frames(30);
    // The first press is spent on the open menu. The 60 frames let the screen settle before the
    // next one.
    driver->PressKey(engine::KeyCode::Escape);
    driver->Frames(60);
    driver->PressKey(engine::KeyCode::Escape); // opens the prompt to quit
    EXPECT_TRUE(WaitForText(GetText(1022)));
    TapText(GetText(107));
    driver->Frames(2);
    EXPECT_TRUE(engine::Application::IsQuitting());
}

TEST_F(TitleScene, MenuDownloadsAllAssets) {
    const std::map<std::string, Bytes> assets = {{"sounds/title", {1, 2, 3}}};
    // The asset must be both on the server and in a manifest that the root lists, otherwise the
    // client doesn't know that it exists.
    Put("android/assets/2018/sounds/title", assets.at("sounds/title"));
    PutManifest("world", assets);
    PutManifest("root", {{"manifest/world.mfs", MakeManifest(assets)}});
    ShowTitle();
    // Set after the title has loaded, so only the download from the menu fails. The menu must
    // survive this and allow a second attempt.
    bool isOffline = true;
    proxy.findFault = [&](const std::string&) { return HttpFault{.status = isOffline ? 503 : 0}; };
    driver->Tap({60, 660});
    TapText(GetText(1025));
    EXPECT_TRUE(WaitForText(GetText(1016)));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(WaitForText(GetText(1005))); // the menu reappears
    isOffline = false;
    TapText(GetText(1025));
    TapText(GetText(102));
    EXPECT_TRUE(WaitForText(GetText(1005))); // the menu reappears
    // The menu also returns after a failure, so only the file in the cache proves that the
    // download worked.
    EXPECT_TRUE(fs::exists(AssetManager::GetCachePath() + "sounds/title"));
}

// The list holds prefixes, so an asset is left out if its name starts with any of them. Shop
// pictures and item icons are excluded even in the player's own language. Japanese voices don't
// count as another language: only the voice argument decides about them.
TEST(TitleAssetDownload, ExcludesOtherLanguagesAndOnDemandAssets) {
    const auto isLeftOut = [](const std::string& name, Language language, bool voice) {
        for (const std::string& prefix : TitleAssetDownloadAllFlow::CreateExcludeAssetList(language, voice))
            if (name.starts_with(prefix))
                return true;
        return false;
    };
    for (const char* name : {"ui/ja/001_localize", "movie/en/demo.mp4", "ui/ko/004_shop_7", "ui/009_itemicon_3"})
        EXPECT_TRUE(isLeftOut(name, Language::Korean, true)) << name;
    for (const char* name : {"ui/ko/001_localize", "sounds/voice/ja/1", "system/map.bin"})
        EXPECT_FALSE(isLeftOut(name, Language::Korean, true)) << name;
    EXPECT_TRUE(isLeftOut("sounds/voice/ja/1", Language::Korean, false));
}

TEST_F(TitleScene, StaysOpenWhenIdleWithoutDemoMovie) {
    ShowTitle();
    for (int seconds = 0; seconds < 70; ++seconds) {
        // Four frames of a quarter of a second make one second, so the loop covers 70 seconds with
        // few frames and checks the title after each second.
        engine::Driver(*engine, 0.25f).Frames(4);
        EXPECT_TRUE(IsShown(game::GetText(CommonMsgNo::TITLE_MSG_APPLICATION_VERSION, "1.0.0"))) << seconds;
    }
    TouchTitle();
    EXPECT_TRUE(WaitForText(CommonMsgNo::TITLE_MSG_AGREE_TERMS));
}

TEST_F(TitleScene, ClientCanQuitDuringLogin) {
    // Quits 0, 23, 46, 69 and 92 frames after the touch, to interrupt the login at different
    // steps. There is no explicit check: the test passes if each restart finishes and the title
    // can be shown again.
    for (int frames = 0; frames < 100; frames += 23) {
        ShowTitle();
        GetSaveData().configData.SetAgreeTermsVersion(1);
        TouchTitle();
        driver->Frames(frames);
        Restart();
    }
}

} // namespace
} // namespace game
