/*
 * Connects a page to one list widget: the menu's calls for closing, layout, enabling and input go
 * straight to the list, and a derived page fills it through ShowRows. The first ShowRows on a
 * closed list opens it with an animation, and a later one refreshes it in place. Cursor handling
 * is skipped on touchscreens, where the list shows no selection cursor.
 */
#pragma once

#include "field/FieldContext.h"
#include "menus/guild/BondMenuState.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UICanvasManager.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

// Base class of pages with a list on the left.
template <class ROW, class CELL>
class BondMenuListState : public BondMenuState {
public:
    // cellArguments: additional constructor arguments for the cells of the list.
    template <class... CellArguments>
    BondMenuListState(BondMenuMain& menu, UIBondMenu& menuUI, const CellArguments&... cellArguments)
        : BondMenuState(menu, menuUI),
          _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *GetFieldContext().uiCreator,
                cellArguments...) {
        _list.SetListViewShowSelectCursor(!menuUI.IsTouch());
    }
    ~BondMenuListState() override { _list.Destroy(); }

    void Close() override {
        // The page can be left before it has shown any rows, and then there is no open list to
        // animate.
        if (_list.IsOpen())
            _list.StartCloseAnimation();
    }
    void Update() override { _list.Update(); }
    bool IsAnimation() const override { return _list.IsAnimation(); }
    void LocateObjects(float bottom) override { _list.LocateObject(bottom); }
    // A closed list stays disabled even while the rest of the menu is enabled.
    void SetWidgetsEnabled(bool enabled) override { _list.SetEnableControl(enabled && _list.IsOpen()); }

    // The hints are renewed after the move, so that a page can make them depend on the selected
    // row.
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _list.InputNavigationMove(event);
        ShowHints();
    }
    void OnInputNavigationSubmit() override { _list.InputNavigationSubmit(); }

protected:
    // If the list is already open, it keeps its scroll position and cursor.
    void ShowRows(std::vector<ROW> rows, std::string_view title, std::string_view emptyText) {
        // Read before the list changes, because StartOpenAnimation may change the answer, and the
        // cursor code at the end must still know whether this was a refresh.
        const bool isOpen = _list.IsOpen();
        _list.GetWindow().SetTitle(title);
        _list.SetRows(std::move(rows));
        _list.ShowEmptyText(emptyText, *GetFieldContext().uiCreator);
        if (isOpen)
            _list.SetPrevScrollPosition();
        else
            _list.StartOpenAnimation();
        if (!_menuUI.IsTouch() && isOpen)
            _list.SetListViewRefreshSelectCursor();
        else if (!_menuUI.IsTouch())
            _list.SetListViewDefaultSelectCursorAndScroll();
        ShowHints();
    }
    void ScrollToTop() { // call it after sorting or replacing the rows
        _list.ScrollTo(0);
        if (!_menuUI.IsTouch())
            _list.SetListViewDefaultSelectCursorAndScroll();
        ShowHints();
    }

    LegacyUIListWindow<ROW, CELL> _list;
};

} // namespace game
