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

// Shows a level with digit images, which have a different colour at the maximum level. The parent object owns them.
class LegacyUILevelImage {
public:
    // `isClipped`: whether the parent is in a scroll area.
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
