/*
 * Owns the accepted quests while the player is in the field, runs their scripts and keeps their
 * variables in step with the save data and the server. Game events arrive here: either one quest
 * is chosen by the priorities that the scripts return and its script is started, or all quests are
 * informed. Changes go through the quest object first, then to the save data and the send buffer.
 * Quests that end are only marked, and Update removes them once their scripts are done, so it must
 * be called regularly.
 */
#include "field/quest/QuestManager.h"

#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/GameConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/ScriptEventTypes.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/OfferQuest.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t FIELD_MSG_CHATLOG_QUEST_CANCEL = 3037;
constexpr std::int32_t FIELD_MSG_CHATLOG_QUEST_COMPLETE = 3038;

} // namespace

QuestManager::QuestManager(FieldContext& fieldContext, NavigateInfo& navigateInfo, const MasterDatas& masterDatas,
                           SaveData& saveData)
    : _fieldContext(fieldContext), _navigateInfo(navigateInfo), _masterDatas(masterDatas), _saveData(saveData) {}
QuestManager::~QuestManager() = default;

// Quests

void QuestManager::Update() {
    // A present waits until no quest script is running. At most one is started per call, since its
    // script may keep the next one waiting.
    if (!_presents.empty() && !IsRun())
        StartPresentEvent();
    for (std::unique_ptr<OfferQuest>& quest : _offerQuests) {
        if (!quest)
            continue;
        quest->IsReady(); // call this for each quest, because it also stores the loaded texts
        quest->scriptEventPlayer.Update();
        // The quest owns the player that runs its script, so it must not be removed while the
        // script is running.
        if (quest->destroyReq && !quest->scriptEventPlayer.IsRun())
            quest.reset();
    }
}

bool QuestManager::IsRun() const {
    return std::ranges::any_of(_offerQuests,
                               [](const auto& quest) { return quest && quest->scriptEventPlayer.IsRun(); });
}

// This stops at the first quest that isn't ready, so it can't replace the calls in Update, which
// reach every quest.
bool QuestManager::IsOfferReady() {
    return std::ranges::all_of(_offerQuests, [](const auto& quest) { return !quest || quest->IsReady(); });
}

// Only the scripts end here; the quests stay in their slots with their variables.
void QuestManager::AbortScripts() {
    for (const std::unique_ptr<OfferQuest>& quest : _offerQuests)
        if (quest)
            quest->scriptEventPlayer.Destroy();
}

void QuestManager::Destroy() {
    for (std::unique_ptr<OfferQuest>& quest : _offerQuests) {
        // Finish has already stored the variables of a quest that is ending. Storing them again
        // could overwrite those of a new instance with the same ID.
        if (quest && !quest->destroyReq)
            _saveData.FlushQuestData(quest->id, quest->saveWork);
        quest.reset();
    }
}

bool QuestManager::SetOffer(std::int32_t questId) {
    const QuestData* questData = _masterDatas.masterQuestData->GetById(questId);
    if (!questData)
        return false;
    // Accepting a quest twice counts as success, but informs neither the server nor the partner
    // again.
    if (_saveData.IsQuestOffer(questId))
        return true;
    // Both checks are needed: a quest that is still ending has left the save data, but keeps its
    // slot here. The quest is loaded before anything is recorded or sent, so a failure leaves no
    // trace.
    if (_saveData.GetMarginQuest() == 0 || !LoadQuest(questId))
        return false;
    _saveData.SetQuestOffer(questId);
    _fieldContext.sendBuffer->SendReceiveQuest(questData->questCategory, questId);
    NotifyPartner(PartnerActionTrigger::QuestOffer, *questData);
    return true;
}

