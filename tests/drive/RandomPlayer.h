#pragma once

#include "engine/app/Driver.h"

#include <cstdint>
#include <random>
#include <string>

namespace game {
class GameMain;
} // namespace game

// Plays the client with random input, mostly taps on visible buttons and texts. Each step is a command of the `drive`
// program, which logs it to steps.txt, so that a fault can be reproduced.
class RandomPlayer {
public:
    RandomPlayer(const engine::Driver& driver, const game::GameMain& main, std::uint32_t seed)
        : _driver(driver), _main(main), _random(seed) {}

    std::string GetStep();
    std::string GetStepBack(); // closes the open menu or dialog

    std::string GetBeginning(); // starts an activity that a player may abort
    std::string GetTrouble();   // simulates a failure, such as an outage

private:
    std::int32_t Draw(std::int32_t count); // random number from 0 to `count` - 1
    std::string DrawPlace();
    std::string DrawTouch();
    std::string DrawJourney();
    std::string DrawFile();          // random file that the client may need
    std::string GetStepToFullDeck(); // empty if the deck is already full

    const engine::Driver& _driver;
    const game::GameMain& _main;
    std::minstd_rand _random;
    engine::Vector2 _lastTouch;
    bool _lacksSkills = false;
};
