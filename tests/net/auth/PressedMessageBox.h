#pragma once

#include "engine/device/MessageBox.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Always presses the same button, and records the messages shown.
class PressedMessageBox final : public engine::MessageBox {
public:
    PressedMessageBox(std::string& shown, std::int32_t button) : _shown(shown), _button(button) {}
    std::int32_t Show(const std::string&, const std::string& text, const std::vector<std::string>&) override {
        _shown += text + "\n";
        return _button;
    }

private:
    std::string& _shown;
    std::int32_t _button;
};

} // namespace game
