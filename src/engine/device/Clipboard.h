#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>

namespace engine {

class Clipboard : public DeviceService<Clipboard> {
public:
    // Headless runs use a private clipboard.
    static std::unique_ptr<Clipboard> CreateForDesktop();

    virtual void SetText(const std::string& text) = 0;
    virtual std::string GetText() = 0; // empty if it has no text
};

} // namespace engine
