/*
 * Creates the four round buttons and fills the side panel levels that they open. Update looks at
 * presses on the buttons first, then at the shortcut keys, then at the back key. The lists of
 * entries come from the main menu's data or are built here, with lambdas that start a scene
 * transition or fill the second level. The two levels are separate objects, so the first keeps its
 * entries while the second lies on top of it.
 */
#include "field/hud/FieldSideMenus.h"

#include "camera/CameraManager.h"
#include "character/runtime/CharacterManager.h"
#include "charcreate/CharacterCreateType.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldBuffList.h"
#include "menus/MenuTypes.h"
#include "menus/mainmenu/FieldMainMenuResultType.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

namespace game {
namespace {

using MenuType = FieldMainMenuResultType;
using MenuResult = UIFieldMainMenuItemData::MenuTransitionResult;

// Layout of each button: texture coordinates of its icon and text, position from the lower left corner of the screen,
// and offset of the text.
constexpr struct {
    // The rows are indexed by MenuButton and must keep the order of that enumeration.
    std::int32_t iconX, iconY, textY;
    engine::Vector2 position, textOffset;
} kMenuButtons[FieldSideMenus::Max] = {{95, 57, 72, {44, 408}, {0, -24}},
                                       {574, 58, 96, {48, 312}, {-2, -28}},
                                       {139, 57, 120, {44, 216}, {0, -26}},
                                       {528, 58, 144, {50, 120}, {-2, -30}}};

// Converts an icon of the main menu to the side panel's version. The two enumerations have the same order.
SideMenuIcon GetIcon(UIFieldMainMenuItemData::IconType icon) {
    using Icon = UIFieldMainMenuItemData::IconType;
    // Subtracting General makes the numbering start at 0: General becomes 0 and the icon after it
    // 1. Icons after System have no counterpart in the side panel and are shown as General.
    constexpr auto first = static_cast<std::int32_t>(Icon::General);
    return icon <= Icon::System ? static_cast<SideMenuIcon>(static_cast<std::int32_t>(icon) - first)
                                : SideMenuIcon::General;
}

// Returns the entries of a page, except those that can't be opened now for one of the reasons in `hidden`.
std::vector<FieldSideMenu::Entry> ListMenus(SideMenuPage page, std::initializer_list<MenuResult> hidden,
                                            FieldMain& field) {
    // Entries of this type get isTaught, which makes FieldSideMenu disable the other buttons and
    // point at the first match.
    const MenuType taught = UIFieldMainMenuItemDataList::GetTutorialEntry(field.sceneList);
    UIFieldMainMenuItemDataList list;
    list.LoadSideMenu(page, field.fieldContext);
    std::vector<FieldSideMenu::Entry> entries;
    // Records that fail for a reason not in `hidden` stay listed, and their buttons stay enabled
    // because no isEnabled is set; the press itself then finds out whether the menu opens. The
    // lambda outlives the local list, so it holds the type by value. It holds the director by
    // reference, so the director must outlive the entries.
    for (const UIFieldMainMenuItemData& each : list.records)
        if (std::ranges::find(hidden, each.menuTransitionResult) == hidden.end())
            entries.push_back({.icon = GetIcon(each.iconType),
                               .text = each.title,
                               .open = [&director = field.sceneDirector,
                                        type = each.itemType] { UIFieldMainMenuItemDataList::Open(type, director); },
                               .isTaught = each.itemType == taught});
    return entries;
}

} // namespace

FieldSideMenus::FieldSideMenus(UICanvas& canvas, const LegacyUICreator& uiCreator, FieldMain& field)
    : _field(field), _menu(field), _subMenu(field) {
    // Pushed in the order of MenuButton, so that the enumerators can index _buttons. LocateObjects
    // accesses all of them and therefore has to wait until the loop is done.
    for (std::size_t i = 0; i < Max; ++i)
        _buttons.push_back(CreateButton(canvas, uiCreator, i));
    LocateObjects();
    _listener.Open();
}

FieldSideMenus::Button FieldSideMenus::CreateButton(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                    std::size_t index) const {
    Button result{LegacyUIRawImageButton(uiCreator), {LegacyUIRawImage::ImageType::Normal, uiCreator}};
    result.button.SetParent(canvas.getTransform());
    result.button.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    result.button.baseImage.SetPart(UIResource::IMPROVE_COMMON, kMenuButtons[index].iconX, kMenuButtons[index].iconY,
                                    44, 44);
    result.button.SetSize(44, 44);
    // The touch area is larger than the picture of 44 by 44, so presses just beside the icon count
    // too.
    result.button.SetColliderSize(100, 100);
    // The text is a child of the canvas and not of the button. It therefore has to be moved,
    // shown, hidden and destroyed separately, as the methods below do.
    result.text.SetParent(canvas.getTransform());
    result.text.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    result.text.SetPart(UIResource::COMMON_LOCALIZE_2, 440, kMenuButtons[index].textY, 72, 24);
    return result;
}

void FieldSideMenus::Destroy() {
    for (Button& each : _buttons) {
        each.text.Destroy();
        each.button.Destroy();
    }
}

void FieldSideMenus::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    for (std::size_t i = 0; i < Max; ++i) {
        // Positions are counted from the current edges of the screen, so this has to run again
        // when they change. With the left edge at 10 and the bottom at 20, the second button lands
        // at (58, 332) and its text at (56, 304).
        const engine::Vector2 place =
            kMenuButtons[i].position + engine::Vector2{coords.getLeftX(), coords.getBottomY()};
        const engine::Vector2 text = place + kMenuButtons[i].textOffset;
        _buttons[i].button.SetPosition(place.x, place.y);
        _buttons[i].text.SetPosition(text.x, text.y);
    }
}

