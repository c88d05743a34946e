#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace game {

// Passes the result of a menu or scene to the script that opened it.
class FieldScriptResult {
public:
    void Set(std::vector<std::int32_t> result) { _result = std::move(result); }
    std::vector<std::int32_t> Pop() { return std::exchange(_result, {}); } // empty if there is no result

private:
    std::vector<std::int32_t> _result;
};

} // namespace game
