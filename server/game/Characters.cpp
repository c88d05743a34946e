/*
 * Changes the levels, jobs, skills and equipment of a player's two characters and describes them
 * to clients. A status is read from its shelf as a copy: GainExperience and LearnSkills put the
 * changed copy back, while SetLevel, SetJob and UnequipIncompatibleWeapons only change the one
 * they are given, so their callers have to store it. Equipment is kept in the status as unique IDs
 * by slot and is looked up again whenever a look or the stats are needed. SendStatus reports to
 * the player's own client, and ShowToOthers and HideFromOthers to those around.
 */
#include "server/game/Characters.h"

#include "core/const/EquipmentTypes.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/WearUtil.h"
#include "data/player/status/ActiveFieldBuff.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/PartnerBuildData.h"
#include "engine/math/Matrix.h"
#include "server/game/FieldBuffs.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Inventory.h"
#include "server/game/JobWeapons.h"
#include "server/game/Limits.h"
#include "server/game/Parties.h"
#include "server/game/Partners.h"

#include <algorithm>

namespace server {
namespace {

using game::PlayerStatusPacket;

// Leaves a known skill and its level alone, so SetLevel can pass the same skills again at each
// level. New skills go to the end of the list, where MakeLevelUp looks for them.
void Learn(PlayerStatusPacket& status, std::int32_t skill) {
    if (std::ranges::find(status.haveSkills, skill, &game::HaveSkillPacket::skillId) != status.haveSkills.end())
        return;
    status.haveSkills.emplace_back().skillId = skill;
    status.haveSkills.back().skillLevel = 1;
}

// Adds the character's equipment to the appearance from its creation.
void PutOnClothes(game::HumanAvatarPacket& look, const Player& player, const PlayerStatusPacket& status) {
    using game::EquipsIndex;
    using Part = game::HumanAvatarPacket::BodyPartsType;
    // Both lists get their full size before pointers to their elements are taken below, as
    // resizing later could invalidate those.
    look.bodyParts.resize(static_cast<std::size_t>(Part::Max));
    look.accessoryIds.resize(game::GameConstant::EquipmentAccessoryMax);
    const auto getPart = [&](Part part) { return &look.bodyParts[static_cast<std::size_t>(part)]; };
    for (std::size_t slot = 0; slot < static_cast<std::size_t>(EquipsIndex::Max); ++slot) {
        const game::ItemData* kind = nullptr;
        std::vector<game::ItemCustomBase> custom; // dye and position, if customised
        // The appearance list comes second, so its item replaces the equipped one together with
        // the customisation. If that slot is empty or its item can't be found, the equipped item
        // stays visible.
        for (const auto* const worn : {&status.equipItemUniqueIds, &status.avatarEquipItemUniqueIds})
            if (const auto item = slot < worn->size() ? FindWearable(player, (*worn)[slot], true) : std::nullopt) {
                kind = player.world.tables.masterItemData->GetById(item->itemId); // avatar equipment takes precedence
                custom = item->Custom;
            }
        const std::int32_t model = kind ? kind->GetEquipDisplayId(look.gender) : 0;
        // Without an item, or without a model for this gender, the slot keeps what the character
        // was created with, including its custom data.
        if (model == 0)
            continue;
        const bool isArmor = game::UpdateAvatarUtil::GetAvatarCategory(*kind) == game::AvatarDataCategory::Armor;
        // Indexed by slot, so the entries have to follow the order of EquipsIndex, and a new slot
        // needs an entry here. For the first three slots, the item's category decides between a
        // body part and a separate model.
        std::int32_t* const places[] = {isArmor ? getPart(Part::RightHand) : &look.mainWeapon,
                                        isArmor ? getPart(Part::LeftHand) : &look.subWeapon,
                                        isArmor ? getPart(Part::Head) : &look.headAccessory,
                                        getPart(Part::Top),
                                        getPart(Part::Bottom),
                                        &look.accessoryIds[0],
                                        &look.accessoryIds[1],
                                        &look.accessoryIds[2]};
        *places[slot] = model;
        // Removed even if the new item has no customisation, as the old one would otherwise be
        // applied to the new model.
        std::erase_if(look.customData, [&](const game::HumanAvatarCustom& old) {
            return old.equipIndex == static_cast<EquipsIndex>(slot);
        });
        if (!custom.empty()) {
            look.customData.emplace_back().equipIndex = static_cast<EquipsIndex>(slot);
            look.customData.back().BaseData = custom[0];
        }
    }
}

} // namespace

// Looks up the skills by status.jobId, so a caller that changes the job sets it first. Leaves
// jobExp to the caller, and never removes skills, so those of other jobs remain.
void SetLevel(PlayerStatusPacket& status, const game::JobStatusLevelData& level, const game::MasterDatas& tables) {
    status.jobLevel = level.level;
    status.jobNextExp = level.nextExp;
    status.baseStatus.life = level.baseParameter.life;
    status.baseStatus.power = level.baseParameter.power;
    status.baseStatus.vitality = level.baseParameter.vitality;
    status.baseStatus.magicPower = level.baseParameter.magicPower;
    status.baseStatus.magicVitality = level.baseParameter.magicVitality;
    status.hitPoint = status.maxHitPoint = level.baseParameter.life;
    const game::JobSkillData* const skills = tables.masterJobSkillData->GetById(status.jobId);
    if (!skills)
        return;
    // Goes through all levels up to the new one, not only the last, so that a jump from level 3 to
    // 6 also teaches the skills of levels 4 and 5.
    for (const game::JobSkillLevelData& taught : skills->levels)
        for (const std::int32_t skill : taught.skillIds)
            if (taught.level <= level.level)
                Learn(status, skill);
}

// A job change doesn't heal the character, unless the new job has a different level.
bool SetJob(PlayerStatusPacket& status, std::int32_t jobId, const game::MasterDatas& tables) {
    // Choosing the present job succeeds without changing anything, so it doesn't restore hit
    // points either.
    if (status.jobId == jobId)
        return true;
    const game::JobHistoryParam* const job = game::FindRow(status.jobHistory, &game::JobHistoryParam::JobId, jobId);
    const game::JobStatusData* const row = job ? tables.masterJobStatusData->GetById(jobId) : nullptr;
    const game::JobStatusLevelData* const level =
        row ? game::FindRow(row->levels, &game::JobStatusLevelData::level, job->JobLv) : nullptr;
    // All lookups come before the first change, so a failure leaves the status as it was.
    if (!level)
        return false;
    // These values are read before SetLevel overwrites them. The lower bound of 1 prevents a
    // division by zero, and the 64-bit type keeps the product below from overflowing.
    const bool staysHurt = status.jobLevel == job->JobLv;
    const std::int64_t hitPoint = status.hitPoint, most = std::max(status.maxHitPoint, 1);
    status.jobId = jobId;
    status.jobExp = job->JobExp;
    SetLevel(status, *level, tables);
    // Keeps the proportion, rounded down: with 150 of 200 hit points, a new maximum of 300 gives
    // 300 * 150 / 200 = 225.
    if (staysHurt)
        status.hitPoint = static_cast<std::int32_t>(status.maxHitPoint * hitPoint / most);
    return true;
}

// Expects a status that already has its new level and experience. With 5 known skills and 7 in the
// list, it reports those at indexes 5 and 6. The base and job fields get the same values, as the
// status has a single level.
game::LevelUpEvent MakeLevelUp(const PlayerStatusPacket& status, std::size_t knownSkills) {
    game::LevelUpEvent event;
    event.objectType = game::ObjectType::User;
    event.characterId = status.characterId;
    event.maxSkillSetNum = status.MaxSkillSetNum;
    event.afterBaseLevel = event.afterJobLevel = status.jobLevel;
    event.afterBaseExp = event.afterJobExp = status.jobExp;
    event.afterBaseNextExp = event.afterJobNextExp = status.jobNextExp;
    event.afterJobId = status.jobId;
    event.afterBaseStatus = status.baseStatus;
    for (std::size_t i = knownSkills; i < status.haveSkills.size(); ++i)
        event.learnSkillIds.push_back(status.haveSkills[i].skillId);
    return event;
}

void GainExperience(Player& player, std::int32_t experience) {
    // Each character receives the full amount; it isn't divided between them.
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        PlayerStatusPacket status = player.Get(statusShelf, id);
        game::CharacterGrowth growth;
        growth.FromPacket(status);
        const game::JobStatusLevelData* level = nullptr;
        const std::int32_t rest = game::CharacterStatusUtil::AddExp(growth, experience, player.world.tables, level);
        // When AddExp provides no level, this character is neither changed nor stored, but the
        // other one still gets its turn.
        if (!level)
            continue;
        // Set before MakeLevelUp, which copies it into the event.
        status.jobExp = rest;
        if (level->level != status.jobLevel) {
            // Counted before SetLevel appends the new skills, so that the event lists just those.
            const std::size_t known = status.haveSkills.size();
            SetLevel(status, *level, player.world.tables);
            player.SendLast(MakeLevelUp(status, known)); // last, as the client first adds the experience itself
        }
        // SetJob restores the level and experience from this history, so without the update,
        // progress would be lost after switching to another job and back.
        for (game::JobHistoryParam& job : status.jobHistory)
            if (job.JobId == status.jobId) {
                job.JobLv = status.jobLevel;
                job.JobExp = status.jobExp;
            }
        player.Put(statusShelf, status, id);
    }
    // These run even if neither character could gain anything, which is why CanGainExperience asks
    // its services as well.
    for (const auto grow : player.world.services.gainExperience)
        grow(player, experience);
}

