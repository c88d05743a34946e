/*
 * Shows the deck being edited as a strip of slots, with its card count and total cost, and above
 * it the details of one card. SetData turns the card IDs into slots, and a tap on a filled slot
 * goes to the owner through onPointerUpCallback; this class does not select the card itself. The
 * owner passes the card to SetStatus, which sets the texts and starts loading the images, and
 * Update shows these once they are ready. The count and cost are read from the context's deck, so
 * that deck must be changed before SetData or SetStatus is called.
 */
#include "menus/zephcard/LegacyUIZephCardDeckList.h"

#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using DeckNumber = ZephCardMsgNo;
using DeckAnchor = RectTransformAnchor;

// Also tells CreateText which texts are left-aligned, so a centred text must not use this anchor.
constexpr DeckAnchor deckCorner = DeckAnchor::Top | DeckAnchor::Left;

// One half of the background below the cards; the other half mirrors it.
ImageLayout MakeDeckPlate(bool isRight) {
    // The right half has a negative width, which mirrors it: it starts at 672 + 280 = 952 and runs
    // back to 672. The halves are 267.5 wide but only 267 apart, so they overlap by 0.5 and leave
    // no gap in the middle.
    return {.type = LegacyUIRawImage::ImageType::ClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = isRight ? std::array{952, 512, -280, 134} : std::array{672, 512, 280, 134},
            .anchor = DeckAnchor::Bottom,
            .position = {isRight ? 133.5f : -133.5f, 74},
            .size = {267.5f, 134}};
}

// Shared by the back, the picture and the frame, so that they lie exactly on each other.
ImageLayout MakeShownCard() { return {.position = {-132, 154}, .size = {112, 172}}; }

} // namespace

LegacyUIZephCardDeckList::LegacyUIZephCardDeckList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                   const ZephCardMenuContext& context,
                                                   const ZephCardCommonUIResourceCache& commonResources)
    : _context(context),
      _commonResources(commonResources),
      _animObject(uiCanvas, "ZephCardDeck", 0, uiCreator),
      _bandImage(
          _animObject.GetTransform(),
          {.position = {0, -140}, .size = {LegacyUIInformationWindow::Width, 272}, .color = engine::Color::Black()},
          uiCreator),
      _deckBaseImages{LegacyUIRawImage(_animObject.GetTransform(), MakeDeckPlate(false), uiCreator),
                      LegacyUIRawImage(_animObject.GetTransform(), MakeDeckPlate(true), uiCreator)},
      _scrollArea(_animObject.GetTransform(), "ScrollArea"),
      _cardImages{LegacyUIRawImage(_animObject.GetTransform(), MakeShownCard(), uiCreator),
                  LegacyUIRawImage(_animObject.GetTransform(), MakeShownCard(), uiCreator),
                  LegacyUIRawImage(_animObject.GetTransform(), MakeShownCard(), uiCreator)},
      _cardRarity(_animObject.GetTransform(), uiCreator) {
    _animObject.frame.ShowFrameOnly();
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Horizontal, LegacyUIZephCardDeckItem::Width,
                                       LegacyUIZephCardDeckItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    // The area is 544 wide and holds four items of 136. When it is scrolled by part of an item,
    // five are visible, so six items leave one to spare.
    _scrollArea.CreateMenuItems(ZephCardMaxCountInDeck + 1, [&] {
        return std::make_unique<LegacyUIZephCardDeckItem>(_scrollArea.GetContentRectTransform(), uiCreator,
                                                          commonResources);
    });
    _scrollArea.SetArrowOffset(-20); // keeps the arrows within the panel
    _scrollArea.SetPosition(0, -40);
    // The back is the same for all cards and is set once; ShowCard changes only the other two
    // images.
    _cardImages[0].SetImage(commonResources.GetZephCardBackResource());
    ZephCardPictures::ShowWhole(_cardImages[0]);
    _cardRarity.SetAwaken({});
    _cardRarity.SetPosition(-180, 220);
    _cardName = CreateText(uiCreator, DeckAnchor::Top, {0, -18});
    for (std::size_t i = 0; i < _cardTexts.size(); ++i) {
        const bool isValue = i < 4;
        const auto line = static_cast<float>(isValue ? i : i - 4);
        _cardTexts[i] = CreateText(uiCreator, deckCorner, {isValue ? 224.f : 352.f, -72 - 32 * line});
    }
    _cardCount = CreateText(uiCreator, DeckAnchor::Bottom, {0, 100});
    _totalCost = CreateText(uiCreator, DeckAnchor::Bottom, {0, 36});
    // Lets the window drive UpdateLoopAnimation, which passes the time on to the scroll area.
    _animObject.SetLoopObject(this);
    // Must come last, because it writes to and hides the texts and images created above. It also
    // reads the edited deck and the master data, which therefore have to be available on
    // construction.
    SetStatus(nullptr);
}

