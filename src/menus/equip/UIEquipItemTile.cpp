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
constexpr float tileStarDistance = 12;

// The picture's background in the sheet.
StatusMenuParts::Part GetElementTile(ElementalType element) {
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

UIEquipItemTile::UIEquipItemTile(engine::RectTransform& parent, float size, UIResourceManager& icons,
                                 const StatusMenuContext& context)
    : _context(context),
      _size(size),
      _baseImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, emptyTile,
                                              *context.fieldContext.uiCreator)),
      _addIconImage(
          StatusMenuParts::CreateImage(TileImage::ClipRect, parent, addMark, *context.fieldContext.uiCreator)),
      _iconImage(TileImage::ClipRect, *context.fieldContext.uiCreator),
      _rarity(parent, *context.fieldContext.uiCreator),
      _lvBaseImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, StatusMenuParts::Panel,
                                                *context.fieldContext.uiCreator)),
      _selectedImage(StatusMenuParts::CreateImage(TileImage::NinePatchClipRect, parent, StatusMenuParts::Selection,
                                                  *context.fieldContext.uiCreator)),
      _lvText(
          StatusMenuParts::CreateText(_lvBaseImage.GetRectTransform(),
                                      {.size = {54, 18}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 16},
                                      *context.fieldContext.uiCreator, true)),
      _loadingResource(icons) {
    constexpr float selectionMargin = 7;
    _baseImage.SetSize(size, size);
    _addIconImage.SetSize(20, 20);
    _addIconImage.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
    _iconImage.SetParent(parent);
    _iconImage.GetRectTransform().SetSiblingIndex(_addIconImage.GetRectTransform().GetSiblingIndex());
    _iconImage.SetSize(size - 10, size - 10);
    _lvBaseImage.SetSize(60, 18);
    _lvBaseImage.SetPosition(size / 2 - 32, size / 2 - 13);
    _lvBaseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _lvBaseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _selectedImage.SetSize(size + selectionMargin, size + selectionMargin);
    _selectedImage.SetColor(UIGlobal::IMAGE_COLOR_ORANGE);
    SetSelected(false);
    SetItem(nullptr, nullptr);
}

void UIEquipItemTile::SetItem(const UniqueItemData* item, const ItemData* master) {
    const bool isEmpty = !item || !master;
    StatusMenuParts::SetPart(_baseImage, isEmpty ? emptyTile : GetElementTile(master->elementalType));
    _baseImage.SetColor(isEmpty ? UIGlobal::IMAGE_COLOR_WHITE : engine::Color::White());
    _baseImage.SetAlphaColor(isEmpty ? UIGlobal::ALPHA_25 : UIGlobal::ALPHA_100);
    _addIconImage.SetActive(isEmpty);
    const std::int32_t stars = isEmpty ? 0 : master->rareRank;
    _rarity.SetAwaken(isEmpty ? ItemAwakenType::None : master->awakenType);
    _rarity.SetRareRank(stars);
    _rarity.SetPosition(-tileStarDistance / 2 * static_cast<float>(stars - 1), 14 - _size / 2);
    SetLevel(isEmpty || master->equipLevelupId == 0 ? nullptr : item);
    _iconImage.SetActive(false);
    _isLoading = !isEmpty;
    if (isEmpty)
        return;
    _loadingResource.LoadEquipItemIcon(*master, _context.currentCharacter->GetGender());
    ShowIcon();
}

void UIEquipItemTile::SetLevel(const UniqueItemData* item) {
    _lvBaseImage.SetActive(item);
    if (item)
        _lvText->SetText(TextUtil::Replace(_context.GetText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_LEVEL),
                                           std::to_string(item->buildup)));
}

void UIEquipItemTile::Update() {
    if (!_isLoading)
        return;
    _loadingResource.Update(); // begins here what isn't loaded, so that tiles that are scrolled past load nothing
    ShowIcon();
}

void UIEquipItemTile::ShowIcon() {
    if (!_loadingResource.IsReady())
        return;
    _isLoading = false;
    const auto image = _loadingResource.GetImage();
    _iconImage.SetImage(image);
    _iconImage.SetActive(image != nullptr);
}

} // namespace game
