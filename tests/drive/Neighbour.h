/*
 * Plays a second player who follows the tested one and keeps sending it trades, invitations, likes
 * and battle requests. The owner calls Act repeatedly with the tested player's map and place. Each
 * call first handles the events that have come in, then either travels or sends at most one random
 * action, and handles events again. What Listen learns, such as the open trade, the guild, the
 * monsters nearby and whether a battle is on, decides what Ask can do next.
 */
#pragma once

#include "field/Guest.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"
#include "world/tables/Ids.h"

#include <random>
#include <vector>

// A player who is always near the tested player, and keeps sending invitations and requests.
class Neighbour {
public:
    Neighbour(const server::LocalWorld& world, std::int32_t playerId, std::uint32_t seed, const std::string& name)
        : _guest(world, name), _playerId(playerId), _random(seed) {}

    void Act(std::int32_t mapId, engine::Vector3 place) {
        Listen();
        // During a battle it stays where it is, even if the player has changed maps. Otherwise it
        // follows at once, and one time in 40 it enters the same map anew.
        if (_fighter == 0 && (mapId != _map || Roll(40) == 0))
            GoTo(mapId, place);
        else
            Ask(place);
        Listen();
    }

private:
    // Gives a number from 0 to count - 1, so count must be above zero. The shift drops the low
    // bits, the weaker ones of such a generator, and leaves a value that fits an int32 without
    // turning negative.
    std::int32_t Roll(std::int32_t count) { return static_cast<std::int32_t>(_random() >> 8) % count; }

