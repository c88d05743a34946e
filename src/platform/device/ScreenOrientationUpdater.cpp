/*
 * Queues changes of screen orientation and resolution and carries them out over several frames.
 * The Add functions turn a request into one or two commands, and Update runs the command at the
 * front until it has stopped. Commands therefore take effect in the order they were added, at most
 * one per Update.
 */
#include "platform/device/ScreenOrientationUpdater.h"

#include "core/command/ICommand.h"
#include "core/const/ConfigTypes.h"
#include "engine/app/Screen.h"
#include "platform/Hardware.h"

#include <utility>

namespace game {
namespace {

using engine::Screen;
using engine::ScreenOrientation;

class FixedOrientationCommand final : public ICommand {
public:
    FixedOrientationCommand(ScreenOrientation orientation, std::int32_t height)
        : _orientation(orientation), _height(height) {}
    // Stops in its first Update, so it occupies the queue for a single call.
    void Update() override {
        ScreenOrientationUtil::SetScreenOrientationWithResolution(_orientation, _height);
        Stop();
    }

private:
    ScreenOrientation _orientation;
    std::int32_t _height;
};

class AutoRotationCommand final : public ICommand {
public:
    AutoRotationCommand(bool landscape, bool portrait) : _landscape(landscape), _portrait(portrait) {}
    void Update() override {
        Hardware::SetScreenAutoRotation(_landscape, _landscape, _portrait, _portrait);
        Stop();
    }

private:
    bool _landscape, _portrait;
};

class ScreenResolutionCommand final : public ICommand {
public:
    explicit ScreenResolutionCommand(std::int32_t height) : _height(height) {}
    void Update() override {
        // Waits until the native size agrees with the orientation that Hardware reports. While a
        // 1080 x 2400 screen is still reported as landscape, nothing is set and the next Update
        // tries again. Equal sides count as landscape.
        const bool deviceIsLandscape = Screen::GetNativeWidth() >= Screen::GetNativeHeight();
        if (deviceIsLandscape != Hardware::IsLandscape())
            return;
        Hardware::SetResolution(_height);
        Stop();
    }

private:
    std::int32_t _height;
};

} // namespace

void ScreenOrientationUtil::SetScreenOrientationWithResolution(ScreenOrientation orientation, std::int32_t height) {
    Hardware::SetScreenOrientationWithResolution(orientation, height);
}
// The lock applies regardless of the orientation type, which is ignored.
void ScreenOrientationUtil::SetScreenOrientationLockFlag(bool flag, ScreenOrientationType) {
    Hardware::SetScreenOrientationLockFlag(flag);
}

ScreenOrientationUpdater::ScreenOrientationUpdater() = default;
ScreenOrientationUpdater::~ScreenOrientationUpdater() = default;

void ScreenOrientationUpdater::AddFixed(ScreenOrientation orientation, std::int32_t height) {
    Add(std::make_unique<FixedOrientationCommand>(orientation, height));
}
void ScreenOrientationUpdater::AddAutoRotation(bool landscape, bool portrait) {
    Add(std::make_unique<AutoRotationCommand>(landscape, portrait));
}

void ScreenOrientationUpdater::AddScreenOrientation(ScreenOrientationType type, std::int32_t height) {
    // Keeps the screen on its present landscape side, so that a device held in LandscapeRight
    // isn't turned around. Other orientations use LandscapeLeft.
    const bool isLandscapeRight = Screen::GetOrientation() == ScreenOrientation::LandscapeRight;
    const ScreenOrientation landscape =
        isLandscapeRight ? ScreenOrientation::LandscapeRight : ScreenOrientation::LandscapeLeft;
    switch (type) {
        case ScreenOrientationType::Auto:
            // The fixed orientation comes first and sets the resolution as well; auto rotation is
            // enabled one Update later, by the second command.
            AddFixed(Hardware::IsScreenOrientationPortrait() ? ScreenOrientation::Portrait : landscape, height);
            AddAutoRotation(true, true);
            break;
        case ScreenOrientationType::Portrait:
        case ScreenOrientationType::ReversePortrait: // the upside-down orientation isn't supported
            AddFixed(ScreenOrientation::Portrait, height);
            break;
        case ScreenOrientationType::SensorPortrait:
            AddFixed(ScreenOrientation::Portrait, height);
            AddAutoRotation(false, true);
            break;
        case ScreenOrientationType::Landscape:
            AddFixed(ScreenOrientation::LandscapeLeft, height);
            break;
        case ScreenOrientationType::ReverseLandscape:
            AddFixed(ScreenOrientation::LandscapeRight, height);
            break;
        case ScreenOrientationType::SensorLandscape:
            // Starts on the current side; after that, auto rotation permits both landscape sides
            // but no portrait.
            AddFixed(landscape, height);
            AddAutoRotation(true, false);
            break;
        default:
            break;
    }
}

void ScreenOrientationUpdater::AddScreenResolution(std::int32_t height) {
    Add(std::make_unique<ScreenResolutionCommand>(height));
}

void ScreenOrientationUpdater::Add(std::unique_ptr<ICommand> command) {
    // Commands start when they are added, not when they reach the front, so one that waits in the
    // queue has already started.
    command->Start();
    _list.push_back(std::move(command));
}

void ScreenOrientationUpdater::Update() {
    if (_list.empty())
        return;
    _list.front()->Update();
    // A command that hasn't stopped stays at the front and holds back those behind it, as
    // ScreenResolutionCommand does while it waits.
    if (!_list.front()->IsRun())
        _list.erase(_list.begin());
}

} // namespace game
