/*
 * Plays card turns directly on a board and checks the values, the victories and the end of a
 * match. Each test fills its own tables through AddCard and AddBuff, whose IDs count up from 1,
 * and hands those IDs to the board. A turn applies the buffs first, then weakens a card that fears
 * the element of the other one, and finally compares the four values. In a draw both sides get a
 * victory.
 */
#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"
#include "server/game/ZephCardBoard.h"

#include <gtest/gtest.h>

namespace server {
namespace {

using Element = game::ZephCardElementalType;
using Formula = game::ZephCardAbilityEffectFormulaType;
using Race = game::ZephCardRaceType;
using Rule = game::ZephCardBattleRule;
using Values = std::array<std::int32_t, 4>; // fire, water, earth, wind

struct BoardCard {
    Element element;
    Values values;
};
// The first element and the race select the cards that are affected, the second element selects
// which of their four values change. Race::None sets no limit, so such a buff reaches both sides.
struct BoardBuff {
    Element cards, value;
    Formula formula;
    std::int32_t number;
    Race race = Race::None;
};

Values GetValues(const game::ZephCardStatusData& card) { return {card.fire, card.water, card.earth, card.wind}; }

void AddCard(game::MasterDatas& tables, const BoardCard& card, Race race) {
    game::ZephCardData& row = tables.masterZephCardData->records.emplace_back();
    // The row is already in the list when its size is read, so the first card gets ID 1.
    row.id = static_cast<std::int32_t>(tables.masterZephCardData->records.size());
    row.race = race;
    row.elementalType = card.element;
    row.fire = card.values[0];
    row.water = card.values[1];
    row.earth = card.values[2];
    row.wind = card.values[3];
}

void AddBuff(game::MasterDatas& tables, const BoardBuff& buff) {
    game::ZephCardFieldBuffData& row = tables.masterZephCardFieldBuffData->records.emplace_back();
    game::ZephCardAbilityEffectData& effect = tables.masterZephCardAbilityEffectData->records.emplace_back();
    // One ID links the buff to its effect. This works because every call adds one row to each of
    // the two tables.
    row.id = effect.id = row.zephCardAbilityId =
        static_cast<std::int32_t>(tables.masterZephCardFieldBuffData->records.size());
    row.racesValue = buff.race;
    row.elementalType = buff.cards;
    effect.targetElementalType = buff.value;
    effect.formulaType = buff.formula;
    effect.formulaValue = buff.number;
}

// A side wins by being better in more values, not by their sum: {5, 3, 7, 2} beats {4, 3, 8, 1} by
// two to one, while {9, 9, 1, 1} against four 2s is two to two, a draw. A card that fears the
// other has the value of its own element halved and rounded up, so 7 becomes 4. Buffs come before
// that: 7 + 2 is 9, which becomes 5. Results stay between 0 and 99.
TEST(ZephCardBoard, CalculatesTheResultOfATurn) {
    const BoardCard fire{Element::Fire, {7, 2, 4, 3}}, water{Element::Water, {2, 7, 3, 4}},
        earth{Element::Earth, {3, 2, 7, 4}}, weak{Element::Fire, {1, 1, 1, 1}};
    const struct {
        const char* name;
        BoardCard blue, red; // blue cards show characters, red ones objects, as some buffs only affect characters
        std::vector<BoardBuff> buffs;
        Values blueValues, redValues; // expected values after the buffs
        std::int32_t blueVictories, redVictories;
        Rule rule = Rule::Open;
    } cases[] = {
        {"better in more elements",
         {Element::Fire, {5, 3, 7, 2}},
         {Element::Fire, {4, 3, 8, 1}},
         {},
         {5, 3, 7, 2},
         {4, 3, 8, 1},
         1,
         0},
        {"equally good", fire, fire, {}, fire.values, fire.values, 1, 1},
        {"two against two",
         {Element::Wind, {9, 9, 1, 1}},
         {Element::Wind, {2, 2, 2, 2}},
         {},
         {9, 9, 1, 1},
         {2, 2, 2, 2},
         1,
         1},
        {"fire fears water", fire, water, {}, {4, 2, 4, 3}, {2, 7, 3, 4}, 1, 1},
        {"water fears earth", water, earth, {}, {2, 4, 3, 4}, {3, 2, 7, 4}, 0, 1},
        {"the smaller one wins", weak, fire, {}, weak.values, fire.values, 1, 0, Rule::Reverse},
        {"a buff for fire",
         weak,
         earth,
         {{Element::Fire, Element::All, Formula::Add, 8}},
         {9, 9, 9, 9},
         earth.values,
         1,
         0},
        {"a buff for somebody",
         weak,
         weak,
         {{Element::All, Element::Wind, Formula::Add, 2, Race::Human}},
         {1, 1, 1, 3},
         weak.values,
         1,
         0},
        {"before the fear",
         fire,
         water,
         {{Element::All, Element::Fire, Formula::Add, 2}},
         {5, 2, 4, 3},
         {4, 7, 3, 4},
         1,
         1},
        {"never below nothing", weak, weak, {{Element::All, Element::All, Formula::Add, -3}}, {}, {}, 1, 1},
        {"never more than fits",
         weak,
         weak,
         {{Element::All, Element::Fire, Formula::Mul, 200}},
         {99, 1, 1, 1},
         {99, 1, 1, 1},
         1,
         1},
        {"one after the other",
         fire,
         weak,
         {{Element::All, Element::All, Formula::Min, 3}, {Element::All, Element::All, Formula::Max, 2}},
         {3, 2, 3, 3},
         {2, 2, 2, 2},
         1,
         0},
    };
    for (const auto& each : cases) {
        // New tables for each case keep the two cards at the IDs 1 and 2, which the board below is
        // given.
        game::MasterDatas tables;
        AddCard(tables, each.blue, Race::Human);
        AddCard(tables, each.red, Race::Unknown);
        std::vector<std::int32_t> buffs{0, 77}; // no buff, and one that doesn't exist
        for (const BoardBuff& buff : each.buffs) {
            AddBuff(tables, buff);
            buffs.push_back(tables.masterZephCardFieldBuffData->records.back().id);
        }
        ZephCardBoard board(tables, each.rule, {ZephCardBoard::Cards{1}, ZephCardBoard::Cards{2}});
        board.Play({1, 2}, buffs);
        EXPECT_EQ(GetValues(board.sides[0].played), each.blueValues) << each.name;
        EXPECT_EQ(GetValues(board.sides[1].played), each.redValues) << each.name;
        EXPECT_EQ(board.sides[0].victories, each.blueVictories) << each.name;
        EXPECT_EQ(board.sides[1].victories, each.redVictories) << each.name;
    }
}

// Each card's ID equals its values, so the higher ID wins. The turns lead to 0:1, 1:1, 2:2 after
// the draw of the fives, and 3:2. Three cards are dealt at first and another one follows each card
// played, so side 0 can't choose 4 at the start but can play it in the second turn.
TEST(ZephCardBoard, EndsAMatchWithThreeVictories) {
    game::MasterDatas tables;
    for (std::int32_t value = 1; value <= 5; ++value)
        AddCard(tables, {Element::Wind, {value, value, value, value}}, Race::Human);
    const ZephCardBoard::Cards up{1, 2, 3, 4, 5}, down{5, 4, 3, 2, 1};

    ZephCardBoard board(tables, Rule::Open, {up, down});
    EXPECT_EQ(board.Choose(0, 3), 3);
    EXPECT_EQ(board.Choose(0, 4), 0); // this card isn't dealt yet
    EXPECT_EQ(board.Choose(1, 9), 0);
    const std::array<std::int32_t, 2> turns[] = {{3, 4}, {4, 3}, {5, 5}, {2, 1}};
    for (const auto& turn : turns) {
        EXPECT_FALSE(board.IsOver());
        EXPECT_FALSE(board.HasWon(0));
        board.Play(turn, {});
    }
    EXPECT_TRUE(board.IsOver());
    EXPECT_TRUE(board.HasWon(0));
    EXPECT_FALSE(board.HasWon(1));
    EXPECT_EQ(board.sides[0].cards, (ZephCardBoard::Cards{1}));

    ZephCardBoard equal(tables, Rule::Open, {up, up});
    // Three draws bring both sides to three victories at the same time, so both count as winners.
    for (const std::int32_t card : {1, 2, 3})
        equal.Play({card, card}, {});
    EXPECT_TRUE(equal.HasWon(0) && equal.HasWon(1));

    const ZephCardBoard ordered(tables, Rule::Order, {up, down}), swapped(tables, Rule::Swap, {up, down});
    EXPECT_EQ(ordered.Choose(1, 3), 5); // the next card, whatever the player chooses
    // Swap exchanges the decks as soon as the board is created, before any turn is played.
    EXPECT_EQ(swapped.sides[0].cards, down);
    EXPECT_EQ(swapped.sides[1].cards, up);
}

} // namespace
} // namespace server
