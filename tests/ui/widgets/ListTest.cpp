/*
 * Checks scrollable lists and the cursor that moves through them by keys or buttons. A sample menu
 * owns a list and listens to it: the list asks it to fill a cell whenever a row comes into view,
 * and reports touches to it. The tests scroll, tap, drag or move the cursor, and then look at the
 * scroll position, the bound rows, the tapped row or the selected one. A menu must get its scroll
 * area first, then its cells and data, and InitList at the end.
 */
#include "engine/canvas/RectTransform.h"
#include "ui/menuwidgets/UISystemMenuItem.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/list/LegacyUIFreeScrollListBase.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <set>
#include <string>
#include <vector>

namespace game {
namespace {

using engine::Vector2;
using Direction = LegacyUITableView::ScrollDirection;
using Move = LegacyUIMenuInputNavigationMoveEvent::Direction;

// A menu with one list at the centre of the screen.
template <class LIST>
class SampleListMenu : public LegacyUITableViewListener {
public:
    explicit SampleListMenu(engine::RectTransform& parent) : list(parent, "List") { list.SetSize(400, 216); }

    // Cells and rows are counted separately, since a few cells are reused for many rows. The cells
    // are children of the content area, which must therefore exist before.
    void Fill(int cells, Vector2 size, int rows, const LegacyUICreator& uiCreator) {
        list.CreateMenuItems(cells, [&] {
            auto cell = std::make_unique<UISystemMenuItem>(list.GetContentRectTransform(), uiCreator);
            cell->SetSize(size.x, size.y);
            return cell;
        });
        for (int i = 0; i < rows; ++i)
            list.AddData("Row " + std::to_string(i));
    }

    // The first index is that of the reused cell, the second that of the row it has to show now.
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override {
        list.GetItem(showIndex).SetData({allIndex, 0, list.GetData(allIndex)});
        bound.push_back(allIndex);
    }
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override {
        // A release that isn't over a cell finds no item and leaves the last tapped row unchanged.
        if (const UISystemMenuItem* item = list.FindItem(event))
            tapped = item->itemData.allIndex;
    }

    LIST list;
    std::vector<std::int32_t> bound;
    std::int32_t tapped = -1;
};

class Lists : public PanelFixture {
protected:
    using Menu = SampleListMenu<LegacyUIListBase<std::string, UISystemMenuItem>>;

    // The viewport is 216 high and shows three rows of 72. Five cells leave two spare ones for
    // rows that are partly visible while scrolling. The menu is on the heap because the list keeps
    // calling it as its listener, so its address must not change.
    std::unique_ptr<Menu> AddMenu(int rows, Direction direction = Direction::Vertical) {
        auto menu = std::make_unique<Menu>(GetLayer().getTransform());
        menu->list.CreateScrollAreaObject(direction, 400, 72, 400, 216, *menu, creator);
        menu->Fill(5, {400, 72}, rows, creator);
        menu->list.InitList();
        return menu;
    }
    // Returns for each part of the list, except its table, whether it is visible.
    static std::vector<bool> GetShown(const LegacyUIObjectBase& list) {
        std::vector<bool> shown;
        const engine::Transform& transform = list.GetTransform();
        for (int i = 1; i < transform.GetChildCount(); ++i) // the first child is the table
            shown.push_back(transform.GetChild(i).GetObject().IsActive());
        return shown;
    }
    // Takes a place relative to the centre of the 1280 x 720 layout, with y pointing up. At(0,
    // -72) is one row below the centre.
    static Vector2 At(int x, int y) { return ToScreen(640 + x, 360 - y); }