// Puts a new quest with zeroed variables into the first free slot, which owns it. Returns null if
// the quest is unknown or no slot is free. Neither the save data nor the server is informed; that
// is up to the caller.
OfferQuest* QuestManager::LoadQuest(std::int32_t questId) {
    const QuestData* questData = _masterDatas.masterQuestData->GetById(questId);
    const auto free = std::find(_offerQuests.begin(), _offerQuests.end(), nullptr);
    if (!questData || free == _offerQuests.end())
        return nullptr;
    *free = std::make_unique<OfferQuest>(*questData, ScriptEventPlayer(_fieldContext, *this, _masterDatas, _saveData));
    // A quest without a message file counts as ready at once.
    if (!questData->messageName.empty())
        (*free)->LoadMessage(
            _saveData.GetLanguagePath(GameConstant::AssetMessagePath, questData->messageName + ".msg"));
    return free->get();
}

// Recreates the quests from the save data, which the server may send at any time. A quest with a running script is kept
// until the script ends. If the quest is still accepted, its variables replace the received ones.
void QuestManager::LoadOfferQuest() {
    // This pass comes first because it frees the slots that the next one fills. A quest that was
    // already ending stays marked, even if it has been accepted again.
    for (std::unique_ptr<OfferQuest>& quest : _offerQuests) {
        if (!quest || !quest->scriptEventPlayer.IsRun())
            quest.reset();
        else if (!_saveData.IsQuestOffer(quest->id))
            quest->destroyReq = true;
    }
    for (OfferQuestData& offerQuest : _saveData.offerQuests) {
        if (offerQuest.questId == 0)
            continue;
        OfferQuest* quest = FindOfferQuest(offerQuest.questId);
        // An instance that is ending doesn't count as the accepted quest, so a second one is
        // created next to it with the received variables. If that fails because the quest is
        // unknown or no slot is free, the quest is dropped from the save data.
        if (quest && !quest->destroyReq)
            offerQuest.data = quest->saveWork;
        else if ((quest = LoadQuest(offerQuest.questId)))
            quest->saveWork = offerQuest.data;
        else
            _saveData.SetQuestCancel(offerQuest);
    }
}

// The common part of completing and cancelling. It must run before the quest is removed from the
// save data, so that the final variables are stored and sent while it is still accepted. The quest
// itself stays until Update finds its script ended, and the navigation is cleared even if the
// quest isn't loaded.
void QuestManager::Finish(std::int32_t questId) {
    if (OfferQuest* quest = FindOfferQuest(questId)) {
        _saveData.FlushQuestData(questId, quest->saveWork);
        SendProgress(*quest);
        quest->destroyReq = true;
    }
    _navigateInfo.ClearNavigateByQuestId(questId);
}

void QuestManager::SetComplete(std::int32_t questId) {
    const QuestData* questData = _masterDatas.masterQuestData->GetById(questId);
    if (!questData)
        return;
    Finish(questId);
    // Only quests with a positive clearBitNum have a completion flag to set.
    if (questData->clearBitNum > 0) {
        _saveData.SetQuestComplete(questData->clearBitNum, true);
        _saveData.SetQuestCancel(questId);
    }
    _fieldContext.sendBuffer->SendAchievementQuestCompletedReq(questId, questData->questCategory);
    _fieldContext.sendBuffer->SendClearQuest(questData->questCategory, questId);
    NotifyPartner(PartnerActionTrigger::QuestComplete, *questData);
    _fieldContext.storeReviewInfo.SetQuestClear(*questData);
}

void QuestManager::Cancel(std::int32_t questId) {
    const QuestData* questData = _masterDatas.masterQuestData->GetById(questId);
    if (!questData)
        return;
    Finish(questId);
    _saveData.SetQuestCancel(questId);
    _fieldContext.sendBuffer->SendCancelQuest(questData->questCategory, questId);
}

