/*
 * Takes the picked items from a yes/no question through a trade window to a chain of requests, one
 * batch at a time. The IDs are copied into _movedItems when the trade window opens, and
 * _divisionCount marks how far the server's answers have got. An answer either triggers the next
 * request or ends the connection. Outcomes add up over the batches and then become a queue of
 * popups, in which closing one opens the next.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/DresserMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/dresser/DresserMenuMain.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/DresserMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>

namespace game {

void DresserMenuMain::OnPointerDecision() {
    const ItemPickList::Items& items = _uiItemList->GetPicked();
    if (items.empty())
        return;
    _avatarPreview->TryClosePreview();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // One improved item among the picked ones is enough to change the wording for all of them. An
    // item with overLimit 0 and buildup 1 counts as unimproved.
    const bool isImproved =
        std::ranges::any_of(items, [](const auto& item) { return item->overLimit > 0 || item->buildup > 1; });
    _overlay->ShowPopupYesNo(GetText(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_CONFIRM),
                             GetText(isImproved ? DresserMsgNo::DRESSER_MENU_POPUP_MSG_CONFIRM_BUILDUP
                                                : DresserMsgNo::DRESSER_MENU_POPUP_MSG_CONFIRM),
                             [this] { ShowTrade(); });
}

void DresserMenuMain::ShowTrade() {
    TradeData lost;
    // The player may have declined an earlier trade window, which leaves its IDs here.
    _movedItems.clear();
    for (const auto& item : _uiItemList->GetPicked()) {
        _movedItems.push_back(item->uniqueId);
        // shown shares ownership of the new list element, so the writes below reach lost while the
        // inventory's own item stays untouched.
        const auto shown = lost.items.emplace_back(std::make_shared<UniqueItemData>());
        shown->itemId = item->itemId;
        shown->uniqueId = item->uniqueId;
        shown->overLimit = item->overLimit;
        shown->buildup = item->buildup;
        shown->stack = 1;
    }
    _overlay
        ->ShowTradeWindow(TradeType::None, {}, lost,
                          [this] {
                              // The totals cover a whole move, so they are reset here and not in
                              // SendItemDresserMoveReq, which runs once per batch.
                              _divisionCount = 0;
                              _successItemCount = 0;
                              _registeredItemList.clear();
                              _failureItemList.clear();
                              // This has to precede the answer, as OnRecvItemDresserMove ignores
                              // events while the overlay isn't connecting.
                              _overlay->StartConnection();
                              SendItemDresserMoveReq();
                          })
        .setTitle(GetText(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_CONFIRM));
}

void DresserMenuMain::SendItemDresserMoveReq() {
    // With 45 items, the requests start at 0, 20 and 40 and carry 20, 20 and 5 IDs. _divisionCount
    // must not exceed the number of items, or the unsigned subtraction would wrap around.
    const auto begin = _movedItems.begin() + static_cast<std::ptrdiff_t>(_divisionCount);
    const auto count = std::min(DivisionNum, _movedItems.size() - _divisionCount);
    GetFieldContext().sendBuffer->SendItemDresserMoveReq({begin, begin + static_cast<std::ptrdiff_t>(count)});
}

void DresserMenuMain::OnRecvItemDresserMove(const ItemDresserMoveEvent& event) {
    if (!_overlay->IsConnecting())
        return;
    const FieldContext& context = GetFieldContext();
    // Stored items are only counted. The others are listed by name, which is looked up in the bag;
    // an ID that the bag doesn't contain adds no name.
    for (const ItemDresserMoveResultParameter& result : event.resultList)
        if (result.moveResult == ItemDresserMoveResult::Success)
            ++_successItemCount;
        else if (const auto item = context.userData->inventory.bag.GetItemData(result.itemUniqueId))
            (result.moveResult == ItemDresserMoveResult::Registered ? _registeredItemList : _failureItemList)
                .push_back(item->GetItemData(*context.masterDatas)->name);
    // Advances by the number of results, not by the size of the request: if 15 results answer a
    // request for 20 items, the next one starts at the 16th item.
    _divisionCount += event.resultList.size();
    // An empty response means that the server accepts no further items.
    if (_divisionCount < _movedItems.size() && !event.resultList.empty())
        return SendItemDresserMoveReq();
    _overlay->EndConnection();
    if (_successItemCount > 0)
        for (CharacterData& character : context.saveData->characterDatas)
            character.inventory.ClearDresserUpdateFlag();
    ClearSelection();
    // The order of these calls is the order of the popups: items already registered, failures,
    // then the success message. AddResult skips an empty list.
    AddResult(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_REGISTERED, DresserMsgNo::DRESSER_MENU_POPUP_MSG_REGISTERED,
              _registeredItemList);
    AddResult(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_ATTENTION, DresserMsgNo::DRESSER_MENU_POPUP_MSG_FAILURE,
              _failureItemList);
    if (_successItemCount > 0)
        _results.emplace_back(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_COMPLETE,
                              GetText(DresserMsgNo::DRESSER_MENU_POPUP_MSG_COMPLETE));
    ShowNextResult();
}

void DresserMenuMain::AddResult(std::int32_t title, std::int32_t text, const std::vector<std::string>& names) {
    if (names.empty())
        return;
    std::string list = GetText(text);
    for (const std::string& name : names)
        list += "\n" + TextUtil::Replace(GetText(DresserMsgNo::DRESSER_MENU_POPUP_MSG_FAILURE_LIST), name);
    _results.emplace_back(title, std::move(list));
}

void DresserMenuMain::ShowNextResult() {
    if (_results.empty())
        return;
    // The pair is moved into a local object first, because pop_front destroys the element.
    const auto [title, text] = std::move(_results.front());
    _results.pop_front();
    _overlay->ShowPopupOk(GetText(title), text, [this] { ShowNextResult(); });
}

} // namespace game
