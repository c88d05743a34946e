#include "server/game/LocalWorld.h"

#include "core/const/PlatFormConfigNo.h"
#include "core/util/Language.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterPlatformConfigData.h"
#include "server/ErrorLog.h"
#include "server/game/Advertising.h"
#include "server/game/PrizeDraws.h"
#include "server/game/Rankings.h"
#include "server/game/WebShop.h"
#include "server/storage/Database.h"
#include "server/web/WebPage.h"

#include <algorithm>
#include <ctime>
#include <map>
#include <span>
#include <vector>

namespace server {
namespace {

constexpr std::int32_t kWait = 100; // timeout for the next packet, in milliseconds

// Adds the addresses of this machine's game server and web site to the client's configuration, with the key by which
// the client verifies the game server. The web site is in the player's language, which the client also sends to the
// game server.
void NameServers(std::string& configuration, const std::string& host, const std::string& key, const std::string& site) {
    using No = game::PlatFormConfigNo;
    game::MasterPlatformConfigData config;
    if (!config.LoadBinary({reinterpret_cast<const std::uint8_t*>(configuration.data()), configuration.size()}))
        return;
    std::int32_t language = 0;
    config.TryGetInt(No::GAME_LANGUAGE, language);
    const bool isJapanese = static_cast<game::Language>(language) == game::Language::Japanese;
    const std::map<std::int32_t, std::string> values{
        {No::GAME_SERVER_HOST_START, host},
        {No::GAME_SERVER_LANGUAGE, std::to_string(language)},
        {No::NETWORK_ENCRYPT, "1"},
        {No::NETWORK_SERVER_KEY, key},
        {No::WEB_SHOP_URL, isJapanese ? "" : site + std::string(englishSite, 0, englishSite.size() - 1)}};
    std::erase_if(config.records, [&](const game::PlatformConfigData& row) { return values.contains(row.id); });
    for (const auto& [id, value] : values) {
        config.records.emplace_back().id = id;
        config.records.back().data = value;
    }
    std::ranges::sort(config.records, {}, &game::PlatformConfigData::id); // the client expects them sorted by ID
    const auto bytes = config.SaveBinary();
    configuration.assign(bytes.begin(), bytes.end());
}

std::string WriteHttpDate(const game::DateTime& now) {
    const std::time_t seconds = game::TimeUtil::DateTime2UnixTime(now);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%a, %d %b %Y %H:%M:%S GMT", &parts)};
}

// Clients only know the port and the key of the game server to which they were connected, so a server that is restarted
// at the same address needs the same ones.
struct GameServerAddress : game::Packet {
    game::PacketMembers GetMembers() const override;

    std::int32_t port = 0;
    std::vector<std::uint8_t> key;
};
PACKET_MEMBERS(GameServerAddress, {0, &Self::port}, {1, &Self::key})

constexpr Shelf<GameServerAddress> addressShelf{"game server"}; // the number is the port of the web services

void TakeAddress(PeerHostOptions& options, const std::string& database, std::uint16_t webPort) {
    const Store store(database);
    GameServerAddress former;
    try {
        former = store.Get(addressShelf, 0, webPort);
    } catch (const DatabaseError& error) { // the new address replaces the damaged one
        return ReportError(error.what());
    }
    options.port = static_cast<std::uint16_t>(former.port);
    engine::PeerIdentity& identity = options.identity;
    if (former.key.size() != identity.secretKey.size())
        return;
    std::ranges::copy(former.key, identity.secretKey.begin());
    std::ranges::copy(std::span(identity.secretKey).last<32>(), identity.publicKey.begin()); // the key ends with it
}

void StoreAddress(const std::string& database, std::uint16_t webPort, std::uint16_t port,
                  const engine::PeerIdentity& identity) {
    GameServerAddress address;
    address.port = port;
    address.key.assign(identity.secretKey.begin(), identity.secretKey.end());
    Store(database).Put(addressShelf, 0, webPort, address);
}

} // namespace

LocalWorld::LocalWorld(const LocalWorldOptions& options) {
    const std::string folder = MakeDataFolder(options.data);
    _databases.emplace(folder);
    GameServerOptions gameOptions;
    gameOptions.database = folder + "characters.db";
    gameOptions.assets = options.assets;
    gameOptions.addRows = options.addRows;
    gameOptions.hasLoginBonus = options.hasLoginBonus;
    gameOptions.armsNewPlayers = options.armsNewPlayers;
    gameOptions.clock = options.clock;
    gameOptions.date = options.date;
    gameOptions.distort = options.distort;
    gameOptions.findAccount = [this, findGuest = options.findGuest](const std::string& token) {
        const auto guest = findGuest ? findGuest(token) : std::nullopt;
        return guest ? guest : _server->accounts.FindAccount(token);
    };
    if (options.port != 0) // otherwise, the web services have a new address, too
        TakeAddress(gameOptions.peer, gameOptions.database, options.port);
    _gameServer.emplace(gameOptions);

    LocalServerOptions serverOptions;
    serverOptions.port = options.port;
    serverOptions.assets = options.assets;
    serverOptions.data = options.data;
    const std::string host = options.findGameHost ? options.findGameHost(_gameServer->GetPort()) : GetGameHost();
    serverOptions.configure = [host, key = gameOptions.peer.identity.GetPublicKeyText()](std::string& configuration,
                                                                                         const std::string& site) {
        NameServers(configuration, host, key, site);
    };
    serverOptions.countCoins = [database = gameOptions.database](const std::string& account) {
        return GameServer::CountGems(database, account);
    };
    serverOptions.queryGameServer = [database = gameOptions.database, news = options.news,
                                     getNow = _gameServer->GetCalendar(), getLasting = _gameServer->GetRealCalendar()](
                                        const std::string& path, const std::string& account,
                                        const std::map<std::string, std::string>& form) {
        if (auto answer = HandleNewsRequest(database, account, path, form, news))
            return answer;
        return path == "product/"                 ? std::optional(ListWebShopProducts(database, account, getNow()))
               : path == "ranking/getranking.php" ? std::optional(ListRanking(database, form, getNow()))
                                                  : HandleGachaRequest(database, account, path, form, getLasting());
    };
    _server.emplace(serverOptions);
    if (options.port != 0)
        StoreAddress(gameOptions.database, options.port, _gameServer->GetPort(), gameOptions.peer.identity);
    _databases->Start(&Store::RestoreRecords);
    if (options.clock || options.date) // the client takes the time of day for its first map from the Date header
        _server->host.getDate = [getNow = _gameServer->GetCalendar()] { return WriteHttpDate(getNow()); };

    _thread = std::jthread([this](const std::stop_token& stopped) {
        const std::stop_callback wake(stopped, [this] { _gameServer->Wake(); });
        while (!stopped.stop_requested()) {
            _gameServer->Service(_isAwaited ? 0 : kWait);
            ++_rounds;
            _rounds.notify_all();
            if (const std::int32_t reason = _disconnectReason.exchange(0))
                _gameServer->DisconnectAll(reason);
        }
    });
}

void LocalWorld::CatchUp() {
    _isAwaited = true;
    _gameServer->Wake();
    const std::uint32_t first = _rounds;
    // The current iteration may have polled for requests already, so wait for the next one, too.
    for (std::uint32_t rounds = first; rounds - first < 2; rounds = _rounds)
        _rounds.wait(rounds);
    _isAwaited = false;
}

} // namespace server
