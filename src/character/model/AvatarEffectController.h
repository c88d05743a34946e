#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Transform.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Template;
}

namespace game {

class IEffect;
class IResource;
enum class BillboardType;

// Attaches the particle effects of an item to the bones of its model. The owner calls Update once a frame, after the
// bones have been posed, and Destroy before releasing it.
class AvatarEffectController {
public:
    // `position` is relative to the bone. The effect starts at the next Update.
    void AddAvatarEffect(const std::shared_ptr<IResource>& handle, engine::Transform& parent, engine::Vector3 position,
                         engine::Quaternion rotation, engine::Vector3 scale);
    void AddAvatarEffect(const engine::Template* prefab, engine::Transform& parent, engine::Vector3 position,
                         engine::Quaternion rotation, engine::Vector3 scale);
    void Destroy();

    void Update();
    void ApplyScale(); // call this after the world scale of a bone has changed

    void SetVisible(bool visible); // effects restart when shown again
    bool IsVisible() const { return _visible; }
    void SetActive(bool active); // can't show effects hidden by SetVisible
    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsEnabled() const { return _enabled; } // whether Update has any effect
    void SetLayer(std::int32_t layer); // layer of the model; except in the user interface, effects use a separate layer
    void SetOrderInLayer(std::int32_t order);
    void SetCameraFacingTarget(engine::Transform& target, BillboardType type);

private:
    struct AvatarEffectUpdateInfo {
        engine::Ref<IEffect> effect;
        engine::Ref<engine::Transform> parent;
        engine::Vector3 basePosition;
        engine::Vector3 position; // scaled by the parent's current scale
        engine::Quaternion rotation;
        engine::Vector3 scale;
    };
    static void ApplyScale(AvatarEffectUpdateInfo& info);
    template <class Call>
    void ForEachEffect(Call call);

    std::vector<AvatarEffectUpdateInfo> _avatarEffectList;
    bool _enabled = true;
    bool _visible = true;
    bool _delayedPlay = false; // start at the next Update
};

} // namespace game
