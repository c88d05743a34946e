/*
 * Tests the push client against the real account and push services, which run behind a local HTTP
 * host. `Begin()` starts the client, whose requests arrive in `HandleRequest()`; this records them
 * in `posts` and passes them on to the service. The test meanwhile runs frames and collects the
 * records with `TakePosts()`. Since the host and the test both use `posts`, a mutex guards it.
 */
#include "TempFolder.h"
#include "app/push/trvPushSDK.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/device/PushMessaging.h"
#include "engine/net/ServiceAddress.h"
#include "engine/scene/SceneObject.h"
#include "server/account/AccountService.h"
#include "server/account/PushService.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>

#include <gtest/gtest.h>

namespace game {
namespace {

using Form = std::map<std::string, std::string>;

// Simulates a device that receives its tokens and notifications from the test.
class PhoneMessaging final : public engine::PushMessaging {
public:
    explicit PhoneMessaging(engine::PushStatus status) : _status(status) {}
    // Answers at once, within the call, so the status is known before the client does anything
    // else.
    void CheckDependencies(std::function<void(engine::PushStatus)> done) override { done(_status); }
    // Later tokens come from the tests, which call `onTokenReceived` themselves.
    void GetToken(std::function<void(const engine::PushToken&)> done) override { done({.token = "first token"}); }

private:
    engine::PushStatus _status;
};

class PushClient : public testing::Test {
protected:
    PushClient() {
        engine::Paths::SetPersistentData(home.Path());
        engine::ServiceAddress::Set(host.GetUrl());
    }
    // The address is global and would otherwise still name this host after it is gone.
    ~PushClient() override { engine::ServiceAddress::Set("http://127.0.0.1:1"); }

    server::HttpResponse HandleRequest(server::HttpQuery query) {
        // `Begin()` passes the same flag to the client, so this checks that the client chooses the
        // matching folder.
        const std::string folder = debugServer ? "push_test/" : "push/";
        EXPECT_TRUE(query.path.starts_with(folder)) << query.path;
        // The service sees the same path in both cases: "push_test/api-regist_user/" becomes
        // "api-regist_user/".
        query.path.erase(0, folder.size());
        // Refused requests aren't recorded, so `posts` contains just those that reached the
        // service.
        if (refuse)
            return {403, "{}"};
        // Held until the service has answered, so a post that `TakePosts()` can count has also
        // been processed.
        const std::lock_guard lock(mutex);
        posts.emplace_back(query.path, query.form);
        return service.HandleRequest(query);
    }
    std::string CreateAccount() {
        // Cuts the account out of the JSON answer without a parser: it is the 16 characters that
        // follow the first colon, space and quotation mark.
        const std::string answer = accounts.HandleRequest({"POST", "create", {}}).content;
        return answer.substr(answer.find(": \"") + 3, 16);
    }
    void Begin(bool debug = false) {
        client = engine::SceneObject::Create("TrvPush").AddComponent<trvPushSDK>();
        // The numbers come back in the registration: 9 as the service, then 2 as the platform and
        // 2 as the language.
        client->initialize(9, account, 2, 2, debugServer, debug);
        client->FirstLaunch();
        client->Login();
    }

