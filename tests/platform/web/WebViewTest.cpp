/*
 * Checks the web view as a player and the client see it. Pages come from a local server or from
 * strings, input goes through the driver, and results are read as screen colours or as addresses
 * that the view's callbacks append to lists. The page works beside the client, so the tests run
 * frames until a colour or an entry appears and compare exact values after that. Some tests put a
 * script in place of bubblewrap to see what the sandbox passes on, or what happens without it.
 */
#include "TempFolder.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/app/Screen.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "platform/web/PageIsolation.h"
#include "platform/web/WebView.h"
#include "server/assets/AssetServer.h"

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

namespace game {
namespace {

using engine::Vector2;

// The client renders only green behind a web page with margins of 200 pixels on the left, 100 above, 40 on the right
// and 20 below.
class WebViewTest : public testing::Test {
protected:
    WebViewTest() {
        // The data folder must be set before Init, since the view shows files from the web folder
        // below it.
        engine::Paths::SetPersistentData(folder / "data");
        engine::SceneObject::Create("Camera").AddComponent<engine::Camera>().background = {0, 1, 0, 1};
        view.Init();
        view.SetMargins(200, 100, 40, 20);
        view.SetJavascriptInterfaceScheme("brightmere://");
        // True means that the client takes over the address and the view doesn't open it.
        // Addresses of the interface scheme go to the JS callback instead.
        view.SetShouldStartLoading([this](const std::string& url, bool touched) {
            asked.push_back(url);
            touchedFor = touched;
            return url.find("elsewhere") != url.npos;
        });
        view.SetDidFinishLoading([this](const std::string& url) { finished.push_back(url); });
        view.SetDidFailLoading([this](const std::string& url) { failed.push_back(url); });
        view.SetJSCallback([this](const std::string& url) { messages.push_back(url); });
        view.SetVisible(true);
    }
    ~WebViewTest() override { engine::Paths::SetPersistentData(persistentData); }
    void SetUp() override { SKIP_WITHOUT_ISOLATION(); }

    void Write(const std::string& name, const std::string& page) const { std::ofstream(folder / name) << page; }

    // Tests the condition before each frame and gives up after five minutes, so a page that never
    // answers fails the test and doesn't hang it. The frame lets the client take in what the page
    // has sent, and the sleep leaves time to the page's process.
    bool WaitFor(const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            driver.Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return true;
    }
    // Returns the colour as 0xrrggbb. Coordinates start at the upper left.
    std::uint32_t GetColor(std::int32_t x, std::int32_t y) {
        const engine::RenderTexture& screen = *engine::Graphics::GetScreen();
        const std::vector<std::uint8_t> pixels = screen.Read();
        // Read returns four bytes per pixel with the lowest row first. On a screen of 1280 by 720,
        // (1200, 650) is in row 69 at index 69 * 1280 + 1200 = 89520. The position must be inside
        // the screen.
        const std::int32_t index = (screen.GetHeight() - 1 - y) * screen.GetWidth() + x;
        const std::uint8_t* pixel = &pixels[static_cast<std::size_t>(index) * 4];
        return static_cast<std::uint32_t>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    }
    bool WaitForColor(std::int32_t x, std::int32_t y, std::uint32_t color) {
        return WaitFor([&] { return GetColor(x, y) == color; });
    }

    // Opens a page while a shell script replaces bubblewrap. Returns the lines that the script writes to this file.
    std::string ReplaceBubblewrap(const std::string& script, const std::string& file) {
        // The script gets a PATH of system folders, so that a bwrap called in it is the real
        // program and not the script itself.
        Write("bwrap", "#!/bin/sh\nPATH=/usr/bin:/bin\n" + script);
        std::filesystem::permissions(folder / "bwrap", std::filesystem::perms::owner_all);
        const std::string path = std::getenv("PATH");
        // The folder comes first only while Init starts the program. After that, other views find
        // the real bubblewrap again.
        setenv("PATH", (folder.Path() + ":" + path).c_str(), 1);
        WebView other;
        other.Init();
        setenv("PATH", path.c_str(), 1);
        std::string lines;
        // The file may be missing or half written at first, so the wait ends when the text ends
        // with a line break. Scripts must write one as their last character.
        EXPECT_TRUE(WaitFor([&] {
            std::ifstream stream(folder / file);
            lines.assign(std::istreambuf_iterator<char>(stream), {});
            return lines.ends_with('\n');
        }));
        other.Destroy();
        return lines;
    }

