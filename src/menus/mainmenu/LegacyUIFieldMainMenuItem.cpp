/*
 * Builds the button for an entry of the main menu and fills it with the entry's data. The
 * constructor sets up what is the same for all entries: the background, the positions and the
 * font. SetData then sets the title, the icon and the colours, and can be called again to show
 * another entry.
 */
#include "menus/mainmenu/LegacyUIFieldMainMenuItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

// Position of an icon, in pixels of its texture.
struct IconPart {
    // These defaults fit the icons of the shared texture, so most cases in GetIconPart just give a
    // position.
    std::int32_t slot = UIResource::IMPROVE_COMMON;
    std::int32_t x = 0, y = 0, size = 44;
    engine::Color color = UIGlobal::IMAGE_COLOR_BLACK_2;
};

IconPart GetIconPart(UIFieldMainMenuItemData::IconType type) {
    using Icon = UIFieldMainMenuItemData::IconType;
    switch (type) {
        case Icon::PresentBox:
            return {.x = 236, .y = 58};
        case Icon::RaidReward:
            // This icon comes from another texture, with its own size of 40 pixels and white in
            // place of the default colour.
            return {UIResource::COMMON_2, 240, 944, 40, engine::Color::White()};
        case Icon::TemporaryRewardBox:
            return {.x = 620, .y = 58};
        case Icon::General:
            return {.x = 322, .y = 150};
        default: // the icons of the other types are in a row, in the order of IconType
            // The icons are 46 pixels apart, so type 1 is at x = 0 and type 3 at x = 92. A new
            // type in the middle of the enum shifts the icons of those after it. None also ends up
            // here, but SetData hides its icon.
            return {.x = 46 * (static_cast<std::int32_t>(type) - 1), .y = 150};
    }
}

} // namespace

LegacyUIFieldMainMenuItem::LegacyUIFieldMainMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _iconImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _nameText(uiCreator.CreateClipRectText()) {
    _baseImage.SetParent(*rectTransform);
    _baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _baseImage.SetUVPixel(512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _baseImage.SetSize(232, 72);
    _iconImage.SetParent(*rectTransform);
    _iconImage.SetPosition(-80, 0);

    _nameText->GetRectTransform().SetParent(rectTransform.Get(), false);
    // The title can have two lines, which ListEntries joins with a line break.
    _nameText->GetRectTransform().SetSizeDelta({110, 44});
    _nameText->SetPosition(11, 0);
    _nameText->SetAlignment(engine::TextAnchor::MiddleCenter);
    _nameText->SetColor(UIPreset::GetNormalTextColor());
    _nameText->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    SetSize(Width, Height);
}

void LegacyUIFieldMainMenuItem::SetData(const UIFieldMainMenuItemData& data) {
    const IconPart part = GetIconPart(data.iconType);
    _nameText->SetText(data.title);
    _baseImage.SetColor(data.IsEnabled() ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
    _iconImage.SetActive(data.iconType != UIFieldMainMenuItemData::IconType::None);
    _iconImage.SetPart(part.slot, part.x, part.y, part.size, part.size);
    // The parts are 40 or 44 pixels large in their textures, and the fixed size shows them equally
    // large.
    _iconImage.SetSize(42, 42);
    _iconImage.SetColor(part.color);
}

} // namespace game
