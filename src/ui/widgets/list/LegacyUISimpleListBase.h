#pragma once

#include "ui/widgets/list/LegacyUIListFrame.h"
#include "ui/widgets/list/LegacyUITableView.h"
#include "ui/widgets/list/LegacyUITableViewInputNavigation.h"

namespace game {

// A list whose owner stores the data and the cells. LegacyUIListBase stores both itself.
class LegacyUISimpleListBase : public LegacyUIListFrame {
public:
    using LegacyUIListFrame::LegacyUIListFrame;

    // Creates the table. Call this before all other functions. `listener` fills the cells.
    void CreateScrollAreaObject(LegacyUITableView::ScrollDirection direction, std::int32_t itemWidth,
                                std::int32_t itemHeight, float areaWidth, float areaHeight,
                                LegacyUITableViewListener& listener, const LegacyUICreator& uiCreator);
    void Destroy() override;
    void AddScrollItem(std::unique_ptr<LegacyUITableViewItemBase> cell) { GetTable().AddItem(std::move(cell)); }
    void ClearMenuItem() { GetTable().ClearItems(); }

    // Functions to call after the data has changed. With InitListSpecify, the owner positions the cells and sets the
    // size of the content.
    void InitList(std::int32_t column, std::int32_t row, std::int32_t dataNum);
    void InitListSpecify(std::int32_t dataNum);
    void SetReverseInitPosition(bool reverse) { isReverseInitPostion = reverse; } // whether InitList scrolls to the end

    void SetScrollPosition(float x, float y) { GetTable().SetScrollPosition(x, y); }
    void SetScrollNormalizedPosition(engine::Vector2 position) { GetTable().SetScrollNormalizedPosition(position); }
    void SetScrollPositionByDataIndex(std::int32_t index) { GetTable().SetScrollPositionByDataIndex(index); }
    void SetScrollPositionLast();
    void SetPadding(float x, float y) { GetTable().SetPadding(x, y); }
    void AttachInputNavigation(LegacyUITableViewInputNavigation& navigation) { navigation.Attach(GetTable()); }

private:
    LegacyUITableView& GetTable() const { return static_cast<LegacyUITableView&>(*_scrollArea); }
    void InitScrollObjects(std::int32_t dataNum);

    LegacyUITableViewListener* _listener = nullptr;
    bool isReverseInitPostion = false;
};

} // namespace game
