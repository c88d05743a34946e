/*
 * Fills one slot of the deck strip with the picture and element of a card, or leaves it as an
 * empty plate. SetData starts loading the picture and hides the old one, and UpdateIcon, called
 * every frame, shows the new one when it is ready. Items are reused for other slots, so SetData
 * resets whatever the previous card left behind.
 */
#include "menus/zephcard/LegacyUIZephCardDeckItem.h"

#include "engine/canvas/RectTransform.h"
#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "menus/zephcard/ZephCardResources.h"
#include "ui/panel/UIPreset.h"

#include <utility>

namespace game {
namespace {

using DeckPlaceImage = LegacyUIRawImage::ImageType;

} // namespace

LegacyUIZephCardDeckItem::LegacyUIZephCardDeckItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                   const ZephCardCommonUIResourceCache& commonResources)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = DeckPlaceImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 600, Width, Height},
                  .size = {Width, Height}},
                 uiCreator),
      _iconImage(*rectTransform, {.type = DeckPlaceImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = DeckPlaceImage::ClipRect,
                           .anchor = RectTransformAnchor::Bottom,
                           .position = {0, 20},
                           .size = {32, 32}},
                          uiCreator) {
    _elementalIconImage.SetImage(commonResources.GetZephCardCommonResource());
    SetSize(Width, Height);
}

void LegacyUIZephCardDeckItem::SetData(const LegacyUIZephCardItemData& data, UIResourceManager& pictures) {
    // Set even for an empty slot, because the deck list uses it to find the data of a tapped item.
    allIndex = data.allIndex;
    _iconImage.SetActive(false);
    _elementalIconImage.SetActive(data.status.has_value());
    // Drops a load still in progress, so that the previous card's picture can't appear in this
    // slot later.
    _pictures = {};
    if (!data.status)
        return;
    // The icons lie side by side, 72 wide, in the order of the element values from 1: the value 1
    // starts at x = 0, the value 3 at x = 144.
    _elementalIconImage.SetUVPixel((static_cast<std::int32_t>(data.status->elementalType) - 1) * 72, 64, 72, 72);
    _pictures = {*data.status, pictures, false};
    UpdateIcon();
}

void LegacyUIZephCardDeckItem::UpdateIcon() {
    if (!_pictures.IsReady())
        return;
    // Empties the member, so the picture is shown once and not again in each frame. The temporary
    // lives until the end of the statement, long enough for ShowPicture.
    std::exchange(_pictures, {}).ShowPicture(_iconImage);
    _iconImage.SetActive(true);
}

} // namespace game
