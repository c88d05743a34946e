#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A form to send: texts and files, each under a name. Without files it goes out URL-encoded.
class HttpForm {
public:
    struct Part {
        std::string name, value;
        bool isFile = false;
        std::string fileName = {}, type = {};
    };

    void AddField(std::string_view name, std::string_view value) {
        parts.push_back({std::string(name), std::string(value)});
    }
    void AddData(std::string_view name, std::span<const std::uint8_t> data, std::string_view fileName = "",
                 std::string_view type = "application/octet-stream");

    std::vector<Part> parts;
};

// One HTTP transfer. It runs in the background while Http is updated, and ends when the request is destroyed:
//
//     HttpRequest request("https://example.org/list");
//     request.Send();
//     ... // once a frame
//     if (request.IsDone() && request.IsSuccess())
//         Use(request.GetBody());
class HttpRequest {
public:
    explicit HttpRequest(std::string url);              // GET
    HttpRequest(std::string url, const HttpForm& form); // POST
    ~HttpRequest();
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    void SetHeader(std::string_view name, std::string_view value); // before it is sent
    // Fails when it isn't done after so long; without one it waits as long as the server does.
    void SetTimeout(std::int32_t seconds);
    // Fails when the answer is longer than that.
    static constexpr std::size_t DefaultSizeLimit = 32u << 20;
    void SetSizeLimit(std::size_t bytes);
    void Send();

    bool IsDone() const;
    float GetProgress() const;                                  // of the answer, 0 to 1; 0 while its size isn't known
    double GetIdleSeconds() const;                              // real ones, since anything has come
    bool IsSuccess() const;                                     // an answer came, whole, with a status below 400
    const std::string& GetError() const;                        // empty unless the transfer itself failed
    std::int32_t GetStatus() const;                             // 0 without an answer
    std::string GetResponseHeader(std::string_view name) const; // empty when it isn't there
    const std::vector<std::uint8_t>& GetBody() const;
    std::string GetText() const; // the body as UTF-8

    static std::string Escape(std::string_view text); // for a URL
    static std::string Unescape(std::string_view text);

private:
    friend class Http;
    struct State;
    std::unique_ptr<State> _state;
};

// Moves all transfers on, once a frame.
class Http {
public:
    static void Initialize();
    static void Terminate();
    static void Update();
    static void Wait(float seconds); // until something comes, at most so long; not at all when nothing is on its way
};

} // namespace engine
