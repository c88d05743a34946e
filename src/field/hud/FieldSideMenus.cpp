#include "field/hud/FieldSideMenus.h"

#include "camera/CameraManager.h"
#include "character/runtime/CharacterManager.h"
#include "charcreate/CharacterCreateType.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldBuffList.h"
#include "field/hud/UIFieldMiniMap.h"
#include "menus/MenuTypes.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <utility>

namespace game {
namespace {

using MenuType = FieldMainMenuResultType;
using MenuResult = UIFieldMainMenuItemData::MenuTransitionResult;

// Where each button is, from the lower left corner, and how far its text is from it.
constexpr struct {
    std::int32_t iconX, iconY, textY;
    engine::Vector2 position, textOffset;
} kMenuButtons[FieldSideMenus::Max] = {{95, 57, 72, {44, 408}, {0, -24}},
                                       {574, 58, 96, {48, 312}, {-2, -28}},
                                       {139, 57, 120, {44, 216}, {0, -26}},
                                       {528, 58, 144, {50, 120}, {-2, -30}}};

} // namespace

FieldSideMenus::FieldSideMenus(UICanvas& canvas, const LegacyUICreator& uiCreator, FieldMain& field)
    : _field(field), _menu(field), _subMenu(field) {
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
    result.button.SetColliderSize(100, 100);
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
    enabled = enabled && (button == MainMenu || !_field.fieldContext.groupBattleInfo.IsActive());
    _buttons[button].button.SetEnableControlReserve(enabled);
    _buttons[button].button.SetEnableControlColor(enabled);
    _buttons[button].text.SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

void FieldSideMenus::TotalizedEnableStatedChanged(bool enabled) {
    for (Button& each : _buttons)
        each.button.SetEnableControl(enabled);
}

void FieldSideMenus::Update() {
    for (std::size_t i = 0; i < Max; ++i)
        if (_buttons[i].button.GetPushedFlag())
            return Open(static_cast<MenuButton>(i));
    if (!_field.IsUIFieldControlEnabled() || !_buttons[MainMenu].button.GetEnableControl() ||
        CameraManager::IsSnapCamera())
        return;
    if (!UpdateMenuKeys())
        UpdateBackKey();
}

void FieldSideMenus::Open(MenuButton button) {
    if (button == CourseMenu && _field.GetState() != FieldState::WalkNormal)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _opened = button;
    switch (button) {
        case MainMenu:
            return _menu.Open(GetMainMenu());
        case SubMenu:
            return _menu.Open(GetNaviMenu());
        case NaviMenu:
            if (_field.IsUIFieldControlEnabled())
                _field.sceneDirector.TransitionQuestMenuMode(true);
            return;
        default:
            if (_field.IsUIFieldControlEnabled())
                OpenCourseMenu();
            return;
    }
}

engine::RectTransform* FieldSideMenus::GetQuestEntry() {
    constexpr std::int32_t first = 0;
    return _opened == SubMenu ? _menu.GetButton(first) : nullptr;
}

// Each opens what the main menu leads to, under the same conditions.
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
    for (const auto& [key, menu] : menuKeys)
        if (KeyConfig::ActionDown(key) && _field.sceneDirector.TransitionMenuByMainMenuType(menu)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return true;
        }
    return false;
}

// What is open closes first; with nothing open the player may want to leave.
void FieldSideMenus::UpdateBackKey() {
    if (!KeyConfig::BackKeyDown(_listener))
        return;
    UIFieldBuffList& buffs = *_field.uiField->uiFieldBuffList;
    UIFieldMiniMap& map = *_field.uiField->uiMiniMap;
    if (buffs.IsActive() && buffs.IsMaximized())
        buffs.Minimize();
    else if (!map.getSuspendFlag() && map.IsShowingBigMap())
        map.setMapSize(false);
    else if (_field.fieldContext.userData->autoBattleData.IsRun())
        _field.sceneDirector.TransitionAutoBattleConfirm(ConfirmType::StopByUser);
    else if (!_field.fieldContext.groupBattleInfo.IsActive())
        _field.sceneDirector.TransitionLogoutMenuMode(false);
}

// The menus

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetMainMenu() {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    const bool teachesShop = _field.sceneList.IsGachaTutorialRun();
    std::vector<Entry> entries{{.icon = SideMenuIcon::Character,
                                .text = messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER),
                                .open = [this] { _field.sceneDirector.TransitionStatusMenuMode(true); },
                                .isTaught = !teachesShop && _field.sceneList.IsAvatarTutorialRun()},
                               {SideMenuIcon::Skill, messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_SKILL),
                                [this] { _field.sceneDirector.TransitionSkillMenuMode(); }}};
    if (!_field.fieldContext.groupBattleInfo.IsActive()) {
        entries.push_back({SideMenuIcon::Item, messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_ITEM),
                           [this] { _field.sceneDirector.TransitionItemMenuMode(); }});
        entries.push_back(
            {.icon = SideMenuIcon::Shop,
             .text = messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_SHOP),
             .open = [this] { _field.sceneDirector.TransitionWebShopMode(true, WebShopBootType::Gacha, 0); },
             .isTaught = teachesShop});
        entries.push_back({SideMenuIcon::Friend, messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_COMMUNITY),
                           [this] { _field.sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None); }});
    }
    entries.push_back({SideMenuIcon::System, messages.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_SYSTEM),
                       [this] { _field.sceneDirector.TransitionSystemMenuMode(); }});
    return entries;
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetNaviMenu() {
    using No = SystemMenuMsgNo;
    const FieldMessageResource& messages = *_field.fieldContext.messageResource;
    const auto system = [&](std::int32_t id) { return messages.systemMenuMessage.GetMessage(id); };
    const FieldSceneList& scenes = _field.sceneList;
    return {{.text = messages.fieldMessage.GetMessage(FieldMsgNo::SIDE_MENU_SUB_NAVI),
             .open = [this] { _field.sceneDirector.TransitionQuestMenuMode(true); },
             .isTaught = scenes.IsQuestMenuTutorialRun()},
            {.text = system(No::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS),
             .open = [this] { _field.sceneDirector.TransitionItemSynthesisMenuMode(); },
             .isTaught = scenes.IsItemSynthesisTutorialRun()},
            {.text = system(No::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT),
             .open = [this] { _field.sceneDirector.TransitionPartnerPresentMenuMode(); },
             .isTaught = scenes.IsPresentTutorialRun()},
            {.text = system(No::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2),
             .open = [this] { _field.sceneDirector.TransitionPartnerBuildUpMode(); }},
            {.text = system(No::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE),
             .open = [this] { _field.sceneDirector.TransitionBlacksmithMode(true, BlackSmithBootType::EquipBuildUp); }},
            {.text = system(No::SYSTEM_MENU_MSG_SIDE_MENU_OTHER), .open = [this] { _subMenu.Open(GetOtherMenu()); }}};
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetOtherMenu() {
    const FieldMessageResource& messages = *_field.fieldContext.messageResource;
    std::vector<Entry> entries;
    const auto add = [&](MenuType type, const std::string& text, std::function<void()> open) {
        const MenuResult result = UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(type, _field.fieldContext);
        if (result != MenuResult::FeatureNotSupported && result != MenuResult::Housing)
            entries.push_back({.text = text, .open = std::move(open)});
    };
    add(MenuType::PresentBox, messages.fieldMessage.GetMessage(FieldMsgNo::SIDE_MENU_SUB_PRESENT_BOX),
        [this] { _field.sceneDirector.TransitionPresentBoxMenuMode(true); });
    add(MenuType::RaidReward,
        messages.systemMenuMessage.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_RAID_REWARD_TITLE),
        [this] { _field.sceneDirector.TransitionRaidRewardMenuMode(true, 0); });
    add(MenuType::Dictionaly,
        messages.fishingDictionaryMessage.GetMessage(FishingDictionaryMsgNo::FISH_DICT_ROOT_TITLE),
        [this] { _field.sceneDirector.TransitionDictionarySelectMode(true); });
    add(MenuType::Album, messages.systemMenuMessage.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_ALBUM),
        [this] { _field.sceneDirector.TransitionAlbumMode(); });
    add(MenuType::ZephCard, messages.zephCardMessage.GetMessage(ZephCardMsgNo::ZEPH_CARD_SIDE_PANEL),
        [this] { _field.sceneDirector.TransitionZephCardMenuMode(); });
    return entries;
}

std::vector<FieldSideMenus::Entry> FieldSideMenus::GetCourseMenu() {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    const auto can = [this](MenuType type) {
        return [this, type] {
            const MenuResult result = UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(type, _field.fieldContext);
            return result == MenuResult::Success || // one may have another job until a group battle begins
                   (type == MenuType::CourseJobChange && result == MenuResult::GroupBattle);
        };
    };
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
            const FieldState state = _field.GetState();
            _field.uiField->uiImproveSidePanel->PopAll();
            _field.uiField->hide();
            _field.sceneDirector.TransitionCharacterCreateMode(type, true, true);
            if (_field.GetState() == state) // it can't be opened now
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
        return [this, type] { _field.sceneDirector.TransitionMenuByMainMenuType(type); };
    };
    return {{.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_A), .open = open(MenuType::CourseMarketA)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_B), .open = open(MenuType::CourseMarketB)},
            {.text = messages.GetMessage(FieldMsgNo::SIDE_MENU_COUNTRY_C), .open = open(MenuType::CourseMarketC)}};
}

} // namespace game
