/*
 * Loads the models and colliders of room objects and creates instances of them on request.
 * LoadBlock starts a load, IsReady is polled until it has finished, and then the two Instanciate
 * methods can be used. Resources stay loaded until the destructor runs, so a later object with the
 * same ID reuses the first one's model.
 */
#include "field/housing/HousingBlockResources.h"

#include "core/const/GameConstant.h"
#include "core/const/SceneConstants.h"
#include "core/resource/ResourceManager.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <string>
#include <string_view>

namespace game {
namespace {

// The order matters: InstanciateCollider picks an entry by the collider type's value minus one.
constexpr std::string_view blockColliders[] = {"bl_col_box", "bl_col_slope", "bl_col_ledge", "bl_col_retreat"};

std::string_view GetBlockFolder(HousingObjectCategory category) { // empty for categories without models
    return category == HousingObjectCategory::Block       ? GameConstant::AssetHousingBlockModelPath
           : category == HousingObjectCategory::Furniture ? GameConstant::AssetHousingFurnitureModelPath
                                                          : std::string_view();
}

// Enables GPU instancing for the model, since a room contains many objects of few types.
engine::SceneObject* InstanciateHousingModel(const std::shared_ptr<IResource>& resource) {
    // The result is null both for a missing resource and for one that is not a Template, and
    // callers then get no instance.
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(resource ? resource->GetResource() : nullptr);
    if (!prefab)
        return nullptr;
    engine::SceneObject& model = engine::SceneObject::Instantiate(*prefab);
    model.ReplaceLayerInChildren(LayerNumber::Default, LayerNumber::Gimmick); // the layer that the cameras render
    for (engine::MeshRenderer* const renderer : model.GetComponentsInChildren<engine::MeshRenderer>())
        renderer->instanced = true;
    return &model;
}

} // namespace

HousingBlockResources::HousingBlockResources() {
    for (std::size_t i = 0; i < _colliders.size(); ++i)
        _colliders[i] = ResourceManager::Load(std::string(GameConstant::AssetHousingColliderModelPath) +
                                              std::string(blockColliders[i]));
}

HousingBlockResources::~HousingBlockResources() {
    for (const auto& [id, resource] : _blocks)
        ResourceManager::UnloadImmidiate(resource);
    for (const std::shared_ptr<IResource>& resource : _colliders)
        ResourceManager::UnloadImmidiate(resource);
}

void HousingBlockResources::LoadBlock(const HousingObjectData& object) {
    const std::string_view folder = GetBlockFolder(object.category);
    // Objects that are skipped here get no entry, which IsReady and InstanciateBlock take to mean
    // that there is no model.
    if (!folder.empty() && !object.modelName.empty() && !_blocks.contains(object.id))
        _blocks[object.id] = ResourceManager::Load(std::string(folder) + object.modelName);
}

bool HousingBlockResources::IsReady(const HousingObjectData& object) const {
    const auto block = _blocks.find(object.id);
    // An object without an entry has only the colliders to wait for. All four are required,
    // whichever type the object uses, so that its collider can be created together with its model.
    return (block == _blocks.end() || block->second->IsReady()) &&
           std::ranges::all_of(_colliders, [](const auto& collider) { return collider->IsReady(); });
}

engine::SceneObject* HousingBlockResources::InstanciateBlock(const HousingObjectData& object) const {
    const auto block = _blocks.find(object.id);
    return block == _blocks.end() ? nullptr : InstanciateHousingModel(block->second);
}

engine::SceneObject* HousingBlockResources::InstanciateCollider(HousingBlockCollider type) const {
    // Type 1 gives index 0, the box. Type 0 wraps around to the largest std::size_t, fails the
    // range check and gives no collider.
    const auto index = static_cast<std::size_t>(type) - 1;
    return index < _colliders.size() ? InstanciateHousingModel(_colliders[index]) : nullptr;
}

} // namespace game