engine::Ref<CustomText> LegacyUIZephCardDeckList::CreateText(const LegacyUICreator& uiCreator,
                                                             RectTransformAnchor anchor, engine::Vector2 position) {
    // The pivot follows the alignment: for a left-aligned text the position is its left edge, for
    // a centred one its middle.
    const bool isCentred = anchor != deckCorner;
    return CustomTextExtension::Place(
        uiCreator.CreateText(), _animObject.GetTransform(),
        {.anchor = anchor,
         .position = position,
         .size = {isCentred ? 240.f : 170.f, 22},
         .pivot = {isCentred ? 0.5f : 0, 0.5f},
         .alignment = isCentred ? engine::TextAnchor::MiddleCenter : engine::TextAnchor::MiddleLeft,
         .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
}

void LegacyUIZephCardDeckList::Destroy() {
    for (LegacyUIRawImage& image : _cardImages) // removing the textures releases their materials
        image.SetImageAndAlpha(nullptr, nullptr);
    // The scroll area was built on the window's transform, so it is destroyed before the window.
    _scrollArea.Destroy();
    _animObject.Destroy();
}

std::string LegacyUIZephCardDeckList::GetText(std::int32_t number, const std::string& word) const {
    return TextUtil::Replace(_context.fieldContext->messageResource->zephCardMessage.GetMessage(number), word);
}

std::string LegacyUIZephCardDeckList::GetElementalTypeName(ZephCardElementalType type) const {
    // One less than the first message, since the elements count from 1: the value 1 gives the fire
    // message. The messages must keep the order of the enum.
    constexpr std::int32_t first = DeckNumber::ZEPH_CARD_ELEMENTAL_TYPE_FIRE - 1;
    // None has no message, and All has its own, so neither goes through the sum below.
    return type == ZephCardElementalType::None  ? ""
           : type == ZephCardElementalType::All ? GetText(DeckNumber::ZEPH_CARD_ELEMENTAL_TYPE_ALL)
                                                : GetText(first + static_cast<std::int32_t>(type));
}

std::string LegacyUIZephCardDeckList::GetRaceTypeName(ZephCardRaceType type) const {
    constexpr std::int32_t first = DeckNumber::ZEPH_CARD_RACE_TYPE_HUMAN - 1;
    return type == ZephCardRaceType::None ? "" : GetText(first + static_cast<std::int32_t>(type));
}

// Deck

void LegacyUIZephCardDeckList::SetData(const ZephCardDeck& deck) {
    _scrollArea.ClearData();
    for (const std::int32_t id : deck.cardIds) {
        LegacyUIZephCardItemData place;
        // The count before adding is the index of the new slot, 0 for the first one.
        place.allIndex = _scrollArea.GetDataCount();
        // An ID without master data still gets a slot, but without a status: it is drawn empty and
        // ignores taps. Skipping it would shift the slots after it.
        if (const ZephCardData* const card = _context.master->masterZephCardData->GetById(id))
            place.status.emplace(*card);
        _scrollArea.AddData(std::move(place));
    }
    _scrollArea.InitListHorizontal();
    ApplyDeckInfo();
}

void LegacyUIZephCardDeckList::ApplyDeckInfo() {
    // Not the deck passed to SetData. Reading it from the context lets SetStatus refresh the
    // numbers too.
    const ZephCardDeck& deck = _context.editingDeck;
    const std::int32_t cost = deck.GetTotalCost(*_context.master->masterZephCardData);
    const auto show = [](CustomText& label, const std::string& text, bool isGood) {
        label.SetText(text);
        label.SetColor(isGood ? UIGlobal::IMAGE_COLOR_WHITE : UIGlobal::IMAGE_COLOR_RED);
    };
    // The count is red until the deck is complete. The cost is red only above the limit: 13 is
    // still white, 14 is red.
    show(*_cardCount, TextUtil::CommonFraction(deck.GetCount(), ZephCardMaxCountInDeck), deck.IsCompleted());
    show(*_totalCost,
         GetText(DeckNumber::ZEPH_CARD_MENU_DECK_LIST_TOTAL_RARITY,
                 TextUtil::CommonFraction(cost, ZephCardMaxCostInDeck)),
         cost <= ZephCardMaxCostInDeck);
}

void LegacyUIZephCardDeckList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIZephCardDeckItem& place = _scrollArea.GetItem(showIndex);
    // There can be more items than slots. With five slots, the item for index 5 has no data and is
    // switched off.
    const bool hasData = allIndex < _scrollArea.GetDataCount();
    place.SetActive(hasData);
    if (hasData)
        place.SetData(_scrollArea.GetData(allIndex), _uiResourceManager);
}

void LegacyUIZephCardDeckList::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    const LegacyUIZephCardDeckItem* const place = _scrollArea.FindItem(event);
    if (!place)
        return;
    // The copy keeps the argument valid if the callback refills the list, for example through
    // SetData.
    if (const LegacyUIZephCardItemData data = _scrollArea.GetData(place->allIndex); data.status)
        onPointerUpCallback(data);
}

