#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

// Loads the files that a phase of the game needs (boot, title, character creation or field), and passes each file to
// the owner of its data, in the order of the requests.
class GlobalDataResourceLoader {
public:
    // The asset is null if the file couldn't be loaded.
    using SingleCompleteCallback = ResourceCompleteCallback;

    void Request(std::string_view filename, SingleCompleteCallback complete); // keeps the file loaded until UnloadAll
    void RequestAndAutoUnload(std::string_view filename, SingleCompleteCallback complete);

    bool IsEmpty() const { return _requestCount < 1; } // no pending requests
    void UnloadAll();

private:
    void Request(std::string_view filename, SingleCompleteCallback complete, bool autoUnload);

    std::vector<std::shared_ptr<IResource>> _cache;
    std::int32_t _requestCount = 0;
};

} // namespace game
