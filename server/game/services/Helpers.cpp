#include "core/const/ContentConstants.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Characters.h"
#include "server/game/Missions.h"
#include "server/game/battle/Matching.h"

#include <algorithm>
#include <cmath>

// Those who wait for others before they fight, and those who want to help somebody.

namespace server {
namespace {

constexpr std::size_t mostPeople = 4;
constexpr double journey = 7; // seconds from the helper's news until its game is ready to leave the map

struct Matching {
    std::int32_t symbolId = 0;
    std::vector<std::int32_t> players; // the first has touched the monster
    double end = 0;
    bool isCalling = false; // for help
};

struct Helper {
    std::int32_t playerId = 0;
    std::int32_t hostId = 0; // whom it helps; 0 while nobody needs it
    double leaves = 0;       // 0 when it is on its way
    bool isOnItsWay = false;
};

struct Company {
    std::vector<Matching> matchings;
    std::vector<Helper> helpers;
};

Company& GetCompany(World& world) { return world.memories.Get<Company>(); }

template <class Event>
Event Describe(const World& world, const Matching& matching) {
    Event event;
    event.minPeople = 1;
    event.maxPeople = static_cast<std::int32_t>(mostPeople);
    event.currentPeople = static_cast<std::int32_t>(matching.players.size());
    event.remainingTime = static_cast<std::int32_t>(std::ceil(std::max(matching.end - world.clock(), 0.)));
    event.AssistOn = true;
    event.HostCharacterId = matching.players[0];
    return event;
}

void TellOthers(const Player& changed, const Matching& matching) {
    for (const std::int32_t id : matching.players)
        if (const Player* const other = changed.world.FindPlayer(id); other && other != &changed)
            other->Send(Describe<game::MatchingChangedEvent>(changed.world, matching));
}

void AddPlayer(Player& player, Matching& matching) {
    matching.players.push_back(player.id);
    TellOthers(player, matching);
    auto event = Describe<game::MatchingStartEvent>(player.world, matching);
    event.type = game::MatchingType::BossMatching;
    player.Send(event);
}

void Start(World& world, const Matching& matching) {
    Symbol* const symbol = FindSymbol(world, matching.symbolId);
    Player* host = nullptr;
    for (const std::int32_t id : matching.players)
        if (Player* const player = world.FindPlayer(id)) {
            game::MatchingResultEvent event;
            event.result = symbol ? game::MatchingResponseCode::Success : game::MatchingResponseCode::FailureUnknown;
            player->Send(event);
            Battles& battles = world.memories.Get<Battles>();
            if (!symbol || !player->IsInField() || battles.FindOf(*player))
                continue;
            if (Battle* const battle = host ? battles.FindOf(*host) : nullptr) {
                if (battle->CanJoin())
                    battle->Join(*player);
            } else {
                host = player;
                StartBattle(*player, *symbol->encounter, symbol->id);
            }
        }
}

void TakeLeave(Player& player) { // also on the way to somebody
    Company& company = GetCompany(player.world);
    // Its game forgets an offer with the map.
    std::erase_if(company.helpers,
                  [&](const Helper& helper) { return helper.playerId == player.id && !helper.isOnItsWay; });
    for (Matching& matching : company.matchings) {
        if (std::erase(matching.players, player.id) == 0)
            continue;
        game::MatchingResultEvent event;
        event.result = game::MatchingResponseCode::FailureOutOfArea;
        player.Send(event);
        if (matching.players.empty())
            continue;
        for (Helper& helper : company.helpers) // who comes for the first one helps the next
            if (helper.hostId == player.id)
                helper.hostId = matching.players[0];
        TellOthers(player, matching);
    }
    std::erase_if(company.matchings, [](const Matching& matching) { return matching.players.empty(); });
}

// Helpers

// As many as there is room for.
void FindHelp(World& world) {
    Company& company = GetCompany(world);
    for (const Matching& matching : company.matchings)
        for (Helper& helper : company.helpers) {
            const Player* const host = world.FindPlayer(matching.players[0]);
            const Player* const player = world.FindPlayer(helper.playerId);
            const Symbol* const symbol = FindSymbol(world, matching.symbolId);
            const auto coming =
                static_cast<std::size_t>(std::ranges::count(company.helpers, matching.players[0], &Helper::hostId));
            if (!matching.isCalling || helper.hostId != 0 || !host || !player || !symbol || host == player ||
                !IsFree(*player) || matching.players.size() + coming >= mostPeople)
                continue;
            helper.hostId = host->id;
            helper.leaves = world.clock() + journey;
            game::AssistantMatchingEvent event;
            event.MapGameId = host->GetPlace().mapId;
            event.Position = host->GetPlace().position;
            event.Rotation = host->GetPlace().rotationY;
            event.RecruiterName = host->Get(statusShelf, host->id).name;
            player->Send(event);
        }
}

void CallForHelp(Player& player, const game::AssistantRecruitmentReq& request) {
    for (Matching& matching : GetCompany(player.world).matchings)
        if (matching.players[0] == player.id)
            matching.isCalling = request.RecruitmentCode == game::AssistantReqCode::Application;
}

void OfferHelp(Player& player, const game::AssistantApplicationReq& request) {
    using Code = game::AssistanEventCode;
    Company& company = GetCompany(player.world);
    const bool isKnown = std::ranges::find(company.helpers, player.id, &Helper::playerId) != company.helpers.end();
    game::AssistantApplicationEvent answer;
    if (request.ApplicationCode == game::AssistantReqCode::Cancel) {
        std::erase_if(company.helpers, [&](const Helper& helper) { return helper.playerId == player.id; });
        answer.ResultCode = Code::Cancel;
        return player.Send(answer);
    }
    Exchange ticket(player);
    if (player.world.tables.masterItemData->GetById(game::ItemConstant::ITEM_QUEST_TICKET))
        ticket.TakeAny(game::ItemConstant::ITEM_QUEST_TICKET);
    const bool isWelcome =
        !isKnown && player.GetChannel().mode != game::SoloMode::Solo && ticket.Finish() == Exchange::Result::Success;
    answer.ResultCode = isWelcome ? Code::Accepted : Code::Failed;
    player.Send(answer);
    if (!isWelcome)
        return;
    ticket.Tell(game::TradeType::None);
    CountForMissions(player, game::MissionAchievementMissionCategory::ReceiveAssistant);
    company.helpers.push_back({player.id});
}

void Arrive(Player& player) { // where the helper is needed
    Company& company = GetCompany(player.world);
    const auto helper = std::ranges::find(company.helpers, player.id, &Helper::playerId);
    if (helper == company.helpers.end() || !helper->isOnItsWay)
        return;
    const std::int32_t hostId = helper->hostId;
    company.helpers.erase(helper);
    for (Matching& matching : company.matchings)
        if (matching.players[0] == hostId)
            return AddPlayer(player, matching);
    const Player* const host = player.world.FindPlayer(hostId);
    Battle* const battle = host ? player.world.memories.Get<Battles>().FindOf(*host) : nullptr;
    if (battle && battle->CanJoin())
        return battle->Join(player);
    player.Send(game::AssistantTargetBattleFinishedEvent());
}

void UpdateCompany(World& world) {
    Company& company = GetCompany(world);
    std::erase_if(company.helpers, [&](const Helper& helper) { return !world.FindPlayer(helper.playerId); });
    for (auto helper = company.helpers.begin(); helper != company.helpers.end();) {
        Player* const player = world.FindPlayer(helper->playerId);
        const Player* const host = world.FindPlayer(helper->hostId);
        if (helper->hostId == 0 || helper->isOnItsWay || world.clock() < helper->leaves || !player->IsInField()) {
            ++helper;
        } else if (!host || !host->IsInField() || !IsFree(*player)) { // others may have drawn it into their battle
            player->Send(game::AssistantTargetBattleFinishedEvent());
            helper = company.helpers.erase(helper);
        } else {
            helper->isOnItsWay = true;
            ++helper;
            player->SetChannel(host->GetChannel());
            player->GoTo(host->GetPlace());
        }
    }
    FindHelp(world);
    std::vector<Matching> ready;
    std::erase_if(company.matchings, [&](const Matching& matching) {
        const bool isReady = world.clock() > matching.end || matching.players.size() >= mostPeople;
        if (isReady)
            ready.push_back(matching);
        return isReady;
    });
    for (const Matching& matching : ready)
        Start(world, matching);
}

} // namespace

void WaitForOthers(Player& player, const Symbol& symbol) {
    auto& matchings = GetCompany(player.world).matchings;
    for (Matching& matching : matchings) {
        if (std::ranges::find(matching.players, player.id) != matching.players.end())
            return;
        if (matching.symbolId == symbol.id)
            return AddPlayer(player, matching);
    }
    AddPlayer(player, matchings.emplace_back(Matching{symbol.id, {}, player.world.clock() + symbol.encounter->wait}));
}

void AddHelpers(Services& services) {
    services.On(CallForHelp);
    services.On(OfferHelp);
    services.enterField.push_back(Arrive);
    services.leaveField.push_back(TakeLeave);
    services.tick.push_back(UpdateCompany);
}

} // namespace server
