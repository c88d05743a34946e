/*
 * Passes polls and the comments on them through version 1 table files, and picks a random
 * selection of polls by whole groups.
 */
#include "data/master/partner/MasterPartnerBigdataData.h"

#include "engine/app/Random.h"

namespace game {

MasterPartnerBigdataData::MasterPartnerBigdataData() : MasterTable(1) {}
MasterPartnerActionBigdataData::MasterPartnerActionBigdataData() : MasterTable(1) {}

void PartnerBigdataData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.UShort(groupId);
    std::size_t count = questionIds.size();
    file.Byte(count);
    // Rejects a count that the four fixed slots cannot hold.
    if (count > QuestionMax)
        throw OutOfRangeError();
    questionIds.resize(QuestionMax); // the file always contains QuestionMax questions
    answers.resize(QuestionMax);
    for (std::size_t i = 0; i < QuestionMax; ++i) {
        file.UShort(questionIds[i]);
        file.Byte(answers[i]);
    }
    // Both lists are cut to the same count, so an index stays valid for a question and its answer.
    questionIds.resize(count);
    answers.resize(count);
}

std::vector<std::int32_t> MasterPartnerBigdataData::GetRandomIds() const {
    // Collects each group once, in order of first appearance, which is the order in which groups
    // are visited below.
    std::vector<std::int32_t> groupIds;
    for (const PartnerBigdataData& row : records)
        if (std::ranges::find(groupIds, row.groupId) == groupIds.end())
            groupIds.push_back(row.groupId);

    std::vector<std::int32_t> ids;
    auto next = static_cast<std::size_t>(engine::Random::Range(0, static_cast<std::int32_t>(groupIds.size())));
    // With no records there are no tries, so the modulo by the number of groups is not reached
    // with zero. The modulo wraps from the last group to the first.
    for (std::size_t tries = std::min(records.size(), RandomGroupIdNum); tries > 0; --tries) {
        const auto group = FindRows(records, &PartnerBigdataData::groupId, groupIds[next++ % groupIds.size()]);
        // Groups are not split: with 8 IDs collected, a group of 3 would make 11, so the selection
        // ends at 8, even if a later group would fit.
        if (ids.size() + group.size() > RandomGroupIdNum)
            break;
        for (const PartnerBigdataData* row : group)
            ids.push_back(row->id);
    }
    return ids;
}

void PartnerActionBigdataData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.UShort(groupId);
    file.UShort(tallyId);
    file.Byte(lt);
    file.Byte(gt);
    file.Bool(my);
    file.UShort(speakId);
}

} // namespace game
