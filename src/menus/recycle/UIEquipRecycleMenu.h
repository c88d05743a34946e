#pragma once

#include "menus/ItemPickList.h"
#include "menus/recycle/UIEquipRecycleEquipInfomation.h"
#include "menus/warehouse/WarehouseTalkWindow.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

// What the pages of the recycling menu show: equipment or materials at the left, the chosen piece at the right, and
// words about what can be done. The menu updates it once a frame.
class UIEquipRecycleMenu final {
public:
    enum class ListType { Custom, Overlimit, Convert }; // what the equipment and the materials are for

    UIEquipRecycleMenu(const FieldContext& context, bool isTouch);
    void Destroy();

    void UpdateEquipList(ListType type, bool fromTop);
    void UpdateItemList(ListType type, const UniqueItemData& piece, bool fromTop); // those that it can use
    void ShowExplanation(const std::string& text);                                 // none when it is empty
    // The lists take turns. Who isn't shown slides out.
    void ShowWindows(bool equipList, bool itemList, bool info);

    void Update();
    void LocateObjects(float bottom); // the lists are so far above the edge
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
