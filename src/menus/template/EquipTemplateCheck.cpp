/*
 * Finds out what would keep the displayed character from wearing a saved equipment set or look as
 * it was saved, and turns each obstacle into a question. The slots concerned are gathered in
 * TemplatePlaces, and no question is asked if there are none. Weapons and skills of a set are
 * judged by the job and rune that the character would have afterwards. CheckItems() has to run
 * before CheckSecondWeapon(), which relies on what it noted about the first weapon. The questions
 * pile up in _questions and are moved out at the end, so each check needs a new object.
 */
#include "menus/template/EquipTemplateCheck.h"

#include "core/const/ContentConstants.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/WearUtil.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/TextUtil.h"
#include "menus/status/StatusMenuContext.h"
#include "net/message/item/EquipTemplateMessages.h"

#include <algorithm>
#include <array>
#include <map>

namespace game {
namespace {

using CheckNo = StatusMenuMsgNo;

// The position in this array is the slot, so the order must follow EquipsIndex, not the order on a
// screen. Equipment and appearances share these names.
constexpr std::int32_t placeNames[] = { // by EquipsIndex
    CheckNo::EQUIP_TEMPLATE_DETAIL_RIGHT_ARM_TITLE, CheckNo::EQUIP_TEMPLATE_DETAIL_LEFT_ARM_TITLE,
    CheckNo::EQUIP_TEMPLATE_DETAIL_HEAD_TITLE,      CheckNo::EQUIP_TEMPLATE_DETAIL_TOP_TITLE,
    CheckNo::EQUIP_TEMPLATE_DETAIL_BOTTOM_TITLE,    CheckNo::EQUIP_TEMPLATE_DETAIL_ACCE1_TITLE,
    CheckNo::EQUIP_TEMPLATE_DETAIL_ACCE2_TITLE,     CheckNo::EQUIP_TEMPLATE_DETAIL_ACCE3_TITLE};

// The slots named in a prompt, grouped by equipment, sub-equipment and appearances.
class TemplatePlaces {
public:
    void Add(ItemEquipType type, std::size_t place) { _places[static_cast<std::size_t>(type)].push_back(place); }

    std::string GetText(const StatusMenuContext& context) const { // returns an empty string if there are no slots
        constexpr std::pair<ItemEquipType, std::int32_t> titles[] = {
            {ItemEquipType::Equip, CheckNo::EQUIP_TEMPLATE_PARTS_MAIN_EQUIP},
            {ItemEquipType::SubEquip, CheckNo::EQUIP_TEMPLATE_PARTS_SUB_EQUIP},
            {ItemEquipType::Avatar, CheckNo::EQUIP_TEMPLATE_PARTS_AVATAR_EQUIP}};
        std::string text;
        // For equipment slots 0 and 2 and sub-equipment slot 1, this gives the equipment title,
        // lines for the right arm and the head, the sub-equipment title, and a line for sub-slot
        // 2.
        for (const auto& [type, title] : titles) {
            const std::vector<std::size_t>& places = _places[static_cast<std::size_t>(type)];
            if (places.empty())
                continue;
            text.append(text.empty() ? "" : "\n").append(context.GetText(title));
            for (const std::size_t place : places)
                text.append("\n").append(TextUtil::Replace(context.GetText(CheckNo::EQUIP_TEMPLATE_PARTS_LIST),
                                                           GetName(type, place, context)));
        }
        return text;
    }

private:
    static std::string GetName(ItemEquipType type, std::size_t place, const StatusMenuContext& context) {
        // Sub-equipment slots have numbers instead of names, counted from 1 for the player: place
        // 0 becomes 1.
        if (type == ItemEquipType::SubEquip)
            return TextUtil::Replace(context.GetText(CheckNo::EQUIP_TEMPLATE_PARTS_SUB_SLOT),
                                     std::to_string(place + 1));
        return place < std::size(placeNames) ? context.GetText(placeNames[place]) : "";
    }

