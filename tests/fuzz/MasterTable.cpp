/*
 * Converts an accepted table back to binary and drops the output, so a difference from the input
 * goes unnoticed.
 */
#include "Fuzz.h"
#include "data/master/MasterAbilityEffect.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::MasterAbilityEffect table;
    if (table.LoadBinary(data))
        table.SaveBinary();
}
