/*
 * Builds an item panel's frame from layered images and a name text, with coordinates derived from
 * the panel's size. The constructor lays out everything for that size; later calls adjust the
 * name, the line below it and the darker lower part. The images are created from back to front, so
 * the order of the members matters. There is no method to resize the whole frame afterwards.
 */
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using FrameImage = LegacyUIRawImage::ImageType;

} // namespace

// The inner images are inset by 24 on each side. With a size of 560 x 560, the background is 512 x
// 512 and ends at y = 256; the top strip, centred at 232 and 48 high, ends there too. The name is
// centred at 245 and the line at 228.
LegacyUIInformationFrame::LegacyUIInformationFrame(engine::RectTransform& parent, float bottomHeight,
                                                   const LegacyUICreator& uiCreator, engine::Vector2 size)
    : _windowCenterImage(parent,
                         {.type = FrameImage::Tile,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {624, 152, 64, 64},
                          .size = {size.x - 48, size.y - 48}},
                         uiCreator),
      _windowTopImage(parent,
                      {.slot = UIPreset::GetCommonTexture(),
                       .part = {656, 592, 8, 48},
                       .position = {0, size.y / 2 - 48},
                       .size = {size.x - 48, 48}},
                      uiCreator),
      _windowBottomImage(parent,
                         {.type = FrameImage::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {656, 640, 8, 48},
                          .border = {0, 40, 0, 0},
                          .anchor = RectTransformAnchor::Bottom},
                         uiCreator),
      _windowImage(parent,
                   {.type = FrameImage::NinePatch,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {512, 512, 88, 88},
                    .border = {40, 40, 40, 40},
                    .size = size},
                   uiCreator),
      _lineImage(parent,
                 {.type = FrameImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, size.y / 2 - 52},
                  .size = {448, 8}},
                 uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                           {.position = {0, size.y / 2 - 35},
                                            .size = {448, 22},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    // Sets the width only. SetBottom reads it back and keeps it whenever the height changes.
    _windowBottomImage.SetSize(size.x - 48, 0);
    SetBottomHeight(bottomHeight);
}

void LegacyUIInformationFrame::SetName(std::string_view name) {
    _nameText->SetText(name);
    // Must follow SetText, because the scale depends on the new text. SetNameBox doesn't repeat
    // this step, so set the box before the name.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
}

void LegacyUIInformationFrame::SetNameBox(float x, float width) {
    engine::RectTransform& box = _nameText->GetRectTransform();
    // Keeps y, so that a previous LowerName stays in effect.
    box.SetAnchoredPosition({x, box.GetAnchoredPosition().y});
    box.SetSizeDelta({width, box.GetSizeDelta().y});
}

// Moves relative to the current position, so calls add up: two calls with 10 lower the name by 20.
void LegacyUIInformationFrame::LowerName(float way) {
    for (engine::RectTransform* const part : {&_nameText->GetRectTransform(), &_lineImage.GetRectTransform()})
        part->SetAnchoredPosition(part->GetAnchoredPosition() - engine::Vector2{0, way});
}

// The name text isn't touched.
void LegacyUIInformationFrame::ShowFrameOnly() {
    for (LegacyUIRawImage* const image : {&_windowTopImage, &_windowBottomImage, &_lineImage})
        image->SetActive(false);
}

// Keeps the lower edge 24 above that of the panel: a height of 200 gives a centre of 124, so the
// part reaches from 24 to 224.
void LegacyUIInformationFrame::SetBottomHeight(float height) { SetBottom(height, 24 + height / 2); }
void LegacyUIInformationFrame::SetBottom(float height, float center) {
    _windowBottomImage.SetSize(_windowBottomImage.GetSize().x, height);
    _windowBottomImage.SetPosition(0, center);
}

} // namespace game
