/*
 * Derives a character's final status from base parameters, equipment, passive skills and buffs.
 * FromPacket only stores the server's data; CalculateParameterAll then computes the results in two
 * passes. The first adds up everything that doesn't depend on the total and stores it in
 * _totalStatus. The second evaluates the effects that refer to this total and writes `parameter`.
 * The steps pass their results on in member fields such as _equipItemDatas and _passiveBonus, so
 * they can't be reordered freely.
 */
#include "data/player/status/CharacterStatus.h"

#include "core/const/ContentConstants.h"
#include "core/const/GameConstant.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/player/SaveData.h"
#include "data/player/bond/ActiveBondBuff.h"
#include "data/player/bond/ActiveBondSupportBuff.h"
#include "data/player/item/Inventory.h"
#include "data/player/status/ActiveFieldBuff.h"
#include "data/player/status/PartnerBuildData.h"
#include "data/player/status/StatusNumbers.h"
#include "net/message/StatusMessages.h"

#include <algorithm>

namespace game {
namespace {

// Indices in _equipEffects.
constexpr std::size_t kMainWeapon = 0, kSubWeapon = 1, kHead = 2, kTop = 3, kBottom = 4, kAccessories = 5;

// The number of slots stays the same: surplus IDs are dropped, and slots beyond the end of a
// shorter list keep their IDs.
void SetEquips(EquipData& equips, const std::vector<std::int64_t>& uniqueIds) {
    std::copy_n(uniqueIds.begin(), std::min(uniqueIds.size(), equips.itemUniqueIds.size()),
                equips.itemUniqueIds.begin());
}

// Only the item is shared; the master data and the inventory must outlive the two references.
struct WornItem {
    std::size_t slot;
    std::shared_ptr<UniqueItemData> item;
    const ItemData& itemData;
    const ItemBag& bag; // bag that contains the item
};

// Skips empty slots, items that aren't in the inventory and items without master data. The result
// can therefore have gaps, which is why each entry records its slot.
std::vector<WornItem> GetWornItems(const EquipData& equips, const Inventory& inventory,
                                   const MasterDatas& masterDatas) {
    std::vector<WornItem> items;
    for (std::size_t slot = 0; slot < equips.itemUniqueIds.size(); ++slot) {
        EquipInventoryType place{};
        const auto item = CharacterStatusUtil::GetEquipItem(equips.itemUniqueIds[slot], inventory, &place);
        if (const ItemData* itemData = item ? item->GetItemData(masterDatas) : nullptr)
            items.push_back({slot, item, *itemData, CharacterStatusUtil::GetEquipItemBag(place, inventory)});
    }
    return items;
}

// Slots that are added hold 0, which means empty. With 4 slots and a count of 2, the result has 2
// slots if canShorten is set, otherwise still 4. A negative count is treated as 0.
template <class T>
void ResizeSlots(std::vector<T>& slots, std::int32_t count, bool canShorten) {
    const auto size = static_cast<std::size_t>(std::max(count, 0));
    slots.resize(canShorten ? size : std::max(size, slots.size()));
}

bool IsOfFamily(const ItemData* weapon, std::int32_t weaponFamilyId, const MasterDatas& masterDatas) {
    return weapon &&
           masterDatas.masterWeaponFamilyRelationData->CheckUsableWeapon(weaponFamilyId, weapon->itemCategory);
}

// Returns whether one of the equipped weapons belongs to the family. Two weapons that form a combined family don't
// belong to any other family.
bool IsPairOfFamily(const ItemData* main, const ItemData* sub, bool isDual, std::int32_t weaponFamilyId,
                    const MasterDatas& masterDatas) {
    if (isDual && main && sub) {
        const MasterComplexWeaponFamilyData& pairs = *masterDatas.masterComplexWeaponFamilyData;
        if (pairs.CheckUsableWeapon(weaponFamilyId, main->itemCategory, sub->itemCategory))
            return true;
        if (pairs.IsValid(main->itemCategory, sub->itemCategory))
            return false;
    }
    // Reached if the character doesn't wield two weapons as a pair, if one is missing, or if the
    // two don't form a combined family. Then either weapon is enough.
    return IsOfFamily(main, weaponFamilyId, masterDatas) || IsOfFamily(sub, weaponFamilyId, masterDatas);
}

// An unknown sign makes the condition fail, so the effect isn't applied.
bool ValidInequalitySign(AbilityEffectInequalitySign sign, std::int32_t value, std::int32_t limit) {
    switch (sign) {
        case AbilityEffectInequalitySign::Equal:
            return value == limit;
        case AbilityEffectInequalitySign::GreaterOrEqual:
            return value >= limit;
        case AbilityEffectInequalitySign::LessOrEqual:
            return value <= limit;
        default:
            return false;
    }
}

// Returns the weapon family that the effect's condition requires, or 0 if it doesn't require one.
std::int32_t GetConditionFamily(const AbilityEffectData& effect) {
    // ConditionArg1 has another meaning for other conditions, for example an item ID for
    // EquippedWeapon, so it must not be read as a family there.
    switch (effect.abilityPeriod) {
        case AbilityEffectCondition::EquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponRightEquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponLeftEquippedWeaponFamily:
        case AbilityEffectCondition::RightOrLeftOrSubEquippedWeaponFamily:
        case AbilityEffectCondition::EquippedWeaponFamilyCountGreaterOrLess:
            return effect.ConditionArg1;
        default:
            return 0;
    }
}

// Applies the formulas in list order, which affects the result: 80 with Add 50 and then Max 100
// gives 100, but with Max 100 first it gives 130.
std::int32_t CalculateRearFormula(std::int32_t value, const std::vector<AbilityEffectRearFormula>& formulas) {
    for (const AbilityEffectRearFormula& formula : formulas) {
        switch (formula.formulaType) {
            case AbilityEffectRearFormulaType::Add:
                value = MathHelper::SafeAdd(value, formula.value);
                break;
            case AbilityEffectRearFormulaType::Mul:
                value = MathHelper::Percentage(formula.value, value);
                break;
            // Max is an upper limit and therefore takes the smaller number; Min below is a lower
            // limit and takes the larger one.
            case AbilityEffectRearFormulaType::Max:
                value = std::min(value, formula.value);
                break;
            case AbilityEffectRearFormulaType::Min:
                value = std::max(value, formula.value);
                break;
        }
    }
    return value;
}

} // namespace

// The inputs of one calculation, handed from step to step. Some steps unpack them with structured
// bindings, which go by position, so a change in the order of these members must be made there
// too.
struct CharacterStatus::Sources {
    const MasterDatas& masterDatas;
    const Inventory& inventory;
    const GameConfigData& gameConfigData;
    const CharacterStatus* partner; // the partner's totals are the input of some effects
};

// Stores the data without recalculating: `parameter` keeps its old values until
// CalculateParameterAll runs.
void CharacterStatus::FromPacket(const PlayerStatusPacket& packet) {
    hitPoint = packet.hitPoint;
    growth.FromPacket(packet);
    baseParameter.FromPacket(packet.baseStatus);

    statusSkill.FromPacket(packet.haveSkills);
    statusSkill.currentSkillDeckIndex = packet.currentSkillDeckIndex;
    statusSkill.skillDecks.clear();
    for (const SkillDeckPacket& deck : packet.skillDecks)
        statusSkill.skillDecks.emplace_back().FromPacket(deck);
    statusSkill.maxSkillSetNum = packet.MaxSkillSetNum;
    statusSkill.maxDeckNum = packet.MaxDeckNum;

    SetEquips(equipData, packet.equipItemUniqueIds);
    SetEquips(avatarData, packet.avatarEquipItemUniqueIds);
    // Unlike the main equipment, this list also takes over the packet's length.
    // CalculateParameterAll later fits it to the number of slots that the passives grant.
    subEquipData.itemUniqueIds = packet.subEquipItemUniqueIds;
    dresserEquipItems.clear();
    for (const ItemDataPacketParameter& item : packet.equippedDresserItem)
        dresserEquipItems.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(item);
    // A packet without mount data leaves the current mount passives in place.
    if (packet.ridingCharacterParam)
        ridePassive.FromPacket(*packet.ridingCharacterParam);
}

// If the server gives no nation, one is derived from the name, so the same name always gets the
// same nation. The bytes are combined with XOR, and a remainder of 1, 4 or 5 when divided by 6
// means B. For example, "a" is 97, which leaves 1 and gives B; "AB" is 65 ^ 66 = 3 and gives A.
void CharacterStatus::SetNation(NationType nationType, std::string_view name) {
    nation = nationType;
    if (nationType != NationType::None)
        return;
    std::uint8_t hash = 0;
    for (const char c : name)
        hash ^= static_cast<std::uint8_t>(c);
    nation = hash % 3 == 1 || hash % 6 == 5 ? NationType::B : NationType::A;
}

void CharacterStatus::CalculateParameterAll(const MasterDatas& masterDatas, const SaveData& saveData,
                                            const Inventory& inventory, const GameConfigData& gameConfigData) {
    // The partner's status can be null. Its stored totals are only read, not recalculated, so two
    // characters that refer to each other don't cause a recursion.
    const Sources sources{masterDatas, inventory, gameConfigData, saveData.GetPartner().status.get()};
    // The order matters: effects can depend on the results of earlier steps, or on the previous calculation.
    CalculateParameterByEquip(sources);
    CalculateEquippedWeaponFamilyEffect(sources);
    _buildAfterBaseParameter = baseParameter;
    // Without build data the base parameters are used unchanged.
    if (buildData)
        _buildAfterBaseParameter =
            AddPercentage2(baseParameter, GameConstant::PartnerBuildEfficien, buildData->buildState, 100);

    _passiveBonus.Clear();
    // Own passives come before the sub-equipment because they decide how many slots it has. The
    // passives from outside must wait, since some of them come from the items in these slots.
    AddOwnPassives(sources, false);
    // Worn items can add slots to decks and sub-equipment. After a login, the client receives the items later than the
    // status. So don't remove any slots until all worn items are known.
    const auto hasCome = [&](std::int64_t id) { return id == 0 || CharacterStatusUtil::GetEquipItem(id, inventory); };
    // ID 0 is an empty slot and counts as known. A single item that hasn't arrived yet is enough
    // to keep the slots.
    const bool canShorten = std::ranges::all_of(equipData.itemUniqueIds, hasCome) &&
                            std::ranges::all_of(subEquipData.itemUniqueIds, hasCome);
    // The passives' deck bonus comes on top of a fixed minimum: a bonus of 2 gives DeckCountMin +
    // 2 slots per deck.
    for (SkillDeck& deck : statusSkill.skillDecks)
        ResizeSlots(deck.skillIds, AddWrapping(_passiveBonus.add.deckNum, GameConstant::DeckCountMin), canShorten);
    ResizeSlots(subEquipData.itemUniqueIds, _passiveBonus.add.subEquipSlot, canShorten);
    // Must follow the resizing, so that items in slots that were just removed no longer
    // contribute.
    CalculateParameterBySubEquip(sources);
    AddOutsidePassives(sources, false);
    CalculateTotalStatus();

    // These bonuses are kept apart from _passiveBonus, which is already part of _totalStatus. The
    // second pass reads that total, so it can't start before CalculateTotalStatus.
    _passiveBonusAfterEquip.Clear();
    AddOwnPassives(sources, true);
    AddOutsidePassives(sources, true);
    CalculateParameterAfterEquip();
}

void CharacterStatus::CalculateParameterByEquip(const Sources& sources) {
    const auto& [masterDatas, inventory, gameConfigData, partner] = sources;
    equipAbilityIds.clear();
    jobWeaponEquipAbilityIds.clear();
    equipRecycleAbilityIds.clear();
    _equipEffects = {};
    // The minimum length lets other methods access the weapon slots without a size check. Null
    // marks a slot that has no known item.
    _equipItemDatas.assign(std::max(equipData.itemUniqueIds.size(), static_cast<std::size_t>(EquipsIndex::Max)),
                           nullptr);
    for (const WornItem& worn : GetWornItems(equipData, inventory, masterDatas)) {
        _equipItemDatas[worn.slot] = &worn.itemData;
        // The slots from 5 on are accessories and share one sum: items in slots 5, 6 and 7 are all
        // added to entry 5. The other slots have an entry of their own.
        _equipEffects[std::min(worn.slot, kAccessories)] +=
            CharacterStatusUtil::GetEquipLevelupState(*worn.item, masterDatas);
        CharacterStatusUtil::AddAbilityByEquip(*worn.item, worn.itemData, masterDatas, equipAbilityIds);
        CharacterStatusUtil::AddAbilityByEquipCore(*worn.item, worn.bag, masterDatas, equipAbilityIds);
        CharacterStatusUtil::AddAbilityByJobWeapon(*worn.item, growth.jobId, masterDatas, gameConfigData,
                                                   jobWeaponEquipAbilityIds);
        CharacterStatusUtil::AddAbilityByRecycleAbility(*worn.item, masterDatas, gameConfigData,
                                                        equipRecycleAbilityIds);
    }
}

// Adds up the status and the number of worn weapons for each weapon family, as input for effects
// that refer to a family. Sub-equipment counts with its reduced values.
void CharacterStatus::CalculateEquippedWeaponFamilyEffect(const Sources& sources) {
    _equippedWeaponFamilyParameter.Clear();
    // Items whose category has no weapon family, such as armour, are ignored.
    const auto add = [&](const ItemData* weapon, const CharacterStatusEquipParameter& state) {
        std::int32_t family = 0;
        if (weapon &&
            sources.masterDatas.masterWeaponFamilyRelationData->TryGetWeaponFamily(weapon->itemCategory, family))
            _equippedWeaponFamilyParameter.Add(family, state);
    };
    // This reads the slot itself, not GetMainWeapon, so bare hands don't add to a family's totals.
    add(_equipItemDatas[kMainWeapon], _equipEffects[kMainWeapon]);
    add(_equipItemDatas[kSubWeapon], _equipEffects[kSubWeapon]);

    // This list is filled here rather than in CalculateParameterBySubEquip because the conditions
    // of the character's own passives read it before that step.
    _subEquipItemDatas.clear();
    for (const WornItem& worn : GetWornItems(subEquipData, sources.inventory, sources.masterDatas)) {
        _subEquipItemDatas.push_back(&worn.itemData);
        add(&worn.itemData, GetSubEquipState(*worn.item, worn.itemData, sources.masterDatas));
    }
}

// Mirrors CalculateParameterByEquip, but adds all items to one sum, since effects can only refer
// to the sub-equipment as a whole. Its ability lists are separate because AddOutsidePassives
// filters two of them.
void CharacterStatus::CalculateParameterBySubEquip(const Sources& sources) {
    const auto& [masterDatas, inventory, gameConfigData, partner] = sources;
    subEquipAbilityIds.clear();
    jobWeaponSubEquipAbilityIds.clear();
    subEquipRecycleAbilityIds.clear();
    _subEquipEffect = {};
    for (const WornItem& worn : GetWornItems(subEquipData, inventory, masterDatas)) {
        _subEquipEffect += GetSubEquipState(*worn.item, worn.itemData, masterDatas);
        CharacterStatusUtil::AddAbilityByEquip(*worn.item, worn.itemData, masterDatas, subEquipAbilityIds);
        CharacterStatusUtil::AddAbilityByEquipCore(*worn.item, worn.bag, masterDatas, subEquipAbilityIds);
        CharacterStatusUtil::AddAbilityByJobWeapon(*worn.item, growth.jobId, masterDatas, gameConfigData,
                                                   jobWeaponSubEquipAbilityIds);
        CharacterStatusUtil::AddAbilityByRecycleAbility(*worn.item, masterDatas, gameConfigData,
                                                        subEquipRecycleAbilityIds);
    }
}

// Returns an item's contribution as sub-equipment: half of its value as main equipment. Only the attack and defence of
// a weapon for the character's job count in full.
CharacterStatusEquipParameter CharacterStatus::GetSubEquipState(const UniqueItemData& item, const ItemData& itemData,
                                                                const MasterDatas& masterDatas) const {
    const CharacterStatusEquipParameter whole = CharacterStatusUtil::GetEquipLevelupState(item, masterDatas);
    CharacterStatusEquipParameter state = ComputeNumbers(
        [](std::int32_t value) { return CharacterStatusUtil::PercentageCeil(GameConstant::SubEquipPercentage, value); },
        whole);
    const JobData* job = masterDatas.masterJobData->GetById(growth.jobId);
    // A weaponLimit of 0 names no family, so such a job gets no weapon in full. Values other than
    // these four stay reduced even for a matching weapon.
    if (job && job->weaponLimit != 0 && IsOfFamily(&itemData, job->weaponLimit, masterDatas)) {
        state.attack = whole.attack;
        state.defense = whole.defense;
        state.magicAttack = whole.magicAttack;
        state.magicDefense = whole.magicDefense;
    }
    return state;
}

void CharacterStatus::CalculateTotalStatus() {
    _totalStatus = {};
    _totalStatus.baseParam = _buildAfterBaseParameter;
    // These two numbers are only the bonuses; the minimum deck size isn't included.
    _totalStatus.subEquipSlot = _passiveBonus.add.subEquipSlot;
    _totalStatus.deckNum = _passiveBonus.add.deckNum;

    const CharacterStatusEquipParameter own = ToEquipParameter(_buildAfterBaseParameter);
    CharacterStatusEquipParameter& total = _totalStatus.equipParam;
    // The percentages refer to the character's own parameters, not to equipment. With 100 attack
    // of its own, a bonus of 20 percent, a fixed bonus of 5 and a weapon of 50, the total is 100 +
    // 20 + 5 + 50 = 175.
    total = AddEachPercentage2(own, _passiveBonus.mul.equipParam, own, 100) + _passiveBonus.add.equipParam;
    for (const CharacterStatusEquipParameter& effect : _equipEffects)
        total += effect;
    total += _subEquipEffect;
    // Limiting once at the end prevents a sum that is out of range for a moment from being cut off
    // before the remaining parts are added.
    total.Clamp();
}

void CharacterStatus::CalculateParameterAfterEquip() {
    // The percentages of passives and battle effects are added before they are applied: 10 and 20
    // percent raise 100 to 130, not to 132.
    const PassiveNumbers percentages = _passiveBonusAfterEquip.mul + battleActiveBonus.mul;
    // Works on a copy, because _totalStatus must stay the total of the first pass, which
    // conditions and the partner's effects refer to.
    PassiveData total = _totalStatus;
    static_cast<PassiveNumbers&>(total) = AddEachPercentage2<PassiveNumbers>(total, percentages, total, 100);
    parameter = {total + _passiveBonusAfterEquip.add + battleActiveBonus.add};
    parameter.equipParam.Clamp();
    // Increases with each calculation, even if the result is the same.
    ++revision;
}

// Passive skills are active as soon as they are learned, whether or not they are in a deck.
void CharacterStatus::AddOwnPassives(const Sources& sources, bool isAfterEquip) {
    const MasterAbilityEffect& abilities = *sources.masterDatas.masterAbilityEffectData;
    for (const UniqueSkillData& learned : statusSkill.haveSkills) {
        const SkillData* skill = learned.GetSkillData(sources.masterDatas);
        // A matching skill passes on its whole effect list, in both passes. AddPassive then picks
        // the effects that belong to the current pass and whose conditions are met.
        if (skill && (CheckJobPassive(*skill) || CheckCardPassive(*skill, sources.masterDatas)) &&
            skill->IsHaveEffectPassiveType(EffectPassiveType::Have, abilities))
            AddPassives(skill->GetAbilityEffects(abilities), sources, isAfterEquip);
    }
    // Rune passives don't depend on the checks for the job that skills have to pass.
    for (const std::int32_t id : runePassive.passiveList)
        AddPassives(abilities.GetListById(id), sources, isAfterEquip);
}

// Adds the effects that don't come from the character's own skills and rune: equipment, buffs and
// the mount. The buff lists are optional and skipped if null.
void CharacterStatus::AddOutsidePassives(const Sources& sources, bool isAfterEquip) {
    const auto add = [&](std::span<const AbilityEffectData> effects) { AddPassives(effects, sources, isAfterEquip); };
    const auto addById = [&](std::int32_t id) { add(sources.masterDatas.masterAbilityEffectData->GetListById(id)); };

    for (const AbilityEffectLists* lists : {&equipAbilityIds, &jobWeaponEquipAbilityIds, &equipRecycleAbilityIds})
        std::ranges::for_each(*lists, add);
    // Most effects of an item need a flag to work as sub-equipment. The recycle abilities below
    // are exempt and all passed on.
    for (const AbilityEffectLists* lists : {&subEquipAbilityIds, &jobWeaponSubEquipAbilityIds})
        for (const std::span<const AbilityEffectData> effects : *lists)
            for (const AbilityEffectData& effect : effects)
                if (effect.IsSubEquipEnabled())
                    AddPassive(effect, sources, isAfterEquip);
    std::ranges::for_each(subEquipRecycleAbilityIds, add);

    // Remaining time isn't checked here: a buff counts as long as it is in the list.
    if (fieldBuff)
        std::ranges::for_each(fieldBuff->buffList, addById, &ActiveFieldBuffData::fieldBuffId);
    if (bondBuff)
        std::ranges::for_each(bondBuff->buffList, addById, &ActiveBondBuffData::bondBuffId);
    if (bondSupportBuff)
        for (const auto* list : {&bondSupportBuff->groupSupportBuffList, &bondSupportBuff->personalSupportBuffList})
            std::ranges::for_each(list->buffList, addById, &ActiveBondSupportBuffInfo::bondBuffId);
    std::ranges::for_each(ridePassive.passiveList, addById);
}

void CharacterStatus::AddPassives(std::span<const AbilityEffectData> effects, const Sources& sources,
                                  bool isAfterEquip) {
    for (const AbilityEffectData& effect : effects)
        AddPassive(effect, sources, isAfterEquip);
}

// Computes one effect's value and adds it to the bonus of the current pass. With a base of 200,
// add1 = 10, mul1 = 10 and add2 = 5, this is 10 percent of 210, plus 5, which makes 26. The rear
// formulas are applied last.
void CharacterStatus::AddPassive(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip) {
    // An effect has a reference in only one of the two passes, so it is never counted twice.
    const auto reference = GetReference(effect.targetExp, isAfterEquip);
    if (!reference || !IsEffective(effect, sources, isAfterEquip))
        return;
    const std::int32_t base =
        GetBaseParameter(effect.baseParam, *reference, GetConditionFamily(effect), sources.partner);
    std::int32_t value = MathHelper::Percentage(effect.mul1, AddWrapping(base, effect.add1));
    value = CalculateRearFormula(AddWrapping(value, effect.add2), effect.rearFormulas);
    PassiveBonus& bonus = isAfterEquip ? _passiveBonusAfterEquip : _passiveBonus;
    // The same value is either a fixed amount or a percentage, depending on the term. Effects with
    // any other term have no influence on the status.
    if (effect.targetTerm == CharacterBuffTargetTerm::AddB)
        PassiveBonus::AddValue(bonus.add, effect.targetParam, value);
    else if (effect.targetTerm == CharacterBuffTargetTerm::MulA)
        PassiveBonus::AddValue(bonus.mul, effect.targetParam, value);
}

bool CharacterStatus::IsEffective(const AbilityEffectData& effect, const Sources& sources, bool isAfterEquip) const {
    const MasterDatas& masterDatas = sources.masterDatas;
    const std::int32_t argument = effect.ConditionArg1; // a weapon family for most conditions
    // An empty main slot is represented by bare hands, so conditions for their family can be met
    // without a weapon.
    const ItemData* main = GetMainWeapon(masterDatas);
    const ItemData* sub = _equipItemDatas[kSubWeapon];
    const auto isOfFamily = [&](const ItemData* weapon) { return IsOfFamily(weapon, argument, masterDatas); };
    switch (effect.abilityPeriod) {
        case AbilityEffectCondition::Always:
            return true;
        case AbilityEffectCondition::EquippedWeapon:
            // Here the argument is an item ID, and any slot of the main equipment will do.
            // Sub-equipment isn't searched.
            return std::ranges::any_of(_equipItemDatas,
                                       [&](const ItemData* worn) { return worn && worn->id == argument; });
        case AbilityEffectCondition::EquippedWeaponFamily:
            // The main slot must be filled for a combined family, so bare hands and a sub weapon
            // don't form a pair.
            return IsPairOfFamily(main, sub, HasDualWeaponPassive() && _equipItemDatas[kMainWeapon], argument,
                                  masterDatas);
        case AbilityEffectCondition::DualWeaponRightEquippedWeaponFamily:
            return isOfFamily(main);
        case AbilityEffectCondition::DualWeaponLeftEquippedWeaponFamily:
            return isOfFamily(sub);
        case AbilityEffectCondition::RightOrLeftOrSubEquippedWeaponFamily:
            return isOfFamily(main) || isOfFamily(sub) || std::ranges::any_of(_subEquipItemDatas, isOfFamily);
        case AbilityEffectCondition::TargetParamGreaterOrLess:
            // Here the argument is a parameter, whose total is compared with ConditionArg2. In the
            // first pass _totalStatus still holds the previous calculation, so the condition is
            // only ever met in the second.
            return isAfterEquip && ValidInequalitySign(effect.inequalitySign2,
                                                       GetBaseParameter(static_cast<AbilityEffectParameter>(argument),
                                                                        _totalStatus.equipParam, 0, sources.partner),
                                                       effect.ConditionArg2);
        case AbilityEffectCondition::EquippedWeaponFamilyCountGreaterOrLess:
            return ValidInequalitySign(effect.inequalitySign2, CountWeapons(argument, masterDatas),
                                       effect.ConditionArg2);
        default: // conditions that only apply during battles
            return false;
    }
}

std::int32_t CharacterStatus::CountWeapons(std::int32_t weaponFamilyId, const MasterDatas& masterDatas) const {
    const auto isOfFamily = [&](const ItemData* weapon) { return IsOfFamily(weapon, weaponFamilyId, masterDatas); };
    // Skips the main slot, which is counted below through GetMainWeapon. This way an empty slot
    // counts as one weapon if bare hands belong to the family. The vector must not be empty, which
    // CalculateParameterByEquip ensures.
    const auto count = std::count_if(_equipItemDatas.begin() + 1, _equipItemDatas.end(), isOfFamily) +
                       std::ranges::count_if(_subEquipItemDatas, isOfFamily);
    return static_cast<std::int32_t>(count) + (isOfFamily(GetMainWeapon(masterDatas)) ? 1 : 0);
}

// Returns the status that the effect's percentage refers to, or nullopt if the effect doesn't belong to the pass that
// `isAfterEquip` selects.
std::optional<CharacterStatusEquipParameter> CharacterStatus::GetReference(CharacterBuffTargetExpression target,
                                                                           bool isAfterEquip) const {
    if (isAfterEquip != (target == CharacterBuffTargetExpression::AfterEquipped))
        return std::nullopt;
    switch (target) {
        case CharacterBuffTargetExpression::AfterEquipped:
            return _totalStatus.equipParam;
        case CharacterBuffTargetExpression::CharacterOrigin:
            // The base parameters including the partner build, but without equipment or passives.
            return ToEquipParameter(_buildAfterBaseParameter);
        case CharacterBuffTargetExpression::Weapon:
            return _equipEffects[kMainWeapon] + _equipEffects[kSubWeapon];
        case CharacterBuffTargetExpression::MainWeapon:
            return _equipEffects[kMainWeapon];
        case CharacterBuffTargetExpression::SubWeapon:
            return _equipEffects[kSubWeapon];
        case CharacterBuffTargetExpression::Head:
            return _equipEffects[kHead];
        case CharacterBuffTargetExpression::Top:
            return _equipEffects[kTop];
        case CharacterBuffTargetExpression::Bottom:
            return _equipEffects[kBottom];
        case CharacterBuffTargetExpression::Accessory:
            return _equipEffects[kAccessories];
        case CharacterBuffTargetExpression::SubEquip:
            // Own passives are added before this sum is updated, so they see the value of the
            // previous calculation. Passives from outside see the current one.
            return _subEquipEffect;
    }
    return std::nullopt;
}

std::int32_t CharacterStatus::GetBaseParameter(AbilityEffectParameter target,
                                               const CharacterStatusEquipParameter& reference,
                                               std::int32_t weaponFamilyId, const CharacterStatus* partner) const {
    using enum AbilityEffectParameter;
    // The enumeration and the fields of the records are in the same order.
    const auto getNumber = [&](const auto& record, AbilityEffectParameter first) {
        // The distance from the first enumerator is the index: MaxHP gives 0 and the enumerator
        // after it 1. A field that is inserted in a record needs an enumerator at the same
        // position, otherwise effects read the wrong number. The range checks below keep the index
        // valid.
        return ToNumbers(record)[static_cast<std::size_t>(target) - static_cast<std::size_t>(first)];
    };
    if (target >= MaxHP && target <= PrimaMateriaDefense)
        return getNumber(reference, MaxHP);
    // Uses the partner's base parameters from its last calculation, without equipment. They count
    // as 0 if there is no partner.
    if (target >= PartnerMaxHp && target <= PartnerMagDef)
        return partner ? getNumber(partner->_totalStatus.baseParam, PartnerMaxHp) : 0;
    if (target == CurrentJobLevel)
        return growth.baseLevel;
    // Any other parameter counts as 0, so the effect is left with its fixed amounts.
    if (target < EquippedWeaponFamilyMaxHP || target > EquippedWeaponFamilyCount)
        return 0;
    // The family comes from the effect's condition. If no weapon of it is worn, or the condition
    // names none, there are no totals and the result is 0.
    const auto* family = _equippedWeaponFamilyParameter.TryGetParameter(weaponFamilyId);
    if (!family)
        return 0;
    return target == EquippedWeaponFamilyCount ? family->weaponCount
                                               : getNumber(family->paramTotal, EquippedWeaponFamilyMaxHP);
}

// Only the main slot has this substitute; an empty sub weapon slot stays null.
const ItemData* CharacterStatus::GetMainWeapon(const MasterDatas& masterDatas) const {
    const ItemData* weapon = _equipItemDatas[kMainWeapon];
    return weapon ? weapon : masterDatas.masterItemData->GetById(ItemConstant::ITEM_BARE_HANDS);
}

// A jobId of 0 marks a passive that works in every job. Others stop counting as soon as the
// character changes to a different job.
bool CharacterStatus::CheckJobPassive(const SkillData& skill) const {
    return skill.type == SkillData::SkillDataType::JOB_SKILL_PASSIVE &&
           (skill.jobId == 0 || skill.jobId == growth.jobId);
}

// A card only counts as a passive if it names a passive effect, and only while the current job may
// use it.
bool CharacterStatus::CheckCardPassive(const SkillData& skill, const MasterDatas& masterDatas) const {
    return skill.type == SkillData::SkillDataType::CARD && skill.passiveAbilityEffectId != 0 &&
           CanUseSkillInJobFamily(skill, masterDatas);
}

// An equipped rune can open up one more job family. Its family must be exactly the one that the
// skill requires; related families aren't considered.
bool CharacterStatus::CanUseSkillInJobFamily(const SkillData& skill, const MasterDatas& masterDatas) const {
    if (masterDatas.masterJobFamilyRelationData->CheckUsableJob(skill.jobLimit, growth.jobId))
        return true;
    const RuneData* rune =
        runePassive.IsEquip() ? masterDatas.masterRuneData->GetById(runePassive.runeMasterId) : nullptr;
    return rune && rune->jobFamilyId == skill.jobLimit;
}

// With an empty main slot the test uses bare hands, so skills for their family stay usable without
// a weapon.
bool CharacterStatus::CanUseWeaponSkill(std::int32_t weaponLimit, const MasterDatas& masterDatas) const {
    return IsPairOfFamily(GetMainWeapon(masterDatas), _equipItemDatas[kSubWeapon], HasDualWeaponPassive(), weaponLimit,
                          masterDatas);
}

// Returns one job to represent the skill. A result of true with jobId 0 means that the skill isn't
// tied to a job; false means that it has no type or that its job family is empty.
bool CharacterStatus::GetSkillJobId(const SkillData& skill, const MasterDatas& masterDatas, std::int32_t& jobId) {
    jobId = 0;
    if (skill.type == SkillData::SkillDataType::JOB_SKILL_PASSIVE)
        jobId = skill.jobId;
    else if (skill.type == SkillData::SkillDataType::NONE)
        return false;
    else if (skill.jobLimit != 0) {
        const auto jobs = masterDatas.masterJobFamilyRelationData->GetListByJobFamilyId(skill.jobLimit);
        if (jobs.empty())
            return false;
        // A family can contain several jobs; the first one in the list stands for all of them.
        jobId = jobs[0].jobId;
    }
    return true;
}

} // namespace game
