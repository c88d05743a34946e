/*
 * Builds the widgets of the housing menu and passes the menu's calls on to them. The constructor
 * creates the visit list in every case and the room widgets as one group, so a null uiRoomList
 * means that the whole group is absent. ForEachList hands each existing list to a callback
 * together with the page it belongs to; paging, updates, placement, input control and clean-up run
 * through it and add calls for widgets that aren't lists. The FieldContext is kept by reference
 * and must outlive this object.
 */
#include "menus/housing/UIHousingMenu.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/VisitListMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using MenuButton = LegacyUIMenuWindow::ButtonType;

UICanvas& GetHousingCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

// CreateButtons comes first, since the calls after it address button 0 by its index.
void AddHousingButton(LegacyUIMenuWindow& window, const std::string& caption, float width, float x) {
    window.CreateButtons(1);
    window.SetButton(0, MenuButton::Normal, caption);
    window.SetButtonSize(0, width);
    window.SetButtonPosition(0, x);
}

// Starts an animation only if the state has to change, so a repeated call doesn't restart the
// animation of a window that is already open.
template <class Window>
void OpenOrClose(Window& window, bool open) {
    if (open && !window.IsOpen())
        window.StartOpenAnimation();
    else if (!open && window.IsOpen())
        window.StartCloseAnimation();
}

} // namespace

// uiVisitList is declared before _context and is therefore initialised first, which is why its
// arguments read the parameter and not the member.
UIHousingMenu::UIHousingMenu(const FieldContext& context, bool hasOwnRooms)
    : uiVisitList(GetHousingCanvas(), *context.uiCreator, *context.messageResource), _context(context) {
    if (!hasOwnRooms)
        return;
    const LegacyUICreator& uiCreator = *context.uiCreator;
    const FieldMessageResource& messages = *context.messageResource;
    const std::string &title = messages.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::MENU_TITLE_EDIT),
                      &ok = messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK);
    UICanvas& canvas = GetHousingCanvas();
    uiRoomList = std::make_unique<RoomList>(canvas, uiCreator, messages.housingNpcuiMessage, *context.masterDatas);
    uiRoomList->SetArrowOffset(-12);
    uiRoomList->GetWindow().SetTitle(title);
    // The caption stays blank here because it depends on the enter flag; SetRoomLockButtonMode
    // sets it.
    AddHousingButton(uiRoomList->GetWindow(), "", 232, 118);
    _textOwnedRoomNum = CustomTextExtension::Place(uiCreator.CreateText(), uiRoomList->GetWindow().GetTransform(),
                                                   {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                    .position = {56, -44},
                                                    .size = {200, 22},
                                                    .pivot = {0, 0.5f},
                                                    .alignment = engine::TextAnchor::LowerLeft,
                                                    .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    uiRoomInfo = std::make_unique<LegacyUIHousingRoomInformation>(canvas, uiCreator, messages.housingNpcuiMessage);
    uiSettingCategory = std::make_unique<SettingCategoryList>(canvas, uiCreator);
    uiSettingCategory->GetWindow().SetTitle(title);
    AddHousingButton(uiSettingCategory->GetWindow(), ok, 152, 160);
    uiRoomSettingList = std::make_unique<RoomSettingList>(canvas, uiCreator);
    uiRoomSettingList->GetWindow().SetTitle(
        messages.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::SEL_ITEM_ROOM_GRADE_TITLE));
    AddHousingButton(uiRoomSettingList->GetWindow(), ok, 152, 160);
    uiLockMenu = std::make_unique<LegacyUIRoomingLockMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU), messages, uiCreator,
        *context.gameConfigData);
    ui3ButtonPopup = std::make_unique<LegacyUIHousing3ButtonPopupWindow>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW), messages, uiCreator);
}

UIHousingMenu::~UIHousingMenu() = default;

