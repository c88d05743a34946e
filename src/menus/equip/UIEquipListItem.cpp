/*
 * Shows an item of the equipment list as a tile with two marks on top, one for its wearer and one
 * for its lock. Setting a row overwrites the tile and both marks, so the same object can be given
 * another row; the selection frame isn't touched by this and has to be set separately.
 */
#include "menus/equip/UIEquipListItem.h"

#include "data/player/item/UniqueItemData.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {
namespace {

constexpr engine::Color playerWearsColor = engine::Color32(71, 175, 191, 255),
                        partnerWearsColor = engine::Color32(220, 166, 61, 255);

} // namespace

UIEquipListItem::UIEquipListItem(engine::RectTransform& parent, UIResourceManager& icons,
                                 const StatusMenuContext& context)
    : LegacyUITableViewItemBase(parent),
      _tile(*rectTransform, {.size = 120, .iconSize = 110, .selectionSize = 127, .level = {-35, -15}, .firstStar = -20},
            icons, context),
      _equipImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::ClipRect, *rectTransform,
                                               {390, 270, 32, 32}, *context.fieldContext.uiCreator)),
      _itemLockedImage(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator) {
    SetSize(Width, Height);
    _equipImage.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    _equipImage.SetSize(32, 32);
    _equipImage.SetPosition(18, -18);
    _itemLockedImage.SetParent(*rectTransform);
    _itemLockedImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _itemLockedImage.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    _itemLockedImage.SetSize(56, 56);
    _itemLockedImage.SetPosition(-24, 22);
    // The lock's sprite is chosen once here; afterwards SetItemLocked just shows or hides it.
    LegacyUIUtil::SetItemLockedIcon(true, _itemLockedImage);
}

// The row must hold an item, since its lock status is read without a check. Missing master data is
// allowed and gives the look of an empty slot.
void UIEquipListItem::SetData(const UIEquipListItemData& row) {
    using Player = UIEquipListItemData::EquipPlayerType;
    _tile.SetItem(row.uniqueData.get(), row.masterData);
    SetItemLocked(row.uniqueData->locked);
    _equipImage.SetActive(row.equipPlayer != Player::None);
    // Relies on the order of the enum: values before YomeMain get the player's colour, YomeMain
    // and later ones the partner's. The colour for None doesn't matter, as the mark is hidden
    // then.
    _equipImage.SetColor(row.equipPlayer < Player::YomeMain ? playerWearsColor : partnerWearsColor);
}

void UIEquipListItem::SetItemLocked(bool locked) { _itemLockedImage.SetActive(locked); }

} // namespace game
