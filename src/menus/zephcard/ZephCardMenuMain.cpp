/*
 * Runs the card menu, which has a page for viewing owned cards and a page for editing the deck.
 * Start requests whatever the inventory lacks, and IsReady holds until the data and resources are
 * there. Taps in either list end up in OnPointerUpCardList, which changes only
 * _context.editingDeck, a working copy. Leaving the deck page checks that copy and sends it to the
 * server, and the stored deck is replaced only when the reply confirms it.
 */
#include "menus/zephcard/ZephCardMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/zephcard/LegacyUIZephCardDeckList.h"
#include "menus/zephcard/LegacyUIZephCardInformation.h"
#include "menus/zephcard/LegacyUIZephCardItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

namespace game {
namespace {

using CardMenuNo = ZephCardMsgNo;

// Shared by the card list, the deck and the information panel. The background has a canvas of its
// own.
UICanvas& GetCardMenuCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

ZephCardMenuMain::ZephCardMenuMain() = default;
ZephCardMenuMain::~ZephCardMenuMain() {
    Destroy();
    // The background is made in Start, not in CreateWidgets, so DestroyWidgets doesn't cover it.
    // It is null if Start never ran.
    if (_bgImage)
        _bgImage->Destroy();
}

const std::string& ZephCardMenuMain::GetText(std::int32_t number) const {
    // Uses _context, not GetFieldContext, because Start needs texts before it calls Open.
    return _context.fieldContext->messageResource->zephCardMessage.GetMessage(number);
}

// Lifecycle

void ZephCardMenuMain::Start(const FieldContext& fieldContext) {
    // Filled first, since GetText below and IsReady later read it.
    _context.fieldContext = &fieldContext;
    _context.userData = fieldContext.userData;
    _context.master = fieldContext.masterDatas;
    _bgImage = std::make_unique<LegacyUIFullScreenMenuBG>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW), *fieldContext.uiCreator);
    _resource.LoadOnlyCardResource();
    _commonResourceCache.Load();
    const ZephCardInventory& cards = fieldContext.userData->ZephCardInventroy;
    // Each part is requested only if it isn't cached, so reopening the menu with both cached sends
    // nothing.
    if (!cards.IsCachedHaveCardID())
        fieldContext.sendBuffer->SendZephCardBattleReceiveCardListReq();
    if (!cards.IsCachedDeckData())
        fieldContext.sendBuffer->SendZephCardBattleReceiveCardDeckReq();
    AddButton(static_cast<std::int32_t>(MenuType::ZephCardList), SideMenuIcon::General,
              GetText(CardMenuNo::ZEPH_CARD_MENU_SIDE_PANEL_CARD_LIST));
    AddButton(static_cast<std::int32_t>(MenuType::EditDeck), SideMenuIcon::General,
              GetText(CardMenuNo::ZEPH_CARD_MENU_SIDE_PANEL_DECK_EDIT));
    Open(fieldContext);
}

bool ZephCardMenuMain::IsReady() {
    const ZephCardInventory& cards = _context.userData->ZephCardInventroy;
    // CreateWidgets needs all of this: the card list is built from the owned cards, and
    // GetCurrentDeck reads the stored decks.
    return _resource.IsLoadEnd() && _commonResourceCache.IsLoadEnd() && cards.IsCachedHaveCardID() &&
           cards.IsCachedDeckData();
}

void ZephCardMenuMain::OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event) {
    using Code = ZephCardBattleOperationCode;
    const ZephCardInventory& cards = _context.userData->ZephCardInventroy;
    // For the two receive operations, a reply that leaves its part uncached counts as a failure.
    // If the part is cached, nothing is done here, because IsReady sees it.
    if (event.Operation == Code::UpdateCardDeck)
        OnRecvUpdateCardDeck(event);
    else if ((event.Operation == Code::ReceiveCardList && !cards.IsCachedHaveCardID()) ||
             (event.Operation == Code::ReceiveCardDeck && !cards.IsCachedDeckData()))
        Destroy(); // without cards or a deck, the menu can't open
}

void ZephCardMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const LegacyUICreator& creator = *context.uiCreator;
    // Must be copied before the card list is created, as the list's constructor marks its rows
    // from editingDeck.
    _context.editingDeck = GetCurrentDeck();
    _overlay.emplace(context, true);
    _commonResourceCache.CreateAlphaSplitMaterial(creator);
    const std::vector<ZephCardData>& cards = _context.master->masterZephCardData->records;
    // front() on an empty vector is undefined, so an empty card table gives a default status.
    _cardInformation = std::make_unique<LegacyUIZephCardInformation>(
        GetCardMenuCanvas(), creator, cards.empty() ? ZephCardStatusData() : ZephCardStatusData(cards.front()),
        _commonResourceCache);
    _deckList =
        std::make_unique<LegacyUIZephCardDeckList>(GetCardMenuCanvas(), creator, _context, _commonResourceCache);
    _deckList->onPointerUpCallback = [this](const auto& data) { OnPointerUpDeckList(data); };
    _cardList = std::make_unique<LegacyUIZephCardItemList>(GetCardMenuCanvas(), creator, _context);
    _cardList->onPointerUpCallback = [this](const auto& data, ZephCardListMode mode) {
        OnPointerUpCardList(data, mode);
    };
    SelectButton(static_cast<std::int32_t>(MenuType::ZephCardList));
    _cardList->StartOpenAnimation();
}

// Widgets

void ZephCardMenuMain::DestroyWidgets() {
    _overlay.reset();
    _cardList->Destroy();
    _cardInformation->Destroy();
    _deckList->Destroy();
}

void ZephCardMenuMain::LocateObjects() {
    _bgImage->LocateObjects();
    _cardList->LocateObject();
    _cardInformation->LocateObject();
    _deckList->LocateObject();
}

void ZephCardMenuMain::UpdateMenu() {
    _overlay->Update();
    _cardList->Update();
    _cardInformation->Update();
    _deckList->Update();
}

void ZephCardMenuMain::SetWidgetsEnabled(bool enabled) {
    if (!_cardList) // SidePanelMenu can call this before CreateWidgets
        return;
    _deckList->SetEnableControl(enabled);
    _cardList->SetEnableControl(enabled);
}

void ZephCardMenuMain::StartCloseAnimation() {
    _bgImage->StartCloseAnimation();
    // The card list is used on both pages, so it is closed without a check. The other two depend
    // on the page and the selection.
    _cardList->StartCloseAnimation();
    if (_cardInformation->IsOpen())
        _cardInformation->StartCloseAnimation();
    if (_deckList->IsOpen())
        _deckList->StartCloseAnimation();
}

bool ZephCardMenuMain::IsAnimation() const {
    return _cardList->IsAnimation() || _cardInformation->IsAnimation() || _deckList->IsAnimation();
}

void ZephCardMenuMain::UpdateClosing() { _bgImage->UpdateAnimation(); }

// Selecting pages

void ZephCardMenuMain::OnPushedButton(std::int32_t tag) {
    if (!IsOpen())
        return;
    if (tag == static_cast<std::int32_t>(MenuType::EditDeck)) {
        // Pressing the button of the page already shown does nothing, on either page.
        if (!_deckList->IsOpen())
            ShowDeck();
    } else if (_deckList->IsOpen() && CheckDeck()) {
        // The page changes at once, without waiting for the server's reply. SendDeck does nothing
        // if the deck is unchanged.
        ShowCardList();
        SendDeck(MenuType::ZephCardList);
    }
}

void ZephCardMenuMain::ShowDeck() {
    if (_cardInformation->IsOpen())
        _cardInformation->StartCloseAnimation();
    _deckList->SetData(_context.editingDeck);
    _deckList->StartOpenAnimation();
    _cardList->SetListMode(ZephCardListMode::Edit);
    // Also clears the selection, which matches the information panel closed above.
    _cardList->SetEditingDeckData(_context.editingDeck);
    SelectButton(static_cast<std::int32_t>(MenuType::EditDeck));
}

void ZephCardMenuMain::ShowCardList() {
    _deckList->StartCloseAnimation();
    _cardList->SetListMode(ZephCardListMode::Info);
    _cardList->SetEditingDeckData(_context.editingDeck);
    SelectButton(static_cast<std::int32_t>(MenuType::ZephCardList));
}

