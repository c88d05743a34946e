#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace game {

class CustomText;
class FieldMessageResource;

// A small round badge with a number or a short text, for what is new or waiting behind a button. Whoever made it calls
// Destroy.
class LegacyUIBadgeNumber {
public:
    LegacyUIBadgeNumber(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // What the field's badges show of a count. Beyond 99 it only says that there are more.
    static std::string GetCountText(std::int32_t count, const FieldMessageResource& message);

    void Destroy(); // at once
    void SetText(std::string_view text);
    void SetColor(engine::Color baseColor); // of the badge with its text
    void SetAlphaColor(float alpha);        // times the colour's own
    void Blink();                           // once a frame; all badges do it in step
    void SetActive(bool active);
    bool IsActive() const { return _uiBadgeImage.IsActive(); }
    void SetPosition(float x, float y);
    void SetAnchor(RectTransformAnchor anchor);
    engine::Vector2 GetSize() const { return _uiBadgeImage.GetSize(); }

private:
    LegacyUIRawImage _uiBadgeImage;
    engine::Ref<CustomText> _uiText;
    engine::Color _baseColor;
};

} // namespace game
