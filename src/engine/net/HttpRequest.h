#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Form data for a POST request: named fields and files. URL-encoded if there are no files, otherwise multipart.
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

// An asynchronous HTTP request. Http::Update() advances it. Destroying it cancels the transfer.
//
//     HttpRequest request("https://example.org/list");
//     request.Send();
//     ... // once per frame
//     if (request.IsDone() && request.IsSuccess())
//         Use(request.GetBody());
class HttpRequest {
public:
    explicit HttpRequest(std::string url);              // GET
    HttpRequest(std::string url, const HttpForm& form); // POST
    ~HttpRequest();
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    void SetHeader(std::string_view name, std::string_view value); // call before Send
    // Total timeout. By default, there is none.
    void SetTimeout(std::int32_t seconds);
    // The request fails if the response is larger than this.
    static constexpr std::size_t DefaultSizeLimit = 32u << 20;
    void SetSizeLimit(std::size_t bytes);
    void Send();

    bool IsDone() const;
    float GetProgress() const;                                  // of the response, 0 to 1; 0 if its size is unknown
    double GetIdleSeconds() const;                              // real time since data last arrived
    bool IsSuccess() const;                                     // complete response with a status below 400
    const std::string& GetError() const;                        // transfer error; empty for any response
    std::int32_t GetStatus() const;                             // 0 without a response
    std::string GetResponseHeader(std::string_view name) const; // empty if missing
    const std::vector<std::uint8_t>& GetBody() const;
    std::string GetText() const; // the body as UTF-8

    static std::string Escape(std::string_view text); // escapes text for a URL
    static std::string Unescape(std::string_view text);

private:
    friend class Http;
    struct State;
    std::unique_ptr<State> _state;
};

// Advances all transfers once per frame.
class Http {
public:
    static void Initialize();
    static void Terminate();
    static void Update();
    static void Wait(float seconds); // waits for data, up to this time; returns immediately without transfers
};

} // namespace engine
