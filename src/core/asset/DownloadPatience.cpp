/*
 * Decides when to begin, end and repeat the tries for one file, using a server state that all
 * instances share. CanBegin() comes before a try, GoesOn() is asked while it runs, and
 * CanTryAgain() after it has failed, while Wait() adds up the time. New bytes, refusals and
 * successes mark the server as answering. A final failure may mark it as silent, which shortens
 * the waits for other files.
 */
#include "core/asset/DownloadPatience.h"

#include "core/asset/AssetInfo.h"
#include "core/http/UrlConnection.h"
#include "engine/app/Time.h"
#include "engine/net/HttpRequest.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kHeldUp = 5, kShortWait = 15, kSilentServer = 60, kLongestPause = 2; // seconds
constexpr std::int32_t kSilences = 2, kRefusals = 3;

// State of the asset server. Times are in unscaled seconds.
struct {
    float lastAnswer = 0;
    // Starting one short wait in the past lets the first probe begin at once, even at time 0.
    float lastVainWait = -kShortWait; // when an attempt last failed while the server was silent
    bool isSilent = false;
} assetServer;

void TakeAnswer() {
    assetServer.lastAnswer = engine::Time::GetUnscaled();
    assetServer.isSilent = false;
}

bool IsRefusal(std::int32_t status) {
    constexpr std::int32_t timeout = 408, tooMany = 429; // temporary errors, worth a retry
    return status >= 400 && status < 500 && status != timeout && status != tooMany;
}

} // namespace

void DownloadPatience::Reset() { assetServer = {}; }
// The server still counts as silent, so the next try may begin but gets only the short wait.
void DownloadPatience::TryAgain() { assetServer.lastVainWait = -kShortWait; }

bool DownloadPatience::IsShort() const { return assetServer.isSilent || _info.isMissing; }
bool DownloadPatience::IsHeldUp() const { return _isLate || _waited >= kHeldUp; }

bool DownloadPatience::CanBegin() {
    // A late load is never a probe: it may begin at any time, and its failure leaves the server
    // state alone.
    _isProbe = assetServer.isSilent && !_isLate;
    return !_isProbe || engine::Time::GetUnscaled() - assetServer.lastVainWait >= kShortWait;
}

void DownloadPatience::Wait() { _waited += engine::Time::GetUnscaledDelta(); }

bool DownloadPatience::GoesOn(const engine::HttpRequest& transfer, std::size_t size) {
    // Only bytes beyond the best try so far count. After a try that reached 500 bytes, a restart
    // from zero resets nothing until it passes 500.
    if (size > _most) {
        _most = size;
        _waited = 0;
        _silences = 0;
        TakeAnswer();
    }
    const auto longest = static_cast<float>(UrlConnection::LongestSilence * (1 + _silences));
    return transfer.GetIdleSeconds() < (IsShort() ? kShortWait : longest);
}

bool DownloadPatience::CanTryAgain(const engine::HttpRequest& transfer) {
    if (IsRefusal(transfer.GetStatus())) {
        TakeAnswer();
        return ++_refusals < kRefusals;
    }
    // A transfer that isn't done was ended for its silence, whereas a finished one failed with an
    // error.
    _silences += !transfer.IsDone();
    const bool isOver = IsShort() ? _silences > 0 || _waited >= kShortWait
                                  : _silences >= kSilences || _waited >= UrlConnection::LongestWait;
    if (!isOver)
        return true;
    _info.isMissing = true;
    if (_isLate)
        return false;
    const float now = engine::Time::GetUnscaled();
    if (_isProbe)
        assetServer.lastVainWait = now;
    // With the last answer at 100, giving up at 165 marks the server as silent, but giving up at
    // 150 doesn't.
    assetServer.isSilent = assetServer.isSilent || now - assetServer.lastAnswer >= kSilentServer;
    return false;
}

// The pause grows with the wait: 0.5 seconds after 4, and the full 2 from 19 on.
float DownloadPatience::GetPause() const { return std::min(0.1f + _waited / 10, kLongestPause); }

void DownloadPatience::Succeed() {
    _info.isMissing = false;
    TakeAnswer();
}

} // namespace game
