/*
 * Holds one pending table file: Apply can be called at any time, does nothing until the resource
 * is ready, and then fills the table once, because it drops the resource afterwards.
 */
#include "character/navigate/TableRequest.h"

#include "core/resource/ResourceManager.h"
#include "data/master/MasterTable.h"

namespace game {

void TableRequest::Start(const std::string& filename) { _resource = ResourceManager::Load(filename); }

bool TableRequest::IsLoading() const { return _resource && !_resource->IsReady(); }

void TableRequest::Apply(MasterTableBase& table) {
    if (!_resource || !_resource->IsReady())
        return;
    table.Load(_resource->GetResource().get());
    Cancel();
}

void TableRequest::Cancel() {
    ResourceManager::UnloadImmidiate(_resource);
    _resource.reset();
}

} // namespace game
