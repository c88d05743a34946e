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

// The model of a thing, such as a weapon, as menus show it: before the canvas, in a frame that it fits into, with the
// colours that it is dyed in. The object belongs to the caller.
class LegacyUIModel {
public:
    static constexpr float ModelPositionOffsetZ = 50; // distance to the camera

    explicit LegacyUIModel(engine::SceneObject& model);
    ~LegacyUIModel();
    LegacyUIModel(const LegacyUIModel&) = delete;

    void SetOrderInLayer(std::int32_t order);
    void ApplyGachaShader(); // the shader for prizes

    // Null changes nothing.
    void SetTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetUtilityTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetEmissiveTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetSubColor(std::int32_t index, engine::Color color); // from 0 to 2
    void SetHairFixedColor(bool fixed);
    void SetAlphaColor(float alpha);

    void SetPosition(engine::Vector3 middle); // the middle of the visible model
    void SetRotation(engine::Quaternion rotation);
    void AddRotationY(float degrees);
    // Makes the model as large as the view, whichever way the model is turned. The view's size is in units of the
    // canvas.
    void SetScaleWithSize(const engine::RectTransform& canvas, const engine::Camera& camera, engine::Vector2 viewSize);

private:
    template <class Edit>
    void EditProperties(Edit edit);
    void SetColorByIndex(std::int32_t entry, engine::Color color);

    engine::Ref<engine::Transform> _transform;
    Shape _shape;
    engine::Bounds _bounds{{}, {0.5f, 0.5f, 0.5f}}; // bounds of the model when it was loaded
};

} // namespace game
