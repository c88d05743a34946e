/*
 * Applies the messages that change the parameters of the player's own characters: status,
 * level-ups, mounts, runes, buffs, the partner's build and weapon abilities. OnRecvStatusEvent
 * builds a new CharacterStatus for each character and links it by pointer to the buffs and the
 * partner build in _userData. Later events change those objects in place, so the characters see
 * the new values without new links. Passives of mounts and runes, on the other hand, are written
 * into each status and have to be refreshed before a calculation. Handlers therefore store the
 * data, refresh the passives and calculate last.
 */
#include "app/GlobalData.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RideMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/OwnCharacters.h"
#include "field/info/OtherPlayers.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/social/PartnerMessages.h"

#include <algorithm>
#include <iterator>

namespace game {
namespace {

void CelebrateJobChange(Character& character) {
    SoundManager::PlaySE(SoundConstant::SE_BTL_LEVELUP);
    FieldResource::PlayEffect(GlobalData::fieldResource->jobChangeEffectResource, character.GetTransform());
}

// `heal`: restores all hit points, for a level-up.
void SetMaxHitPoint(Character& character, const CharacterStatus& status, bool heal) {
    // The maximum comes from the calculated parameters, so CalculateParameterAll must run before
    // this function. Healing reads character.maxHitPoint, so the new maximum has to be set first:
    // a rise from 100 to 120 then heals to 120, not to 100.
    SetGreatestHitPoint(character, status.parameter.equipParam.maxHitPoint);
    if (heal)
        character.SetHitPoint(character.maxHitPoint);
}

} // namespace

// Calculate the partner first, since the player's parameters depend on the partner's.
void FieldNetworkReceiver::CalculateParameters(std::size_t characters) {
    // Goes through the slots from last to first: for two characters, index 1 and then 0. The test
    // compares before it decrements, so the unsigned index stays valid inside the loop, and a
    // count of 0 runs nothing. A count above the number of slots is cut down to it.
    for (std::size_t i = std::min(characters, std::size(_saveData.characterDatas)); i-- > 0;)
        if (const auto& status = _saveData.characterDatas[i].status)
            status->CalculateParameterAll(_masterDatas, _saveData, _userData.inventory, _gameConfigData);
}

void FieldNetworkReceiver::OnRecvStatusEvent(const StatusEvent& event) {
    // Packets beyond the number of slots are ignored, and slots without a packet keep their data.
    const std::size_t count = std::min(event.playerStatuses.size(), std::size(_saveData.characterDatas));
    for (std::size_t i = 0; i < count; ++i) {
        const PlayerStatusPacket& packet = event.playerStatuses[i];
        const std::int32_t ownId = _saveData.characterDatas[i].id;
        // Ignore events with other character IDs, since the player's characters never change while the field runs.
        if (_field.leaderCharacter && ownId != 0 && ownId != packet.characterId)
            return;
        HumanAvatarData look;
        look.FromPacket(packet.avatarLook.humanAvatar);
        // A new object replaces the old status, so whatever the packet doesn't contain has to be
        // linked or carried over before it is stored.
        auto status = std::make_shared<CharacterStatus>();
        // These pointers refer to members of _userData, so _userData has to outlive the status.
        // They must be set before CalculateParameters runs below.
        status->fieldBuff = &_userData.fieldBuff;
        status->bondBuff = &_userData.bondBuff;
        status->bondSupportBuff = &_userData.bondSupportBuff;
        status->FromPacket(packet);
        status->SetNation(event.nation, packet.name);
        // The jobs are taken over just for the same character. A slot that is filled for the first
        // time, or with another id, starts with a new job list.
        if (const auto& before = _saveData.characterDatas[i].status; before && ownId == packet.characterId)
            status->jobData = before->jobData; // only JobListEvent contains the jobs
        if (packet.ridingCharacterParam)
            SetRide(*status, *packet.ridingCharacterParam);
        if (packet.runeParam)
            SetRune(*status, packet.characterId, *packet.runeParam);
        // The character in the field and the save data share this one object, so a later
        // calculation through the save data also changes what the character sees.
        if (const auto character = Characters().GetUserById(packet.characterId))
            character->characterStatus = status;
        // The move leaves `status` empty, so the mount, the rune and the character in the field
        // have to get it before this line.
        _saveData.SetCharacter(static_cast<std::int32_t>(i), packet.characterId, packet.name, look, std::move(status));
        // This call gets an id and looks into _saveData, so the new appearance has to be stored
        // there first.
        _field.fieldContext.updateAvatar->UpdateHumanAvatarByCharacterId(packet.characterId, _masterDatas, _saveData,
                                                                         _userData);
    }
    // The partner's status object may have just been replaced, so it needs its link to the build
    // data again, before the calculation below.
    if (const auto& partner = _saveData.GetPartner().status)
        partner->buildData = &_userData.partnerBuildData;
    // Waits until the loop has stored every status, because the calculation of one character may
    // read the other's.
    CalculateParameters(count);
    // A LeaderIndex other than 1 selects character 0, so a value such as 5 can't lead outside the
    // two characters.
    _saveData.leaderCharacterIndex = event.LeaderIndex == 1 ? 1 : 0;
    GiveToMenu(event, {&Scenes().statusMenu});
}

void FieldNetworkReceiver::SetRide(CharacterStatus& status, const CharacterRideParameter& packet) {
    CharacterRideList& rides = _userData.rideList;
    CharacterRideStatus* ride = rides.TryGetRideStatus(packet.MountId);
    // The packet fills in a mount that isn't in the list yet. A mount already there keeps its
    // stored data.
    if (!ride) {
        ride = &rides.rideList.emplace_back();
        ride->FromPacket(packet);
    }
    // Set after the entry is added, since it points into the list, and before the passives are
    // collected from that list.
    rides.activeRideStatus = ride;
    rides.GetRidePassive(status.ridePassive);
}

void FieldNetworkReceiver::SetRune(CharacterStatus& status, std::int32_t characterId, const RuneParameter& packet) {
    RuneList& runes = _userData.runeList;
    // As with mounts, a rune that is already in the list isn't overwritten. The passives are then
    // collected for this character, since the two characters wear different runes.
    if (!runes.HasRune(packet.RuneId))
        runes.list.emplace_back().FromPacket(packet, _masterDatas);
    runes.GetRunePassive(characterId, status.runePassive, _masterDatas);
}

// Without the network version for mounts, the object type isn't looked at and the event is taken
// as one for a user. With it, types other than User and Pet are ignored.
void FieldNetworkReceiver::OnRecvLevelUpEvent(const LevelUpEvent& event) {
    if (event.objectType == ObjectType::User ||
        !_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::RideCharacterVer))
        OnRecvLevelUpEventForUser(event);
    else if (event.objectType == ObjectType::Pet)
        OnRecvLevelUpEventForPet(event);
}

