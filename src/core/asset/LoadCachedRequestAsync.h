/*
 * Declares two requests that serve files from the local cache, one as an opened bundle and one as
 * raw bytes. Each is a small state machine that its owner moves forward with Update(), and each
 * reports through the callback given to its constructor.
 */
#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <memory>

namespace engine {
class BundleOpening;
}

namespace game {

class AssetInfo;

// Opens a bundle from the cache, either immediately or spread over several frames.
class LoadAssetBundleRequestAsync : public IAssetRequestAsync {
public:
    LoadAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info, bool syncLoad, CompleteAssetBundleCallback complete);
    // Defined in the source file, because deleting the BundleOpening requires its complete type,
    // which is only declared here.
    ~LoadAssetBundleRequestAsync() override;

    bool Update() override;
    // There are no steps between 0 and 1. A cancelled request also reports 1.
    float GetProgress() const override { return _state == StateId::Finish ? 1.f : 0.f; }
    void Cancel() override;

private:
    enum class StateId { Start = 0, Loading = 1, SyncLoad = 2, Finish = 3 };

    void Complete(const AssetBundlePtr& bundle);

    StateId _state = StateId::Start;
    std::shared_ptr<AssetInfo> _info;
    CompleteAssetBundleCallback _completeAssetBundleCallback;
    // Stays null if the bundle is opened synchronously, or before the first update.
    std::unique_ptr<engine::BundleOpening> _request;
    bool _syncLoad;
};

// Reads a file from the cache.
class LoadBytesRequestAsync : public IAssetRequestAsync {
public:
    LoadBytesRequestAsync(std::shared_ptr<AssetInfo> info, CompleteByteCallback complete)
        : completeByteCallback(std::move(complete)), _info(std::move(info)) {}

    bool Update() override;
    float GetProgress() const override { return _state == StateId::Finish ? 1.f : 0.f; }
    void Cancel() override;

    // Must hold a function, as it is called without a check.
    CompleteByteCallback completeByteCallback;

private:
    enum class StateId { Start = 0, Loading = 1, Finish = 2 };

    StateId _state = StateId::Start;
    std::shared_ptr<AssetInfo> _info;
};

} // namespace game
