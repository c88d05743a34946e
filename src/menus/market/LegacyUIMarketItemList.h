#pragma once

#include "menus/market/LegacyUIExhibitSlotButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <cstdint>

namespace game {

struct BazarSearchItemEvent;
struct FieldContext;

class LegacyUIMarketItemButton final : public LegacyUIExhibitSlotButton {
public:
    static constexpr std::int32_t ScrollAreaHeight = 448;

    using LegacyUIExhibitSlotButton::LegacyUIExhibitSlotButton;
};

// The window with a page of the search results. Sorting and paging are done by the server.
class LegacyUIMarketItemList final : public LegacyUIListWindow<UIExhibitItemData, LegacyUIMarketItemButton> {
public:
    static constexpr std::int32_t PageCapacity = 10;

    explicit LegacyUIMarketItemList(const FieldContext& context);

    void UpdateItemList(const BazarSearchItemEvent& found, std::int32_t page); // page: starting at 0
    bool GetSortButtonPushedFlag() const { return GetWindow().GetButton(0).GetPushedFlag(); }
    void StartOpenAnimation();
    void SetEnableControl(bool enabled);

    LegacyUIPresentBoxPageControl pageControl;

private:
    const FieldContext& _context;
};

} // namespace game
