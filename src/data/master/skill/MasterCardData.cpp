/*
 * Converts card rows between the file and SkillData, for two file versions. The table's Serialize
 * sets up the text pool if the version needs one, then passes each row to SerializeCard. The order
 * of calls there is the file layout, so moving one shifts everything after it.
 */
#include "data/master/skill/MasterCardData.h"

namespace game {
namespace {

void SerializeCard(TableFile& file, std::int32_t version, SkillData& card) {
    // The type isn't in the file. SkillData's methods need it to tell cards from passive skills,
    // for example to choose between passiveAbilityEffectId and passiveBuffId.
    card.type = SkillData::SkillDataType::CARD;
    file.Int(card.id);
    // Version 1 stores texts inside the row and has no detailExplanation, which stays empty.
    if (version == 1) {
        file.Utf16(card.name);
        file.Utf16(card.explanation);
    } else {
        file.PooledText(card.name);
        file.PooledText(card.explanation);
        file.PooledText(card.detailExplanation);
    }
    file.Byte(card.rareRank);
    file.Byte(card.showSkillCategory);
    file.Int(card.attackValue);
    file.Byte(card.selectType);
    file.Byte(card.flags);
    file.Utf8(card.effectScriptName);
    file.Byte(card.elementalType);
    if (version == 1)
        file.SkipByte();
    file.Byte(card.jobLimit);
    file.Byte(card.weaponLimit);
    // Version 1 has two more groups here, each of a byte and two ints. They have no member in
    // SkillData but must be skipped to reach the next field.
    if (version == 1)
        for (int i = 0; i < 2; ++i) {
            file.SkipByte();
            file.SkipInt();
            file.SkipInt();
        }
    // The list follows the order in the file, not that of the members in SkillData.
    for (std::int32_t* value :
         {&card.failureSkillId, &card.readyMsTime, &card.castMsTime, &card.effectMsTime, &card.cooldownMsTime,
          &card.allStopMsTime, &card.activeEffect, &card.passiveAbilityEffectId, &card.matchComboDerive})
        file.Int(*value);
    const auto serializeTrigger = [&](std::int32_t& trigger) { file.Int(trigger); };
    version == 1 ? file.FixedList(card.matchComboTrigger, 4, serializeTrigger)
                 : file.ByteList(card.matchComboTrigger, serializeTrigger);
    file.Int(card.levelupId);
}

} // namespace

MasterCardData::MasterCardData() : MasterTable(2) {}

void MasterCardData::Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) {
    const auto serializeRows = [&] {
        file.IntList(rows, [&](SkillData& card) { SerializeCard(file, version, card); });
    };
    version == 1 ? serializeRows() : file.TextPool(serializeRows);
}

} // namespace game
