/*
 * Signs in through a real `Authenticate` object, whose HTTP requests pass through a
 * fault-injecting proxy to a local server, and checks results, tokens and files. The fixture
 * starts the server, points the global service address at the proxy and initializes the client, in
 * this order; the tests then run frames until a result arrives. The client's account lies in its
 * home folder and the server's data in a separate one, so a test can restart either side and
 * expect the same account. Message texts collect in one string that the tests search or count.
 */
#include "FullDisk.h"
#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "core/util/Language.h"
#include "data/player/GameConfigData.h"
#include "engine/app/Application.h"
#include "engine/net/ServiceAddress.h"
#include "net/HttpProxy.h"
#include "net/auth/AccountPlugin.h"
#include "net/auth/Authenticate.h"
#include "net/auth/PressedMessageBox.h"
#include "server/LocalServer.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <thread>

namespace game {
namespace {

using AuthResult = TorvaneAuthResultCode;

// Binary mode keeps the bytes exact, because the tests compare them with what they wrote. A file
// that can't be opened gives an empty string, just like an empty file.
std::string ReadWholeFile(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

class SigningIn : public RunningGame {
protected:
    SigningIn() {
        StartServer();
        Prepare();
    }
    // This body runs before the members are destroyed, so the global address stops naming the
    // proxy while the proxy still exists.
    ~SigningIn() override { engine::ServiceAddress::Set("http://127.0.0.1:1"); }

    // A test can call this again to replace the server and the proxy. `serverHome` stays, so the
    // new server still knows the accounts of the old one.
    void StartServer(std::chrono::seconds tokenLife = std::chrono::hours(24)) {
        server.reset();
        server.emplace(server::LocalServerOptions{0, "", serverHome.Path(), tokenLife});
        proxy.emplace(server->host.GetUrl());
        // The lambda ignores the path and reads `wrong` at each call, so assigning to that member
        // changes the outcome of all later requests.
        proxy->findFault = [this](const std::string&) { return wrong; };
        engine::ServiceAddress::Set(proxy->GetUrl());
    }
    // The server and the proxy keep running, and `authenticate` stays the same object but is
    // initialized again. What survives on the client's side must therefore come from its saved
    // files.
    void Restart() {
        Quit();
        Start();
        Prepare();
    }
    // The message box holds a reference to `shown`, so texts from before a restart stay there
    // until a test clears them.
    void Prepare(std::int32_t pressedButton = -1) {
        engine::MessageBox::Set(std::make_unique<PressedMessageBox>(shown, pressedButton));
        authenticate.Initialize(*GlobalData::gameConfigData, Language::English);
    }

    // Gives up after five minutes, so a missing answer fails the test instead of hanging it. The
    // condition is checked once more after the loop, because it may have become true in the last
    // frame. The short sleep leaves the server and the proxy time to work between frames.
    template <class Condition>
    bool FramesUntil(Condition condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            driver->Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }
    // A timeout is recorded with `EXPECT_TRUE` because the fatal `ASSERT` macros can't be used in
    // a function that returns a value. The test then continues with whatever code is set.
    AuthResult LogIn() {
        authenticate.Login();
        EXPECT_TRUE(FramesUntil([&] { return authenticate.IsLoginDone(); }));
        return authenticate.GetAuthResultCode();
    }
    // Compares whole strings, so the path must be given exactly as the proxy records it, without a
    // leading slash.
    std::ptrdiff_t CountRequests(const std::string& path) const {
        const std::vector<std::string> requests = proxy->GetRequests();
        return std::count(requests.begin(), requests.end(), path);
    }
    std::string GetAccountFile() const { return home / "account.json"; }

    Authenticate authenticate;
    // Declared before `server` so that it outlives the server that keeps its data there. In the
    // same way, the proxy is destroyed before the server it forwards to.
    TempFolder serverHome;
    std::optional<server::LocalServer> server;
    std::optional<HttpProxy> proxy;
    // The fault applied to requests; a default value lets them through unchanged.
    HttpFault wrong;
    std::string shown;
};

TEST_F(SigningIn, CreatesAnAccountOnceAndReusesIt) {
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string id = authenticate.GetAuthId();
    EXPECT_EQ(server->accounts.FindAccount(authenticate.GetAuthToken()), id);
    EXPECT_EQ(authenticate.GetTorvaneAuthOrigin(), TorvaneAuthOrigin::Android);

    Restart();
    ASSERT_EQ(LogIn(), AuthResult::Success);
    EXPECT_EQ(authenticate.GetAuthId(), id);
    EXPECT_EQ(server->accounts.FindAccount(authenticate.GetAuthToken()), id);
    // One creation for two logins shows that the second login used the saved account.
    EXPECT_EQ(CountRequests("account/create"), 1);
}

TEST_F(SigningIn, SendsTheAccountOnlyToItsOwnService) {
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string id = authenticate.GetAuthId();
    // `Set()` must refuse each of these: a remote host over plain HTTP, a host name that merely
    // starts with the loopback address, two where that address is only user information before the
    // `@` and the host is `example`, and one with an empty port.
    for (const char* other : {"http://services.example", "http://127.0.0.1.example:5080", "http://127.0.0.1:x@example",
                              "http://127.0.0.1:80@example", "http://127.0.0.1:"})
        EXPECT_FALSE(engine::ServiceAddress::Set(other)) << other;
    // This address is accepted but isn't the one the account was created at. The empty id below
    // shows that the saved account isn't taken up for it.
    ASSERT_TRUE(engine::ServiceAddress::Set("https://127.0.0.1:1"));
    Restart();
    EXPECT_NE(LogIn(), AuthResult::Success);
    EXPECT_EQ(authenticate.GetAuthId(), "");

    // Back at its own address the same id returns, so the failed login neither replaced nor
    // removed the account.
    engine::ServiceAddress::Set(proxy->GetUrl());
    Restart();
    EXPECT_EQ(LogIn(), AuthResult::Success);
    EXPECT_EQ(authenticate.GetAuthId(), id);
}

TEST_F(SigningIn, KeepsSecretsOutOfLogsAndReadableFiles) {
    // Capturing starts before the login so that the output of each step that handles a secret is
    // searched.
    testing::internal::CaptureStderr();
    testing::internal::CaptureStdout();
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string token = authenticate.GetAuthToken();
    authenticate.CheckToken();
    authenticate.RefreshToken();
    ASSERT_TRUE(FramesUntil([&] { return authenticate.IsRefreshTokenDone(); }));
    const std::string newToken = authenticate.GetAuthToken();
    EXPECT_NE(newToken, token);
    authenticate.ShowTorvaneAccountMenu();
    ASSERT_TRUE(FramesUntil([&] { return authenticate.IsCloseTorvaneAccountMenu(); }));
    EXPECT_NE(shown.find(authenticate.GetAuthId()), shown.npos);
    Quit(); // saves all data

    const std::string account = ReadWholeFile(GetAccountFile()), name = R"("passcode":")";
    ASSERT_NE(account.find(name), account.npos);
    // Takes the 64 characters after `"passcode":"`, so the file must be written without a space
    // after the colon.
    const std::string passcode = account.substr(account.find(name) + name.size(), 64);
    std::vector<std::string> texts{shown, testing::internal::GetCapturedStderr(),
                                   testing::internal::GetCapturedStdout()};
    // Searches both the client's and the server's folder. The account file and names that start
    // with its path are skipped, since the passcode has to be stored there.
    for (const TempFolder* folder : {&home, &serverHome})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder->Path()))
            if (entry.is_regular_file() && !entry.path().string().starts_with(GetAccountFile())) // nor its backup
                texts.push_back(ReadWholeFile(entry.path()));
    // Three texts were there before the folders were read, so a fourth proves that at least one
    // file was searched.
    EXPECT_GT(texts.size(), 3u);
    for (const std::string& text : texts)
        for (const std::string& secret : {token, newToken, passcode})
            EXPECT_EQ(text.find(secret), text.npos);
    using std::filesystem::perms;
    // Both files that hold the passcode may be read and written by their owner and by nobody else.
    for (const char* const ending : {"", ".backup"})
        EXPECT_EQ(std::filesystem::status(GetAccountFile() + ending).permissions(),
                  perms::owner_read | perms::owner_write);
    Start();
}

