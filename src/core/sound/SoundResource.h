#pragma once

#include <cstdint>
#include <memory>

namespace game {

class IResource;

// A sound that was loaded ahead with its bank.
struct SoundResource {
    std::int32_t cueId = 0;
    std::shared_ptr<IResource> resource; // given back through the resource manager
    std::int32_t bankId = 0;
};

} // namespace game