// Writes a line to the chat log when the server confirms that a quest was accepted, completed or
// cancelled. The quest's state isn't touched, because it was already changed when the request was
// sent.
void QuestManager::OnConfirmed(const QuestOperationEvent& event) {
    const QuestData* questData = _masterDatas.masterQuestData->GetById(event.QuestId);
    // Confirmations of progress carry the quest's variables and would otherwise fill the log,
    // since each change of a variable is sent.
    const bool isProgress = !event.WayPassage.empty();
    if (!questData || isProgress || event.Result != OperationResult::Success ||
        event.OpCode == QuestOperation::Reference)
        return;
    // Reference was excluded above, and whatever is neither Receive nor Achievement is logged as a
    // cancellation.
    const std::int32_t messageId = event.OpCode == QuestOperation::Receive ? FieldMsgNo::FIELD_MSG_CHATLOG_QUEST_OFFER
                                   : event.OpCode == QuestOperation::Achievement ? FIELD_MSG_CHATLOG_QUEST_COMPLETE
                                                                                 : FIELD_MSG_CHATLOG_QUEST_CANCEL;
    const std::string& text = _fieldContext.messageResource->fieldMessage.GetMessage(messageId);
    _fieldContext.uiLogWindowController->AddSystemLogMessage(ChatCategory::Quest,
                                                             TextUtil::Replace(text, questData->questTitleName));
}

// There may be no partner to react.
void QuestManager::NotifyPartner(PartnerActionTrigger trigger, const QuestData& questData) const {
    if (_fieldContext.partnerAction)
        _fieldContext.partnerAction->Action(trigger, static_cast<std::int32_t>(questData.questCategory), questData.id);
}

// A quest can be accepted again while its script is still ending. The new instance is returned.
const OfferQuest* QuestManager::GetOfferQuest(std::int32_t questId) const {
    const OfferQuest* ending = nullptr;
    for (const std::unique_ptr<OfferQuest>& quest : _offerQuests) {
        if (!quest || quest->id != questId)
            continue;
        // The search goes on after an ending instance, because the new one may be in an earlier or
        // a later slot.
        if (!quest->destroyReq)
            return quest.get();
        ending = quest.get();
    }
    return ending;
}

OfferQuest* QuestManager::FindOfferQuest(std::int32_t questId) {
    // Casting const away is valid, as the quests are created as non-const objects and this method
    // isn't const.
    return const_cast<OfferQuest*>(GetOfferQuest(questId));
}

// Returns null for a quest that isn't loaded or whose texts aren't available yet, so callers must
// check the result.
const Message* QuestManager::GetMessage(std::int32_t questId) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest && quest->message.IsReady() ? &quest->message : nullptr;
}

// With offer, the row of the current step is searched, otherwise the one for a quest that hasn't
// been accepted. An accepted quest that isn't loaded is treated as being at step 0.
const QuestProgressData* QuestManager::GetProgressData(std::int32_t questId, bool offer) const {
    return FindRow(_masterDatas.masterQuestProgressData->GetListByQuestId(questId), &QuestProgressData::sequence,
                   offer ? GetMainSequence(questId) : GameConstant::QuestNoOfferSequence);
}

// Shows a line of the quest above a character. The text is built from a template with the
// speaker's name and the line. If the character isn't on the map or the texts aren't loaded, the
// line is dropped and not retried.
void QuestManager::BalloonTalkInField(std::int32_t questId, std::int32_t messageId, std::int32_t charaId, float delay) {
    const Message* message = GetMessage(questId);
    const std::shared_ptr<Character> character = _fieldContext.characterManager->GetActorById(charaId);
    if (!message || !character)
        return;
    const Message& fieldMessage = _fieldContext.messageResource->fieldMessage;
    _fieldContext.uiPopupMessageManager->setReservedMessage(
        character,
        TextUtil::Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_NPC_POPUP_NAME), character->GetDisplayName(),
                          message->GetMessage(messageId)),
        charaId, UIPopupMessage::SPEAKER_MODE::QUEST_FIELD_SPEAKER, questId, delay, nullptr);
}

