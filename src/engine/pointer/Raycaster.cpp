/*
 * Keeps the list of enabled raycasters, in the order they were enabled, which EventSystem queries
 * to find hits.
 */
#include "engine/pointer/Raycaster.h"

namespace engine {
namespace {

std::vector<Raycaster*> activeRaycasters;

} // namespace

void Raycaster::OnEnable() { activeRaycasters.push_back(this); }

void Raycaster::OnDisable() { std::erase(activeRaycasters, this); }

const std::vector<Raycaster*>& Raycaster::GetAll() { return activeRaycasters; }

} // namespace engine
