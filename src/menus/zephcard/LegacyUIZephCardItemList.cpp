/*
 * Shows one row per owned card and turns taps into selection and deck marks. Touch works out a
 * row's new state, and Select applies it, reports it through onPointerUpCallback and redraws. The
 * callback must be set before a row can be tapped, because calling an empty std::function throws.
 */
#include "menus/zephcard/LegacyUIZephCardItemList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"

namespace game {

LegacyUIZephCardItemList::LegacyUIZephCardItemList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                   const ZephCardMenuContext& context)
    : _window(uiCanvas, uiCreator, context, _mode) {
    _window.GetWindow().SetTitle(context.fieldContext->messageResource->zephCardMessage.GetMessage(
        ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_TITLE));
    std::vector<LegacyUIZephCardItemData> rows;
    // rows.size() is read before the push, so allIndex equals the row's position: the first owned
    // card gets 0, even if it is third in the table. Touch relies on this when it passes allIndex
    // to GetRow.
    for (const ZephCardData& card : context.master->masterZephCardData->records)
        if (context.userData->ZephCardInventroy.IsHave(card.id))
            rows.push_back({.allIndex = static_cast<std::int32_t>(rows.size()),
                            .status = ZephCardStatusData(card),
                            .isSet = context.editingDeck.Contains(card.id)});
    _window.SetRows(std::move(rows));
    _window.onChosen = [this](const LegacyUIZephCardItemData& row) { Touch(row.allIndex, false); };
    _window.onButton = [this](const LegacyUIZephCardItemData& row, std::int32_t button) {
        if (button == static_cast<std::int32_t>(LegacyUIZephCardItem::PushedButtonType::Use))
            Touch(row.allIndex, true);
    };
}

void LegacyUIZephCardItemList::Touch(std::int32_t index, bool isButton) {
    LegacyUIZephCardItemData& row = _window.GetRow(index);
    const bool changesDeck = isButton && _mode == ListMode::Edit;
    if (changesDeck)
        row.isSet = !row.isSet;
    // A deck change leaves the row selected, even when it removes the card. Any other tap toggles,
    // so tapping a selected row unselects it.
    const bool selected = changesDeck || !row.selected;
    SoundManager::PlaySE(selected ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    Select(index, selected);
}

void LegacyUIZephCardItemList::Select(std::int32_t index, bool selected) {
    for (std::int32_t i = 0; i < _window.GetRowCount(); ++i)
        _window.GetRow(i).selected = i == index && selected;
    // The callback must run before the refresh, since the menu changes the deck in it.
    onPointerUpCallback(_window.GetRow(index), _mode);
    _window.RefreshRows(); // the deck may have become full or not full, which affects all buttons
}

void LegacyUIZephCardItemList::SelectItemByData(const LegacyUIZephCardItemData& data) {
    const std::int32_t index =
        _window.FindRow([&](const LegacyUIZephCardItemData& row) { return row.status->cardId == data.status->cardId; });
    if (index < 0)
        return;
    _window.ScrollTo(index);
    // Unlike Touch, this doesn't toggle: a second call for the same card leaves it selected.
    Select(index, true);
}

void LegacyUIZephCardItemList::SetListMode(ListMode mode) {
    if (mode == _mode)
        return;
    _mode = mode;
    _window.RefreshRows();
}

void LegacyUIZephCardItemList::SetEditingDeckData(const ZephCardDeck& deck) {
    // Rewrites the marks without onPointerUpCallback, so the menu doesn't take them for edits.
    for (std::int32_t i = 0; i < _window.GetRowCount(); ++i) {
        LegacyUIZephCardItemData& row = _window.GetRow(i);
        row.selected = false;
        row.isSet = deck.Contains(row.status->cardId);
    }
    _window.RefreshRows();
}

} // namespace game
