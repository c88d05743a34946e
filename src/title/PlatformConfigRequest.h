#pragma once

#include "core/util/Language.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

class MasterPlatformConfigData;
class UrlConnection;

// Downloads the configuration for a language: servers, versions, URLs.
class PlatformConfigRequest {
public:
    static constexpr std::int32_t RetryForEver = -1;

    PlatformConfigRequest();
    ~PlatformConfigRequest(); // cancels the request

    // Calls one of the callbacks in a later frame.
    void Start(Language language, std::int32_t retryCount,
               std::function<void(const MasterPlatformConfigData&)> finished, std::function<void()> failed);

private:
    std::unique_ptr<UrlConnection> _connection;
};

} // namespace game
