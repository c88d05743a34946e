/*
 * Runs a queue of file loads for shared, reference-counted resources. A load finds or creates the
 * resource in loadedList, prepares its source and appends a request, which Update() advances until
 * Finish() sets the resource's state and calls the callback. Several requests can share one
 * resource, and a later one usually relies on the result of the one before it. Released resources
 * wait in unloadList until the next update, unless they are freed immediately. Initialize() must
 * run before any load, since the methods work on the shared _state.
 */
#include "core/resource/ResourceManager.h"

#include "core/asset/AssetManager.h"
#include "core/asset/IRequestAsync.h"
#include "core/text/CharCode.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/FilePrefetcher.h"
#include "engine/assets/Importer.h"
#include "engine/assets/Resources.h"
#include "engine/scene/SceneTree.h"

#include <algorithm>
#include <deque>
#include <exception>
#include <map>
#include <set>

namespace game {
namespace {

constexpr double kFrameSeconds = 1 / 60.0;
constexpr std::size_t kRequestsAhead = 8; // number of requests whose files are decoded in advance
constexpr float kLateFilePause = 20;      // seconds between background retries after a failure

using AssetPtr = std::shared_ptr<engine::Asset>;

AssetPtr FindNamedAsset(const std::vector<AssetPtr>& assets, std::string_view name) {
    const auto found =
        std::find_if(assets.begin(), assets.end(), [=](const AssetPtr& asset) { return asset->name == name; });
    return found != assets.end() ? *found : nullptr;
}

} // namespace

// A resource, one per file name.
class ResourceManager::Resource : public IResource {
public:
    // None is a resource whose load hasn't started. Ready, Cancel and Missing all end the wait of
    // a caller, so IsReady() doesn't mean that there is an asset.
    enum class StateId { None = 0, Loading = 1, Ready = 2, Cancel = 3, Missing = 4 };

    explicit Resource(std::string name) : filename(std::move(name)) {}

    bool IsReady() const override { return state != StateId::None && state != StateId::Loading; }
    AssetPtr GetResource() const override { return resource; }
    AssetPtr GetResourceByName(std::string_view assetname) const override {
        return FindNamedAsset(allAsset, assetname);
    }
    bool HasResourceName(std::string_view assetname) const override {
        return std::find(allAssetNames.begin(), allAssetNames.end(), assetname) != allAssetNames.end();
    }
    const std::vector<AssetPtr>& GetAllAsset() const override { return allAsset; }
    std::int32_t GetRefCount() const override { return refCount; }
    std::int32_t AddRef() override { return ++refCount; }
    std::int32_t DecRef() override { return --refCount; }

    std::string filename;
    AssetPtr resource; // an asset, or the bundle itself
    std::vector<AssetPtr> allAsset;
    std::vector<std::string> allAssetNames; // without folder and extension; only for LoadPack and LoadFromPack
    std::vector<std::string> allAssetPaths; // full paths of the same assets
    std::set<std::string> missed; // assets whose file couldn't be downloaded; an empty name means the whole file
    // This is the first caller's reference. Start() adds one just for a resource that it finds in
    // the list.
    std::int32_t refCount = 1;
    StateId state = StateId::None;
    bool dependency = false;        // the bundle itself is the result
    bool assetBundleUnload = false; // the bundle closes once its assets are loaded
    bool downloadResource = false;  // loaded from a bundle, not from the built-in resources
    std::shared_ptr<IAssetRequestAsync> requestContext;
};

// Selects what to load from the file: all assets, a single one, only the bundle, or a scene.
struct ResourceManager::LoadRequest {
    bool isRequired = false;
    bool loadAllAsset = false;
    std::string loadAssetName = {};
    // A scene takes precedence over loadAllAsset and loadAssetName. With none of the three set,
    // LoadExternal just opens the bundle.
    std::string levelName = {};
    bool additive = false;
    bool isLate = false; // background retry, for which no caller waits
    std::shared_ptr<engine::SceneLoading> asyncOperation = nullptr;
};

// A queued load.
class ResourceManager::ResourceRequestAsync : public std::enable_shared_from_this<ResourceRequestAsync> {
public:
    ResourceRequestAsync(std::shared_ptr<Resource> entry, LoadRequest load, ResourceCompleteCallback callback)
        : _resource(std::move(entry)), _load(std::move(load)), _complete(std::move(callback)) {}

