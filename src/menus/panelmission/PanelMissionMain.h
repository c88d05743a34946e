#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/panelmission/UIPanelMissionMenu.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class UIPanelMissionPopup;
enum class InputControlType;
struct PanelMissionEvent;
struct TradeData;

// Shows the mission panels, grouped by tags, each with its own pages. A panel has nine missions. Each mission has a
// reward, and completing the whole panel gives another. The server tracks the progress and grants the rewards.
class PanelMissionMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    PanelMissionMain();
    ~PanelMissionMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    using Block = UIPanelMissionBlockData;

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override { OnSelectTab(tag); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override { return _uiMenu->IsAnimation(); }

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvPanelMissionEvent(const PanelMissionEvent& event);

    const std::string& GetText(std::int32_t number) const;
    // Returns the tags that have panels, in display order.
    std::vector<SideMenuButtonData> GetTags(const FieldContext& context) const;
    std::int32_t GetFirstTag() const;
    void OnSelectTab(std::int32_t tag);
    void SelectTab(std::int32_t tag);
    void MovePage(std::int32_t page);
    const UIPanelMissionData* GetPanel() const { return _dataList->GetPanelMissionData(_tag, _page); }
    void ShowPanel();
    void ShowAlert(std::int32_t message, MenuDialog::Answer read = {});

    // Taps
    void OnPointerUpBlock(const Block& block);
    void OnPointerUpReward(const Block& reward);
    void OnPointerUpReceive(const Block& reward);
    void ConfirmReward(const Block& block);
    TradeData GetReward(const Block& block) const;
    void ShowHint(const Block& block);
    void UpdateHint();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;
    void OpenTagList();

    bool _isTouch = true;
    std::optional<UIPanelMissionDataList> _dataList;
    std::int32_t _tag = 0, _page = 1;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<UIPanelMissionMenu> _uiMenu;
    std::unique_ptr<UIPanelMissionPopup> _hint; // created on first use
    LegacyUIMenuInputNavigation _hintKeys;      // scrolls the popup with the mission's details
};

} // namespace game