TEST_F(SigningIn, ReportsErrorsAndCanRetry) {
    struct Case {
        HttpFault wrong;
        AuthResult result;
    };
    // These faults hit a client without an account. A garbled answer counts as a failed creation,
    // but a connection that breaks off counts as a network error.
    const Case first[] = {{{.status = 503}, AuthResult::Maintenance},
                          {{.status = 403}, AuthResult::ErrorCreate},
                          {{.status = 500}, AuthResult::ErrorNetwork},
                          {{.garbled = true}, AuthResult::ErrorCreate},
                          {{.breakOffAfter = 20}, AuthResult::ErrorNetwork}};
    for (const Case& c : first) {
        wrong = c.wrong;
        EXPECT_EQ(LogIn(), c.result);
        // A failed attempt must leave no file behind, or the next case would start with an
        // account.
        EXPECT_FALSE(std::filesystem::exists(GetAccountFile()));
    }
    wrong = {};
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string id = authenticate.GetAuthId();

    // Now an account exists, so the same garbled answer is reported as a token error instead of a
    // creation error.
    const Case later[] = {{{.status = 401}, AuthResult::ErrorTorvaneId},
                          {{.garbled = true}, AuthResult::ErrorTorvaneToken},
                          {{.breakOffAfter = 20}, AuthResult::ErrorNetwork}};
    for (const Case& c : later) {
        wrong = c.wrong;
        EXPECT_EQ(LogIn(), c.result);
    }
    server.reset();
    EXPECT_EQ(LogIn(), AuthResult::ErrorNetwork);
    // The five first cases, the three later ones and the stopped server make the 9 messages; the
    // successful login adds none. `PressedMessageBox` ends each message with a line break, so 15
    // are expected.
    EXPECT_EQ(std::count(shown.begin(), shown.end(), '\n'), 9 + 2 * 3); // 9 messages; two have 3 more line breaks each

    wrong = {};
    StartServer();
    EXPECT_EQ(LogIn(), AuthResult::Success);
    EXPECT_EQ(authenticate.GetAuthId(), id);
}

