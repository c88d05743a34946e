/*
 * Runs the mining menu as a state machine driven by dialog callbacks, server events and the
 * per-frame UpdateMenu. Choosing a tool leads through a quantity or confirmation dialog to
 * TryMining, which sends the request and waits in the Lottery state. The inventory update from the
 * server then starts the digging, and UpdateMenu steps through the phases of the stage until
 * ShowResult presents the gains and losses that were stored during Lottery. The network version
 * decides whether a quantity is asked for, who draws the reward and how the player can repeat.
 */
#include "field/mining/MiningScene.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/MiningMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/mining/MiningStage.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <algorithm>

namespace game {
namespace {

using MiningNo = MiningMenuMsgNo;

constexpr std::int32_t kToolButton = 1;

} // namespace

MiningScene::MiningScene() = default;
// Destroy has to run here: in a base class destructor, virtual calls would no longer reach the
// overrides of this class.
MiningScene::~MiningScene() { Destroy(); }

void MiningScene::Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner,
                        const MiningData& place) {
    Start(fieldContext, partner, place, fieldContext.saveData->configData.GetInputControlType());
}

void MiningScene::Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner,
                        const MiningData& place, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    // Only the address is kept, and the stage holds a reference to the same object, so `place`
    // must outlive both.
    _place = &place;
    // Constructing the stage already sends the characters walking. IsReady then reports when they
    // have arrived.
    _stage = std::make_unique<MiningStage>(fieldContext, partner, place);
    if (_isTouch)
        AddButton(kToolButton, SideMenuIcon::General,
                  fieldContext.messageResource->MiningMenuMessage.GetMessage(MiningNo::MINING_TOOL));
    Open(fieldContext);
}

// Each call also advances the stage's walking time, so calling it more than once a frame would
// shorten the time limit for the walk.
bool MiningScene::IsReady() { return _stage->UpdateArrival(); }

void MiningScene::Stop() const {
    // There is no stage before Start or after DestroyWidgets, so stopping does nothing then.
    if (_stage)
        _stage->Stop();
}

bool MiningScene::HasVersion(std::int32_t version) const {
    return GetFieldContext().gameConfigData->IsNetworkVersionLater(version);
}

// Choosing the tool

void MiningScene::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const Message& texts = context.messageResource->MiningMenuMessage;
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { ShowHints(); };
    _uiItemList =
        std::make_unique<LegacyUIItemList>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                           *context.messageResource, *context.masterDatas, *context.uiCreator);
    _uiItemList->SetSortType(ItemSortType::DefaultAsc);
    _uiItemList->SetTitle(texts.GetMessage(MiningNo::MINING_TOOL));
    _uiItemList->SetEmptyText(texts.GetMessage(MiningNo::MINING_NOT_HAVE_MSG));
    _uiItemList->pointerUpCallBack = [this](const UIItemListData& row, LegacyUIItemList::PushedButtonType button) {
        SelectToolItem(row, button);
    };
    if (!_isTouch)
        SetKeys(*_uiItemList);
    // Comes last because it uses both the overlay and the item list created above.
    OpenToolList();
}

// Used for the first opening and, with newer servers, again after each result. The state is set
// first because ShowHints chooses the hints by it.
void MiningScene::OpenToolList() {
    const FieldContext& context = GetFieldContext();
    _state = StateId::ToolSelect;
    context.field->uiCommon->screenShotButton->SetActive(false);
    // Filled anew at each opening, because the previous attempt may have used up tools.
    _uiItemList->UpdateItemList(LegacyUIItemList::ListType::Mining, *context.saveData, context.userData->inventory,
                                *context.gameConfigData, context.mapManager->mapId);
    _uiItemList->SetCount("");
    _uiItemList->StartOpenAnimation();
    if (_isTouch) {
        SelectButton(kToolButton);
    } else {
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
        _uiItemList->SetListViewShowSelectCursor(true);
    }
    ShowHints();
}

// Checks the chosen item and stores its IDs and a quantity for the dialogs and the request that
// follow. Presses other than Use are ignored, as are those that come after the state has left
// ToolSelect.
void MiningScene::SelectToolItem(const UIItemListData& row, LegacyUIItemButton::PushedButtonType button) {
    if (button != LegacyUIItemButton::PushedButtonType::Use || _state != StateId::ToolSelect)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& texts = GetFieldContext().messageResource->MiningMenuMessage;
    if (std::ranges::none_of(row.masterData->itemEffects,
                             [](const auto& effect) { return effect.type == CommandEffectType::MiningTool; }))
        return _overlay->ShowPopupOk("", texts.GetMessage(MiningNo::MINING_SELECT_TOOL_ERROR_MSG));
    _toolUniqueId = row.uniqueData->uniqueId;
    _toolItemId = row.masterData->id;
    // Discards the quantity of an earlier attempt. AskQuantity relies on this 1 when it skips its
    // prompt, and older servers always get a single tool per attempt.
    _toolItemStack = 1;
    if (HasVersion(NetworkVersionConstant::MiningSelectQuantityVer))
        return AskQuantity();
    _overlay->ShowPopupYesNo(texts.GetMessage(MiningNo::MINING_CONFIRM_TITLE),
                             TextUtil::Replace(texts.GetMessage(MiningNo::MINING_CONFIRM_MSG), row.masterData->name),
                             [this] { TryMining(); });
}

