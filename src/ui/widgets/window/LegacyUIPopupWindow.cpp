#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/button/BackKey.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

constexpr float kPopupTitleY = -29;
constexpr float kPopupButtonY = 56;

} // namespace

LegacyUIPopupWindow::LegacyUIPopupWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIWindowFrame(parent, "PopupWindow", uiCreator),
      _titleSideImage{CreateImage(LegacyUIRawImage::ImageType::Normal),
                      CreateImage(LegacyUIRawImage::ImageType::Normal)},
      _lineImage(CreateImage(LegacyUIRawImage::ImageType::NinePatch)),
      _closeButton(uiCreator),
      _cover(gameObject->AddComponent<BackKey>(PressListener::Kind::Cover)) {
    _windowImage.SetUVPixel(512, 400, 72, 96);
    _windowImage.SetNinePatchBorder(32, 48, 32, 48);
    for (LegacyUIRawImage& side : _titleSideImage) {
        side.SetAnchor(RectTransformAnchor::Top);
        side.SetUVPixel(648, 720, 40, 24);
        side.SetSize(40, 24);
    }
    _titleSideImage[0].SetScale(-1, 1);
    _lineImage.SetAnchor(RectTransformAnchor::Bottom);
    _lineImage.SetUVPixel(560, 496, 24, 8);
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    _lineImage.SetSize(620, 8);
    _lineImage.SetPosition(0, 91);
    _titleText = CreateText(RectTransformAnchor::Top, 0, kPopupTitleY);
    SetTitle("");

    _closeButton.SetParent(GetTransform());
    _closeButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _closeButton.baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _closeButton.baseImage.SetUVPixel(768, 320, 32, 32);
    _closeButton.SetSizeAndColliderSize(32, 32);
    _closeButton.SetPosition(-36, -32);
    _closeButton.SetBackKey(true);
}

void LegacyUIPopupWindow::SetSize(float width, float height) {
    LegacyUIWindowFrame::SetSize(width, height);
    _lineImage.SetSize(width - 30, 8);
}

void LegacyUIPopupWindow::SetTitle(std::string_view title) {
    LegacyUIWindowFrame::SetTitle(title);
    LocateOrnaments();
}

void LegacyUIPopupWindow::SetOrnaments(float distance, float y) {
    _ornamentPlace = {distance, y};
    LocateOrnaments();
}

void LegacyUIPopupWindow::LocateOrnaments() {
    const std::int32_t half = CharCode::GetStringLengthByte(_titleText->GetText()) * UIGlobal::FONTSIZE_NORMAL / 4;
    const float away = static_cast<float>(half) + _ornamentPlace.x;
    _titleSideImage[0].SetPosition(-away, _ornamentPlace.y);
    _titleSideImage[1].SetPosition(away, _ornamentPlace.y);
}

void LegacyUIPopupWindow::SetEnableControl(bool enabled) {
    LegacyUIWindowFrame::SetEnableControl(enabled);
    _closeButton.SetEnableControl(enabled);
}

void LegacyUIPopupWindow::CreateButtons(std::int32_t num) {
    LegacyUIWindowFrame::CreateButtons(num, UIResource::getResource(UIPreset::GetPopupButtonTexture()));
    for (const auto& button : _extensionButtons) {
        button->SetSizeAndColliderSize(304, 56);
        button->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }
}

void LegacyUIPopupWindow::CreateYesNo(std::string_view yes, std::string_view no, bool invert) {
    CreateButtons(2);
    SetButton(No, no, UIPreset::GetNoColor());
    GetButton(No).SetBackKey(true);
    SetButton(Yes, yes, UIPreset::GetYesColor());
    SetButtonPosition(No, invert ? 160.f : -160.f, kPopupButtonY);
    SetButtonPosition(Yes, invert ? -160.f : 160.f, kPopupButtonY);
}

void LegacyUIPopupWindow::CreateCancel(std::string_view cancel) {
    CreateButtons(1);
    SetButton(Cancel, cancel, UIPreset::GetNoColor());
    GetButton(Cancel).SetBackKey(true);
    SetButtonPosition(Cancel, 0, kPopupButtonY);
}

void LegacyUIPopupWindow::SetButton(std::int32_t index, std::string_view text) {
    SetButtonType(index, ButtonState::Normal);
    GetButton(index).SetText(text);
}

void LegacyUIPopupWindow::SetButton(std::int32_t index, std::string_view text, engine::Color32 color) {
    SetButtonType(index, ButtonState::Color);
    GetButton(index).SetText(text);
    GetButton(index).baseImage.SetColor(color);
}

void LegacyUIPopupWindow::SetButtonType(std::int32_t index, ButtonState state) {
    const bool isColor = state == ButtonState::Color;
    LegacyUIRawImageButton& button = GetButton(index);
    UIPreset::SetPopupButtonUV(button.baseImage);
    button.baseImage.SetColor(isColor ? engine::Color::White() : UIPreset::GetButtonNormalColor());
    button.SetTextColor(isColor ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : UIPreset::GetNormalTextColor());
}

const PressListener& LegacyUIPopupWindow::GetListener() const { return _cover->listener; }

std::int32_t LegacyUIPopupWindow::GetPushedExtensionButtonType() const {
    for (std::int32_t i = 0; i < GetButtonNum(); ++i)
        if (GetButton(i).GetPushedFlag())
            return i;
    return -1;
}

} // namespace game