    const LegacyUICreator& creator = main->GetUICreator();
};

TEST_F(Lists, ArrowsAndScrollBarShowHiddenRows) {
    const auto menu = AddMenu(3);
    auto& list = menu->list;
    const auto getShown = [&] {
        list.Update();
        return GetShown(list);
    };
    using Shown = std::vector<bool>; // visibility of the scroll bar, the upper and the lower arrow
    // Three rows fill the viewport exactly, so there is nothing to scroll to.
    EXPECT_EQ(getShown(), (Shown{false, false, false}));
    for (int i = 3; i < 12; ++i)
        list.AddData("Row");
    // Added rows count for the scroll range after the list is initialised again.
    list.InitList();
    EXPECT_EQ(getShown(), (Shown{true, false, true}));
    list.SetScrollPosition(0, 50);
    EXPECT_EQ(getShown(), (Shown{true, true, true}));
    list.SetScrollPositionLast();
    EXPECT_EQ(getShown(), (Shown{true, true, false}));
    list.SetVisibleArrow(false);
    list.SetVisibleScrollbar(false);
    EXPECT_EQ(getShown(), (Shown{false, false, false}));
}

TEST_F(Lists, ScrollBarCanBeDragged) {
    const auto menu = AddMenu(12); // the rows are four times as high as the viewport
    auto& list = menu->list;
    // Gives the list a few frames to follow the input, and returns how far its content has moved
    // up.
    const auto run = [&] {
        for (int i = 0; i < 3; ++i) {
            driver->Frames(1);
            list.Update();
        }
        return list.GetContentRectTransform().GetAnchoredPosition().y;
    };
    run();
    const auto drag = [&](int from, int to) {
        driver->Press(At(212, from));
        run();
        driver->Move(At(212, to));
        const float y = run();
        driver->Release(At(212, to));
        run();
        return y;
    };
    // 12 rows are 864 high, so the content can move by 864 - 216 = 648. The thumb is a quarter of
    // the bar, 54, and can move by 162. Dragging it by 81 is half of that and moves the content by
    // 324.
    EXPECT_NEAR(drag(100, 19), 324, 5) << "half of its way";
    // The thumb is now in the middle of the bar, so this press at its upper end misses it, and the
    // list stays where it was.
    EXPECT_NEAR(drag(100, -60), 324, 5) << "beside the thumb";
    // This one grabs the thumb at its centre and pulls it far beyond the bar, but the content
    // stops at its end.
    EXPECT_EQ(drag(0, -300), 648);
}

TEST_F(Lists, ReportTheTappedRow) {
    const auto menu = AddMenu(20);
    menu->list.SetScrollPosition(0, 72 * 7);
    driver->Frames(1);
    driver->Tap(At(0, 0));
    driver->Frames(2);
    // Rows 7 to 9 are visible, and the middle one is at the centre.
    EXPECT_EQ(menu->tapped, 8);
}

TEST_F(Lists, CanStartAtTheirEnd) {
    const auto menu = AddMenu(20);
    // AddMenu has already bound the first rows, which would hide what the second initialisation
    // does.
    menu->bound.clear();
    menu->list.SetReverseInitPosition(true);
    menu->list.InitList();
    driver->Frames(2);
    // All five cells get the last five rows, although three of them fit into the viewport.
    EXPECT_EQ(menu->bound, (std::vector<std::int32_t>{15, 16, 17, 18, 19}));
    driver->Tap(At(0, -72));
    driver->Frames(2);
    EXPECT_EQ(menu->tapped, 19);
}

TEST_F(Lists, ShowAMessageWhenEmpty) {
    const auto menu = AddMenu(0);
    menu->list.ShowEmptyText("Nothing here", creator);
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("Nothing here"));
    menu->list.AddData("Something");
    // The message follows the data when this is called again: with a row in the list, the same
    // call removes it.
    menu->list.ShowEmptyText("Nothing here", creator);
    driver->Frames(2);
    EXPECT_FALSE(driver->FindText("Nothing here"));
}

TEST_F(Lists, MoveInAndOut) {
    const auto menu = AddMenu(3);
    auto& list = menu->list;
    list.SetPosition(100, 50);
    // Counts the frames until the animation ends. The list's animation is advanced by its own call
    // here, not by Update.
    const auto run = [&] {
        int frames = 0;
        for (; list.IsAnimation(); ++frames) {
            driver->Frames(1);
            list.UpdateAnimation();
        }
        return frames;
    };
    list.StartCloseAnimation();
    EXPECT_EQ(list.GetPosition(), (Vector2{100, 50}));
    // Nine frames are 0.15 s, and the twelve of the opening are 0.2 s.
    EXPECT_NEAR(run(), 9, 1);
    EXPECT_FALSE(list.IsActive());
    list.StartOpenAnimation();
    // The opening starts one list width to the left: 100 - 400 = -300. The height stays the same.
    EXPECT_EQ(list.GetPosition(), (Vector2{-300, 50}));
    driver->Tap(At(100, 50));
    EXPECT_NEAR(run(), 12, 4);
    EXPECT_EQ(list.GetPosition(), (Vector2{100, 50}));
    EXPECT_EQ(menu->tapped, -1) << "it was on its way";
}

TEST_F(Lists, CanScrollInBothDirections) {
    SampleListMenu<LegacyUIFreeScrollListBase<std::string, UISystemMenuItem>> menu(GetLayer().getTransform());
    menu.list.CreateScrollAreaObject(100, 60, 250, 150, menu, creator);
    // The viewport shows 2.5 columns and 2.5 rows, so up to 4 x 4 cells can be partly visible at
    // once. 20 cells are enough for that.
    menu.Fill(20, {100, 60}, 100, creator);
    menu.list.InitList(10, 10, 100);
    menu.list.Update();
    // There are three parts for each direction: the scroll bar, the arrow back, which is hidden at
    // the start, and the arrow forward.
    EXPECT_EQ(GetShown(menu.list), (std::vector<bool>{true, false, true, true, false, true}));
    menu.list.SetScrollPositionLast();
    driver->Frames(2);
    driver->Tap(At(0, 0));
    driver->Frames(2);
    // Scrolling to the end affects the height alone. 10 rows are 600 high, so the content moves by
    // 450. The centre is then at x = 125 and y = 525, which is column 1 of row 8.
    EXPECT_EQ(menu.tapped, 81);
}

class ListCursor : public Lists {
protected:
    void Attach(Menu& menu) {
        menu.list.AttachInputNavigation(cursor);
        cursor.selectCallback = [this](std::int32_t index) { selected = index; };
        // The old row must be deselected before the new one is selected. In the opposite order,
        // the exchange would return the new row and the check would fail.
        cursor.deselectCallback = [this](std::int32_t index) { EXPECT_EQ(index, std::exchange(selected, -1)); };
    }
    // Moves the cursor. Returns the selected row and the first visible one.
    std::pair<int, int> Go(Menu& menu, Move direction, bool pressed = true) {
        using Valid = LegacyUITableViewInputNavigation::OnValidDataCallback;
        const Valid isValid = [this](std::int32_t index) { return headings.count(index) == 0; };
        // Without headings, an empty callback is passed, so the tests also cover moves that need
        // no check of the rows.
        cursor.InputNavigationMove({direction, {}, pressed}, headings.empty() ? Valid() : isValid);
        // The callbacks and the cursor itself must agree after every move, even if it changed
        // nothing.
        EXPECT_EQ(selected, cursor.GetListViewSelectCursorIndex());
        const float y = menu.list.GetContentRectTransform().GetAnchoredPosition().y;
        return {cursor.GetListViewSelectCursorIndex(), static_cast<int>(y) / 72};
    }

