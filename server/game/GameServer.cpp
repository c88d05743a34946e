#include "server/game/GameServer.h"

#include "engine/net/RealtimePeer.h"
#include "net/ServerTime.h"
#include "net/message/ConnectionMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"
#include "server/ErrorLog.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/Missions.h"
#include "server/game/NewPlayerOptions.h"

#include <algorithm>
#include <chrono>
#include <set>
#include <utility>

namespace server {
namespace {

constexpr std::int32_t tickLength = 15; // milliseconds at most, while players are logged in

double GetMachineTime() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Returns the start of the in-game calendar in UTC. A date without a time begins at the current time of day.
game::DateTime GetBeginning(const std::optional<game::DateTime>& date) {
    const game::DateTime now = game::DateTime::GetUtcNow();
    if (!date)
        return now;
    const std::int64_t time = game::ServerTime::UtcTicksToServerTime(now.ticks).ticks % game::DateTime::TicksPerDay;
    const bool isDay = date->ticks % game::DateTime::TicksPerDay == 0;
    return game::ServerTime::ServerTimeToUtcTime(isDay ? game::DateTime(date->ticks + time) : *date);
}

template <class Request>
Request Read(std::span<const std::uint8_t> bytes) {
    Request request;
    game::NetworkReader reader(bytes);
    request.Read(reader);
    return request;
}

// The session tokens with which accounts have created their characters. Each phone has its own token.
struct CharacterMakers {
    std::map<std::string, std::string> tokens; // by account
};

// Until the first login with the character, the same session token can create it again, as the client may not have
// received the response.
bool CreateCharacter(World& world, const std::string& account, const game::CreateCharacterReq& wanted) {
    const auto before = world.store.FindCharacter(account);
    std::string& maker = world.serviceStates.Get<CharacterMakers>().tokens[account];
    const bool isNew = !before || (!world.store.Find(walletShelf, *before) && maker == wanted.AuthParam.Identifier);
    if (!isNew || !world.IsCharacterName(wanted.playerName) || !IsWithinLimits(wanted.humanAvatar) ||
        world.store.IsNameTaken(wanted.playerName, before.value_or(0)))
        return false;
    world.store.AddCharacter(account, wanted.playerName, wanted.humanAvatar);
    maker = wanted.AuthParam.Identifier;
    return true;
}

} // namespace

GameServer::GameServer(const GameServerOptions& options)
    : _options(options), _world(options.database, options.assets), _host(*this, options.peer) {
    if (options.addRows)
        options.addRows(_world.tables);
    _world.send = [this](ClientId client, const game::EventPacketBase& event) { Send(client, event); };
    _world.serviceStates.Get<NewPlayerOptions>() = {options.armsNewPlayers};
    _world.clock = options.clock ? options.clock : GetMachineTime;
    const game::DateTime beginning = GetBeginning(options.date);
    if (options.clock) // this clock then determines all of the server's time
        _world.machineTime = [clock = options.clock, start = options.clock(), beginning] {
            return game::DateTime(beginning.ticks + static_cast<std::int64_t>((clock() - start) *
                                                                              double{game::DateTime::TicksPerSecond}));
        };
    else if (options.date)
        _world.inGameTimeOffset = beginning.ticks - game::DateTime::GetUtcNow().ticks;
    Run("start", [this] { ApplyLimitsToAll(_world.store); });
}

GameServer::~GameServer() {
    while (!_clients.empty())
        OnDisconnect(_clients.begin()->first);
}

void GameServer::Service(std::int32_t milliseconds) {
    _host.Service(_world.players.empty() ? milliseconds : std::min(milliseconds, tickLength));
    if (!_world.players.empty())
        for (const auto tick : _world.services.tick)
            Run("tick", [&] { tick(_world); });
}

void GameServer::DisconnectAll(std::int32_t reason) {
    for (const auto& [client, hasAccount] : _clients)
        _host.Disconnect(client, reason);
}

std::int32_t GameServer::CountGems(const std::string& database, const std::string& account) {
    const Store store(database); // on a separate connection, which sees only committed changes
    const auto character = store.FindCharacter(account);
    return character ? store.Get(walletShelf, *character).gem : 0;
}

bool GameServer::OnConnect(ClientId client, const std::string& applicationName) {
    if (applicationName != "Dravik.Server")
        return false;
    if (_clients.size() >= _options.mostPlayers) {
        const auto disconnect = [this](ClientId rejected) {
            _host.Disconnect(rejected, static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerUserLimit));
        };
        // The oldest client without a valid account gives way. Players who are creating a character have one.
        const auto idle = std::ranges::find(_clients, false, &std::pair<const ClientId, bool>::second);
        if (idle == _clients.end()) {
            disconnect(client);
            return false;
        }
        disconnect(idle->first);
        _clients.erase(idle);
    }
    return _clients.try_emplace(client).second;
}

