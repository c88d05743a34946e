/*
 * Runs a menu through its states: Open pushes its level onto the side panel, Update waits for the
 * resources and the panel's animation, creates the widgets and then calls the derived class in
 * each frame, until Close lets everything slide out and Destroy removes it. Other menus use the
 * same stack of levels, so Close and Destroy first pop what lies above a level, and pop the level
 * itself only if it is on top. _innerLevels lists this menu's own levels above _level, the highest
 * one last.
 */
#include "menus/SidePanelMenu.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuButtonList.h"
#include "menus/MenuPage.h"
#include "menus/SidePanelLayout.h"
#include "net/packet/EventCode.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {
namespace {

// Closes all levels above this one, which belong to other menus, so that this level can be closed.
void Uncover(const SidePanelData& level, ImproveUISidePanelController& sidePanel) {
    // A level that isn't open must end the loop at once, or the search for it would pop the levels
    // of all other menus.
    while (level.listener.IsOpen() && sidePanel.GetPanelCount() > 0 && !sidePanel.IsCurrentPanel(level))
        sidePanel.PopPanelImmediate();
}

// Shows the loading icon, and lets the player leave, as the expected data may never arrive. Call this in each frame,
// since each request by the menu locks the buttons again.
void LetGoBack(const FieldContext& context) {
    context.connectingIcon->ShowForLoading();
    ImproveUISidePanel& panel = *context.uiField->uiImproveSidePanel->GetCurrentSidePanel();
    panel.GetBackButton().SetEanbleControl(true);
    panel.GetCloseButton().SetEanbleControl(true);
}

void LocateAboveHints(UISimpleButtonListMenu& list) {
    LocateBesideSidePanel(list, LegacyUIMenuInputButtonHintList::GetRoom());
}

} // namespace

SidePanelMenu::SidePanelMenu() = default;
SidePanelMenu::~SidePanelMenu() = default;

void SidePanelMenu::Open(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _sidePanel = fieldContext.uiField->uiImproveSidePanel.get();
    ImproveUISidePanel* const panel =
        _isHosted ? _sidePanel->PushPanelImmediate(_level) : _sidePanel->PushPanel(_level);
    // A hosted menu that was closed still has its widgets and its observer, so it skips Load and
    // Init and only gets its input back.
    if (IsAtRest()) {
        _state = StateId::Update;
        return SetEnableControl(true);
    }
    if (panel)
        panel->SetEnableControl(false);
    _pageList = nullptr; // may still be set from the last time the menu was open
    // These windows include the one _pageList points to. Both are reset together, or OpenPageList
    // would reuse a destroyed window.
    _buttonLists.clear();
    _inputNavigation.reset();
    _isLocked = false;
    _state = StateId::Load;
}

void SidePanelMenu::Update() {
    switch (_state) {
        case StateId::Load:
            if (IsReady()) {
                // The icon is hidden only if this menu has shown it. If the resources were ready
                // at once, it is left alone.
                if (std::exchange(_isLocked, false))
                    _fieldContext->connectingIcon->Hide();
                _state = StateId::Init;
            } else if (_sidePanel->IsCurrentPanel(_level) && !_fieldContext->tutorialContext) {
                _isLocked = true; // locks the whole menu, except for the back and close buttons
                LetGoBack(*_fieldContext);
            }
            return;
        case StateId::Init:
            // The widgets wait until the panel has stopped moving.
            if (_sidePanel->IsAnimation())
                return;
            _observer = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(
                UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                static_cast<UIControllableObserverListner&>(*this)));
            if (ImproveUISidePanel* const panel = _sidePanel->GetCurrentSidePanel())
                panel->SetEnableControl(!_fieldContext->tutorialContext);
            CreateWidgets(); // may lock the menu to wait for the server
            LocateObjects();
            // Until this line IsOpen is false, so a Close or a change of the screen size during
            // CreateWidgets has no effect.
            _state = StateId::Update;
            return;
        case StateId::Update:
            for (const auto& list : _buttonLists)
                list->Update();
            return UpdateMenu();
        case StateId::Release:
            UpdateClosing();
            // The windows and the panel slide out at the same time, and the slower one decides
            // when the widgets go.
            if (!IsAnimation() && !_sidePanel->IsAnimation())
                Destroy();
            return;
        case StateId::Rest:
        case StateId::Null:
            return;
    }
}

