#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A step of a conversation: the partner's line, and the player's possible answers.
struct PartnerActionTalkData : IdData {
    static constexpr std::size_t ChoiceMax = 4;
    struct ChoiceData {
        std::string choice;
        std::int32_t nextSequenceId = 0;
        std::int32_t action = 0, value = 0; // ChoiceActionType in PartnerAction.cpp, and ID in MasterAnswerData
        std::int32_t speakId = 0;           // the partner's reply
    };

    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t actionId = 0;   // ID of the conversation
    std::int32_t sequenceId = 0; // ID of the step
    std::int32_t speakId = 0;    // ID in PartnerSpeakData
    std::vector<ChoiceData> choices;
};

class MasterPartnerActionTalkData : public MasterTable<PartnerActionTalkData> {
public:
    MasterPartnerActionTalkData();

    std::vector<const PartnerActionTalkData*> GetListByActionId(std::int32_t actionId) const {
        return FindRows(records, &PartnerActionTalkData::actionId, actionId);
    }
};

// A partner's spoken line.
struct PartnerSpeakData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string maleMsg, femaleMsg;                        // the line of a male or female partner
    std::int32_t msgReplaceType1 = 0, msgReplaceType2 = 0; // types of the values that replace {0} and {1}; 0: no value
    std::string voiceName;
    std::int32_t emotionId = 0; // emote that the partner plays, or 0
};

class MasterPartnerSpeakData : public MasterTable<PartnerSpeakData> {
public:
    MasterPartnerSpeakData();
};

} // namespace game
