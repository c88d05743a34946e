#pragma once

#include "core/const/CharacterTypes.h"
#include "data/player/item/EquipData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterGrowth.h"
#include "data/player/status/CharacterJob.h"
#include "data/player/status/CharacterRideList.h"
#include "data/player/status/CharacterStatusEquippedWeaponFamilyParameter.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/PassiveData.h"
#include "data/player/status/RuneList.h"
#include "data/player/status/StatusSkill.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace game {

class ActiveBondBuff;
class ActiveBondSupportBuff;
class ActiveFieldBuff;
class GameConfigData;
class MasterDatas;
class SaveData;
enum class CharacterBuffTargetExpression;
struct Inventory;
struct PartnerBuildData;
struct PlayerStatusPacket;

// The status of one of the player's own characters: data from the server, and values calculated from it. Menus and
// battles show these values, but the server uses its own calculation for all decisions. After changing any input, such
// as equipment, skills or buffs, the caller must call CalculateParameterAll().
//
// Ability effects are applied in two passes. Those of the first pass are percentages of a single source, such as the
// character alone or the weapons, and give the total with equipment. Those of the second pass are percentages of that
// total.
class CharacterStatus {
public:
    void FromPacket(const PlayerStatusPacket& packet);
    void SetNation(NationType nationType, std::string_view name); // None: the character's name determines the nation

    void CalculateParameterAll(const MasterDatas& masterDatas, const SaveData& saveData, const Inventory& inventory,
                               const GameConfigData& gameConfigData);
    void CalculateParameterAfterEquip(); // sufficient if only battleActiveBonus has changed

    // Functions that return whether a passive skill, or a card's passive effect, is active in the current job.
    bool CheckJobPassive(const SkillData& skill) const;
    bool CheckCardPassive(const SkillData& skill, const MasterDatas& masterDatas) const;
    bool CanUseWeaponSkill(std::int32_t weaponLimit, const MasterDatas& masterDatas) const; // checks equipped weapons
    bool CanUseSkillInJobFamily(const SkillData& skill, const MasterDatas& masterDatas) const;
    // Sets `jobId` to a job that can use the skill, or 0 for all jobs. Returns false if no job can use it.
    static bool GetSkillJobId(const SkillData& skill, const MasterDatas& masterDatas, std::int32_t& jobId);

    bool HasDualWeaponPassive() const { return _passiveBonus.add.dualWeaponEnabled; }
    // Functions that return bonuses in percent.
    std::int32_t GetEquipBuildupExpBonus() const { return _passiveBonus.mul.equipBuildupExpBonus; }
    std::int32_t GetBattleMoneyBonus() const {
        return _passiveBonus.mul.battleMoney + _passiveBonusAfterEquip.mul.battleMoney;
    }
    std::int32_t GetBattleExpBonus() const {
        return _passiveBonus.mul.battleExp + _passiveBonusAfterEquip.mul.battleExp;
    }

    std::int32_t hitPoint = 0;
    NationType nation{};
    CharacterGrowth growth;
    CharacterStatusBaseParameter baseParameter; // parameters without bonuses
    StatusSkill statusSkill;
    CharacterJob jobData;
    EquipData equipData{static_cast<std::size_t>(EquipsIndex::Max)};
    EquipData avatarData{static_cast<std::size_t>(EquipsIndex::AvatarMax)}; // items that only change the appearance
    EquipData subEquipData;                                                 // abilities determine the number of slots
    UniqueItemDatas dresserEquipItems; // items of avatarData that are in the dresser
    RidePassiveList ridePassive;
    RunePassiveList runePassive;

    // Objects owned by the account, or null.
    const PartnerBuildData* buildData = nullptr; // only used for the partner
    const ActiveFieldBuff* fieldBuff = nullptr;
    const ActiveBondBuff* bondBuff = nullptr;
    const ActiveBondSupportBuff* bondSupportBuff = nullptr;

    PassiveBonus battleActiveBonus; // bonus from effects of the current battle

    // The results of the calculation.
    std::uint32_t revision = 0; // incremented by every calculation
    CharacterParameter parameter;
    AbilityEffectLists equipAbilityIds, jobWeaponEquipAbilityIds, equipRecycleAbilityIds;
    AbilityEffectLists subEquipAbilityIds, jobWeaponSubEquipAbilityIds, subEquipRecycleAbilityIds;

private:
    struct Sources; // the inputs of the calculation

    void CalculateParameterByEquip(const Sources& sources);
    void CalculateEquippedWeaponFamilyEffect(const Sources& sources);
    void CalculateParameterBySubEquip(const Sources& sources);
    CharacterStatusEquipParameter GetSubEquipState(const UniqueItemData& item, const ItemData& itemData,
                                                   const MasterDatas& masterDatas) const;
    void CalculateTotalStatus();

    void AddOwnPassives(const Sources& sources, bool isAfterEquip);     // adds effects of skills and the rune
    void AddOutsidePassives(const Sources& sources, bool isAfterEquip); // effects of equipment, buffs and the mount
    void AddPassives(std::span<const AbilityEffectData> effects, const Sources& sources, bool isAfterEquip);
    void AddPassive(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip);
    bool IsEffective(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip) const;
    std::int32_t CountWeapons(std::int32_t weaponFamilyId, const MasterDatas& masterDatas) const;
    std::optional<CharacterStatusEquipParameter> GetReference(CharacterBuffTargetExpression target,
                                                              bool isAfterEquip) const;
    std::int32_t GetBaseParameter(AbilityEffectParameter target, const CharacterStatusEquipParameter& reference,
                                  std::int32_t weaponFamilyId, const CharacterStatus* partner) const;
    const ItemData* GetMainWeapon(const MasterDatas& masterDatas) const;

    // Master data of worn items. _equipItemDatas is indexed by slot, with null for empty slots. _subEquipItemDatas has
    // no gaps.
    std::vector<const ItemData*> _equipItemDatas = std::vector<const ItemData*>(8);
    std::vector<const ItemData*> _subEquipItemDatas;

    CharacterStatusBaseParameter _buildAfterBaseParameter;      // including the partner's enhancement
    std::array<CharacterStatusEquipParameter, 6> _equipEffects; // by slot; the last is the total of all accessories
    CharacterStatusEquipParameter _subEquipEffect;
    CharacterStatusEquippedWeaponFamilyParameter _equippedWeaponFamilyParameter;
    PassiveBonus _passiveBonus;           // ability effects that don't depend on _totalStatus
    PassiveData _totalStatus;             // total with equipment and _passiveBonus
    PassiveBonus _passiveBonusAfterEquip; // ability effects that depend on _totalStatus
};

} // namespace game
