#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// Downloads the root manifest, loads the group manifests that it lists (from the cache if they are current), and adds
// all assets to the asset manager's list.
class DownloadManifestRequestAsync : public IAssetRequestAsync {
public:
    explicit DownloadManifestRequestAsync(CompleteManifestCallback complete);
    ~DownloadManifestRequestAsync() override;

    bool Update() override;
    float GetProgress() const override;
    void Cancel() override; // doesn't run the callback
    bool IsStalled() const override { return _manifestRootReq && _manifestRootReq->IsStalled(); }

private:
    enum class StateId { Start = 0, ManifestRootDownloading = 1, ManifestGroupLoading = 2, Finish = 3 };

    // Counts the requests for group manifests. Shared with them, since they may outlive this object.
    struct Counts {
        std::int32_t downloadReq = 0, downloaded = 0;
    };

    void StartRoot();
    bool OnRoot(const AssetBytes* data);
    void RequestGroup(const std::shared_ptr<class AssetInfo>& group);

    StateId _state = StateId::Start;
    CompleteManifestCallback _completeManifestCallback;
    std::unique_ptr<IAssetRequestAsync> _manifestRootReq;
    std::shared_ptr<Counts> _counts;
    std::vector<std::shared_ptr<IAssetRequestAsync>> _groupReqs;
};

} // namespace game
