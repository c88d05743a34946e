#pragma once

#include "character/partner/PartnerTalkField.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/player/PartnerActionUserData.h"

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace game {

class EmotionController;
class NetworkCommandBuffer;
class QuestManager;
struct DateTime;
struct FieldContext;

// The number of players who gave the same answers to a poll.
struct PartnerBigdataResult {
    std::int32_t groupId = 0, tallyId = 0;
    bool my = false; // the player gave the same answers
    std::int32_t count = 0;
};

// Lets the partner comment on events, which are reported by calling Action(). Tables define the talks, their frequency
// and their conditions.
class PartnerAction {
public:
    struct Arguments {
        std::int32_t arg1 = 0, arg2 = 0, arg3 = 0;
        bool execChoice = true;    // whether the partner may ask a question
        bool reserveQueue = false; // waits for the end of the current talk
    };

    PartnerAction(PartnerTalkField& field, const FieldContext& fieldContext, const QuestManager& questManager,
                  EmotionController& emotionController)
        : _field(field),
          _fieldContext(fieldContext),
          _questManager(questManager),
          _emotionController(emotionController) {}

    void Action(PartnerActionTrigger trigger) { Action(trigger, Arguments{}); }
    void Action(PartnerActionTrigger trigger, std::int32_t arg1, std::int32_t arg2 = 0, std::int32_t arg3 = 0) {
        Action(trigger, Arguments{arg1, arg2, arg3});
    }
    void Action(PartnerActionTrigger trigger, const Arguments& arguments);
    void ReserveTalk(std::int32_t speakId) { Speak(speakId, {}); }
    void Update(float timeStep); // once a frame
    void ClearTalkReserveQueue();

    // Requests the results of some randomly selected player polls, on which partners comment. Discards earlier results.
    void RequestBigdataResult(NetworkCommandBuffer& sendBuffer);
    void AddBigdataResult(const PartnerBigdataResult& result) { _partnerBigdata[result.groupId].push_back(result); }

    std::map<std::int32_t, PartnerActionUserData> partnerActionData; // progress of talks, by their actionId

private:
    static constexpr std::size_t TalkLogNum = 5;
    static constexpr float TalkReserveInterval = 5; // seconds

    using Step = PartnerActionTalkData;

    const PartnerActionData* LotteryAction(PartnerActionTrigger trigger, const Arguments& arguments);
    const PartnerActionData* LotteryTalk(const Arguments& arguments);
    bool CheckConditions(const PartnerActionData& action, const Arguments& arguments);
    bool CheckCondition(const PartnerActionData& action, std::int32_t condition, std::int32_t value,
                        const Arguments& arguments);
    bool CheckQuest(std::int32_t condition, std::int32_t value) const;
    static std::int32_t GetLevel(const std::shared_ptr<Character>& character); // 0 if unknown
    DateTime GetLocalTime() const;

    void Speak(std::int32_t speakId, const Arguments& arguments);
    void Talk(const PartnerActionData& action, const Arguments& arguments);
    void Choose(const PartnerActionData& action, const Step& step, std::int32_t index, const Arguments& arguments);
    void RemarkOnPoll(const PartnerActionData& action);
    std::string GetReplacement(std::int32_t type, std::int32_t arg1, const PartnerActionUserData* progress) const;
    std::string GetAnswer(const PartnerActionUserData* progress) const;
    void Reserve(PartnerTalk talk, bool reserveQueue);
    void PlayTalk(const PartnerTalk& talk);
    void PlayEmotion(const PartnerSpeakData& speak) const;
    const PartnerActionUserData* FindProgress(std::int32_t actionId) const;

    PartnerTalkField& _field;
    const FieldContext& _fieldContext;
    const QuestManager& _questManager;
    EmotionController& _emotionController;
    std::map<std::int32_t, std::vector<PartnerBigdataResult>> _partnerBigdata; // poll results by group, as received
    std::deque<std::int32_t> _talkLog;                                         // IDs of recent talks
    std::int32_t _prevConditionValue = 0; // quest or item ID from an earlier condition, which later ones refer to
    std::optional<PartnerTalk> _talkReserve;
    std::deque<PartnerTalk> _talkReserveQueue;
    float _talkReserveWait = 0; // seconds until the next queued talk
};

} // namespace game
