#pragma once

#include "menus/MenuOverlay.h"
#include "menus/growth/LegacyUIGrowthItem.h"
#include "menus/growth/UIGrowthInformation.h"
#include "menus/status/StatusSubMenu.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/window/UIMoneyHeader.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class InputControlType;
enum class TradeType;

// Base class of the rune and mount menus. Their pages have a list, and a panel with details of the selected row. An
// action on a row first shows a prompt with its price, and is then sent to the server. After the response, the list is
// rebuilt. The status menu opens such a menu, updates it once per frame, and forwards server events.
//
// Source files: GrowthMenu.cpp, GrowthMenuNavigation.cpp (keyboard and gamepad).
class GrowthMenu : public StatusSubMenu {
protected:
    using Row = UIGrowthItemData;

    // The messages and layout of a menu.
    struct Design {
        const Message FieldMessageResource::*messages;
        std::int32_t levelText;
        UIGrowthRowLayout row;
        UIGrowthInformation::Texts texts;
        UIGrowthInformation::Layout information;
    };

    explicit GrowthMenu(const Design& design);
    ~GrowthMenu() override;

    // The tags of the pages must be positive. The first page opens initially.
    void Start(const FieldContext& fieldContext, InputControlType control, std::vector<SideMenuButtonData> pages);

    virtual void ShowPage(std::int32_t page) = 0; // builds the list of this page
    virtual void ShowRow(const Row* row) = 0;     // shows the row's details in the panel; null if there is no row
    virtual void OnPushedRow(const Row& row) = 0; // the row's button was pressed
    virtual void OnPushedHelp(const Row& /*row*/) {}
    // Called once per frame while the menu is idle. Returns true if the page has changed.
    virtual bool UpdatePage() { return false; }
    virtual std::vector<SideMenuButtonData> MakeSubMenu() const { return {}; } // for keyboard and gamepad
    virtual void OnPushedSubMenu(std::int32_t /*type*/) {}

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() final;
    void OnPushedButton(std::int32_t tag) final;
    void OnPoppedLevel() final;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    const std::string& GetText(std::int32_t number) const; // from the menu's own messages
    LegacyUIListWindow<Row, LegacyUIGrowthItem>& GetList() const { return *_uiList; }
    UIGrowthInformation& GetInformation() const { return *_uiInfo; }
    std::int32_t GetPage() const { return _page; }
    bool IsTouch() const { return _isTouch; }

    // Keeps the row with the same tag selected. If it no longer exists, the first row is selected.
    void SetRows(std::vector<Row> rows, const std::string& emptyText);
    void ForgetSelection() { _selectedTag = 0; }
    void SelectRow(std::int32_t tag) { _uiList->Select(FindRow(tag)); }
    void OpenInnerPage(std::int32_t page); // opened from the selected row instead of the side panel
    void CloseInnerPage();                 // returns to the page and row from which it was opened
    // Shows the row's skills or its costs, as last chosen with the panel's button. The choice also applies to the next
    // rows.
    void ShowSkillsOrMaterials();
    void ShowOnly(UIGrowthInformation::Page page);

    // Dialogs
    MenuOverlay& GetOverlay() { return *_overlay; }
    // Shows a message. When the player closes it, the page is refreshed.
    void ShowMessage(std::string_view title, std::string_view text, MenuDialog::Answer read = nullptr);
    void AskForCost(std::string_view title, std::string_view text, TradeType type, const UINpcShopItemData& cost,
                    std::function<void()> send);

    bool EndConnection(); // false if there was no pending request
    // Returns the unique ID of an item of this type in the inventory, or 0 for none.
    std::int64_t GetUniqueId(std::int32_t itemId) const;

private:
    // The player's possessions that the menu shows. When they change, the page is rebuilt.
    struct Possessions {
        bool operator==(const Possessions&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0, gem = 0, kariGold = 0;
    };

    Possessions GetPossessions() const;
    std::int32_t FindRow(std::int32_t tag) const;
    void OnSelected(const Row* row, bool isTapped);
    void SelectPage(std::int32_t page); // scrolls to the first row
    void OpenPage(std::int32_t page);
    void OnPushedChange();
    void OnPointerUpMoneyHeader();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void OpenRootMenu();
    void UpdateInputButtonHint() override;

    const Design _design;

    std::int32_t _page = 0;                     // 0 for the page list of keyboard and gamepad
    std::int32_t _selectedTag = 0;              // tag of the selected row; 0 if no row is selected
    std::int32_t _outerPage = 0, _outerTag = 0; // the page and row from which an inner page was opened; 0 for none
    bool _isTouch = true;
    bool _showsSkills = false; // the panel shows skills instead of costs
    std::vector<SideMenuButtonData> _pages;
    Possessions _shownPossessions;

    std::unique_ptr<LegacyUIListWindow<Row, LegacyUIGrowthItem>> _uiList;
    std::unique_ptr<UIGrowthInformation> _uiInfo;
    std::optional<UIMoneyHeader> _uiMoneyHeader;
    std::optional<MenuOverlay> _overlay;
};

} // namespace game
