/*
 * Drives the common field panel with loaded game data and checks what its parts show on their
 * canvas layers. The fixture opens the panel, fills a context with pointers to the global data and
 * a fixed server time, and creates the panel's parts from it. The parts go on reading that
 * context, so a test moves a countdown by assigning `serverDateTime` and running a frame. Texts
 * and numbers are read back from the active components of a whole layer, so another visible widget
 * there can change what a test finds.
 */
#include "core/util/DateTime.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/hud/LegacyUIHardwareInfo.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIGroupBattlePointGauge.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/hud/UIInformationMessage.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/button/LegacyUIIconButton.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"

#include <string>
#include <vector>

namespace game {
namespace {

constexpr std::int64_t kSecond = DateTime::TicksPerSecond;
// A whole number of seconds, so that offsets in ticks give exact countdown texts.
const DateTime kServerTime(600'000'000 * kSecond);

struct CommonField : LoadedPanelFixture {
    // The panel is already open here, as members are initialised first. The context must be filled
    // before `createLoading` and `createField` receive it.
    CommonField() {
        context.masterDatas = GlobalData::masterDatas.get();
        context.saveData = GlobalData::saveData.get();
        context.messageResource = GlobalData::messageResource.get();
        context.gameConfigData = GlobalData::gameConfigData.get();
        context.userData = &user;
        context.uiCreator = &main->GetUICreator();
        context.serverDateTime = kServerTime;
        common->createLoading(context);
        common->createField(context);
        driver->Frames(2);
    }
    // Takes the panel down while `context` and `user` still exist.
    ~CommonField() override { common->setDestroyImmediately(); }

    // Returns the first text on a layer.
    static std::string GetText(std::int32_t layer) {
        for (const CustomText* text :
             UICanvasManager::getCanvas(layer).getTransform().GetObject().GetComponentsInChildren<CustomText>())
            if (text->GetObject().IsActive())
                return text->GetText();
        return {};
    }
    static std::string GetTicker() { return GetText(UICanvasList::UICANVAS_SERVER_MESSAGE); }
    // Returns the messages that the ticker shows during this time.
    std::vector<std::string> WatchTicker(int seconds) {
        // Starts with the text already on show, then samples every 10 frames, which is 6 times a
        // second. Only changes are added, so a lasting text appears once, and one shown for less
        // than 10 frames can be missed.
        std::vector<std::string> seen{GetTicker()};
        for (int i = 0; i < seconds * 6; ++i) {
            driver->Skip(10);
            if (const std::string text = GetTicker(); text != seen.back())
                seen.push_back(text);
        }
        return seen;
    }

