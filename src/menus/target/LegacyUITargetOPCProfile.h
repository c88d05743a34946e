#pragma once

#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <cstdint>
#include <string>

namespace engine {
enum class TextAnchor;
}

namespace game {

struct FieldContext;

// Profile data of another player. Numbers that the server doesn't send are 0.
struct TargetOPCData {
    std::int32_t id = 0, level = 0, jobId = 0;
    std::string name, mood, bondName;
    std::int32_t totalPower = 0;
};

// The profile of another player.
class LegacyUITargetOPCProfile final {
public:
    LegacyUITargetOPCProfile(const FieldContext& context, const TargetOPCData& data);
    void Destroy() { _window.Destroy(); }

    void LocateObject() { _window.LocateObject(); }
    void Open() { _window.StartOpenAnimation(); }
    void Close() { _window.StartCloseAnimation(); }
    bool IsAnimation() const { return _window.IsAnimation(); }

private:
    void AddItem(std::int32_t name, const std::string& value, float x, std::int32_t row, engine::TextAnchor alignment);

    const FieldContext& _context;
    LegacyUIInformationWindow _window;
};

} // namespace game
