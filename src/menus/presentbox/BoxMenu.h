#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/presentbox/LegacyUIPresentBoxItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class LegacyUISortFilterItem;
enum class InputControlType;
enum class SortItemPresentBoxParameter;

// Base class of menus for a box that keeps items until the player receives them, one at a time or a whole page. A
// derived class communicates with the server: RequestPage must request a page, whose response goes to ShowPage.
// SendReceive must request the chosen items, and EndReceiving ends that, whatever the response:
//
//     void RequestPage(const Page& page) override { Send(page.startIndex, page.endIndex); }
//     void OnRecvPage(const PageEvent& event) { ShowPage(MakeRows(event), event.count, event.count); }
//     void SendReceive() override { Send(GetUseItems()); }
//     void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent&) { EndReceiving(); }
class BoxMenu : public SidePanelMenu, public MenuEventReceiver {
public:
    ~BoxMenu() override;

protected:
    using Row = UIPresentBoxItemData;
    struct Page {
        std::int32_t startIndex, endIndex; // endIndex is inclusive
        SortItemPresentBoxParameter sort;
    };

    BoxMenu();

    void Start(const FieldContext& fieldContext, InputControlType control);
    void LoadPage(std::int32_t page, bool keepsPlace = false); // keepsPlace: keeps the scroll position
    // `count`: the number of items on all pages.
    void ShowPage(std::vector<Row> rows, std::int32_t count, std::string_view countText);
    std::vector<Row>& GetUseItems() { return _useItems; }
    void EndReceiving(std::string_view failure = {}); // failure: the reason if not everything was received

    virtual std::int32_t GetTitle() const = 0; // message ID of the title, in presentBoxMessage
    virtual std::string GetAlertTitle() const { return {}; }
    virtual void Begin() { LoadPage(1); } // called once the widgets exist
    virtual void RequestPage(const Page& page) = 0;
    virtual void SendReceive() = 0;
    virtual bool CanReceive(const Row& /*row*/) const { return true; } // false if the server would refuse the item
    virtual bool CanFilter() const { return true; }
    // Returns whether the confirmation dialog adds up equal items.
    virtual bool AddsUpItems() const { return false; }
    virtual void CreateFilterText(LegacyUISortFilterItem& popup) const;

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void StartCloseAnimation() override;

    const std::string& GetText(std::int32_t number) const; // returns one of the present box's messages
    MenuOverlay& GetOverlay() { return *_overlay; }

    PresentBoxSortType _sortType{};
    std::vector<SortFilterTypeData> _filterList;

private:
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    bool IsAnimation() const override;

    void TurnPage(std::int32_t page); // `page` is a page number from 1 on; 0: no page was selected
    void SelectItem(const Row& row);
    void SelectTakeAll();
    void AskToReceive(std::vector<Row> rows);
    void OpenFilter();
    void OpenSort();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIListWindow<Row, LegacyUIPresentBoxItem>> _list;
    std::unique_ptr<LegacyUIPresentBoxPageControl> _pageControl;
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup;     // created on first use
    std::unique_ptr<LegacyUISortFilterPresentBox> _sortPopup; // created on first use
    std::int32_t _page = 1;
    bool _keepsPlace = false;
    std::vector<Row> _useItems;
};

} // namespace game
