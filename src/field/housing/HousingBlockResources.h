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

// The models of what stands in a room. Each is loaded once, when the first thing of its kind comes, and stays for the
// next rooms of the house.
class HousingBlockResources {
public:
    HousingBlockResources();
    ~HousingBlockResources();
    HousingBlockResources(const HousingBlockResources&) = delete;

    void LoadBlock(const HousingObjectData& object); // nothing for one without a model
    bool IsReady(const HousingObjectData& object) const;
    // Null for what has no model, or none that can be loaded.
    engine::SceneObject* InstanciateBlock(const HousingObjectData& object) const;
    // What makes it solid, as large as a cell.
    engine::SceneObject* InstanciateCollider(HousingBlockCollider type) const;

private:
    std::map<std::int32_t, std::shared_ptr<IResource>> _blocks; // by the ids of the objects
    std::array<std::shared_ptr<IResource>, 4> _colliders;
};

} // namespace game
