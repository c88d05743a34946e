/*
 * Runs the menu of the temporary reward box on top of BoxMenu, which supplies the paging, the
 * selection and the overlay. It starts either with the list or with a notification that leads to
 * it. Requests go out through the send buffer, and the replies come back later through
 * OnRecvEvent, where they are matched to what the menu is waiting for. Claiming takes two replies:
 * the box's result, then the inventory update that ends it. Closing the list also waits for a
 * reply, the number of remaining rewards.
 */
#include "menus/rewardbox/TemporaryRewardBoxMenuMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/LimitTimeText.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/SortIdMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>

namespace game {
namespace {

using RewardBoxNo = PresentBoxMsgNo;
using RewardSource = TemporaryRewardBoxType;

// The message for a reward's origin. It has placeholders for the name of the map, of the enemy, or of both.
struct RewardOrigin {
    RewardSource type;
    std::int32_t text;
    // Together they also tell how many ids the reward's TypeValues must hold. The map's id comes
    // first, then the enemy's.
    bool hasPlace, hasEnemy;
};
// A reward type without an entry here gets no text about its origin.
constexpr RewardOrigin rewardOrigins[] = {
    {RewardSource::NormalEnemy, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_NORMAL_ENEMY, true, true},
    {RewardSource::AreaBoss, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_AREA_BOSS, true, true},
    {RewardSource::EventAreaBoss, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_EVENT_AREA_BOSS, false, true},
    {RewardSource::PartyDungeon, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_PARTY_DUNGEON, true, false},
    {RewardSource::TowerOfTime, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_TOWER_OF_TIME, true, false},
    {RewardSource::BondHideoutMission, RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_BOND_HIDEOUT_MISSION,
     false, false},
    {RewardSource::BondHideoutPointExchange,
     RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_BOND_HIDEOUT_POINT_EXCHANGE, false, false},
};

} // namespace

// Called here and not left to the base destructor, because virtual calls made from there would no
// longer reach this class's overrides.
TemporaryRewardBoxMenuMain::~TemporaryRewardBoxMenuMain() { Destroy(); }

void TemporaryRewardBoxMenuMain::Start(const FieldContext& fieldContext) {
    // Falls back on the control type saved in the player's configuration.
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void TemporaryRewardBoxMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    BoxMenu::Start(fieldContext, control);
}

std::int32_t TemporaryRewardBoxMenuMain::GetTitle() const {
    return RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ROOT_TITLE;
}

// Notification

void TemporaryRewardBoxMenuMain::StartForAddRewardNotification(const FieldContext& fieldContext) {
    // Must be set before Start, so that Begin finds it and asks first instead of opening the list.
    _isNotification = true;
    Start(fieldContext);
    fieldContext.uiField->uiImproveSidePanel->SetActive(false); // hidden until the list opens
}

void TemporaryRewardBoxMenuMain::Begin() {
    GetOverlay().GetDialog().messageCanvas = UICanvasList::UICANVAS_HALFFULLSCREEN_MENU;
    if (_isNotification)
        ConfirmAddReward();
    else
        BoxMenu::Begin();
}

void TemporaryRewardBoxMenuMain::ConfirmAddReward() {
    using Type = TemporaryRewardBoxNotificationType;
    const Type type = GetFieldContext().userData->temporaryRewardBox.PopNotificationType();
    // A type other than the two tested here ends up with the failure text.
    const std::int32_t text =
        type == Type::AddRewardBox ? RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_CONTENT_ADD_REWARD_NOTIFICATION
        : type == Type::AddRewardBoxIsFull
            ? RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_CONTENT_ADD_REWARD_IS_FULL_NOTIFICATION
            : RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_CONTENT_ADD_REWARD_IS_FAILURE_NOTIFICATION;
    // Turns the notification into the normal list. The flag is cleared first, since from now on
    // StaysOpen has to request the remaining number when the player leaves.
    const auto show = [this] {
        _isNotification = false;
        GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
        BoxMenu::Begin();
    };
    // Confirming runs show. Declining closes the menu with _isNotification still set, so StaysOpen
    // sends no request for the number.
    GetOverlay().BeginDialog().ShowConfirm(
        UIPopupWindow::createNewPopupWindowWithNoYes(
            GetText(GetTitle()), GetText(text),
            GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
            GetText(RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN),
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU)),
        show, [this] { Close(); });
    GetOverlay().SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::presentBoxMenuMessage,
                            RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN},
                           {LegacyUIMenuInputButtonHintType::MenuBack, &FieldMessageResource::commonMessage,
                            CommonMsgNo::COMMON_MSG_ALERT_CANCEL}});
}

