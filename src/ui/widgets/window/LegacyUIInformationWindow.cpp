#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using FrameImage = LegacyUIRawImage::ImageType;

constexpr float informationWidth = 512; // within the frame

} // namespace

LegacyUIInformationWindow::LegacyUIInformationWindow(UICanvas& uiCanvas, std::string_view name,
                                                     const LegacyUICreator& uiCreator)
    : LegacyUIAnimationObjectNew(uiCanvas.getTransform(), name),
      _windowCenterImage(GetTransform(),
                         {.type = FrameImage::Tile,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {624, 152, 64, 64},
                          .size = {informationWidth, 512}},
                         uiCreator),
      _windowTopImage(GetTransform(),
                      {.slot = UIPreset::GetCommonTexture(),
                       .part = {656, 592, 8, 48},
                       .position = {0, 232},
                       .size = {informationWidth, 48}},
                      uiCreator),
      _windowBottomImage(GetTransform(),
                         {.type = FrameImage::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {656, 640, 8, 48},
                          .border = {0, 40, 0, 0},
                          .anchor = RectTransformAnchor::Bottom},
                         uiCreator),
      _windowImage(GetTransform(),
                   {.type = FrameImage::NinePatch,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {512, 512, 88, 88},
                    .border = {40, 40, 40, 40},
                    .size = {Width, Height}},
                   uiCreator),
      _lineImage(GetTransform(),
                 {.type = FrameImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, 228},
                  .size = {448, 8}},
                 uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateText(), GetTransform(),
                                           {.position = {0, 245},
                                            .size = {448, 22},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    SetBottomHeight(48);
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetAnimationType(AnimationType::SlideInFromRight);
    SetSize(Width, Height);
    SetActive(false);
}

void LegacyUIInformationWindow::LocateObject() {
    constexpr float margin = 80; // at the lower edge, or at the upper one
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float y = Hardware::IsLandscape() ? Height / 2 + margin - static_cast<float>(coords.getHeight())
                                            : -Height / 2 - margin;
    SetPosition(-coords.getRightX() - Width / 2, y - coords.getTopY());
}

void LegacyUIInformationWindow::SetName(std::string_view name) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
}

void LegacyUIInformationWindow::SetNameBox(float x, float width) {
    engine::RectTransform& box = _nameText->GetRectTransform();
    box.SetAnchoredPosition({x, 245});
    box.SetSizeDelta({width, 22});
}

void LegacyUIInformationWindow::SetBottomHeight(float height) {
    _windowBottomImage.SetSize(informationWidth, height);
    _windowBottomImage.SetPosition(0, height / 2 + 24);
}

void LegacyUIInformationWindow::PutBehindFrame(const LegacyUIRawImage& picture) {
    picture.GetRectTransform().SetSiblingIndex(1);
}

} // namespace game
