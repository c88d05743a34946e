#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/ItemSortFilter.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "platform/input/PressListener.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class EquipRecycleState;
class UIEquipRecycleMenu;
enum class InputControlType;
struct EquipRecycleEvent;

// Reworks equipment: adds abilities, adds ability slots, or converts equipment into the materials for both. Each of
// these is an EquipRecycleState; the menu switches between them, prompts the player, and waits for the server.
//
// Source files: EquipRecycleMenuMain.cpp, EquipRecycleMenuNavigation.cpp (keyboard and gamepad).
class EquipRecycleMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class InputControlTarget { EquipList, AbilityList, ItemList };

    EquipRecycleMenuMain();
    ~EquipRecycleMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

    // Functions for the pages
    const std::string& GetText(std::int32_t number) const;
    void SetEnableControlSidePanel(bool enabled); // disabled buttons are greyed out
    void SetInputControlTarget(InputControlTarget target);
    void UpdateInputButtonHint() override;

private:
    enum class MenuId : std::int32_t { // also the tags of the buttons
        None = 0,
        Custom = 1,
        Overlimit = 2,
        Convert = 3,
        Root = 4, // page selection, for keyboard and gamepad
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { SelectMenu(MenuId::Root); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    void SelectMenu(MenuId menu);
    EquipRecycleState* GetState() const; // the open page; null in the page selection
    void StateUpdate();
    void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event);

    // Keyboard and gamepad
    void InitInputControlTarget();

    MenuId _menu = MenuId::None;
    bool _isTouch = true;
    PressListener _steps{PressListener::Kind::Back}; // for the keyboard: the back key goes back one step within a page
    std::uint32_t _shownRevision = 0;                // revision of the bag that the page was filled from
    std::unique_ptr<UIEquipRecycleMenu> _uiMenu;
    std::array<std::unique_ptr<EquipRecycleState>, 3> _states; // in the order of MenuId
    std::optional<MenuOverlay> _overlay;
    std::optional<ItemSortFilter> _sortFilter;
    InputControlTarget _inputControlTarget = InputControlTarget::EquipList;
};

} // namespace game
