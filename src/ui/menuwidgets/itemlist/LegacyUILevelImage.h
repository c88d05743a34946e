#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
class RectTransform;
} // namespace engine

namespace game {

class LegacyUICreator;
class NumberRawImage;

// A level in digits, which have another colour once there is nothing above it. It belongs to its parent.
class LegacyUILevelImage {
public:
    // Within a scrolled area it is clipped.
    LegacyUILevelImage(engine::RectTransform& parent, bool isClipped, RectTransformAnchor anchor,
                       engine::Vector2 position, const LegacyUICreator& uiCreator);

    void SetLevel(std::int32_t level, std::int32_t levelMax);
    void SetActive(bool active);
    void SetColor(engine::Color color);
    void SetPosition(engine::Vector2 position);
    void SetScale(float scale);

private:
    engine::Ref<NumberRawImage> _image;
};

} // namespace game
