#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponAbilityItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponInfomation.h"
#include "menus/jobweapon/LegacyUIJobWeaponItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponQuestList.h"

namespace game {

// The widgets that the pages of the job weapon menu share. They say what is shown; this places it.
class UIJobWeaponMenu {
public:
    UIJobWeaponMenu(const FieldContext& context, bool hasCursor); // for keys and pads
    void Destroy();

    void Update();
    void LocateObjects(float bottom); // so far above the lower edge
    void SetEnableControl(bool enabled);
    bool IsAnimation() const;
    void StartCloseAnimation(); // of whatever is open

    LegacyUIJobWeaponItemList jobWeaponList;
    LegacyUIJobWeaponAbilityItemList jobAbilityList, jobAbilityGroupList;
    LegacyUIJobWeaponQuestList jobQuestList;
    LegacyUIJobWeaponInfomation jobWeaponInfomation;

private:
    template <class Call>
    void ForEachLeft(Call call);
};

// Opens or closes it, unless it is already.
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
