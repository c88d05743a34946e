/*
 * Binds a page by reference to the menu's widgets and overlay, which must therefore exist before
 * the page is constructed.
 */
#include "menus/jobweapon/JobWeaponState.h"

#include "menus/jobweapon/JobWeaponMenuMain.h"

namespace game {

JobWeaponState::JobWeaponState(JobWeaponMenuMain& menu)
    : _menu(menu), _uiMenu(menu.GetUI()), _overlay(menu.GetOverlay()), _context(menu.GetFieldContext()) {}

const std::string& JobWeaponState::GetText(std::int32_t number) const { return _menu.GetText(number); }

} // namespace game
