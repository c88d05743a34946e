/*
 * Checks the web window against real pages that a local server delivers from the test's home
 * folder. The pages report themselves by navigating to an address with the window's own scheme,
 * which the JavaScript callback adds to a list that the tests wait on. Taps and the Escape key
 * then drive the window, and the tests look at which page reports next, which address went to the
 * system browser, and whether the window asks to be closed.
 */
#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Application.h"
#include "engine/input/KeyCode.h"
#include "platform/web/PageIsolation.h"
#include "server/assets/AssetServer.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <functional>
#include <string>
#include <thread>
#include <vector>

namespace game {
namespace {

class WebWindow : public PanelFixture {
protected:
    WebWindow() {
        window = Open<UIWebView>();
        engine::ServiceAddress::Set(server.GetUrl()); // the client receives its configuration after creating the window
        window->setSuspendImmediately();
        window->setJavascriptInterfaceScheme("brightmere://");
        // Pages have no other way to tell the test that they are shown, so HasCalled and WaitFor
        // depend on this callback.
        window->setJSCallback([this](const std::string& url) { calls.push_back(url); });
        window->setVisible(true);
        window->setTitle("News");
    }
    // This runs after the constructor, so the server and the window already exist when a test is
    // skipped.
    void SetUp() override { SKIP_WITHOUT_ISOLATION(); }
    // Shows a page that opens a link when tapped, and reports that it is loaded.
    void Show(const std::string& name, const std::string& link) {
        // The temporary stream is closed at the end of this statement, so the file is complete
        // before it is requested. The pageshow event is also sent when a page is restored from the
        // history, so a page reports again after going back.
        std::ofstream(home / name) << "<body onpageshow=\"location.href = 'brightmere://" << name
                                   << "'\" style='background: #336' onclick=\"location.href = '" << link << "'\">";
        // Without this, an earlier report of the same page would end the wait below before the
        // page has loaded again.
        calls.clear();
        window->loadURL(server.GetUrl() + name);
        window->resume();
        EXPECT_TRUE(WaitFor([&] { return HasCalled(name); }));
    }
    // Returns whether the window closes.
    bool PressBack() {
        // The close request is read while the key is still held. The release gets a frame of its
        // own, so that the next call is seen as a new press.
        driver->HoldKey(engine::KeyCode::Escape);
        driver->Frames(1);
        const bool closed = window->getPushedCloseButton();
        driver->ReleaseKey(engine::KeyCode::Escape);
        driver->Frames(1);
        return closed;
    }
    bool HasCalled(const std::string& name) { return !calls.empty() && calls.back().ends_with(name); }
    // Pages load in real time, independently of the frames, so this sleeps briefly between frames
    // instead of counting them. It returns as soon as the condition holds, and the long limit only
    // delays a failure.
    bool WaitFor(const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            driver->Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return condition();
    }

