#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// What a partner can say at a step of a conversation, and what the player can answer.
struct PartnerActionTalkData : IdData {
    static constexpr std::size_t ChoiceMax = 4;
    struct ChoiceData {
        std::string choice;
        std::int32_t nextSequenceId = 0;
        std::int32_t action = 0, value = 0; // what happens
        std::int32_t speakId = 0;           // the partner's reply
    };

    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t actionId = 0;   // of the conversation
    std::int32_t sequenceId = 0; // of the step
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

// A line of a partner.
struct PartnerSpeakData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string maleMsg, femaleMsg;                        // by the partner's gender
    std::int32_t msgReplaceType1 = 0, msgReplaceType2 = 0; // what stands for {0} and {1}; 0: nothing
    std::string voiceName;
    std::int32_t emotionId = 0; // 0: none
};

class MasterPartnerSpeakData : public MasterTable<PartnerSpeakData> {
public:
    MasterPartnerSpeakData();
};

} // namespace game
