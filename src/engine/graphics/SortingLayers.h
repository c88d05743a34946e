#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The named layers of renderers and canvases: a later one draws over an earlier one, whatever the distance. The id is
// the place in the order; 0 is "Default".
class SortingLayers {
public:
    static void Set(std::vector<std::string> names);  // in order, "Default" first
    static std::int32_t GetId(std::string_view name); // 0 for a name that isn't known
    static const std::vector<std::string>& GetNames();
};

} // namespace engine
