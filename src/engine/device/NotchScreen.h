#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace engine {

// What notches, cameras and system bars cover of the screen.
class NotchScreen : public DeviceService<NotchScreen> {
public:
    // Pixels on the left, top, right and bottom. A phone calls it from a thread of its own, now and at every change.
    using Listener = std::function<void(std::int32_t, std::int32_t, std::int32_t, std::int32_t)>;

    static std::unique_ptr<NotchScreen> CreateForDesktop();

    virtual void Open(Listener listener) = 0;
    virtual void SetCutoutMode(bool enabled) = 0; // whether the game draws there too
    virtual void Close() = 0;
};

} // namespace engine
