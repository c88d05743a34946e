#pragma once

#include "menus/ItemPickList.h"
#include "menus/recycle/UIEquipRecycleEquipInfomation.h"
#include "menus/warehouse/WarehouseTalkWindow.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

// The windows of the recycling menu's pages: equipment or materials at the left, the selected piece at the right, and
// an explanation. The menu must update it once per frame.
class UIEquipRecycleMenu final {
public:
    enum class ListType { Custom, Overlimit, Convert }; // action for which the items are listed

    UIEquipRecycleMenu(const FieldContext& context, bool isTouch);
    void Destroy();

    void UpdateEquipList(ListType type, bool fromTop);
    // Lists the materials that can be used on the piece.
    void UpdateItemList(ListType type, const UniqueItemData& piece, bool fromTop);
    void ShowExplanation(const std::string& text); // hidden for an empty text
    // Opens the windows whose parameter is true, and closes the others. Only one list is visible at a time.
    void ShowWindows(bool equipList, bool itemList, bool info);

    void Update();
    void LocateObjects(float bottom); // bottom: margin between the lists and the lower edge
    void SetEnableControl(bool enabled);
    bool IsAnimation() const;
    void StartCloseAnimation();

private:
    const std::string& GetText(std::int32_t number) const;

    const FieldContext& _context;
    LegacyUIMoneyWindow _uiMoneyWindow;
    WarehouseTalkWindow _uiExplanationWindow;

public:
    UIEquipRecycleEquipInfomation uiEquipRecycleInfo;
    ItemPickList uiEquipRecycleEquipList, uiEquipRecycleItemList;
};

} // namespace game
