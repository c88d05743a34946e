#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// Message boxes of the operating system.
class MessageBox : public DeviceService<MessageBox> {
public:
    static std::unique_ptr<MessageBox> CreateForDesktop();

    // Blocks the game until a button is pressed, and returns its index. Return and Escape press the last button.
    // Returns -1 if the box was closed otherwise. If no window can be opened, prints the message to the error stream
    // and returns -1.
    virtual std::int32_t Show(const std::string& title, const std::string& text,
                              const std::vector<std::string>& buttons) = 0;
};

} // namespace engine
