/*
 * Draws the action button of a row as a nine-patch image with a separate text on top, both
 * children of the row and anchored to its lower right corner. The public functions that show it
 * only choose a texture part and colours, and the private Show applies them and makes both objects
 * visible. The tint of the whole button and the colour of its text are stored separately, so that
 * one can change without losing the other. The button doesn't react to input itself: the owner
 * passes pointer events to IsPushed.
 */
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto rowButtonCorner = RectTransformAnchor::Bottom | RectTransformAnchor::Right;

} // namespace

LegacyUIRowButton::LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x, float y)
    : _image(parent,
             {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
              .slot = UIPreset::GetCommonTexture(),
              .part = {584, 400, 56, 48},
              .border = {24, 0, 24, 0},
              .anchor = rowButtonCorner,
              .position = {x, y},
              .size = {104, 48}},
             uiCreator),
      _text(CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent,
                                       {.anchor = rowButtonCorner,
                                        .position = {x - 1, y + 2},
                                        .size = {66, 22},
                                        .alignment = engine::TextAnchor::MiddleCenter,
                                        .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    _text->SetOutlineEnabled(true);
    // The button starts hidden, so the owner has to call one of the functions that show it.
    Hide();
}

void LegacyUIRowButton::Show(std::string_view text, bool isCancel) {
    // The styles lie side by side in the texture, 56 pixels apart: 584, 640, 696 and 752.
    Show(text, isCancel ? 640 : 584, isCancel ? engine::Color32{17, 2, 109, 255} : engine::Color32{180, 68, 1, 255});
}
void LegacyUIRowButton::ShowRed(std::string_view text) { Show(text, 696, {106, 0, 0, 255}); }
void LegacyUIRowButton::ShowDisabled(std::string_view text) {
    Show(text, 752, {0, 0, 0, 255}, UIGlobal::DISABLED_COLOR);
}

void LegacyUIRowButton::Show(std::string_view text, std::int32_t part, engine::Color32 outline, engine::Color color) {
    // Set this before SetColor, which multiplies it by the tint. Passing the stored tint again
    // keeps a colour that the owner set earlier.
    _textColor = color;
    SetColor(_color);
    _image.SetUVPixel(part, 400, 56, 48);
    _image.SetActive(true);
    _text->SetOutlineColor(outline);
    _text->SetActive(true);
    _text->SetText(text);
}

void LegacyUIRowButton::CenterText() {
    // This works because image and text have the same parent and anchor. It removes both offsets
    // from the constructor, 1 to the left and 2 upwards.
    _text->GetRectTransform().SetAnchoredPosition(GetTransform().GetAnchoredPosition());
}

void LegacyUIRowButton::Hide() {
    _image.SetActive(false);
    _text->SetActive(false);
}

void LegacyUIRowButton::SetColor(engine::Color color) {
    _color = color;
    _image.SetColor(color);
    _text->SetColor(_textColor * color);
}

bool LegacyUIRowButton::IsPushed(const engine::PointerEvent& event) const {
    // Show and Hide switch image and text together, so the image's state stands for the whole
    // button. A button from ShowDisabled is active too and is reported as pushed.
    return _image.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                    _image.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
