#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponAbilityItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponInfomation.h"
#include "menus/jobweapon/LegacyUIJobWeaponItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponQuestList.h"

namespace game {

// The widgets shared by the pages of the job weapon menu. The pages control their visibility, and this class their
// layout.
class UIJobWeaponMenu {
public:
    UIJobWeaponMenu(const FieldContext& context, bool hasCursor); // hasCursor: for keyboard and gamepad
    void Destroy();

    void Update();
    void LocateObjects(float bottom); // bottom: margin below the lists
    void SetEnableControl(bool enabled);
    bool IsAnimation() const;
    void StartCloseAnimation(); // closes all open widgets

    LegacyUIJobWeaponItemList jobWeaponList;
    LegacyUIJobWeaponAbilityItemList jobAbilityList, jobAbilityGroupList;
    LegacyUIJobWeaponQuestList jobQuestList;
    LegacyUIJobWeaponInfomation jobWeaponInfomation;

private:
    template <class Call>
    void ForEachLeft(Call call);
};

// Opens or closes the widget, unless it is already in that state.
template <class Widget>
void ShowWidget(Widget& widget, bool show) {
    if (show == widget.IsOpen())
        return;
    if (show)
        widget.StartOpenAnimation();
    else
        widget.StartCloseAnimation();
}

} // namespace game
