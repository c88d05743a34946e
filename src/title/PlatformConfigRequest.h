#pragma once

#include "core/util/Language.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

class MasterPlatformConfigData;
class UrlConnection;

// Downloads the configuration of a language: servers, versions, addresses.
class PlatformConfigRequest {
public:
    static constexpr std::int32_t RetryForEver = -1;

    PlatformConfigRequest();
    ~PlatformConfigRequest(); // cancels it

    // One of the two is called in a later frame.
    void Start(Language language, std::int32_t retryCount,
               std::function<void(const MasterPlatformConfigData&)> finished, std::function<void()> failed);

private:
    std::unique_ptr<UrlConnection> _connection;
};

} // namespace game