void LegacyUIZephCardDeckList::Update() {
    _scrollArea.Update();
    // Each item loads its own picture, so each one has to be asked in every frame.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).UpdateIcon();
    if (_pictures.IsReady())
        ShowCard();
}

// Card details

void LegacyUIZephCardDeckList::SetStatus(const ZephCardStatusData* status) {
    // Comes before the early returns, so the numbers are refreshed even if the displayed card
    // stays the same.
    ApplyDeckInfo();
    if (!status) {
        // Cancels a pending display; otherwise Update would bring the details back once the images
        // are loaded.
        _pictures = {};
        // Resets the ID as well, so that selecting the same card again isn't taken for a
        // repetition below.
        _status = {};
        return SetActiveText(false);
    }
    // Without this, passing the same card again would start loading its images anew.
    if (status->cardId == _status.cardId)
        return;
    _status = *status;
    _pictures = {_status, _uiResourceManager};
    // The texts change here at once, while the images and the rarity follow in ShowCard. If no
    // card was shown before, the texts stay hidden until then.
    _cardName->SetText(_status.name);
    // In the order of the four messages and of the first four texts; the loop uses one index for
    // all three.
    const std::int32_t values[] = {_status.fire, _status.water, _status.earth, _status.wind};
    for (std::int32_t i = 0; i < 4; ++i)
        _cardTexts[static_cast<std::size_t>(i)]->SetText(
            GetText(DeckNumber::ZEPH_CARD_MENU_DECK_LIST_FIRE + i, std::to_string(values[i])));
    _cardTexts[4]->SetText(
        GetText(DeckNumber::ZEPH_CARD_MENU_DECK_LIST_ELEMENTAL_TYPE, GetElementalTypeName(_status.elementalType)));
    _cardTexts[5]->SetText(GetText(DeckNumber::ZEPH_CARD_MENU_DECK_LIST_RACE_TYPE, GetRaceTypeName(_status.raceType)));
    _cardTexts[6]->SetText(GetText(DeckNumber::ZEPH_CARD_MENU_DECK_LIST_RARITY, std::to_string(_status.rareRank)));
}

// Shows the card once its images are loaded. Until then, the previous card stays visible.
void LegacyUIZephCardDeckList::ShowCard() {
    _pictures.ShowPicture(_cardImages[1]);
    _pictures.ShowFrame(_cardImages[2], _commonResources.GetZephCardFrameAlphaResource());
    // Makes this run once per card, as Update calls it whenever the pictures are ready.
    _pictures = {};
    SetActiveText(true);
}

void LegacyUIZephCardDeckList::SetActiveText(bool active) {
    for (LegacyUIRawImage& image : _cardImages)
        image.SetActive(active);
    // The rarity isn't switched off like the rest but set to rank 0. When shown, it takes the rank
    // from _status, which must be set by then.
    _cardRarity.SetRareRank(active ? _status.rareRank : 0);
    _cardName->SetActive(active);
    for (const auto& text : _cardTexts)
        text->SetActive(active);
}

} // namespace game
