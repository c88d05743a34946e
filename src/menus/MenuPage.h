#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// A page of a menu, with a list of its own at the left. The menu runs it while nothing else is shown over it; going
// back is the menu's affair.
class MenuPage {
public:
    virtual ~MenuPage() = default;

    virtual void Close() = 0;
    virtual void Update() = 0;
    virtual bool IsAnimation() const = 0;
    virtual void LocateObjects(float bottom) = 0; // bottom: how far the page stays above the lower edge
    virtual void SetWidgetsEnabled(bool enabled) = 0;

    // Keys and pads
    virtual void ShowHints() = 0;
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void OnInputNavigationSubmit() = 0;
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}
};

} // namespace game
