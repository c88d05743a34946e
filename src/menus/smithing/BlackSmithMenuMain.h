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

// The smithing menu, in which the player enhances equipment. Each action is a page, derived from BlackSmithState; the
// menu contains what they share, and a side panel button for each. With keyboard and gamepad, a page selection replaces
// the buttons.
class BlackSmithMenuMain final : public SidePanelMenu, public MenuEventReceiver, private BlackSmithInputListener {
public:
    enum class MenuType : std::int32_t { // tags of the buttons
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

    std::vector<const Page*> GetPages(const FieldContext& fieldContext) const; // pages that are currently available
    std::vector<SideMenuButtonData> CreateButtons(const FieldContext& fieldContext) const;
    void SelectMenu(MenuType menuType);

    // Page selection for keyboard and gamepad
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
    BlackSmithState* _state = nullptr; // the open page; null in the page selection
};

} // namespace game
