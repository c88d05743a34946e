#include "server/game/GameServer.h"

#include "core/stream/ByteBuffer.h"
#include "core/util/DateTime.h"
#include "engine/net/RealtimePeer.h"
#include "engine/text/Utf.h"
#include "net/message/ConnectionMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <algorithm>

namespace server {
namespace {

constexpr std::size_t kLongestName = 16; // characters

template <class Request>
Request Read(std::span<const std::uint8_t> bytes) {
    Request request;
    game::NetworkReader reader(bytes);
    request.Read(reader);
    return request;
}

std::vector<std::uint8_t> Write(const game::Packet& packet) {
    game::ByteBuffer buffer;
    game::NetworkWriter writer(buffer);
    packet.Write(writer);
    return buffer.ToArray();
}

bool IsName(const std::string& name) {
    return !name.empty() && engine::CountCodePoints(name) <= kLongestName &&
           std::none_of(name.begin(), name.end(), [](char c) { return static_cast<unsigned char>(c) < ' '; });
}

} // namespace

GameServer::GameServer(const GameServerOptions& options)
    : _options(options), _characters(options.database), _host(*this, options.peer) {}

void GameServer::DisconnectAll(std::int32_t reason) {
    for (const auto& [client, account] : _players)
        _host.Disconnect(client, reason);
}

bool GameServer::OnConnect(ClientId client, const std::string& applicationName) {
    if (applicationName != "Dravik.Server" || _players.size() >= _options.mostPlayers)
        return false;
    _players.emplace(client, "");
    return true;
}

void GameServer::OnDisconnect(ClientId client) { _players.erase(client); }

void GameServer::OnOperation(ClientId client, const engine::PeerMessage& operation) {
    const auto request = operation.Get(0);
    try {
        if (!request.empty() && request[0] == operation.code)
            return Answer(client, request);
    } catch (const game::NetworkReadError&) {
        // Falls through: who sends such things isn't a client.
    }
    _host.Disconnect(client, static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
}

void GameServer::Answer(ClientId client, std::span<const std::uint8_t> request) {
    using game::RequestCode;
    switch (static_cast<RequestCode>(request[0])) {
        case RequestCode::Ping:
            return Send(client, game::PingEvent());
        case RequestCode::CharacterList: {
            game::CharacterListEvent answer;
            answer.minimumNetworkVersion = _options.minimumNetworkVersion;
            const auto account = _options.findAccount(Read<game::CharacterListReq>(request).AuthParam.Identifier);
            const auto character = account ? _characters.Find(*account) : std::nullopt;
            answer.result = character.has_value();
            answer.mapId = character ? character->mapId : 0;
            answer.originalId = account.value_or("");
            return Send(client, answer);
        }
        case RequestCode::CreateCharacter: {
            const auto wanted = Read<game::CreateCharacterReq>(request);
            const auto account = _options.findAccount(wanted.AuthParam.Identifier);
            game::CreateCharacterEvent answer;
            answer.result =
                account && IsName(wanted.playerName) &&
                _characters.Add(*account, {wanted.playerName, Write(wanted.humanAvatar), _options.startMapId});
            return Send(client, answer);
        }
        case RequestCode::Login: // the shorter form is the beginning of the longer one
            return Login(client, Read<game::LoginReq_2>(request).AuthParam);
        case RequestCode::Login2:
            return Login(client, Read<game::LoginReq2>(request).AuthParam);
        default:
            return; // what this server has no answer for
    }
}

void GameServer::Login(ClientId client, const game::AuthReqParameter& credentials) {
    game::LoginEvent answer;
    const auto account = _options.findAccount(credentials.Identifier);
    if (account && _characters.Find(*account)) {
        _players[client] = *account;
        answer.result = game::LoginResponseCode::Success;
    }
    answer.NetworkVersion = _options.networkVersion;
    answer.ServerTime.emplace().ticksOfUniversalTime = game::DateTime::GetUtcNow().ticks;
    Send(client, answer);
}

void GameServer::Send(ClientId client, const game::EventPacketBase& event) {
    const std::vector<std::uint8_t> bytes = Write(event);
    std::vector<std::uint8_t> frame{static_cast<std::uint8_t>(bytes.size()),
                                    static_cast<std::uint8_t>(bytes.size() >> 8)};
    frame.insert(frame.end(), bytes.begin(), bytes.end());
    _host.SendEvent(client, {{static_cast<std::uint8_t>(game::ParameterCode::EventBytes), std::move(frame)}});
}

} // namespace server
