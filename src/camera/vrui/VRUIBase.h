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

// An image that floats in front of the player in VR. It is selected when the cursor has stayed on it for more than a
// second, and only once until the cursor leaves.
class VRUIBase {
public:
    VRUIBase(std::string_view name, VRUIManager& manager);
    virtual ~VRUIBase();
    VRUIBase(const VRUIBase&) = delete;

    void Update(); // call once per frame, before Hit()
    bool Hit();    // returns whether the image was selected
    void SetActive(bool active) { _selfObject->SetActive(active); }

    // The area of the texture, in pixels from the top left.
    void SetTexture(const std::shared_ptr<engine::Asset>& texture, std::int32_t x, std::int32_t y, std::int32_t width,
                    std::int32_t height);
    engine::Vector3 GetPosition() const { return _selfObject->GetTransform().GetPosition(); }

    float radius = 0; // hit radius in screen pixels

protected:
    virtual void Place() = 0;
    virtual void Select() = 0;
    virtual void Rest() {}  // called every frame while the cursor is on the image
    virtual void Leave() {} // called every frame while the cursor isn't on the image
    void SetPlace(engine::Vector3 position, engine::Quaternion rotation);
    void SetScale(float scale);
    bool IsSelected() const { return _select; }

    VRUIManager& _manager;

private:
    void CreateMesh(float x, float y, float width, float height);

    engine::Ref<engine::SceneObject> _selfObject;
    engine::Ref<engine::MeshRenderer> _meshRenderer;
    float _hitTime = 0;
    bool _hit = false; // whether the cursor was on the image in the last frame
    bool _select = false;
};

} // namespace game
