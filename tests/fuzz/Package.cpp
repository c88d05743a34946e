/*
 * Loads a copy of the data, and reads an integer from one fixed file name if the package has it.
 */
#include "core/pack/Package.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::Package package;
    package.LoadBinary({data.begin(), data.end()});
    if (auto file = package.GetData("ab"))
        file->ReadInt();
}
