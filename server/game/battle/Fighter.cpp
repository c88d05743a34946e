/*
 * Builds the fighters of a battle and runs the hand and deck of skills from which they act. A
 * character is made from the player's stored status and chosen skill deck, a monster from its
 * `MonsterKind`, and both end up as the same type. Using a skill moves it from the hand to the
 * back of the deck and draws another, so skills circulate between the two and none is lost. Status
 * effects stay apart from the base strength and are added up anew at each query.
 */
#include "server/game/battle/Fighter.h"

#include "data/master/MasterEnemyData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

// `deckSize` limits only what is taken from the player's own deck; an added Strike can make it
// nine.
constexpr std::size_t handSize = 3, deckSize = 8;

// An ID without a row in the master table counts as no attack.
bool IsAttack(const World& world, std::int32_t skillId) {
    const game::SkillData* const skill = world.tables.masterSkillData->GetById(skillId);
    return skill && skill->IsDamageEffect();
}

} // namespace

// Joins stored status, appearance and computed strength. The fighter is copied from them, so later
// changes to the player's status don't reach it.
Fighter Fighter::MakeCharacter(Player& player, std::int32_t characterId) {
    const game::PlayerStatusPacket status = player.Get(statusShelf, characterId);
    const game::FieldEntrantEvent look = MakeEntrant(player, characterId);
    Fighter fighter;
    fighter.id = characterId;
    fighter.playerId = player.id;
    fighter.leaderId = player.GetLeaderId();
    fighter.job = status.jobId;
    fighter.level = status.jobLevel;
    const game::CharacterStatus full = GetStatus(player, characterId);
    fighter.strength = full.parameter.equipParam;
    fighter.skills = full.statusSkill;
    // Characters begin with their current percentage of hit points, as those in the status don't include equipment.
    const std::int32_t most = std::max(fighter.strength.maxHitPoint, 1);
    // Written back so that the maximum is at least 1 and agrees with the hit points computed from
    // it.
    fighter.strength.maxHitPoint = most;
    // With 30 of 120 stored and a maximum of 200 with equipment, the character begins with 200 *
    // 30 / 120 = 50. The product is 64-bit so that it can't overflow, and the lower bound of 1
    // keeps a character from entering the battle already down.
    fighter.hitPoint = status.hitPoint >= status.maxHitPoint
                           ? most
                           : static_cast<std::int32_t>(std::max<std::int64_t>(
                                 std::int64_t{most} * status.hitPoint / std::max(status.maxHitPoint, 1), 1));

    game::BattleEntrantEvent& entrant = fighter.entrant;
    entrant.objectId = characterId;
    entrant.objectType = game::ObjectType::User;
    entrant.ParentObjectId = player.id;
    entrant.name = status.name;
    entrant.avatarLook = look.avatarLook;

    // A negative index means the first deck. An index past the last deck leaves the fighter's deck
    // empty, which the next steps fill.
    const auto deckNumber = static_cast<std::size_t>(std::max(status.currentSkillDeckIndex, 0));
    const game::MasterDatas& tables = player.world.tables;
    if (deckNumber < status.skillDecks.size())
        for (const std::int32_t id : status.skillDecks[deckNumber].skillIds)
            if (const game::SkillData* const skill = tables.masterSkillData->GetById(id);
                skill && fighter.deck.size() < deckSize && full.CanUseSkillInJobFamily(*skill, tables))
                fighter.deck.push_back(id);
    // Also true for an empty deck, so after this there is at least one skill, and `front()` below
    // is valid.
    if (std::ranges::none_of(fighter.deck, [&](std::int32_t skill) { return IsAttack(player.world, skill); }))
        fighter.deck.push_front(world::Strike); // available to all fighters
    // Short decks are filled with copies of their first skill, as the hand takes exactly three. A
    // deck of only Strike becomes three of them, with nothing left to draw.
    while (fighter.deck.size() < handSize)
        fighter.deck.push_back(fighter.deck.front());
    fighter.hand.assign(fighter.deck.begin(), fighter.deck.begin() + handSize);
    fighter.deck.erase(fighter.deck.begin(), fighter.deck.begin() + handSize);
    return fighter;
}

