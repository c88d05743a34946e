/*
 * Builds the page's rows, event quests first and dungeons after them, and handles presses on both
 * kinds. A row with `questData` is a quest and goes through the base page's functions; a row
 * without it is a dungeon described by `questEventData`. Pressing a dungeon's button leads to a
 * prompt or a refusal. Confirming a prompt fills in `_context.result` and then calls Finish, so
 * the menu itself never moves the player.
 */
#include "menus/quest/QuestEventMenuState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "menus/dungeonexit/DungeonExitMenuMain.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/quest/QuestRowBuilder.h"
#include "menus/quest/UIQuestMenu.h"

namespace game {
namespace {

using EventNo = QuestMenuMsgNo;

} // namespace

std::vector<UIQuestItemData> QuestEventMenuState::CreateRows(const QuestRowBuilder& builder) const {
    const FieldContext& context = _menuUI.GetFieldContext();
    // Runs before the builder, so that the rows are made from offers already updated to the
    // current server time.
    context.questEventManager->offerQuestEventList.Update(context.serverDateTime);
    std::vector<Row> rows = builder.CreateEventQuests(_filterList);
    SortQuests(rows);
    // Appended after the sort, so dungeons stay below the quests and keep the builder's order.
    std::ranges::move(builder.CreateDungeons(_filterList), std::back_inserter(rows));
    return rows;
}

std::int32_t QuestEventMenuState::GetEmptyText() const { return EventNo::QUEST_MENU_MSG_EMPTY_EVENT_QUEST; }

void QuestEventMenuState::ShowInformation(const Row& row) {
    if (row.questData)
        return QuestMenuState::ShowInformation(row);
    const FieldContext& context = _menuUI.GetFieldContext();
    // The reward depends on the server time as well as on the event, so it is looked up whenever
    // the window opens.
    const std::int32_t rewardId =
        QuestEventManager::GetRewardId(*row.questEventData, context.serverDateTime, *context.masterDatas);
    _menuUI.GetInformation().Open(context.masterDatas->masterQuestRewardData->GetById(rewardId),
                                  row.questEventData->name, row.progressList);
}

void QuestEventMenuState::OnPointerUpButton(const Row& row, float below) {
    if (!row.questData)
        OnPointerUpDungeonButton(row);
    else if (OrderQuest(row))
        _activeWindow.StartSelectEffect(below);
}

// The first case that applies decides. During an event, a row with `isquestEvent` offers to leave,
// and other rows are refused with the running dungeon's name. Otherwise a forbidden replacement or
// a hidden exit button refuses entry, then a missing partner does, and only then comes the prompt
// to start.
void QuestEventMenuState::OnPointerUpDungeonButton(const Row& row) {
    if (row.GetButtonType() == ButtonType::Invisible)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const FieldContext& context = _menuUI.GetFieldContext();
    const QuestEventManager& manager = *context.questEventManager;
    const std::string& name = row.questEventData->name;
    const std::string running = manager.GetDungeonNameByQuestEventId(*context.masterDatas);
    if (IsQuestEvent() && row.isquestEvent)
        _menuUI.ShowPopupYesNo(_menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_DIALOG_ESCAPE_DUNGEON_CONFIRMATION_TITLE),
                               DungeonExitMenuMain::GetQuestion(context, running), [this] {
                                   _context.result.questEventResultType = QuestEventResultType::Exit;
                                   _context.Finish();
                               });
    else if (IsQuestEvent())
        _menuUI.ShowPopupOk(_menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_CHANGE_TITLE),
                            _menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_CHANGE_SCRIPT, running));
    else if (manager.IsReplaceDungeonForbidden() || !context.uiField->IsShowDungeonExitButton())
        _menuUI.ShowPopupOk("", _menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_FORBIDDEN_REPLACE_DUNGEON, name));
    else if (!HasPartner())
        _menuUI.ShowPopupOk(
            "", context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_WARP_ALERT_NOT_PARTNER));
    else
        _menuUI.ShowPopupYesNo(_menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_DIALOG_START_CONFIRMATION_TITLE),
                               _menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_DIALOG_START_CONFIRMATION_SCRIPT, name),
                               [this, row] { Depart(row); });
}

// Sends the player to the dungeon, unless it has closed while the prompt was open.
void QuestEventMenuState::Depart(const Row& row) {
    // `row` is the copy held by the prompt's callback, so it doesn't depend on the list staying
    // unchanged meanwhile.
    const FieldContext& context = _menuUI.GetFieldContext();
    // The end itself counts as closed: with `endTicks` at 1000, tick 999 still departs, while tick
    // 1000 shows the timeout popup and then refreshes the list.
    if (context.serverDateTime.ticks >= row.endTicks)
        return _menuUI.ShowPopupOk(
            _menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_TITLE),
            _menuUI.GetText(EventNo::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_SCRIPT, row.questEventData->name),
            [this] { UpdateQuestListAndRefreshSelected(); });
    // The event ID and the result are set before Finish, because the field acts on them once the
    // menu has closed.
    context.questEventManager->SetSelectedQuestEventId(row.questEventData->id);
    _context.result.questEventResultType = QuestEventResultType::Deperture;
    context.field->StopAutoBattleWithoutNotify();
    _context.Finish();
}

} // namespace game
