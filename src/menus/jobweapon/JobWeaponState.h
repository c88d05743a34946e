#pragma once

#include <cstdint>
#include <string>

namespace game {

class JobWeaponMenuMain;
class MenuOverlay;
class UIJobWeaponMenu;
struct FieldContext;
struct JobWeaponEvent;
struct LegacyUIMenuInputNavigationMoveEvent;

// Base class of the job weapon menu's pages. The menu has one of each, and starts and ends them as the player selects
// them.
class JobWeaponState {
public:
    explicit JobWeaponState(JobWeaponMenuMain& menu);
    virtual ~JobWeaponState() = default;

    virtual void Begin() = 0;
    virtual void End() = 0;
    virtual void Update() {}       // once per frame, while no dialog or request is pending
    virtual void UpdateList() = 0; // called when the player's possessions may have changed
    virtual void OnRecvJobWeaponEvent(const JobWeaponEvent& event) = 0; // the response to the page's request

    // For keyboard and gamepad
    virtual void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void InputNavigationSubmit() = 0;
    virtual void UpdateInputButtonHint() = 0;

protected:
    const std::string& GetText(std::int32_t number) const;

    JobWeaponMenuMain& _menu;
    UIJobWeaponMenu& _uiMenu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
};

} // namespace game