void FieldNetworkReceiver::OnRecvLevelUpEventForUser(const LevelUpEvent& event) {
    CharacterData* data = _saveData.GetCharacterData(event.characterId);
    if (!data || !data->status)
        return;
    CharacterStatus& status = *data->status;
    CharacterGrowth& growth = status.growth;
    // Both comparisons need the growth from before the event, so they must stay above
    // growth.FromPacket.
    const bool jobChanged = event.afterJobId != growth.jobId;
    const bool levelChanged = event.afterJobLevel != growth.baseLevel;
    // One category covers all lines of this event: if the job changes, learned skills and raised
    // values are logged under JobChange too.
    const ChatCategory category = jobChanged ? ChatCategory::JobChange : ChatCategory::JobLevelUp;
    const bool isInParty = _saveData.IsPartyMember(event.characterId);
    const auto log = [&](std::int32_t text, std::string_view news) {
        if (isInParty)
            LogField(category, text, data->name, news);
    };
    const std::shared_ptr<Character> character = Characters().GetUserById(event.characterId);
    const bool isPartner = data == &_saveData.GetPartner();
    // Lets the partner comment on the news, with a different trigger for the partner's own
    // progress than for the player's. Nothing is said if the character isn't in the party or in
    // the field, or if there is no partnerAction.
    const auto remark = [&](PartnerActionTrigger ofPlayer, PartnerActionTrigger ofPartner, std::int32_t news) {
        if (isInParty && character && _field.fieldContext.partnerAction)
            _field.fieldContext.partnerAction->Action(isPartner ? ofPartner : ofPlayer,
                                                      {.arg1 = news, .execChoice = false, .reserveQueue = true});
    };
    if (jobChanged) {
        // A job without a master row has no name to log, but the effect and the remark below still
        // follow.
        if (const JobData* job = _masterDatas.masterJobData->GetById(event.afterJobId))
            log(FieldMsgNo::FIELD_MSG_CHATLOG_CHANGE_JOB, job->jobName);
        if (isInParty && character)
            CelebrateJobChange(*character);
        // The partner doesn't remark on a job change of their own, so the second trigger is not
        // used here.
        if (!isPartner)
            remark(PartnerActionTrigger::ChangeJob, PartnerActionTrigger::ChangeJob, event.afterJobId);
    }
    if (levelChanged) {
        log(FieldMsgNo::FIELD_MSG_CHATLOG_BASE_LV_UP, std::to_string(event.afterJobLevel));
        // A job change usually brings another level as well. The level is then logged, but not
        // remarked on.
        if (!jobChanged)
            remark(PartnerActionTrigger::PlayerLevel, PartnerActionTrigger::PartnerLevel, event.afterJobLevel);
    }
    // The stored job list no longer fits the new job or level, and this event doesn't correct its
    // entries.
    if (jobChanged || levelChanged)
        status.jobData.updateJobList = true;
    // Has to be a copy: `growth` is a reference, and FromPacket overwrites what it refers to.
    // After a job change the old and new experience belong to different jobs, so ShowExp isn't
    // called.
    const CharacterGrowth grownFrom = growth;
    growth.FromPacket(event);
    if (levelChanged && !jobChanged && isInParty)
        ShowExp(event.characterId, grownFrom, growth);

    // `before` is a copy and `after` a reference to the live values, so the two differ once the
    // packet is read.
    const CharacterStatusBaseParameter before = status.baseParameter;
    CharacterStatusBaseParameter& after = status.baseParameter;
    after.FromPacket(event.afterBaseStatus);
    // Pairs each base value with its message, so that one loop can read the same member from
    // `before` and `after`. If power goes from 10 to 12 and the rest stays, one line is logged,
    // with the new value 12 and not the difference.
    const struct {
        std::int32_t CharacterStatusBaseParameter::*value;
        std::int32_t text;
    } values[] = {
        {&CharacterStatusBaseParameter::life, FieldMsgNo::FIELD_MSG_CHATLOG_LIFE_UP},
        {&CharacterStatusBaseParameter::power, FieldMsgNo::FIELD_MSG_CHATLOG_POWER_UP},
        {&CharacterStatusBaseParameter::vitality, FieldMsgNo::FIELD_MSG_CHATLOG_VITALITY_UP},
        {&CharacterStatusBaseParameter::magicPower, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_POWER_UP},
        {&CharacterStatusBaseParameter::magicVitality, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_VITALITY_UP},
    };
    for (const auto& [value, text] : values)
        if (after.*value != before.*value)
            log(text, std::to_string(after.*value));

    for (const std::int32_t id : event.learnSkillIds) {
        // A skill that can't be learned, for instance because it is already known, gives neither a
        // log line nor a remark.
        if (status.statusSkill.LearnSkillId(id) != LearnSkillResult::Success)
            continue;
        if (const SkillData* skill = _masterDatas.masterSkillData->GetById(id))
            log(FieldMsgNo::FIELD_MSG_CHATLOG_LEARNING_SKILL, skill->name);
        remark(PartnerActionTrigger::PlayerLearningSkill, PartnerActionTrigger::PartnerLearningSkill, id);
    }
    // Comes before the calculation, so that the new rune passives are included. It returns early
    // for an event without runes, so the calculation below is needed in any case.
    OnRecvLevelUpEventForRune(event);
    status.CalculateParameterAll(_masterDatas, _saveData, _userData.inventory, _gameConfigData);
    if (character)
        SetMaxHitPoint(*character, status, levelChanged);
    // The player gains no level here, so the new maximum is set without healing.
    if (isPartner)
        if (const std::shared_ptr<Character> player = Characters().GetPlayer();
            player && _saveData.GetPlayer().status) {
            CharacterStatus& playerStatus = *_saveData.GetPlayer().status;
            playerStatus.CalculateParameterAll(_masterDatas, _saveData, _userData.inventory, _gameConfigData);
            SetMaxHitPoint(*player, playerStatus, false);
        }
    GiveToMenu(event, {&Scenes().jobChangeMenu});
}