    void GoTo(std::int32_t mapId, engine::Vector3 place) {
        // Set before the server has answered, so that the next Act does not ask for the same move
        // again. Enter replaces it with the map actually reached.
        _map = mapId;
        // Map 64 is entered as a house room through the player's id rather than by a plain change
        // of field.
        if (mapId == 64)
            _guest->requests.SendTryEnterHouseRoom(_playerId, 0, 3);
        else
            _guest->requests.SendReplaceField(mapId, place, 0);
    }
    void Enter() {
        game::EnterFieldEvent place;
        // The monsters belong to the field just left, and a battle does not carry over to the new
        // one.
        _monsters.clear();
        _fighter = 0;
        // Entering takes several exchanges: each answer says which map to ask for next, or that
        // the room can be entered. Eight rounds bound the loop in case the answers never report
        // entry, and no answer at all ends it with _map unchanged.
        for (int i = 0; i < 8 && !place.entered; ++i) {
            if (place.EnableEnterRoom)
                _guest->requests.SendEnterRoom();
            else
                _guest->requests.SendEnterField(place.mapId);
            const auto answers = _guest->Receive<game::EnterFieldEvent>();
            if (answers.empty())
                return;
            place = answers.back();
        }
        _map = place.mapId;
    }
    void Listen() {
        using namespace game;
        NetworkCommandBuffer& requests = _guest->requests;
        // This comes before the entrants are read, because Enter empties _monsters and would
        // otherwise discard those just added.
        if (!_guest->Receive<ExitFieldEvent>().empty())
            Enter();
        for (const FieldEntrantEvent& entrant : _guest->Receive<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::FieldEnemy)
                _monsters.push_back(entrant);
        // Only the latest state matters, as Ask replies to that one.
        for (const DealingStateEvent& event : _guest->Receive<DealingStateEvent>())
            _dealing = event;
        for (const PartyInfoEvent& event : _guest->Receive<PartyInfoEvent>())
            if (event.Type == PartyNotifyType::Invite)
                requests.SendPartyJoin(Roll(4) != 0, event.PartyId);
        for (const BondInviteEvent& event : _guest->Receive<BondInviteEvent>())
            requests.SendBondConfirm(event.BondID, Roll(4) != 0);
        for (const BondGetActiveEvent& event : _guest->Receive<BondGetActiveEvent>())
            _guild = event.BondID;
        if (!_guest->Receive<ApplyPvPBattleEvent>().empty())
            requests.SendApplyPvPBattle(Roll(3) == 0 ? ApplyPvPBattleReason::SelectCancel
                                                     : ApplyPvPBattleReason::Success);
        for (const GroupFinderEvent& event : _guest->Receive<GroupFinderEvent>())
            if (event.Operation == GroupFinderOperationCode::InfoPartyEntry)
                requests.SendGroupFinderPartyEntry(event.MstGroupFinderId);
            else if (event.State == GroupFinderState::SelectionFixMember ||
                     event.State == GroupFinderState::MatchingLimitSelectionFixMember)
                requests.SendGroupFinderFixEntry(event.MstGroupFinderId);
        for (const EnterBattleEvent& event : _guest->Receive<EnterBattleEvent>())
            if (!event.characterIds.empty()) {
                requests.SendEnterBattleAck();
                // A nonzero _fighter marks a battle in progress, which makes Ask send battle
                // commands only. The first skill offered is used throughout.
                _fighter = _guest.id;
                _skill = event.skillIds.empty() ? 0 : event.skillIds[0];
            }
        // Handled after EnterBattleEvent, so a battle whose start and end arrive together leaves
        // _fighter at 0.
        if (!_guest->Receive<ActionFinishedEvent>().empty()) {
            requests.SendExitBattle();
            _fighter = 0;
        }
        // Nothing in this class reads what was heard, so it is emptied each time.
        _guest->heard.clear();
    }
    void Ask(engine::Vector3 place) {
        using namespace game;
        NetworkCommandBuffer& requests = _guest->requests;
        if (_fighter != 0)
            return requests.SendBattleSelect(_fighter, _skill, 0, 0, 0, false, false, _guest->config);
        const DealingState state = _dealing.dealingState;
        // With a trade open, one call in three answers it: one answer in ten cancels, the others
        // send back the state last received. The remaining calls go on to the ordinary actions, so
        // a trade can overlap with invitations.
        if (state != DealingState::NoDeal && state != DealingState::Cancel && state != DealingState::Completion &&
            Roll(3) == 0)
            return requests.SendDealingProgress(_dealing.DealingId, Roll(10) == 0 ? DealingState::Cancel : state);
        // Cases 0 to 22 take one chance in 40 each, and repeated labels add weight: party
        // invitations get two, monster battles four. The other 17 values just move next to the
        // player.
        switch (Roll(40)) {
            case 0:
                return requests.SendDealingStart(_playerId);
            case 1:
            case 2:
                return requests.SendPartyInvite(_playerId);
            case 3:
                return Roll(4) == 0 ? requests.SendPartyLeave(Roll(2) == 0 ? _playerId : _guest.id) : void();
            case 4:
                return requests.SendFriendAttract(_playerId);
            case 5:
                return requests.SendLike(_playerId);
            case 6:
                return requests.SendCommunityContactBlockBlock(_playerId);
            case 7:
                return requests.SendCommunityContactBlockBlockCancel(_playerId);
            case 8:
                return requests.SendBondCreate("guild " + std::to_string(Roll(9)));
            case 9:
                return requests.SendBondInvite(_playerId, _guild);
            case 10:
                return Roll(3) == 0 ? requests.SendBondExpulsion(_playerId, _guild) : void();
            case 11:
                return requests.SendBondModifyRole(_playerId, _guild);
            case 12:
                return requests.SendTryPvPBattle(_playerId);
            case 13:
                return requests.SendTryPvPBattle(_guest.id);
            case 14:
                return requests.SendGroupFinderEntryApply(Roll(2) == 0 ? world::LanternWalk : world::TumbleCup);
            case 15:
                return requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
            case 16:
                return requests.SendAssistantApplicationReq(AssistantReqCode::Application);
            case 17:
            case 18:
            case 19:
            case 20:
                if (_monsters.empty())
                    return;
                {
                    const FieldEntrantEvent& monster =
                        _monsters[static_cast<std::size_t>(Roll(static_cast<std::int32_t>(_monsters.size())))];
                    // Moves to the monster's position first, so that the battle request is made
                    // from where the monster was reported.
                    requests.SendMove(monster.position, 0, MoveInterpolation::Run);
                    return requests.SendTrySymbolBattle(monster.objectId, false);
                }
            case 21:
                return requests.SendTryQuestBattle(false, Roll(2) == 0 ? world::FirstRound : world::Pufflings);
            case 22:
                return requests.SendBondHideoutStartHideoutRemodel();
            default:
                return requests.SendMove(place, 0, MoveInterpolation::Run);
        }
    }

    game::Guest _guest;
    const std::int32_t _playerId;
    std::minstd_rand _random;
    // Zero means none for all four: no map entered yet, no guild known, no battle and no skill.
    // The first Act therefore travels, unless it is given map 0.
    std::int32_t _map = 0, _guild = 0, _fighter = 0, _skill = 0;
    std::vector<game::FieldEntrantEvent> _monsters;
    game::DealingStateEvent _dealing;
};
