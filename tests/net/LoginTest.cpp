/*
 * Tests logging in, from creating a character to losing the connection, with real sockets between
 * the client and a server on another thread. Most tests start a controller, update it until it is
 * finished, and then look at its result or at the error code that the client's peer keeps. Faults
 * come from the server's options, from a NetworkSimulator on the way, or from a server that never
 * answers. The client only makes progress while it is updated or asked to receive, so each wait
 * does this in its loop.
 */
#include "core/const/ErrorCode.h"
#include "engine/app/Time.h"
#include "net/GameServerFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/NetworkSimulator.h"
#include "net/PeerConnection.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/game/Store.h"

#include <memory>
#include <optional>
#include <thread>

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

// Accepts connections, but never responds.
class MuteServer {
public:
    // The system completes TCP connections to a listening socket by itself, so clients get through
    // although accept is never called. They then wait in vain for the first answer.
    MuteServer() {
        _address.sin_family = AF_INET;
        _address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof _address;
        auto* const address = reinterpret_cast<sockaddr*>(&_address);
        EXPECT_TRUE(bind(_socket, address, size) == 0 && listen(_socket, 8) == 0 &&
                    getsockname(_socket, address, &size) == 0);
    }
    ~MuteServer() { close(_socket); }
    MuteServer(const MuteServer&) = delete;

    std::string GetHost() const { return "127.0.0.1:" + std::to_string(ntohs(_address.sin_port)); }

private:
    const int _socket = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in _address{};
};

// The parameter sets the protocol and its options. The host and the key are only known once a
// server runs, so GetDestination fills them in.
class GameServerLogin : public testing::TestWithParam<ServerDestination> {
protected:
    ServerDestination GetDestination(const RunningServer& server, const engine::PeerIdentity& identity) const {
        ServerDestination destination = GetParam();
        destination.host = server.GetHost();
        destination.serverKey = identity.GetPublicKeyText();
        return destination;
    }
    TempFolder folder;
};

