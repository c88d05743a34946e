/*
 * Builds one button from a background, a cursor frame and a centred label, then lets its owner
 * change each aspect separately. The constructor does the layout once, and SetData stores an entry
 * and shows its text. SetData leaves the background and the frame alone, so an owner that gives
 * the button another entry must also set its selection and cursor.
 */
#include "ui/menuwidgets/sortfilter/LegacyUIFilterButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIFilterButton::LegacyUIFilterButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _image(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _selectedImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _text(uiCreator.CreateClipRectText()) {
    for (LegacyUIRawImage* const image : {&_image, &_selectedImage}) {
        image->SetParent(*rectTransform);
        image->SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    }
    _image.SetNinePatchBorder(24, 0, 24, 0);
    // The background is smaller than the 192 by 72 cell, which leaves gaps of 16 and 14 between
    // adjacent buttons.
    _image.SetSize(176, 58);
    _selectedImage.SetUVPixel(736, 88, 56, 56);
    _selectedImage.SetNinePatchBorder(24, 24, 24, 24);
    _selectedImage.SetSize(176, 54);
    _text->GetRectTransform().SetParent(rectTransform.Get(), false);
    _text->GetRectTransform().SetSizeDelta({132, 44});
    _text->SetAlignment(engine::TextAnchor::MiddleCenter);
    _text->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _text->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    SetSize(Width, Height);
    // This also gives the background its first texture rectangle, which nothing above sets.
    SetSelected(false);
    SetSelectCursor(false);
}

void LegacyUIFilterButton::SetData(const UIFilterButtonData& data) {
    itemData = data;
    SetActive(data.sortFilterType.type >= 0);
    _text->SetText(data.sortFilterType.text);
    // The fit depends on the label's current text, so it must follow SetText.
    CustomTextExtension::FitScaleByTextWidth(*_text);
}

void LegacyUIFilterButton::SetSelected(bool selected) { _image.SetUVPixel(selected ? 752 : 696, 144, 56, 56); }
void LegacyUIFilterButton::SetSelectCursor(bool show) { _selectedImage.SetActive(show); }

} // namespace game
