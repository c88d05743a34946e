/*
 * Creates a player's two characters, the main one and the partner, at the first login, and shows
 * them to the client and to nearby players. Both statuses are stored under the player, keyed by
 * character ID, and the presence of the main character's status marks the pair as created. A
 * separate shelf remembers which of the two leads. Login restores that choice and announces the
 * party; entering a field exchanges appearances with the others there, and leaving it hides the
 * player again.
 */
#include "server/game/Characters.h"

#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/job/MasterJobStatusData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/NewPlayerOptions.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using game::PlayerStatusPacket;

constexpr Shelf<game::IntegerParameter> leaderShelf{"leader"}; // 1 if the partner leads

// Colours in the format of appearances, with red in the lowest byte.
constexpr std::int32_t partnerHairColor = 0x2F4A6B, partnerEyeColor = 0xA08A3F;
constexpr std::int32_t firstJob = 1, partnerJob = 2;
constexpr std::int32_t skillDecks = 3;
constexpr std::size_t equipSlots = static_cast<std::size_t>(game::EquipsIndex::Max);

game::JobStatusLevelData GetFirstLevel(std::int32_t jobId, const game::MasterDatas& tables) {
    const game::JobStatusData* const job = tables.masterJobStatusData->GetById(jobId);
    // The first row of the job's levels is taken as its starting level.
    if (job && !job->levels.empty())
        return job->levels[0];
    // Without a row for the job, characters can still be created, with level 1 and 100 life.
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
    // Has to run before the following steps, which read the job level and the skills from the
    // status.
    SetLevel(status, GetFirstLevel(jobId, tables), tables);
    game::JobHistoryParam& job = status.jobHistory.emplace_back();
    job.JobId = status.jobId;
    job.JobLv = status.jobLevel;
    status.MaxDeckNum = skillDecks;
    status.MaxSkillSetNum = game::GameConstant::DeckCountMin;
    // The decks have a fixed number of slots, and 0 marks an empty one.
    status.skillDecks.resize(skillDecks);
    for (game::SkillDeckPacket& deck : status.skillDecks)
        deck.skillIds.resize(game::GameConstant::DeckCountMin);
    // Puts the initial skills into the first deck, as many as fit. With two skills, its first two
    // slots are filled and the rest stay 0.
    std::vector<std::int32_t>& atHand = status.skillDecks[0].skillIds;
    for (std::size_t i = 0; i < std::min(atHand.size(), status.haveSkills.size()); ++i)
        atHand[i] = status.haveSkills[i].skillId;
    // One entry per slot, with 0 for nothing equipped. Create writes to the first entry, so the
    // list must have its full size here.
    status.equipItemUniqueIds.resize(equipSlots);
    status.avatarEquipItemUniqueIds.resize(equipSlots);
    return status;
}

// Returns the partner's initial appearance: the body size and skin of the player, but the opposite sex.
game::HumanAvatarPacket MakePartnerLook(game::HumanAvatarPacket look) {
    // Describes the partner, not the player: a female player gets a male partner. `look` is a
    // copy, so what isn't overwritten below is taken over from the player.
    const bool isMan = look.gender == game::GenderType::Female;
    look.gender = isMan ? game::GenderType::Male : game::GenderType::Female;
    // Face, hair, top and bottom, but nothing on the head and in the hands.
    look.bodyParts = isMan ? std::vector<std::int32_t>{6, 3, 2, 4, 0, 0, 0} : std::vector{1, 2, 3, 5, 0, 0, 0};
    look.frontHair = look.backHair = look.addHair = std::nullopt;
    look.hairColor = look.browColor = partnerHairColor;
    look.leftEyeColor = look.rightEyeColor = partnerEyeColor;
    return look;
}

// Builds both statuses from the name and appearance in the store. Introduce calls it only while
// the main character has no status, as it would overwrite the progress of existing characters.
void Create(Player& player) {
    game::HumanAvatarPacket look;
    const std::string name = player.world.store.GetCharacter(player.id, look);
    ApplyLimits(look); // may have been stored before there were limits
    const game::MasterDatas& tables = player.world.tables;
    const NewPlayerOptions& options = player.world.serviceStates.Get<NewPlayerOptions>();
    PlayerStatusPacket status = MakeStatus(player.id, name, look, firstJob, tables);
    // Finds the dagger only if the bag has been filled before this point. The slot stores the
    // unique ID of the item, not the ID of its kind.
    for (const auto& [id, item] : player.GetAll(bagShelf))
        if (options.areArmed && item.itemId == world::Dagger)
            status.equipItemUniqueIds[0] = id;
    player.Put(statusShelf, status, player.id);
    const std::int32_t partner = player.GetPartnerId();
    // Chosen once and stored with the status, so the name doesn't follow a later change of
    // language.
    const char* const partnerName = player.isJapanese ? "ノア" : "Noa";
    player.Put(statusShelf, MakeStatus(partner, partnerName, MakePartnerLook(look), partnerJob, tables), partner);
}

void Introduce(Player& player) {
    // The first ID is the owner of the row and the second its key. The partner's row has the same
    // owner but its own key.
    if (!player.world.store.Find(statusShelf, player.id, player.id))
        Create(player);
    // Restored before the messages below, so that they are sent with the right leader.
    player.partnerLeads = player.Get(leaderShelf).Value == 1;
    SendStatus(player);
    game::PartyMemberChangedEvent party;
    // The order is fixed: the main character comes first even if the partner leads.
    party.partyMembers = {player.id, player.GetPartnerId()};
    player.Send(party);
}

// Other players see the change when the client enters the map again.
void SetLeader(Player& player, const game::ChangeLeaderReq& request) {
    // Has to come before the flag changes, so that the player leaves under the leader whom the
    // others have seen.
    player.LeaveField();
    player.partnerLeads = request.Index == 1;
    // Stores the index as received. Introduce treats 1 as the partner and other values as the main
    // character.
    player.Put(leaderShelf, request.Index);
}

// Works in both directions: the others learn of the new player, and the new player receives two
// entrants for each of them, the leader first.
void Appear(Player& player) {
    player.Send(MakeOwnEntrant(player, player.GetLeaderId()));
    ShowToOthers(player);
    for (const Player* const other : player.GetOthers())
        for (const std::int32_t id : {other->GetLeaderId(), other->GetFollowerId()}) {
            game::FieldEntrantEvent entrant = MakeEntrant(*other, id);
            // Set for both characters, so that someone who arrives during a fight sees them
            // fighting.
            entrant.isBattle = player.world.serviceStates.Get<Battles>().IsFighting(*other);
            player.Send(entrant);
        }
}

} // namespace

void AddCharacters(Services& services) {
    services.login.push_back(Introduce);
    services.enterField.push_back(Appear);
    services.leaveField.push_back([](Player& player) { HideFromOthers(player); });
    services.On(SetLeader);
}

} // namespace server
