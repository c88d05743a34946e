#pragma once

#include "engine/scene/SceneObject.h"

#include <array>
#include <cstdint>
#include <map>
#include <memory>

namespace game {

class IResource;
struct HousingObjectData;
enum class HousingBlockCollider;

// Loads the models of objects in rooms. Each is loaded once, with the first object of its type, and kept for the other
// rooms of the house.
class HousingBlockResources {
public:
    HousingBlockResources();
    ~HousingBlockResources();
    HousingBlockResources(const HousingBlockResources&) = delete;

    void LoadBlock(const HousingObjectData& object); // does nothing for an object without a model
    bool IsReady(const HousingObjectData& object) const;
    // Returns null if the object has no model, or if it failed to load.
    engine::SceneObject* InstanciateBlock(const HousingObjectData& object) const;
    // Creates a collider of the size of one cell.
    engine::SceneObject* InstanciateCollider(HousingBlockCollider type) const;

private:
    std::map<std::int32_t, std::shared_ptr<IResource>> _blocks; // by object ID
    std::array<std::shared_ptr<IResource>, 4> _colliders;
};

} // namespace game
