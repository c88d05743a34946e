/*
 * Copies a received action packet into the client's own action record, replacing everything that
 * the record held before, so that the battle code can go on working with the copy.
 */
#include "battle/ActionData.h"

#include "net/message/battle/BattleMessages.h"

namespace game {

void ActionData::FromPacket(const ActionEvent& packet) {
    // Both start out equal. The client may change actionResponse while it processes the action,
    // and later code still needs to know what the server sent.
    originalActionResponse = actionResponse = packet.actionResponse;
    attackerId = packet.attackerId;
    subAttackerId = packet.subAttackerId;
    actionId = packet.actionId;
    targetId = packet.targetId;
    attackCount = packet.attackCount;
    // The revision isn't taken from the packet, so a record that is filled again loses its old
    // place in the sequence.
    actionRevision = 0;
    replaceSkills.clear();
    for (const ActionReplaceSkillPacket& each : packet.replaceSkills) {
        if (each.UsedSkillCoolDownTimeMs)
            replaceSkills.emplace_back(each.usedSkillId, each.addSkillId, each.UsedSkillCoolDownTimeMs->Value);
        else
            replaceSkills.emplace_back(each.usedSkillId, each.addSkillId);
    }
    // The hit points before and after the action aren't set here and start at 0. A missing third
    // value also becomes 0.
    results.clear();
    for (const ActionResultPacket& each : packet.actionResults) {
        ActionResultData& result = results.emplace_back();
        result.targetId = each.targetId;
        result.chainCount = each.chainCount;
        for (const ParameterEffectInfoPacket& info : each.effectInfos)
            result.effectInfos.push_back({.type = info.GetEffectType(),
                                          .index = info.index,
                                          .groupId1 = info.GetGroupId1(),
                                          .groupId2 = info.GetGroupId2(),
                                          .value1 = info.value1,
                                          .value2 = info.value2,
                                          .value3 = info.Value3 ? info.Value3->Value : 0,
                                          .critical = info.critical != 0,
                                          .weak = info.weak != 0});
    }
}

} // namespace game