void GameServer::OnDisconnect(ClientId client) {
    Run("logout", [&] { Logout(client); });
    // If the logout has failed, services may still refer to the player.
    if (auto lost = _world.players.extract(client))
        _lost.push_back(std::move(lost));
    _clients.erase(client);
}

void GameServer::OnOperation(ClientId client, const engine::PeerMessage& operation) {
    const auto request = operation.Get(0);
    const bool isRequest = !request.empty() && request[0] == operation.code;
    const std::string name = "request " + std::to_string(operation.code);
    const auto answer = [&] { HandleRequest(client, request); };
    if (!isRequest || !Run(name, answer, client)) // an unmodified client never sends invalid requests
        _host.Disconnect(client, static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
}

bool GameServer::Run(const std::string& name, const std::function<void()>& answer, std::optional<ClientId> asker) {
    const auto report = [&](const std::exception& error) {
        std::string reason = error.what();
        // Log only the first sentence: the next one can quote the whole request, which may contain a session token.
        reason.resize(std::min(reason.size(), reason.find(". ")));
        ReportError("Game server, " + name + ": " + reason);
    };
    std::optional<DatabaseError::Reason> failure; // set after a database error
    bool isGood = false;
    try {
        _world.store.Begin();
        answer();
        RunLast();
        _world.store.End(true);
        isGood = true;
    } catch (const DatabaseError& error) {
        report(error);
        failure = error.reason;
    } catch (const std::exception& error) { // the request is malformed, or its response would be too large
        report(error);
        if (asker) // the caller disconnects only this client; events for other clients are dropped
            _told.clear();
    }
    _world.last.clear();
    if (!isGood) {
        try {
            _world.store.End(false);
        } catch (const DatabaseError& error) { // the next Begin repeats the rollback
            report(error);
        }
        // Clients that would have been notified of the reverted changes are reset to the stored state.
        std::set<ClientId> concerned;
        if (asker && failure)
            concerned.insert(*asker);
        for (const auto& [client, tell] : std::exchange(_told, {}))
            concerned.insert(client);
        for (const ClientId client : concerned) {
            if (failure)
                Explain(client, *failure);
            SendAway(client);
        }
    }
    for (const auto& [client, tell] : std::exchange(_told, {}))
        tell();
    return isGood;
}

void GameServer::Explain(ClientId client, DatabaseError::Reason failure) {
    const auto player = _world.players.find(client);
    if (player == _world.players.end())
        return;
    if (failure == DatabaseError::Reason::DiskFull)
        player->second.Announce("ディスクの空きが足りず、保存できませんでした。空きを作ってください。",
                                "The disk is full, so your progress can't be saved. Please make room.");
    else if (failure == DatabaseError::Reason::Damaged) // DatabaseGuard restores a backup at the next start
        player->second.Announce("ゲームのデータが壊れています。ゲームを起動し直すと、バックアップから続けられます。",
                                "The game's data is damaged. Start the game again to continue from a backup.");
    else
        player->second.Announce("ゲームのデータを読み書きできず、保存できませんでした。",
                                "The game's data can't be read or written, so your progress can't be saved.");
}

void GameServer::SendAway(ClientId client) {
    _told.emplace_back(client, [this, client] {
        _host.Disconnect(client, static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    });
}

void GameServer::RunLast() {
    for (const auto& run : std::exchange(_world.last, {}))
        run();
}

std::optional<std::string> GameServer::FindAccount(ClientId client, const std::string& token) {
    auto account = _options.findAccount(token);
    _clients.at(client) |= account.has_value();
    return account;
}

void GameServer::HandleRequest(ClientId client, std::span<const std::uint8_t> request) {
    using game::RequestCode;
    switch (static_cast<RequestCode>(request[0])) {
        case RequestCode::Ping:
            return Send(client, game::PingEvent());
        case RequestCode::CharacterList: {
            game::CharacterListEvent answer;
            answer.minimumNetworkVersion = _options.minimumNetworkVersion;
            const auto account = FindAccount(client, Read<game::CharacterListReq>(request).AuthParam.Identifier);
            const auto character = account ? _world.store.FindCharacter(*account) : std::nullopt;
            answer.result = character.has_value();
            answer.mapId = character ? _world.GetPlace(*character).mapId : 0;
            answer.originalId = account.value_or("");
            return Send(client, answer);
        }
        case RequestCode::CreateCharacter: {
            const auto wanted = Read<game::CreateCharacterReq>(request);
            const auto account = FindAccount(client, wanted.AuthParam.Identifier);
            game::CreateCharacterEvent answer;
            answer.result = account && CreateCharacter(_world, *account, wanted);
            return Send(client, answer);
        }
        case RequestCode::Login: // also reads the shorter LoginReq, which has the same code
            return Login(client, Read<game::LoginReq_2>(request).AuthParam, true);
        case RequestCode::Login2: // sent by clients in other languages than Japanese
            return Login(client, Read<game::LoginReq2>(request).AuthParam, false);
        default:
            if (const auto player = _world.players.find(client); player != _world.players.end())
                _world.services.HandleRequest(player->second, request);
    }
}

void GameServer::Login(ClientId client, const game::AuthReqParameter& credentials, bool isJapanese) {
    game::LoginEvent answer;
    const auto account = FindAccount(client, credentials.Identifier);
    Logout(client);
    if (const auto character = account ? _world.store.FindCharacter(*account) : std::nullopt) {
        // The player may be logged in on another phone, or on a lost connection.
        if (const Player* const before = _world.FindPlayer(*character)) {
            const ClientId former = before->client;
            Logout(former);
            Send(former, game::LogoutEvent()); // otherwise, the player's previous client would reconnect automatically
            SendAway(former);
        }
        Player& player = _world.players.try_emplace(client, _world, client, *character).first->second;
        player.isJapanese = isJapanese;
        MakeWallet(player);
        if (_options.hasLoginBonus)
            answer.BonusItems = GiveLoginBonus(player);
        answer.result = game::LoginResponseCode::Success;
    }
    answer.NetworkVersion = _options.networkVersion;
    answer.ServerTime.emplace().ticksOfUniversalTime = _world.GetTime().ticks;
    Send(client, answer);
}

void GameServer::Logout(ClientId client) {
    if (const auto player = _world.players.find(client); player != _world.players.end()) {
        Services::Run(_world.services.logout, player->second);
        player->second.LeaveField();
        RunLast(); // events queued for the end of the request may be for this player
        _world.players.erase(player);
    }
}

void GameServer::Send(ClientId client, const game::EventPacketBase& event) {
    const std::vector<std::uint8_t> bytes = ToBytes(event);
    if (bytes.size() > largestEvent)
        throw game::NetworkWriteError("an event is too long");
    if (!_options.distort)
        return SendBytes(client, bytes);
    for (const std::vector<std::uint8_t>& distorted : _options.distort(bytes))
        SendBytes(client, distorted);
}

void GameServer::SendBytes(ClientId client, const std::vector<std::uint8_t>& bytes) {
    std::vector<std::uint8_t> frame{static_cast<std::uint8_t>(bytes.size()),
                                    static_cast<std::uint8_t>(bytes.size() >> 8)};
    frame.insert(frame.end(), bytes.begin(), bytes.end());
    _told.emplace_back(client, [this, client, frame = std::move(frame)] {
        _host.SendEvent(client, {{static_cast<std::uint8_t>(game::ParameterCode::EventBytes), frame}});
    });
}

} // namespace server