void FieldSideMenus::SetActive(bool active) {
    for (Button& each : _buttons) {
        each.button.SetActive(active);
        each.text.SetActive(active);
    }
}

void FieldSideMenus::SetEnabled(MenuButton button, bool enabled) {
    // During a group battle, a request to enable any button but the main menu's is turned into
    // disabling it, so callers needn't check for the battle themselves.
    enabled = enabled && (button == MainMenu || !_field.fieldContext.groupBattleInfo.IsActive());
    _buttons[button].button.SetEnableControlReserve(enabled);
    _buttons[button].button.SetEnableControlColor(enabled);
    _buttons[button].text.SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

// Bypasses SetEnabled, so neither the rule for group battles nor the text's colour is applied
// here.
void FieldSideMenus::TotalizedEnableStatedChanged(bool enabled) {
    for (Button& each : _buttons)
        each.button.SetEnableControl(enabled);
}

void FieldSideMenus::Update() {
    // Handles one press per frame; if two buttons are pressed at once, the one with the lower
    // index wins. This comes before the control check below, so Open checks again where it needs
    // to.
    for (std::size_t i = 0; i < Max; ++i)
        if (_buttons[i].button.GetPushedFlag())
            return Open(static_cast<MenuButton>(i));
    // The main menu's button stands for the whole keyboard: while it is disabled, neither the
    // shortcuts nor the back key react.
    if (!_field.IsUIFieldControlEnabled() || !_buttons[MainMenu].button.GetEnableControl() ||
        CameraManager::IsSnapCamera())
        return;
    if (!UpdateMenuKeys())
        UpdateBackKey();
}

void FieldSideMenus::Open(MenuButton button) {
    // Tested before the sound is played, so a press that is refused here stays silent.
    if (button == CourseMenu && _field.GetState() != FieldState::WalkNormal)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The main menu and the partner's menu share _menu, so GetQuestEntry needs this to know whose
    // entries the level holds.
    _opened = button;
    switch (button) {
        case MainMenu:
            return _menu.Open(ListMenus(SideMenuPage::Main, {MenuResult::GroupBattle}, _field));
        // The names are crossed: SubMenu shows the list from GetNaviMenu, while NaviMenu goes to
        // the quest menu without using the side panel.
        case SubMenu:
            return _menu.Open(GetNaviMenu());
        case NaviMenu:
            if (_field.IsUIFieldControlEnabled())
                _field.sceneDirector.TransitionQuestMenuMode(true);
            return;
        // Only CourseMenu gets here. Max is just the count, and no caller passes it.
        default:
            if (_field.IsUIFieldControlEnabled())
                OpenCourseMenu();
            return;
    }
}

engine::RectTransform* FieldSideMenus::GetQuestEntry() {
    constexpr std::int32_t first = 0;
    // Index 0 is the first record of the partner page, because GetNaviMenu appends its own entry
    // at the end. Another order of that page would make this point at the wrong button.
    return _opened == SubMenu ? _menu.GetButton(first) : nullptr;
}

// Shortcut keys open a menu under the same conditions as the main menu does.
bool FieldSideMenus::UpdateMenuKeys() {
    if (_field.GetState() != FieldState::WalkNormal)
        return false;
    if (KeyConfig::ActionDown(KeyActionType::CallFieldMainMenu)) {
        Open(MainMenu);
        return true;
    }
    using enum KeyActionType;
    constexpr std::pair<KeyActionType, MenuType> menuKeys[] = {
        {CallStatusMenu, MenuType::Character},
        {CallSkillMenu, MenuType::Skill},
        {CallItemMenu, MenuType::Item},
        {CallWebShopMenu, MenuType::Shop},
        {CallCommunityMenu, MenuType::Friend},
        {CallSystemMenu, MenuType::System},
        {CallQuestMenu, MenuType::Navi},
        {CallPartnerPresentMenu, MenuType::PartnerPresent},
        {CallBlacksmithMenu, MenuType::Blacksmith},
        {CallPresentBoxMenu, MenuType::PresentBox},
        {CallRideStart, MenuType::RideStart},
    };
    // The transition is tried only if its key is down. If it is refused, no sound is played and
    // the search goes on with the next key, so the first success in table order ends the frame's
    // input.
    for (const auto& [key, menu] : menuKeys)
        if (KeyConfig::ActionDown(key) && _field.sceneDirector.TransitionMenuByMainMenuType(menu)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return true;
        }
    return false;
}

// Closes the buff list if it is open. Otherwise, offers to stop auto battle or to log out.
void FieldSideMenus::UpdateBackKey() {
    if (!KeyConfig::BackKeyDown(_listener))
        return;
    UIFieldBuffList& buffs = *_field.uiField->uiFieldBuffList;
    // One press does one thing, in this order. While auto battle runs, logging out isn't offered,
    // and in a group battle without auto battle the press does nothing.
    if (buffs.IsActive() && buffs.IsMaximized())
        buffs.Minimize();
    else if (_field.fieldContext.userData->autoBattleData.IsRun())
        _field.sceneDirector.TransitionAutoBattleConfirm(ConfirmType::StopByUser);
    else if (!_field.fieldContext.groupBattleInfo.IsActive())
        _field.sceneDirector.TransitionLogoutMenuMode(false);
}

// Menu entries

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetNaviMenu() {
    // No reasons are passed, so the page is listed in full. The appended entry builds its list
    // only when it is pressed, so that list reflects the state at that moment.
    std::vector<Entry> entries = ListMenus(SideMenuPage::Partner, {}, _field);
    entries.push_back({.text = _field.fieldContext.messageResource->systemMenuMessage.GetMessage(
                           SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_OTHER),
                       .open = [this] { _subMenu.Open(GetOtherMenu()); }});
    return entries;
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetOtherMenu() {
    // Unlike on the main page, entries that a group battle blocks stay in this list.
    return ListMenus(SideMenuPage::Other, {MenuResult::FeatureNotSupported, MenuResult::Housing, MenuResult::Failed},
                     _field);
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetCourseMenu() {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    // Makes a condition that is evaluated again on each UpdateEnabled, for example from
    // OnWalkStart, so the buttons follow the state of the field while the level stays open. The
    // inner lambda copies the type, since it outlives this call.
    const auto can = [this](MenuType type) {
        return [this, type] {
            const MenuResult result = UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(type, _field.fieldContext);
            // On the map of a group battle, most menus are disabled, but the job can be changed until the battle
            // begins.
            return result == MenuResult::Success ||
                   (type == MenuType::CourseJobChange && result == MenuResult::GroupBattle);
        };
    };
    // The first and third entries open the second level, the others start a transition. The
    // market's entry leads to three markets, but its condition asks only about the first of them.
    return {{.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_FREE_CHRACTER_CREATE),
             .open = [this] { _subMenu.Open(GetCharacterCreateMenu()); },
             .isEnabled = can(MenuType::CourseFreeORECreate)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_CHRACTER_JOBCHANGE),
             .open = [this] { _field.sceneDirector.TransitionJobChangeAnywhereMenuMode(); },
             .isEnabled = can(MenuType::CourseJobChange)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_MARKET),
             .open = [this] { _subMenu.Open(GetMarketMenu()); },
             .isEnabled = can(MenuType::CourseMarketA)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_FREEWARP),
             .open = [this] { _field.sceneDirector.TransitionFreeWarpMenuMode(true); },
             .isEnabled = can(MenuType::CourseFreeWarp)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_WAREHOUSE),
             .open = [this] { _field.sceneDirector.TransitionWarehouseMode(true, 0, 0); },
             .isEnabled = can(MenuType::CourseWarehouse)}};
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetCharacterCreateMenu() {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    const auto open = [this](CharacterCreateType type) {
        return [this, type] {
            // The result of the transition is read from the field's state, so the state has to be
            // remembered before the call.
            const FieldState state = _field.GetState();
            // The panel and the field's UI go away before the scene opens. If it doesn't open,
            // only show is called, and the levels popped here aren't pushed again.
            _field.uiField->uiImproveSidePanel->PopAll();
            _field.uiField->hide();
            _field.sceneDirector.TransitionCharacterCreateMode(type, true, true);
            if (_field.GetState() == state) // the scene can't be opened now
                _field.uiField->show(false);
        };
    };
    return {{.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_CREATE_ORE),
             .open = open(CharacterCreateType::BeautySalonForPlayer)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_CREATE_YOME),
             .open = open(CharacterCreateType::BeautySalonForPartner)}};
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetMarketMenu() {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    const auto open = [this](MenuType type) {
        // A refused transition needs no handling here: FieldSideMenu sees that neither the state
        // nor the level has changed and enables the panel again.
        return [this, type] { _field.sceneDirector.TransitionMenuByMainMenuType(type); };
    };
    return {{.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_A), .open = open(MenuType::CourseMarketA)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_B), .open = open(MenuType::CourseMarketB)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_C), .open = open(MenuType::CourseMarketC)}};
}

} // namespace game