void FieldNetworkReceiver::ShowExp(std::int32_t characterId, const CharacterGrowth& before,
                                   const CharacterGrowth& after) {
    // The numbers go in as pairs of before and after: level, experience, and experience for the
    // next level. They are plain numbers, so a swapped pair would go unnoticed. The target must be
    // added before Start.
    _field.others->expTargetList.AddTarget({characterId, before.baseLevel, after.baseLevel, before.baseExp,
                                            after.baseExp, before.baseNextExp, after.baseNextExp});
    _field.others->expTargetList.Start();
}

void FieldNetworkReceiver::OnRecvLevelUpEventForPet(const LevelUpEvent& event) {
    const CharacterRideParameter& packet = event.LevelUpRideParameter;
    const Message& texts = _field.fieldContext.messageResource->rideMessage;
    if (CharacterRideStatus* ride = _userData.rideList.TryGetRideStatus(packet.MountId)) {
        if (const RideCharacterData* row = _masterDatas.masterRideCharacterData->GetById(packet.MountId)) {
            const std::string name = TextUtil::GetRideCharacterName(*row, _masterDatas);
            Log(ChatCategory::JobLevelUp, texts.GetMessage(RideMsgNo::RIDE_LOG_LEVE_UP), name,
                std::to_string(packet.Level));
            // HasSkill has to see the mount as it was before the level-up. If ride->FromPacket
            // came first, new skills could already count as known and wouldn't be logged.
            for (const std::int32_t id : event.learnSkillIds)
                if (const SkillData* skill = _masterDatas.masterRideSkillPassiveData->GetById(id);
                    skill && !ride->HasSkill(id))
                    Log(ChatCategory::JobLevelUp, texts.GetMessage(RideMsgNo::RIDE_LOG_SKILL_LEARNING), name,
                        skill->name);
        }
        // Outside the check for the master row, since the row is needed for the name in the log
        // and not for the data.
        ride->FromPacket(packet);
        if (const auto& player = _saveData.GetPlayer().status)
            _userData.rideList.GetRidePassive(player->ridePassive);
    }
    CalculateParameters();
}

