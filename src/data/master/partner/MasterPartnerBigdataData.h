#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A poll among the players, on whose results partners remark.
struct PartnerBigdataData : IdData {
    static constexpr std::size_t QuestionMax = 4;
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;
    std::vector<std::int32_t> questionIds, answers; // side by side
};

class MasterPartnerBigdataData : public MasterTable<PartnerBigdataData> {
public:
    static constexpr std::size_t RandomGroupIdNum = 10;

    MasterPartnerBigdataData();

    // Polls whose results to ask for: all of some groups that follow each other, and no more than RandomGroupIdNum.
    std::vector<std::int32_t> GetRandomIds() const;
};

// A remark on a poll.
struct PartnerActionBigdataData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;    // that PartnerActionData::actionId names
    std::int32_t tallyId = 0;    // of PartnerBigdataData
    std::int32_t lt = 0, gt = 0; // the first and last place in the results at which it fits, from 1
    bool my = false;             // only for the player's own answer
    std::int32_t speakId = 0;    // ID in PartnerSpeakData
};

class MasterPartnerActionBigdataData : public MasterTable<PartnerActionBigdataData> {
public:
    MasterPartnerActionBigdataData();

    std::vector<const PartnerActionBigdataData*> GetListByGroupId(std::int32_t groupId) const {
        return FindRows(records, &PartnerActionBigdataData::groupId, groupId);
    }
};

} // namespace game
