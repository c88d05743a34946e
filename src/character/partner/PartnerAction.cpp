/*
 * Chooses the partner's remarks, fills in their variable parts and plays them. Action draws a
 * table row for the trigger and, by its type, says a line, takes a step in a conversation or
 * remarks on poll results. Outside battle conversations, which play at once, the talk goes through
 * Reserve, and Update later plays it. The player's choice returns through a callback to Choose,
 * which stores the progress that the next Talk continues from. Poll remarks need results, so
 * RequestBigdataResult and AddBigdataResult have to come first.
 */
#include "character/partner/PartnerAction.h"

#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterAnswerData.h"
#include "data/master/partner/MasterPartnerBigdataData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Random.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"

#include <algorithm>

namespace game {
namespace {

// A wait for the next queued talk has to be positive, because Update takes 0 as "not waiting". At
// 60 frames a second, this one runs out in the next Update; at 120, it takes two.
constexpr float kNextFrame = 1 / 60.f;

// Returns a random element. The list must not be empty, so callers check that first.
template <class List>
auto Draw(const List& list) {
    return list[static_cast<std::size_t>(engine::Random::Range(0, static_cast<std::int32_t>(list.size())))];
}

} // namespace

void PartnerAction::Action(PartnerActionTrigger trigger, const Arguments& arguments) {
    const bool isTalk = trigger == PartnerActionTrigger::NaviTalkMode;
    const PartnerActionData* action = isTalk ? LotteryTalk(arguments) : LotteryAction(trigger, arguments);
    if (!action)
        return;
    // Keeps the last five IDs, dropping the oldest, so that LotteryTalk can avoid them. The
    // fallback that LotteryTalk may return is logged as well.
    if (isTalk) {
        if (_talkLog.size() == TalkLogNum)
            _talkLog.pop_front();
        _talkLog.push_back(action->id);
    }
    enum ActionType { None, Line, Conversation, Poll };
    if (action->actionType == Line)
        Speak(action->actionId, arguments);
    else if (action->actionType == Conversation)
        Talk(*action, arguments);
    else if (action->actionType == Poll)
        RemarkOnPoll(*action);
}

// Rows are tried in table order, and each matching row makes its own roll out of 1000, so earlier
// rows take precedence. With two matching rows of probability 300 and 500, the first is chosen in
// 30% of cases, the second in 35% (half of the remaining 70%), and none in 35%.
const PartnerActionData* PartnerAction::LotteryAction(PartnerActionTrigger trigger, const Arguments& arguments) {
    for (const PartnerActionData& action : GlobalData::masterDatas->masterPartnerActionData->records)
        if (action.trigger == trigger && CheckConditions(action, arguments) &&
            engine::Random::Range(0, 1000) < action.probability)
            return &action;
    return nullptr;
}

// Selects a random talk, except for recent ones.
const PartnerActionData* PartnerAction::LotteryTalk(const Arguments& arguments) {
    const PartnerActionData* action = nullptr;
    const auto isRecent = [&] { return std::ranges::find(_talkLog, action->id) != _talkLog.end(); };
    for (int draws = 0; draws < 2; ++draws) {
        action = LotteryAction(PartnerActionTrigger::NaviTalkMode, arguments);
        if (action && !isRecent())
            return action;
    }
    // Reached after two draws without a fresh talk. If the second draw gave a recent talk, a touch
    // reaction takes its place; if it gave nothing, the partner stays silent.
    return action ? LotteryAction(PartnerActionTrigger::NaviTouchPartner, arguments) : nullptr;
}

void PartnerAction::Speak(std::int32_t speakId, const Arguments& arguments) {
    const PartnerSpeakData* const speak = GlobalData::masterDatas->masterPartnerSpeakData->GetById(speakId);
    if (!speak)
        return;
    // No progress is passed, so a placeholder for an earlier answer becomes empty text in a single
    // line.
    Reserve({speak, GetReplacement(speak->msgReplaceType1, arguments.arg1, nullptr),
             GetReplacement(speak->msgReplaceType2, arguments.arg1, nullptr)},
            arguments.reserveQueue);
    // The emotion starts now, even if the line itself still waits in the queue.
    PlayEmotion(*speak);
}

void PartnerAction::Talk(const PartnerActionData& action, const Arguments& arguments) {
    const PartnerActionUserData* const progress = FindProgress(action.actionId);
    std::vector<const Step*> steps = GlobalData::masterDatas->masterPartnerTalkData->GetListByActionId(action.actionId);
    // A conversation without stored progress begins at sequence 0. Several steps may share a
    // sequence, and one of them is drawn at random.
    std::erase_if(steps, [&](const Step* step) { return step->sequenceId != (progress ? progress->value : 0); });
    if (steps.empty())
        return;
    const Step& step = *Draw(steps);
    const PartnerSpeakData* const speak = GlobalData::masterDatas->masterPartnerSpeakData->GetById(step.speakId);
    if (!speak || (!step.choices.empty() && !arguments.execChoice))
        return;
    PartnerTalk talk{speak, GetReplacement(speak->msgReplaceType1, arguments.arg1, progress),
                     GetReplacement(speak->msgReplaceType2, arguments.arg1, progress)};
    // In battle, the talk gets neither choices nor a callback, so the conversation's progress
    // stays as it is.
    if (_field.IsBattleRun()) {
        _field.PlayBattleTalk(talk);
    } else {
        talk.choiceDatas = step.choices;
        // The callback runs later. It refers to the action and step in the master tables, which
        // must still be loaded then, but holds its own copy of the arguments.
        talk.callback = [this, &action, &step, arguments](std::int32_t index) {
            Choose(action, step, index, arguments);
        };
        Reserve(std::move(talk), arguments.reserveQueue);
    }
    PlayEmotion(*speak);
}

void PartnerAction::Choose(const PartnerActionData& action, const Step& step, std::int32_t index,
                           const Arguments& arguments) {
    enum ChoiceActionType { None, Result, WorldMap, StatusMenu, ScreenShot };
    // An invalid index leaves the progress unchanged, so the same sequence comes up again next
    // time.
    if (index < 0 || static_cast<std::size_t>(index) >= step.choices.size())
        return;
    const Step::ChoiceData& choice = step.choices[static_cast<std::size_t>(index)];
    if (choice.speakId)
        Speak(choice.speakId, arguments);
    // Creates the entry at the first choice of this conversation.
    PartnerActionUserData& progress = partnerActionData[action.actionId];
    progress.actionId = action.actionId;
    progress.value = choice.nextSequenceId;
    if (choice.action == Result) {
        progress.questionId = static_cast<std::uint16_t>(step.speakId);
        // Stored from 1, because GetAnswer takes 0 as "not answered": index 1 is stored as 2 and
        // read back as choices[1].
        progress.answer = static_cast<std::uint8_t>(index + 1);
    } else if (choice.action == WorldMap) {
        _field.OpenWorldMap();
    } else if (choice.action == StatusMenu) {
        _field.OpenStatusMenu();
    } else if (choice.action == ScreenShot) {
        _field.EnterScreenshotMode();
    }
    if (action.IsSave())
        _fieldContext.userData->partnerActionData.push_back(progress);
}

void PartnerAction::RemarkOnPoll(const PartnerActionData& action) {
    const auto results = _partnerBigdata.find(action.actionId);
    if (results == _partnerBigdata.end())
        return;
    auto remarks = GlobalData::masterDatas->masterPartnerActionBigdataData->GetListByGroupId(action.actionId);
    std::erase_if(remarks, [&](const PartnerActionBigdataData* remark) {
        const auto result = std::ranges::find(results->second, remark->tallyId, &PartnerBigdataResult::tallyId);
        // The place is the position in the received list, counted from 1, not the number of votes.
        // A remark with lt = 1 and gt = 3 fits the first three results. If the tally wasn't found,
        // the place is meaningless, but the first test below already discards the remark.
        const auto place = result - results->second.begin() + 1;
        return result == results->second.end() || place < remark->lt || place > remark->gt ||
               (remark->my && !result->my);
    });
    if (!remarks.empty())
        Speak(Draw(remarks)->speakId, {});
}

std::string PartnerAction::GetReplacement(std::int32_t type, std::int32_t arg1,
                                          const PartnerActionUserData* progress) const {
    enum ReplaceType { None, Level, JobLevel, Hour, Minute, SkillName, Answer, Treasure };
    switch (type) {
        case Level:
        case JobLevel:
            return std::to_string(GetLevel(_fieldContext.characterManager->GetLeaderCharacter()));
        case Hour:
            return std::to_string(GetLocalTime().GetHour());
        case Minute:
            return std::to_string(GetLocalTime().GetMinute());
        case SkillName: {
            const SkillData* const skill = GlobalData::masterDatas->masterSkillData->GetById(arg1);
            return skill ? skill->name : "";
        }
        case Answer:
            return GetAnswer(progress);
        case Treasure:
            return std::to_string(_field.GetTreasureCount());
        default:
            return "";
    }
}

std::string PartnerAction::GetAnswer(const PartnerActionUserData* progress) const {
    const Step* const question =
        progress ? GlobalData::masterDatas->masterPartnerTalkData->GetById(progress->questionId) : nullptr;
    // Rejects answers outside the question's choices before the index is reduced by 1.
    if (!question || progress->answer == 0 || progress->answer > question->choices.size())
        return "";
    const AnswerData* const answer =
        GlobalData::masterDatas->masterAnswerData->GetById(question->choices[progress->answer - 1u].value);
    return answer ? answer->message : "";
}

void PartnerAction::PlayEmotion(const PartnerSpeakData& speak) const {
    const auto partner = _fieldContext.characterManager->GetPartner();
    const EmotionData* const emotion =
        speak.emotionId ? GlobalData::masterDatas->masterEmotionData->GetById(speak.emotionId) : nullptr;
    if (emotion && partner)
        _emotionController.StartEmotion(*partner, *emotion, *GlobalData::masterDatas->masterEmotionScriptData);
}

// Without the queue, a new talk replaces one that is still reserved, so only the latest is played.
// Queued talks are kept and play in order.
void PartnerAction::Reserve(PartnerTalk talk, bool reserveQueue) {
    if (!reserveQueue) {
        _talkReserve = std::move(talk);
        return;
    }
    _talkReserveQueue.push_back(std::move(talk));
    _talkReserveWait = kNextFrame;
}

void PartnerAction::Update(float timeStep) {
    // A directly reserved talk goes ahead of the queue and makes it wait for the full interval.
    // The slot is emptied before playing, so that it isn't played again in the next frame.
    if (_talkReserve) {
        PlayTalk(*std::exchange(_talkReserve, std::nullopt));
        _talkReserveWait = TalkReserveInterval;
    }
    if (_talkReserveWait <= 0)
        return;
    _talkReserveWait -= timeStep;
    // With an empty queue, the wait stays at or below 0 and Update does nothing more until Reserve
    // or the end of a talk sets it again.
    if (_talkReserveWait > 0 || _talkReserveQueue.empty())
        return;
    const PartnerTalk talk = std::move(_talkReserveQueue.front());
    _talkReserveQueue.pop_front();
    // Set before PlayTalk, so that a shorter wait set by the talk's end callback isn't
    // overwritten.
    _talkReserveWait = TalkReserveInterval - timeStep;
    PlayTalk(talk);
}

void PartnerAction::PlayTalk(const PartnerTalk& talk) {
    const auto partner = _fieldContext.characterManager->GetPartner();
    // Battle talks get no end callback, so the queue moves on only after the interval. Outside
    // battle, the talk is dropped if there is no partner.
    if (_field.IsBattleRun())
        _field.PlayBattleTalk(talk);
    else if (partner)
        _field.PlayTalk(partner, talk, [this] { _talkReserveWait = kNextFrame; });
}

// A talk in _talkReserve isn't part of the queue and will still be played.
void PartnerAction::ClearTalkReserveQueue() {
    _talkReserveQueue.clear();
    _talkReserveWait = 0;
}

void PartnerAction::RequestBigdataResult(NetworkCommandBuffer& sendBuffer) {
    // Results are appended as they arrive, so old ones would otherwise mix with the new and shift
    // their places.
    _partnerBigdata.clear();
    for (const std::int32_t id : GlobalData::masterDatas->masterPartnerBigdataData->GetRandomIds())
        sendBuffer.SendUpdatePartnerActionBigdataReq(id, false);
}

// Null means that the player hasn't made a choice in this conversation yet. The pointer stays
// valid when other entries are added to the map.
const PartnerActionUserData* PartnerAction::FindProgress(std::int32_t actionId) const {
    const auto progress = partnerActionData.find(actionId);
    return progress == partnerActionData.end() ? nullptr : &progress->second;
}

std::int32_t PartnerAction::GetLevel(const std::shared_ptr<Character>& character) {
    return character && character->characterStatus ? character->characterStatus->growth.baseLevel : 0;
}

DateTime PartnerAction::GetLocalTime() const { return ServerTime::ServerTimeToLocalTime(_fieldContext.serverDateTime); }

} // namespace game