// Stops after the visit list if uiRoomList is null, as the other two pointers are null then too.
// The lists have different types, so the callback has to be a generic lambda.
template <class Call>
void UIHousingMenu::ForEachList(Call call) {
    call(uiVisitList, Page::Visit);
    if (!uiRoomList)
        return;
    call(*uiRoomList, Page::Rooms);
    call(*uiSettingCategory, Page::SettingCategory);
    call(*uiRoomSettingList, Page::RoomSetting);
}

void UIHousingMenu::Destroy() {
    ForEachList([](auto& list, Page) { list.Destroy(); });
    if (!uiRoomList)
        return;
    uiRoomInfo->Destroy();
    uiLockMenu->Destroy();
    ui3ButtonPopup->Destroy();
}

void UIHousingMenu::ShowVisitList(std::vector<UIVisitListingData> rows, const std::string& title) {
    uiVisitList.GetWindow().SetTitle(title);
    // The count is read before the next line moves the rows away.
    uiVisitList.GetWindow().SetCount(std::to_string(rows.size()));
    uiVisitList.SetRows(std::move(rows));
    uiVisitList.ShowEmptyText(
        _context.messageResource->visitingListMenuMessage.GetMessage(VisitListMenuMsgNo::MSG_LIST_EMPTY),
        *_context.uiCreator);
}

// Needs the room list, so call it only if the menu was created with own rooms. With owned 5,
// opened 8 and most 20, the window's count is made from 8 and 20, while the 5 goes into the
// separate text.
void UIHousingMenu::UpdateItemCount(std::int32_t owned, std::int32_t opened, std::int32_t most) {
    uiRoomList->GetWindow().SetCount(TextUtil::CommonFraction(opened, most));
    _textOwnedRoomNum->SetText(TextUtil::Replace(
        _context.messageResource->housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOM_OWNED_NUM),
        std::to_string(owned)));
}

// Needs the room list as well. Any nonzero flag selects the lock caption, zero the release
// caption.
void UIHousingMenu::SetRoomLockButtonMode(std::int32_t enterFlag) {
    uiRoomList->GetWindow().GetButton(0).SetText(_context.messageResource->housingNpcuiMessage.GetMessage(
        enterFlag != 0 ? HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_CAPTION_LOCK
                       : HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_CAPTION_RELEASE));
}

// Page::None matches no list, so it closes whatever is open. The room information belongs to two
// pages: going from Rooms to RoomSetting leaves it open while the lists change.
void UIHousingMenu::ShowPage(Page page) {
    ForEachList([page](auto& list, Page own) { OpenOrClose(list, own == page); });
    if (uiRoomInfo)
        OpenOrClose(*uiRoomInfo, page == Page::Rooms || page == Page::RoomSetting);
}

void UIHousingMenu::Update() {
    ForEachList([](auto& list, Page) { list.Update(); });
    if (uiLockMenu && uiLockMenu->IsActive())
        uiLockMenu->Update();
}

void UIHousingMenu::LocateObjects(float bottom) {
    ForEachList([bottom](auto& list, Page) { list.LocateObject(bottom); });
    if (!uiRoomInfo)
        return;
    uiRoomInfo->LocateObject();
    ui3ButtonPopup->SetDefaultPosition();
}

// Doesn't reach the lock menu and the popup, whose controls have to be switched separately.
void UIHousingMenu::SetEnableControl(bool enabled) {
    ForEachList([enabled](auto& list, Page) { list.SetEnableControl(enabled); });
    if (uiRoomInfo)
        uiRoomInfo->SetEnableControl(enabled);
}

// One moving list, or the room information, is enough for true. The lock menu and the popup don't
// count.
bool UIHousingMenu::IsAnimation() {
    bool isMoving = uiRoomInfo && uiRoomInfo->IsAnimation();
    ForEachList([&isMoving](const auto& list, Page) { isMoving = isMoving || list.IsAnimation(); });
    return isMoving;
}

} // namespace game