// Called for each level-up of a user, and mostly of use when runes gained levels with the
// character. Runes that the player doesn't have are skipped.
void FieldNetworkReceiver::OnRecvLevelUpEventForRune(const LevelUpEvent& event) {
    if (event.LevelUpRuneParameters.empty())
        return;
    const Message& texts = _field.fieldContext.messageResource->runeMessage;
    for (const RuneParameter& packet : event.LevelUpRuneParameters) {
        RuneStatus* rune = _userData.runeList.TryGetRuneStatus(packet.RuneId);
        if (!rune)
            continue;
        if (const RuneData* row = _masterDatas.masterRuneData->GetById(packet.RuneId)) {
            Log(ChatCategory::JobLevelUp, texts.GetMessage(RuneMsgNo::RUNE_LOG_LEVE_UP), row->name,
                std::to_string(packet.Level));
            // Compares with the skills from before the level-up, so this loop must stay above
            // FromPacketForLevelUp.
            for (const std::int32_t id : packet.LearnSkillIds)
                if (const SkillData* skill = _masterDatas.masterRuneSkillPassiveData->GetById(id);
                    skill && !rune->HasSkill(id, _masterDatas))
                    Log(ChatCategory::JobLevelUp, texts.GetMessage(RuneMsgNo::RUNE_LOG_SKILL_LEARNING), row->name,
                        skill->name);
        }
        rune->FromPacketForLevelUp(packet, _masterDatas);
        // Writes the passives again for the character that wears this rune. The parameters are
        // calculated once, after the loop, when all runes are up to date.
        RefreshRunePassive(packet.EquippedCharacterId);
    }
    CalculateParameters();
}

