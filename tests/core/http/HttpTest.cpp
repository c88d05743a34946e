/*
 * Runs the HTTP client against servers on loopback inside the test process. Most requests go
 * through a proxy, where a test can inject an error, a delay or silence, to an asset server that
 * serves a temporary folder. Tests that need exact bytes on the wire use a socket server with its
 * own thread instead. Nothing advances by itself: each frame moves the engine clock by a chosen
 * amount and then updates the HTTP layer and the connection manager, so long timeouts pass in
 * milliseconds.
 */
#include "TempFolder.h"
#include "core/http/Url.h"
#include "core/http/UrlConnection.h"
#include "core/http/UrlConnectionManager.h"
#include "core/util/DateTime.h"
#include "engine/app/Time.h"
#include "engine/net/HttpRequest.h"
#include "net/HttpProxy.h"
#include "server/assets/AssetServer.h"

#include <chrono>
#include <fstream>
#include <future>
#include <thread>

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

// Accepts one request on loopback, and responds with `answer`. Sends `rest` only after `SendRest()`.
class OneRequestServer {
public:
    explicit OneRequestServer(std::string answer = "HTTP/1.1 204 No Content\r\n\r\n", std::string rest = "")
        : _answer(std::move(answer)), _rest(std::move(rest)) {
        // The port stays 0, so the system picks a free one, which getsockname reads back.
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        if (bind(_listener, reinterpret_cast<sockaddr*>(&address), size) || listen(_listener, 1) ||
            getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size))
            throw std::runtime_error("The test server can't open a port");
        _port = ntohs(address.sin_port);
        // The thread starts last, when the socket already listens. A client that connects before
        // accept waits in the backlog.
        _thread = std::thread([this] { Serve(); });
    }
    ~OneRequestServer() {
        shutdown(_listener, SHUT_RDWR); // unblocks a pending accept
        // TakeRequest may have joined the thread already, and joining twice would throw.
        if (_thread.joinable())
            _thread.join();
        // Serve uses this descriptor, so it is closed only after the thread has ended.
        close(_listener);
    }

    std::string GetUrl() const { return "http://127.0.0.1:" + std::to_string(_port) + "/"; }
    // May be called once per server, since a promise accepts only one value.
    void SendRest() { _continue.set_value(); }
    // Waits for the thread, so the request is complete and no longer being written. This works
    // once per server.
    std::string TakeRequest() {
        _thread.join();
        return _request;
    }

private:
    void Serve() {
        const int peer = accept(_listener, nullptr, nullptr);
        _request = ReceiveHttpRequest(peer);
        // MSG_NOSIGNAL keeps a client that has hung up from ending the test process with SIGPIPE.
        send(peer, _answer.data(), _answer.size(), MSG_NOSIGNAL);
        if (!_rest.empty()) {
            _continue.get_future().wait();
            send(peer, _rest.data(), _rest.size(), MSG_NOSIGNAL);
        }
        // For a response without a Content-Length, closing the connection marks the end of the
        // body.
        close(peer);
    }

    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    std::uint16_t _port = 0;
    std::string _request, _answer, _rest;
    std::promise<void> _continue;
    std::thread _thread;
};

class HttpConnections : public testing::Test {
protected:
    HttpConnections() : server(folder.Path(), 0) {
        engine::Http::Initialize();
        engine::Time::Reset(false);
        // The stream is a temporary, so the file is flushed and closed before any request can ask
        // for it.
        std::ofstream(folder.Path() + "/reply") << "{\"a\":\"あ\"}";
    }
    ~HttpConnections() override { engine::Http::Terminate(); }

    // Sleeps for 2 real milliseconds so that network threads can progress, whatever time the
    // engine clock is given.
    static void Frame(float seconds = 0.02f) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        engine::Time::Begin(seconds);
        engine::Http::Update();
        UrlConnectionManager::Update();
    }
    // Gives up after 5000 frames, at least 10 real seconds. A failed ASSERT here leaves only this
    // function, so the calling test goes on.
    static void Run(const UrlConnection& connection) {
        for (int i = 0; i < 5000 && !connection.IsFinish(); ++i)
            Frame();
        ASSERT_TRUE(connection.IsFinish());
    }

    // The order matters: the server needs the folder's path and the proxy needs the server's
    // address. Destruction runs the other way round.
    TempFolder folder;
    server::AssetServer server;
    HttpProxy proxy{server.GetUrl()};
};

