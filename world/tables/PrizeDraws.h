#pragma once

#include "world/tables/Prizes.h"

#include <cstdint>
#include <span>

// The gacha draws of the shop: for its tables, and for the server, which draws the prizes and publishes their
// probabilities.
namespace world {

// A prize. Its probability is its weight divided by the sum of all weights.
struct Chance {
    std::int32_t item, count, rarity, weight; // the rarity is that of the item
    const char *name, *englishName;           // on the page of probabilities
};
inline constexpr Chance starChances[] = {
    {CometBow, 1, 5, 2, "ほうき星の弓", "Comet bow"},
    {StarlightCoat, 1, 5, 2, "星あかりのコート", "Starlight coat"},
    {WishingRod, 1, 4, 6, "ねがいの杖", "Wishing rod"},
    {PaperCrown, 1, 3, 15, "紙のかんむり", "Paper crown"},
    {SleepyHat, 1, 3, 15, "ねむりんぼうし", "Sleepy hat"},
    {TinSword, 1, 2, 30, "ブリキの剣", "Tin sword"},
    {MoonCocoa, 2, 2, 50, "月夜のココア", "Moonlight cocoa"},
    {LuckyAcorn, 3, 2, 60, "しあわせどんぐり", "Lucky acorn"},
    {BerryPie, 3, 2, 160, "木いちごのパイ", "Berry pie"},
    {StrongSalve, 2, 2, 160, "よく効くきずぐすり", "Strong salve"},
    {HoneyBread, 5, 1, 250, "はちみつパン", "Honey bread"},
    {Salve, 5, 1, 250, "きずぐすり", "Salve"},
};
inline constexpr Chance wearableChances[] = {{SleepyHat, 1, 3, 1, "ねむりんぼうし", "Sleepy hat"},
                                             {PaperCrown, 1, 3, 1, "紙のかんむり", "Paper crown"}};
inline constexpr Chance hatChances[] = {{SleepyHat, 1, 3, 200, "ねむりんぼうし", "Sleepy hat"},
                                        {PaperCrown, 1, 3, 200, "紙のかんむり", "Paper crown"},
                                        {LuckyAcorn, 5, 2, 600, "しあわせどんぐり", "Lucky acorn"}};

// The ID of the page with a gacha draw's drop rates is this plus the draw's ID.
constexpr std::int32_t firstChancePage = 3000;

// A number of prizes drawn at once, for one price.
struct DrawSet {
    std::int32_t id, price, count;
    std::int32_t limit = 0;                // maximum purchases per player; 0: unlimited
    std::span<const Chance> welcomes = {}; // a player's first draw includes one of them
};
inline constexpr DrawSet starSets[] = {{1, 1, 1}, {2, 9, 10}}; // prices in tickets; all other sets cost gems
inline constexpr DrawSet moonSets[] = {{1, 10, 1}, {2, 90, 10, 0, wearableChances}};
inline constexpr DrawSet hatSets[] = {{1, 5, 1, 2}};
inline constexpr DrawSet morningSets[] = {{1, 12, 1}};
inline constexpr DrawSet firstStepSets[] = {{1, 15, 2}}, secondStepSets[] = {{1, 20, 4}}, lastStepSets[] = {{1, 30, 8}};

struct Draw {
    PrizeDraw id;
    std::span<const DrawSet> sets;
    std::span<const Chance> chances = starChances;
    std::int32_t ticket = 0;      // the ticket that pays for a draw; 0 for gems
    std::int32_t freeEachDay = 0; // number of free draws
    std::int32_t group = 0;       // the draws of a group are available in sequence, each once
};
inline constexpr Draw draws[] = {
    {.id = StarDraw, .sets = starSets, .ticket = StarTicket},
    {.id = MoonDraw, .sets = moonSets},
    {.id = HatDraw, .sets = hatSets, .chances = hatChances},
    {.id = MorningDraw, .sets = morningSets, .freeEachDay = 1},
    {.id = FirstStep, .sets = firstStepSets, .group = StepGroup},
    {.id = SecondStep, .sets = secondStepSets, .group = StepGroup},
    {.id = LastStep, .sets = lastStepSets, .group = StepGroup},
};

} // namespace world
