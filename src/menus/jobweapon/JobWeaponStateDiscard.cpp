/*
 * Takes the player through three confirmations before a job weapon is given up: two yes/no popups,
 * then a trade window with everything that will be lost. Each step opens the next through a
 * callback without arguments, so the chosen weapon is kept in _weapon from the first popup until
 * the reply is handled. The last callback sends the request and puts the menu into waiting. A
 * successful reply first cancels the job's accepted upgrade quest, then shows the result.
 */
#include "menus/jobweapon/JobWeaponStateDiscard.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "field/FieldContext.h"
#include "field/quest/QuestManager.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"

namespace game {
namespace {

using DiscardNo = JobWeaponMsgNo;

// Picks the popup text for a refused discard. Three results have a text of their own, and the
// default covers the rest, so a result added later shows the general failure text until it gets a
// case here.
std::int32_t GetDiscardRefusal(JobWeaponResult result) {
    switch (result) {
        case JobWeaponResult::Equipped:
            return DiscardNo::JOBWEAPON_POPUP_MESSAGE_DISCARD_EQUIPPED;
        case JobWeaponResult::Locked:
            return DiscardNo::JOBWEAPON_POPUP_MESSAGE_DISCARD_LOCKED;
        case JobWeaponResult::CoreEquipped:
            return DiscardNo::JOBWEAPON_POPUP_MESSAGE_DISCARD_CORE_EQUIPPED;
        default:
            return DiscardNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE;
    }
}

} // namespace

JobWeaponStateDiscard::JobWeaponStateDiscard(JobWeaponMenuMain& menu)
    : JobWeaponListState(menu, JobWeaponListType::Discard, DiscardNo::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_DISCARD) {}

void JobWeaponStateDiscard::SetPanelLook() {
    _uiMenu.jobWeaponInfomation.SetLowerPart(LegacyUIJobWeaponInfomation::LowerPart::Abilities);
    _uiMenu.jobWeaponInfomation.SetActiveItemInfo(true, false);
}

void JobWeaponStateDiscard::PushWeapon(const UIJobWeaponItemData& weapon) {
    _weapon = weapon;
    _overlay.ShowPopupYesNo(GetText(DiscardNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
                            ReplaceNames(DiscardNo::JOBWEAPON_POPUP_MESSAGE_DISCARD_CONFIRM, weapon),
                            [this] { AskLast(); });
}

void JobWeaponStateDiscard::AskLast() {
    _overlay.ShowPopupYesNo(GetText(DiscardNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
                            ReplaceNames(DiscardNo::JOBWEAPON_POPUP_MESSAGE_DISCARD_LAST_CONFIRM, _weapon),
                            [this] { ShowTrade(); });
}

// Asks the player to confirm the loss of the weapon, including the items collected for its next upgrade.
void JobWeaponStateDiscard::ShowTrade() {
    const Inventory& inventory = _context.userData->inventory;
    TradeData lost;
    // Creates a new entry rather than sharing the inventory's, because the stack must be the
    // amount lost, not the amount owned. For a cost of 3 taken from a stack of 50, the window gets
    // 3 and the bag's own entry is left as it is.
    const auto add = [&](const UniqueItemData& item, std::int32_t stack) {
        const auto shown = lost.items.emplace_back(std::make_shared<UniqueItemData>());
        shown->itemId = item.itemId;
        shown->uniqueId = item.uniqueId;
        shown->overLimit = item.overLimit;
        shown->buildup = item.buildup;
        shown->stack = stack;
    };
    add(*_weapon.uniqueData, 1);
    // The cost names its items by unique id and amount, so each one is looked up in the bag for
    // the data to display.
    for (const auto& cost : JobWeaponCost::GetForBuild(_weapon, *_context.masterDatas, inventory).GetItems(inventory))
        add(*inventory.bag.GetItemData(cost.ItemUniqueId), cost.Stack);
    _overlay.ShowTradeWindow(TradeType::None, {}, lost, [this] { SendDiscard(); }).setTitle("");
}

// Computes the cost items again with the same calls as ShowTrade, from the inventory at the moment
// of sending. If the way to compute them changes, both methods must change together, or the window
// and the request will differ.
void JobWeaponStateDiscard::SendDiscard() {
    const Inventory& inventory = _context.userData->inventory;
    _context.sendBuffer->SendJobWeaponDiscard(
        _weapon.uniqueData->uniqueId,
        JobWeaponCost::GetForBuild(_weapon, *_context.masterDatas, inventory).GetItems(inventory));
    _menu.StartWaiting(JobWeaponOperationCode::Discard);
}

void JobWeaponStateDiscard::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    if (event.Result != JobWeaponResult::Success)
        return _overlay.ShowPopupOk(GetText(DiscardNo::JOBWEAPON_POPUP_TITLE_RESULT),
                                    GetText(GetDiscardRefusal(event.Result)));
    JobWeaponQuestReset();
    // The job's initial weapon, which the player can receive again.
    const UIJobWeaponItemData* const now = _menu.GetWeapons().GetJobWeaponItemDatabyJobId(_weapon.jobId);
    // Names the weapon that the list now holds for the job; without one, the text falls back to
    // the names of the discarded weapon.
    _overlay.ShowPopupOk(GetText(DiscardNo::JOBWEAPON_POPUP_TITLE_DISCARD_COMPLETE),
                         ReplaceNames(DiscardNo::JOBWEAPON_RECV_DISCARD, now ? *now : _weapon));
}

void JobWeaponStateDiscard::JobWeaponQuestReset() const {
    // A job may have no upgrade quest, in which case nothing is cancelled, and a quest that isn't
    // accepted is left alone.
    const JobWeaponQuestData* const quest = _context.masterDatas->masterJobWeaponQuestData->GetByJobIdAndQuestType(
        _weapon.jobId, JobWeaponQuestData::QuestType::Buildup);
    if (quest && _context.saveData->IsQuestOffer(quest->questId))
        _context.questManager->Cancel(quest->questId);
}

} // namespace game