bool CanGainExperience(const Player& player) {
    const auto hasMoreLevels = [&](std::int32_t id) {
        const PlayerStatusPacket status = player.Get(statusShelf, id);
        const game::JobStatusData* const job = player.world.tables.masterJobStatusData->GetById(status.jobId);
        // Takes levels as numbered from 1 without gaps: in a job with 50 rows, level 49 can still
        // rise and level 50 can't. A character whose job has no row counts as finished.
        return job && status.jobLevel < std::ssize(job->levels);
    };
    return hasMoreLevels(player.id) || hasMoreLevels(player.GetPartnerId()) ||
           std::ranges::any_of(player.world.services.canGainExperience,
                               [&](const auto canGain) { return canGain(player); });
}

// A list too short for the slot is treated like an empty slot, and so is a unique ID whose item
// isn't found.
const game::ItemData* GetWorn(const Player& player, const std::vector<std::int64_t>& worn, game::EquipsIndex slot) {
    const auto place = static_cast<std::size_t>(slot);
    const auto item = place < worn.size() ? FindWearable(player, worn[place], true) : std::nullopt;
    return item ? player.world.tables.masterItemData->GetById(item->itemId) : nullptr;
}

void UnequipIncompatibleWeapons(const Player& player, PlayerStatusPacket& status) {
    using game::EquipsIndex;
    // A skill counts if at least one of its effects targets the dual-wield parameter.
    const auto isGift = [&](std::int32_t skill) {
        return std::ranges::count(player.world.tables.masterAbilityEffectData->GetListById(skill),
                                  game::AbilityEffectParameter::DualWeaponEnabled,
                                  &game::AbilityEffectData::targetParam) > 0;
    };
    std::vector<std::int64_t>& weapons = status.equipItemUniqueIds;
    const game::WearUtil::Hands hands{GetWorn(player, weapons, EquipsIndex::MainWeapon),
                                      GetWorn(player, weapons, EquipsIndex::SubWeapon),
                                      status.runeParam && std::ranges::any_of(status.runeParam->LearnSkillIds, isGift)};
    // If there is a second weapon, GetWorn has found it within the list, so the write below can't
    // be out of range. The same goes for the appearance list further down.
    if (hands.sub && !game::WearUtil::CanWear(*hands.sub, game::ItemEquipType::Equip, EquipsIndex::SubWeapon, hands,
                                              player.world.tables))
        weapons[static_cast<std::size_t>(EquipsIndex::SubWeapon)] = 0;
    // Runs after the check of the second weapon and calls GetWorn again, as `hands` still refers
    // to a weapon that may just have been removed.
    for (const EquipsIndex hand : {EquipsIndex::MainWeapon, EquipsIndex::SubWeapon})
        if (const game::ItemData* const look = GetWorn(player, status.avatarEquipItemUniqueIds, hand);
            look && !game::WearUtil::CanCover(*look, GetWorn(player, weapons, hand)))
            status.avatarEquipItemUniqueIds[static_cast<std::size_t>(hand)] = 0;
}

