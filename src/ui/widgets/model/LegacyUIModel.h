#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"
#include "platform/model/Shape.h"

#include <cstdint>
#include <memory>

namespace engine {
class Camera;
class RectTransform;
} // namespace engine

namespace game {

// The 3D model of an item in menus, such as a weapon. It is drawn in front of the canvas with its dye colours, and
// scaled to fit a view. The caller owns the object.
class LegacyUIModel {
public:
    static constexpr float ModelPositionOffsetZ = 50; // distance from the camera

    explicit LegacyUIModel(engine::SceneObject& model);
    ~LegacyUIModel();
    LegacyUIModel(const LegacyUIModel&) = delete;

    void SetOrderInLayer(std::int32_t order);
    void ApplyGachaShader(); // also disables light probes

    // Sets the texture. Null is ignored.
    void SetTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetUtilityTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetEmissiveTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetSubColor(std::int32_t index, engine::Color color); // `index`: 0 to 2
    void SetHairFixedColor(bool fixed);
    void SetAlphaColor(float alpha);

    void SetPosition(engine::Vector3 middle); // sets the centre of the visible model
    void SetRotation(engine::Quaternion rotation);
    void AddRotationY(float degrees);
    // Scales the model to fit the view at any rotation. The size of the view is in canvas units.
    void SetScaleWithSize(const engine::RectTransform& canvas, const engine::Camera& camera, engine::Vector2 viewSize);

private:
    template <class Edit>
    void EditProperties(Edit edit);
    void SetColorByIndex(std::int32_t entry, engine::Color color);

    engine::Ref<engine::Transform> _transform;
    Shape _shape;
    engine::Bounds _bounds{{}, {0.5f, 0.5f, 0.5f}}; // bounds of the model after loading
};

} // namespace game