// The speaker needn't exist as a character here. None is passed, and displayNameId takes the place
// of the character's ID.
void QuestManager::BalloonTalkInFieldOutSideScreen(std::int32_t questId, std::int32_t messageId,
                                                   std::int32_t displayNameId, float delay) {
    if (const Message* message = GetMessage(questId))
        _fieldContext.uiPopupMessageManager->setReservedMessage(nullptr, message->GetMessage(messageId), displayNameId,
                                                                UIPopupMessage::SPEAKER_MODE::QUEST_FIELD_NONSPEAKER,
                                                                questId, delay, nullptr);
}

// Variables of the quests

template <class Change>
void QuestManager::ChangeQuest(std::int32_t questId, Change change) {
    // Every change of a saved variable takes this path, so that the quest, the save data and the
    // server agree. The order matters: the change must be made before the variables are stored and
    // sent. Nothing happens if the quest isn't loaded.
    OfferQuest* quest = FindOfferQuest(questId);
    if (!quest)
        return;
    change(*quest);
    _saveData.FlushQuestData(questId, quest->saveWork);
    SendProgress(*quest);
}

// The whole block of variables is sent, not just the changed one, so a later message fully
// replaces an earlier one.
void QuestManager::SendProgress(const OfferQuest& quest) {
    _fieldContext.sendBuffer->SendProgressQuest(quest.questData.questCategory, quest.id,
                                                {quest.saveWork.begin(), quest.saveWork.end()});
}

void QuestManager::SetMainSequence(std::int32_t questId, std::int32_t value) {
    ChangeQuest(questId, [&](OfferQuest& quest) {
        quest.SetMainSequence(value);
        // This is set inside the change, so a call for a quest that isn't loaded doesn't report a
        // new step.
        _flagChanged = true;
    });
}
void QuestManager::SetSubCount(std::int32_t questId, std::int32_t index, std::int32_t value) {
    ChangeQuest(questId, [&](OfferQuest& quest) { quest.SetSubCount(index, value); });
}
void QuestManager::ClearSubCountAll(std::int32_t questId) {
    ChangeQuest(questId, [](OfferQuest& quest) { quest.ClearSubCountAll(); });
}
void QuestManager::SetKeyItemCount(std::int32_t questId, std::int32_t index, std::int32_t value) {
    ChangeQuest(questId, [&](OfferQuest& quest) { quest.SetKeyItemCount(index, value); });
}
void QuestManager::SetExtensionValue(std::int32_t questId, std::int32_t index, std::int32_t value) {
    ChangeQuest(questId, [&](OfferQuest& quest) { quest.SetExtensionValue(index, value); });
}
// ChangeQuest isn't used here, because these values are neither saved nor sent.
void QuestManager::SetTmpWork(std::int32_t questId, std::int32_t index, std::int32_t value) {
    if (OfferQuest* quest = FindOfferQuest(questId))
        quest->SetTmpWork(index, value);
}

// Like the getters below, this returns 0 if the quest isn't loaded, which can't be told apart from
// a stored 0.
std::int32_t QuestManager::GetMainSequence(std::int32_t questId) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest ? quest->GetMainSequence() : 0;
}
std::int32_t QuestManager::GetSubCount(std::int32_t questId, std::int32_t index) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest ? quest->GetSubCount(index) : 0;
}
std::int32_t QuestManager::GetKeyItemCount(std::int32_t questId, std::int32_t index) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest ? quest->GetKeyItemCount(index) : 0;
}
std::int32_t QuestManager::GetExtensionValue(std::int32_t questId, std::int32_t index) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest ? quest->GetExtensionValue(index) : 0;
}
std::int32_t QuestManager::GetTmpWork(std::int32_t questId, std::int32_t index) const {
    const OfferQuest* quest = GetOfferQuest(questId);
    return quest ? quest->GetTmpWork(index) : 0;
}

// Quest selection