bool SidePanelMenu::TakesEvent(EventCode /*code*/) const {
    return _state != StateId::Null && _state != StateId::Load && _state != StateId::Init;
}

// A second call does nothing, since the first one has already left the Update state. Input is cut
// off first, and then the levels are popped from the top down.
void SidePanelMenu::Close() {
    if (!IsOpen())
        return;
    _observer->setEnableControl(false);
    PopLevels();
    Uncover(_level, *_sidePanel);
    if (_sidePanel->IsCurrentPanel(_level)) // false if a menu below has closed and already removed this level
        _isHosted ? _sidePanel->PopPanelImmediate() : _sidePanel->PopPanel();
    StartCloseAnimation();
    for (const auto& list : _buttonLists)
        if (list->IsOpen())
            list->StartCloseAnimation();
    // Update does nothing in Rest, so a hosted menu stays as it is until Open or Destroy is
    // called. Release leads to Destroy.
    _state = _isHosted ? StateId::Rest : StateId::Release;
}

void SidePanelMenu::Destroy() {
    // The state is cleared before the cleanup, so that a repeated call returns at once.
    const StateId state = std::exchange(_state, StateId::Null);
    if (state == StateId::Null)
        return;
    if (state == StateId::Load && _isLocked)
        _fieldContext->connectingIcon->Hide();
    // A menu that is left before its first Init has no observer and no widgets to remove.
    if (_observer) {
        _observer->setDestroyImmediately();
        DestroyWidgets();
        for (const auto& list : _buttonLists)
            list->Destroy();
    }
    PopLevels();
    Uncover(_level, *_sidePanel);
    if (_sidePanel->IsCurrentPanel(_level))
        _sidePanel->PopPanelImmediate();
    // The menu may end while it is locked. The panel is used by others afterwards, so its buttons
    // are enabled again.
    _sidePanel->TotalizedEnableStatedChanged(true);
}

// Levels of the side panel

void SidePanelMenu::PushLevel(std::vector<SideMenuButtonData> buttons, CloseAllButton closeAll) {
    // A deque doesn't move its elements when it grows at the end, so references to the lower
    // levels stay valid.
    SidePanelData& level = _innerLevels.emplace_back(static_cast<ISidePanelMenu&>(*this));
    level.buttons = std::move(buttons);
    level.isShowAllCloseButton = closeAll == CloseAllButton::Visible && _level.isShowAllCloseButton;
    // A level that the panel didn't accept is dropped, or the next step back would pop a different
    // one.
    if (!_sidePanel->PushPanelImmediate(level))
        _innerLevels.pop_back();
}

void SidePanelMenu::PopLevels() {
    for (; !_innerLevels.empty(); _innerLevels.pop_back()) {
        Uncover(_innerLevels.back(), *_sidePanel);
        if (_sidePanel->IsCurrentPanel(_innerLevels.back()))
            _sidePanel->PopPanelImmediate();
    }
}

void SidePanelMenu::OnPointerUpMenuBackButton(bool close) {
    if (_state == StateId::Load || _state == StateId::Init) { // there are no widgets to close yet
        _isAllClosed = close;
        Destroy();
    } else if (_isLocked) {
        // A locked menu closes nothing, so the panel's mark for closing all levels is cleared.
        _sidePanel->SetAllClose(false);
    } else {
        GoBack(close);
    }
}

// CanGoBack can forbid both buttons, while GoBackByStep is asked only for the back button. With
// one inner level, the first press of back returns to the main page and the second closes the
// menu, but the close button goes straight to Close.
void SidePanelMenu::GoBack(bool close) {
    if (!CanGoBack() || (!close && GoBackByStep()))
        return;
    _isAllClosed = close;
    if (!close && !_innerLevels.empty()) {
        // This pops whatever is on top, so PopLevel may only be called while no other menu covers
        // this one.
        _sidePanel->PopPanelImmediate();
        _innerLevels.pop_back();
        OnPoppedLevel();
    } else if (!StaysOpen()) {
        Close();
    }
}

