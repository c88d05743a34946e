/*
 * Declares the hideout menu, which joins the side panel life cycle with the receiving of server
 * events and owns its widgets through unique pointers.
 */
#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

// Forward declarations are enough for the pointers below because the constructor and the
// destructor are defined in the source file, where these types are complete.
class BondHideoutMenuStateBondHideoutOpenFurniture;
class LegacyUIScriptChoiceList;
class UIBondMenu;
enum class InputControlType;
struct BondHideoutEvent;

// The functions of a guild's hideout: furnish it, or change its style.
class BondHideoutMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    BondHideoutMenuMain();
    ~BondHideoutMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    bool GetResult() const { return _transitionBondHideoutRemodel; } // whether the hideout's style has changed

private:
    enum class MenuType : std::int32_t { HideoutRemodel = 1, OpenHideoutFurniture = 2 }; // tags of the list rows

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPoppedLevel() override;
    bool GoBackByStep() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    // Keeps the closing animations running without reading buttons or keys.
    void UpdateClosing() override { UpdateWidgets(); }

    void CreateNavigation();
    void UpdateWidgets();
    void ShowList();
    void ShowHints();
    void Choose(MenuType type);
    void AskForRemodel();
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);

    bool _isTouch = true;
    bool _isFurnishing = false; // the furniture page is open
    // Also set when furniture has been built, and read through GetResult once the menu is done.
    bool _transitionBondHideoutRemodel = false;
    // Declared before _openFurniture, which refers to it. Members are destroyed in reverse order,
    // so the page would go first even without DestroyWidgets.
    std::unique_ptr<UIBondMenu> _menuUI;
    std::unique_ptr<LegacyUIScriptChoiceList> _uiScriptChoiceList;
    std::unique_ptr<BondHideoutMenuStateBondHideoutOpenFurniture> _openFurniture;
};

} // namespace game
