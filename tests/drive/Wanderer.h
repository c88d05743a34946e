#pragma once

#include "engine/app/Driver.h"

#include <cstdint>
#include <random>
#include <string>

namespace game {
class GameMain;
} // namespace game

// Plays at random, mostly by tapping what can be tapped. Each step is a command of this program, so that a fault can be
// reproduced.
class Wanderer {
public:
    Wanderer(const engine::Driver& driver, const game::GameMain& main, std::uint32_t seed)
        : _driver(driver), _main(main), _random(seed) {}

    std::string GetStep();
    std::string GetStepBack(); // closes whatever is open

    std::string GetBeginning(); // starts something that a player may leave half-way
    std::string GetTrouble();   // an interruption, such as an outage

private:
    std::int32_t Draw(std::int32_t count); // less than `count`
    std::string DrawPlace();
    std::string DrawTouch();
    std::string DrawJourney();
    std::string DrawFile();          // a file that the client may need
    std::string GetStepToFullDeck(); // empty if none is needed

    const engine::Driver& _driver;
    const game::GameMain& _main;
    std::minstd_rand _random;
    engine::Vector2 _lastTouch;
    bool _lacksSkills = false;
};
