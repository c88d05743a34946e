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

// What one of the player's own characters is and can do: what the server told, and the numbers that follow from it. The
// server decides with numbers of its own; these are the ones that menus and battles show. After a change of anything
// that they depend on, such as equipment, skills or buffs, whoever made it calls CalculateParameterAll.
//
// Effects of abilities come in two passes. Those of the first are percentages of one thing, such as the character
// alone or the weapons, and lead to the total with equipment. Those of the second are percentages of that total.
class CharacterStatus {
public:
    void FromPacket(const PlayerStatusPacket& packet);
    void SetNation(NationType nationType, std::string_view name); // None: the name decides

    void CalculateParameterAll(const MasterDatas& masterDatas, const SaveData& saveData, const Inventory& inventory,
                               const GameConfigData& gameConfigData);
    void CalculateParameterAfterEquip(); // suffices when only battleActiveBonus has changed

    // Whether a passive skill, or the passive effect of a card, works in the present job.
    bool CheckJobPassive(const SkillData& skill) const;
    bool CheckCardPassive(const SkillData& skill, const MasterDatas& masterDatas) const;
    bool CanUseWeaponSkill(std::int32_t weaponLimit, const MasterDatas& masterDatas) const; // with its weapons
    bool CanUseSkillInJobFamily(const SkillData& skill, const MasterDatas& masterDatas) const;
    // A job that the skill belongs to, or 0 for all; false when there is none.
    static bool GetSkillJobId(const SkillData& skill, const MasterDatas& masterDatas, std::int32_t& jobId);

    bool HasDualWeaponPassive() const { return _passiveBonus.add.dualWeaponEnabled; }
    // In percent.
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
    CharacterStatusBaseParameter baseParameter; // without anything that is added
    StatusSkill statusSkill;
    CharacterJob jobData;
    EquipData equipData{static_cast<std::size_t>(EquipsIndex::Max)};
    EquipData avatarData{static_cast<std::size_t>(EquipsIndex::AvatarMax)}; // worn for the look only
    EquipData subEquipData;                                                 // has as many slots as abilities give
    UniqueItemDatas dresserEquipItems; // those of avatarData that are in the wardrobe
    RidePassiveList ridePassive;
    RunePassiveList runePassive;

    // These belong to the account; null if there are none.
    const PartnerBuildData* buildData = nullptr; // for the partner only
    const ActiveFieldBuff* fieldBuff = nullptr;
    const ActiveBondBuff* bondBuff = nullptr;
    const ActiveBondSupportBuff* bondSupportBuff = nullptr;

    PassiveBonus battleActiveBonus; // by effects of the present battle

    // The results.
    std::uint32_t revision = 0; // changes whenever the results are computed
    CharacterParameter parameter;
    AbilityEffectLists equipAbilityIds, jobWeaponEquipAbilityIds, equipRecycleAbilityIds;
    AbilityEffectLists subEquipAbilityIds, jobWeaponSubEquipAbilityIds, subEquipRecycleAbilityIds;

private:
    struct Sources; // what the numbers are computed from

    void CalculateParameterByEquip(const Sources& sources);
    void CalculateEquippedWeaponFamilyEffect(const Sources& sources);
    void CalculateParameterBySubEquip(const Sources& sources);
    CharacterStatusEquipParameter GetSubEquipState(const UniqueItemData& item, const ItemData& itemData,
                                                   const MasterDatas& masterDatas) const;
    void CalculateTotalStatus();

    void AddOwnPassives(const Sources& sources, bool isAfterEquip);     // of skills and the rune
    void AddOutsidePassives(const Sources& sources, bool isAfterEquip); // of equipment, buffs and the mount
    void AddPassives(std::span<const AbilityEffectData> effects, const Sources& sources, bool isAfterEquip);
    void AddPassive(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip);
    bool IsEffective(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip) const;
    std::int32_t CountWeapons(std::int32_t weaponFamilyId, const MasterDatas& masterDatas) const;
    std::optional<CharacterStatusEquipParameter> GetReference(CharacterBuffTargetExpression target,
                                                              bool isAfterEquip) const;
    std::int32_t GetBaseParameter(AbilityEffectParameter target, const CharacterStatusEquipParameter& reference,
                                  std::int32_t weaponFamilyId, const CharacterStatus* partner) const;
    const ItemData* GetMainWeapon(const MasterDatas& masterDatas) const;

    // Rows of what is worn: by slot, null where nothing is, and of sub-equipment just what there is.
    std::vector<const ItemData*> _equipItemDatas = std::vector<const ItemData*>(8);
    std::vector<const ItemData*> _subEquipItemDatas;

    CharacterStatusBaseParameter _buildAfterBaseParameter;      // with what the character was built up by
    std::array<CharacterStatusEquipParameter, 6> _equipEffects; // by slot; the last is of all accessories
    CharacterStatusEquipParameter _subEquipEffect;
    CharacterStatusEquippedWeaponFamilyParameter _equippedWeaponFamilyParameter;
    PassiveBonus _passiveBonus;           // of the first pass of effects
    PassiveData _totalStatus;             // the total with equipment, after the first pass
    PassiveBonus _passiveBonusAfterEquip; // of the second pass
};

} // namespace game
