#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
enum class ScreenOrientation;
}

namespace game {

class ICommand;
enum class ScreenOrientationType;

// Rotates the screen for the settings and some menus.
class ScreenOrientationUtil {
public:
    static void SetScreenOrientationWithResolution(engine::ScreenOrientation orientation, std::int32_t height);
    static void SetScreenOrientationLockFlag(bool flag, ScreenOrientationType type);
};

// Rotates the screen and then sets its resolution, one step per frame: the resolution can only be calculated after the
// device has completed the rotation.
class ScreenOrientationUpdater {
public:
    ScreenOrientationUpdater();
    ~ScreenOrientationUpdater();

    void AddScreenOrientation(ScreenOrientationType type, std::int32_t height);
    void AddScreenResolution(std::int32_t height);
    void Add(std::unique_ptr<ICommand> command);
    void Update(); // call this once a frame
    bool IsFinished() const { return _list.empty(); }

private:
    void AddFixed(engine::ScreenOrientation orientation, std::int32_t height);
    void AddAutoRotation(bool landscape, bool portrait);

    std::vector<std::unique_ptr<ICommand>> _list; // commands in sequence; the first one is running
};

} // namespace game
