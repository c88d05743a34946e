#include "title/PlatformConfigRequest.h"

#include "core/http/UrlConnection.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"

namespace game {

PlatformConfigRequest::PlatformConfigRequest() = default;
PlatformConfigRequest::~PlatformConfigRequest() = default;

void PlatformConfigRequest::Start(Language language, std::int32_t retryCount,
                                  std::function<void(const MasterPlatformConfigData&)> finished,
                                  std::function<void()> failed) {
    _connection =
        std::make_unique<UrlConnection>(UrlConnectionType::Url, GameConfigData::GetPlatformConfigUrl(language));
    _connection->SetRetryCount(retryCount);
    _connection->connectionDidFinishLoading = [finished = std::move(finished)](UrlConnection& connection) {
        MasterPlatformConfigData config;
        config.LoadBinary(connection.GetData());
        finished(config);
    };
    _connection->didFailWithError = [failed = std::move(failed)](UrlConnection&) { failed(); };
    _connection->Start();
}

} // namespace game