void LearnSkills(Player& player, const std::vector<std::int32_t>& skillIds) {
    PlayerStatusPacket status = player.Get(statusShelf, player.id);
    for (const std::int32_t skill : skillIds)
        Learn(status, skill);
    player.Put(statusShelf, status, player.id);
    // Queued for the end of the request, so it sends the status as it is by then, with later
    // changes. It refers to the player, which is why Logout runs the queue before erasing them.
    player.world.last.push_back([&player] { SendStatus(player); });
}

game::CharacterStatus GetStatus(const Player& player, std::int32_t characterId, bool hasSharedBuffs) {
    const PlayerStatusPacket packet = player.Get(statusShelf, characterId);
    game::Inventory inventory;
    for (const auto& [id, item] : player.GetAll(bagShelf))
        inventory.bag.AddItem(item);
    // The bag has to be filled first, as the abilities are attached to the items in it. A weapon
    // that isn't in the bag is skipped, and one without stored abilities gets an empty list.
    for (const auto& [id, weapon] : player.GetAll(jobWeaponShelf))
        if (const auto item = inventory.bag.GetItemData(id))
            item->jobWeaponAbilities = weapon.abilities.value_or(std::vector<game::JobWeaponAbilityParameter>());
    for (const auto& [id, item] : player.GetAll(storageShelf))
        inventory.warehouse.AddItem(item);
    game::CharacterStatus status;
    status.FromPacket(packet);
    if (packet.runeParam)
        status.runePassive = {packet.runeParam->RuneId, packet.runeParam->LearnSkillIds};
    game::PartnerBuildData build;
    build.FromPacket(GetPartnerBuild(player));
    // The build applies to the partner only, so the main character is calculated without it.
    status.buildData = characterId == player.GetPartnerId() ? &build : nullptr;
    const game::ActiveFieldBuff buffs = GetFieldBuffs(player);
    const game::ActiveBondSupportBuff supports = GetSupports(player);
    if (hasSharedBuffs) {
        status.fieldBuff = &buffs;
        status.bondSupportBuff = &supports;
    }
    // Save data and configuration are passed in their default state, so the result depends only on
    // what the server has stored.
    status.CalculateParameterAll(player.world.tables, game::SaveData(), inventory, game::GameConfigData());
    status.buildData = nullptr; // don't return pointers to objects that are local to this function
    status.fieldBuff = nullptr;
    status.bondSupportBuff = nullptr;
    return status;
}

