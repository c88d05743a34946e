#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
class RectTransform;
}

namespace game {

class LegacyUICreator;
class NumberRawImage;
enum class NumberRawImageAnchor;

// Draws a number with the digits of the slot machine's data counter. Owned by its parent.
class SlotNumber {
public:
    SlotNumber(engine::RectTransform& parent, RectTransformAnchor anchor, NumberRawImageAnchor alignment,
               const LegacyUICreator& uiCreator, float digitWidth = 10, float stretch = 1.5f);

    void SetValue(std::int32_t value); // must not be negative
    void SetPosition(float x, float y);
    float GetWidth() const;

private:
    engine::Ref<NumberRawImage> _image;
    float _digitWidth;
};

} // namespace game