// Returns the ID of the quest that reacts to an event, or 0 for none: the one whose script returns the highest
// priority. With equal priorities, the lowest ID wins.
std::int32_t QuestManager::ChooseQuest(ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2) {
    // Starting at 0 means that a quest must return a positive priority to be chosen.
    std::int32_t chosen = 0, best = 0;
    for (const std::unique_ptr<OfferQuest>& quest : _offerQuests) {
        if (!quest)
            continue;
        // A script may return several priorities, and each of them competes.
        for (const std::int32_t priority : quest->scriptEventPlayer.ExecuteQuestEvent(quest->id, timing, arg1, arg2)) {
            // If quest 12 returns 5, quest 7 also 5 and quest 3 only 2, quest 7 is chosen,
            // whatever their slots are.
            if (priority > best || (priority == best && quest->id < chosen)) {
                best = priority;
                chosen = quest->id;
            }
        }
    }
    return chosen;
}

// This method and the ones below only ask the scripts, without starting an event. The arguments
// must be the same as those later given to StartQuest, or the script would decide on other values
// than it runs with.
std::int32_t QuestManager::GetQuestEnterMapEventCondition(std::int32_t mapId) {
    return ChooseQuest(ScriptEventTiming::QuestEnterMapEventCondition, mapId, 0);
}
std::int32_t QuestManager::GetQuestTalkCondition(std::int32_t charaId) {
    return ChooseQuest(ScriptEventTiming::QuestTalkCondition, charaId, 0);
}
std::int32_t QuestManager::GetQuestStartBattleCondition(std::int32_t enemyPartyId) {
    return ChooseQuest(ScriptEventTiming::QuestStartBattleCondition, enemyPartyId, 0);
}
std::int32_t QuestManager::GetQuestPresentCondition(std::int32_t presentItemId, std::int32_t presentNum) {
    return ChooseQuest(ScriptEventTiming::QuestPresentCondition, presentItemId, presentNum);
}
std::int32_t QuestManager::GetQuestEndBattleCondition(std::int32_t enemyPartyId, std::int32_t battleResultType) {
    return ChooseQuest(ScriptEventTiming::QuestEndBattleCondition, enemyPartyId, battleResultType);
}

// Starts the script of one quest. The ID 0 that ChooseQuest returns for none finds no quest, so
// the result tells callers whether a quest has reacted to the event.
bool QuestManager::StartQuest(std::int32_t questId, ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2) {
    OfferQuest* quest = FindOfferQuest(questId);
    if (!quest)
        return false;
    quest->scriptEventPlayer.StartScript(ScriptEventType::Quest, questId, timing, arg1, arg2);
    return true;
}

// Scripts get the map's display ID, not the ID in the save data, so conditions and events must
// both use this method.
std::int32_t QuestManager::GetMapId() const { return FieldData::GetDisplayId(_saveData.fieldData.mapId); }

bool QuestManager::CreateMapInEvent() {
    const std::int32_t mapId = GetMapId();
    return StartQuest(GetQuestEnterMapEventCondition(mapId), ScriptEventTiming::EnterMapEvent, mapId, 0);
}
bool QuestManager::CallTalkEvent(std::int32_t charaId) {
    const std::int32_t questId = GetQuestTalkCondition(charaId);
    const OfferQuest* quest = GetOfferQuest(questId);
    // A quest whose script is already running counts as having reacted. The script isn't started
    // again, and the caller still gets true.
    return (quest && quest->scriptEventPlayer.IsRun()) || StartQuest(questId, ScriptEventTiming::Talk, charaId, 0);
}
// Presents are only queued here, and Update starts them. Further items of the same kind are added
// to the waiting entry: giving 2 and then 3 leads to one event with 5, so a script that asks for 5
// is satisfied.
void QuestManager::CallPresentEvent(std::int32_t presentItemId, std::int32_t presentNum) {
    const auto given = std::ranges::find(_presents, presentItemId, &Present::itemId);
    if (given != _presents.end())
        given->count += presentNum;
    else
        _presents.push_back({presentItemId, presentNum});
}
void QuestManager::StartPresentEvent() {
    // The entry is copied, because erasing it would invalidate a reference. It is removed even if
    // no quest reacts, so an unwanted present can't block the others. The queue must not be empty.
    const Present present = _presents.front();
    _presents.erase(_presents.begin());
    StartQuest(GetQuestPresentCondition(present.itemId, present.count), ScriptEventTiming::PresentEvent, present.itemId,
               present.count);
}
bool QuestManager::CallBattleAfterEvent(std::int32_t enemyPartyId, std::int32_t battleResultType) {
    return StartQuest(GetQuestEndBattleCondition(enemyPartyId, battleResultType), ScriptEventTiming::BattleEndEvent,
                      enemyPartyId, battleResultType);
}
// Unlike CallBattleAfterEvent, this doesn't ask the scripts for a priority; the caller already
// knows the quest.
bool QuestManager::CallBattleAfterResultEvent(std::int32_t questId, std::int32_t enemyPartyId,
                                              std::int32_t battleResultType) {
    return StartQuest(questId, ScriptEventTiming::BattleAfterResultEvent, enemyPartyId, battleResultType);
}
// The trigger belongs to a known quest, so no choice is needed here either.
bool QuestManager::TriggerInEvent(std::int32_t questId, std::int32_t triggerId) {
    return StartQuest(questId, ScriptEventTiming::EnterMapTrigger, GetMapId(), triggerId);
}

