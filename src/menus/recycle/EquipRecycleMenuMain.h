#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/ItemSortFilter.h"
#include "menus/MenuButtonHints.h"
#include "menus/MenuDialog.h"
#include "menus/SidePanelMenu.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class EquipRecycleState;
class LegacyUIMenuInputButtonHintList;
class UIEquipRecycleMenu;
class UISimpleButtonListMenu;
enum class InputControlType;
struct EquipRecycleEvent;
struct TradeData;

// Reworks equipment: gives it abilities, makes room for more of them, or turns it into materials for both. Each of the
// three is an EquipRecycleState; the menu switches between them, asks the player and waits for the server.
//
// Its sources: what all of them share; keys and pads (EquipRecycleMenuNavigation.cpp).
class EquipRecycleMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class InputControlTarget { EquipList, AbilityList, ItemList, RootMenuList, SubMenuList };

    EquipRecycleMenuMain();
    ~EquipRecycleMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

    // For the states. The menu takes no taps until the question is answered, or the server has answered.
    const std::string& GetText(std::int32_t number) const;
    void Tell(std::string_view title, std::string_view text, MenuDialog::Answer read = {});
    void Ask(std::string_view title, std::string_view text, MenuDialog::Answer yes, MenuDialog::Answer no = {});
    void AskTrade(std::string_view title, const TradeData& gained, const TradeData& lost, MenuDialog::Answer yes,
                  MenuDialog::Answer no = {});
    void Connect();
    void SetEnableControlSidePanel(bool enabled); // its buttons are grey otherwise
    void SetInputControlTarget(InputControlTarget target);
    void UpdateInputButtonHint();

private:
    enum class MenuId : std::int32_t { // also the tags of the buttons
        None = 0,
        Custom = 1,
        Overlimit = 2,
        Convert = 3,
        Root = 4, // the choice of one, without a touch screen
    };
    enum class StateId { Update, Dialog, WaitRecycleConnection };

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
    void OpenRootMenu(MenuId selected);
    EquipRecycleState* GetState() const; // null for the choice
    void StateUpdate();
    void OpenSortFilter(bool isFilter);
    void BeginDialog(bool canCancel);
    MenuDialog::Answer ReturnBefore(MenuDialog::Answer answer);
    void ReturnToState();
    void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event);

    // Keys and pads
    void InitInputControlTarget();
    void SetHints(MenuButtonHints::List hints);
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationCancel();
    void OpenSubMenu();
    void CloseSubMenu();

    MenuId _menu = MenuId::None;
    StateId _state = StateId::Update;
    bool _isTouch = true;
    PressListener _steps{PressListener::Kind::Back}; // with keys, which lead back by a step on a page
    std::uint32_t _shownRevision = 0;                // of the bag
    std::unique_ptr<UIEquipRecycleMenu> _uiMenu;
    std::array<std::unique_ptr<EquipRecycleState>, 3> _states; // in the order of their MenuId
    std::optional<ItemSortFilter> _sortFilter;
    std::optional<MenuDialog> _dialog;

    std::unique_ptr<UISimpleButtonListMenu> _uiRootMenuList; // null with a touch screen, as the next two
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList;
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation;
    InputControlTarget _inputControlTarget = InputControlTarget::EquipList;
};

} // namespace game
