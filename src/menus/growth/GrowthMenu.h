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

// What the menus of runes and mounts share: pages with a list, whose selected row a panel explains. What is done with a
// row is asked first, with its price, and then sent to the server; the answer leads back to the list, which is made
// anew. The status menu opens such a menu, updates it once a frame, and passes on what the server tells.
//
// Its sources: this all, and keys and pads (GrowthMenuNavigation.cpp).
class GrowthMenu : public StatusSubMenu {
protected:
    using Row = UIGrowthItemData;

    // What it says, and where.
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

    virtual void ShowPage(std::int32_t page) = 0; // makes its list
    virtual void ShowRow(const Row* row) = 0;     // explains it in the panel; null: there is none
    virtual void OnPushedRow(const Row& row) = 0; // its button
    virtual void OnPushedHelp(const Row& /*row*/) {}
    virtual bool UpdatePage() { return false; } // once a frame, while nothing else goes on; true: that has changed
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

    const std::string& GetText(std::int32_t number) const; // of this menu
    LegacyUIListWindow<Row, LegacyUIGrowthItem>& GetList() const { return *_uiList; }
    UIGrowthInformation& GetInformation() const { return *_uiInfo; }
    std::int32_t GetPage() const { return _page; }
    bool IsTouch() const { return _isTouch; }

    // The selected row stays selected where it is still there; else it is the first one.
    void SetRows(std::vector<Row> rows, const std::string& emptyText);
    void ForgetSelection() { _selectedTag = 0; }
    void SelectRow(std::int32_t tag) { _uiList->Select(FindRow(tag)); }
    void OpenInnerPage(std::int32_t page); // from the selected row, in place of the side panel
    void CloseInnerPage();                 // back to that row
    // In the panel, one of these; the player changes between the two with a button, which stays as it is.
    void ShowSkillsOrMaterials();
    void ShowOnly(UIGrowthInformation::Page page);

    // What is over the page
    MenuOverlay& GetOverlay() { return *_overlay; }
    void Tell(std::string_view title, std::string_view text, MenuDialog::Answer read = nullptr); // then the page anew
    void AskForCost(std::string_view title, std::string_view text, TradeType type, const UINpcShopItemData& cost,
                    std::function<void()> send);

    bool EndConnection();                                // false when nobody has waited for that answer
    std::int64_t GetUniqueId(std::int32_t itemId) const; // of some of it in the bag; 0 for none

private:
    // What the player has, as far as it is shown here.
    struct Possessions {
        bool operator==(const Possessions&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0, gem = 0, kariGold = 0;
    };

    Possessions GetPossessions() const;
    std::int32_t FindRow(std::int32_t tag) const;
    void OnSelected(const Row* row, bool isTapped);
    void SelectPage(std::int32_t page); // from its first row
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
    std::int32_t _outerPage = 0, _outerTag = 0; // of an inner page; 0 for none
    bool _isTouch = true;
    bool _showsSkills = false; // rather than what a row costs
    std::vector<SideMenuButtonData> _pages;
    Possessions _shownPossessions;

    std::unique_ptr<LegacyUIListWindow<Row, LegacyUIGrowthItem>> _uiList;
    std::unique_ptr<UIGrowthInformation> _uiInfo;
    std::optional<UIMoneyHeader> _uiMoneyHeader;
    std::optional<MenuOverlay> _overlay;
};

} // namespace game