    std::string persistentData = engine::Paths::GetPersistentData();
    // The order matters: the server needs the folder's path, and the driver needs the engine. The
    // view comes last and is destroyed first, while the lists that its callbacks fill still exist.
    TempFolder folder;
    server::AssetServer server{folder.Path(), 0};
    engine::Engine engine{{}};
    engine::Driver driver{engine};
    std::vector<std::string> asked, finished, failed, messages;
    bool touchedFor = false; // whether a touch has caused the last request
    WebView view;
};

// The background tells the test what has happened: it turns red with the button and blue again
// when the field gets the focus.
constexpr const char* shopPage = R"(<!doctype html><title>Shop</title>
<style>body { margin: 0; background: #336; color: white } button, input, a { position: absolute; left: 20px }</style>
<h1 style="margin: 0 20px">The shop</h1>
<button style="top: 60px; width: 200px; height: 40px" onclick="document.body.style.background = '#800';
    location.href = 'brightmere://buy?item=7'">Buy</button>
<input style="top: 120px; width: 200px; height: 30px" onfocus="document.body.style.background = '#336'"
    onchange="location.href = 'brightmere://name/' + value">
<a style="top: 180px" href="next.html" target="_blank">Next page</a>
<a style="top: 220px" href="http://elsewhere.example/">Elsewhere</a>)";

TEST_F(WebViewTest, ShowsAPageThatHandlesInputAndCallsTheClient) {
    Write("shop.html", shopPage);
    Write("next.html", "<body style='background: #080'>Next");
    const std::string shop = server.GetUrl() + "shop.html", next = server.GetUrl() + "next.html";
    view.LoadURL(shop);
    ASSERT_TRUE(WaitForColor(1200, 650, 0x333366));
    // The page covers x from 200 to 1239 and y from 100 to 699. The positions lie directly at its
    // edges, so a shift by one pixel is noticed.
    EXPECT_EQ(GetColor(199, 100), 0x00ff00u); // the client is visible around the page
    EXPECT_EQ(GetColor(200, 99), 0x00ff00u);
    EXPECT_EQ(GetColor(200, 699), 0x333366u);
    EXPECT_EQ(GetColor(1239, 100), 0x333366u);
    EXPECT_EQ(GetColor(1240, 700), 0x00ff00u);
    ASSERT_TRUE(WaitFor([&] { return !finished.empty(); }));
    EXPECT_EQ(asked, std::vector{shop});
    EXPECT_EQ(finished, std::vector{shop});

    // Two screen pixels are one page pixel.
    driver.Tap({200 + 2 * 100, 720 - (100 + 2 * 80)});
    EXPECT_EQ(engine::Input::GetTouchCount(), 0);
    ASSERT_TRUE(WaitForColor(1200, 650, 0x880000));
    ASSERT_TRUE(WaitFor([&] { return !messages.empty(); }));
    EXPECT_EQ(messages.back(), "brightmere://buy?item=7");

    driver.Tap({200 + 2 * 100, 720 - (100 + 2 * 135)});
    ASSERT_TRUE(WaitForColor(1200, 650, 0x333366));
    // The backspace removes the x, Home moves the cursor to the front, and the line break commits
    // the field. Its value is then "IMei 明", which the address contains with %20 for the space and
    // the three UTF-8 bytes of 明.
    driver.Type("Mei 明x\b");
    driver.PressKey(engine::KeyCode::Home);
    driver.Type("I\n");
    EXPECT_EQ(engine::Input::GetTypedText(), "");
    ASSERT_TRUE(WaitFor([&] { return messages.size() == 2; }));
    EXPECT_EQ(messages.back(), "brightmere://name/IMei%20%E6%98%8E");

    // Clicks two links on the page: one that the page may open, and one that the client handles.
    driver.Click({200 + 2 * 40, 720 - (100 + 2 * 228)});
    ASSERT_TRUE(WaitFor([&] { return asked.size() == 2; }));
    EXPECT_EQ(asked.back(), "http://elsewhere.example/");
    EXPECT_TRUE(touchedFor);
    EXPECT_FALSE(view.CanGoBack());
    // This link asks for a new window, but the page must open in the same view, with a way back.
    driver.Click({200 + 2 * 40, 720 - (100 + 2 * 188)});
    ASSERT_TRUE(WaitForColor(1200, 650, 0x008800));
    ASSERT_TRUE(WaitFor([&] { return finished.size() == 2; }));
    EXPECT_EQ(finished.back(), next);
    EXPECT_TRUE(view.CanGoBack());
    view.GoBack();
    ASSERT_TRUE(WaitFor([&] { return finished.size() == 3; }));
    EXPECT_EQ(finished.back(), shop);
    EXPECT_TRUE(view.CanGoForward());
    EXPECT_TRUE(failed.empty());
    EXPECT_EQ(engine::Application::GetOpenedUrl(), "");

    // The page keeps its position on the display when the client renders at a lower resolution.
    engine::Screen::SetResolution(640, 360);
    driver.Frames(1);
    // Half the resolution halves the margins, so the page starts 100 pixels from the left and 50
    // from the top. One rendered pixel is now one page pixel.
    EXPECT_EQ(GetColor(98, 60), 0x00ff00u);
    EXPECT_NE(GetColor(101, 60), 0x00ff00u);
    driver.Tap({100 + 100, 360 - (50 + 80)});
    ASSERT_TRUE(WaitFor([&] { return messages.size() == 3; }));
    EXPECT_EQ(messages.back(), "brightmere://buy?item=7");

    // Taps next to the page go to the client.
    driver.Press({50, 50});
    driver.Frames(1);
    EXPECT_EQ(engine::Input::GetTouchCount(), 1);
    view.SetVisible(false);
    driver.Frames(1);
    EXPECT_EQ(GetColor(350, 200), 0x00ff00u);
}

TEST_F(WebViewTest, ReportsNavigationWithoutUserInput) {
    Write("page.html", "<iframe src='http://elsewhere.example/'></iframe>");
    view.LoadURL(server.GetUrl() + "page.html");
    // The page is the first request and its frame the second, which no touch has caused.
    ASSERT_TRUE(WaitFor([&] { return asked.size() == 2; }));
    EXPECT_EQ(asked.back(), "http://elsewhere.example/");
    EXPECT_FALSE(touchedFor);
}

TEST_F(WebViewTest, PostsForms) {
    server::HttpQuery query; // received before the page shows the response
    const server::HttpHost host(0, [&](const server::HttpQuery& received) {
        query = received;
        return server::HttpResponse{200, "<body style='background: #123456'>"};
    });
    const std::string url = host.GetUrl() + "form";
    // The body is already encoded: the plus is a space, and %26 and %3D are & and =, which would
    // split the form if they were decoded too early.
    view.PostURL(url, "name=Mei+%E6%98%8E&token=a%26b%3D%22%3C&empty=");
    ASSERT_TRUE(WaitForColor(700, 400, 0x123456));
    ASSERT_TRUE(WaitFor([&] { return !finished.empty(); }));
    EXPECT_EQ(query.method, "POST");
    EXPECT_EQ(query.path, "form");
    EXPECT_EQ(query.form,
              (std::map<std::string, std::string>{{"name", "Mei 明"}, {"token", "a&b=\"<"}, {"empty", ""}}));
    EXPECT_EQ(asked, std::vector{url});
    EXPECT_EQ(finished, std::vector{url});
    EXPECT_TRUE(failed.empty());
    EXPECT_FALSE(view.CanGoBack());
}

TEST_F(WebViewTest, ShowsBuiltInPagesAndReportsLoadErrors) {
    view.LoadHTMLString("<body style='background: #123456'>", "");
    ASSERT_TRUE(WaitForColor(700, 400, 0x123456));
    view.SetScalesPageToFit(true);
    // The div is wider than the view, which has (1280 - 200 - 40) / 2 = 520 page pixels, so the
    // page fits only if it is scaled down. The three bytes are 明 in UTF-8 and would be read as
    // other characters in another encoding.
    view.LoadData("<body style='background: #654321'><div style='width: 2000px'>\xe6\x98\x8e", "text/html", "utf-8",
                  server.GetUrl());
    ASSERT_TRUE(WaitForColor(700, 400, 0x654321));
    ASSERT_TRUE(WaitFor([&] { return finished.size() == 2; }));
    EXPECT_EQ(finished.back(), server.GetUrl());
    EXPECT_TRUE(asked.empty());
    // Lets the page send the value of an expression as an address. Old messages are removed first,
    // so that the wait can't end with one of them.
    const auto ask = [&](const std::string& what) {
        messages.clear();
        view.EvaluateJS("location.href = 'brightmere://' + " + what);
        return WaitFor([&] { return !messages.empty(); }) ? messages.back() : "";
    };
    EXPECT_EQ(ask("document.body.innerText.trim()"), "brightmere://%E6%98%8E");
    // Without the parentheses, the script would join the address and innerWidth before comparing,
    // because + binds more tightly than >=.
    EXPECT_EQ(ask("(innerWidth >= document.documentElement.scrollWidth)"), "brightmere://true");

    const std::string nowhere = server::AssetServer(folder.Path(), 0).GetUrl(); // this server is already closed
    view.LoadURL(nowhere);
    ASSERT_TRUE(WaitFor([&] { return !failed.empty(); }));
    // A second report could come later, so more frames run before the exact comparison.
    driver.Frames(30);
    EXPECT_EQ(failed, std::vector{nowhere});
    EXPECT_EQ(finished.size(), 2u);
}

TEST_F(WebViewTest, ScrollsWithFingerWheelAndSpace) {
    view.LoadHTMLString(
        "<body style='background: #123456; height: 5000px'>"
        "<script>onscroll = () => location.href = 'brightmere://' + scrollY</script>",
        "");
    ASSERT_TRUE(WaitForColor(700, 400, 0x123456));
    const auto wait = [&](std::int32_t from, std::int32_t to) {
        return WaitFor([&] {
            if (messages.empty())
                return false;
            const std::int32_t y = std::stoi(messages.back().substr(13));
            return y >= from && y <= to;
        });
    };
    driver.MoveMouse({700, 300});
    driver.Scroll({0, -5});
    EXPECT_TRUE(wait(100, 200)) << messages.back();
    driver.Scroll({0, 50});
    EXPECT_TRUE(wait(0, 0)) << messages.back();
    driver.Tap({700, 300}); // focuses the page; otherwise the client receives the keys
    // The space key scrolls by a little less than the visible height, which is (720 - 100 - 20) /
    // 2 = 300 page pixels.
    driver.Type(" ");
    EXPECT_TRUE(wait(200, 300)) << messages.back();
    driver.Press({700, 300});
    // The finger rises by 200 screen pixels in ten steps, which is 100 page pixels. The page can
    // roll on after the release, so the upper limit is generous.
    for (float y = 320; y <= 500; y += 20) {
        driver.Move({700, y});
        driver.Frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(10)); // the page measures the finger's speed
    }
    driver.Release({700, 500});
    EXPECT_TRUE(wait(280, 5000)) << messages.back();
}

TEST_F(WebViewTest, CannotReadFilesOutsideItsFolder) {
    // The first file is beside the data folder. The second is in its web folder, which the page
    // sees as /web.
    Write("users.html", "<body style='background: #800'>");
    Write("data/web/own.html", "<body style='background: #123456'>");
    view.LoadURL("file:///web/own.html");
    ASSERT_TRUE(WaitForColor(700, 400, 0x123456));
    const std::string file = "file://" + folder / "users.html";
    view.LoadURL(file);
    // Counts both outcomes, so that a page which does open the file ends the wait and fails the
    // comparison.
    ASSERT_TRUE(WaitFor([&] { return failed.size() + finished.size() == 2; }));
    EXPECT_EQ(failed, std::vector{file});
}

// Through the client's terminal, a malicious page could read what the player types there.
TEST_F(WebViewTest, CannotAccessTheTerminal) {
    const std::string output = "/memfd:page output (deleted)\n";
    EXPECT_EQ(
        ReplaceBubblewrap("cd /proc/$$/fd\nfiles=$(readlink 0 1 2)\necho \"$files\" >" + folder / "files", "files"),
        "/dev/null\n" + output + output);
}

// Runs a script instead of the page program in the same sandbox, like a page that has taken over its process. Abstract
// sockets such as these are those of the desktop, and an X server may admit every program of the user.
TEST_F(WebViewTest, CannotAccessTheDesktopsSockets) {
    std::string script = "use Socket; open(R, '>', '/web/result');";
    std::vector<int> sockets;
    for (const int type : {SOCK_STREAM, SOCK_DGRAM, SOCK_RAW}) {
        const int desktop = sockets.emplace_back(socket(AF_UNIX, type, 0));
        sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
        socklen_t size = sizeof(address.sun_family); // lets the system choose an abstract address
        ASSERT_EQ(bind(desktop, reinterpret_cast<sockaddr*>(&address), size), 0);
        size = sizeof(address);
        getsockname(desktop, reinterpret_cast<sockaddr*>(&address), &size);
        listen(desktop, 1);
        // An abstract address starts with a null byte, which is left out of the name; the x in
        // pack puts it back.
        const std::string name(&address.sun_path[1], size - sizeof(address.sun_family) - 1);
        const std::string to = "pack('S x a*', AF_UNIX, '" + name + "')", kind = std::to_string(type);
        // Tries a new socket and one half of a connected pair, which needs no call of socket.
        // Three types with two tries each give the six words expected below.
        script += "socket(S, AF_UNIX, " + kind + ", 0); print R connect(S, " + to + ") ? 'open ' : 'closed ';" +
                  "socketpair(A, B, AF_UNIX, " + kind + ", 0); print R connect(A, " + to + ") ? 'open ' : 'closed ';";
    }
    Write("data/web/attack.pl", script + "print R \"\\n\"");
    // Moves each argument from the front to the back but drops the last two, so a b c d becomes a
    // b. Perl and its script take their place, while the sandbox options before them stay the
    // same.
    const std::string replaceProgram =
        "kept=$(($# - 2))\nfor argument; do shift\n[ $kept -le 0 ] || set -- \"$@\" \"$argument\"\n"
        "kept=$((kept - 1))\ndone\nexec bwrap \"$@\" perl /web/attack.pl\n";
    EXPECT_EQ(ReplaceBubblewrap(replaceProgram, "data/web/result"), "closed closed closed closed closed closed \n");
    // Closed only now, because a missing socket would also make the script print "closed".
    for (const int desktop : sockets)
        close(desktop);
}

TEST_F(WebViewTest, OpensSystemBrowserIfIsolationFails) {
    const std::string path = std::getenv("PATH");
    setenv("PATH", folder.Path().c_str(), 1);
    // The first round finds no bwrap at all, and the second finds one that fails at once. The
    // addresses differ, so the second wait can't end with the first result.
    for (const std::string url : {"https://example.com/missing", "https://example.com/failing"}) {
        WebView other;
        other.Init();
        other.LoadURL(url);
        // ASSERT would leave the function here, and the changed PATH would remain for later tests.
        EXPECT_TRUE(WaitFor([&] { return engine::Application::GetOpenedUrl() == url; })) << url;
        other.Destroy();
        Write("bwrap", "#!/bin/sh\nexit 1\n");
        std::filesystem::permissions(folder / "bwrap", std::filesystem::perms::owner_all);
    }
    setenv("PATH", path.c_str(), 1);
}

TEST_F(WebViewTest, KeepsDataStoredJustBeforeClosing) {
    Write("store.html",
          "<script>document.cookie = 'a=1; max-age=1000'; localStorage.b = 'two';"
          "onload = () => location.href = 'brightmere://stored'</script>");
    Write("read.html",
          "<script>onload = () => location.href = 'brightmere://' + document.cookie + localStorage.b</script>");
    view.LoadURL(server.GetUrl() + "store.html");
    ASSERT_TRUE(WaitFor([&] { return !messages.empty(); }));
    // The next page can start before the first one has stored everything.
    for (int i = 0; i < 100 && messages.back() != "brightmere://a=1two"; ++i) {
        // Without this, the wait would end with the message of the previous page. An incomplete
        // store gives another text than the cookie a=1 followed by two, and then a new view tries
        // again.
        messages.clear();
        view.Destroy();
        view.Init();
        view.SetJavascriptInterfaceScheme("brightmere://");
        view.SetJSCallback([this](const std::string& url) { messages.push_back(url); });
        view.LoadURL(server.GetUrl() + "read.html");
        ASSERT_TRUE(WaitFor([&] { return !messages.empty(); }));
    }
    EXPECT_EQ(messages.back(), "brightmere://a=1two");
}

// The callback closes the view while the view is still calling it, so the view must not use the
// page afterwards. The last Destroy meets a view that is already closed.
TEST_F(WebViewTest, PageCallbackMayCloseTheView) {
    view.SetJSCallback([this](const std::string& url) {
        messages.push_back(url);
        view.Destroy();
    });
    view.LoadHTMLString("<iframe src='brightmere://close'></iframe>", "");
    ASSERT_TRUE(WaitFor([&] { return !messages.empty(); }));
    driver.Frames(2);
    EXPECT_EQ(GetColor(700, 400), 0x00ff00u);
    view.Destroy();
}

} // namespace
} // namespace game