// The same status 503 gives `Maintenance` in the test above. Here button 0 is pressed in the
// message box, which opens the site and changes the result.
TEST_F(SigningIn, EndsWhenThePlayerOpensTheOfficialSite) {
    engine::MessageBox::Set(std::make_unique<PressedMessageBox>(shown, 0));
    wrong.status = 503;
    EXPECT_EQ(LogIn(), AuthResult::ErrorNetworkOfficialSite);
    EXPECT_EQ(engine::Application::GetOpenedUrl(), GlobalData::gameConfigData->GetOfficialUrl());
}

TEST_F(SigningIn, RefreshesAnExpiredToken) {
    // With a life of zero seconds the login succeeds, but the server no longer accepts the token
    // it has just issued.
    StartServer(std::chrono::seconds(0));
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string expired = authenticate.GetAuthToken();
    EXPECT_FALSE(server->accounts.FindAccount(expired));

    // The new server issues tokens with the default life of 24 hours, so a refreshed token can be
    // looked up below.
    StartServer();
    const auto refresh = [&] {
        authenticate.RefreshToken();
        EXPECT_TRUE(FramesUntil([&] { return authenticate.IsRefreshTokenDone(); }));
        return authenticate.GetAuthToken();
    };
    wrong.status = 401;
    EXPECT_EQ(refresh(), expired); // the server rejects the refresh, so the client keeps the old token
    wrong = {};
    EXPECT_EQ(server->accounts.FindAccount(refresh()), authenticate.GetAuthId());
}

TEST_F(SigningIn, RefreshesItsTokenDuringPlay) {
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string first = authenticate.GetAuthToken();
    const std::ptrdiff_t logins = CountRequests("account/login");
    wrong.breakOffAfter = 0; // simulates a connection that broke while the machine was suspended
    // Advancing by 2 * 60 * 60 = 7200 is enough for the client to log in again by itself; this
    // test doesn't call `RefreshToken()`.
    engine->Advance(2 * 60 * 60);
    // The count rises once the request reaches the proxy, which proves that an attempt was made
    // while the fault was still set.
    ASSERT_TRUE(FramesUntil([&] { return CountRequests("account/login") > logins; }));
    // These frames let the client notice the failure before the fault is lifted.
    driver->Frames(30);
    wrong = {};
    // The token can change only if the client tries again by itself after the failed attempt.
    ASSERT_TRUE(FramesUntil([&] { return authenticate.GetAuthToken() != first; }));
    EXPECT_EQ(server->accounts.FindAccount(authenticate.GetAuthToken()), authenticate.GetAuthId());
}

