/*
 * Takes one icon request from file name to usable image. LoadRequest asks the manager for an
 * existing resource, and if there is none, the next Update starts the load. After that, Check
 * polls until the resource is ready and Accept agrees.
 */
#include "ui/widgets/icon/LegacyUIIconLoadTask.h"

#include "core/asset/IResource.h"
#include "ui/panel/UIResourceManager.h"

#include <utility>

namespace game {

void LegacyUIIconLoadTask::LoadRequest(std::string filename, std::string imageName) {
    _loadingFilename = std::move(filename);
    _imageName = std::move(imageName);
    _loadingResource = _uiResourceManager.getResource(_loadingFilename, _imageName);
    // Starting is left to Update, so if several missing files are requested before it, only the
    // last one is loaded.
    _state = _loadingResource ? StateId::Loading : StateId::LoadStart;
    Check();
}

void LegacyUIIconLoadTask::Update() {
    if (_state == StateId::LoadStart) {
        _loadingResource = _uiResourceManager.startLoading(_loadingFilename, _imageName);
        _state = StateId::Loading;
    }
    Check();
}

void LegacyUIIconLoadTask::Check() {
    // Accept may itself call LoadRequest and set a new state. It must then return false, or the
    // new request would be marked as finished here.
    if (_state == StateId::Loading && _loadingResource && _loadingResource->IsReady() && Accept(*_loadingResource))
        _state = StateId::None;
}

LegacyUIIconLoadTask::AssetPtr LegacyUIIconLoadTask::GetImage() const {
    if (!_loadingResource)
        return nullptr;
    return _imageName.empty() ? _loadingResource->GetResource() : _loadingResource->GetResourceByName(_imageName);
}

} // namespace game
