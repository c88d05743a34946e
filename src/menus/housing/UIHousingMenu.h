#pragma once

#include "menus/housing/LegacyUIHousing3ButtonPopupWindow.h"
#include "menus/housing/LegacyUIHousingRoomInformation.h"
#include "menus/housing/LegacyUIHousingRoomItem.h"
#include "menus/housing/LegacyUIHousingRoomSettingItems.h"
#include "menus/housing/LegacyUIRoomingLockMenu.h"
#include "menus/housing/LegacyUIVisitingButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

struct FieldContext;
struct UIHousingRoomItemData;

// The widgets of the housing menu: the floor plan with the settings of new rooms, and the list of players to visit. The
// menu updates it once per frame.
class UIHousingMenu final {
public:
    using RoomList = LegacyUIListWindow<UIHousingRoomItemData*, LegacyUIHousingRoomItem>;
    using SettingCategoryList =
        LegacyUIListWindow<UIHousingRoomSettingCategoryItemData, LegacyUIHousingRoomSettingCategoryItem>;
    using RoomSettingList = LegacyUIListWindow<UIHousingRoomSettingItemData, LegacyUIHousingRoomSettingItem>;
    using VisitList = LegacyUIListWindow<UIVisitListingData, LegacyUIVisitingButton>;

    UIHousingMenu(const FieldContext& context, bool hasOwnRooms);
    ~UIHousingMenu();
    void Destroy();

    void ShowVisitList(std::vector<UIVisitListingData> rows, const std::string& title);
    // Shows the numbers of owned and unlocked rooms, and the maximum.
    void UpdateItemCount(std::int32_t owned, std::int32_t opened, std::int32_t most);
    void SetRoomLockButtonMode(std::int32_t enterFlag);
    enum class Page { None, Rooms, SettingCategory, RoomSetting, Visit };
    void ShowPage(Page page); // slides out the widgets of all other pages

    void Update();
    void LocateObjects(float bottom); // bottom: distance of the lists to the bottom edge
    void SetEnableControl(bool enabled);
    bool IsAnimation();

    VisitList uiVisitList;
    // Null inside a house, where only visits are available.
    std::unique_ptr<RoomList> uiRoomList;
    std::unique_ptr<LegacyUIHousingRoomInformation> uiRoomInfo;
    std::unique_ptr<SettingCategoryList> uiSettingCategory;
    std::unique_ptr<RoomSettingList> uiRoomSettingList;
    std::unique_ptr<LegacyUIRoomingLockMenu> uiLockMenu;
    std::unique_ptr<LegacyUIHousing3ButtonPopupWindow> ui3ButtonPopup;

private:
    template <class Call>
    void ForEachList(Call call);

    const FieldContext& _context;
    engine::Ref<CustomText> _textOwnedRoomNum;
};

} // namespace game
