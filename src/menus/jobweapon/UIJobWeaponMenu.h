#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponAbilityItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponInfomation.h"
#include "menus/jobweapon/LegacyUIJobWeaponItemList.h"
#include "menus/jobweapon/LegacyUIJobWeaponQuestList.h"

namespace game {

// The widgets that the pages of the job weapon menu share. The pages say what is shown; this class places it.
class UIJobWeaponMenu {
public:
    UIJobWeaponMenu(const FieldContext& context, bool hasCursor); // with a cursor for keys and pads
    void Destroy();

    void Update();
    void LocateObjects(float bottom); // bottom: how far the widgets stay above the lower edge
    void SetEnableControl(bool enabled);
    bool IsAnimation() const;
    void StartCloseAnimation(); // closes all that is open

    LegacyUIJobWeaponItemList jobWeaponList;
    LegacyUIJobWeaponAbilityItemList jobAbilityList, jobAbilityGroupList;
    LegacyUIJobWeaponQuestList jobQuestList;
    LegacyUIJobWeaponInfomation jobWeaponInfomation;

private:
    template <class Call>
    void ForEachLeft(Call call);
};

// Opens or closes the widget, unless it is already open or closed.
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