// Offers between the stack size and a fixed limit, whichever is smaller: a stack of 80 allows up
// to 50, a stack of 7 up to 7. With a single tool there is nothing to choose, so the prompt is
// skipped and the quantity stays 1.
void MiningScene::AskQuantity() {
    constexpr std::int32_t mostTools = 50;
    const FieldContext& context = GetFieldContext();
    const auto tool = context.userData->inventory.bag.GetItemData(_toolUniqueId);
    if (!tool || tool->stack < 2)
        return AskConsumption();
    const Message& texts = context.messageResource->fieldMessage;
    _overlay->BeginDialog().PromptNumber(
        texts.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
        texts.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM),
        std::min(tool->stack, mostTools), [this](std::int32_t number) {
            // Must be stored before AskConsumption, which reads it to show the loss.
            _toolItemStack = number;
            AskConsumption();
        });
}

// Shows the tools to be used up as the losing side of a trade with no gain, for example three
// pieces of `_toolItemId`. Mining starts only from the window's callback.
void MiningScene::AskConsumption() {
    TradeData lost;
    lost.AddItem(_toolItemId, _toolItemStack);
    _overlay->ShowTradeWindow(TradeType::ItemUse, {}, lost, [this] { TryMining(); });
}

// Server communication

void MiningScene::TryMining() {
    const FieldContext& context = GetFieldContext();
    // Checked before anything is sent. The server can still answer that the bag is full, which
    // OnRecvInventoryUpdateEvent handles in the same way.
    if (context.userData->inventory.bag.IsFull(*context.masterDatas))
        return AskForLargerBag();
    const std::optional<std::int32_t> reward = GetReward();
    if (!reward)
        return _overlay->ShowPopupOk("",
                                     context.messageResource->MiningMenuMessage.GetMessage(MiningNo::MINING_FAILED_MSG),
                                     [this] { Close(); });
    // Set before sending, because the handlers for the inventory changes ignore whatever arrives
    // outside of Lottery.
    _state = StateId::Lottery;
    // Clears the previous attempt, so that its items can't appear in the next result window.
    _inventoryDiffTradeGet = _inventoryDiffTradeLose = {};
    context.sendBuffer->SendTryMining(_toolUniqueId, *reward, _toolItemStack, *context.gameConfigData);
    _overlay->StartConnection();
}

// Returns the ID to send to the server: that of the mining location, or with old servers, that of the reward, which the
// client draws itself. Returns nothing if that draw fails.
std::optional<std::int32_t> MiningScene::GetReward() {
    // A starting value for newer servers, whose answer replaces it in OnRecvTryMiningEvent. With
    // older servers, the local draw below sets the category.
    _dropCategory = MiningDropCategory::Success;
    if (HasVersion(NetworkVersionConstant::SendMiningDropInfoVer))
        return _place->miningId;
    const MiningDropData* const drop = GetFieldContext().masterDatas->masterMiningDropData->Lottery(_place->miningId);
    if (!drop)
        return {};
    _dropCategory = drop->dropCategory;
    return drop->rewardId;
}

void MiningScene::AskForLargerBag() {
    _overlay->ShowPopupYesNo(
        "", GetFieldContext().messageResource->MiningMenuMessage.GetMessage(MiningNo::MINING_ERROR_BAG_IS_FULL),
        [this] {
            // Set before closing, so that the flag is already valid when the menu ends. Declining
            // closes the menu, too, but leaves the flag unset.
            _nextWebShop = true;
            Close();
        },
        [this] { Close(); });
}

void MiningScene::OnRecvEvent(const EventPacketBase& event) {
    Receive<&MiningScene::OnRecvInventoryUpdateEvent, &MiningScene::OnRecvTryMiningEvent>(event);
}

// Stores only the category; the digging waits for the inventory update instead. UpdateMenu reads
// the category anew in each frame, so it matters up to the last spark.
void MiningScene::OnRecvTryMiningEvent(const TryMiningEvent& event) {
    if (event.Operation == MiningOperationCode::TryMining && event.Result == MiningResult::Success)
        _dropCategory = event.DropCategory;
}

void MiningScene::OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) {
    // Keeps inventory changes with other causes out of the result. The changes must arrive before
    // StartDig, which leaves this state.
    if (_state != StateId::Lottery)
        return;
    _inventoryDiffTradeGet = gained;
    _inventoryDiffTradeLose = lost;
}