// Does nothing for an id that has no status in the save data. It renews just the passives; the
// parameters stay as they were until the caller calculates them.
void FieldNetworkReceiver::RefreshRunePassive(std::int32_t characterId) {
    if (CharacterStatus* status = _saveData.GetCharacterStatus(characterId))
        _userData.runeList.GetRunePassive(characterId, status->runePassive, _masterDatas);
}

void FieldNetworkReceiver::OnRecvPartnerBuildStateEvent(const PartnerBuildStateEvent& event) {
    // The partner's status points at this object, so filling it in place is enough for the
    // calculation.
    _userData.partnerBuildData.FromPacket(event);
    CalculateParameters();
}

void FieldNetworkReceiver::OnRecvPartnerFavorAbilityEvent(const PartnerFavorAbilityEvent& event) {
    _saveData.GetPartner().SetFavorability(event.FavorAbilityRate);
}

void FieldNetworkReceiver::OnRecvFieldBuffListEvent(const FieldBuffListEvent& event) {
    _userData.fieldBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    RefreshBuffs();
}

void FieldNetworkReceiver::OnRecvFieldBuffStartEvent(const FieldBuffStartEvent& event) {
    // Comes before the check of the result, because a failed start answers the request too and
    // must not leave it waiting.
    _field.PopInventoryRequest();
    if (event.Result != FieldBuffStartResult::Success)
        return;
    _userData.fieldBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    const InventoryDiffItemParameter& items = event.InventoryChanged;
    // The inventory is one of the inputs of the calculation, so its changes are applied before the
    // buffs are refreshed.
    UpdateInventory(items.InventoryGet, items.InventoryLose, items.InventoryChange, TradeType::None);
    RefreshBuffs();
}

void FieldNetworkReceiver::OnRecvRuneEvent(const RuneEvent& event) {
    _userData.runeList.FromPacket(event, _masterDatas);
    // The list above is stored whatever the result is. Passives depend on which runes are worn, so
    // just a successful change of equipment goes on from here.
    if (event.Result != RuneResult::Success ||
        (event.Operation != RuneOperationCode::EquipRune && event.Operation != RuneOperationCode::RemoveEquipRune))
        return;
    // Covers both characters, because a rune that moves from one to the other changes the passives
    // of both.
    for (const CharacterData& character : _saveData.characterDatas)
        RefreshRunePassive(character.id);
    RenewOwnCharacters(_field.fieldContext);
}

void FieldNetworkReceiver::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    if (event.Operation != JobWeaponOperationCode::SendAbilityInfo)
        return GiveToMenu(event, {&Scenes().jobWeaponMenu});
    // A weapon sent without abilities keeps the ones it has, and a weapon that isn't in the bag is
    // skipped.
    for (const JobWeaponParameter& weapon : event.TargetWeapons)
        if (weapon.abilities)
            if (const auto item = _userData.inventory.bag.GetItemData(weapon.uniqueId))
                item->jobWeaponAbilities = *weapon.abilities;
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendBagDividedVer))
        CalculateParameters();
}

} // namespace game
