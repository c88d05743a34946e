#pragma once

#include "ui/widgets/list/LegacyUIListFrame.h"
#include "ui/widgets/list/LegacyUITableView.h"
#include "ui/widgets/list/LegacyUITableViewInputNavigation.h"

namespace game {

// A list whose owner keeps the data and the cells itself. See LegacyUIListBase for one that keeps them.
class LegacyUISimpleListBase : public LegacyUIListFrame {
public:
    using LegacyUIListFrame::LegacyUIListFrame;

    // The listener fills the cells. Do this first.
    void CreateScrollAreaObject(LegacyUITableView::ScrollDirection direction, std::int32_t itemWidth,
                                std::int32_t itemHeight, float areaWidth, float areaHeight,
                                LegacyUITableViewListener& listener, const LegacyUICreator& uiCreator);
    void Destroy() override;
    void AddScrollItem(std::unique_ptr<LegacyUITableViewItemBase> cell) { GetTable().AddItem(std::move(cell)); }
    void ClearMenuItem() { GetTable().ClearItems(); }

    // Whenever the data has changed. Of InitListSpecify the owner places the cells, and sets the content's size.
    void InitList(std::int32_t column, std::int32_t row, std::int32_t dataNum);
    void InitListSpecify(std::int32_t dataNum);
    void SetReverseInitPosition(bool reverse) { isReverseInitPostion = reverse; } // InitList then shows the end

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
