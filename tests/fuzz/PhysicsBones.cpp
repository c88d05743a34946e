/*
 * Attaches a skeleton before loading, so that the loader has one to work with; declared first, it
 * also outlives the controller.
 */
#include "Fuzz.h"
#include "platform/skeleton/PhysicsBoneController.h"
#include "platform/skeleton/Skeleton.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::Skeleton skeleton;
    game::PhysicsBoneController hair;
    hair.SetSkeleton(skeleton);
    hair.LoadBinary(data);
}
