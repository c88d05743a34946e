/*
 * Runs whatever lies over a menu's page, one layer per frame. Update tries the dialog, then item
 * help, the page's sort and filter popup, and the sub menu, and returns false as soon as one of
 * them has taken the frame; a running connection blocks the page last. Openers set the hints that
 * suit their layer, and closing a layer leads to ReturnToPage, which brings the page's hints back.
 * Opening a dialog through BeginDialog or BeginNotice first closes the popup and the sub menu.
 */
#include "menus/MenuOverlay.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/SidePanelLayout.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

// Returns whether the player has touched the side panel in this frame. Its buttons can't report touches, since the sub
// menu covers them.
bool IsSidePanelPushed() {
    // Compares in UI units: the pixel position is converted, and lies on the panel if it is less
    // than sidePanelWidth from the left edge. The height isn't checked.
    const auto isThere = [](engine::Vector2 position) {
        const UICoordinateSystem& screen = UIGlobal::uiScreen->getCoords();
        return static_cast<float>(screen.convertFromActualScreenX(position.x)) < screen.getLeftX() + sidePanelWidth;
    };
    bool isPushed = engine::Input::IsMouseDown(0) && isThere(engine::Input::GetMousePosition());
    for (std::int32_t i = 0; i < engine::Input::GetTouchCount(); ++i) {
        const engine::Touch& touch = engine::Input::GetTouch(i);
        // Counts a finger in the frame it comes down, so one that keeps resting on the panel isn't
        // reported again.
        isPushed |= touch.phase == engine::TouchPhase::Began && isThere(touch.position);
    }
    return isPushed;
}

} // namespace

MenuOverlay::MenuOverlay(const FieldContext& fieldContext, bool isTouch, std::int32_t hintCanvas)
    : _fieldContext(fieldContext), _isTouch(isTouch), _dialog(fieldContext) {
    // With touch, _uiInputButtonHintList stays null, so the other methods test it before use and
    // LocateObjects returns a height of 0.
    if (isTouch)
        return;
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(
        UICanvasManager::getCanvas(hintCanvas).getTransform(), *fieldContext.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
}

MenuOverlay::~MenuOverlay() {
    // The connecting icon belongs to the field context and outlives this object, so it would stay
    // on screen if a connection were still running here.
    EndConnection();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
    if (_subMenu)
        _subMenu->Destroy();
}

MenuDialog& MenuOverlay::BeginDialog() {
    // Must come before SetHints: closing a sub menu calls restoreHints, which would otherwise
    // replace the dialog's hints with the page's.
    ClosePopups();
    SetHints(MenuButtonHints::GetForAnswers());
    return _dialog;
}
MenuDialog& MenuOverlay::BeginNotice() {
    ClosePopups();
    SetHints(MenuButtonHints::GetForConfirm());
    return _dialog;
}
void MenuOverlay::ClosePopups() {
    if (_sortFilter) // server notifications may arrive while the popup is open
        CloseSortFilter();
    if (IsSubMenuOpen())
        CloseSubMenu();
}

void MenuOverlay::ShowPopupOk(std::string_view title, std::string_view text, MenuDialog::Answer read) {
    BeginNotice().ShowMessage(title, text, std::move(read));
}
void MenuOverlay::ShowPopupYesNo(std::string_view title, std::string_view text, MenuDialog::Answer yes,
                                 MenuDialog::Answer no, MenuDialog::Captions captions) {
    BeginDialog().ShowConfirm(title, text, std::move(yes), std::move(no), captions);
}
UIFieldTrade& MenuOverlay::ShowTradeWindow(TradeType type, const TradeData& gained, const TradeData& lost,
                                           MenuDialog::Answer yes, MenuDialog::Answer no) {
    return BeginDialog().ShowTradeConfirm(type, gained, lost, std::move(yes), std::move(no));
}

void MenuOverlay::TransitionItemHelp(std::int32_t itemId) { BeginItemHelp().Start(itemId); }
void MenuOverlay::TransitionSkillHelp(const SkillData& skill) { BeginItemHelp().StartForSkill(skill); }
void MenuOverlay::TransitionRideHelp(const RideCharacterData& ride) { BeginItemHelp().StartForRide(ride); }

ItemHelpState& MenuOverlay::BeginItemHelp() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Built on first use and kept for later calls. The state works on the UI, so the UI is created
    // first, and as the earlier member it is also destroyed last.
    if (!_itemHelpUI) {
        _itemHelpUI =
            std::make_unique<ItemHelpUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                                         *_fieldContext.messageResource, *_fieldContext.uiCreator);
        _itemHelpState = std::make_unique<ItemHelpState>(_fieldContext, *_itemHelpUI);
    }
    SetHints(MenuButtonHints::GetForItemHelp());
    return *_itemHelpState;
}

