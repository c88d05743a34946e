/*
 * Creates the four lists and the information panel of the job weapon menu on one shared canvas,
 * and forwards the calls for updates, layout, input and closing to all of them. The lists go
 * through ForEachLeft, while the panel is handled separately because some of its calls differ.
 */
#include "menus/jobweapon/UIJobWeaponMenu.h"

#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"

namespace game {
namespace {

UICanvas& GetJobWeaponCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

// The lists have different types, so the callback has to be generic. A new list has to be added
// here and in IsAnimation.
template <class Call>
void UIJobWeaponMenu::ForEachLeft(Call call) {
    call(jobWeaponList);
    call(jobAbilityList);
    call(jobAbilityGroupList);
    call(jobQuestList);
}

UIJobWeaponMenu::UIJobWeaponMenu(const FieldContext& context, bool hasCursor)
    : jobWeaponList(GetJobWeaponCanvas(), context),
      jobAbilityList(GetJobWeaponCanvas(), context),
      jobAbilityGroupList(GetJobWeaponCanvas(), context),
      jobQuestList(GetJobWeaponCanvas(), context),
      jobWeaponInfomation(GetJobWeaponCanvas(), context) {
    ForEachLeft([=](auto& list) { list.SetListViewShowSelectCursor(hasCursor); });
}

void UIJobWeaponMenu::Destroy() {
    ForEachLeft([](auto& list) { list.Destroy(); });
    jobWeaponInfomation.Destroy();
}

void UIJobWeaponMenu::Update() {
    ForEachLeft([](auto& list) { list.Update(); });
    jobWeaponInfomation.Update();
}

void UIJobWeaponMenu::SetEnableControl(bool enabled) {
    ForEachLeft([=](auto& list) { list.SetEnableControl(enabled); });
    jobWeaponInfomation.SetEnableControl(enabled);
}

// ForEachLeft isn't const, so the lists are named individually here.
bool UIJobWeaponMenu::IsAnimation() const {
    return jobWeaponList.IsAnimation() || jobAbilityList.IsAnimation() || jobAbilityGroupList.IsAnimation() ||
           jobQuestList.IsAnimation() || jobWeaponInfomation.IsAnimation();
}

// ShowWidget skips widgets that are already closed, so this works whichever page is showing.
void UIJobWeaponMenu::StartCloseAnimation() {
    ForEachLeft([](auto& list) { ShowWidget(list, false); });
    ShowWidget(jobWeaponInfomation, false);
}

void UIJobWeaponMenu::LocateObjects(float bottom) {
    ForEachLeft([=](auto& list) { list.LocateObject(bottom); });
    jobWeaponInfomation.LocateObject();
}

} // namespace game
