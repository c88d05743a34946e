#include "ui/textinput/chat/LegacyUIStampEmotionItem.h"

#include "core/asset/IResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResourceManager.h"

namespace game {

LegacyUIStampEmotionItem::LegacyUIStampEmotionItem(engine::RectTransform& parent, UIResourceManager& icons,
                                                   const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _iconImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _uiResourceManager(icons) {
    SetSize(Width, Height);
    _baseImage.SetParent(*rectTransform);
    _baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _baseImage.SetSize(100, 100);
    _iconImage.SetParent(*rectTransform);
    _iconImage.SetSize(86, 86);
    _iconImage.SetActive(false);
}

void LegacyUIStampEmotionItem::SetData(const UIStampEmotionItemData& newData) {
    data = newData;
    SetSelected(false);
    _iconImage.SetActive(false);
    _isLoading = true;
    _loadingResource = _uiResourceManager.getResource(data.filename);
    SetIconImage();
}

// A load begins here, not for each icon that passes by while the list is scrolled fast.
void LegacyUIStampEmotionItem::Update() {
    if (!_isLoading)
        return;
    if (!_loadingResource)
        _loadingResource = _uiResourceManager.startLoading(data.filename);
    SetIconImage();
}

void LegacyUIStampEmotionItem::SetIconImage() {
    if (!_loadingResource || !_loadingResource->IsReady())
        return;
    const std::shared_ptr<engine::Asset> icon = _loadingResource->GetResource();
    _iconImage.SetImageAndAlpha(icon, _loadingResource->GetResourceByName(data.alphaImageName));
    _iconImage.SetActive(icon != nullptr);
    _loadingResource.reset();
    _isLoading = false;
}

void LegacyUIStampEmotionItem::SetSelected(bool selected) {
    constexpr engine::Color pressed{0.5f, 0.5f, 0.5f, 1};
    _iconImage.SetScale(selected ? 1.5f : 1);
    _iconImage.SetColor(selected ? pressed : engine::Color::White());
}

void LegacyUIStampEmotionItem::PreDestroyCalledFromTableView() { _iconImage.SetImageAndAlpha(nullptr, nullptr); }

} // namespace game
