/*
 * Turns an item and its master data into a finished tile. Background, stars and level change at
 * once, while the icon's picture may follow some frames later: the tile hands the master data to
 * its icon, which starts a load and stays hidden until the load is ready. The tile's per-frame
 * update drives that load, so it has to keep running while the tile is on screen.
 */
#include "menus/equip/UIEquipItemTile.h"

#include "character/runtime/Character.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using TileImage = LegacyUIRawImage::ImageType;

constexpr StatusMenuParts::Part emptyTile{424, 282, 20, 20, 9}, addMark{446, 282, 20, 20};

// Returns the sprite of the background for this element.
StatusMenuParts::Part GetElementTile(ElementalType element) {
    // The five backgrounds stand side by side in the sprite sheet, 112 wide and 114 apart, in
    // another order than the cases: Earth is second at x 114, Fire third at 228. An element
    // without a case gets the first, at x 0.
    switch (element) {
        case ElementalType::Fire:
            return {228, 304, 112, 112};
        case ElementalType::Water:
            return {456, 304, 112, 112};
        case ElementalType::Earth:
            return {114, 304, 112, 112};
        case ElementalType::Wind:
            return {342, 304, 112, 112};
        default:
            return {0, 304, 112, 112};
    }
}

} // namespace

UIEquipItemIcon::UIEquipItemIcon(TileImage type, engine::RectTransform& parent, float size, UIResourceManager& icons,
                                 const StatusMenuContext& context)
    : image(type, *context.fieldContext.uiCreator), _context(context), _loadingResource(icons) {
    image.SetParent(parent);
    image.SetSize(size, size);
    image.SetActive(false);
}

void UIEquipItemIcon::Show(const ItemData* master) {
    // The old picture goes first, so a reused tile doesn't show the previous item while the new
    // one loads.
    image.SetActive(false);
    // Null clears the flag as well, so Update can't bring back the picture of an earlier load.
    _isLoading = master;
    if (!master)
        return;
    // The gender is read at this moment; after a switch of character, Show has to be called again
    // to get a matching icon.
    _loadingResource.LoadEquipItemIcon(*master, _context.currentCharacter->GetGender());
    ShowLoaded();
}

void UIEquipItemIcon::Update() {
    if (!_isLoading)
        return;
    _loadingResource.Update(); // loads the image lazily, so that tiles skipped by scrolling load nothing
    ShowLoaded();
}

void UIEquipItemIcon::ShowLoaded() {
    if (!_loadingResource.IsReady())
        return;
    // Loading ends here even without a picture: a null one leaves the icon hidden and isn't tried
    // again until the next Show.
    _isLoading = false;
    const auto picture = _loadingResource.GetImage();
    image.SetImage(picture);
    image.SetActive(picture != nullptr);
}

UIEquipItemTile::UIEquipItemTile(engine::RectTransform& parent, const Layout& layout, UIResourceManager& icons,
                                 const StatusMenuContext& context)
    : _context(context),
      _firstStar(layout.firstStar),
      _starShift(layout.starShift),
      _baseImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, emptyTile,
                                              *context.fieldContext.uiCreator)),
      _addIconImage(
          StatusMenuParts::CreateImage(TileImage::ClipRect, parent, addMark, *context.fieldContext.uiCreator)),
      _icon(TileImage::ClipRect, parent, layout.iconSize, icons, context),
      _rarity(parent, *context.fieldContext.uiCreator),
      _lvBaseImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, StatusMenuParts::Panel,
                                                *context.fieldContext.uiCreator)),
      _selectedImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, StatusMenuParts::Selection,
                                                  *context.fieldContext.uiCreator)),
      _lvText(
          StatusMenuParts::CreateText(_lvBaseImage.GetRectTransform(),
                                      {.size = {54, 18}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 16},
                                      *context.fieldContext.uiCreator, true)) {
    _baseImage.SetSize(layout.size, layout.size);
    _addIconImage.SetSize(20, 20);
    _addIconImage.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
    _rarity.SetAnchor(RectTransformAnchor::Bottom);
    _lvBaseImage.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _lvBaseImage.SetSize(60, 18);
    _lvBaseImage.SetPosition(layout.level.x, layout.level.y);
    _lvBaseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _lvBaseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _selectedImage.SetSize(layout.selectionSize, layout.selectionSize);
    _selectedImage.SetColor(UIGlobal::IMAGE_COLOR_ORANGE);
    SetSelected(false);
    SetItem(nullptr, nullptr);
}

void UIEquipItemTile::SetItem(const UniqueItemData* item, const ItemData* master) {
    const bool isEmpty = !item || !master;
    StatusMenuParts::SetPart(_baseImage, isEmpty ? emptyTile : GetElementTile(master->elementalType));
    // Colour and opacity are set in both cases, because the same tile can change between empty and
    // filled.
    _baseImage.SetColor(isEmpty ? UIGlobal::IMAGE_COLOR_WHITE : engine::Color::White());
    _baseImage.SetAlphaColor(isEmpty ? UIGlobal::ALPHA_25 : UIGlobal::ALPHA_100);
    _addIconImage.SetActive(isEmpty);
    const std::int32_t stars = isEmpty ? 0 : master->rareRank;
    _rarity.SetAwaken(isEmpty ? ItemAwakenType::None : master->awakenType);
    _rarity.SetRareRank(stars);
    // Moves the row left as it grows: with a first star at 0 and a shift of 8, three stars give 0
    // - 8 * 2 = -16. With a shift of 0, the row stays at the first star's position.
    _rarity.SetPosition(_firstStar - _starShift * static_cast<float>(stars - 1), 18);
    // An item whose equipLevelupId is 0 has no level to show, so its level is hidden as for an
    // empty slot.
    SetLevel(isEmpty || master->equipLevelupId == 0 ? nullptr : item);
    _icon.Show(isEmpty ? nullptr : master);
}

void UIEquipItemTile::SetLevel(const UniqueItemData* item) {
    _lvBaseImage.SetActive(item);
    if (item)
        _lvText->SetText(TextUtil::Replace(_context.GetText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_LEVEL),
                                           std::to_string(item->buildup)));
}

} // namespace game
