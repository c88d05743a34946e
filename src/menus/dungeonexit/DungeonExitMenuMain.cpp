/*
 * Shows one of two confirmations and keeps the outcome in _result for the caller. Ending a run
 * takes effect as soon as the player agrees, whereas using an item sends a request and waits for
 * the inventory update that answers it. The dialog's callbacks drive _state, and the scene counts
 * as finished whenever that is Null. Start has to come first, as it creates the dialog and stores
 * the icon that the later steps use.
 */
#include "menus/dungeonexit/DungeonExitMenuMain.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/TradeData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/info/GroupFinderInfoList.h"
#include "field/quest/TimedDungeon.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

// If there is neither a run nor a suitable item, nothing is asked: _state stays Null, so the scene
// is finished at once with result 0.
void DungeonExitMenuMain::Start(const FieldContext& fieldContext, bool isQuestEvent, const std::string& mapPlaceName) {
    _connectingIcon = fieldContext.connectingIcon;
    _dialog.emplace(fieldContext);
    if (isQuestEvent)
        AskForRun(fieldContext, mapPlaceName);
    else if (auto item = GroupFinderInfoList::GetDungeonExitItem(*fieldContext.userData, *fieldContext.masterDatas))
        AskForItem(fieldContext, std::move(item));
}

void DungeonExitMenuMain::Update() {
    // Once the item has been requested, the dialog gets no more updates. The check also protects
    // against access after Destroy, which empties _dialog.
    if (_state == StateId::Confirm)
        _dialog->Update();
}

std::string DungeonExitMenuMain::GetQuestion(const FieldContext& fieldContext, const std::string& name) {
    using No = QuestMenuMsgNo;
    return TextUtil::Replace(fieldContext.messageResource->questMenuMessage.GetMessage(
                                 fieldContext.timedDungeon->needToRewardForEventQuest()
                                     ? No::QUEST_MENU_MSG_EVENT_ESCAPE_WITHOUT_REWARD
                                     : No::QUEST_MENU_MSG_EVENT_DIALOG_ESCAPE_DUNGEON_CONFIRMATION_SCRIPT),
                             name);
}

void DungeonExitMenuMain::AskForRun(const FieldContext& fieldContext, const std::string& mapPlaceName) {
    using No = QuestMenuMsgNo;
    const Message& messages = fieldContext.messageResource->questMenuMessage;
    const std::string name = fieldContext.questEventManager->GetDungeonNameByQuestEventId(*fieldContext.masterDatas);
    _dialog->ShowConfirm(
        messages.GetMessage(No::QUEST_MENU_MSG_EVENT_DIALOG_ESCAPE_DUNGEON_CONFIRMATION_TITLE),
        GetQuestion(fieldContext, name.empty() ? mapPlaceName : name),
        [this, &run = fieldContext.questEventManager->EventData] {
            // Clearing the flag ends the run locally, so unlike the item path there is no response
            // to wait for.
            run.isQuestEvent = false;
            _result = 1;
            _state = StateId::Null;
        },
        [this] { _state = StateId::Null; });
    _state = StateId::Confirm;
}

void DungeonExitMenuMain::AskForItem(const FieldContext& fieldContext, std::shared_ptr<UniqueItemData> item) {
    // Kept as a member because the ID is still needed when the player agrees and when the server
    // answers.
    _selectItem = std::move(item);
    const ItemData* const kind = _selectItem->GetItemData(*fieldContext.masterDatas);
    TradeData lost;
    // The window shows a separate object with a stack of 1, since one item is used up. The title
    // gives the number owned: with a stack of 5, the cost is 1 and the title says 5.
    const auto one = lost.items.emplace_back(std::make_shared<UniqueItemData>());
    one->itemId = _selectItem->itemId;
    one->stack = 1;
    _dialog
        ->ShowTradeConfirm(
            TradeType::None, {}, lost,
            [this, &fieldContext] {
                // The callback runs after this method has returned, so fieldContext has to outlive
                // the dialog.
                fieldContext.sendBuffer->SendItemUseInventoryForDungeonExit(fieldContext.saveData->GetLeader().id,
                                                                            _selectItem->uniqueId);
                _connectingIcon->Show();
                // From here on, only OnRecvInventoryUpdateEventForItemUse or Destroy ends the
                // scene.
                _state = StateId::WaitItemUseInventory;
            },
            [this] { _state = StateId::Null; })
        .setTitle(TextUtil::Replace(
            fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_TRADE_DUNGEON_ESCAPE),
            kind->name, std::to_string(_selectItem->stack)));
    _state = StateId::Confirm;
}

void DungeonExitMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&DungeonExitMenuMain::OnRecvInventoryUpdateEventForItemUse>(event);
}

void DungeonExitMenuMain::OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event) {
    // Inventory updates in other states don't answer this request, and must neither set a result
    // nor close the dialog.
    if (_state != StateId::WaitItemUseInventory)
        return;
    // After a failure _result stays 0, which the caller reads as the player staying. The scene
    // ends in both cases.
    if (event.responseCode == InventoryUpdateResponseCode::Success)
        _result = _selectItem->itemId;
    Destroy();
}

void DungeonExitMenuMain::Destroy() {
    // The old state tells whether this scene has shown the icon. Otherwise it is left alone, and
    // before Start the pointer is null.
    if (std::exchange(_state, StateId::Null) == StateId::WaitItemUseInventory)
        _connectingIcon->Hide();
    _dialog.reset();
}

} // namespace game
