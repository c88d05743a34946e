#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// A page of a menu, with its own list on the left. The menu handles back navigation, and calls Update while no popup
// covers the page.
class MenuPage {
public:
    virtual ~MenuPage() = default;

    virtual void Close() = 0;
    virtual void Update() = 0;
    virtual bool IsAnimation() const = 0;
    virtual void LocateObjects(float bottom) = 0; // bottom: margin below the page
    virtual void SetWidgetsEnabled(bool enabled) = 0;

    // Keyboard and gamepad
    virtual void ShowHints() = 0;
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void OnInputNavigationSubmit() = 0;
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}
};

} // namespace game
