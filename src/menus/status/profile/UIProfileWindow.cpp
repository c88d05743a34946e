/*
 * Shows one of three pages below a row of tabs and creates each page on its first visit. ChangeTab
 * does the central work: it selects the tab, makes the page if its slot is still null, hides the
 * others and refreshes the new one. Size and control state are kept by the window, so a page made
 * late can catch up with earlier calls. Only the visible page is refreshed by SetProfile; a hidden
 * one gets current values when ChangeTab shows it. StartOpenAnimation or ChangeTab has to run
 * before Update or GetProfileMenu, which dereference a page without a null check.
 */
#include "menus/status/profile/UIProfileWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/profile/UIPassiveMenu.h"
#include "menus/status/profile/UIProfileMenu.h"
#include "menus/status/profile/UIStatusMenu.h"

namespace game {
namespace {

constexpr float profileTabHeight = 64;

} // namespace

// The context is kept by reference and handed on to the pages, so it must outlive the window.
UIProfileWindow::UIProfileWindow(engine::RectTransform& parent, const StatusMenuContext& context)
    : _context(context),
      _animObject(parent, "ProfileWindow"),
      _tabWindow(_animObject.GetTransform(), static_cast<std::int32_t>(TabType::Max), *context.fieldContext.uiCreator) {
    _animObject.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    // Registers this object's address for UpdateLoopAnimation, so the window must stay where it
    // was constructed.
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
    std::int32_t tab = 0;
    // The texts must be in the order of the TabType values, because tab indices are cast to that
    // enum.
    for (const std::int32_t text :
         {StatusMenuMsgNo::STATUS_WINDOW_TAB_PROFILE, StatusMenuMsgNo::STATUS_WINDOW_TAB_STATUS,
          StatusMenuMsgNo::STATUS_WINDOW_TAB_PASSIVE})
        _tabWindow.SetTabText(tab++, context.GetText(text));
}

// Defined here because the header only declares UIProfilePage, and deleting the pages needs the
// complete type.
UIProfileWindow::~UIProfileWindow() = default;

void UIProfileWindow::Destroy() {
    for (const auto& page : _pages)
        if (page)
            page->Destroy();
    _animObject.Destroy();
}

void UIProfileWindow::SetPageSize(UIProfilePage& page) const {
    const engine::Vector2 size = _animObject.GetSize();
    page.SetSize(size.x, size.y - profileTabHeight);
    // The page is lower than the window by the tab height, and moving its centre down by half of
    // that keeps the bottom edges together. A window height of 600 gives a page of 536 at -32.
    page.SetPosition(0, -profileTabHeight / 2);
}

void UIProfileWindow::SetSize(float width, float height) {
    if (_animObject.GetSize() == engine::Vector2{width, height})
        return;
    _animObject.SetSize(width, height);
    _tabWindow.SetSize(width, height);
    for (const auto& page : _pages)
        if (page)
            SetPageSize(*page);
}

void UIProfileWindow::StartOpenAnimation() {
    // Creates and fills the profile page before the window appears.
    ChangeTab(TabType::Profile);
    _animObject.OpenImmediate();
    SetEnableControl(true);
}

// Remembers the window's own setting, which TotalizedEnableStatedChanged then combines with the
// state it is given; both must be true for controls to work.
void UIProfileWindow::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    TotalizedEnableStatedChanged(true);
}
void UIProfileWindow::TotalizedEnableStatedChanged(bool enabled) {
    _tabWindow.SetEnableControl(enabled && _enableControl);
    for (const auto& page : _pages)
        if (page)
            page->SetEnableControl(enabled && _enableControl);
}

void UIProfileWindow::ChangeTab(TabType tabType) {
    // Deselecting comes first so that choosing the current tab again still leaves it selected.
    _tabWindow.SetTabSelected(static_cast<std::int32_t>(_tabType), false);
    _tabWindow.SetTabSelected(static_cast<std::int32_t>(tabType), true);
    _tabType = tabType;
    // A reference to the slot itself, so the assignments below store the new page in _pages.
    std::unique_ptr<UIProfilePage>& page = GetPage(tabType);
    if (!page) {
        if (tabType == TabType::Profile)
            page = std::make_unique<UIProfileMenu>(_tabWindow.GetTransform(), _context);
        else if (tabType == TabType::Status)
            page = std::make_unique<UIStatusMenu>(_tabWindow.GetTransform(), _context);
        else
            page = std::make_unique<UIPassiveMenu>(_tabWindow.GetTransform(), _context);
        // The new page has missed earlier SetSize and SetEnableControl calls, so both are applied
        // before it is filled.
        SetPageSize(*page);
        page->SetEnableControl(_enableControl);
    }
    for (const auto& other : _pages)
        if (other)
            other->SetActive(other == page);
    page->SetStatus();
}

void UIProfileWindow::Update() {
    for (std::int32_t i = 0; i < _tabWindow.GetTabCount(); ++i)
        if (const auto tab = static_cast<TabType>(i); tab != _tabType && _tabWindow.GetTabPushedFlag(i)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            // Handles one tab push per call; the new page gets its first Update in the next one.
            return ChangeTab(tab);
        }
    GetPage(_tabType)->Update();
}

void UIProfileWindow::SetProfile() {
    if (const auto& page = GetPage(_tabType))
        page->SetStatus();
}

// The casts rely on ChangeTab putting these exact types into slots 0 and 2.
UIProfileMenu& UIProfileWindow::GetProfileMenu() const { return static_cast<UIProfileMenu&>(*_pages[0]); }
UIPassiveMenu* UIProfileWindow::GetPassiveMenu() const { return static_cast<UIPassiveMenu*>(_pages[2].get()); }

void UIProfileWindow::UpdateLoopAnimation(float t) {
    if (const auto& page = GetPage(_tabType))
        page->UpdateLoopAnimation(t);
}

} // namespace game
