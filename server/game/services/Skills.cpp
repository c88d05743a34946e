/*
 * Lets players edit the skill decks of their characters and raise skill levels for gold and
 * materials. ChooseDeck checks a deck with IsDeck before it replaces the stored one. LevelUp adds
 * up the cost of the requested levels in one exchange, and raises the skill only once that
 * exchange has succeeded.
 */
#include "core/const/GameConstant.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "net/message/item/EquipMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <cstddef>

// Skill decks and skill levels of characters.

namespace server {
namespace {

using game::HaveSkillPacket, game::PlayerStatusPacket;

// A template, so that Raise can change the skill it finds while the other callers search a const
// status. Returns the end iterator if the skill isn't learned.
template <class Status>
auto FindSkill(Status& status, std::int32_t skillId) {
    return std::ranges::find(status.haveSkills, skillId, &HaveSkillPacket::skillId);
}

// The client doesn't wait for a response. If its request is invalid, send it the stored status.
void ChooseDeck(Player& player, const game::DeckChoiceReq& request) {
    auto status = player.world.store.Find(statusShelf, player.id, request.characterId);
    // Without a stored status there are 0 decks, so both indexes are refused before the status is
    // dereferenced below.
    const auto decks = status ? static_cast<std::int32_t>(status->skillDecks.size()) : 0;
    const auto isNumber = [=](std::int32_t index) { return index >= 0 && index < decks; };
    if (!isNumber(request.selectedDeckIndex) || !isNumber(request.updateDeckIndex) ||
        !IsDeck(request.skillDeck, *status, player.world.tables))
        return SendStatus(player);
    status->currentSkillDeckIndex = request.selectedDeckIndex;
    status->skillDecks[static_cast<std::size_t>(request.updateDeckIndex)] = request.skillDeck;
    player.Put(statusShelf, *status, request.characterId);
}

// Takes the cost of raising a skill by `more` levels.
void Pay(Exchange& exchange, const game::SkillData& skill, std::int32_t level, std::int32_t more,
         const game::MasterDatas& tables) {
    const auto steps = tables.masterSkillLevelUpData->GetListById(skill.levelupId);
    for (std::int32_t i = 1; i <= more; ++i) {
        // Each row holds the price of reaching its level: from level 3, two more levels cost the
        // rows for 4 and 5. If a row is missing, the exchange fails, so a request beyond the last
        // level isn't fulfilled in part.
        const game::SkillLevelUpData* const step = game::FindRow(steps, &game::SkillLevelUpData::level, level + i);
        if (!step)
            return exchange.Fail(Exchange::Result::NotFoundSkillLevelUpId);
        exchange.wallet.gold -= step->zell;
        // Item ID 0 marks an unused material slot.
        for (std::size_t slot = 0; slot < step->materialItemIds.size(); ++slot)
            if (step->materialItemIds[slot] != 0)
                exchange.TakeAny(step->materialItemIds[slot], step->materialItemNums[slot]);
    }
}

// Raises the skill for both characters, if they have learned it.
void Raise(Player& player, std::int32_t skillId, std::int32_t more) {
    // Each character's own level goes up by `more`, though the price follows the player's: with
    // levels 3 and 1, raising by 2 gives 5 and 3.
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        PlayerStatusPacket status = player.Get(statusShelf, id);
        const auto skill = FindSkill(status, skillId);
        if (skill == status.haveSkills.end())
            continue;
        skill->skillLevel += more;
        player.Put(statusShelf, status, id);
    }
}

void LevelUp(Player& player, const game::InventoryUpdateReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    const std::int32_t levels = std::max(request.tradeNum, 1); // old clients request one level, without a number
    const PlayerStatusPacket status = player.Get(statusShelf, player.id);
    // An iterator into `status`, which therefore has to stay in scope until the cost is computed.
    const auto known = FindSkill(status, request.tradeId);
    const game::SkillData* const skill = tables.masterCardData->GetById(request.tradeId);
    Exchange exchange(player);
    // The skill must be requested for the player's own character, who must have learned it.
    if (request.tradeSubId != player.id || known == status.haveSkills.end() || !skill)
        exchange.Fail(Exchange::Result::FailSkillLevelUp);
    else
        Pay(exchange, *skill, known->skillLevel, levels, tables);
    if (exchange.Finish() == Exchange::Result::Success) {
        Raise(player, request.tradeId, levels);
        CountForMissions(player, game::MissionAchievementMissionCategory::BuidUpSkill, 0, levels);
    }
    // Sent after a failure too, so the client gets an answer in either case.
    exchange.SendUpdate(game::TradeType::SkillLevelUp, request.tradeId, request.tradeSubId);
}

} // namespace

// IDs of 0 or less are empty slots. They don't count towards the minimum number of skills, but do
// count towards the limit of places. Each real skill must exist, be learned by the character and
// occur once.
bool IsDeck(const game::SkillDeckPacket& deck, const PlayerStatusPacket& status, const game::MasterDatas& tables) {
    constexpr std::size_t longestName = 100; // in bytes
    constexpr std::size_t mostPlaces = 20;   // limit for skill slots; the player's number depends on abilities
    std::int32_t skills = 0;
    for (const std::int32_t id : deck.skillIds) {
        if (id <= 0)
            continue;
        ++skills;
        if (!tables.masterCardData->GetById(id) || FindSkill(status, id) == status.haveSkills.end() ||
            std::ranges::count(deck.skillIds, id) > 1)
            return false;
    }
    return skills >= game::GameConstant::DeckCountMin && deck.name.size() <= longestName &&
           deck.skillIds.size() <= mostPlaces;
}

void AddSkills(Services& services) {
    services.On(ChooseDeck);
    services.On(&game::InventoryUpdateReq::tradeType, game::TradeType::SkillLevelUp, LevelUp);
}

} // namespace server
