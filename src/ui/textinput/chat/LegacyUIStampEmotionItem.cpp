/*
 * Draws one cell of the list of stamps and emotes: a frame with an icon on top. SetData stores the
 * entry and hands its file names to the icon, which then needs Update calls to show the image once
 * it is loaded.
 */
#include "ui/textinput/chat/LegacyUIStampEmotionItem.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIPreset.h"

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
    // The list reuses its cells for other entries, so a pressed look must not carry over to the
    // new one.
    SetSelected(false);
    _iconImage.Show(data.filename, data.alphaImageName, _uiResourceManager);
}

void LegacyUIStampEmotionItem::SetSelected(bool selected) {
    constexpr engine::Color pressed{0.5f, 0.5f, 0.5f, 1};
    // A pressed icon is drawn at 86 * 1.5 = 129, which is larger than the cell, and at half
    // brightness.
    _iconImage.SetScale(selected ? 1.5f : 1);
    _iconImage.SetColor(selected ? pressed : engine::Color::White());
}

} // namespace game
