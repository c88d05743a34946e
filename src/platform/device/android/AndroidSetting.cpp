/*
 * Opens the system's details page for a package by passing the call on to the engine.
 */
#include "platform/device/android/AndroidSetting.h"

#include "engine/device/SystemSettings.h"

namespace game {

void AndroidSetting::OpenApplicationDetailsSettings(const std::string& packageName) {
    engine::SystemSettings::Get().OpenApplicationDetailsSettings(packageName);
}

} // namespace game
