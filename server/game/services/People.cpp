/*
 * Lends the looks of stored players to travellers, keeps and shows mood messages, and remembers
 * how far each talk with the partner has got. Looks and moods are read from the store, so they are
 * available for offline players, too. Talks have one record per talk ID, which KeepTalk writes and
 * SendPartnerTalks sends at login.
 */
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/game/Characters.h"
#include "server/game/Guilds.h"

#include <set>

namespace server {
namespace {

constexpr Shelf<game::LastQandAParam> talksShelf{"partner talks"}; // by talk ID
constexpr std::int32_t idsOfPlayer = 2;                            // the second ID is the partner's
constexpr std::size_t longestMood = 40;

// Gives travellers (NPCs) the appearances of other players, as long as there are enough. The remaining ones keep their
// own.
void LendLooks(Player& player, const game::NpcPcReq& request) {
    const Store& store = player.world.store;
    std::vector<game::PlayerStatusPacket> lenders[2]; // by gender
    game::HumanAvatarPacket look;
    // Visits the IDs 2, 4, 6 and so on, and stops at the first one without a character. The look
    // is only there because GetCharacter needs somewhere to write it.
    for (std::int32_t id = idsOfPlayer; !store.GetCharacter(id, look).empty(); id += idsOfPlayer)
        if (const auto status = store.Find(statusShelf, id, id); status && id != player.id)
            lenders[status->avatarLook.humanAvatar.gender == game::GenderType::Female].push_back(*status);
    // Ignores duplicate indexes in the request.
    for (const std::uint8_t index : std::set<std::uint8_t>(request.indexes.begin(), request.indexes.end())) {
        game::NpcPcEvent event;
        event.NpcIndex = index;
        event.avatarType = game::EntrantAvatarType::Preset;
        // The lowest bit of the index chooses the gender and the rest the place in the list: index
        // 5 gets the third female look, index 4 the third of the other list. If the list is too
        // short, the type stays Preset.
        if (const auto& list = lenders[index % 2]; index / 2u < list.size()) {
            const game::PlayerStatusPacket& lender = list[index / 2u];
            event.avatarType = game::EntrantAvatarType::Human;
            event.CharacterId = lender.characterId;
            event.Name = lender.name;
            event.humanAvatar = lender.avatarLook.humanAvatar;
        }
        player.Send(event);
    }
}

void SetMood(Player& player, const game::FriendMoodChangeReq& request) {
    game::MyMoodEvent mood;
    mood.Message = request.Mood;
    // An empty message clears the mood. Any other has to pass IsName with the maximum length, or
    // the old mood stays.
    if (mood.Message.empty() || player.world.IsName(mood.Message, longestMood))
        player.Put(moodShelf, mood);
    player.Send(player.Get(moodShelf)); // the stored mood, even after a refusal
}

void ShowMood(Player& player, const game::OtherMoodReq& request) {
    game::OtherMoodEvent answer;
    answer.CharacterId = request.CharacterId;
    const Player* const other = player.world.FindPlayer(request.CharacterId); // null if offline
    // Records are filed under the player's ID, which can differ from the requested one if that is
    // the partner's. For an offline player the requested ID itself is tried as the owner, and the
    // answer is a failure if no status is found there.
    const std::int32_t owner = other ? other->id : request.CharacterId;
    if (const auto status = player.world.store.Find(statusShelf, owner, request.CharacterId)) {
        answer.Mood = player.world.store.Get(moodShelf, owner).Message;
        answer.JobId = status->jobId;
        // The guild and the total power are worked out from the Player object, so they keep their
        // defaults for offline players.
        if (other) {
            answer.BondName = player.world.store.Get(guildShelf, 0, GetActiveGuild(*other)).name;
            answer.Status.totalPower =
                game::CharacterStatusUtil::GetTotalPowerForStatusVersion3(GetStatus(*other, request.CharacterId));
        }
    } else {
        answer.Status.result = game::OtherMoodResult::Failure;
    }
    player.Send(answer);
}

// Sends the player's progress in each talk with the partner.
void SendPartnerTalks(Player& player) {
    game::ManyPartnerActionsEvent event;
    for (const auto& [id, talk] : player.GetAll(talksShelf))
        event.manyAnswers.push_back(talk);
    player.Send(event);
}

void KeepTalk(Player& player, const game::PartnerActionsReq& request) {
    // Starts from the stored record, so that a request without answers keeps the last question and
    // answer.
    game::LastQandAParam talk = player.Get(talksShelf, request.partnerActionId);
    talk.partnerActionId = request.partnerActionId;
    talk.nextSequenceid = request.nextSequenceId;
    talk.lastTime.ticksOfUniversalTime = player.world.GetTime().ticks;
    if (!request.answers.empty()) {
        // Only the last answer of a request is kept.
        talk.questionId = request.answers.back().questionId;
        talk.answer = request.answers.back().answer;
    }
    player.Put(talksShelf, talk, request.partnerActionId);
}

} // namespace

void AddPeople(Services& services) {
    services.login.push_back(SendPartnerTalks);
    services.On(LendLooks);
    services.On(SetMood);
    services.On(ShowMood);
    services.On(KeepTalk);
}

} // namespace server
