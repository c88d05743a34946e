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

// A page of the job weapon menu. The menu has one of each, and begins and ends them as the player chooses them.
class JobWeaponState {
public:
    explicit JobWeaponState(JobWeaponMenuMain& menu);
    virtual ~JobWeaponState() = default;

    virtual void Begin() = 0;
    virtual void End() = 0;
    virtual void Update() {}       // once a frame, while nothing is asked or waited for
    virtual void UpdateList() = 0; // called when the player may have something else than before
    virtual void OnRecvJobWeaponEvent(const JobWeaponEvent& event) = 0; // the answer that the page waits for

    // For keys and pads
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
