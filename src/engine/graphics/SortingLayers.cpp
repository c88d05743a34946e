/*
 * Keeps the layer names in one shared list and finds an id by searching it, so replacing the list
 * can change the id of a name.
 */
#include "engine/graphics/SortingLayers.h"

#include <algorithm>

namespace engine {
namespace {

// Created at the first call, so that static initialisers elsewhere can use it.
std::vector<std::string>& GetSortingLayerNames() {
    static std::vector<std::string> names{"Default"};
    return names;
}

} // namespace

void SortingLayers::Set(std::vector<std::string> names) { GetSortingLayerNames() = std::move(names); }
const std::vector<std::string>& SortingLayers::GetNames() { return GetSortingLayerNames(); }

std::int32_t SortingLayers::GetId(std::string_view name) {
    const auto& names = GetSortingLayerNames();
    const auto found = std::find(names.begin(), names.end(), name);
    return found != names.end() ? static_cast<std::int32_t>(found - names.begin()) : 0;
}

} // namespace engine