TEST_F(HttpConnections, ResponseIsAvailableInTheCallback) {
    UrlConnection connection(UrlConnectionType::Url, proxy.GetUrl() + "reply");
    std::string text;
    std::int32_t status = 0;
    DateTime date;
    bool dated = false;
    // Everything is copied out here because the response is gone afterwards: the status is 200 in
    // the callback but 0 once the connection has finished.
    connection.connectionDidFinishLoading = [&](UrlConnection& c) {
        text = c.GetText();
        status = c.GetStatusCode();
        dated = c.TryGetResponseDate(date);
    };
    connection.Start();
    Run(connection);
    EXPECT_EQ(text, "{\"a\":\"あ\"}");
    EXPECT_EQ(status, 200);
    EXPECT_FALSE(connection.IsError());
    EXPECT_EQ(connection.GetStatusCode(), 0);
    ASSERT_TRUE(dated);
    // The server's date may differ from the local clock by up to one minute.
    EXPECT_NEAR(static_cast<double>(date.ticks), static_cast<double>(DateTime::GetUtcNow().ticks),
                60. * DateTime::TicksPerSecond);
}

// In a chain of requests, each response triggers the next request.
TEST_F(HttpConnections, CallbackMayReplaceItsConnection) {
    int answers = 0;
    std::unique_ptr<UrlConnection> connection;
    const std::function<void()> next = [&] {
        // When called from a callback, this destroys the connection that is still running that
        // callback. The callback therefore touches nothing of its connection after `next()`.
        connection = std::make_unique<UrlConnection>(UrlConnectionType::Url, proxy.GetUrl() + "reply");
        connection->connectionDidFinishLoading = [&](UrlConnection&) {
            if (++answers < 5)
                next();
        };
        connection->Start();
    };
    next();
    for (int i = 0; i < 5000 && answers < 5; ++i)
        Frame();
    EXPECT_EQ(answers, 5);
    EXPECT_EQ(UrlConnectionManager::GetRequestCount(), 0);
}

TEST_F(HttpConnections, RetryUpToTheLimit) {
    proxy.findFault = [](const std::string&) { return HttpFault{.status = 401}; };
    UrlConnection connection(UrlConnectionType::Url, proxy.GetUrl() + "reply");
    int failures = 0;
    std::int32_t status = 0;
    connection.didFailWithError = [&](UrlConnection& c) {
        ++failures;
        status = c.GetStatusCode();
    };
    // Two retries follow the first attempt, which makes three requests. The error callback runs
    // once, after the last of them.
    connection.SetRetryCount(2);
    connection.Start();
    Run(connection);
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(status, 401);
    EXPECT_TRUE(connection.IsError());
    EXPECT_EQ(proxy.GetRequests().size(), 3u);
}

TEST_F(HttpConnections, RunTwoAtATimeAndCanBeCancelled) {
    std::promise<void> respond;
    // Both waiting requests need the same signal, hence a shared future. The proxy answers nobody
    // until it is set.
    proxy.findFault = [responding = respond.get_future().share()](const std::string&) {
        responding.wait();
        return HttpFault();
    };
    std::vector<std::unique_ptr<UrlConnection>> connections;
    for (int i = 0; i < 3; ++i) {
        connections.push_back(std::make_unique<UrlConnection>(UrlConnectionType::Url, proxy.GetUrl() + "reply"));
        connections.back()->Start();
    }
    for (int i = 0; i < 5000 && proxy.GetRequests().size() < 2; ++i)
        Frame();
    // These extra frames give a third request the chance to appear if the limit of two weren't
    // kept.
    for (int i = 0; i < 20; ++i)
        Frame();
    EXPECT_EQ(proxy.GetRequests().size(), 2u);
    // Cancelling takes effect at once, without another frame.
    connections[0]->Cancel();
    EXPECT_TRUE(connections[0]->IsFinish() && connections[0]->IsError());
    // The other two connections can't finish while the proxy is blocked, so this has to come
    // before Run.
    respond.set_value();
    Run(*connections[1]);
    Run(*connections[2]);
    EXPECT_FALSE(connections[2]->IsError());
    EXPECT_EQ(UrlConnectionManager::GetRequestCount(), 0);
}