void MiningScene::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Accepts only an update that arrives while the request of TryMining is pending; others say
    // nothing about this attempt.
    if (_state != StateId::Lottery || !_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    if (event.responseCode == InventoryUpdateResponseCode::Success)
        return StartDig();
    if (event.responseCode == InventoryUpdateResponseCode::BagIsFull)
        return AskForLargerBag();
    _overlay->ShowPopupOk("",
                          GetFieldContext().messageResource->MiningMenuMessage.GetMessage(MiningNo::MINING_FAILED_MSG),
                          [this] { Close(); });
}

// Digging

void MiningScene::StartDig() {
    // The list is already closed if the player repeats with an older server, as OnReadResult then
    // calls TryMining without reopening it.
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    // Stays hidden until OnReadResult, or until DestroyWidgets if the menu ends earlier.
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(false);
    _stage->StartDig();
    _state = StateId::Action;
    ShowHints();
}

void MiningScene::UpdateMenu() {
    _uiItemList->Update();
    // Screenshots are checked only outside of the tool selection. If either call ends the frame
    // here, the state machine pauses and the digging time stands still.
    if (!_overlay->Update() || (_state != StateId::ToolSelect && GetFieldContext().field->UpdateScreenShot()))
        return;
    switch (_state) {
        case StateId::ToolSelect:
            return UpdateKeys();
        case StateId::Action:
            // The category matters only for the last spark, which looks different after a great
            // success.
            if (!_stage->UpdateDig(_dropCategory == MiningDropCategory::GreatSuccess))
                _state = StateId::ActionFinish;
            return;
        case StateId::ActionFinish:
            // UpdateDig has requested the end of the action, but the emotion may start only when
            // no character is acting any more.
            if (_stage->IsActing())
                return;
            _stage->PlayResult();
            _state = StateId::Emotion;
            return;
        case StateId::Emotion:
            if (!_stage->IsActing())
                ShowResult();
            return;
        // Lottery and Result don't advance by frame: the server's answer ends the first, and the
        // callback of the result window ends the second.
        default:
            return;
    }
}

void MiningScene::ShowResult() {
    // Passed for both callbacks of the window, so either one continues with OnReadResult.
    const auto read = [this] { OnReadResult(); };
    _state = StateId::Result;
    _stage->EndDig();
    _overlay->BeginNotice().ShowTradeConfirm(TradeType::MiningReward, _inventoryDiffTradeGet, _inventoryDiffTradeLose,
                                             read, read);
}

// Newer servers lead back to the tool list, where a new quantity can be chosen. Older ones offer
// to repeat with the same tool while any are left, and the menu closes after the last one.
void MiningScene::OnReadResult() {
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
    if (HasVersion(NetworkVersionConstant::MiningSelectQuantityVer))
        return OpenToolList();
    const FieldContext& context = GetFieldContext();
    // Looked up again rather than remembered, since the attempt has changed the stack.
    const auto tool = context.userData->inventory.bag.GetItemData(_toolUniqueId);
    if (!tool || tool->stack < 1)
        return Close();
    const Message& texts = context.messageResource->MiningMenuMessage;
    const ItemData* const master = tool->GetItemData(*context.masterDatas);
    _overlay->ShowPopupYesNo(
        texts.GetMessage(MiningNo::MINING_CONTINUE_TITLE),
        TextUtil::Replace(texts.GetMessage(MiningNo::MINING_CONTINUE_MSG), master ? master->name : "",
                          std::to_string(tool->stack)),
        [this] { TryMining(); }, [this] { Close(); });
}

// Widgets

void MiningScene::LocateObjects() {
    // The overlay goes first because the list's layout depends on the height of its hints.
    const float hintHeight = _overlay->LocateObjects();
    LocateBesideSidePanel(*_uiItemList, hintHeight);
}

void MiningScene::SetWidgetsEnabled(bool enabled) {
    // The list stays locked in the other states even when the menu enables its widgets.
    _uiItemList->SetEnableControl(enabled && _state == StateId::ToolSelect);
}

void MiningScene::StartCloseAnimation() {
    // StartDig may have closed the list already.
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    _overlay->Close();
}

bool MiningScene::IsAnimation() const { return _uiItemList->IsAnimation(); }

void MiningScene::DestroyWidgets() {
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
    _overlay.reset();
    _uiItemList->Destroy();
    // Destroying the stage frees the characters and restores the field's camera and input.
    _stage.reset();
}

// Keyboard and gamepad

void MiningScene::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    // Outside of the tool selection, the keys shown below have no use, so the hints are cleared.
    if (_state != StateId::ToolSelect)
        return _overlay->SetHints({});
    _overlay->SetHints(
        {{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage, ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE},
         MenuButtonHints::Back});
}

} // namespace game
