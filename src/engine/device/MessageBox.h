#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// Messages of the system, outside the game's own picture.
class MessageBox : public DeviceService<MessageBox> {
public:
    static std::unique_ptr<MessageBox> CreateForDesktop();

    // Waits for a button and returns its index; the keys Return and Escape press the last one. The game stands still
    // meanwhile. -1 when the message was closed without one. Where no window can open, it goes to the error stream,
    // also with -1.
    virtual std::int32_t Show(const std::string& title, const std::string& text,
                              const std::vector<std::string>& buttons) = 0;
};

} // namespace engine
