#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace engine {

// Areas of the screen that are covered by notches, cameras and system bars.
class NotchScreen : public DeviceService<NotchScreen> {
public:
    // Receives the insets on the left, top, right and bottom in pixels, immediately and on each change. Phones call it
    // on a separate thread.
    using Listener = std::function<void(std::int32_t, std::int32_t, std::int32_t, std::int32_t)>;

    static std::unique_ptr<NotchScreen> CreateForDesktop();

    virtual void Open(Listener listener) = 0;
    virtual void SetCutoutMode(bool enabled) = 0; // whether the game also draws behind cutouts
    virtual void Close() = 0;
};

} // namespace engine
