/*
 * Scrolls tables that have few cells for many rows, and checks that the cells are loaded with the
 * right rows at the right places. The fixture is the table's owner: it creates the cells, hands
 * them over and keeps plain pointers to them. Through `UpdateItem` the table asks it to load a
 * row, which it notes in the cell's tag and in `bound`. Tests move the content by code or with a
 * pointer, run frames so that the table can react, then compare tags, places, loads and the touch
 * events in `heard`.
 */
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "platform/input/PressListener.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/list/LegacyUIFreeScrollTableView.h"
#include "ui/widgets/list/LegacyUITableView.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <algorithm>
#include <string>
#include <vector>

namespace game {
namespace {

using engine::ScrollMovement;
using engine::Vector2;
using Direction = LegacyUITableView::ScrollDirection;
using Order = LegacyUIFreeScrollTableView::LayoutOrder;

// The owner of a table at the centre of the screen. Records its events.
class TableViews : public PanelFixture, public LegacyUITableViewListener, public UITableViewLongPressListener {
protected:
    // `showIndex` picks one of the cells in the order in which they were added, and `allIndex` is
    // the row that it shows from now on.
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override {
        cells[static_cast<std::size_t>(showIndex)]->tag = allIndex;
        bound.push_back(allIndex);
        if (!heights.empty())
            Place(showIndex, allIndex);
    }
    void OnPointerDown(const engine::PointerEvent&, std::int32_t viewIndex) override { Receive("down", viewIndex); }
    void OnPointerUp(const engine::PointerEvent&, std::int32_t viewIndex) override { Receive("up", viewIndex); }
    void OnLongPress(const engine::PointerEvent&, std::int32_t viewIndex) override { Receive("long", viewIndex); }
    void Receive(const std::string& what, std::int32_t viewIndex) { heard += what + std::to_string(viewIndex) + ' '; }

    void Fill(LegacyUITableViewBase& table, Vector2 view, int itemWidth, int itemHeight, int cellCount) {
        table.GetTransform().SetParent(&GetLayer().getTransform(), false);
        table.SetItemSize(itemWidth, itemHeight);
        table.SetSize(view.x, view.y);
        table.SetTableViewListener(*this);
        for (int i = 0; i < cellCount; ++i) {
            auto cell = std::make_unique<LegacyUITableViewItemBase>(table.GetContentRectTransform());
            cell->SetSize(static_cast<float>(itemWidth), static_cast<float>(itemHeight));
            cells.push_back(cell.get());
            table.AddItem(std::move(cell));
        }
    }
    LegacyUITableView& AddTable(Direction direction, Vector2 view, int itemWidth, int itemHeight, int cellCount) {
        auto& table = *creator.CreateTableView().GetComponent<LegacyUITableView>();
        table.SetScrollDirection(direction);
        Fill(table, view, itemWidth, itemHeight, cellCount);
        return table;
    }
    LegacyUITableView& AddList(int rows) {
        LegacyUITableView& table = AddTable(Direction::Vertical, {400, 216}, 400, 72, 5);
        table.Init(1, rows);
        // A cell's tag has to be right before its first `UpdateItem` too: cell i starts with row
        // i.
        Fill();
        driver->Frames(2);
        bound.clear();
        return table;
    }
    void Fill() {
        for (std::size_t i = 0; i < cells.size(); ++i)
            cells[i]->tag = static_cast<std::int32_t>(i);
    }
    // Resizes the cell `showIndex` for a row, and positions it after the rows before, according to `heights`.
    void Place(std::int32_t showIndex, std::int32_t row) {
        float y = 0;
        for (std::int32_t i = 0; i < row; ++i)
            y += heights[static_cast<std::size_t>(i)];
        const float height = heights[static_cast<std::size_t>(row)];
        cells[static_cast<std::size_t>(showIndex)]->SetSize(400, height);
        cells[static_cast<std::size_t>(showIndex)]->SetPosition(200, y + height / 2);
    }
    std::vector<std::int32_t> GetShown() const {
        std::vector<std::int32_t> shown;
        // A cell that isn't in use keeps its last tag, so only active ones count.
        for (const LegacyUITableViewItemBase* cell : cells)
            if (cell->IsActive())
                shown.push_back(cell->tag);
        std::sort(shown.begin(), shown.end());
        return shown;
    }
    // Returns the row at a point of the content, or -1.
    std::int32_t GetRowAt(Vector2 point) const {
        for (const LegacyUITableViewItemBase* cell : cells) {
            // Points count y downwards from the top of the content and cell positions count it
            // upwards, hence the sign. The edges of a cell don't belong to it: with rows of 72, y
            // = 72 lies in neither row 0 nor row 1.
            const Vector2 away = Vector2{point.x, -point.y} - cell->GetPosition(), size = cell->GetSize();
            if (cell->IsActive() && std::abs(away.x) < size.x / 2 && std::abs(away.y) < size.y / 2)
                return cell->tag;
        }
        return -1;
    }

