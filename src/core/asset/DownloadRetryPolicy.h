#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {
class HttpRequest;
}

namespace game {

class AssetInfo;

// Controls timeouts and retries for downloads of one file from the asset server:
//
// - The first attempt times out after 30 seconds without data. The second one has 60 seconds; after that, the download
//   fails.
// - Errors and lost connections are retried after a short pause, for up to 90 seconds.
// - A client error (HTTP 4xx, except 408 and 429) is final after the third attempt.
// - Circuit breaker: if a download fails, and the server hasn't sent any data for 60 seconds, the server counts as
//   silent until it sends data again. The next file then times out after 15 seconds, and files that are requested
//   within 15 seconds after that timeout fail immediately.
//
// If a file can't be downloaded, its load fails, and the caller receives null, as for an unknown name. ResourceManager
// retries such files in the background; a failure of these retries doesn't count as silence. If a required file fails,
// the player is notified instead, and can retry (AssetManager::SetBrokenAsset). The manifests and all files loaded by
// ResourceManager::LoadRequired are required.
class DownloadRetryPolicy {
public:
    DownloadRetryPolicy(AssetInfo& info, bool isLate) : _info(info), _isLate(isLate) {}

    bool CanBegin(); // call before each attempt; false if the server is silent, and a download has just timed out
    void Wait();     // call this once a frame until the file is complete
    // Call this during an attempt. Returns false once the attempt has timed out. `size`: bytes of the file received so
    // far, including the earlier attempts that this one continues.
    bool IsWithinTimeout(const engine::HttpRequest& transfer, std::size_t size);
    // Call these after a failed attempt. They return whether to try again, and the delay in seconds.
    bool CanRetry(const engine::HttpRequest& transfer);
    float GetRetryDelay() const;
    void Succeed();

    // True if no data has arrived for 5 seconds, and always for background retries. The next request may then use its
    // slot.
    bool IsStalled() const;

    static void Reset();      // clears the record of the server's responses and timeouts
    static void AllowRetry(); // when the player retries: allows an attempt even if the server was silent

private:
    bool UsesShortTimeout() const; // true if the server is silent, or the file's last download failed

    AssetInfo& _info;
    const bool _isLate;
    float _waited = 0;     // seconds since `_most` last increased
    std::size_t _most = 0; // largest number of bytes of the file received so far
    std::int32_t _timeouts = 0, _refusals = 0;
    bool _isProbe = false; // this attempt started while the server was silent
};

} // namespace game
