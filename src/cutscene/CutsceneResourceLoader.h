#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

// Loads resources that a running cutscene requests. The script waits for them, and all are unloaded when the cutscene
// ends.
class CutsceneResourceLoader {
public:
    using SingleCompleteCallback = ResourceCompleteCallback;

    ~CutsceneResourceLoader() { UnloadAll(); }

    // The callback isn't called after UnloadAll.
    std::shared_ptr<IResource> Request(std::string_view filename, SingleCompleteCallback callback = nullptr);
    std::shared_ptr<IResource> LoadSound(std::string_view filename);
    bool IsEmpty() const { return *_requestCount < 1; } // no pending requests
    void UnloadAll();

private:
    ResourceCompleteCallback Count(SingleCompleteCallback callback);

    std::vector<std::shared_ptr<IResource>> _cache; // one for each request
    // Number of pending requests. Shared with them, since cancelled requests still decrement it, even after this object
    // is destroyed.
    std::shared_ptr<std::int32_t> _requestCount = std::make_shared<std::int32_t>(0);
    std::shared_ptr<bool> _isListening = std::make_shared<bool>(true); // replaced by UnloadAll, to ignore old requests
};

} // namespace game
