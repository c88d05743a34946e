#pragma once

#include <cstdint>

namespace game {

enum class FieldExitResult { LoginFailed = 0, LoginResponseFailed = 1, Logout = 2, Reconnect = 3, Maintenance = 4 };

// The reason why the field ended, and the position where the player continues after a reconnect.
struct FieldResult {
    FieldExitResult exitResult = FieldExitResult::Logout;
    std::int32_t mapId = 0;
    std::int32_t navigateQuestId = 0;
    std::int32_t navigateQuestState = 0;
    std::int32_t navigateMapId = 0;
};

} // namespace game
