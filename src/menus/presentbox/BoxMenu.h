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

// A box in which things wait until the player takes them: one, or all of a page. A menu for one of the boxes derives
// from this class and talks with the server. RequestPage has to ask for a page, and ShowPage takes it when it has come.
// SendReceive has to ask for the chosen things, and EndReceiving ends that, whatever the server has answered:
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
        std::int32_t startIndex, endIndex; // endIndex is the last one's
        SortItemPresentBoxParameter sort;
    };

    BoxMenu();

    void Start(const FieldContext& fieldContext, InputControlType control);
    void LoadPage(std::int32_t page, bool keepsPlace = false); // keepsPlace: doesn't scroll, as little has changed
    // `count` is the number of things on all pages together.
    void ShowPage(std::vector<Row> rows, std::int32_t count, std::string_view countText);
    std::vector<Row>& GetUseItems() { return _useItems; } // failure: why not everything was received; empty if it was
    void EndReceiving(std::string_view failure = {});     // says why it ended before all was there

    virtual std::int32_t GetTitle() const = 0; // number of the title among the present box's messages
    virtual std::string GetAlertTitle() const { return {}; }
    virtual void Begin() { LoadPage(1); } // once the widgets are there
    virtual void RequestPage(const Page& page) = 0;
    virtual void SendReceive() = 0;
    virtual bool CanReceive(const Row& /*row*/) const { return true; } // false for what the server would refuse
    virtual bool CanFilter() const { return true; }
    // Whether the popup adds up equal items that are received together.
    virtual bool AddsUpItems() const { return false; }
    virtual void CreateFilterText(LegacyUISortFilterItem& popup) const;

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void StartCloseAnimation() override;

    const std::string& GetText(std::int32_t number) const; // from the present box's messages
    MenuOverlay& GetOverlay() { return *_overlay; }

    PresentBoxSortType _sortType{};
    std::vector<SortFilterTypeData> _filterList;

private:
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    bool IsAnimation() const override;

    void TurnPage(std::int32_t page); // does nothing for 0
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