    // Declared before `context`, which holds its address.
    UserData user;
    FieldContext context;
    std::shared_ptr<UICommonField> common = Open<UICommonField>();
};

TEST_F(CommonField, TickerShowsMessagesInOrder) {
    using Type = ServerMessageType;
    UIInformationMessage& ticker = *common->uiInformationMessage;
    // An end time one second ago keeps the message off the ticker, though it still reaches the
    // chat log. The other messages pass 0, which does not count as expired.
    const std::int64_t past = DateTime::GetNow().ticks - kSecond;
    ticker.AddServerMessage("over", Type::CasinoNumbersInformation, past, 0);
    EXPECT_EQ(GetTicker(), "");
    ticker.AddServerMessage("first", Type::ServerSystem, 0, 5);
    ticker.AddServerMessage("help", Type::AssistantRequest, 0, 0);
    ticker.AddServerMessage("second", Type::ServerSystem, 0, 5); // same ID 5: replaces the first message in the queue
    ticker.AddServerMessage("third", Type::ServerSystem, 0, 0);
    ticker.AddServerMessage("fourth", Type::ServerSystem, 0, 0);
    // "first" is already on show and stays although its queue entry was replaced. "help" returns
    // at the end because a request lasts until an empty text withdraws it.
    EXPECT_EQ(WatchTicker(30), (std::vector<std::string>{"first", "help", "third", "fourth", "second", "help"}));

    common->setSuspendImmediately();
    EXPECT_EQ(GetTicker(), "");
    common->resume();
    EXPECT_EQ(GetTicker(), "help");
    ticker.AddServerMessage("", Type::AssistantRequest, 0, 0);
    ticker.AddServerMessage("", Type::ServerSystem, 0, 0);
    EXPECT_EQ(WatchTicker(8), (std::vector<std::string>{"help", ""}));
    std::vector<std::string> lines;
    for (const LogWindowMessage& line : GlobalData::saveData->chatLogMessages.records)
        lines.push_back(line.msg);
    // The log keeps the order of adding, including the expired and the replaced message, but not
    // the empty texts.
    EXPECT_EQ(lines, (std::vector<std::string>{"over", "first", "help", "second", "third", "fourth"}));
}

TEST_F(CommonField, ShowsGroupBattleCountdown) {
    UIGroupBattleTimer& timer = *common->uiGroupBattleTimer;
    const auto getText = [] { return GetText(UICanvasList::UICANVAS_FIELDSTARTERMENU); };
    // The timer takes UTC, and the server time is nine hours ahead of it. `utc` + 307 seconds is
    // therefore 307 seconds after `kServerTime`, shown as 5:07.
    const std::int64_t utc = kServerTime.ticks - 9 * 3600 * kSecond;
    timer.SetStartTime(utc + 307 * kSecond);
    timer.SetEndTime(utc + 61 * kSecond);
    timer.SetTimeToStart();
    timer.SetActive(true); // has no effect until `SetActiveEnabled(true)`
    EXPECT_FALSE(timer.IsActive());
    timer.SetActiveEnabled(true);
    timer.SetActive(true);
    EXPECT_EQ(getText(), "5:07");
    // One tick less than a second remains: the text rounds down to 0:00, but the timer ends only
    // at the full 307 seconds.
    context.serverDateTime = DateTime(kServerTime.ticks + 306 * kSecond + 1);
    driver->Frames(1);
    EXPECT_EQ(getText(), "0:00");
    EXPECT_FALSE(timer.IsEndTimer());
    context.serverDateTime = DateTime(kServerTime.ticks + 307 * kSecond);
    driver->Frames(1);
    EXPECT_TRUE(timer.IsEndTimer());
    context.serverDateTime = kServerTime;
    timer.SetTimeToEnd();
    EXPECT_EQ(getText(), "1:01");

    common->startFullScreen();
    common->uiHardwareInfo->SetActive(false); // a full-screen menu covers this area
    EXPECT_FALSE(timer.IsActive());
    common->stopFullScreen();
    EXPECT_TRUE(timer.IsActive());
    EXPECT_NE(GetText(UICanvasList::UICANVAS_BACKINFO), "") << "It is the clock.";
}

TEST_F(CommonField, CountsGroupBattlePoints) {
    UIGroupBattlePointGauge& gauge = *common->uiGroupBattlePointGauge;
    // Returns both sides' totals, each with the displayed gain.
    const auto getNumbers = [] {
        // The order is own total, own gain, other total, other gain, and a gain is left out while
        // it is hidden.
        std::vector<std::int32_t> numbers;
        for (const NumberRawImage* number : UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSTARTERMENU)
                                                .getTransform()
                                                .GetObject()
                                                .GetComponentsInChildren<NumberRawImage>())
            if (number->GetObject().IsActive())
                numbers.push_back(number->GetValue());
        return numbers;
    };
    using Numbers = std::vector<std::int32_t>;
    gauge.SetGauge(100, 50);
    gauge.SetActiveEnabled(true);
    gauge.SetActive(true);
    EXPECT_EQ(getNumbers(), (Numbers{100, 50}));
    gauge.SetGauge(300, 50);
    // After 50 frames the gain of 200 still waits beside the old total.
    driver->Frames(50);
    EXPECT_EQ(getNumbers(), (Numbers{100, 200, 50}));
    gauge.SetGauge(100, 55); // the player's side loses points
    // The new total equals the number still on show, so the waiting gain vanishes at once.
    EXPECT_EQ(getNumbers(), (Numbers{100, 50, 5}));
    gauge.SetGauge(300, 55);
    driver->Frames(65);
    // Counting moves points from the gain to the total, so both add up to 300, for example 180 and
    // 120. Three numbers mean that the other side's gain of 5 is already gone.
    const Numbers counting = getNumbers();
    ASSERT_EQ(counting.size(), 3u);
    EXPECT_GT(counting[0], 100);
    EXPECT_EQ(counting[0] + counting[1], 300);
    gauge.SetGauge(310, 55); // changes the totals while the animation is running, which continues without a pause
    // A fresh gain would still be waiting after 50 frames, as above.
    driver->Frames(50);
    EXPECT_EQ(getNumbers(), (Numbers{310, 55}));
}

TEST_F(CommonField, KeepsItsButtonsOnTheScreen) {
    GlobalData::saveData->vrButtonType = VRType::Off;
    // Entering and leaving full screen makes the panel apply the changed setting.
    common->startFullScreen();
    common->stopFullScreen();
    EXPECT_FALSE(common->uiVRButton->IsActive());
    // Each pair holds distances from the edge at 1280, first for landscape, then for upright. The
    // screenshot button is pressed at (1000, 675) and at (696, 798).
    const std::pair<LegacyUIRawImageButton*, engine::Vector2> buttons[] = {
        {common->screenShotButton.get(), {280, 482}},
        {common->finishActionButton.get(), {400, 578}},
        {common->uiVRButton.get(), {504, 674}},
        {common->uiRideStartButton.get(), {608, 770}},
    };
    // Landscape must come first, because the screen is not turned back.
    for (const bool isUpright : {false, true}) {
        if (isUpright)
            Resize(720, 1280);
        for (const auto& [button, place] : buttons) {
            button->SetActive(true);
            driver->Frames(1);
            const auto x = static_cast<std::int32_t>(place.x), y = static_cast<std::int32_t>(place.y);
            driver->Press(isUpright ? ToScreen(720 - 24, 1280 - y) : ToScreen(1280 - x, 720 - 45));
            driver->Frames(2);
            // The flag is read while the button is held down.
            EXPECT_TRUE(button->GetPushingFlag()) << x << isUpright;
            driver->Release({0, 0});
            driver->Frames(2);
        }
    }
}

} // namespace
} // namespace game