void ZephCardMenuMain::OnPointerUpCardList(const LegacyUIZephCardItemData& data, ZephCardListMode mode) {
    const ZephCardStatusData& card = *data.status;
    if (mode == ZephCardListMode::Edit) {
        // Called for every tap in Edit mode, even when only the selection changed. The return
        // value tells whether the slots must be filled again.
        if (data.isSet ? _context.editingDeck.Add(card.cardId) : _context.editingDeck.Remove(card.cardId))
            _deckList->SetData(_context.editingDeck);
        return _deckList->SetStatus(data.selected ? &card : nullptr);
    }
    if (!data.selected)
        return _cardInformation->StartCloseAnimation();
    // If the panel is already open, only its content changes, without a new opening animation.
    _cardInformation->SetZephCardStatusData(card);
    if (!_cardInformation->IsOpen())
        _cardInformation->StartOpenAnimation();
}

void ZephCardMenuMain::OnPointerUpDeckList(const LegacyUIZephCardItemData& data) {
    // Played here because SelectItemByData skips Touch, which plays the sound for taps in the card
    // list. The selection then comes back through OnPointerUpCardList, which updates the deck's
    // status display.
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _cardList->SelectItemByData(data);
}

// Deck

ZephCardDeck& ZephCardMenuMain::GetCurrentDeck() const {
    // Refers to the deck in the inventory itself, so writing through it changes the stored deck.
    // currentDeckIndex must be a valid index into Decks.
    return _context.userData->ZephCardInventroy.Decks[static_cast<std::size_t>(_context.currentDeckIndex)];
}

bool ZephCardMenuMain::CheckDeck() {
    // Accept an unchanged deck, as players with too few cards couldn't leave otherwise.
    if (_context.editingDeck.IsEqual(GetCurrentDeck()))
        return true;
    // An incomplete deck is reported before its cost is looked at. A total equal to
    // ZephCardMaxCostInDeck still passes, and only a higher one is rejected.
    if (!_context.editingDeck.IsCompleted())
        _overlay->ShowPopupOk(GetText(CardMenuNo::ZEPH_CARD_MENU_CONFIRM_DECK_NOT_COMPLETED_TITLE),
                              GetText(CardMenuNo::ZEPH_CARD_MENU_CONFIRM_DECK_NOT_COMPLETED_MESSAGE));
    else if (_context.editingDeck.GetTotalCost(*_context.master->masterZephCardData) >
             LegacyUIZephCardDeckList::ZephCardMaxCostInDeck)
        ShowCostLimitMessage();
    else
        return true;
    return false;
}

void ZephCardMenuMain::ShowCostLimitMessage() {
    _overlay->ShowPopupOk(GetText(CardMenuNo::ZEPH_CARD_MENU_CONFIRM_DECK_COST_OVER_TITLE),
                          GetText(CardMenuNo::ZEPH_CARD_MENU_CONFIRM_DECK_COST_OVER_MESSAGE));
}

bool ZephCardMenuMain::SendDeck(MenuType nextMenuType) {
    const ZephCardDeck& deck = _context.editingDeck;
    // False means that nothing was sent and no reply will come.
    if (deck.IsEqual(GetCurrentDeck()))
        return false;
    GetFieldContext().sendBuffer->SendZephCardBattleUpdateCardDeckReq({deck.cardIds.begin(), deck.cardIds.end()},
                                                                      _context.currentDeckIndex);
    // Kept for OnRecvUpdateCardDeck, which closes the menu after a successful update only if this
    // is Back.
    _nextMenuType = nextMenuType;
    _overlay->StartConnection();
    return true;
}

void ZephCardMenuMain::OnRecvUpdateCardDeck(const ZephCardBattleEvent& event) {
    // Only a reply to a request in progress counts. The overlay doesn't exist before CreateWidgets
    // or after DestroyWidgets.
    if (!_overlay || !_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    // The menu stays open with editingDeck untouched, so the player can still correct the deck.
    if (event.Result == ZephCardBattleResult::DeckCostOver)
        return ShowCostLimitMessage();
    // Decks must be checked for entries before element 0 is read. If currentDeckIndex is 0 and the
    // reply holds number 1, the deck doesn't count as stored and the menu closes.
    const bool isStored = event.Result == ZephCardBattleResult::Success && !event.Decks.empty() &&
                          event.Decks[0].number == _context.currentDeckIndex;
    // Until this point the stored deck keeps its old cards, so CheckDeck and SendDeck still see
    // the edit as a change.
    if (isStored)
        GetCurrentDeck().FromPacket(event.Decks[0]);
    if (!isStored || _nextMenuType == MenuType::Back)
        Close();
}

} // namespace game