// Both rounds use the same folder, and thus the same database, and the same options with the same
// identity. The first round begins without characters; the second must find what the first has
// stored.
TEST_P(GameServerLogin, CreatedCharacterSurvivesAServerRestart) {
    server::GameServerOptions options;
    options.peer.crc = GetParam().crcEnabled;
    NetworkPlayer mira("mira"), tom("tom");
    for (const bool restarted : {false, true}) {
        RunningServer server(folder, options);
        const ServerDestination destination = GetDestination(server, options.peer.identity);
        for (NetworkPlayer* player : {&mira, &tom}) {
            // The controllers that check for and create characters take the server from the
            // config, which must not keep the one from the previous round.
            player->config.ClearGameServer();
            player->config.AddGameServer(destination);
        }
        // Tom was created last, so the device is still signed in with his account.
        mira.TakeDevice();
        NetworkControllerCharacterList list;
        list.StartCharacterCreateCheck(mira.client, mira.authenticate, mira.config);
        ASSERT_TRUE(NetworkPlayer::Finish(list));
        ASSERT_TRUE(list.networkSuccess);
        EXPECT_EQ(list.characterCreated, restarted);
        EXPECT_EQ(list.originalId, "mira");
        NetworkControllerCreateCharacter create;
        for (const char* const name : {"ミラ", "another"}) { // a character can be renamed until it is played
            create.StartCreateCharacter(mira.client, mira.authenticate, mira.config, name, {});
            ASSERT_TRUE(NetworkPlayer::Finish(create));
            // networkSuccess says that the exchange worked, successToCreate that the server
            // agreed. In the first round both names are accepted. Mira then logs in, so in the
            // second round both are refused, though the exchange still works.
            EXPECT_TRUE(create.networkSuccess);
            EXPECT_EQ(create.successToCreate, !restarted);
        }
        auto elsewhere = std::make_unique<CreateCharacterReq>(); // as if sent by another device with the same account
        // FindGuestAccount takes what follows "token of ", so this token also leads to "mira". The
        // request is refused in both rounds, even in the first, where Mira's own device could
        // still rename the character.
        elsewhere->AuthParam.Identifier = "other token of mira";
        elsewhere->playerName = "third";
        mira.client.peer->Send(*elsewhere);
        EventPacketQueue answers;
        ASSERT_TRUE(NetworkPlayer::WaitFor([&] { mira.client.peer->ReceiveBuffer(answers); },
                                           [&] { return answers.PeekEventCode() == EventCode::CreateCharacter; }));
        bool error = false;
        EXPECT_FALSE(answers.PopEventPacket<CreateCharacterEvent>(error)->result);
        create.StartCreateCharacter(mira.client, mira.authenticate, mira.config, std::string(600, 'x'), {});
        ASSERT_TRUE(NetworkPlayer::Finish(create));
        EXPECT_FALSE(create.networkSuccess); // the name is too long for a message
        NetworkControllerLogin login, without;
        login.StartLogin(mira.client, destination, mira.authenticate, mira.config);
        ASSERT_TRUE(NetworkPlayer::Finish(login));
        // The login reads the account that the device has at that time, so Tom must take it over
        // before his own login starts.
        tom.TakeDevice();
        without.StartLogin(tom.client, destination, tom.authenticate, tom.config);
        ASSERT_TRUE(NetworkPlayer::Finish(without));
        ASSERT_TRUE(login.loginEvent && without.loginEvent);
        EXPECT_EQ(login.loginEvent->result, LoginResponseCode::Success);
        EXPECT_EQ(login.loginEvent->NetworkVersion, 143);
        EXPECT_EQ(without.loginEvent->result, LoginResponseCode::Failure); // this account has no character

        // Sends further requests over the connection of the login.
        NetworkCommandBuffer requests;
        auto endless = std::make_unique<ChatReq>();
        endless->message = std::string(600, 'x');
        requests.AddPacket(std::move(endless)); // this request is too long, but doesn't block others
        requests.AddPacket(std::make_unique<PingReq>());
        // Send reports success although it had to leave out the long request. The answer to the
        // ping shows that the request behind it did arrive.
        EXPECT_TRUE(requests.Send(*mira.client.peer));
        EXPECT_TRUE(NetworkPlayer::WaitFor([&] { mira.client.peer->ReceiveBuffer(login.receiveEventList); },
                                           [&] { return login.receiveEventList.PeekEventCode() == EventCode::Ping; }));
        // The players outlive this round's server, so their connections are given up here and the
        // next round starts with new ones.
        mira.client.Destroy();
        tom.client.Destroy();
    }
}

