#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>

namespace engine {

class Clipboard : public DeviceService<Clipboard> {
public:
    // Without a window, one that only this program has.
    static std::unique_ptr<Clipboard> CreateForDesktop();

    virtual void SetText(const std::string& text) = 0;
    virtual std::string GetText() = 0; // empty when there is no text on it
};

} // namespace engine
