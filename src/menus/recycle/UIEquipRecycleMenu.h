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
    enum class ListType { Custom, Overlimit, Convert }; // what is done with the equipment and the materials

    UIEquipRecycleMenu(const FieldContext& context, bool isTouch);
    void Destroy();

    void UpdateEquipList(ListType type, bool fromTop);
    // Lists the materials that the piece can use.
    void UpdateItemList(ListType type, const UniqueItemData& piece, bool fromTop);
    void ShowExplanation(const std::string& text); // hidden for an empty text
    // Opens those that are true, and closes the others. Only one of the lists is seen at a time.
    void ShowWindows(bool equipList, bool itemList, bool info);

    void Update();
    void LocateObjects(float bottom); // bottom: how far the lists stay above the lower edge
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
