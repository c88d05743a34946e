#include "ui/widgets/window/LegacyUIWindowFrame.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

LegacyUIWindowFrame::LegacyUIWindowFrame(engine::RectTransform& parent, std::string_view name,
                                         const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, name),
      _uiCreator(uiCreator),
      _windowImage(CreateImage(LegacyUIRawImage::ImageType::NinePatch)) {}

LegacyUIRawImage LegacyUIWindowFrame::CreateImage(LegacyUIRawImage::ImageType type) {
    LegacyUIRawImage image(type, _uiCreator);
    image.SetParent(GetTransform());
    image.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    return image;
}

CustomText& LegacyUIWindowFrame::CreateText(RectTransformAnchor anchor, float x, float y) {
    CustomText& text = _uiCreator.CreateText();
    text.GetRectTransform().SetParent(&GetTransform(), false);
    RectTransformExtension::SetAnchor(text.GetRectTransform(), anchor);
    text.SetPosition(x, y);
    text.SetAlignment(engine::TextAnchor::MiddleCenter);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return text;
}

void LegacyUIWindowFrame::SetSize(float width, float height) {
    LegacyUIObjectBase::SetSize(width, height);
    _windowImage.SetSize(width, height);
}

void LegacyUIWindowFrame::SetTitle(std::string_view title) { _titleText->SetText(title); }

void LegacyUIWindowFrame::SetEnableControl(bool enabled) {
    for (const auto& button : _extensionButtons)
        button->SetEnableControl(enabled);
}

void LegacyUIWindowFrame::CreateButtons(std::int32_t num, const std::shared_ptr<const engine::Asset>& texture) {
    for (std::int32_t i = 0; i < num; ++i) {
        auto& button = _extensionButtons.emplace_back(std::make_unique<LegacyUIRawImageButton>(_uiCreator));
        button->SetParent(GetTransform());
        button->SetAnchor(RectTransformAnchor::Bottom);
        button->baseImage.SetImage(texture);
    }
}

} // namespace game
