#pragma once

#include <cstdint>
#include <memory>

namespace game {

class IResource;

// A preloaded sound of a bank.
struct SoundResource {
    std::int32_t cueId = 0;
    std::shared_ptr<IResource> resource; // released through the resource manager
    std::int32_t bankId = 0;
};

} // namespace game