    void PrepareSource();
    bool ReadAhead(); // decodes files in the background; false until they are done
    bool Update();    // true when finished
    bool IsStalled() const;
    const Resource* GetEntry() const { return _resource.get(); }

private:
    enum class StateId { Start, External, Internal };

    void RequestSource();
    bool TakeOpenBundle();
    bool TakeBundleOfResource();
    bool TakeBundle(std::shared_ptr<engine::AssetBundle> bundle);
    bool OnBundle(const std::shared_ptr<engine::AssetBundle>& bundle, ResultCode code);
    bool IsLoadFromPack();
    bool LoadInternal();
    bool LoadExternal();
    bool LoadLevel(Result result);
    AssetPtr LoadAllAssets();
    AssetPtr LoadNamedAsset();
    void RecordNames();
    bool Finish(const AssetPtr& asset, Result result);

    std::shared_ptr<Resource> _resource;
    LoadRequest _load;
    ResourceCompleteCallback _complete;
    std::shared_ptr<engine::AssetBundle> _assetBundle;
    std::shared_ptr<engine::FilePrefetcher> _filesAhead;
    bool _readsAhead = false;
    bool _requested = false; // whether this request loads the file itself, instead of relying on an earlier one
    bool _downloadDone = false;
    Result _downloadResult;
    StateId _state = StateId::Start;
};

struct ResourceManager::State {
    std::map<std::string, std::shared_ptr<Resource>, std::less<>> loadedList;
    std::vector<std::shared_ptr<Resource>> unloadList;
    std::deque<std::shared_ptr<ResourceRequestAsync>> loadingResource;
    // Each bundle is open as long as it is in use.
    std::map<std::string, std::weak_ptr<engine::AssetBundle>, std::less<>> assetBundles;
    std::int32_t requestCount = 0, progressCount = 0;

