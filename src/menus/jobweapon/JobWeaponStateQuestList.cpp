/*
 * Lets the player accept a quest for a job's weapon, with the same flow for both list types and
 * different texts for each. Choosing a quest in the list widget either explains in a popup why it
 * can't be taken or stores it in _questData and asks for confirmation. After a yes, the quest is
 * accepted on the client and the menu waits for the server's reply, which refreshes the list and
 * shows the outcome. _questData links these steps, since the confirmation and the result text both
 * read it.
 */
#include "menus/jobweapon/JobWeaponStateQuestList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/quest/QuestManager.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/message/activity/JobMessages.h"

namespace game {

using QuestNo = JobWeaponMsgNo;

JobWeaponStateQuestList::JobWeaponStateQuestList(JobWeaponMenuMain& menu, LegacyUIJobWeaponQuestList::ListType type)
    : JobWeaponState(menu), _type(type) {}

// Fills the list before showing it, so that it opens with the current quests. The callback
// captures this page, which is why End must clear it: the widget belongs to the menu's UI and
// could otherwise call a page that is no longer active.
void JobWeaponStateQuestList::Begin() {
    _uiMenu.jobQuestList.onChosen = [this](const UIJobWeaponQuestData& quest) { OnPointerUpJobWeaponQuestList(quest); };
    UpdateList();
    ShowWidget(_uiMenu.jobQuestList, true);
}

void JobWeaponStateQuestList::End() { _uiMenu.jobQuestList.onChosen = nullptr; }
void JobWeaponStateQuestList::UpdateList() { _uiMenu.jobQuestList.UpdateList(_type, _menu.GetWeapons()); }

// The order of the checks decides which reason the player sees. An accepted quest is reported as
// such before isEnable is looked at, so the text about another quest appears just for quests that
// aren't accepted themselves.
void JobWeaponStateQuestList::OnPointerUpJobWeaponQuestList(const UIJobWeaponQuestData& quest) {
    if (!quest.IsEnable())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::string& failure = GetText(QuestNo::JOBWEAPON_POPUP_TITLE_QUEST_RECEIVE_FAILURE);
    if (quest.isOffer && IsBuild())
        return _overlay.ShowPopupOk(failure, GetText(QuestNo::JOBWEAPON_POPUP_MESSAGE_QUEST_ALREADY_RECEIVE));
    if (quest.isOffer)
        return _overlay.ShowPopupOk("", GetText(QuestNo::JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_ALREADY_RECEIVE));
    if (!quest.isEnable)
        return _overlay.ShowPopupOk(failure, GetText(QuestNo::JOBWEAPON_POPUP_MESSAGE_QUEST_OTHER_QUEST_OFFER));
    _questData = quest.questData;
    _overlay.ShowPopupYesNo(GetText(QuestNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
                            ReplaceNames(IsBuild() ? QuestNo::JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_CONFIRM
                                                   : QuestNo::JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_RECEIVE_CONFIRM),
                            [this] { SendJobWeaponQuestReceive(); });
}

void JobWeaponStateQuestList::SendJobWeaponQuestReceive() {
    // The number of free slots is tested first, so SetOffer isn't called when there are too few.
    // With 12 free slots, 12 >= 30 fails, and the popup gets 30 - 12 = 18 as the number still
    // missing.
    const std::int32_t margin = _context.saveData->GetMarginQuest();
    if (margin >= NeedQuestMargine && _context.questManager->SetOffer(_questData->questId))
        return _menu.StartWaiting(JobWeaponOperationCode::JobWeaponQuest);
    _overlay.ShowPopupOk("",
                         TextUtil::Replace(GetText(QuestNo::JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_FAILURE_OTHER_QUEST),
                                           std::to_string(NeedQuestMargine - margin)));
}

void JobWeaponStateQuestList::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    UpdateList(); // even after a refusal, since the client has accepted the quest before sending the request
    if (event.Result != JobWeaponResult::Success)
        return _overlay.ShowPopupOk("", GetText(QuestNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE));
    _overlay.ShowPopupOk("", ReplaceNames(IsBuild() ? QuestNo::JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_RESULT
                                                    : QuestNo::JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_RECEIVE_RESULT));
}

// Requires _questData to be set, and uses its id as the job's id. The weapon is the job's one at
// SlotOpenLevel. A job, weapon or item without master data leaves its name empty instead of
// failing.
std::string JobWeaponStateQuestList::ReplaceNames(std::int32_t text) const {
    const MasterDatas& masters = *_context.masterDatas;
    const JobData* const job = masters.masterJobData->GetById(_questData->id);
    const auto* const weapon =
        masters.masterJobWeaponItemData->GetByJobIdAndLevel(_questData->id, UIJobWeaponDataList::SlotOpenLevel);
    const ItemData* const item = weapon ? masters.masterItemData->GetById(weapon->id) : nullptr;
    return TextUtil::Replace(GetText(text), job ? job->jobName : "", item ? item->name : "");
}

// Keyboard and gamepad

void JobWeaponStateQuestList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiMenu.jobQuestList.InputNavigationMove(event);
    UpdateInputButtonHint();
}
void JobWeaponStateQuestList::InputNavigationSubmit() { _uiMenu.jobQuestList.InputNavigationSubmit(); }

void JobWeaponStateQuestList::UpdateInputButtonHint() {
    // Without a quest under the cursor, the hint shows the label for receiving, but disabled.
    const UIJobWeaponQuestData* const quest = _uiMenu.jobQuestList.GetListViewSelectCursorData();
    _menu.SetHints(quest && quest->isOffer ? QuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVING
                                           : QuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVE,
                   quest && quest->IsEnable());
}

} // namespace game
