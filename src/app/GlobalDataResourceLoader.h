#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

// Loads the files of a phase, and passes each to the owner of its data, in the order of the requests.
class GlobalDataResourceLoader {
public:
    // The asset is null when the file couldn't be loaded.
    using SingleCompleteCallback = ResourceCompleteCallback;

    void Request(std::string_view filename, SingleCompleteCallback complete); // stays loaded until UnloadAll
    void RequestAndAutoUnload(std::string_view filename, SingleCompleteCallback complete);

    bool IsEmpty() const { return _requestCount < 1; } // nothing is loading
    void UnloadAll();

private:
    void Request(std::string_view filename, SingleCompleteCallback complete, bool autoUnload);

    std::vector<std::shared_ptr<IResource>> _cache;
    std::int32_t _requestCount = 0;
};

} // namespace game