// The state object is kept after the help has closed, so its existence alone doesn't mean that the
// help is open.
bool MenuOverlay::IsItemHelpOpen() const { return _itemHelpState && !_itemHelpState->IsFinished(); }

void MenuOverlay::OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The popup remains the page's property and must stay alive until it has closed. The decide
    // callback runs if the player confirms, not if the popup is cancelled or closed by a dialog.
    _sortFilter = &popup;
    _decideSortFilter = std::move(decide);
    popup.Open();
    popup.SetInputControlTarget(!_isTouch);
    SetHints(MenuButtonHints::GetForSortFilter());
}

void MenuOverlay::StartConnection() {
    _isConnecting = true;
    _fieldContext.connectingIcon->Show();
}
void MenuOverlay::StartConnection(std::string_view title, std::string_view text) {
    StartConnection();
    // Goes straight to the dialog instead of through BeginNotice, so the hints and an open popup
    // stay as they are. EndConnection closes the message.
    _dialog.ShowMessageUntilClose(title, text);
}
void MenuOverlay::EndConnection() {
    // Without a running connection nothing happens, so a repeated call, or the one in the
    // destructor, doesn't close a dialog that has nothing to do with a connection.
    if (!std::exchange(_isConnecting, false))
        return;
    _dialog.Close();
    _fieldContext.connectingIcon->Hide();
}

// The frame in which a layer closes still returns false, so the page can't react to the same key
// press that closed it.
bool MenuOverlay::Update() {
    if (_dialog.IsOpen()) {
        _dialog.Update();
        if (!_dialog.IsOpen())
            ReturnToPage();
        return false;
    }
    if (IsItemHelpOpen()) {
        _itemHelpState->Update();
        if (_itemHelpState->IsFinished()) {
            _itemHelpUI->Close();
            ReturnToPage();
        }
        return false;
    }
    if (_sortFilter) {
        UpdateSortPopup();
        return false;
    }
    // A closing sub menu is still updated until its animation has ended, and covers the page for
    // that long.
    if (_subMenu && (_subMenu->IsOpen() || _subMenu->IsAnimation())) {
        UpdateSubMenu();
        return false;
    }
    // Checked last, so that dialogs and popups keep running while the server is awaited, and just
    // the page is held back.
    return !_isConnecting;
}

// Requires an open popup. The pointer is cleared while the selection from before is restored, so
// Update no longer sees a popup.
void MenuOverlay::CloseSortFilter() {
    _sortFilter->Close();
    std::exchange(_sortFilter, nullptr)->RestoreSelectedIndex();
}

void MenuOverlay::UpdateSortPopup() {
    using Pushed = LegacyUISortFilterPopup::PushedButtonType;
    LegacyUISortFilterPopup& popup = *_sortFilter;
    // Read before Update, so a button that gets pushed during Update is handled in the next frame.
    const Pushed pushed = popup.GetPushedButtonType();
    popup.Update();
    if (pushed == Pushed::None)
        return;
    if (pushed == Pushed::Decision) {
        // Cleared before the callback runs: if that opens a dialog, ClosePopups finds no popup and
        // doesn't restore the old selection over the one just confirmed.
        _sortFilter = nullptr;
        popup.Close();
        _decideSortFilter();
    } else {
        CloseSortFilter();
    }
    ReturnToPage();
}

