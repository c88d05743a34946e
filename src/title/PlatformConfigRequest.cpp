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
    const auto config = std::make_shared<MasterPlatformConfigData>();
    _connection->isExpectedAnswer = [=](UrlConnection& connection) { return config->LoadBinary(connection.GetData()); };
    _connection->connectionDidFinishLoading = [=, finished = std::move(finished)](UrlConnection&) {
        finished(*config);
    };
    _connection->didFailWithError = [failed = std::move(failed)](UrlConnection&) { failed(); };
    _connection->Start();
}

} // namespace game