TEST(LossyNetwork, LosesNoMessages) {
    TempFolder folder;
    RunningServer server(folder);
    NetworkSimulator way(server.GetPort());
    // Set before the login, which must therefore also get through with losses.
    way.loses = 20;
    NetworkPlayer mira("mira");
    NetworkControllerLogin login;
    login.StartLogin(mira.client, {way.GetHost()}, mira.authenticate, mira.config);
    ASSERT_TRUE(NetworkPlayer::Finish(login));
    std::size_t answers = 0;
    // The pauses spread the pings over at least 400 ms. Receiving in between keeps the connection
    // served while they are sent.
    for (int i = 0; i < 200; ++i) {
        ASSERT_TRUE(mira.client.peer->Send(PingReq()));
        mira.client.peer->ReceiveBuffer(login.receiveEventList);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    // The login has taken its own response out of the list, so 200 pings must leave 200 events.
    // One lost answer would keep the count below that until the time is up.
    EXPECT_TRUE(NetworkPlayer::WaitFor([&] { mira.client.peer->ReceiveBuffer(login.receiveEventList); },
                                       [&] { return (answers = login.receiveEventList.EventList().size()) == 200; }))
        << answers;
    // Without a real loss on the way, the test would have shown nothing.
    EXPECT_GT(way.lost, 0);
}

// For each protocol, both flags take both values, in four runs instead of all eight combinations.
// The host stays empty because GetDestination sets it.
INSTANTIATE_TEST_SUITE_P(Transports, GameServerLogin,
                         testing::Values(ServerDestination{"", NetworkProtocol::Udp, false, 1200, false},
                                         ServerDestination{"", NetworkProtocol::Udp, true, 576, true},
                                         ServerDestination{"", NetworkProtocol::Tcp, false, 1200, true},
                                         ServerDestination{"", NetworkProtocol::Tcp, true, 1200, false}));

// Each test gets a fresh folder, so Mira has no character here. A login that the server answers
// still finishes with a loginEvent, which is enough for these tests.
class ConnectionErrors : public testing::Test {
protected:
    // Logs in to this server, and returns the error.
    ErrorCode LogInAndFail(const ServerDestination& destination) {
        NetworkControllerLogin login;
        login.StartLogin(mira.client, destination, mira.authenticate, mira.config);
        // The controller must also finish when the connection fails. The peer is kept after that,
        // so its error can still be read.
        EXPECT_TRUE(NetworkPlayer::Finish(login));
        EXPECT_FALSE(login.loginEvent);
        EXPECT_TRUE(mira.client.peer->ErrorHasOccurred());
        return mira.client.peer->GetErrorCode();
    }

    TempFolder folder;
    NetworkPlayer mira{"mira"};
};

TEST_F(ConnectionErrors, EachConnectionFailureHasItsErrorCode) {
    // Nothing is expected to listen on port 1, so the system refuses the connection. Names under
    // ".invalid" are reserved and never resolve, which gives the DNS error. An empty host counts
    // as a failed connection, not as an unknown name.
    EXPECT_EQ(LogInAndFail({"127.0.0.1:1", NetworkProtocol::Tcp}), ErrorCode::NetworkExceptionOnConnect);
    EXPECT_EQ(LogInAndFail({"nowhere.invalid", NetworkProtocol::Tcp}), ErrorCode::NetworkDnsExceptionOnConnect);
    EXPECT_EQ(LogInAndFail({""}), ErrorCode::NetworkExceptionOnConnect);

    RunningServer server(folder); // its key differs from that in `stranger`
    ServerDestination stranger{server.GetHost(), NetworkProtocol::Udp, false, 1200, true};
    stranger.serverKey = engine::PeerIdentity::Create().GetPublicKeyText();
    EXPECT_EQ(LogInAndFail(stranger), ErrorCode::NetworkError);
}

TEST_F(ConnectionErrors, MissingUdpServerTimesOut) {
    // The same address as in the test above, but UDP has no connection that the system could
    // refuse on the server's behalf, so only the missing answer tells that nobody is there.
    EXPECT_EQ(LogInAndFail({"127.0.0.1:1", NetworkProtocol::Udp}), ErrorCode::NetworkTimeoutDisconnect);
}

// The network works, but the server hangs: before the connection is established, or at the first request.
TEST_F(ConnectionErrors, HangingServerTimesOutAtLogin) {
    server::GameServerOptions options;
    // Replaces each event with none at all: the connection is established, but the response to the
    // login never leaves the server.
    options.distort = [](const std::vector<std::uint8_t>&) { return std::vector<std::vector<std::uint8_t>>(); };
    RunningServer server(folder, options);
    const MuteServer mute;
    engine::Time::Reset(false);
    for (const bool isOpen : {false, true}) {
        NetworkControllerLogin login;
        login.StartLogin(mira.client, {isOpen ? server.GetHost() : mute.GetHost(), NetworkProtocol::Tcp},
                         mira.authenticate, mira.config);
        // Connecting happens before the measured loop, so that the time counted there is spent
        // waiting for the response alone.
        if (isOpen) {
            ASSERT_TRUE(NetworkPlayer::WaitFor([&] { login.Update(); }, [&] { return mira.client.IsConnected(); }));
        }
        float seconds = 0;
        // Each pass tells the game that 0.3 seconds have gone by, so the timeout is reached
        // without really waiting for it. The limit of 60 seconds ends the loop if the login never
        // gives up.
        for (; !login.IsFinished() && seconds < 60; seconds += 0.3f) {
            engine::Time::Begin(0.3f);
            login.Update();
        }
        // The steps of 0.3 seconds can't hit the timeout exactly, hence the tolerance of one
        // second. The same limit applies in both cases.
        EXPECT_NEAR(seconds, PeerConnection::ConnectTimeout, 1);
        EXPECT_FALSE(login.loginEvent);
        EXPECT_TRUE(mira.client.peer->ErrorHasOccurred());
        EXPECT_EQ(mira.client.peer->GetErrorCode(), ErrorCode::NetworkTimeoutDisconnect);
    }
}

TEST_F(ConnectionErrors, RequestThatCannotBeWrittenKeepsTheConnection) {
    RunningServer server(folder);
    NetworkControllerLogin login;
    login.StartLogin(mira.client, {server.GetHost()}, mira.authenticate, mira.config);
    ASSERT_TRUE(NetworkPlayer::Finish(login));
    NetworkCommandBuffer requests;
    auto endless = std::make_unique<BondRecruitmentReq>();
    // Too long to be written, like the chat message above. Here the ping behind it isn't awaited;
    // what counts is that Send succeeds and that the peer reports no error.
    endless->Message = std::string(600, 'x');
    requests.AddPacket(std::move(endless));
    requests.SendPing();
    EXPECT_TRUE(requests.Send(*mira.client.peer));
    EXPECT_FALSE(mira.client.peer->ErrorHasOccurred());
}

TEST_F(ConnectionErrors, LoginFindsItsResponseAfterOtherEvents) {
    server::GameServerOptions options;
    options.distort = [](const std::vector<std::uint8_t>& event) {
        // Puts a ping before every event, so the login has to look past the first event it
        // receives to find its response.
        return std::vector{server::ToBytes(PingEvent()), event};
    };
    RunningServer server(folder, options);
    NetworkControllerLogin login;
    login.StartLogin(mira.client, {server.GetHost()}, mira.authenticate, mira.config);
    ASSERT_TRUE(NetworkPlayer::Finish(login));
    EXPECT_TRUE(login.loginEvent);
}

TEST_F(ConnectionErrors, DisconnectReasonDeterminesErrorCode) {
    // The server names a reason by its number, and the client must turn it into the matching error
    // code, over UDP as well as TCP.
    const struct {
        int reason;
        ErrorCode error;
    } cases[] = {{1041, ErrorCode::NetworkDisconnectByServerTimeout},
                 {1042, ErrorCode::NetworkDisconnectByServerUserLimit},
                 {1043, ErrorCode::NetworkDisconnectByServerLogic}};
    RunningServer server(folder);
    for (const NetworkProtocol protocol : {NetworkProtocol::Udp, NetworkProtocol::Tcp})
        for (const auto& [reason, error] : cases) {
            NetworkControllerLogin login;
            login.StartLogin(mira.client, {server.GetHost(), protocol}, mira.authenticate, mira.config);
            ASSERT_TRUE(NetworkPlayer::Finish(login));
            // Only leaves the reason for the server's thread, which acts on it after its current
            // round of service. It takes the reason away as it does so, and the next login isn't
            // cut off by the old one.
            server.DisconnectAll(reason);
            ASSERT_TRUE(NetworkPlayer::WaitFor([&] { mira.client.peer->Receive(); },
                                               [&] { return mira.client.IsDisconnected(); }));
            EXPECT_EQ(mira.client.peer->GetErrorCode(), error);
        }
}

TEST_F(ConnectionErrors, FullServerRejectsLogins) {
    server::GameServerOptions options;
    options.mostPlayers = 1;
    RunningServer server(folder, options);
    const auto awaitRejection = [&](NetworkClient& client) {
        EXPECT_TRUE(NetworkPlayer::WaitFor([&] { client.peer->Receive(); }, [&] { return client.IsDisconnected(); }));
        EXPECT_EQ(client.peer->GetErrorCode(), ErrorCode::NetworkDisconnectByServerUserLimit);
    };
    // Idle and late only connect and never name an account. Late was created last and holds the
    // device, so Ada must take it before she signs in.
    NetworkPlayer idle("idle"), ada("ada"), late("late");
    idle.client.Connect({server.GetHost()});
    // The client must be connected before Ada comes, or it wouldn't occupy the only place.
    ASSERT_TRUE(
        NetworkPlayer::WaitFor([&] { idle.client.peer->Receive(); }, [&] { return idle.client.peer->Connected(); }));
    ada.config.ClearGameServer();
    ada.config.AddGameServer({server.GetHost()});
    ada.TakeDevice();
    NetworkControllerCharacterList list;
    list.StartCharacterCreateCheck(ada.client, ada.authenticate, ada.config);
    ASSERT_TRUE(NetworkPlayer::Finish(list)); // takes the place of the client without an account
    awaitRejection(idle.client);
    late.client.Connect({server.GetHost()});
    awaitRejection(late.client); // while Ada is creating her character
    // Ada's connection must have survived the arrival of the other client, as she still needs it
    // to create her character.
    NetworkControllerCreateCharacter create;
    create.StartCreateCharacter(ada.client, ada.authenticate, ada.config, "ada", {});
    ASSERT_TRUE(NetworkPlayer::Finish(create));
    EXPECT_TRUE(create.successToCreate);
}

TEST_F(ConnectionErrors, OnlyUnexpectedDisconnectsAreErrors) {
    // Optional, so that the test can stop the server while the client is connected. This has to be
    // the last case, as there is no server to log in to afterwards.
    std::optional<RunningServer> server(std::in_place, folder);
    NetworkControllerLogin login;
    for (const bool isWanted : {true, false}) {
        login.StartLogin(mira.client, {server->GetHost(), NetworkProtocol::Tcp}, mira.authenticate, mira.config);
        ASSERT_TRUE(NetworkPlayer::Finish(login));
        if (isWanted)
            mira.client.Disconnect();
        else
            server.reset(); // the server stops without closing the connection
        ASSERT_TRUE(
            NetworkPlayer::WaitFor([&] { mira.client.peer->Receive(); }, [&] { return mira.client.IsDisconnected(); }));
        // A disconnect that the client asked for leaves no error behind; losing the server does.
        EXPECT_EQ(mira.client.peer->ErrorHasOccurred(), !isWanted);
    }
}

TEST_F(ConnectionErrors, LostOutgoingMessagesTimeOut) {
    RunningServer server(folder);
    NetworkSimulator way(server.GetPort());
    NetworkControllerLogin login;
    login.StartLogin(mira.client, {way.GetHost()}, mira.authenticate, mira.config);
    ASSERT_TRUE(NetworkPlayer::Finish(login));
    // Switched on only after the login, so an established connection times out here. The error
    // code is the same as for a server that was never there.
    way.losesSending = true;
    ASSERT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.client.peer->Receive(); }, [&] { return mira.client.IsDisconnected(); }));
    EXPECT_TRUE(mira.client.peer->ErrorHasOccurred());
    EXPECT_EQ(mira.client.peer->GetErrorCode(), ErrorCode::NetworkTimeoutDisconnect);
}

TEST_F(ConnectionErrors, RejectsNewerProtocolVersion) {
    server::GameServerOptions options;
    // The default server reports 143, which the config accepts. The login itself still finishes
    // with 150; it is the client's config that turns this version down, so callers must check what
    // SetNetworkVersion returns.
    options.networkVersion = 150;
    RunningServer server(folder, options);
    NetworkControllerLogin login;
    login.StartLogin(mira.client, {server.GetHost()}, mira.authenticate, mira.config);
    ASSERT_TRUE(NetworkPlayer::Finish(login));
    EXPECT_FALSE(mira.config.SetNetworkVersion(login.loginEvent->NetworkVersion));
}

} // namespace
} // namespace game
