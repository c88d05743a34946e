#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class BondContributionMenu;
class UIPopupWindow;
enum class InputControlType;
struct BondCreateEvent;

// Founds a guild. Guild members can also contribute gold here.
class BondCreateMenu final : public SidePanelMenu, public MenuEventReceiver {
public:
    static constexpr std::int32_t EditMaxLength = 12; // maximum length of a guild name, in half-width characters

    BondCreateMenu();
    ~BondCreateMenu() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    // Returns whether the player's active guild has changed. In the guild-only play mode, the map must then be
    // re-entered.
    bool IsBondChanged() const { return _bondChangedFlag; }

private:
    enum class BondAlertCommand : std::int32_t { Create = 1, Close = 2, Extension = 3 };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPoppedLevel() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    const std::string& GetText(std::int32_t number) const;
    void CreateChoice();
    void ShowChoice();
    void Choose(BondAlertCommand command);
    void StartContribution();
    void UpdateContribution();
    void AskName(const std::string& name);
    void SendCreate(const std::string& name);
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBondCreateEvent(const BondCreateEvent& event);

    bool _isTouch = true;
    bool _bondChangedFlag = false;
    std::string _bondName;
    std::shared_ptr<UIPopupWindow> _bondSelect;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<BondContributionMenu> _bondContributionMenu; // created lazily
    bool _isContributing = false;
};

} // namespace game
