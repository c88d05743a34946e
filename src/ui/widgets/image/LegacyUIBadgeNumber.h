#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace game {

class CustomText;
class FieldMessageResource;

// A small round badge with a number or a short text, which marks new or pending content on a button. The owner must
// call Destroy().
class LegacyUIBadgeNumber {
public:
    LegacyUIBadgeNumber(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // Returns the text of a badge with a count. Above 99, the text only indicates that there are more.
    static std::string GetCountText(std::int32_t count, const FieldMessageResource& message);

    void Destroy(); // destroys the badge immediately
    void SetText(std::string_view text);
    void SetColor(engine::Color baseColor); // also changes the colour of the text
    void SetAlphaColor(float alpha);        // the colour's own alpha still applies
    void Blink();                           // call this once a frame; all badges blink in sync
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