// Rewards

void TemporaryRewardBoxMenuMain::RequestPage(const Page& page) {
    // The reply arrives as a GetList operation and reaches OnRecvList. The filter goes along with
    // the request, so the server's page already takes it into account.
    GetFieldContext().sendBuffer->SendTemporaryRewardBoxGetList(page.startIndex, page.endIndex, page.sort,
                                                                ItemWarehouse::FilterListToFilterParam(_filterList));
}

void TemporaryRewardBoxMenuMain::OnRecvList(const TemporaryRewardBoxParameter& box) {
    // A failed request, or a reply without numbers, still shows a page, so the list ends up empty
    // instead of waiting on.
    if (box.Result != TemporaryRewardBoxResult::Success || !box.NumberParam)
        return ShowPage({}, 0, "0");
    std::vector<Row> rows;
    if (box.Contents)
        for (const TemporaryRewardBoxContentParameter& reward : *box.Contents)
            rows.push_back(MakeRow(reward));
    const TemporaryRewardBoxNumberParameter& count = *box.NumberParam;
    // The page gets the filtered number if there is one, but the text counts the whole box. With a
    // Number of 40, a MaxNumber of 100 and a FilteredNumber of 12, the page gets 12 and the text
    // is made from 40 and 100. With a MaxNumber of 0 the text is just "40".
    ShowPage(
        std::move(rows), count.FilteredNumber ? count.FilteredNumber->Value : count.Number,
        count.MaxNumber < 1 ? std::to_string(count.Number) : TextUtil::CommonFraction(count.Number, count.MaxNumber));
}

TemporaryRewardBoxMenuMain::Row TemporaryRewardBoxMenuMain::MakeRow(
    const TemporaryRewardBoxContentParameter& reward) const {
    TradeData tradeData;
    TradeDataUtil::SetTradeData(tradeData, reward);
    // Takes over tradeData by move, so SetTradeData must have filled it before.
    Row row(reward.Id, std::move(tradeData), GetFieldContext());
    row.message = CreateExplanation(reward);
    row.limitTime = CreateLimitTime(reward);
    return row;
}

std::string TemporaryRewardBoxMenuMain::CreateExplanation(const TemporaryRewardBoxContentParameter& reward) const {
    const FieldContext& context = GetFieldContext();
    std::string text;
    const auto* const origin = std::ranges::find(rewardOrigins, reward.Type, &RewardOrigin::type);
    const std::vector<std::int32_t> values = reward.TypeValues.value_or(std::vector<std::int32_t>());
    // The two flags add up to the number of ids needed: 2 for NormalEnemy, 1 for PartyDungeon, 0
    // for BondHideoutMission. If the reward carries fewer, the origin is left out, which keeps the
    // accesses to values below in range.
    if (origin != std::end(rewardOrigins) && std::ssize(values) >= origin->hasPlace + origin->hasEnemy) {
        std::vector<std::string> words;
        if (origin->hasPlace) {
            const MapData* const map =
                context.masterDatas->masterMapData->GetById(FieldData::GetDisplayId(values.front()));
            // An unknown map still adds an empty word, because the number of words picks the
            // enemy's id below.
            words.push_back(map ? TextUtil::GetPlaceName(*map, context.messageResource->placeNameMessage) : "");
        }
        if (origin->hasEnemy) {
            // The index is 1 if a place was added and 0 if not. AreaBoss thus reads its enemy from
            // the second value and EventAreaBoss from the first.
            const EnemyData* const enemy = context.masterDatas->masterEnemyData->GetById(values[words.size()]);
            words.push_back(enemy ? context.messageResource->displayNameMessage.GetMessage(enemy->nameId) : "");
        }
        // Fills up with empty strings, since the replacement takes two words. PartyDungeon has one
        // by now and BondHideoutMission none.
        words.resize(2);
        text = TextUtil::Replace(GetText(origin->text), words[0], words[1]);
    }
    if (!reward.DestroyedTime)
        return text;
    // Converted to local time because the player reads it as a date. CreateLimitTime uses server
    // time instead, as it compares with the server's clock.
    const DateTime time = ServerTime::UtcTicksToLocalTime(reward.DestroyedTime->ticksOfUniversalTime);
    // The line break is added only if there is an origin text to separate.
    return text + (text.empty() ? "" : "\n") +
           TextUtil::ReplaceTime(GetText(RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_EXPLANATION_DESTROYED_TIME), time);
}

