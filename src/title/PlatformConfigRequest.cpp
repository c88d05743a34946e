/*
 * Downloads the platform configuration for a language and hands the parsed data to a callback.
 * Parsing takes place in the connection's check of the answer, so the data is filled in by the
 * time the finish callback runs.
 */
#include "title/PlatformConfigRequest.h"

#include "core/http/UrlConnection.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"

#include <span>

namespace game {
namespace {

// Returns whether the configuration has a newer format that this client can't read. It is treated as empty, which the
// title screen handles as maintenance.
bool IsOfOtherVersion(std::span<const std::uint8_t> configuration) {
    // True if bytes 4 to 7, read as a little-endian number, hold 2 to 255: 02 00 00 00 matches, 01
    // 00 00 00 doesn't. The size test comes first to keep the indexes in range.
    return configuration.size() >= 8 && configuration[4] > 1 && !configuration[5] && !configuration[6] &&
           !configuration[7];
}

} // namespace

PlatformConfigRequest::PlatformConfigRequest() = default;
PlatformConfigRequest::~PlatformConfigRequest() = default;

void PlatformConfigRequest::Start(Language language, std::int32_t retryCount,
                                  std::function<void(const MasterPlatformConfigData&)> finished,
                                  std::function<void()> failed) {
    _connection =
        std::make_unique<UrlConnection>(UrlConnectionType::Url, GameConfigData::GetPlatformConfigUrl(language));
    _connection->SetRetryCount(retryCount);
    // Shared by the two lambdas below, which run after this method has returned.
    const auto config = std::make_shared<MasterPlatformConfigData>();
    _connection->isExpectedAnswer = [=](UrlConnection& connection) {
        return config->LoadBinary(connection.GetData()) || IsOfOtherVersion(connection.GetData());
    };
    _connection->connectionDidFinishLoading = [=, finished = std::move(finished)](UrlConnection&) {
        finished(*config);
    };
    _connection->didFailWithError = [failed = std::move(failed)](UrlConnection&) { failed(); };
    _connection->Start();
}

} // namespace game
