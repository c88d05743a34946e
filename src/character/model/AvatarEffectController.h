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

// The effects that a worn thing gives off, each on a bone of its model. Its owner calls Update once a frame, when the
// bones are where they are seen, and Destroy before it lets go of it.
class AvatarEffectController {
public:
    // `position` is relative to the bone. The effect starts to play at the next Update.
    void AddAvatarEffect(const std::shared_ptr<IResource>& handle, engine::Transform& parent, engine::Vector3 position,
                         engine::Quaternion rotation, engine::Vector3 scale);
    void AddAvatarEffect(const engine::Template* prefab, engine::Transform& parent, engine::Vector3 position,
                         engine::Quaternion rotation, engine::Vector3 scale);
    void Destroy();

    void Update();
    void ApplyScale(); // after a bone's size in the world changed

    void SetVisible(bool visible); // effects that are shown again begin anew
    bool IsVisible() const { return _visible; }
    void SetActive(bool active); // does the same, unless SetVisible hides them
    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsEnabled() const { return _enabled; } // whether Update does anything
    void SetLayer(std::int32_t layer);          // a model's: effects have one of their own outside the interface
    void SetOrderInLayer(std::int32_t order);
    void SetCameraFacingTarget(engine::Transform& target, BillboardType type);

private:
    struct AvatarEffectUpdateInfo {
        engine::Ref<IEffect> effect;
        engine::Ref<engine::Transform> parent;
        engine::Vector3 basePosition;
        engine::Vector3 position; // at the size that the parent has now
        engine::Quaternion rotation;
        engine::Vector3 scale;
    };
    static void ApplyScale(AvatarEffectUpdateInfo& info);
    template <class Call>
    void ForEachEffect(Call call);

    std::vector<AvatarEffectUpdateInfo> _avatarEffectList;
    bool _enabled = true;
    bool _visible = true;
    bool _delayedPlay = false; // the next Update starts them
};

} // namespace game
