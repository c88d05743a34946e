/*
 * Draws a badge image with a centered text on top and keeps the two in step. They are separate
 * objects, so color, visibility, position and anchor are applied to both. The base color is stored
 * apart from the color on display, so that fading and blinking can start from it each time.
 */
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <cmath>

namespace game {

LegacyUIBadgeNumber::LegacyUIBadgeNumber(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _uiBadgeImage(LegacyUIRawImage::ImageType::Normal, uiCreator), _uiText(uiCreator.CreateText()) {
    _uiBadgeImage.SetParent(parent);
    _uiBadgeImage.SetPart(UIPreset::GetCommonTexture(), 848, 360, 40, 40);
    _uiText->GetTransform().SetParent(&parent, false);
    _uiText->SetAlignment(engine::TextAnchor::MiddleCenter);
    _uiText->SetFontSize(22);
    // This also sets the base color that SetAlphaColor and Blink multiply.
    SetColor(engine::Color::White());
}

std::string LegacyUIBadgeNumber::GetCountText(std::int32_t count, const FieldMessageResource& message) {
    constexpr std::int32_t maxCount = 99;
    // 99 is shown as a number, while 100 gives the limit message with 99 filled in.
    if (count <= maxCount)
        return std::to_string(count);
    return TextUtil::Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_PRESENTBOX_COUNT_LIMIT),
                             std::to_string(maxCount));
}

void LegacyUIBadgeNumber::Destroy() {
    _uiText->GetObject().DestroyImmediate();
    _uiBadgeImage.Destroy();
}

void LegacyUIBadgeNumber::SetText(std::string_view text) { _uiText->SetText(text); }

void LegacyUIBadgeNumber::SetColor(engine::Color baseColor) {
    _baseColor = baseColor;
    _uiBadgeImage.SetColor(baseColor);
    _uiText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * baseColor);
}

void LegacyUIBadgeNumber::SetAlphaColor(float alpha) {
    // Work on a copy, so that repeated calls don't add up: a base alpha of 0.5 and an argument of
    // 0.5 give 0.25 every time.
    engine::Color color = _baseColor;
    color.a *= alpha;
    _uiBadgeImage.SetColor(color);
    _uiText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * color);
}

void LegacyUIBadgeNumber::Blink() {
    // The phase runs from 0 to 1 every two seconds: at 3 seconds, it is 0.5. Call this each frame.
    // When the calls stop, the last alpha remains until SetColor or SetAlphaColor is called.
    SetAlphaColor(LegacyUIUtil::BlinkAnim(std::fmod(engine::Time::Get() * 0.5f, 1.f)));
}

void LegacyUIBadgeNumber::SetActive(bool active) {
    _uiBadgeImage.SetActive(active);
    _uiText->SetActive(active);
}

void LegacyUIBadgeNumber::SetPosition(float x, float y) {
    _uiBadgeImage.SetPosition(x, y);
    _uiText->SetPosition(x, y);
}

// Both parts need the same anchor, because SetPosition gives them the same coordinates and the
// text would otherwise leave the badge.
void LegacyUIBadgeNumber::SetAnchor(RectTransformAnchor anchor) {
    _uiBadgeImage.SetAnchor(anchor);
    RectTransformExtension::SetAnchor(_uiText->GetRectTransform(), anchor);
}

} // namespace game
