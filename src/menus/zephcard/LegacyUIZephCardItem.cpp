/*
 * Implements a row of the card list with the element, rarity and name of a card and a button that
 * depends on the list's mode. The constructor places the fixed parts, and SetData fills them for
 * one card and then lets ShowButton choose the button from the mode, the card's place in the deck
 * and the state of the edited deck. GetPushedButtonType tells the list which part of the row an
 * event hit.
 */
#include "menus/zephcard/LegacyUIZephCardItem.h"

#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto cardRowCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;

// The row's plate and its selection frame differ only in x, their place in the texture. The
// borders of 24 leave a middle of 56 - 2 * 24 = 8, which is stretched, so the corners keep their
// shape at the size of the row.
ImageLayout MakeCardRowFrame(std::int32_t x) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {LegacyUIZephCardItem::Width, LegacyUIZephCardItem::Height}};
}

} // namespace

LegacyUIZephCardItem::LegacyUIZephCardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                           const ZephCardMenuContext& context, const ZephCardListMode& mode)
    : LegacyUITableViewItemBase(parent),
      _context(context),
      _mode(mode),
      _baseImage(*rectTransform, MakeCardRowFrame(512), uiCreator),
      _button(*rectTransform, uiCreator, -76, Height / 2),
      _rarity(*rectTransform, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = LegacyUIRawImage::ImageType::ClipRect,
                           .slot = UIPreset::GetLocalizeTexture(),
                           .part = {0, 432, 32, 32},
                           .anchor = cardRowCorner,
                           .position = {80, -32},
                           .size = {32, 32}},
                          uiCreator),
      _selectedImage(*rectTransform, MakeCardRowFrame(736), uiCreator),
      _cardName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {240, 0},
                                            .size = {264, 22},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})) {
    _rarity.SetAwaken({});
    _rarity.SetAnchor(cardRowCorner);
    _rarity.SetPosition(120, -16);
    _button.CenterText();
    SetSize(Width, Height);
}

void LegacyUIZephCardItem::SetData(const LegacyUIZephCardItemData& data) {
    // The status must be present. Unlike a deck slot, a row can't be empty, and reading an empty
    // optional is undefined.
    const ZephCardStatusData& card = *data.status;
    // The element values count from 1 and the icons are 32 wide, so the value 1 starts at x = 0
    // and the value 2 at x = 32.
    _elementalIconImage.SetUVPixel((static_cast<std::int32_t>(card.elementalType) - 1) * 32, 432, 32, 32);
    _rarity.SetRareRank(card.rareRank);
    // Set in both directions, so a reused row loses the frame of the card it showed before.
    _selectedImage.SetActive(data.selected);
    _cardName->SetText(card.name);
    // Measures the text just set, so it must come after SetText.
    CustomTextExtension::FitScaleByTextWidth(*_cardName);
    ShowButton(data.isSet);
}

void LegacyUIZephCardItem::ShowButton(bool isSet) {
    const Message& texts = _context.fieldContext->messageResource->zephCardMessage;
    // The order of the cases matters. In Info mode the deck plays no part. A card that is already
    // set is checked before the deck, or a complete deck would offer no way to take it out. Only a
    // card outside a complete deck gets no button.
    if (_mode == ZephCardListMode::Info)
        _button.Show(texts.GetMessage(ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_BUTTON_INFO));
    else if (isSet)
        _button.Show(texts.GetMessage(ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_BUTTON_UNSET), true);
    else if (!_context.editingDeck.IsCompleted())
        _button.Show(texts.GetMessage(ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_BUTTON_SET));
    else
        _button.Hide();
}

LegacyUIZephCardItem::PushedButtonType LegacyUIZephCardItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The button has priority in both modes. The rest of the row reacts only in Edit mode; in Info
    // mode it gives None.
    return _button.IsPushed(event)           ? PushedButtonType::Use
           : _mode == ZephCardListMode::Edit ? PushedButtonType::Base
                                             : PushedButtonType::None;
}

} // namespace game