    static Vector2 At(float y) { return ToScreen(640, static_cast<std::int32_t>(y)); }
    // Moves in eight steps with a frame after each, and leaves the pointer pressed, so the caller
    // can look at the running drag and has to release it.
    void Drag(float from, float to) {
        driver->Press(At(from));
        driver->Frames(1);
        for (int i = 1; i <= 8; ++i) {
            driver->Move(At(from + (to - from) * static_cast<float>(i) / 8));
            driver->Frames(1);
        }
    }

    const LegacyUICreator& creator = main->GetUICreator();
    std::vector<LegacyUITableViewItemBase*> cells;
    std::vector<std::int32_t> bound;
    std::vector<float> heights;
    std::string heard;
};

TEST_F(TableViews, CellsAreReusedForTheNextRows) {
    LegacyUITableView& table = AddList(10);
    EXPECT_EQ(GetShown(), (std::vector<std::int32_t>{0, 1, 2, 3, 4}));
    // 504 is the end: ten rows of 72 less the viewport of 216. The five cells take rows 5 to 9
    // there. On the way back they are loaded from 4 down to 0, as `bound` keeps the order of the
    // calls.
    table.SetScrollPosition(0, 504);
    driver->Frames(1);
    EXPECT_EQ(bound, (std::vector<std::int32_t>{5, 6, 7, 8, 9}));
    table.SetScrollPosition(0, 0);
    driver->Frames(1);
    EXPECT_EQ(bound, (std::vector<std::int32_t>{5, 6, 7, 8, 9, 4, 3, 2, 1, 0}));

    // Row 6 starts at 432, which is also the furthest offset for nine rows (648 - 216), so the
    // position still exists after the second `Init`.
    table.SetScrollPositionByDataIndex(6);
    driver->Frames(1);
    table.Init(1, 9);
    Fill();
    table.SetPrevScrollPosition();
    driver->Frames(1);
    EXPECT_EQ(GetRowAt({200, 6 * 72 + 36}), 6);
    table.Init(1, 2);
    table.SetScrollPositionByDataIndex(1);
    EXPECT_EQ(table.GetContentRectTransform().GetAnchoredPosition(), Vector2());
    EXPECT_EQ(std::count_if(cells.begin(), cells.end(), [](const auto* cell) { return cell->IsActive(); }), 2);
    table.ClearItems();
    driver->Frames(1);
    EXPECT_EQ(table.GetContentRectTransform().GetChildCount(), 0);
}

TEST_F(TableViews, CoveredTableCancelsTheTouch) {
    LegacyUITableView& table = AddList(20);
    PressListener cover(PressListener::Kind::Cover);
    // The first pass holds the touch still, the second is in the middle of a drag. The cover must
    // end both: later moves don't scroll, and the release reports no `up`, so each pass adds just
    // one `down0 `.
    for (const float way : {0.f, -80.f}) {
        Drag(360, 360 + way);
        cover.Open();
        driver->Frames(1);
        table.StopMovement();
        const Vector2 place = table.GetScrollPosition();
        driver->Move(At(260));
        driver->Frames(1);
        driver->Release(At(260));
        driver->Frames(1);
        EXPECT_EQ(table.GetScrollPosition(), place);
        cover.Close();
    }
    EXPECT_EQ(heard, "down0 down0 ");
}

TEST_F(TableViews, TouchThatStartedElsewhereIsIgnored) {
    AddList(20);
    // A press from before the pause is reported, but its release isn't. A press during the pause
    // isn't reported at all, nor is its release after it. The last press shows that nothing stays
    // blocked.
    for (const bool isHeldBefore : {true, false}) { // it lifts after the pause
        if (!isHeldBefore)
            PressListener::Rest();
        driver->Press(At(360));
        driver->Frames(1);
        if (isHeldBefore)
            PressListener::Rest();
        driver->Frames(60);
        driver->Release(At(360));
        driver->Frames(1);
        EXPECT_EQ(heard, isHeldBefore ? "down0 " : "");
        heard.clear();
    }
    driver->Press(At(360));
    driver->Frames(1);
    driver->Release(At(360));
    driver->Frames(1);
    EXPECT_EQ(heard, "down0 up0 ");
}

TEST_F(TableViews, ListCanStartAtTheEnd) {
    LegacyUITableView& table = AddList(10);
    // The table is told that its cells start at row 5, so at the end of the list it takes 5 to 9
    // as present and loads nothing. At 300 the viewport begins inside row 4 (288 to 360), the only
    // row that is missing then.
    table.SetViewIndex(5);
    table.LocateScrollItems();
    table.SetScrollPosition(0, 504);
    driver->Frames(1);
    EXPECT_TRUE(bound.empty());
    table.SetScrollPosition(0, 300);
    driver->Frames(1);
    EXPECT_EQ(bound, std::vector<std::int32_t>{4});
}

TEST_F(TableViews, LongListsLoadOnlyVisibleRows) {
    LegacyUITableView& table = AddList(100'000);
    // Far jumps in both directions. Walking through the rows between would load thousands, but
    // fewer than ten loads are allowed for the five cells.
    for (const std::int32_t row : {99'999, 50'000, 3, 70'001, 0}) {
        bound.clear();
        table.SetScrollPositionByDataIndex(row);
        driver->Frames(1);
        EXPECT_LT(bound.size(), 2 * cells.size()) << row;
        EXPECT_EQ(GetRowAt({200, static_cast<float>(row) * 72 + 36}), row);
    }
}

// Wherever a table is scrolled to, each position in its viewport shows the right row.
TEST_F(TableViews, EachPositionShowsTheRightRow) {
    struct Case {
        Direction direction;
        int columns, rows, cellCount;
    };
    const auto scroll = [&](LegacyUITableViewBase& table, auto moveTo, auto getRow, Vector2 most) {
        // Small steps and long jumps, to both ends and back. Offsets are rounded to whole numbers,
        // so the samples, which start half a unit further and advance by 29, don't fall on the
        // edge between two cells.
        for (const float part : {0.f, 0.01f, 0.2f, 0.23f, 0.9f, 1.f, 0.97f, 0.4f, 0.39f, 0.1f, 0.f}) {
            const Vector2 offset{std::round(most.x * part), std::round(most.y * part)};
            moveTo(-offset.x, offset.y);
            driver->Frames(1);
            for (float x = offset.x + 0.5f; x < offset.x + table.GetSize().x; x += 29)
                for (float y = offset.y + 0.5f; y < offset.y + table.GetSize().y; y += 29)
                    ASSERT_EQ(GetRowAt({x, y}), getRow(static_cast<int>(x) / 100, static_cast<int>(y) / 60))
                        << x << ' ' << y;
        }
    };
    for (const Case& c : {Case{Direction::Vertical, 1, 40, 5}, Case{Direction::Vertical, 3, 20, 15},
                          Case{Direction::Horizontal, 30, 2, 10}, Case{Direction::Both, 4, 20, 20}}) {
        const bool across = c.direction == Direction::Horizontal;
        const Vector2 view{across ? 300.f : std::min(c.columns, 3) * 100.f, across ? 120.f : 200.f};
        LegacyUITableView& table = AddTable(c.direction, view, 100, 60, c.cellCount);
        table.Init(c.columns, c.rows);
        Fill();
        // Horizontal tables count down each column first: column 2, row 1 of two rows is 1 + 2 * 2
        // = 5. The others count along each row: column 1, row 4 of three columns is 1 + 4 * 3 =
        // 13.
        scroll(
            table, [&](float x, float y) { table.SetScrollPosition(x, y); },
            [&](int column, int row) { return across ? row + column * c.rows : column + row * c.columns; },
            table.GetContentSize() - view);
        // The cells go away with their table, and `showIndex` of the next table has to count from
        // the start of `cells` again.
        cells.clear();
        table.GetObject().DestroyImmediate();
    }
    for (const Order order : {Order::Column, Order::Row}) {
        auto& table = *creator.CreateFreeScrollTableView().GetComponent<LegacyUIFreeScrollTableView>();
        Fill(table, {250, 200}, 100, 60, 27); // seven cells more than the table needs
        // `Order::Row` numbers run down a column of 17 first, so column 2, row 3 is 37.
        // `Order::Column` numbers run along a row of 12, which gives 38.
        table.SetLayoutOrder(order);
        table.Init(12, 17);
        scroll(
            table, [&](float x, float y) { table.SetScrollPosition(x, y); },
            [&](int column, int row) { return order == Order::Row ? row + column * 17 : column + row * 12; },
            table.GetContentSize() - table.GetSize());
        cells.clear();
        table.Destroy();
    }
}

TEST_F(TableViews, FreelyScrolledTableLoadsOnlyNewCells) {
    auto& table = *creator.CreateFreeScrollTableView().GetComponent<LegacyUIFreeScrollTableView>();
    Fill(table, {250, 250}, 100, 100, 16);
    table.Init(10, 10);
    driver->Frames(1);
    bound.clear();
    // The 16 cells cover 4 x 4. A step of one column and one row keeps 3 x 3 of them, so 16 - 9 =
    // 7 are loaded.
    table.SetScrollPosition(-100, 100);
    driver->Frames(2);
    EXPECT_EQ(bound.size(), 7u);
    bound.clear();
    table.Init(3, 3, 7);
    EXPECT_EQ(bound, (std::vector<std::int32_t>{0, 1, 2, 3, 4, 5, 6, 7, 8}));
}

TEST_F(TableViews, CarouselScrollsEndlessly) {
    LegacyUITableView& table = AddTable(Direction::Horizontal, {100, 80}, 100, 80, 2);
    table.SetMovementType(ScrollMovement::Unrestricted);
    table.SetInertiaEnabled(false);
    table.Init(3, 1);
    Fill();
    const auto scrollTo = [&](float offset) {
        bound.clear();
        table.SetScrollPosition(-offset, 0);
        driver->Frames(1);
        return bound;
    };
    // Positions wrap modulo 3. Offset 210 touches positions 2 and 3, which are rows 2 and 0. 310
    // touches 3 and 4, of which only 4, row 1, is new. -110 touches -2 and -1, which are rows 1
    // and 2.
    EXPECT_EQ(scrollTo(210), (std::vector<std::int32_t>{2, 0}));
    EXPECT_EQ(scrollTo(310), (std::vector<std::int32_t>{1}));
    EXPECT_EQ(scrollTo(-110), (std::vector<std::int32_t>{0, 2, 1})); // doesn't load the two rows that it scrolls past
    EXPECT_EQ(GetRowAt({-105, 40}), 1);
    EXPECT_EQ(GetRowAt({-50, 40}), 2);
}

TEST_F(TableViews, RowsMayHaveDifferentHeights) {
    float length = 0;
    // Six rows of 150 and 34 of 40 make 2260, where the uniform item height would give 1600, so
    // the content size is set by hand below. Filling `heights` also makes `UpdateItem` place the
    // cells.
    for (int i = 0; i < 40; ++i)
        length += heights.emplace_back(i % 7 == 3 ? 150.f : 40.f);
    LegacyUITableView& table = AddTable(Direction::Vertical, {400, 200}, 400, 40, 8);
    table.Init(40);
    table.SetContentSize(400, length);
    for (std::int32_t i = 0; i < 8; ++i)
        UpdateItem(i, i);
    const auto check = [&](float offset) {
        table.SetScrollPosition(0, offset);
        driver->Frames(1);
        float y = 0;
        for (std::size_t i = 0; i < heights.size(); y += heights[i++])
            if (y + heights[i] > offset && y < offset + 200) {
                EXPECT_EQ(GetRowAt({200, y + heights[i] / 2}), static_cast<std::int32_t>(i)) << offset;
            }
    };
    for (float offset = 0; offset < length - 200; offset += 13)
        check(offset);
    for (float offset = length - 200; offset >= 0; offset -= 17)
        check(offset);
}

TEST_F(TableViews, DistinguishesTapsFromDrags) {
    LegacyUITableView& table = AddList(20);
    table.SetMovementType(ScrollMovement::Clamped);
    table.SetInertiaEnabled(false);
    const auto take = [&] {
        driver->Frames(2);
        return std::exchange(heard, {});
    };
    driver->Tap(At(300));
    EXPECT_EQ(take(), "down0 up0 ");
    driver->Tap(At(500));
    EXPECT_EQ(take(), "") << "beside the table";

    // A list at its start can't follow a finger that moves down, so the gesture still ends like a
    // tap, with `up`.
    Drag(300, 400);
    driver->Release(At(400));
    EXPECT_EQ(take(), "down0 up0 ") << "it was at its end already";
    Drag(440, 260);
    EXPECT_TRUE(table.isDragging);
    // 215 is just inside the lower edge of the viewport. The five cells began with rows 0 to 4, so
    // a higher row there proves that they are reused during the drag, before the release.
    EXPECT_GT(GetRowAt({200, table.GetContentRectTransform().GetAnchoredPosition().y + 215}), 4);
    driver->Release(At(260));
    EXPECT_EQ(take(), "down0 ");

    table.SetDragEndSendPointerUpCallback(true);
    Drag(300, 460);
    driver->Release(At(460));
    EXPECT_EQ(take().substr(6), "up0 ");

    table.SetEnableControl(false);
    driver->Tap(At(300));
    EXPECT_EQ(take(), "");
}

TEST_F(TableViews, LongPressIsReportedOnce) {
    LegacyUITableView& table = AddList(20);
    const auto hold = [&](int frames) {
        heard.clear();
        driver->Press(At(300));
        driver->Frames(frames);
    };
    hold(40);
    driver->Release(At(300));
    driver->Frames(2);
    EXPECT_EQ(heard, "down0 up0 ") << "nobody wants long presses";

    table.SetLongPressListener(this);
    // 25 frames are too short for a long press and 65 are enough. Once it's reported, the release
    // stays silent, so one touch doesn't act as both.
    hold(25);
    EXPECT_EQ(heard, "down0 ");
    driver->Frames(40);
    EXPECT_EQ(heard, "down0 long0 ");
    driver->Release(At(300));
    driver->Frames(2);
    EXPECT_EQ(heard, "down0 long0 ");

    hold(5);
    table.GetObject().SetActive(false); // hidden, for example by a menu that the press has opened
    driver->Release(At(300));
    driver->Frames(2);
    table.GetObject().SetActive(true);
    driver->Frames(60);
    EXPECT_EQ(heard, "down0 ");
}

} // namespace
} // namespace game
