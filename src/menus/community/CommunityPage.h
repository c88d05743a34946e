#pragma once

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UICanvasManager.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

class CommunityMenuMain;

// A category of players in the community menu. The menu opens one at a time, and updates it.
class CommunityPage {
public:
    virtual ~CommunityPage() = default;

    virtual void Open() = 0;
    virtual void Close() = 0;
    virtual void Update() = 0;                    // called once per frame, while nothing covers the page
    virtual void UpdateWidgets() = 0;             // called once per frame
    virtual void LocateObjects(float bottom) = 0; // bottom: margin below the page
    virtual void SetEnableControl(bool enabled) = 0;
    virtual bool IsAnimation() const = 0;

    // Keyboard and gamepad
    virtual MenuButtonHints::List GetHints() const = 0;
    virtual bool CanConfirm() = 0;                      // whether there is a row under the cursor
    virtual std::int32_t GetConfirmText() { return 0; } // message ID for the confirm key; 0 for the default
    virtual void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void InputNavigationSubmit() = 0;
    virtual bool GoBack() { return false; } // goes back within the page; false if there is nothing to go back from
    virtual void OnContext1() {}
    virtual void OnContext2() {}

protected:
    CommunityPage(CommunityMenuMain& menu, MenuOverlay& overlay)
        : _menu(menu), _overlay(overlay), _context(overlay.GetFieldContext()) {}

    const std::string& GetText(std::int32_t number) const {
        return _context.messageResource->friendListMenuMessage.GetMessage(number);
    }

    CommunityMenuMain& _menu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
};

// Base class of pages with a list. ROW and CELL are those of LegacyUIListWindow.
template <class ROW, class CELL>
class CommunityListPage : public CommunityPage {
public:
    ~CommunityListPage() override { _list.Destroy(); }

    void Open() override {
        if (!_overlay.IsTouch())
            _list.SetListViewDefaultSelectCursorAndScroll();
        _list.StartOpenAnimation();
    }
    void Close() override { _list.StartCloseAnimation(); }
    void UpdateWidgets() override { _list.Update(); }
    void LocateObjects(float bottom) override { _list.LocateObject(bottom); }
    void SetEnableControl(bool enabled) override { _list.SetEnableControl(enabled); }
    bool IsAnimation() const override { return _list.IsAnimation(); }

    bool CanConfirm() override { return _list.HasListViewSelectCursor(); }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _list.InputNavigationMove(event);
    }
    void InputNavigationSubmit() override { _list.InputNavigationSubmit(); }

protected:
    CommunityListPage(CommunityMenuMain& menu, MenuOverlay& overlay, std::int32_t title, std::int32_t emptyText)
        : CommunityPage(menu, overlay),
          _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *_context.uiCreator, _context),
          _emptyText(emptyText) {
        _list.GetWindow().SetTitle(GetText(title));
        _list.SetListViewShowSelectCursor(!overlay.IsTouch());
    }

    void ShowRows(std::vector<ROW> rows) { // keeps the scroll position
        _list.SetRows(std::move(rows));
        _list.SetPrevScrollPosition();
        _list.SetListViewRefreshSelectCursor();
        _list.ShowEmptyText(GetText(_emptyText), *_context.uiCreator);
    }
    void ShowBeginning() {
        _list.ScrollTo(0);
        _list.SetListViewDefaultSelectCursorAndScroll();
    }
    void AddButton(std::int32_t index, std::int32_t text, float x) {
        LegacyUIMenuWindow& window = _list.GetWindow();
        window.SetButton(index, LegacyUIMenuWindow::ButtonType::Normal, GetText(text));
        window.SetButtonSize(index, 140);
        window.SetButtonPosition(index, x);
    }
    bool IsPushed(std::int32_t button) const { return _list.GetWindow().GetButton(button).GetPushedFlag(); }
    template <class Popup, class... Arguments>
    void MakePopup(std::unique_ptr<Popup>& popup, const Arguments&... arguments) const { // creates the popup lazily
        if (!popup)
            popup = std::make_unique<Popup>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                            *_context.messageResource, *_context.uiCreator, arguments...);
    }

    LegacyUIListWindow<ROW, CELL> _list;

private:
    const std::int32_t _emptyText;
};

} // namespace game
