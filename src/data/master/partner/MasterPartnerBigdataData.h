#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A poll among players. Partners comment on its results.
struct PartnerBigdataData : IdData {
    static constexpr std::size_t QuestionMax = 4;
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;
    std::vector<std::int32_t> questionIds, answers; // one answer for each question
};

class MasterPartnerBigdataData : public MasterTable<PartnerBigdataData> {
public:
    static constexpr std::size_t RandomGroupIdNum = 10;

    MasterPartnerBigdataData();

    // Returns the IDs of the polls whose results the client requests, at most RandomGroupIdNum: all polls of
    // consecutive groups, starting with a random group.
    std::vector<std::int32_t> GetRandomIds() const;
};

// A partner's comment on a poll.
struct PartnerActionBigdataData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;    // group of alternative comments, to which PartnerActionData::actionId refers
    std::int32_t tallyId = 0;    // ID in PartnerBigdataData
    std::int32_t lt = 0, gt = 0; // the comment applies to this range of ranks in the results, from 1
    bool my = false;             // whether the comment only applies to the player's own answer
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