    // Returns the requests received until the given number of posts have got a response, sorted by path and fields.
    std::vector<std::pair<std::string, Form>> TakePosts(std::size_t count) {
        // This is real time, not simulated time, and is just a limit for a slow machine. If it
        // passes, the result is too short and the caller's comparison fails.
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
        const auto arrived = [&] {
            // Locked for the count alone. Holding the mutex while frames run would keep new
            // requests from being recorded.
            const std::lock_guard lock(mutex);
            return posts.size();
        };
        while (arrived() < count && std::chrono::steady_clock::now() < end)
            Frames(1);
        Frames(20); // long enough for an unexpected request to arrive
        const std::lock_guard lock(mutex);
        // Leaves an empty list, so the next call returns only later requests.
        auto taken = std::exchange(posts, {});
        // The tests don't rely on the order in which requests arrive, and compare sorted lists
        // instead.
        std::sort(taken.begin(), taken.end());
        return taken;
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver.Frames(1);
            // Frames advance the simulated client, but the requests need real time to reach the
            // host and return.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    // The order of these members matters. The services open their files in `home`, and the handler
    // of `host` uses the members above it, so they are created before it and destroyed after it.
    TempFolder home;
    server::AccountService accounts{home / "accounts.db"};
    server::PushService service{home / "push.db", accounts};
    std::mutex mutex;
    std::vector<std::pair<std::string, Form>> posts;
    std::atomic<bool> refuse = false;
    bool debugServer = false;
    server::HttpHost host{0, [this](const server::HttpQuery& query) { return HandleRequest(query); }};
    engine::Engine engine{engine::EngineOptions{}};
    engine::Driver driver{engine};
    engine::Ref<trvPushSDK> client;
    // Created last, through `accounts`, which the push service also uses and which must therefore
    // exist by now.
    const std::string account = CreateAccount();
};

TEST_F(PushClient, RegistersDeviceWithoutLoggingItsToken) {
    debugServer = true;
    // Starts before the client does, so the log includes everything written during the
    // registration.
    testing::internal::CaptureStderr();
    Begin(true);
    const auto first = TakePosts(3);
    const std::string log = testing::internal::GetCapturedStderr();
    ASSERT_EQ(first.size(), 3u);
    const Form event{{"service_id", "9"}, {"service_user_id", account}, {"event_id", "1"}, {"platform_id", "2"}};
    // Sorting puts both events before the registration, as "api-regist_event/" precedes
    // "api-regist_user/", and event 1 before event 2. The registration is thus the third post.
    Form login = event, registration = first[2].second;
    login["event_id"] = "2";
    EXPECT_EQ(first[0], (std::pair<std::string, Form>("api-regist_event/", event)));
    EXPECT_EQ(first[1], (std::pair<std::string, Form>("api-regist_event/", login)));
    // The token isn't known in advance, so it is taken out and the remaining fields are compared
    // exactly.
    const std::string token = std::exchange(registration["device_token"], "");
    EXPECT_EQ(registration, (Form{{"service_id", "9"},
                                  {"service_user_id", account},
                                  {"platform_id", "2"},
                                  {"language_id", "2"},
                                  {"device_token", ""},
                                  {"sdk_version", "2.1.1"},
                                  {"bundle_name", "com.torvane.brightmere"}}));
    EXPECT_FALSE(token.empty());
    EXPECT_EQ(log.find(token), log.npos);
    // Shows that logging was on, as an empty log wouldn't contain the token either.
    EXPECT_NE(log.find("trvPushSDK: status 200"), log.npos);

    engine::PushMessaging::Set(nullptr); // simulates a restart
    Begin();
    const auto second = TakePosts(3);
    ASSERT_EQ(second.size(), 3u);
    // The token is the same after the restart, so it must have been stored rather than created
    // anew.
    EXPECT_EQ(second[2].second.at("device_token"), token);
}

TEST_F(PushClient, QueuesEventsAndReportsUntilRegistered) {
    engine::PushMessaging::Set(std::make_unique<PhoneMessaging>(engine::PushStatus::Available));
    auto& phone = engine::PushMessaging::Get();
    // Set before the client starts, so that even its first requests fail and have to be kept.
    refuse = true;
    Begin();
    phone.onMessageReceived({{"delivery_id", "7"},
                             {"delivery_repeat_id", "8"},
                             {"delivery_date", "20181222"},
                             {"abtest_id", "9"},
                             {"abtest_kind", "a&b"}});
    phone.onMessageReceived({}); // an empty message doesn't replace the previous one
    // Gives the client time to try and be refused.
    Frames(100);
    EXPECT_TRUE(TakePosts(0).empty());

    refuse = false;
    const auto paths = [&](std::size_t count) {
        std::vector<std::string> result;
        for (const auto& [path, form] : TakePosts(count))
            result.push_back(path);
        return result;
    };
    // In sorted order, like the result of `TakePosts()`. The slash sorts before the underscore, so
    // the plain delivery precedes the repeated one.
    const std::vector<std::string> reports{"api-open_abtest/", "api-open_delivery/", "api-open_delivery_repeat/"};
    std::vector<std::string> expected = reports;
    expected.insert(expected.end(), {"api-regist_event/", "api-regist_event/", "api-regist_user/"});
    // A new token makes the client try again: the 3 reports of the message, the 2 events of
    // `Begin()` and 1 registration make 6 posts.
    phone.onTokenReceived("second token");
    EXPECT_EQ(paths(6), expected);

    phone.onTokenReceived("third token"); // all earlier events have been sent
    expected = reports;
    // The reports of the last message go out again with the new registration, which makes 4 posts,
    // but the events don't.
    expected.push_back("api-regist_user/");
    EXPECT_EQ(paths(4), expected);

    // A repeat ID without a delivery ID sends nothing. With the date and the kind changed from
    // those of the first message, just the plain delivery is reported.
    const struct {
        Form data;
        std::vector<std::string> posts;
    } cases[] = {{{{"delivery_repeat_id", "8"}}, {}},
                 {{{"delivery_id", "7"},
                   {"delivery_repeat_id", "8"},
                   {"delivery_date", "today"},
                   {"abtest_id", "9"},
                   {"abtest_kind", "a"}},
                  {"api-open_delivery/"}}};
    for (const auto& c : cases) {
        phone.onMessageReceived(c.data);
        // Also notices unwanted posts when none are expected, as `TakePosts(0)` still runs some
        // frames before it looks.
        EXPECT_EQ(paths(c.posts.size()), c.posts);
    }
}

TEST_F(PushClient, SendsNothingWithoutPushMessaging) {
    engine::PushMessaging::Set(std::make_unique<PhoneMessaging>(engine::PushStatus::Unavailable));
    Begin();
    Frames(50);
    // `refuse` is off here, so a request for the first launch or the login would have been
    // recorded.
    EXPECT_TRUE(TakePosts(0).empty());
}

} // namespace
} // namespace game
