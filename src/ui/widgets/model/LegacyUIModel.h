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
    static constexpr float ModelPositionOffsetZ = 50; // before the camera

    explicit LegacyUIModel(engine::SceneObject& model);
    ~LegacyUIModel();
    LegacyUIModel(const LegacyUIModel&) = delete;

    void SetOrderInLayer(std::int32_t order);
    void ApplyGachaShader(); // the one in which prizes are shown

    // Null changes nothing.
    void SetTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetUtilityTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetEmissiveTexture(const std::shared_ptr<const engine::Texture>& texture);
    void SetSubColor(std::int32_t index, engine::Color color); // from 0 to 2
    void SetHairFixedColor(bool fixed);
    void SetAlphaColor(float alpha);

    void SetPosition(engine::Vector3 middle); // of what is seen of it
    void SetRotation(engine::Quaternion rotation);
    void AddRotationY(float degrees);
    // As large as the view, given in units of the canvas, whichever way it is turned.
    void SetScaleWithSize(const engine::RectTransform& canvas, const engine::Camera& camera, engine::Vector2 viewSize);

private:
    template <class Edit>
    void EditProperties(Edit edit);
    void SetColorByIndex(std::int32_t entry, engine::Color color);

    engine::Ref<engine::Transform> _transform;
    Shape _shape;
    engine::Bounds _bounds{{}, {0.5f, 0.5f, 0.5f}}; // of the model as it was loaded
};

} // namespace game
