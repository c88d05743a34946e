#pragma once

#include <string>

namespace game {

// Servers, versions, addresses and switches that the title downloads.
class GameConfigData {
public:
    std::string GetAssetBundleUrl() const { return assetBundleUrl + "android/assets/2018/"; }

    std::string assetBundleUrl;
};

} // namespace game
