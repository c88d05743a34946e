/*
 * Validates the loaded values, but only when loading reports success.
 */
#include "data/player/ConfigData.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::ConfigData config;
    if (config.LoadBinary(data))
        config.Validate();
}
