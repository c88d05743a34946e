/*
 * Creates accounts with random secrets, exchanges these for expiring tokens and finds the account
 * of a token. A secret is sent as text once, when it is made; to check it later, the service
 * hashes what it receives and searches for the hash. One mutex guards the database. The public
 * lookups lock it themselves, so code that already holds it must not call them.
 */
#include "server/account/AccountService.h"

#include <array>
#include <cstdint>
#include <ctime>

#include <sodium.h>

namespace server {
namespace {

using SecretHash = std::array<std::uint8_t, crypto_generichash_BYTES>;

// Returns two hexadecimal digits per byte: 16 for MakeSecret<8>() and 64 for MakeSecret<32>().
// Such text needs no escaping in JSON.
template <std::size_t Bytes>
std::string MakeSecret() {
    std::uint8_t random[Bytes];
    // The additional character holds the terminating zero that sodium_bin2hex writes.
    char text[2 * Bytes + 1];
    randombytes_buf(random, Bytes);
    return sodium_bin2hex(text, sizeof text, random, Bytes);
}

// A plain hash is sufficient for randomly generated secrets: they are too long to guess.
SecretHash HashSecret(const std::string& secret) {
    SecretHash hash;
    // Without a key or salt, equal secrets give equal hashes, which the searches by hash depend
    // on.
    crypto_generichash(hash.data(), hash.size(), reinterpret_cast<const std::uint8_t*>(secret.data()), secret.size(),
                       nullptr, 0);
    return hash;
}

// The result refers to the query's form or to a static string, so it must not outlive the query.
const std::string& GetField(const HttpQuery& query, const char* name) {
    static const std::string none;
    const auto found = query.form.find(name);
    return found != query.form.end() ? found->second : none;
}

} // namespace

AccountService::AccountService(const std::string& database, std::chrono::seconds tokenLife)
    : _database(database,
                "CREATE TABLE IF NOT EXISTS accounts(id TEXT PRIMARY KEY, passcode BLOB);"
                "CREATE TABLE IF NOT EXISTS tokens(token BLOB PRIMARY KEY, account TEXT, expires INTEGER)"),
      _tokenLife(tokenLife) {
    // Must come before any secret is made. A repeated call returns 1, which is no error, so only
    // negative results count.
    if (sodium_init() < 0)
        throw std::runtime_error("The account service can't start: the operating system provides no random numbers.");
}

HttpResponse AccountService::HandleRequest(const HttpQuery& query) {
    // The method is checked before the path, so a GET request gets 405 even for an unknown path.
    if (query.method != "POST")
        return {405};
    if (query.path == "create")
        return Create();
    if (query.path == "login")
        return Login(GetField(query, "id"), GetField(query, "passcode"));
    if (query.path == "check")
        return FindAccount(GetField(query, "token")) ? HttpResponse{200, "{}"} : HttpResponse{401};
    return {404};
}

HttpResponse AccountService::Create() {
    const std::string id = MakeSecret<8>(), passcode = MakeSecret<32>();
    const std::lock_guard lock(_mutex);
    Statement(_database, "INSERT INTO accounts VALUES(?, ?)").BindText(1, id).BindBytes(2, HashSecret(passcode)).Run();
    return {200, R"({"id": ")" + id + R"(", "passcode": ")" + passcode + "\"}"};
}

HttpResponse AccountService::Login(const std::string& id, const std::string& passcode) {
    const std::lock_guard lock(_mutex);
    // Searching for both values at once gives the same 401 for an unknown ID and a wrong passcode.
    Statement known(_database, "SELECT 1 FROM accounts WHERE id = ? AND passcode = ?");
    if (!known.BindText(1, id).BindBytes(2, HashSecret(passcode)).Next())
        return {401};
    const std::string token = MakeSecret<32>();
    const std::int64_t now = std::time(nullptr);
    // Keeps the table from growing with old tokens. Validity doesn't depend on this, as
    // FindAccount compares the time too: a token that expires at 100 is invalid from 100 on in
    // both places.
    Statement(_database, "DELETE FROM tokens WHERE expires <= ?").BindInt(1, now).Run();
    // Adds a row and leaves the account's other tokens, so several sessions can be valid at once.
    Statement(_database, "INSERT INTO tokens VALUES(?, ?, ?)")
        .BindBytes(1, HashSecret(token))
        .BindText(2, id)
        .BindInt(3, now + _tokenLife.count())
        .Run();
    return {200, R"({"token": ")" + token + "\"}"};
}

bool AccountService::HasAccount(const std::string& id) const {
    const std::lock_guard lock(_mutex);
    return Statement(_database, "SELECT 1 FROM accounts WHERE id = ?").BindText(1, id).Next();
}

std::optional<std::string> AccountService::FindAccount(const std::string& token) const {
    const std::lock_guard lock(_mutex);
    Statement statement(_database, "SELECT account FROM tokens WHERE token = ? AND expires > ?");
    if (!statement.BindBytes(1, HashSecret(token)).BindInt(2, std::time(nullptr)).Next())
        return std::nullopt;
    return statement.GetText(0);
}

} // namespace server
