#include "server/game/Characters.h"

#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/job/MasterJobStatusData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"

#include <algorithm>

namespace server {
namespace {

using game::PlayerStatusPacket;

constexpr Shelf<game::IntegerParameter> leaderShelf{"leader"}; // 1 for the partner

constexpr const char* partnerName = "Noa";
constexpr std::int32_t partnerHairColor = 0x6B4A2FFF;
constexpr std::int32_t firstJob = 1, partnerJob = 2;
constexpr std::int32_t skillDecks = 3;
constexpr std::size_t equipSlots = static_cast<std::size_t>(game::EquipsIndex::Max), subEquipSlots = 3;

game::JobStatusLevelData GetFirstLevel(std::int32_t jobId, const game::MasterDatas& tables) {
    const game::JobStatusData* const job = tables.masterJobStatusData->GetById(jobId);
    if (job && !job->levels.empty())
        return job->levels[0];
    game::JobStatusLevelData level;
    level.level = 1;
    level.nextExp = level.baseParameter.life = 100;
    return level;
}

PlayerStatusPacket MakeStatus(std::int32_t id, const std::string& name, const game::HumanAvatarPacket& look,
                              std::int32_t jobId, const game::MasterDatas& tables) {
    PlayerStatusPacket status;
    status.characterId = id;
    status.name = name;
    status.avatarLook.avatarType = game::EntrantAvatarType::Human;
    status.avatarLook.humanAvatar = look;
    status.jobId = jobId;
    SetLevel(status, GetFirstLevel(jobId, tables), tables);
    game::JobHistoryParam& job = status.jobHistory.emplace_back();
    job.JobId = status.jobId;
    job.JobLv = status.jobLevel;
    status.MaxDeckNum = skillDecks;
    status.MaxSkillSetNum = game::GameConstant::DeckCountMin;
    status.skillDecks.resize(skillDecks);
    for (game::SkillDeckPacket& deck : status.skillDecks)
        deck.skillIds.resize(game::GameConstant::DeckCountMin);
    std::vector<std::int32_t>& atHand = status.skillDecks[0].skillIds;
    for (std::size_t i = 0; i < std::min(atHand.size(), status.haveSkills.size()); ++i)
        atHand[i] = status.haveSkills[i].skillId;
    status.equipItemUniqueIds.resize(equipSlots);
    status.subEquipItemUniqueIds.resize(subEquipSlots);
    status.avatarEquipItemUniqueIds.resize(equipSlots);
    return status;
}

// The partner begins with the player's clothes and size, but isn't of the same sex.
void Create(Player& player) {
    game::HumanAvatarPacket look;
    const std::string name = player.world.store.GetCharacter(player.id, look);
    const game::MasterDatas& tables = player.world.tables;
    player.Put(statusShelf, MakeStatus(player.id, name, look, firstJob, tables), player.id);
    look.gender = look.gender == game::GenderType::Male ? game::GenderType::Female : game::GenderType::Male;
    look.hairColor = partnerHairColor;
    const std::int32_t partner = player.GetPartnerId();
    player.Put(statusShelf, MakeStatus(partner, partnerName, look, partnerJob, tables), partner);
}

void Introduce(Player& player) {
    if (!player.world.store.Find(statusShelf, player.id, player.id))
        Create(player);
    player.partnerLeads = player.Get(leaderShelf).Value == 1;
    TellStatus(player);
    game::PartyMemberChangedEvent party;
    party.partyMembers = {player.id, player.GetPartnerId()};
    player.Send(party);
}

// Others see it when the game enters the map anew.
void SetLeader(Player& player, const game::ChangeLeaderReq& request) {
    player.LeaveField();
    player.partnerLeads = request.Index == 1;
    player.Put(leaderShelf, request.Index);
}

void Appear(Player& player) {
    player.Send(MakeEntrant(player, player.GetLeaderId(), true));
    ShowToOthers(player);
    for (const Player* const other : player.GetOthers())
        for (const std::int32_t id : {other->GetLeaderId(), other->GetFollowerId()})
            player.Send(MakeEntrant(*other, id, false));
}

// What a job has reached is known from when the character last had it; of the present one, from the status.
void ListJobs(Player& player, const game::JobListReq&) {
    const PlayerStatusPacket status = player.Get(statusShelf, player.id);
    game::JobListEvent answer;
    for (const game::JobHistoryParam& job : status.jobHistory) {
        const bool isPresent = job.JobId == status.jobId;
        game::JobListParameter& row = answer.JobList.emplace_back();
        row.JobId = job.JobId;
        row.JobLv = isPresent ? status.jobLevel : job.JobLv;
        row.JobExp = isPresent ? status.jobExp : job.JobExp;
    }
    player.Send(answer);
}

} // namespace

void AddCharacters(Services& services) {
    services.login.push_back(Introduce);
    services.enterField.push_back(Appear);
    services.leaveField.push_back([](Player& player) { HideFromOthers(player); });
    services.On(SetLeader);
    services.On(ListJobs);
}

} // namespace server
