#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ActionEvent;
enum class ActionResponse;
enum class ParameterEffectType;

// One effect of an action on one character.
struct ParameterEffectInfo {
    ParameterEffectType type{};
    std::int32_t index = 0;                  // hit number, from 0
    std::int32_t groupId1 = 0, groupId2 = 0; // groups of buffs that end together
    std::int32_t value1 = 0, value2 = 0, value3 = 0;
    bool critical = false, weak = false;
    bool actionSynced = false; // a script has already displayed this effect
};

// All effects of an action on one character.
struct ActionResultData {
    std::int32_t targetId = 0;
    std::int32_t targetHitPointBefore = 0, targetHitPointAfter = 0;
    std::vector<ParameterEffectInfo> effectInfos;
    std::int32_t chainCount = 0;
};

// A skill of the palette that is replaced by another.
struct ReplaceSkillData {
    ReplaceSkillData(std::int32_t usedSkill, std::int32_t addSkill) : usedSkillId(usedSkill), addSkillId(addSkill) {}
    ReplaceSkillData(std::int32_t usedSkill, std::int32_t addSkill, std::int32_t coolDownTimeMs)
        : usedSkillId(usedSkill),
          addSkillId(addSkill),
          usedSkillCoolDownTimeMs(coolDownTimeMs),
          validUsedSkillCoolDownTimeMs(true) {}

    std::int32_t usedSkillId, addSkillId;
    std::int32_t usedSkillCoolDownTimeMs = 0;
    bool validUsedSkillCoolDownTimeMs = false; // whether the server sent the cooldown
};

// A character's action in a battle, as decided by the server.
struct ActionData {
    void FromPacket(const ActionEvent& packet);

    ActionResponse originalActionResponse{}; // as received
    ActionResponse actionResponse{};         // as processed by the client
    std::int32_t attackerId = 0;
    std::int32_t subAttackerId = 0; // combo partner; 0: none
    std::int32_t actionId = 0;      // skill ID
    std::int32_t targetId = 0;
    std::int32_t attackCount = 0;
    std::vector<ReplaceSkillData> replaceSkills;
    std::vector<ActionResultData> results; // one per affected character
    std::int32_t actionRevision = 0;       // sequence number among successful actions
};

} // namespace game
