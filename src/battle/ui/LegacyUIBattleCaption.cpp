/*
 * Builds a caption from a translucent nine-patch background and a text attached to it. Moving,
 * hiding or destroying the background therefore handles the text as well, and only the wording
 * goes to the text itself.
 */
#include "battle/ui/LegacyUIBattleCaption.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr std::int32_t kFontSize = 26;
// The box width is divided by this to cancel the scaling: at a width of 180, the text gets 154 on
// screen, 26 less than the background.
constexpr float scale = static_cast<float>(kFontSize) / CustomText::baseFontSize; // also scales the text box

} // namespace

LegacyUIBattleCaption::LegacyUIBattleCaption(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                             float width, engine::TextAnchor alignment)
    : _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _text(CustomTextExtension::Place(
          uiCreator.CreateText(), _baseImage.GetRectTransform(),
          {.size = {(width - 26) / scale, Height}, .alignment = alignment, .fontSize = kFontSize})) {
    _baseImage.SetParent(parent);
    _baseImage.SetAnchor(RectTransformAnchor::Top);
    _baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
    // Only the left and right borders are fixed, as the height stays at the image's own 40.
    _baseImage.SetNinePatchBorder(16, 0, 16, 0);
    _baseImage.SetAlphaColor(0.6f);
    _baseImage.SetSize(width, Height);
}

void LegacyUIBattleCaption::Destroy() { _baseImage.Destroy(); } // including the text
void LegacyUIBattleCaption::SetActive(bool active) { _baseImage.SetActive(active); }
void LegacyUIBattleCaption::SetText(std::string_view text) { _text->SetText(text); }

} // namespace game