void SidePanelMenu::SelectButton(std::int32_t tag) {
    if (ImproveUISidePanel* const panel = _sidePanel->GetCurrentSidePanel())
        panel->SelectButton(tag);
}
void SidePanelMenu::SetEnableControl(bool enabled) { _observer->setEnableControl(enabled); }

// Keyboard and gamepad

void SidePanelMenu::SetKeys(MenuKeys keys) {
    // The hints depend on the cursor, so they are updated after the move. Without a move function
    // there is nothing to wrap.
    if (keys.move)
        keys.move = [this, move = std::move(keys.move)](const LegacyUIMenuInputNavigationMoveEvent& event) {
            move(event);
            UpdateInputButtonHint();
        };
    _inputNavigation.emplace(*_fieldContext->saveData, std::move(keys));
}

void SidePanelMenu::SetPageKeys(std::function<MenuPage*()> getPage) {
    // The page is looked up at each key press, not once, so the keys follow a change of pages and
    // do nothing while there is none.
    const auto tell = [getPage](void (MenuPage::*key)()) {
        return [getPage, key] {
            if (MenuPage* const page = getPage())
                (page->*key)();
        };
    };
    const auto move = [getPage](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (MenuPage* const page = getPage())
            page->OnInputNavigationMove(event);
    };
    SetKeys({.move = move,
             .submit = tell(&MenuPage::OnInputNavigationSubmit),
             .context1 = tell(&MenuPage::OnInputNavigationContext1),
             .context2 = tell(&MenuPage::OnInputNavigationContext2)});
}

void SidePanelMenu::UpdateKeys() {
    if (!_inputNavigation || IsAnimation())
        return;
    const auto open = std::ranges::find_if(_buttonLists, [](const auto& list) { return list->IsOpen(); });
    if (open != _buttonLists.end())
        (*open)->UpdateKeys();
    else
        _inputNavigation->Update();
}

UISimpleButtonListMenu* SidePanelMenu::AddButtonList(std::unique_ptr<UISimpleButtonListMenu> list) {
    LocateAboveHints(*list);
    // The vector holds pointers, so the returned address stays valid when more windows are added,
    // until Open clears them.
    return _buttonLists.emplace_back(std::move(list)).get();
}

void SidePanelMenu::OpenPageList(const std::vector<SideMenuButtonData>& pages, std::int32_t selected) {
    // The window is created once and keeps the pages of the first call. Later calls only change
    // the selected entry.
    if (!_pageList)
        _pageList = AddButtonList(CreateMenuButtonList(*_fieldContext, pages, [this, pages](std::int32_t page) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _pageList->StartCloseAnimation();
            // The new level must exist before OnPushedButton, so that SelectButton finds the
            // buttons of the pages.
            PushLevel(pages);
            OnPushedButton(page);
        }));
    _pageList->StartOpenAnimation(selected);
    UpdateInputButtonHint();
}

bool SidePanelMenu::IsAnimation() const {
    return std::ranges::any_of(_buttonLists, [](const auto& list) { return list->IsAnimation(); });
}

// Screen size and input lock

void SidePanelMenu::CalledChangedScreenSize() {
    if (!IsOpen())
        return;
    for (const auto& list : _buttonLists)
        LocateAboveHints(*list);
    LocateObjects();
}

void SidePanelMenu::TotalizedEnableStatedChanged(bool enable) {
    _isLocked = !enable;
    // The panel shows the buttons of its top level. If that belongs to another menu, its buttons
    // must keep their own state.
    if (_sidePanel->IsCurrentPanel(_innerLevels.empty() ? _level : _innerLevels.back())) // no menu covers this one
        _sidePanel->TotalizedEnableStatedChanged(enable);
    SetWidgetsEnabled(enable);
    // Closed windows stay disabled even when the menu is unlocked.
    for (const auto& list : _buttonLists)
        list->SetEnableControl(enable && list->IsOpen());
}

} // namespace game
