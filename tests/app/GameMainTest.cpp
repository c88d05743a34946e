/*
 * Runs the whole game and checks behaviour around its main object: the order of update listeners,
 * the canvas size, the touch effect, the message for broken files, and repeated starts. The
 * fixture supplies `main` and `driver`; a test changes state or sends input, lets the driver
 * advance some frames, and then looks at the result. The game reacts during those frames, so the
 * waits between the steps matter.
 */
#include "app/GameMain.h"
#include "app/GlobalData.h"
#include "app/ServedGame.h"
#include "core/asset/AssetManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/state/Updateables.h"
#include "data/player/SaveData.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "net/auth/Authenticate.h"

#include <functional>
#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using StateId = GameMain::StateId;

// Writes two characters per call, the pass and its own name, so that one shared string records the
// order across listeners: "pa" is the post pass of `a`.
class Registered : public IBehaviourUpdateable, public IPostUpdateable, public IBehaviourLateUpdateable {
public:
    Registered(std::string& log, char name) : _log(log), _name(name) {}
    void BehaviourUpdate() override { Write("u"); }
    void PostUpdate() override {
        Write("p");
        if (onPost)
            onPost();
    }
    void BehaviourLateUpdate() override { Write("l"); }

    std::function<void()> onPost;

private:
    void Write(const char* pass) { _log.append(pass).push_back(_name); }
    std::string& _log;
    char _name;
};

TEST_F(RunningGame, CallsUpdateListenersInOrder) {
    std::string log;
    Registered a(log, 'a'), b(log, 'b'), c(log, 'c');
    main->AddBehaviourLateUpdateable(a);
    main->AddPostUpdatable(a);
    main->AddPostUpdatable(b);
    main->AddBehaviourUpdateable(b);
    main->RemovePostUpdatable(c); // `c` was never added
    // Changes the list while it is being walked. In the first frame `a` runs, `b` is gone before
    // its turn and `c` has to wait, which gives ub, pa, la; the second frame gives ub, pa, pc, la.
    a.onPost = [&] {
        main->AddPostUpdatable(c);
        main->RemovePostUpdatable(b); // `b` may be removed before its turn
        a.onPost = nullptr;
    };
    driver->Frames(1);
    EXPECT_EQ(log, "ubpala");
    log.clear();
    driver->Frames(1);
    EXPECT_EQ(log, "ubpapcla");
}

TEST_F(RunningGame, FitsTheCanvasToTheScreen) {
    driver->Frames(3);
    const engine::RectTransform& canvas = main->MainCanvas->GetRectTransform();
    EXPECT_EQ(canvas.GetSizeDelta(), (engine::Vector2{1280, 720}));
    driver->ResizeScreen(2340, 1080);
    driver->Frames(3);
    // The shorter side stays at 720: 1080 / 720 = 1.5, and 2340 / 1.5 = 1560. The portrait screen
    // below has the same scale, with 1920 / 1.5 = 1280.
    EXPECT_EQ(canvas.GetSizeDelta(), (engine::Vector2{1560, 720}));
    driver->ResizeScreen(1080, 1920);
    driver->Frames(3);
    EXPECT_EQ(canvas.GetSizeDelta(), (engine::Vector2{720, 1280}));
}

TEST_F(RunningGame, ShowsTouchEffectAtEachTap) {
    driver->Frames(3);
    driver->Tap({100, 100}); // the touch effect isn't loaded yet, so nothing appears
    driver->Frames(2);
    auto effect = std::make_shared<engine::Template>("Ripple");
    engine::ParticleSettings& settings = effect->GetRoot().AddComponent<engine::ParticleSystem>().settings;
    // A single particle lives for 0.05 seconds in a system that lasts 5. So at the second tap the
    // particle is gone while the system still runs, and the effect has to start again to show one.
    settings.loop = false;
    settings.duration = 5;
    settings.lifetime = 0.05f;
    settings.rate = 0;
    settings.bursts = {{0, 1}};
    GlobalData::prefabTouchEffect = effect;
    for (const engine::Vector2 point : {engine::Vector2{100, 200}, engine::Vector2{900, 500}}) {
        driver->Tap(point);
        driver->Frames(1);
        const auto* ripple = engine::SceneObject::Find("Ripple");
        ASSERT_TRUE(ripple);
        EXPECT_EQ(ripple->GetComponent<engine::ParticleSystem>()->GetParticleCount(), 1);
        const engine::Vector2 shown = driver->Find("Ripple").value();
        EXPECT_NEAR(shown.x, point.x, 1);
        EXPECT_NEAR(shown.y, point.y, 1);
        driver->Frames(10); // the particle has disappeared, but its particle system is still running
    }
}

// The error message appears each time a broken file is needed, whatever else is on the screen.
TEST_F(RunningGame, ShowsErrorForBrokenAssetEachTime) {
    RunUntil(GameMain::StateId::Title);
    driver->Skip(120); // until the messages are loaded
    for (int time = 0; time < 2; ++time) {
        AssetManager::SetBrokenAsset("models/pc/hm_1_skeleton.vorel3d");
        driver->Skip(60);
        ASSERT_TRUE(FindText(CommonMsgNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_TITLE));
        driver->Tap(FindText(CommonMsgNo::COMMON_MSG_ALERT_OK).value());
        driver->Skip(60);
        EXPECT_FALSE(FindText(CommonMsgNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_TITLE));
        // Closing the message has to clear the broken asset, as the next round sets the same name
        // again.
        EXPECT_EQ(AssetManager::GetBrokenAsset(), "");
    }
    // Quit while the error message is open.
    AssetManager::SetBrokenAsset("models/pc/hm_1_skeleton.vorel3d");
    driver->Skip(60);
    Quit();
}

TEST_F(RunningGame, StartsAndEndsTenTimes) {
    for (int start = 0; start < 10; ++start) {
        EnterField();
        Quit();
        EXPECT_EQ(GameMain::Instance, nullptr);
        // The first round uses the game that the fixture started; this one is for the round after
        // it.
        Start();
    }
}

} // namespace
} // namespace game