UISimpleButtonListMenu& MenuOverlay::OpenSubMenu(const std::vector<SideMenuButtonData>& buttons,
                                                 std::function<void(std::int32_t tag)> choose) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A closed sub menu is kept until here, since its closing animation needs it. Each call builds
    // a new list from the given buttons.
    if (_subMenu)
        _subMenu->Destroy();
    _subMenu = CreateMenuButtonList(
        _fieldContext, buttons,
        [this, choose = std::move(choose)](std::int32_t tag) {
            // Closing brings back the page's hints, so it has to come first. In the other order it
            // would overwrite the hints of a dialog or popup that choose opens.
            CloseSubMenu();
            choose(tag);
        },
        UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
    LocateSubMenu();
    _subMenu->SetListViewDefaultSelectCursorAndScroll();
    _subMenu->StartOpenAnimation();
    _subMenuListener.Open(
        &UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform().GetObject());
    SetHints(MenuButtonHints::GetForAnswers());
    return *_subMenu;
}

void MenuOverlay::OpenSubMenu(std::function<void()> sort, std::function<void()> filter) {
    enum Tag : std::int32_t { Sort = 1, Filter = 2 };
    const Message& texts = _fieldContext.messageResource->fieldMessage;
    // Both callbacks move into one that picks by tag: tag 1 runs sort, and tag 2, the other
    // button, runs filter.
    OpenSubMenu(
        {{.tag = Sort, .text = texts.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON)},
         {.tag = Filter, .text = texts.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON)}},
        [sort = std::move(sort), filter = std::move(filter)](std::int32_t tag) { (tag == Sort ? sort : filter)(); });
}

// _subMenu still points to the last sub menu after it has closed, so the pointer alone isn't
// enough.
bool MenuOverlay::IsSubMenuOpen() const { return _subMenu && _subMenu->IsOpen(); }

void MenuOverlay::LocateSubMenu() {
    // Without a side panel the offset is 0, and the sub menu may use the space from the left edge
    // on.
    LocateBesideSidePanel(*_subMenu, LegacyUIMenuInputButtonHintList::GetRoom(), hasSidePanel ? sidePanelWidth : 0);
}

void MenuOverlay::UpdateSubMenu() {
    _subMenu->Update();
    // No input is taken during the opening and closing animations, so a second press of Back can't
    // close the sub menu twice.
    if (_subMenu->IsAnimation())
        return;
    // A push on the side panel counts as Back, but just in menus that have such a panel.
    if (LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuBack, &_subMenuListener) ||
        (hasSidePanel && IsSidePanelPushed())) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        CloseSubMenu();
    } else {
        _subMenu->UpdateKeys(&_subMenuListener);
    }
}

void MenuOverlay::CloseSubMenu() {
    _subMenuListener.Close();
    // Starts the animation and keeps the object: Update plays it to the end, and the next
    // OpenSubMenu or the destructor disposes of it.
    _subMenu->StartCloseAnimation();
    ReturnToPage();
}

void MenuOverlay::ReturnToPage() {
    if (restoreHints)
        restoreHints();
}

float MenuOverlay::LocateObjects() {
    if (_itemHelpUI)
        _itemHelpUI->LocateObjects();
    // Also moves a sub menu that has closed, which does no harm to the page and covers one that is
    // still animating.
    if (_subMenu)
        LocateSubMenu();
    return _uiInputButtonHintList ? _uiInputButtonHintList->LocateObject() : 0;
}

void MenuOverlay::SetWidgetsEnabled(bool enabled) {
    if (_itemHelpUI)
        _itemHelpUI->TotalizedEnableStatedChanged(enabled);
    if (_sortFilter)
        _sortFilter->SetEnableControl(enabled);
    if (IsSubMenuOpen())
        _subMenu->SetEnableControl(enabled);
}

// Unlike CloseSubMenu, doesn't call ReturnToPage: the hints are on their way out together with the
// menu, so the page's hints needn't come back.
void MenuOverlay::Close() {
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
    _subMenuListener.Close();
    if (IsSubMenuOpen())
        _subMenu->StartCloseAnimation();
}

void MenuOverlay::SetHints(MenuButtonHints::List hints) {
    // Passes null for the list when the menu is used by touch.
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *_fieldContext.messageResource, hints);
}

} // namespace game