    LegacyUITableViewInputNavigation cursor;
    std::int32_t selected = -1;
    std::set<std::int32_t> headings;
};

using Cursor = std::pair<int, int>;

TEST_F(ListCursor, MovesByRowsAndPages) {
    const auto menu = AddMenu(10);
    Attach(*menu);
    // Moving by a page needs a selected row to start from. Moving down selects the first one.
    EXPECT_EQ(Go(*menu, Move::Right), Cursor(-1, 0));
    EXPECT_EQ(Go(*menu, Move::Down), Cursor(0, 0));
    EXPECT_EQ(Go(*menu, Move::Right), Cursor(3, 3));
    EXPECT_EQ(Go(*menu, Move::Right), Cursor(6, 6));
    // A page would lead to row 9, but the list can scroll by just one more row, as 10 - 3 = 7 is
    // the last possible first row. The cursor keeps its place in the viewport and moves by one as
    // well. When the list can't scroll any further, the next step goes to the last row.
    EXPECT_EQ(Go(*menu, Move::Right), Cursor(7, 7));
    EXPECT_EQ(Go(*menu, Move::Right), Cursor(9, 7));
    // A button that is held down stops at the end. Only a new press goes round to the other end.
    EXPECT_EQ(Go(*menu, Move::Down, false), Cursor(9, 7));
    EXPECT_EQ(Go(*menu, Move::Down), Cursor(0, 0));
    EXPECT_EQ(Go(*menu, Move::Up), Cursor(9, 7));
    EXPECT_EQ(Go(*menu, Move::Up), Cursor(8, 7));

    menu->list.SetScrollPosition(0, 72 * 4);
    // A touch moves the cursor too: the next step up starts from row 5.
    cursor.OnPointerUp(5);
    EXPECT_EQ(cursor.GetListViewTop(), 4);
    EXPECT_EQ(Go(*menu, Move::Up), Cursor(4, 4));
}

TEST_F(ListCursor, SkipsHeadings) {
    const auto menu = AddMenu(10);
    Attach(*menu);
    // Rows 0 and 5 can't be selected, so the cursor has to pass over them.
    headings = {0, 5};
    struct Case {
        int from;
        Move direction;
        bool pressed;
        Cursor to;
    };
    // From 4 down, row 5 is skipped and 6 becomes the last visible row. A page from 2 would end on
    // 5 and goes on to 6. Going round from 9 leads to 1, and the list scrolls up to 0, so that the
    // heading is visible too. From 1, a held button can't go up, as there is just a heading above.
    for (const Case& c : {Case{4, Move::Down, true, {6, 4}},
                          {1, Move::Up, false, {1, 0}},
                          {1, Move::Up, true, {9, 7}},
                          {9, Move::Down, true, {1, 0}},
                          {2, Move::Up, true, {1, 0}},
                          {2, Move::Right, true, {6, 4}},
                          {-1, Move::Down, false, {1, 0}}}) {
        // Each case starts from a given row with the list at its top, regardless of where the case
        // before ended.
        cursor.SetListViewSelectCursorByIndex(c.from);
        cursor.SetListViewTop(0);
        cursor.SetListViewSelectCursorScrollPosition();
        EXPECT_EQ(Go(*menu, c.direction, c.pressed), c.to) << c.from;
    }
    for (int i = 0; i < 10; ++i)
        headings.insert(i);
    cursor.SetListViewSelectCursorByIndex(-1);
    // With every row a heading, the search must give up after looking at all of them instead of
    // going round forever.
    EXPECT_EQ(Go(*menu, Move::Down).first, -1) << "there is nothing to go to";
}

TEST_F(ListCursor, MovesSidewaysInHorizontalLists) {
    const auto menu = AddMenu(0, Direction::Horizontal);
    Attach(*menu);
    menu->list.SetData(std::vector<std::string>(5));
    menu->list.InitListHorizontal();
    // A cell is as wide as the viewport, 400, so one is visible at a time and each step scrolls by
    // 400.
    cursor.SetListViewCount(1);
    EXPECT_EQ(Go(*menu, Move::Right).first, 0);
    EXPECT_EQ(Go(*menu, Move::Right).first, 1);
    EXPECT_EQ(menu->list.GetContentRectTransform().GetAnchoredPosition().x, -400);
    // The keys across the direction of the list do nothing here.
    EXPECT_EQ(Go(*menu, Move::Down).first, 1);
    EXPECT_EQ(Go(*menu, Move::Left, false).first, 0);
    EXPECT_EQ(Go(*menu, Move::Left, false).first, 0);
    EXPECT_EQ(Go(*menu, Move::Left).first, 4);
}

// The owner sets the layout of the rows: two small ones side by side alternate with a wide one.
TEST_F(ListCursor, FindsTheNearestRow) {
    const auto menu = AddMenu(9);
    Attach(*menu);
    menu->list.InitListSpecify();
    // With a layout of its own, the list can't derive the height from the rows: three groups of
    // 200 make 600.
    menu->list.SetContentSize(400, 600);
    // Rows 0 and 1 share the first 100 pixels, 2 lies below them over the full width, and the
    // pattern repeats every 200 pixels. Row 8, the last one, reaches from 500 to 600.
    cursor.calcItemBoundsCallback = [](std::int32_t index) {
        const float y = static_cast<float>(index / 3) * 200;
        return index % 3 == 2 ? engine::Rect{0, y + 100, 400, 100}
                              : engine::Rect{static_cast<float>(index % 3) * 200, y, 200, 100};
    };
    const auto go = [&](Move direction, bool pressed = true) {
        cursor.InputNavigationMoveSpecify({direction, {}, pressed});
        return cursor.GetListViewSelectCursorIndex();
    };
    EXPECT_EQ(go(Move::Down), 0) << "there was none";
    EXPECT_EQ(go(Move::Right), 1);
    EXPECT_EQ(go(Move::Down), 2);
    // Rows 3 and 4 are equally near below the wide one, and the first of them is taken. The same
    // happens on the way up from 2 to 0.
    EXPECT_EQ(go(Move::Down), 3);
    // Row 3 ends at 300 and the viewport is 216 high, so the content moves by 300 - 216 = 84.
    EXPECT_EQ(menu->list.GetContentRectTransform().GetAnchoredPosition().y, 84) << "no further than it has to";
    EXPECT_EQ(go(Move::Up), 2);
    EXPECT_EQ(go(Move::Up), 0);
    EXPECT_EQ(go(Move::Up, false), 0);
    // As in plain lists, a new press goes round from the first row to the last and back, while a
    // held button stays.
    EXPECT_EQ(go(Move::Up), 8);
    EXPECT_EQ(go(Move::Down), 0);
}

} // namespace
} // namespace game
