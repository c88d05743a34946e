#pragma once

#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

// Items and shops of the gacha draws and prize boxes.
namespace world {

constexpr Person Lulu = static_cast<Person>(12124), Stella = static_cast<Person>(12125);

enum Prize : std::int32_t {
    LuckyAcorn = 11100, // this item and the next one pay for draws
    StarTicket,
    CometBow = 11110,
    WishingRod,
    StarlightCoat,
    SleepyHat,
    PaperCrown,
    TinSword,
};
// `WonderBoxes` and `AcornBoxes` are groups of boxes, the others are single boxes.
enum PrizeBox : std::int32_t { WonderBoxes = 1, AcornBoxes, WonderBox = 101, DreamBox, AcornBox };
enum PrizeDraw : std::int32_t {
    StarDraw = 1, // paid with tickets
    MoonDraw = 101,
    HatDraw,
    MorningDraw,
    FirstStep = 201, // this draw and the next two are available in sequence
    SecondStep,
    LastStep,
};
constexpr std::int32_t StepGroup = 21;

void AddPrizes(Tables& tables);     // must be called before AddRecycling, which requires all equipment
void AddPrizeDraws(Tables& tables); // gacha draws and boxes, and their NPCs

} // namespace world
