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

// What the menus of runes and mounts share: pages with a list, whose selected row a panel explains. Before something is
// done with a row, the player is asked, with its price. Then it is sent to the server, and the answer leads back to the
// list, which is made anew. The status menu opens such a menu, updates it once a frame, and passes on what the server
// tells.
//
// Its sources: this all, and keys and pads (GrowthMenuNavigation.cpp).
class GrowthMenu : public StatusSubMenu {
protected:
    using Row = UIGrowthItemData;

    // What the menu says, and where its parts stand.
    struct Design {
        const Message FieldMessageResource::*messages;
        std::int32_t levelText;
        UIGrowthRowLayout row;
        UIGrowthInformation::Texts texts;
        UIGrowthInformation::Layout information;
    };

    explicit GrowthMenu(const Design& design);
    ~GrowthMenu() override;

    // The tags of the pages are above 0, and the first one opens first.
    void Start(const FieldContext& fieldContext, InputControlType control, std::vector<SideMenuButtonData> pages);

    virtual void ShowPage(std::int32_t page) = 0; // makes the list of this page
    virtual void ShowRow(const Row* row) = 0;     // explains it in the panel; null: there is none
    virtual void OnPushedRow(const Row& row) = 0; // the row's button was pushed
    virtual void OnPushedHelp(const Row& /*row*/) {}
    // Once a frame, while nothing else goes on; true when the page has changed.
    virtual bool UpdatePage() { return false; }
    virtual std::vector<SideMenuButtonData> MakeSubMenu() const { return {}; } // for keys and pads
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

    // Keeps the row with the same tag selected. If there is none any more, the first row is selected.
    void SetRows(std::vector<Row> rows, const std::string& emptyText);
    void ForgetSelection() { _selectedTag = 0; }
    void SelectRow(std::int32_t tag) { _uiList->Select(FindRow(tag)); }
    void OpenInnerPage(std::int32_t page); // from the selected row, in place of the side panel
    void CloseInnerPage();                 // back to the page and the row from which it was opened
    // The panel shows the row's skills or what it costs. The player changes between the two with a button, and the
    // choice stays for the next row.
    void ShowSkillsOrMaterials();
    void ShowOnly(UIGrowthInformation::Page page);

    // Over the page
    MenuOverlay& GetOverlay() { return *_overlay; }
    // Shows the page anew afterwards.
    void Tell(std::string_view title, std::string_view text, MenuDialog::Answer read = nullptr);
    void AskForCost(std::string_view title, std::string_view text, TradeType type, const UINpcShopItemData& cost,
                    std::function<void()> send);

    bool EndConnection();                                // false when nobody has waited for that answer
    std::int64_t GetUniqueId(std::int32_t itemId) const; // of one such item in the bag; 0 for none

private:
    // What of the player's possessions is shown here. When it changes, the page is made anew.
    struct Possessions {
        bool operator==(const Possessions&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0, gem = 0, kariGold = 0;
    };

    Possessions GetPossessions() const;
    std::int32_t FindRow(std::int32_t tag) const;
    void OnSelected(const Row* row, bool isTapped);
    void SelectPage(std::int32_t page); // and scrolls to its first row
    void OpenPage(std::int32_t page);
    void OnPushedChange();
    void OnPointerUpMoneyHeader();

    // Keys and pads
    void InitInputControlTarget();
    void OpenRootMenu();
    void UpdateInputButtonHint() override;

    const Design _design;

    std::int32_t _page = 0;                     // 0 for the choice of one, with keys and pads
    std::int32_t _selectedTag = 0;              // 0 for none
    std::int32_t _outerPage = 0, _outerTag = 0; // where an inner page was opened; 0 while there is none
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
