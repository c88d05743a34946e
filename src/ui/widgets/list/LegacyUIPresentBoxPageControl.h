#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>

namespace game {

// Arrows at the lower edge of a list that is shown page by page, and between them the number of the page. It turns
// nothing by itself: its owner asks once a frame which arrow was pushed, and tells it the page that the list then
// shows.
class LegacyUIPresentBoxPageControl {
public:
    struct Layout {
        float x = 0, y = 34;            // from the middle of the lower edge
        float width = 400;              // between the outer arrows
        bool visibleSinglePage = false; // the number is there although there is only one page
    };

    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUIPresentBoxPageControl(parent, Layout(), uiCreator) {}
    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const Layout& layout,
                                  const LegacyUICreator& uiCreator);

    // First the pages, and then the one that is shown, from 1 on.
    void SetPages(std::int32_t pages);
    std::int32_t GetPages() const { return _pages; }
    void SetCurrentPage(std::int32_t page);
    std::int32_t GetCurrentPage() const { return _currentPage; }

    bool GetTopPagePushedFlag() const { return _buttons[Top].GetPushedFlag(); }
    bool GetPrevPagePushedFlag() const { return _buttons[Prev].GetPushedFlag(); }
    bool GetNextPagePushedFlag() const { return _buttons[Next].GetPushedFlag(); }
    bool GetLastPagePushedFlag() const { return _buttons[Last].GetPushedFlag(); }
    std::int32_t GetPushedPage() const; // the page that an arrow leads to; 0 when none was pushed
    std::int32_t GetPushedStep() const; // instead, where the outer arrows turn ten pages
    // So many pages further. From the last page it goes on with the first, and the other way round.
    static std::int32_t TurnPage(std::int32_t page, std::int32_t pages, std::int32_t step);
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled) { SetEnableControl(enabled); }

private:
    enum Button { Top, Prev, Next, Last };

    std::int32_t _pages = 0;
    std::int32_t _currentPage = 0;
    bool _visibleSinglePage;
    std::array<LegacyUIRawImageButton, 4> _buttons;
    std::array<engine::Ref<CustomText>, 3> _texts; // the page, a slash, and how many there are
};

} // namespace game
