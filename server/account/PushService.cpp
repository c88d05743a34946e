/*
 * Checks requests against a table of known paths and their required fields, then stores a
 * registration or looks for an existing one. The checks go from the path to the method to the
 * fields, with status 404, 405 or 400 for the first that fails. Only then is the database used,
 * and a refusal there gives 403. A registration needs an account that AccountService knows; a
 * report needs a stored registration for its account and platform.
 */
#include "server/account/PushService.h"

#include "server/account/AccountService.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <vector>

namespace server {
namespace {

// In bytes; a field of exactly this length is still accepted.
constexpr std::size_t kLongestField = 4096;

struct PushCall {
    const char* path;
    std::vector<const char*> numbers, texts; // required fields, in addition to those of every request
};

// Returns null for an unknown path. The whole path must match, including the final slash. The
// result points into a static table, so it stays valid.
const PushCall* FindPushCall(const std::string& path) {
    static const PushCall calls[] = {
        {"api-regist_user/", {"language_id"}, {"device_token", "sdk_version", "bundle_name"}},
        {"api-regist_event/", {"event_id"}, {}},
        {"api-open_delivery/", {"delivery_id"}, {}},
        {"api-open_delivery_repeat/", {"delivery_repeat_id", "delivery_date"}, {}},
        {"api-open_abtest/", {"abtest_id"}, {"abtest_kind"}},
    };
    const auto* const found =
        std::find_if(std::begin(calls), std::end(calls), [&](const PushCall& call) { return path == call.path; });
    return found != std::end(calls) ? found : nullptr;
}

bool HasText(const HttpQuery& query, const char* name) {
    const auto found = query.form.find(name);
    return found != query.form.end() && !found->second.empty() && found->second.size() <= kLongestField;
}

// The whole text must be a decimal number that fits into 64 bits: "12" and "-5" pass, while "12a",
// "+5" and " 5" fail.
bool HasNumber(const HttpQuery& query, const char* name) {
    if (!HasText(query, name))
        return false;
    const std::string& text = query.form.at(name);
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

} // namespace

PushService::PushService(const std::string& database, const AccountService& accounts)
    : _accounts(accounts),
      _database(database,
                "CREATE TABLE IF NOT EXISTS registrations"
                "(account TEXT, platform TEXT, language TEXT, device TEXT, PRIMARY KEY(account, platform))") {}

HttpResponse PushService::HandleRequest(const HttpQuery& query) {
    const PushCall* const call = FindPushCall(query.path);
    if (!call)
        return {404};
    if (query.method != "POST")
        return {405};
    const auto number = [&](const char* name) { return HasNumber(query, name); };
    const auto text = [&](const char* name) { return HasText(query, name); };
    if (!number("service_id") || !number("platform_id") || !text("service_user_id") ||
        !std::ranges::all_of(call->numbers, number) || !std::ranges::all_of(call->texts, text))
        return {400};
    // Locked only after the validation, so malformed requests never wait for the database.
    const std::lock_guard lock(_mutex);
    const bool accepted = query.form.contains("device_token") ? Register(query) : IsRegistered(query);
    return accepted ? HttpResponse{200, "{}"} : HttpResponse{403};
}

bool PushService::Register(const HttpQuery& query) {
    const std::string& account = query.form.at("service_user_id");
    // Takes the account service's mutex while this service's own is held. AccountService never
    // calls back into this class, so the two are always locked in this order.
    if (!_accounts.HasAccount(account))
        return false;
    // The primary key is the account with the platform, so registering again replaces the language
    // and device instead of adding a row.
    Statement(_database, "REPLACE INTO registrations VALUES(?, ?, ?, ?)")
        .BindText(1, account)
        .BindText(2, query.form.at("platform_id"))
        .BindText(3, query.form.at("language_id"))
        .BindText(4, query.form.at("device_token"))
        .Run();
    return true;
}

// The caller must hold the mutex. Both fields are required of every request, so at() finds them
// here.
bool PushService::IsRegistered(const HttpQuery& query) const {
    return Statement(_database, "SELECT 1 FROM registrations WHERE account = ? AND platform = ?")
        .BindText(1, query.form.at("service_user_id"))
        .BindText(2, query.form.at("platform_id"))
        .Next();
}

} // namespace server