void SendStatus(const Player& player) {
    game::StatusEvent event;
    // Serves as an index into the list filled below, where the main character comes first: 0 if
    // that one leads, or 1 if the partner does and has the next higher ID.
    event.LeaderIndex = player.GetLeaderId() - player.id;
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        // Refers to the copy inside the event, so the dresser items added below are sent but not
        // stored.
        PlayerStatusPacket& status = event.playerStatuses.emplace_back(player.Get(statusShelf, id));
        for (const std::int64_t worn : status.avatarEquipItemUniqueIds) // the client has no list of the dresser yet
            if (auto item = worn ? player.world.store.Find(dresserShelf, player.id, worn) : std::nullopt)
                status.equippedDresserItem.push_back(*std::move(item));
    }
    player.Send(event);
}

game::FieldEntrantEvent MakeEntrant(const Player& player, std::int32_t characterId) {
    game::FieldEntrantEvent event = MakeOwnEntrant(player, characterId);
    // Changes only the event's copy of the look. The stored one stays as created, and empty slots
    // fall back to it.
    PutOnClothes(event.avatarLook.humanAvatar, player, player.Get(statusShelf, characterId));
    return event;
}

game::FieldEntrantEvent MakeOwnEntrant(const Player& player, std::int32_t characterId) {
    const PlayerStatusPacket status = player.Get(statusShelf, characterId);
    const Place& place = player.GetPlace();
    game::FieldEntrantEvent event;
    event.objectId = characterId;
    event.objectType = game::ObjectType::User;
    event.name = status.name;
    event.position = place.position;
    event.rotationY = place.rotationY;
    // The offset turns with the leader. At rotation 0, a leader at (10, 0, 10) has the follower at
    // (9.5, 0, 9.1).
    if (characterId != player.GetLeaderId()) // the follower stands diagonally behind the leader
        event.position = engine::Vector3(place.position) +
                         engine::Quaternion::Euler({0, place.rotationY, 0}) * engine::Vector3{-0.5f, 0, -0.9f};
    event.hitPoint = status.hitPoint;
    event.maxHitPoint = status.maxHitPoint;
    event.avatarLook = status.avatarLook;
    event.avatarLook.partyMemberId = GetParty(player);
    event.Level = status.jobLevel;
    event.JobId = status.jobId;
    event.TrophyId = player.Get(titleShelf, characterId).Value;
    event.parentObjectId = characterId == player.GetLeaderId() ? 0 : player.GetLeaderId();
    // Riding is recorded in the main character's status, whichever of the two this event is for.
    if (const auto ride = player.Get(statusShelf, player.id).ridingCharacterParam; ride && ride->IsRiding) {
        event.RideCharacterLook.emplace().ObjectId = player.id; // the mount's ID, the same for both riders
        event.RideCharacterLook->LookId = ride->NowLookId;
    }
    return event;
}

void ShowToOthers(const Player& player) {
    // The leader goes first, as the follower's event names it as its parent object.
    for (const std::int32_t id : {player.GetLeaderId(), player.GetFollowerId()})
        player.SendAround(MakeEntrant(player, id));
}

void HideFromOthers(const Player& player) {
    game::FieldLeavingEvent event;
    event.objectType = game::ObjectType::User;
    // In the reverse order of ShowToOthers, so that the follower doesn't outlast its parent
    // object.
    for (const std::int32_t id : {player.GetFollowerId(), player.GetLeaderId()}) {
        event.objectId = id;
        player.SendAround(event);
    }
}

void RefreshForOthers(Player& player) {
    // Other clients receive the new look by removing both characters and adding them again. The
    // events are made when this runs, so they show the state at that moment.
    RunRateLimited(player, RateLimitedAction::ChangeLook, [](const Player& changed) {
        HideFromOthers(changed);
        ShowToOthers(changed);
    });
}

} // namespace server