    std::shared_ptr<Resource> lateFile; // the current background retry
    std::string lastLateFile;           // name of the last retried file; the search for the next one starts after it
    bool isLateFileOnItsWay = false;
    float lateFileWait = kLateFilePause; // seconds until the next background retry
};
std::unique_ptr<ResourceManager::State> ResourceManager::_state;
bool ResourceManager::IsDownloading = false;

void ResourceManager::Initialize() {
    _state = std::make_unique<State>();
    IsDownloading = false;
}

void ResourceManager::Terminate() {
    // Frees released resources and cancels their downloads while _state still exists. Requests
    // left in the queue are then dropped without calling their callbacks.
    RunUnloadPass();
    _state.reset();
}

// Loading

std::shared_ptr<IResource> ResourceManager::Load(std::string_view filename, ResourceCompleteCallback complete) {
    return Start(filename, false, true, {.loadAllAsset = true}, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadSound(std::string_view filename, ResourceCompleteCallback complete) {
    return Load(filename, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadRequired(std::string_view filename, ResourceCompleteCallback complete) {
    return Start(filename, false, true, {.isRequired = true, .loadAllAsset = true}, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadShader(std::string_view filename, ResourceCompleteCallback complete) {
    return Start(filename, true, false, {.isRequired = true, .loadAllAsset = true}, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadPack(std::string_view filename, ResourceCompleteCallback complete) {
    return Start(filename, false, false, {}, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadFromPack(std::string_view filename, std::string_view loadAssetName,
                                                         ResourceCompleteCallback complete) {
    return Start(filename, false, false, {.loadAssetName = std::string(loadAssetName)}, std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::LoadLevel(std::string_view filename, std::string_view levelName,
                                                      bool additive, bool isRequired,
                                                      ResourceCompleteCallback complete) {
    return Start(filename, false, false,
                 {.isRequired = isRequired, .levelName = std::string(levelName), .additive = additive},
                 std::move(complete));
}

std::shared_ptr<IResource> ResourceManager::Start(std::string_view filename, bool dependency, bool assetBundleUnload,
                                                  LoadRequest load, ResourceCompleteCallback complete) {
    std::shared_ptr<Resource> resource;
    // An entry whose last reference is gone but which hasn't been freed yet is picked up again
    // here: its count goes from 0 to 1, and RunUnloadPass then skips it.
    if (const auto found = _state->loadedList.find(filename); found != _state->loadedList.end()) {
        resource = found->second;
        resource->AddRef();
    } else {
        resource = std::make_shared<Resource>(std::string(filename));
        // The first load of a file decides these two flags. Later loads share the resource and
        // leave them as they are, whichever method is called.
        resource->dependency = dependency;
        resource->assetBundleUnload = assetBundleUnload;
        _state->loadedList.emplace(resource->filename, resource);
    }
    auto request = std::make_shared<ResourceRequestAsync>(resource, std::move(load), std::move(complete));
    // Called after make_shared because RequestSource needs weak_from_this(), which is empty in the
    // constructor. A download starts here, not when the request's turn comes.
    request->PrepareSource();
    _state->loadingResource.push_back(std::move(request));
    return resource;
}

void ResourceManager::Update() {
    RunUnloadPass();
    const double begin = engine::Time::GetRealSinceStart();
    auto& queue = _state->loadingResource;
    // Resources whose download has stalled in this pass. Their later requests are skipped as well,
    // so requests for one file keep their order, while those for other files may overtake them.
    std::vector<const Resource*> stalled;
    for (std::size_t i = 0; i < queue.size();) {
        // The loop uses an index because a callback can queue further loads. They are appended at
        // the end, which keeps `i` valid but would invalidate deque iterators.
        const std::shared_ptr<ResourceRequestAsync> request = queue[i];
        if (std::ranges::find(stalled, request->GetEntry()) != stalled.end()) {
            ++i;
            continue;
        }
        // With i = 2, requests 2 to 9 may start decoding. A request doesn't start it a second
        // time, so this can run in each turn.
        for (std::size_t ahead = i; ahead < std::min(queue.size(), i + kRequestsAhead); ++ahead)
            queue[ahead]->ReadAhead();
        // Stays true if Update() throws, so the request is removed below and can't block the queue
        // or throw again in the next frame.
        bool finished = true;
        try {
            finished = request->Update();
        } catch (const std::exception& error) {
            // The request's callback has thrown, for example for a damaged file. The request has finished.
            engine::ReportAssetError(request->GetEntry()->filename + ": " + error.what());
        }
        if (!finished) {
            if (!request->IsStalled())
                break;
            stalled.push_back(request->GetEntry());
            ++i;
            continue;
        }
        queue.erase(queue.begin() + static_cast<std::ptrdiff_t>(i));
        if (IsDownloading)
            ++_state->progressCount;
        if (engine::Time::GetRealSinceStart() - begin >= kFrameSeconds)
            break;
    }
    if (queue.empty()) {
        IsDownloading = false;
        RequestLateFile();
    }
}

// Background retries

// Retries files that the server didn't send in time, one at a time, while no other load is pending. Owners that still
// hold such a resource have continued without its assets, and can get them from it after a successful retry.
void ResourceManager::RequestLateFile() {
    State& state = *_state;
    // This runs just in frames that end with an empty queue, so the wait pauses while other loads
    // are pending.
    state.lateFileWait -= engine::Time::GetUnscaledDelta();
    if (state.isLateFileOnItsWay)
        return;
    const auto isMissed = [](const Resource& entry) { return entry.refCount > 0 && !entry.missed.empty(); };
    // The last retry is over, as its requests have left the queue. If its file is no longer
    // missed, the next one may start at once; otherwise there is a pause first.
    if (const auto last = std::exchange(state.lateFile, nullptr))
        state.lateFileWait = isMissed(*last) ? kLateFilePause : 0;
    if (state.lateFileWait > 0)
        return;
    const auto end = state.loadedList.end();
    const auto findFrom = [&](auto begin) {
        return std::find_if(begin, end, [&](const auto& entry) { return isMissed(*entry.second); });
    };
    // Goes round the list by name: with `a` and `c` missed and `a` tried last, `c` is next, then
    // `a` again. A file that keeps failing thus can't hold up the others, and the last file
    // needn't be in the list any more.
    auto next = findFrom(state.loadedList.upper_bound(state.lastLateFile));
    if (next == end)
        next = findFrom(state.loadedList.begin());
    if (next == end) {
        state.lateFileWait = kLateFilePause;
        return;
    }
    state.lateFile = next->second;
    state.lastLateFile = next->first;
    state.isLateFileOnItsWay = true;
    const auto complete = [](const AssetBytes* data, ResultCode code, ResultCode fileCode) {
        // After Terminate(), _state may be null, or a new one that expects no file. If the
        // download has failed, `missed` keeps its names for another round.
        if (!_state || !std::exchange(_state->isLateFileOnItsWay, false) || code != ResultCode::Success)
            return;
        if (!data || fileCode == ResultCode::Success) // the file is in the cache
            LoadLateFile(_state->lateFile);
        else
            _state->lateFile->missed.clear(); // the file is damaged or can't be stored, so don't retry
    };
    AssetManager::DownloadBytes(state.lastLateFile + AssetBundleExtension, complete, true);
}

void ResourceManager::LoadLateFile(const std::shared_ptr<Resource>& entry) {
    for (const std::string& name : std::exchange(entry->missed, {})) {
        LoadRequest load{
            .loadAllAsset = name.empty() && entry->assetBundleUnload, .loadAssetName = name, .isLate = true};
        // PrepareSource() isn't called for these. They get their source in their first Update(),
        // from the resource's open bundle or through RequestSource().
        _state->loadingResource.push_back(std::make_shared<ResourceRequestAsync>(entry, std::move(load), nullptr));
    }
}

// Sources of a request

void ResourceManager::ResourceRequestAsync::PrepareSource() {
    // While the resource is loading or ready, this request relies on that load. After a cancelled
    // or failed one, it starts its own.
    if (_resource->state != Resource::StateId::Loading && _resource->state != Resource::StateId::Ready)
        RequestSource();
}

void ResourceManager::ResourceRequestAsync::RequestSource() {
    _requested = true;
    // Owners of a late file have already seen IsReady() return true. The Loading state would turn
    // it back to false during the retry.
    if (!_load.isLate)
        _resource->state = Resource::StateId::Loading;
    if (TakeOpenBundle()) {
        _resource->downloadResource = true;
        _resource->requestContext = nullptr;
        return;
    }
    // Holds the request weakly, so that a pending download doesn't keep it alive. For a request
    // that is gone, the lambda returns true, as nobody needs another download.
    const auto complete = [self = weak_from_this()](const std::shared_ptr<engine::AssetBundle>& bundle,
                                                    ResultCode code) {
        const auto request = self.lock();
        return !request || request->OnBundle(bundle, code);
    };
    _resource->requestContext = AssetManager::CacheOrDownloadAssetBundle(_resource->filename + AssetBundleExtension,
                                                                         complete, _load.isRequired);
    _resource->downloadResource = _resource->requestContext != nullptr;
}

bool ResourceManager::ResourceRequestAsync::TakeOpenBundle() {
    const auto found = ResourceManager::_state->assetBundles.find(_resource->filename);
    return found != ResourceManager::_state->assetBundles.end() && TakeBundle(found->second.lock());
}

bool ResourceManager::ResourceRequestAsync::TakeBundleOfResource() {
    return _assetBundle || TakeBundle(std::dynamic_pointer_cast<engine::AssetBundle>(_resource->resource));
}

bool ResourceManager::ResourceRequestAsync::TakeBundle(std::shared_ptr<engine::AssetBundle> bundle) {
    if (!bundle)
        return false;
    _assetBundle = std::move(bundle);
    _downloadResult = ResultCode::Success;
    _downloadDone = true;
    return true;
}

bool ResourceManager::ResourceRequestAsync::OnBundle(const std::shared_ptr<engine::AssetBundle>& bundle,
                                                     ResultCode code) {
    if (code == ResultCode::Success && !bundle)
        return TakeOpenBundle(); // if no bundle is open, the cached file is damaged: return false to download it again
    // The map holds just a weak reference. The request's own pointer keeps the bundle open until
    // it is passed to the resource or dropped.
    if (code == ResultCode::Success)
        ResourceManager::_state->assetBundles[_resource->filename] = _assetBundle = bundle;
    _downloadResult = code;
    _downloadDone = true;
    return true;
}

// Running a request

bool ResourceManager::ResourceRequestAsync::IsStalled() const {
    // Applies just while the request waits for its download, so decoding files or loading a scene
    // still holds back the queue.
    return _state == StateId::External && !_downloadDone && _resource->requestContext &&
           _resource->requestContext->IsStalled();
}

bool ResourceManager::ResourceRequestAsync::Update() {
    // Free() clears the assets but not the state, so Ready alone doesn't prove that there is
    // something to hand out.
    const bool loaded = _resource->refCount > 0 && _resource->resource && _resource->state == Resource::StateId::Ready;
    // A scene or a named asset has to be loaded even if the file is ready. IsLoadFromPack() comes
    // last because it also takes the bundle for this request.
    if (loaded && _load.levelName.empty() && !IsLoadFromPack()) {
        _resource->requestContext = nullptr;
        if (_complete)
            _complete(_resource->resource, ResultCode::Success);
        return true;
    }
    if (_resource->refCount < 1 && !_load.asyncOperation) { // loading a scene can't be interrupted
        // The callback still runs, with ResultCode::Cancel and no asset, so whoever waits for it
        // can go on.
        Free(*_resource);
        return Finish(nullptr, ResultCode::Cancel);
    }
    if (_state == StateId::Start) {
        // If a missing file is loaded twice before the first load ends, the second request fails
        // here without another download. A required load makes its own attempt.
        if (_resource->state == Resource::StateId::Missing && !_requested && !_load.isRequired && !_load.isLate)
            return Finish(nullptr, ResultCode::Failed); // an earlier request for this file has just failed
        // This request has relied on an earlier one for the same file. If that was cancelled or its bundle is closed,
        // load the file again.
        if (!_requested && !TakeBundleOfResource())
            RequestSource();
        _state = _resource->downloadResource ? StateId::External : StateId::Internal;
    }
    return _state == StateId::Internal ? LoadInternal() : LoadExternal();
}

bool ResourceManager::ResourceRequestAsync::IsLoadFromPack() {
    // Taking the bundle is the last condition. If there is none, Update() hands out a loaded
    // resource as it is.
    return _resource->downloadResource && !_resource->assetBundleUnload && !_load.loadAssetName.empty() &&
           TakeBundleOfResource();
}

bool ResourceManager::ResourceRequestAsync::ReadAhead() {
    const bool isNamed = !_load.loadAssetName.empty();
    // A request that waits for an earlier load of the whole file must not decode it a second time.
    // A named asset is a load of its own even then.
    const bool isOwnLoad = _requested || isNamed || _state != StateId::Start;
    const bool hasSource = isOwnLoad && (_assetBundle || !_resource->downloadResource);
    // exchange() comes last so that the flag is set just when there is a source. Otherwise, a
    // request that is still waiting for its bundle would use up its one start.
    if (hasSource && (_load.loadAllAsset || isNamed) && !std::exchange(_readsAhead, true))
        _filesAhead = _assetBundle ? _assetBundle->ReadAhead(_load.loadAssetName)
                                   : engine::Resources::ReadAhead(_resource->filename);
    return !_filesAhead || _filesAhead->IsDone();
}

bool ResourceManager::ResourceRequestAsync::LoadInternal() {
    if (!_load.levelName.empty())
        return LoadLevel(ResultCode::Success);
    if (!ReadAhead())
        return false;
    const AssetPtr asset = engine::Resources::Load(_resource->filename);
    // A failed load leaves an earlier resource in place, and Finish() then doesn't count the file
    // as missing.
    if (asset)
        _resource->resource = asset;
    return Finish(asset, asset ? ResultCode::Success : ResultCode::Failed);
}

bool ResourceManager::ResourceRequestAsync::LoadExternal() {
    if (!_downloadDone)
        return false;
    // A failed download falls back to the built-in resource of the same name; a cancelled one
    // doesn't.
    if (!_assetBundle)
        return _downloadResult == ResultCode::Cancel ? Finish(nullptr, ResultCode::Cancel) : LoadInternal();
    if (!_load.levelName.empty()) {
        // The resource keeps the bundle open for the scene after this request has gone.
        _resource->resource = _assetBundle;
        return LoadLevel(_downloadResult);
    }
    if (!ReadAhead())
        return false;
    if (_load.loadAllAsset)
        return Finish(LoadAllAssets(), _downloadResult);
    if (!_load.loadAssetName.empty())
        return Finish(LoadNamedAsset(), _downloadResult);
    RecordNames();
    _resource->resource = _assetBundle;
    return Finish(nullptr, _downloadResult);
}

bool ResourceManager::ResourceRequestAsync::LoadLevel(Result result) {
    // The loading starts once, and later calls just poll it. From here on, Update() no longer
    // cancels the request when the last reference goes.
    if (!_load.asyncOperation)
        _load.asyncOperation = engine::SceneTree::Load(_load.levelName, _load.additive);
    if (!_load.asyncOperation->IsDone())
        return false;
    return Finish(nullptr, _load.asyncOperation->HasFailed() ? ResultCode::Failed : result);
}

AssetPtr ResourceManager::ResourceRequestAsync::LoadAllAssets() {
    // Recorded names show that the file has been used as a pack. Assets already loaded from it are
    // reused, so their owners and this load share the same objects.
    const bool pack = !_resource->allAssetNames.empty();
    std::vector<AssetPtr> assets;
    for (const std::string& path : _assetBundle->GetAssetNames()) {
        AssetPtr asset =
            pack ? FindNamedAsset(_resource->allAsset, CharCode::GetFileNameWithoutExtension(path)) : nullptr;
        if (!asset)
            asset = _assetBundle->Load(path);
        if (asset)
            assets.push_back(std::move(asset));
    }
    _resource->allAsset = std::move(assets);
    // If nothing could be loaded, this is null, but the result stays that of the download, so
    // Finish() doesn't mark the file as missing.
    const AssetPtr first = _resource->allAsset.empty() ? nullptr : _resource->allAsset[0];
    if (pack || _resource->dependency) {
        _resource->resource = _assetBundle;
    } else {
        _resource->resource = first;
        _assetBundle = nullptr; // closes the bundle
    }
    return first;
}

AssetPtr ResourceManager::ResourceRequestAsync::LoadNamedAsset() {
    if (AssetPtr asset = FindNamedAsset(_resource->allAsset, _load.loadAssetName))
        return asset;
    RecordNames();
    const auto& names = _resource->allAssetNames;
    // The name's position is also that of its path. An unknown name gives a null asset, though
    // with ResultCode::Success, because the bundle itself has loaded.
    const auto place = std::find(names.begin(), names.end(), _load.loadAssetName) - names.begin();
    const bool exists = place != static_cast<std::ptrdiff_t>(names.size());
    const AssetPtr asset = exists ? _assetBundle->Load(_resource->allAssetPaths[place]) : nullptr;
    _resource->resource = _assetBundle;
    if (asset)
        _resource->allAsset.push_back(asset);
    return asset;
}

void ResourceManager::ResourceRequestAsync::RecordNames() {
    if (!_resource->allAssetNames.empty())
        return;
    _resource->allAssetPaths = _assetBundle->GetAssetNames();
    for (const std::string& path : _resource->allAssetPaths)
        _resource->allAssetNames.push_back(CharCode::GetFileNameWithoutExtension(path));
}

bool ResourceManager::ResourceRequestAsync::Finish(const AssetPtr& asset, Result result) {
    // A failure counts as missing just when the resource holds nothing from another load, such as
    // an open pack.
    const bool isMissing = result == ResultCode::Failed && !_resource->resource;
    if (!isMissing)
        _resource->missed.erase(_load.loadAssetName);
    else if (_resource->downloadResource && _load.levelName.empty())
        _resource->missed.insert(_load.loadAssetName);
    _resource->state = result == ResultCode::Cancel ? Resource::StateId::Cancel
                       : isMissing                  ? Resource::StateId::Missing
                                                    : Resource::StateId::Ready;
    _resource->requestContext = nullptr;
    // The state is final before the callback runs, so the callback can check IsReady() or queue
    // another load, and an exception from it leaves nothing half done.
    if (_complete)
        _complete(asset, result);
    return true;
}

// Unloading

void ResourceManager::Unload(const std::shared_ptr<IResource>& resource) {
    if (resource && resource->DecRef() == 0)
        _state->unloadList.push_back(std::static_pointer_cast<Resource>(resource));
}

void ResourceManager::UnloadImmidiate(const std::shared_ptr<IResource>& resource) {
    if (!resource || resource->DecRef() != 0)
        return;
    const auto entry = std::static_pointer_cast<Resource>(resource);
    Free(*entry);
    if (const auto found = _state->loadedList.find(entry->filename);
        found != _state->loadedList.end() && found->second == entry)
        _state->loadedList.erase(found);
}

void ResourceManager::RunUnloadPass() {
    // Takes the list first, so that an Unload() during the pass goes to the next pass rather than
    // into the vector being read.
    const std::vector<std::shared_ptr<Resource>> entries = std::move(_state->unloadList);
    _state->unloadList.clear();
    for (const std::shared_ptr<Resource>& entry : entries) {
        // Since Unload(), the file may have been loaded again, or the entry may have been replaced by a new one.
        const auto found = _state->loadedList.find(entry->filename);
        // An entry is listed twice if its count went 1, 0, 1, 0 between two passes. The second
        // time, it has left loadedList and is skipped.
        if (entry->refCount > 0 || found == _state->loadedList.end() || found->second != entry)
            continue;
        Free(*entry);
        _state->loadedList.erase(found);
    }
}

void ResourceManager::Free(Resource& resource) {
    if (const auto request = std::exchange(resource.requestContext, nullptr))
        request->Cancel();
    resource.allAsset.clear();
    resource.resource = nullptr;
}

bool ResourceManager::HasAssetBundle(std::string_view filename) {
    const auto found = _state->assetBundles.find(filename);
    // Names stay in the map after their bundle has closed, so finding one isn't enough.
    return found != _state->assetBundles.end() && !found->second.expired();
}

// Progress

void ResourceManager::StartProgress() {
    _state->requestCount = GetDownloadingResourceCount();
    _state->progressCount = 0;
    IsDownloading = _state->requestCount > 0;
}

float ResourceManager::GetProgress() {
    // The total is the length of the queue when StartProgress() was called. Loads queued later
    // still add to progressCount, hence the min(): of 10 requests, 4 finished give 0.4, and 12
    // finished give 1.
    const std::int32_t count = _state->requestCount;
    return count < 1 ? 0 : static_cast<float>(std::min(_state->progressCount, count)) / static_cast<float>(count);
}

std::int32_t ResourceManager::GetDownloadingResourceCount() {
    // Counts requests rather than files: two pending loads of one file count twice.
    return static_cast<std::int32_t>(_state->loadingResource.size());
}

} // namespace game
