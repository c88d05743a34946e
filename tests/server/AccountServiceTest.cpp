/*
 * Calls the account, push and web services directly, without a network. Each test builds its
 * services on a fresh folder, passes requests to HandleRequest and checks the status, the JSON or
 * the page that comes back. The account service is created first, because the other two receive
 * it. Where a test needs a login, it creates an account, sends the id and passcode from the
 * answer, and uses the returned token from then on.
 */
#include "TempFolder.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "server/account/AccountService.h"
#include "server/account/PushService.h"
#include "server/web/WebService.h"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

namespace server {
namespace {

// The answer must be a JSON object with this text member. The text is returned as a copy, because
// the decoded JSON ends with the call.
std::string GetMember(const HttpResponse& answer, const char* name) {
    const game::JsonValue json = game::JsonDecoder::Decode(answer.content);
    return *game::JsonExtension::GetString(*json.Get<game::JsonObject>(), name);
}

TEST(LocalServices, RejectInvalidRequests) {
    TempFolder folder;
    AccountService accounts(folder / "accounts.db");
    PushService push(folder / "push.db", accounts);
    // Tom's account exists but is never registered for push messages, so his passcode and id are
    // valid values that must not work here.
    const HttpResponse mira = accounts.HandleRequest({"POST", "create", {}}),
                       tom = accounts.HandleRequest({"POST", "create", {}});
    const std::string id = GetMember(mira, "id"), passcode = GetMember(mira, "passcode");
    const std::string token =
        GetMember(accounts.HandleRequest({"POST", "login", {{"id", id}, {"passcode", passcode}}}), "token");
    EXPECT_EQ(accounts.FindAccount(token), id);

    const std::map<std::string, std::string> event{
        {"service_id", "9"}, {"platform_id", "2"}, {"service_user_id", id}, {"event_id", "1"}};
    auto registration = event;
    registration.insert({{"language_id", "2"}, {"device_token", "t"}, {"sdk_version", "1"}, {"bundle_name", "b"}});
    // Takes the form by value, so the shared forms stay unchanged for the other cases.
    const auto with = [](auto form, const char* name, const std::string& value) {
        form[name] = value;
        return form;
    };
    // The order counts, because the cases share the services: the event gets 403 until the
    // registration has succeeded, and the same event gets 200 after it. Malformed values get 400,
    // and accounts that are unknown or not registered get 403.
    const struct {
        bool toPush;
        HttpQuery query;
        std::int32_t status;
    } cases[] = {
        {false, {"GET", "create", {}}, 405},
        {false, {"POST", "login", {}}, 401},
        {false, {"POST", "login", {{"id", id}, {"passcode", GetMember(tom, "passcode")}}}, 401},
        {false, {"POST", "login", {{"id", "' OR 1 --"}, {"passcode", passcode}}}, 401},
        {false, {"POST", "check", {{"token", token}}}, 200},
        {false, {"POST", "check", {{"token", passcode}}}, 401},
        {true, {"POST", "api-regist_event/", event}, 403}, // no account is registered yet
        {true, {"POST", "api-regist_user/", with(registration, "service_user_id", "nobody")}, 403},
        {true, {"POST", "api-regist_user/", with(registration, "platform_id", "2x")}, 400},
        {true, {"POST", "api-regist_user/", with(registration, "device_token", std::string(5000, 't'))}, 400},
        {true, {"POST", "api-regist_user/", registration}, 200},
        {true, {"POST", "api-regist_event/", event}, 200},
        {true, {"POST", "api-regist_event/", with(event, "service_user_id", GetMember(tom, "id"))}, 403},
        {true, {"POST", "api-nothing/", event}, 404},
    };
    for (const auto& c : cases)
        EXPECT_EQ((c.toPush ? push.HandleRequest(c.query) : accounts.HandleRequest(c.query)).status, c.status)
            << c.query.path << " expected " << c.status;
}

// A service that can't read an account must not reject it. Otherwise the client would report that the account isn't
// accepted.
TEST(LocalServices, UnreadableAccountIsAnErrorNotARejection) {
    TempFolder folder;
    std::map<std::string, std::string> login;
    {
        // The service is a temporary object that ends with this statement, before the file is
        // changed.
        const HttpResponse mira = AccountService(folder / "accounts.db").HandleRequest({"POST", "create", {}});
        login = {{"id", GetMember(mira, "id")}, {"passcode", GetMember(mira, "passcode")}};
    }
    {
        // In and out together keep the existing content, while out alone would empty the file.
        std::fstream file(folder / "accounts.db", std::ios::in | std::ios::out | std::ios::binary);
        file.seekp(4096); // keeps the first page, which contains the table names
        // Overwrites everything after the first page. The file must be larger than 4096 bytes; one
        // of 12288 bytes would get 8192 new ones.
        file << std::string(std::filesystem::file_size(folder / "accounts.db") - 4096, '\xFF');
    }
    // Opening must still succeed, because the exception is expected from the login alone.
    AccountService accounts(folder / "accounts.db");
    EXPECT_THROW(accounts.HandleRequest({"POST", "login", login}), DatabaseError);
}

TEST(LocalServices, CalculateCoinsAfterAPurchase) {
    TempFolder folder;
    AccountService accounts(folder / "accounts.db");
    const HttpResponse mira = accounts.HandleRequest({"POST", "create", {}});
    const std::string id = GetMember(mira, "id"), passcode = GetMember(mira, "passcode");
    const std::string token =
        GetMember(accounts.HandleRequest({"POST", "login", {{"id", id}, {"passcode", passcode}}}), "token");
    const WebService web(accounts, [&](const std::string& account) { return account == id ? 300 : 0; });
    const auto ask = [&](const char* path, const char* member, std::map<std::string, std::string> form) {
        // The form is a copy, so each call adds the login to its own.
        form.insert({{"torvane_id", id}, {"torvane_token", token}});
        const game::JsonValue json = game::JsonDecoder::Decode(web.HandleRequest({"POST", path, form})->content);
        return game::JsonExtension::GetInt(*json.Get<game::JsonObject>(), member);
    };
    EXPECT_EQ(ask("utility/getcoin_detail/", "coin", {}), 300);
    const char* const forecast = "utility/get_coin_change_prospect_use/";
    // The forecast has no lower limit: 300 - 500 = -200. There are no paid coins, so using one
    // gives 0 - 1 = -1. An amount that isn't a number counts as 0 and leaves the 300.
    EXPECT_EQ(ask(forecast, "coin_after_free", {{"coin_use", "500"}}), -200);
    EXPECT_EQ(ask(forecast, "coin_after_paid", {{"coin_use_paid", "1"}}), -1);
    EXPECT_EQ(ask(forecast, "coin_after_free", {{"coin_use", "many"}}), 300);
}

TEST(LocalServices, ShowThePageOfTheRequestedNumber) {
    TempFolder folder;
    const AccountService accounts(folder / "accounts.db");
    const WebService web(accounts);
    // An unknown number gives no page at all, which is tested before the search in the content.
    const auto shows = [&](const char* number, const char* title) {
        const auto page = web.HandleRequest({"GET", "en/information/detail_app/", {{"information_id", number}}});
        return page && page->content.find(title) != std::string::npos;
    };
    EXPECT_TRUE(shows("1", "Picnics"));
    EXPECT_TRUE(shows("727", "Contests")); // linked from the group finder
    EXPECT_FALSE(shows("2", ""));
}

} // namespace
} // namespace server
