/*
 * Translates SDL's power state into the status numbers of BatteryReading, reading it afresh on
 * each call.
 */
#include "engine/device/Battery.h"

#include <SDL.h>

namespace engine {
namespace {

class DesktopBattery final : public Battery {
public:
    BatteryReading Read() override {
        // SDL also reports -1 if it can't tell the percentage, so an unknown level needs no case
        // of its own.
        int level = -1;
        switch (SDL_GetPowerInfo(nullptr, &level)) {
            case SDL_POWERSTATE_ON_BATTERY:
                return {3, level};
            case SDL_POWERSTATE_CHARGING:
                return {2, level};
            case SDL_POWERSTATE_CHARGED:
                return {5, level};
            case SDL_POWERSTATE_NO_BATTERY:
                return {5, 100};
            default:
                return {1, level};
        }
    }
};

} // namespace

std::unique_ptr<Battery> Battery::CreateForDesktop() { return std::make_unique<DesktopBattery>(); }

} // namespace engine