TEST_F(HttpConnections, RunOtherRequestsBetweenRetries) {
    // A status of 0 leaves the reply as it is, so only "broken" fails.
    proxy.findFault = [](const std::string& path) { return HttpFault{.status = path == "broken" ? 500 : 0}; };
    UrlConnection first(UrlConnectionType::Url, proxy.GetUrl() + "broken"),
        second(UrlConnectionType::Url, proxy.GetUrl() + "broken"),
        third(UrlConnectionType::Url, proxy.GetUrl() + "reply");
    // The first two take both places and fail. The third can only run if a connection gives up its
    // place while it pauses before a retry.
    for (UrlConnection* const connection : {&first, &second, &third}) {
        connection->SetRetryCount(3);
        connection->Start();
    }
    for (int i = 0; i < 60'000 && !third.IsFinish(); ++i)
        Frame(0); // no time passes, so the pauses between retries don't end
    EXPECT_TRUE(third.IsFinish() && !third.IsError());
}

TEST_F(HttpConnections, TimeOutWithoutAResponse) {
    proxy.findFault = [](const std::string&) { return HttpFault{.silent = true}; };
    UrlConnection connection(UrlConnectionType::Url, proxy.GetUrl() + "reply");
    connection.SetTimeoutInterval(10);
    connection.Start();
    // Five frames of 3 seconds make 15 on the engine clock. The limit of 10 is passed in the
    // fourth, at 12.
    for (int i = 0; i < 5; ++i)
        Frame(3);
    EXPECT_TRUE(connection.IsFinish() && connection.IsError());
}

TEST_F(HttpConnections, AnyReceivedDataResetsTheIdleTime) {
    OneRequestServer slow("HTTP/1.1 200 OK\r\n\r\na", "b"); // without a Content-Length
    engine::HttpRequest request(slow.GetUrl());
    request.Send();
    const auto waitFor = [&](std::size_t size) {
        // Waiting with frames of 0 seconds adds no idle time, so the jump of 8 seconds below can
        // be measured alone.
        for (int i = 0; i < 5000 && request.GetBody().size() < size; ++i)
            Frame(0);
        EXPECT_EQ(request.GetBody().size(), size);
    };
    waitFor(1);
    Frame(8);
    EXPECT_NEAR(request.GetIdleSeconds(), 8, 0.1);
    slow.SendRest();
    // The single byte "b" is enough to bring the idle time from 8 back to 0.
    waitFor(2);
    EXPECT_NEAR(request.GetIdleSeconds(), 0, 0.1);
}

TEST_F(HttpConnections, BypassTheProxyForLocalhost) {
    // Nothing is expected to listen on port 1, so the request fails if it follows this variable.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    UrlConnection connection(UrlConnectionType::Url, proxy.GetUrl() + "reply");
    connection.Start();
    Run(connection);
    // The environment belongs to the whole process, so later tests would see the variable too.
    unsetenv("http_proxy");
    EXPECT_FALSE(connection.IsError());
}

TEST_F(HttpConnections, EndAtTheTimeoutOfTheRequest) {
    proxy.findFault = [](const std::string&) { return HttpFault{.delay = 1500}; };
    engine::HttpRequest request(proxy.GetUrl() + "reply");
    request.SetTimeout(1);
    request.Send();
    // 700 frames last at least 1.4 seconds of real time and 14 on the engine clock, so a timeout
    // of 1 second ends on either.
    for (int i = 0; i < 700 && !request.IsDone(); ++i)
        Frame();
    EXPECT_TRUE(request.IsDone() && !request.IsSuccess());

    // The proxy now answers normally, so only the size limit can end the next request: the reply
    // has 11 bytes and 2 are allowed.
    proxy.findFault = nullptr;
    engine::HttpRequest longer(proxy.GetUrl() + "reply");
    longer.SetSizeLimit(2);
    longer.Send();
    for (int i = 0; i < 700 && !longer.IsDone(); ++i)
        Frame();
    EXPECT_TRUE(longer.IsDone() && !longer.IsSuccess());
    EXPECT_LE(longer.GetBody().size(), 2u);
}

// However often it was started, a destroyed connection is never run again.
TEST_F(HttpConnections, DestroyedConnectionsLeaveTheQueue) {
    {
        UrlConnection twice(UrlConnectionType::Url, proxy.GetUrl() + "reply");
        twice.Start();
        twice.Start();
        twice.Cancel();
    }
    EXPECT_EQ(UrlConnectionManager::GetRequestCount(), 0);
    {
        UrlConnection again(UrlConnectionType::Url, proxy.GetUrl() + "reply");
        std::string answers;
        const auto second = [&](UrlConnection&) { answers += "second"; };
        again.connectionDidFinishLoading = [&answers, second, name = std::string("first ")](UrlConnection& c) {
            c.connectionDidFinishLoading = second;
            answers += name; // the replaced callback still exists while it runs
            // Starting again inside the callback makes the connection unfinished once more, so Run
            // continues until the second answer.
            c.Start();
        };
        again.Start();
        Run(again);
        EXPECT_EQ(answers, "first second");
    }
    EXPECT_EQ(UrlConnectionManager::GetRequestCount(), 0);
}

TEST_F(HttpConnections, PostFormsWithHeaders) {
    // The zero, the carriage return and the 255 show whether the file is sent as raw bytes or
    // treated as text.
    const std::uint8_t picture[] = {0, 1, '\r', 255};
    for (const bool withFile : {false, true}) {
        OneRequestServer peer;
        UrlConnection connection(UrlConnectionType::PostAndHeader, peer.GetUrl() + "api?x=1");
        // The line break would start a header of its own. The value must be sent without letting
        // "X-Evil" begin a line.
        connection.AddHeaderField("X-Token", "abc\r\nX-Evil: 1");
        connection.GetHttpBody().AddField("name", "a&b=あ");
        if (withFile)
            connection.AppendData("picture", picture, "p.png", "image/png");
        connection.Start();
        Run(connection);
        EXPECT_FALSE(connection.IsError());
        const std::string request = peer.TakeRequest();
        EXPECT_TRUE(request.starts_with("POST /api?x=1 HTTP/1.1\r\n"));
        EXPECT_NE(request.find("\r\nX-Token: abc"), request.npos);
        EXPECT_EQ(request.find("\r\nX-Evil"), request.npos);
        // A file turns the form into multipart, where values stay as they are. Without one the
        // form is URL-encoded: "&" becomes %26 and "=" becomes %3D.
        if (withFile) {
            EXPECT_NE(request.find("name=\"name\"\r\n\r\na&b=あ\r\n"), request.npos);
            EXPECT_NE(request.find("name=\"picture\"; filename=\"p.png\"\r\nContent-Type: image/png\r\n\r\n" +
                                   std::string(std::begin(picture), std::end(picture)) + "\r\n"),
                      request.npos);
        } else {
            EXPECT_TRUE(request.ends_with("\r\n\r\nname=a%26b%3D%E3%81%82"));
        }
    }
}

TEST(UrlConnection, OnlyPostRequestsHaveHeadersAndForms) {
    // These connections are never started, so no server is needed.
    UrlConnection get(UrlConnectionType::Url, "http://127.0.0.1/");
    EXPECT_THROW(get.SetHeaderField("a", "b"), std::logic_error);
    EXPECT_THROW(get.GetHttpBody(), std::logic_error);
    UrlConnection post(UrlConnectionType::PostAndHeader, "http://127.0.0.1/");
    post.AddHeaderField("a", "b");
    // Adding a name twice is an error.
    EXPECT_THROW(post.AddHeaderField("a", "c"), std::logic_error);
    post.SetHeaderField(HttpHeaderFieldType::CacheControl, "no-cache");
    EXPECT_EQ(post.GetHeaderValue("Cache-Control"), "no-cache");
}

TEST(UrlConnection, EscapesText) {
    // A space becomes %20 rather than "+", and each of the three UTF-8 bytes of "あ" is escaped by
    // itself.
    EXPECT_EQ(UrlConnection::EscapeURL("a b&あ"), "a%20b%26%E3%81%82");
    EXPECT_EQ(UrlConnection::UnEscapeURL("a%20b%26%E3%81%82"), "a b&あ");
    EXPECT_EQ(UrlConnection::EscapeURL(""), "");
}

TEST(Url, SplitsIntoComponents) {
    const Url url("https://example.org:8080/a/b?c");
    EXPECT_EQ(url.GetScheme(), "https");
    EXPECT_EQ(url.GetHost(), "example.org:8080");
    // An empty scheme or a text without a colon gives empty parts instead of an error.
    EXPECT_EQ(Url(":x").GetResourceSpecifier() + Url("x").GetScheme(), "");
    using Map = std::map<std::string, std::string>;
    // Both "&" and ";" separate pairs, and repeated names are joined with a comma. Only the first
    // "=" splits, so `d` is "x=y", and a pair without a name is dropped.
    EXPECT_EQ(Url::ParseQueryParameters("a=1&b=2;a=3&c&d=x=y&=="),
              (Map{{"a", "1,3"}, {"b", "2"}, {"c", ""}, {"d", "x=y"}}));
    EXPECT_EQ(Url::ParseQueryParameters("&&"), Map());
}

} // namespace
} // namespace game