// A damaged account file may be all that is left of an account, so no new account overwrites it.
TEST_F(SigningIn, NeverOverwritesADamagedAccountFile) {
    const std::string damaged = R"({"id": "0123456789abcdef", "pass)";
    std::ofstream(GetAccountFile()) << damaged;
    EXPECT_EQ(LogIn(), AuthResult::ErrorGetPasscode);
    EXPECT_EQ(ReadWholeFile(GetAccountFile()), damaged);
    // The login must fail before it contacts the server, since even a creation request would leave
    // an unwanted account there.
    EXPECT_TRUE(proxy->GetRequests().empty());
}

TEST_F(SigningIn, UsesTheBackupOfADamagedAccountFile) {
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string id = authenticate.GetAuthId(), account = ReadWholeFile(GetAccountFile());
    // An empty file and one cut off in the middle of a key. The second gets the ending `.damaged2`
    // because the first round has already used `.damaged`, so both are kept.
    const std::pair<const char*, const char*> damages[] = {{"", ".damaged"},
                                                           {R"({"id": "0123456789abcdef", "pass)", ".damaged2"}};
    for (const auto& [damaged, kept] : damages) {
        std::ofstream(GetAccountFile()) << damaged;
        Restart();
        EXPECT_EQ(LogIn(), AuthResult::Success);
        EXPECT_EQ(authenticate.GetAuthId(), id);
        // A message must name the restored account. Clearing `shown` afterwards makes the next
        // round prove this anew.
        EXPECT_NE(shown.find(id), shown.npos);
        shown.clear();
        EXPECT_EQ(ReadWholeFile(GetAccountFile() + kept), damaged);
        EXPECT_EQ(ReadWholeFile(GetAccountFile()), account);
    }
    // A player who removes the file wants another account.
    std::filesystem::remove(GetAccountFile());
    Restart();
    EXPECT_EQ(LogIn(), AuthResult::Success);
    EXPECT_NE(authenticate.GetAuthId(), id);
    // The old backup is kept under a name that contains its id, apart from the backup of the new
    // account.
    EXPECT_EQ(ReadWholeFile(GetAccountFile() + ".backup-" + id), account);
}

TEST_F(SigningIn, KeepsADamagedAccountFileIfTheDiskIsFull) {
    ASSERT_EQ(LogIn(), AuthResult::Success);
    const std::string damaged(1'000'000, '\0');
    std::ofstream(GetAccountFile()) << damaged;
    Restart();
    // Set up after the restart, so that only the login meets the full disk. The damaged file has
    // 1,000,000 bytes, more than the 900,000 given here, so it can't be copied.
    const FullDisk full(900'000);
    EXPECT_EQ(LogIn(), AuthResult::Success);
    // The login succeeds with the backup, but the damaged file must stay in place because no copy
    // of it could be kept. No partial copy may remain either.
    EXPECT_EQ(ReadWholeFile(GetAccountFile()), damaged);
    EXPECT_FALSE(std::filesystem::exists(GetAccountFile() + ".damaged"));
    EXPECT_EQ(shown, "");
}

TEST_F(SigningIn, UsesTheLastMessageOfTheAccountPlugin) {
    const std::pair<const char*, AuthResult> words[] = {
        {"INTENT_ACCESS_PERMISSION", AuthResult::IntentAccessPermission},
        {"SUCCESS_GOOGLESIGN", AuthResult::Success},
        {"ERROR_GOOGLESIGN_CANCEL", AuthResult::Failed},
        {"", AuthResult::Failed}};
    for (const auto& [word, code] : words) {
        // Calls the listener directly, so the login is done at once and without a request. Each
        // word replaces the result of the one before.
        AccountPlugin::Get().listener->OnAuthFinish(word);
        EXPECT_TRUE(authenticate.IsLoginDone());
        EXPECT_EQ(authenticate.GetAuthResultCode(), code) << word;
    }
    // After `Terminate()`, the account plugin still exists, and `Initialize()` can connect to it again.
    authenticate.Terminate();
    EXPECT_FALSE(authenticate.IsReady());
    authenticate.Initialize(*GlobalData::gameConfigData, Language::Unknown);
    driver->Frames(2);
    // An unknown language falls back to English.
    EXPECT_EQ(authenticate.GetQuestionUrl(), GlobalData::gameConfigData->GetAuthQuestionUrl("en"));
    EXPECT_EQ(LogIn(), AuthResult::Success);
}

} // namespace
} // namespace game
