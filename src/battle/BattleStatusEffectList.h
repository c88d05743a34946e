#pragma once

#include <array>
#include <cstdint>

namespace game {

enum class ParameterEffectType;
enum class ShowSkillCategory;
struct ParameterEffectInfo;

// The condition that ends a buff.
enum class BattleStatusEffectRemoveType { Time = 0, DamagedCount = 1, ActionCount = 2 };

// The kind of actions that count towards the end of a buff with BattleStatusEffectRemoveType::ActionCount.
enum class BattleActiveBuffActionCategory {
    None = 0,
    Attack = 1,
    Buff = 2,
    Debuff = 3,
    PhysicalAttack = 4,
    MagicAttack = 5,
    Heal = 6,
    AllAttack = 7,
    AllBuff = 8,
    AllAction = 9,
};

// A buff or debuff. IsValid() returns false for unused array elements.
struct BattleStatusEffectInfo {
    void Reset();
    void Start(std::int32_t milliseconds) { time = static_cast<float>(milliseconds) / 1000; }
    bool IsValid() const { return time > 0 || damagedCount > 0 || actionCount > 0; }

    std::int32_t groupId1 = 0, groupId2 = 0;
    std::int32_t value = 0;
    float time = 0;                // seconds left
    std::int32_t damagedCount = 0; // remaining hits until the buff ends
    BattleActiveBuffActionCategory actionCategory{};
    std::int32_t actionCount = 0; // remaining actions until the buff ends
    ParameterEffectType type{};
    BattleStatusEffectRemoveType removeType{};
};

// The buffs given by one skill: the first `effectNum` elements of `effects`, in the order in which they were added.
class BattleStatusEffect {
public:
    static constexpr std::int32_t EffectMax = 10;

    void Clear();
    bool Update(float deltaTime); // returns whether anything has changed since the last call
    void AddStatus(BattleStatusEffectRemoveType removeType, const ParameterEffectInfo& info);
    void DamagedCountStatus();
    void ActionCountStatus(ShowSkillCategory category);
    void RemoveStatusByGroupID(std::int32_t groupId);
    bool IsBuff(ParameterEffectType type) const;

    // Removes the buff at this index, and others of the same kind that end together with it.
    void RemoveStatusByIndex(std::int32_t index);

    std::array<BattleStatusEffectInfo, EffectMax> effects;
    std::int32_t effectNum = 0;
    std::int32_t skillId = 0;
    bool updateStatus = false;

private:
    void RemoveStatusCombinationByIndex(std::int32_t index);
    void RemoveStatusCombinationByParameterEffectType(ParameterEffectType type);
    template <class Ended>
    void RemoveWhere(Ended ended);
};

// All buffs of a battler, grouped by skill. Only the first `effectNum` elements of `effects` are used. The last of them
// belongs to the most recent skill.
class BattleStatusEffectList {
public:
    static constexpr std::int32_t EffectMax = 20;

    void Clear();
    bool Update(float deltaTime); // returns whether anything has changed since the last call
    void AddStatus(BattleStatusEffectRemoveType removeType, std::int32_t skillId, const ParameterEffectInfo& info);
    void DamagedCountStatus();                              // call when the battler was hit
    void ActionCountStatus(std::int32_t showSkillCategory); // call when the battler has acted
    void RemoveStatusByGroupId(std::int32_t groupId);
    void RemoveStatusByIndex(std::int32_t index);
    bool IsBuff(ParameterEffectType type) const;

    std::array<BattleStatusEffect, EffectMax> effects;
    std::int32_t effectNum = 0;
    bool updateStatus = false;

private:
    template <class Change>
    void ChangeAll(Change change);
};

} // namespace game