    server::AssetServer server{home.Path(), 0};
    std::vector<std::string> calls;
    std::shared_ptr<UIWebView> window;
};

TEST_F(WebWindow, OpensOnlyOwnSitesAndOthersInTheBrowser) {
    std::ofstream(home / "second.html") << "<body onpageshow=\"location.href = 'brightmere://second.html'\">";
    // The address of the server ends with a slash, which is removed here. What precedes an @ is
    // user information, so the second address leads to elsewhere.example although it begins with
    // the own site. Comparing only the beginnings of addresses would not tell them apart.
    const std::string site = server.GetUrl().substr(0, server.GetUrl().size() - 1);
    for (const std::string& elsewhere : {std::string("http://elsewhere.example/"), site + "@elsewhere.example/"}) {
        Show("first.html", elsewhere);
        driver->Tap(ToScreen(640, 360));
        EXPECT_TRUE(WaitFor([&] { return engine::Application::GetOpenedUrl() == elsewhere; })) << elsewhere;
    }
    window->loadURL("https://news.example/"); // an external page opened by a banner also goes to the system browser
    EXPECT_EQ(engine::Application::GetOpenedUrl(), "https://news.example/");
    // Nothing is left to show in the window, so it asks to be closed.
    EXPECT_TRUE(window->getPushedCloseButton());
    // The relative link stays on the own site, so it opens inside the window and adds to its
    // history.
    Show("first.html", "second.html");
    driver->Tap(ToScreen(640, 360));
    EXPECT_TRUE(WaitFor([&] { return HasCalled("second.html"); }));
    // The first Escape goes back to the previous page and leaves the window open.
    EXPECT_FALSE(PressBack());
    EXPECT_TRUE(WaitFor([&] { return HasCalled("first.html"); }));
}

TEST_F(WebWindow, RemotePagesMustBeEncrypted) {
    // The scheme belongs to the site: the same host counts as another site when it is addressed
    // without encryption.
    engine::ServiceAddress::Set("https://pages.example");
    EXPECT_FALSE(UIWebView::isOnOtherSite("https://pages.example/news"));
    EXPECT_TRUE(UIWebView::isOnOtherSite("http://pages.example/news"));
}

TEST_F(WebWindow, HidesWhileAPromptIsOpen) {
    Show("first.html", "second.html");
    const auto question = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        "Download failed", "Please try again.", "OK", UICanvasManager::getCanvas(UICanvasList::UICANVAS_ALERT)));
    driver->Frames(60);
    const auto button = driver->FindText("OK");
    // The position is dereferenced below, so the test can't go on without it.
    ASSERT_TRUE(button);
    std::int32_t answer = UIPopupWindow::NONE;
    driver->Press(*button);
    driver->Frames(2);
    driver->Release(*button);
    // The answer may take a few frames after the release, so it is polled after each one, five
    // times at most.
    for (int i = 0; i < 5 && answer == UIPopupWindow::NONE; ++i) {
        driver->Frames(1);
        answer = question->getResult();
    }
    EXPECT_EQ(answer, UIPopupWindow::OK);
    question->setDestroyImmediately();
    driver->Frames(2);
    EXPECT_TRUE(PressBack()); // only the page is open now, so the window closes
}

TEST_F(WebWindow, ShowsMessageWhenThePageOpensInTheBrowser) {
    // The value is copied because the pointer from getenv may become invalid when setenv changes
    // the variable.
    const std::string path = std::getenv("PATH");
    setenv("PATH", home.Path().c_str(), 1); // bubblewrap isn't found
    const std::shared_ptr<UIWebView> other = Open<UIWebView>();
    // The changed path is only needed while the window opens. It is restored at once because the
    // variable applies to the whole process.
    setenv("PATH", path.c_str(), 1);
    // The second page shows that the same window works again after it was hidden.
    for (const std::string page : {"first.html", "second.html"}) {
        other->loadURL(server.GetUrl() + page);
        other->setVisible(true);
        other->resume();
        driver->Frames(60);
        EXPECT_EQ(engine::Application::GetOpenedUrl(), server.GetUrl() + page);
        // The window stays open behind the message until the player confirms it with Return.
        EXPECT_FALSE(other->getPushedCloseButton());
        const auto text = driver->FindText(
            GlobalData::messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OPENED_IN_BROWSER));
        EXPECT_TRUE(text);
        driver->HoldKey(engine::KeyCode::Return);
        driver->Frames(1);
        driver->ReleaseKey(engine::KeyCode::Return);
        for (int i = 0; i < 30 && !other->getPushedCloseButton(); ++i)
            driver->Frames(1);
        EXPECT_TRUE(other->getPushedCloseButton());
        other->hideAndBlank();
        driver->Frames(60);
        EXPECT_TRUE(other->getSuspendFlag());
    }
}

// Each round must close at the first Escape. If pages of an earlier round stayed in the history,
// Escape would go back to them instead.
TEST_F(WebWindow, CanBeReopenedAndClosedRepeatedly) {
    for (int times = 0; times < 3; ++times) {
        Show("first.html", "");
        EXPECT_TRUE(PressBack());
        window->hideAndBlank();
        driver->Frames(30);
    }
}

} // namespace
} // namespace game
