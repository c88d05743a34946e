#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace engine {
class Asset;
class MeshRenderer;
} // namespace engine

namespace game {

class VRUIManager;

// A picture that floats before the player's eyes in VR. When cursor and picture have met for more than a second, it is
// selected, once until they part.
class VRUIBase {
public:
    VRUIBase(std::string_view name, VRUIManager& manager);
    virtual ~VRUIBase();
    VRUIBase(const VRUIBase&) = delete;

    void Update(); // once a frame, before the hits
    bool Hit();    // whether that selected it
    void SetActive(bool active) { _selfObject->SetActive(active); }

    // A part of the texture, in pixels from its upper left.
    void SetTexture(const std::shared_ptr<engine::Asset>& texture, std::int32_t x, std::int32_t y, std::int32_t width,
                    std::int32_t height);
    engine::Vector3 GetPosition() const { return _selfObject->GetTransform().GetPosition(); }

    float radius = 0; // of what counts as hit, in pixels of the screen

protected:
    virtual void Place() = 0;
    virtual void Select() = 0;
    virtual void Rest() {}  // called in each frame in which it is hit
    virtual void Leave() {} // called in the others
    void SetPlace(engine::Vector3 position, engine::Quaternion rotation);
    void SetScale(float scale);
    bool IsSelected() const { return _select; }

    VRUIManager& _manager;

private:
    void CreateMesh(float x, float y, float width, float height);

    engine::Ref<engine::SceneObject> _selfObject;
    engine::Ref<engine::MeshRenderer> _meshRenderer;
    float _hitTime = 0;
    bool _hit = false; // in the last frame
    bool _select = false;
};

} // namespace game