std::string TemporaryRewardBoxMenuMain::CreateLimitTime(const TemporaryRewardBoxContentParameter& reward) const {
    if (!reward.ExpirationTime)
        return GetText(RewardBoxNo::PRESENT_BOX_MENU_MSG_NO_LIMIT);
    const DateTime end = ServerTime::UtcTicksToServerTime(reward.ExpirationTime->ticksOfUniversalTime);
    // A reward that has already expired counts as 0 ticks left, not as a negative time.
    const std::int64_t left = std::max<std::int64_t>(end.ticks - GetFieldContext().serverDateTime.ticks, 0);
    // The division drops fractions, so one and a half seconds left are passed on as 1.
    return LimitTimeText::Get(left / DateTime::TicksPerSecond,
                              GetFieldContext().messageResource->presentBoxMenuMessage);
}

// Receiving rewards. An inventory update delivers them. Before that, the server reports whether some had to stay in the
// box.

void TemporaryRewardBoxMenuMain::SendReceive() {
    std::vector<std::int32_t> ids;
    for (const Row& row : GetUseItems())
        ids.push_back(static_cast<std::int32_t>(row.boxId));
    // Reset for each request, so that a partial result of an earlier one doesn't colour the
    // message of this one.
    _isPartlyReceived = false;
    GetFieldContext().sendBuffer->SendTemporaryRewardBoxReceive(std::move(ids));
}

void TemporaryRewardBoxMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&TemporaryRewardBoxMenuMain::OnRecvTemporaryRewardBox,
            &TemporaryRewardBoxMenuMain::OnRecvInventoryUpdateEvent>(event);
}

void TemporaryRewardBoxMenuMain::OnRecvTemporaryRewardBox(const SortIdEvent& event) {
    using Code = TemporaryRewardBoxOperationCode;
    const TemporaryRewardBoxParameter& box = *event.TemporaryRewardBoxParam;
    if (!IsOpen())
        return;
    // A reply counts only if the menu is waiting for it: a number while closing, a receive result
    // while items are being claimed. Others are ignored.
    if (box.Operation == Code::GetList)
        OnRecvList(box);
    else if (box.Operation == Code::GetNumber && _isClosing)
        Close();
    else if (box.Operation == Code::Receive && !GetUseItems().empty())
        EndReceivingWithResult(box.Result);
}

void TemporaryRewardBoxMenuMain::EndReceivingWithResult(TemporaryRewardBoxResult result) {
    using Result = TemporaryRewardBoxResult;
    // PartReceived and Success don't end the claim, because the rewards are still to come with the
    // inventory update. PartReceived is remembered for the message shown then. The other results
    // end the claim here with an error text.
    if (result == Result::PartReceived)
        _isPartlyReceived = true;
    else if (result == Result::BagIsFull)
        EndReceiving(
            GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    else if (result != Result::Success)
        EndReceiving(GetText(RewardBoxNo::PRESENT_BOX_MENU_MSG_FAILED_GET_ITEM));
}

void TemporaryRewardBoxMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // The inventory also changes for other reasons, so an update without a pending claim is none
    // of this menu's business.
    if (GetUseItems().empty())
        return;
    // Goes through the same path as a failed box reply, and so shows the same text.
    if (event.responseCode != InventoryUpdateResponseCode::Success)
        return EndReceivingWithResult(TemporaryRewardBoxResult::Failure);
    if (_isPartlyReceived)
        EndReceiving(GetText(RewardBoxNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_CONTENT_PART_RECEIVED));
    else
        EndReceiving();
}

// Keeps the menu open until the server has sent the number of remaining rewards, which a button in the field shows.
bool TemporaryRewardBoxMenuMain::StaysOpen() {
    if (_isNotification)
        return false;
    // Sends the request once, even if the player tries to leave again while the reply is pending.
    // OnRecvTemporaryRewardBox closes the menu when the number arrives.
    if (!_isClosing) {
        GetOverlay().StartConnection();
        GetFieldContext().sendBuffer->SendTemporaryRewardBoxGetNumber();
    }
    _isClosing = true;
    return true;
}

} // namespace game