// Keeps a pointer to `kind`, which must outlive the fighter. `playerId` stays 0, so the monster
// never counts as played.
Fighter Fighter::MakeMonster(World& world, const MonsterKind& kind, std::int32_t index) {
    Fighter fighter;
    fighter.id = world.MakeObjectId();
    fighter.monster = &kind;
    fighter.isOpponent = true;
    fighter.level = kind.level;
    fighter.strength = kind.strength;
    fighter.hitPoint = kind.strength.maxHitPoint;
    if (const game::EnemyData* const row = world.tables.masterEnemyData->GetById(kind.id))
        fighter.element = row->elementalType;
    // All skills go into the hand and the deck stays empty. The weights aren't copied; they remain
    // reachable through `monster`.
    for (const auto& [skill, weight] : kind.skills)
        fighter.hand.push_back(skill);

    game::BattleEntrantEvent& entrant = fighter.entrant;
    entrant.objectId = fighter.id;
    entrant.objectType = game::ObjectType::BattleEnemy;
    entrant.enemyIndex = index;
    entrant.avatarLook.avatarType = game::EntrantAvatarType::Enemy;
    entrant.avatarLook.monster.monsterId = kind.id;
    return fighter;
}

// Looks only at the kind of state, not at its end time: a state counts for as long as it is in
// `states`.
bool Fighter::Is(State state) const {
    return std::ranges::any_of(states, [=](const FighterState& own) { return own.effect.state == state; });
}

std::int32_t Fighter::Sum(State state) const {
    std::int32_t sum = 0;
    for (const FighterState& own : states)
        if (own.effect.state == state)
            sum += own.value;
    return sum;
}

// A skill that the fighter hasn't learned counts as level 1. A rate of 1500 gives a factor of 1.5.
double Fighter::GetRate(const game::SkillData& skill) const {
    const game::UniqueSkillData* const known = skills.GetSkill(skill.id);
    return skill.GetDamageRate(known ? known->level : 1) / 1000.; // the rate is in tenths of a percent
}

// Works on a copy, so `strength` keeps its base values. Attack can't fall below 1 or defense below
// 0: with 10 points and a total of -15, attack becomes 1 and defense 0.
game::CharacterStatusEquipParameter Fighter::GetStrength() const {
    game::CharacterStatusEquipParameter total = strength;
    total.attack = std::max(total.attack + Sum(State::Attack), 1);
    total.defense = std::max(total.defense + Sum(State::Defense), 0);
    total.magicAttack = std::max(total.magicAttack + Sum(State::MagicAttack), 1);
    total.magicDefense = std::max(total.magicDefense + Sum(State::MagicDefense), 0);
    return total;
}

std::int32_t Fighter::Draw(std::int32_t usedSkillId, const World& world) {
    const auto place = std::ranges::find(hand, usedSkillId);
    if (place == hand.end())
        return usedSkillId;
    // Returned to the deck before drawing, so the deck is never empty below. If it was empty, the
    // same skill comes back.
    deck.push_back(usedSkillId);
    hand.erase(place);
    const auto isAttack = [&](std::int32_t skill) { return IsAttack(world, skill); };
    auto next = deck.begin();
    // When the last attack has left the hand, the first attack in the deck is drawn out of turn.
    // That can be the one just used, if the deck has no other.
    if (std::ranges::none_of(hand, isAttack))
        next = std::ranges::find_if(deck, isAttack);
    if (next == deck.end())
        next = deck.begin();
    // Copied first, as erasing invalidates the iterator.
    const std::int32_t drawn = *next;
    deck.erase(next);
    hand.push_back(drawn);
    return drawn;
}

// Needs at least one attack and three skills in hand and deck together, which `MakeCharacter`
// provides.
void Fighter::SortHand(const World& world) {
    const auto isAttack = [&](std::int32_t skill) { return IsAttack(world, skill); };
    deck.insert(deck.begin(), hand.begin(), hand.end());
    // `others` is the part after the attacks. The stable partition keeps the order within both
    // groups.
    const auto others = std::ranges::stable_partition(deck, isAttack);
    // For example, attacks A B C and others X Y go from A B C X Y to A X Y B C, so the new hand is
    // A X Y.
    std::rotate(deck.begin() + 1, others.begin(), others.end()); // the remaining attacks go to the end
    hand.assign(deck.begin(), deck.begin() + handSize);
    deck.erase(deck.begin(), deck.begin() + handSize);
}

bool Fighter::HasInHand(std::int32_t skillId) const { return std::ranges::find(hand, skillId) != hand.end(); }

} // namespace server