    // The enum value is the index, so a further ItemEquipType needs a larger array here and a
    // title in GetText().
    std::array<std::vector<std::size_t>, 3> _places; // by ItemEquipType
};

// Any displayed character but the player's own counts as the partner, for whom other job rules
// apply.
bool IsPartner(const StatusMenuContext& context) {
    return context.GetCharacterData().id != context.fieldContext.saveData->GetPlayer().id;
}

// Returns the rune that would let the partner take this job, preferably the equipped one. Null if no such rune is
// unlocked.
const RuneData* FindRuneForJob(const StatusMenuContext& context, std::int32_t jobId) {
    return context.fieldContext.userData->runeList.ChooseForJob(jobId, context.GetCharacterData().id,
                                                                *context.fieldContext.masterDatas);
}

} // namespace

EquipTemplateCheck::Row::JobChangeState EquipTemplateCheck::GetJobChangeState(const StatusMenuContext& context,
                                                                              std::int32_t jobId) {
    using State = Row::JobChangeState;
    // A set with job 0 needs no rune, so the lookup is skipped.
    if (IsPartner(context))
        return jobId == 0 || FindRuneForJob(context, jobId) ? State::Enable : State::DisableByRune;
    // Whether the player has the job at all is not considered here; CheckJob() and GetJob() ask
    // HasJob() themselves.
    return context.fieldContext.questEventManager->IsJobChangeAllowed() ? State::Enable : State::DisableByMap;
}

std::vector<EquipTemplateCheck::Question> EquipTemplateCheck::CheckEquipment() {
    const CharacterStatus& status = _context.GetStatus();
    // Comes first because it can clear _isFirstWeaponFree. Both lists go into one call, so that
    // all slots worn by the same character end up in one question.
    CheckItems({{&_set.MainEquips2, ItemEquipType::Equip}, {&_set.SubEquips2, ItemEquipType::SubEquip}},
               CheckNo::EQUIP_TEMPLATE_CONFIRM_CONFLICT_MSG, CheckNo::EQUIP_TEMPLATE_CONFIRM_LOST_MSG);
    CheckSecondWeapon();
    TemplatePlaces looks;
    // Compares the set's weapons with the looks worn now. A hand without a saved weapon or without
    // a look raises no question.
    for (const EquipsIndex hand : {EquipsIndex::MainWeapon, EquipsIndex::SubWeapon}) {
        const ItemData* const weapon = GetSavedItem(_set.MainEquips2, hand);
        const ItemData* const look = GetWornItem(status.avatarData, hand);
        if (weapon && look && !WearUtil::CanCover(*look, weapon))
            looks.Add(ItemEquipType::Avatar, static_cast<std::size_t>(hand));
    }
    ShowConfirm(CheckNo::EQUIP_TEMPLATE_CONFIRM_NOT_EQUAL_ITEM_CATEGORY_TITLE,
                CheckNo::EQUIP_TEMPLATE_CONFIRM_NOT_EQUAL_ITEM_CATEGORY_MSG, looks.GetText(_context));
    CheckJob();
    if (!CanUseSkills())
        _questions.push_back({CheckNo::EQUIP_TEMPLATE_CONFIRM_NOT_COMPATIBLE_TITLE,
                              _context.GetText(CheckNo::EQUIP_TEMPLATE_CONFIRM_NOT_COMPATIBLE_MESSAGE)});
    // A plain return would copy the member.
    return std::move(_questions);
}

std::vector<EquipTemplateCheck::Question> EquipTemplateCheck::CheckLook() {
    CheckItems({{&_set.AvatarEquips2, ItemEquipType::Avatar}}, CheckNo::AVATAR_TEMPLATE_CONFIRM_CONFLICT_MSG,
               CheckNo::AVATAR_TEMPLATE_CONFIRM_LOST_MSG);
    TemplatePlaces looks;
    // The reverse of the comparison in CheckEquipment(): the set's looks against the weapons worn
    // now.
    for (const EquipsIndex hand : {EquipsIndex::MainWeapon, EquipsIndex::SubWeapon}) {
        const ItemData* const look = GetSavedItem(_set.AvatarEquips2, hand);
        const ItemData* const weapon = GetWornItem(_context.GetStatus().equipData, hand);
        // An empty hand isn't skipped here: CanCover() gets the null weapon and decides about it,
        // too.
        if (look && !WearUtil::CanCover(*look, weapon))
            looks.Add(ItemEquipType::Avatar, static_cast<std::size_t>(hand));
    }
    ShowConfirm(CheckNo::AVATAR_TEMPLATE_CONFIRM_NOT_EQUAL_ITEM_CATEGORY_TITLE,
                CheckNo::AVATAR_TEMPLATE_CONFIRM_NOT_EQUAL_ITEM_CATEGORY_MSG, looks.GetText(_context));
    return std::move(_questions);
}

void EquipTemplateCheck::ShowConfirm(std::int32_t title, std::int32_t text, const std::string& places,
                                     std::string_view name) {
    // Lets callers pass the text of their slots without testing first whether there are any.
    if (places.empty())
        return;
    // With a name, the message takes the name first and the slots second; otherwise the slots are
    // its only value.
    const std::string& question = _context.GetText(text);
    _questions.push_back(
        {title, name.empty() ? TextUtil::Replace(question, places) : TextUtil::Replace(question, name, places)});
}

// Adds prompts for items that no longer exist, or that another character wears.
void EquipTemplateCheck::CheckItems(std::initializer_list<std::pair<const Entries*, ItemEquipType>> kinds,
                                    std::int32_t conflictText, std::int32_t lostText) {
    const SaveData& saveData = *_context.fieldContext.saveData;
    const Inventory& inventory = _context.fieldContext.userData->inventory;
    TemplatePlaces lost;
    std::map<std::int32_t, TemplatePlaces> worn; // by ID of the character that wears them
    for (const auto& [entries, type] : kinds)
        for (std::size_t i = 0; i < entries->size(); ++i) {
            const std::int64_t id = (*entries)[i].itemUniqueId;
            // Empty slots have nothing to check, and entries of the type Dresser skip the lookups
            // of both owner and wearer.
            if (id == 0 || (*entries)[i].inventType == InventoryType::Dresser)
                continue;
            ItemEquipType wornAs{};
            std::int32_t index = 0;
            const std::int32_t wearer = saveData.GetEquipCharacterId(id, wornAs, index);
            const bool isThere = type == ItemEquipType::Avatar // only appearances can come from the wardrobe
                                     ? _context.FindItem(id, static_cast<EquipsIndex>(i)) != nullptr
                                     : CharacterStatusUtil::GetEquipItem(id, inventory) != nullptr;
            // A missing item is reported as lost only, even if a wearer is recorded for it. Items
            // that the displayed character wears are a conflict only if they would change between
            // look and equipment: moving one from equipment to sub-equipment passes, but wearing a
            // look as equipment doesn't.
            if (!isThere)
                lost.Add(type, i);
            else if (wearer != 0 && (wearer != _context.GetCharacterData().id ||
                                     (wornAs == ItemEquipType::Avatar) != (type == ItemEquipType::Avatar)))
                worn[wearer].Add(type, i);
            else
                continue;
            // Reached only for lost or conflicting items, as the last branch continues the loop.
            // Slot 0 of the main equipment clears the flag, and nothing sets it again.
            _isFirstWeaponFree &= type != ItemEquipType::Equip || i != 0;
        }
    // Asks one question per wearer, in the order of their IDs. The wearer can be the displayed
    // character, too.
    for (const auto& [wearer, places] : worn)
        ShowConfirm(CheckNo::EQUIP_TEMPLATE_CONFIRM_CONFLICT_TITLE, conflictText, places.GetText(_context),
                    saveData.GetCharacterData(wearer)->name);
    ShowConfirm(CheckNo::EQUIP_TEMPLATE_CONFIRM_LOST_TITLE, lostText, lost.GetText(_context));
}

// Adds a prompt if the character can't hold the set's second weapon. That requires the set's first weapon in the right
// hand, and a passive skill with the effect DualWeaponEnabled.
void EquipTemplateCheck::CheckSecondWeapon() {
    constexpr auto hand = static_cast<std::size_t>(EquipsIndex::SubWeapon);
    const ItemData* const second = GetSavedItem(_set.MainEquips2, EquipsIndex::SubWeapon);
    const bool canHoldTwo = CanHoldTwoWeapons();
    // A weapon whose own slot is the left hand needs no skill. One that the player no longer has
    // is left to CheckItems(), which has already reported it. MainEquips2[hand] needs no range
    // check here, since GetSavedItem() returns null if the list is too short.
    if (!second || second->GetEquipIndex() == EquipsIndex::SubWeapon || (canHoldTwo && _isFirstWeaponFree) ||
        !CharacterStatusUtil::GetEquipItem(_set.MainEquips2[hand].itemUniqueId,
                                           _context.fieldContext.userData->inventory))
        return;
    TemplatePlaces places;
    places.Add(ItemEquipType::Equip, hand);
    if (_context.GetStatus().avatarData.GetItemUniqueId(EquipsIndex::SubWeapon) != 0)
        places.Add(ItemEquipType::Avatar, hand);
    // If the character could hold two weapons, the first weapon is what is lacking; otherwise it
    // is the skill.
    ShowConfirm(CheckNo::EQUIP_TEMPLATE_CONFIRM_UNSET_TITLE,
                canHoldTwo ? CheckNo::EQUIP_TEMPLATE_CONFIRM_UNSET_MAIN_WEAPON_MESSAGE
                           : CheckNo::EQUIP_TEMPLATE_CONFIRM_UNSET_MESSAGE,
                places.GetText(_context));
}

void EquipTemplateCheck::CheckJob() {
    using State = Row::JobChangeState;
    const CharacterStatus& status = _context.GetStatus();
    // DisableByRune comes up only for the partner, and DisableByMap only for the player. The map
    // matters only if the set would change the job to another one that the player has. The message
    // numbers the sets from 1, so allIndex 4 is shown as 5.
    const State state = GetJobChangeState(_context, _row.jobId);
    if (state == State::DisableByRune)
        _questions.push_back({CheckNo::EQUIP_TEMPLATE_CONFIRM_DISABLE_JOB_CHANGE_BY_RUNE_TITLE,
                              _context.GetText(CheckNo::EQUIP_TEMPLATE_CONFIRM_DISABLE_JOB_CHANGE_BY_RUNE_MESSAGE)});
    else if (state == State::DisableByMap && _row.jobId != status.growth.jobId && status.jobData.HasJob(_row.jobId))
        _questions.push_back(
            {CheckNo::EQUIP_TEMPLATE_CONFIRM_DISABLE_JOB_CHANGE_BY_MAP_TITLE,
             TextUtil::Replace(_context.GetText(CheckNo::EQUIP_TEMPLATE_CONFIRM_DISABLE_JOB_CHANGE_BY_MAP_MESSAGE),
                               std::to_string(_row.allIndex + 1), _row.name)});
}

// Resulting character

const ItemData* EquipTemplateCheck::GetSavedItem(const Entries& entries, EquipsIndex slot) const {
    // Looks up the saved item ID in the master data, not in the inventory, so a result doesn't
    // mean that the player still has the item. Null for an empty slot, or if the list is too
    // short.
    const auto i = static_cast<std::size_t>(slot);
    return i < entries.size() && entries[i].itemUniqueId != 0
               ? _context.fieldContext.masterDatas->masterItemData->GetById(entries[i].itemData.itemId)
               : nullptr;
}

const ItemData* EquipTemplateCheck::GetWornItem(const EquipData& worn, EquipsIndex slot) const {
    return _context.GetItemData(_context.FindItem(worn.GetItemUniqueId(slot), slot).get());
}

std::int32_t EquipTemplateCheck::GetJob() const {
    const CharacterStatus& status = _context.GetStatus();
    // The partner keeps the present job; the set's job affects the partner through the rune from
    // GetRune(). The player takes the set's job if they have it and the map allows the change, and
    // otherwise keeps the present one.
    const bool isTakenUp = !IsPartner(_context) && status.jobData.HasJob(_row.jobId) &&
                           GetJobChangeState(_context, _row.jobId) == Row::JobChangeState::Enable;
    return isTakenUp ? _row.jobId : status.growth.jobId;
}

const RuneData* EquipTemplateCheck::GetRune() const {
    // For the player, or if the partner has no rune for the set's job, the choice is the one for
    // job 0.
    const RuneData* const rune = FindRuneForJob(_context, IsPartner(_context) ? _row.jobId : 0);
    return rune ? rune : FindRuneForJob(_context, 0);
}

bool EquipTemplateCheck::CanHoldTwoWeapons() const {
    const MasterDatas& masterDatas = *_context.fieldContext.masterDatas;
    const CharacterStatus& status = _context.GetStatus();
    const RuneList& runes = _context.fieldContext.userData->runeList;
    const std::int32_t job = GetJob();
    const RuneData* const rune = GetRune();
    // If neither job nor rune would change, the status already has the answer; two null runes
    // count as unchanged, too. Otherwise the passive skills must be worked out from the master
    // data, as the status describes the present job and rune.
    if (job == status.growth.jobId && rune == FindRuneForJob(_context, 0))
        return status.HasDualWeaponPassive();
    // The ID of a passive skill is also the ID of its list of ability effects.
    const auto isGift = [&](std::int32_t ability) {
        return std::ranges::count(masterDatas.masterAbilityEffectData->GetListById(ability),
                                  AbilityEffectParameter::DualWeaponEnabled, &AbilityEffectData::targetParam) > 0;
    };
    const RuneStatus* const runeStatus = rune ? runes.TryGetRuneStatus(rune->id) : nullptr;
    return (runeStatus && std::ranges::any_of(runeStatus->GetPassiveSkillIds(masterDatas), isGift)) ||
           std::ranges::any_of(masterDatas.masterJobSkillPassiveData->records,
                               [&](const SkillData& skill) { return skill.jobId == job && isGift(skill.id); });
}

// Returns whether weaponLimit allows the set's weapons. If both together form a weapon family of their own, only that
// family counts.
bool EquipTemplateCheck::CanUseWeapons(std::int32_t weaponLimit) const {
    const MasterDatas& masterDatas = *_context.fieldContext.masterDatas;
    const ItemData* main = GetSavedItem(_set.MainEquips2, EquipsIndex::MainWeapon);
    const ItemData* const sub = GetSavedItem(_set.MainEquips2, EquipsIndex::SubWeapon);
    // An empty right hand counts as bare hands and is tested against the limit like a weapon. An
    // empty left hand stays null and is skipped below.
    if (!main)
        main = masterDatas.masterItemData->GetById(ItemConstant::ITEM_BARE_HANDS);
    const MasterComplexWeaponFamilyData& pairs = *masterDatas.masterComplexWeaponFamilyData;
    if (main && sub && CanHoldTwoWeapons() && pairs.IsValid(main->itemCategory, sub->itemCategory))
        return pairs.CheckUsableWeapon(weaponLimit, main->itemCategory, sub->itemCategory);
    // Without a valid pair, one suitable weapon is enough, in either hand.
    return std::ranges::any_of(std::initializer_list<const ItemData*>{main, sub}, [&](const ItemData* weapon) {
        return weapon &&
               masterDatas.masterWeaponFamilyRelationData->CheckUsableWeapon(weaponLimit, weapon->itemCategory);
    });
}

bool EquipTemplateCheck::CanUseSkills() const {
    const MasterDatas& masterDatas = *_context.fieldContext.masterDatas;
    const RuneData* const rune = GetRune();
    return !_set.SkillDeck || std::ranges::all_of(*_set.SkillDeck, [&](std::int32_t id) {
        const SkillData* const skill = masterDatas.masterSkillData->GetById(id);
        // A skill without master data can't be judged, and raises no question.
        if (!skill)
            return true;
        // Limit 0 means that the weapons don't matter. Weapons and job must both fit, but the job
        // limit is also met by a rune of exactly that job family, even if the job itself doesn't
        // fit.
        return (skill->weaponLimit == 0 || CanUseWeapons(skill->weaponLimit)) &&
               (masterDatas.masterJobFamilyRelationData->CheckUsableJob(skill->jobLimit, GetJob()) ||
                (rune && rune->jobFamilyId == skill->jobLimit));
    });
}

} // namespace game