// Informs every loaded quest instead of choosing one, so that several quests can count the same
// battle or harvest. The values that the scripts return are ignored.
void QuestManager::NotifyQuests(ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2) {
    for (const std::unique_ptr<OfferQuest>& quest : _offerQuests)
        if (quest)
            quest->scriptEventPlayer.ExecuteQuestEvent(quest->id, timing, arg1, arg2);
}

void QuestManager::CallBattleAfterResultRequest(std::int32_t enemyPartyId, std::int32_t battleResultType) {
    NotifyQuests(ScriptEventTiming::BattleAfterResultRequest, enemyPartyId, battleResultType);
}
void QuestManager::CallDropChestAfterResultRequest() { NotifyQuests(ScriptEventTiming::DropChestAfterResultRequest); }
void QuestManager::CallHarvestAfterResultRequest(std::int32_t harvestId) {
    NotifyQuests(ScriptEventTiming::HarvestAfterResultRequest, harvestId);
}
void QuestManager::CallTreasureAfterResultRequest(std::int32_t treasureId) {
    NotifyQuests(ScriptEventTiming::TreasureAfterResultRequest, treasureId);
}
void QuestManager::CallFishingAfterResultRequest(std::int32_t fishingPointId) {
    NotifyQuests(ScriptEventTiming::FishingAfterResultRequest, fishingPointId);
}
void QuestManager::CallMiningAfterResultRequest(std::int32_t miningId) {
    NotifyQuests(ScriptEventTiming::MiningAfterResultRequest, miningId);
}
void QuestManager::CallJobWeaponBuildAfterResultRequest() {
    NotifyQuests(ScriptEventTiming::JobWeaponBuildAfterResultRequest);
}

// Enables just those quest triggers that the loaded quests ask for on the current map. Triggers of
// other types aren't disabled.
void QuestManager::CreateOfferTrigger(const MasterMapTriggerList& triggers,
                                      const std::function<void(std::int32_t, bool)>& setEnabled) {
    // All quest triggers are disabled before the scripts are asked. If this were done per quest,
    // one quest could disable a trigger that another has just enabled.
    for (const MapTriggerData& trigger : triggers.records)
        if (trigger.triggerType == MapTriggerType::Quest)
            setEnabled(trigger.triggerId, false);
    for (const std::unique_ptr<OfferQuest>& quest : _offerQuests)
        if (quest)
            for (const std::int32_t triggerId : quest->scriptEventPlayer.ExecuteQuestEvent(
                     quest->id, ScriptEventTiming::QuestEnterMapTriggerCondition, GetMapId(), 0))
                setEnabled(triggerId, true);
}

} // namespace game
