/*
 * Passes conversation steps and spoken lines through version 1 table files. A step has a variable
 * number of choices in memory but a fixed number of slots in the file.
 */
#include "data/master/partner/MasterPartnerActionTalkData.h"

namespace game {

MasterPartnerActionTalkData::MasterPartnerActionTalkData() : MasterTable(1) {}
MasterPartnerSpeakData::MasterPartnerSpeakData() : MasterTable(1) {}

void PartnerActionTalkData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.UShort(actionId);
    file.UShort(sequenceId);
    file.UShort(speakId);
    std::size_t count = choices.size();
    file.Byte(count);
    // The count must be checked before the resize below, since a larger one would later add empty
    // choices that the file never held.
    if (count > ChoiceMax)
        throw OutOfRangeError();
    choices.resize(ChoiceMax); // the file always contains ChoiceMax choices
    for (ChoiceData& choice : choices) {
        file.Utf16(choice.choice);
        file.Byte(choice.nextSequenceId);
        file.Byte(choice.action);
        file.Int(choice.value);
        file.Int(choice.speakId);
    }
    // Drops the padding: with a count of 2, four slots are passed through and the first two
    // remain.
    choices.resize(count);
}

void PartnerSpeakData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(maleMsg);
    file.Utf16(femaleMsg);
    file.Byte(msgReplaceType1);
    file.Byte(msgReplaceType2);
    file.Utf8(voiceName);
    file.UShort(emotionId);
}

} // namespace game
