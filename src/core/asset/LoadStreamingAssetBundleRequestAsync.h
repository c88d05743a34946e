#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <memory>

namespace engine {
class BundleOpening;
class HttpRequest;
} // namespace engine

namespace game {

class AssetInfo;

// Opens a bundle directly from the server, either immediately after the download or spread over several frames. Doesn't
// cache the file, and doesn't retry: after a failure, the callback receives no bundle.
class LoadStreamingAssetBundleRequestAsync : public IAssetRequestAsync {
public:
    LoadStreamingAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info, bool syncLoad,
                                         CompleteAssetBundleCallback complete);
    ~LoadStreamingAssetBundleRequestAsync() override;

    bool Update() override;
    float GetProgress() const override;
    void Cancel() override;

private:
    enum class StateId { Start = 0, Downloading = 1, Loading = 2, Finish = 3 };

    void Open();
    void Complete(const AssetBundlePtr& bundle);

    StateId _state = StateId::Start;
    std::shared_ptr<AssetInfo> _info;
    CompleteAssetBundleCallback _completeAssetBundleCallback;
    std::unique_ptr<engine::HttpRequest> _www;
    std::unique_ptr<engine::BundleOpening> _request;
    bool _syncLoad;
    bool _cancel = false;
};

} // namespace game
