#pragma once

#include "engine/app/Driver.h"

#include <cstdint>
#include <random>
#include <string>

namespace game {
class GameMain;
} // namespace game

// Somebody who plays at random, mostly with what can be touched. Each step is a command of this program, so what has
// led to a fault can be done again.
class Wanderer {
public:
    Wanderer(const engine::Driver& driver, const game::GameMain& main, std::uint32_t seed)
        : _driver(driver), _main(main), _random(seed) {}

    std::string GetStep();
    std::string GetStepBack(); // out of whatever is open

    std::string GetBeginning(); // of something that a player may leave half-way
    std::string GetTrouble();   // that may come meanwhile

private:
    std::int32_t Draw(std::int32_t count); // from 0 on
    std::string DrawPlace();
    std::string DrawTouch();
    std::string DrawJourney();
    std::string DrawFile(); // that the game may need
    std::string GetStepToFullDeck(); // nothing if none is needed

    const engine::Driver& _driver;
    const game::GameMain& _main;
    std::minstd_rand _random;
    engine::Vector2 _lastTouch;
    bool _lacksSkills = false;
};
