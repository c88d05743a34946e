#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

// Everything that a cutscene loads while it runs. The script waits until it is there, and all of it goes when the
// cutscene ends.
class CutsceneResourceLoader {
public:
    using SingleCompleteCallback = ResourceCompleteCallback;

    ~CutsceneResourceLoader() { UnloadAll(); }

    // The callback isn't called any more after UnloadAll.
    std::shared_ptr<IResource> Request(std::string_view filename, SingleCompleteCallback callback = nullptr);
    std::shared_ptr<IResource> LoadSound(std::string_view filename);
    bool IsEmpty() const { return *_requestCount < 1; } // nothing is on its way
    void UnloadAll();

private:
    ResourceCompleteCallback Count(SingleCompleteCallback callback);

    std::vector<std::shared_ptr<IResource>> _cache; // one for each request
    // Requests that are cancelled still report it, perhaps to nobody.
    std::shared_ptr<std::int32_t> _requestCount = std::make_shared<std::int32_t>(0);
    std::shared_ptr<bool> _isListening = std::make_shared<bool>(true); // another one after each UnloadAll
};

} // namespace game
