#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"
#include "menus/smithing/BlackSmithMenuInputNavigation.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class BlackSmithState;
class BlackSmithUI;
enum class BlackSmithBootType;
enum class InputControlType;

// The smith's menu, in which the player makes equipment better. Each kind of work is a page, a BlackSmithState; the
// menu has what they share, and a button for each at the side panel. With keys and pads there is a list of pages
// instead, from which one goes into a page and comes back.
class BlackSmithMenuMain final : public SidePanelMenu, public MenuEventReceiver, private BlackSmithInputListener {
public:
    enum class MenuType : std::int32_t { // tags
        None = 0,
        BuildUp = 1,
        LimitBreak = 2,
        EquipSlotExpand = 3,
        EquipSlotSetCore = 4,
        EquipSlotCoreLevelUp = 5,
        EquipAwaken = 6,
        EquipDerivation = 7,
        EquipDerivationChart = 8,
    };

    BlackSmithMenuMain();
    ~BlackSmithMenuMain() override;

    void Start(const FieldContext& fieldContext, BlackSmithBootType firstPage);
    void Start(const FieldContext& fieldContext, BlackSmithBootType firstPage, InputControlType control);

private:
    struct Page;
    static const Page pages[];

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { OpenRootMenu(); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    std::vector<const Page*> GetPages(const FieldContext& fieldContext) const; // those that can be opened now
    std::vector<SideMenuButtonData> CreateButtons(const FieldContext& fieldContext) const;
    void SelectMenu(MenuType menuType);

    // The list of pages for keys and pads
    void OpenRootMenu();
    void SelectRootMenuItem(MenuType menuType);
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;

    BlackSmithBootType _firstPage{};
    InputControlType _control{};
    MenuType _menuType = MenuType::None;
    std::unique_ptr<BlackSmithUI> _blackSmithUI;
    std::optional<BlackSmithMenuInputNavigation> _inputNavigation;
    std::map<MenuType, std::unique_ptr<BlackSmithState>> _states;
    BlackSmithState* _state = nullptr; // the open page; null while the list of pages is shown
};

} // namespace game
