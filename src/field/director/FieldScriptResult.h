#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace game {

// Where a menu or scene that a script opened leaves its answer for the script.
class FieldScriptResult {
public:
    void Set(std::vector<std::int32_t> result) { _result = std::move(result); }
    std::vector<std::int32_t> Pop() { return std::exchange(_result, {}); } // empty when there is none

private:
    std::vector<std::int32_t> _result;
};

} // namespace game
