#pragma once

#include <exception>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Interface to a crash reporter, which would receive the player's context. None is integrated; to add one, implement
// these functions.
class CrashReportingTool {
public:
    static void Initialize() {}
    static void Terminate() {}
    static void OnApplicationPause(bool /*pauseStatus*/) {}

    static void SetEnabled(bool /*enabled*/) {}
    static void SetEnableScreenshot(bool /*enabled*/) {}
    static void SetUserId(std::string_view /*userId*/) {}
    static void SetCustomKey(std::string_view /*key*/, std::string_view /*value*/) {}
    static void LeaveBreadcrumb(std::string_view /*text*/) {}
    template <class Value>
    static void Log(const Value& /*value*/) {}
    static void LogException(const std::exception& /*error*/) {}

    // Report that the client has cancelled a download, or that it has timed out.
    static void DebugWWWDestroyCancel(std::string_view /*url*/) {}
    static void DebugWWWDestroyTimeout(std::string_view /*url*/) {}

    // Lists the number of items and the unique ID of each: "2:11:12". Empty for null.
    template <class Item>
    static std::string DebugDumpForUpdateInventory(const std::vector<Item>* items) {
        if (!items)
            return {};
        std::string text = std::to_string(items->size());
        for (const Item& item : *items)
            text.append(":").append(std::to_string(item.itemUniqueId));
        return text;
    }
};

} // namespace game
