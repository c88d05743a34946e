#pragma once

#include "engine/scene/SceneObject.h"

#include <string_view>

namespace game {

// A character's model in the scene. Positions are in the world.
class ModelObject : public engine::Component {
public:
    engine::Vector3 GetHeadPosition() const { return GetBonePosition("Head"); }
    engine::Vector3 GetHipsPosition() const { return GetBonePosition("Hips"); }
    // The height of the head as the model stands, which no motion moves.
    engine::Vector3 GetHeadPositionFromRoot() const {
        return GetTransform().GetPosition() - engine::Vector3{0, _headOffset, 0};
    }
    void MeasureHead() { _headOffset = GetTransform().GetPosition().y - GetHeadPosition().y; }

private:
    // Of the model itself where it has no such bone.
    engine::Vector3 GetBonePosition(std::string_view name) const {
        const engine::Transform* bone = FindBelow(GetTransform(), name);
        return (bone ? *bone : GetTransform()).GetPosition();
    }
    static const engine::Transform* FindBelow(const engine::Transform& parent, std::string_view name) {
        if (parent.GetObject().name == name)
            return &parent;
        for (int i = 0; i < parent.GetChildCount(); ++i)
            if (const engine::Transform* found = FindBelow(parent.GetChild(i), name))
                return found;
        return nullptr;
    }

    float _headOffset = 0;
};

} // namespace game
