#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/boxgacha/LegacyUIBoxGachaInformation.h"
#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"
#include "menus/boxgacha/UIBoxGachaData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class InputControlType;
struct InventoryUpdateEvent;

// Draws prizes from a box with a limited stock, and shows what is left in it. The boxes of a group are unlocked in
// sequence: the next one opens once the special prizes of the current one are drawn. The server draws, and stores the
// drawn prizes.
class BoxGachaMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    BoxGachaMenuMain();
    ~BoxGachaMenuMain() override;

    void Start(std::int32_t groupBoxGachaId, const FieldContext& fieldContext);
    void Start(std::int32_t groupBoxGachaId, const FieldContext& fieldContext, InputControlType control);

private:
    using RewardList = LegacyUIListWindow<UIBoxGachaRewardItemData, LegacyUIBoxGachaRewardItem>;
    using Prizes = std::vector<BoxGachaItemMstIdWithStackParameter>;

    // SidePanelMenu
    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::BoxGachaItemList || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBoxGachaItemListEvent(const BoxGachaItemListEvent& event);
    void OnRecvBoxGachaItemGetEvent(const BoxGachaItemGetEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvBoxGachaResetEvent(const BoxGachaResetEvent& event);

    const std::string& GetText(std::int32_t number) const;
    UIBoxGachaData& GetBox() { return _uiBoxGachaDatas[_currentBoxGachaDataIndex]; }
    bool IsLastBox() const { return _currentBoxGachaDataIndex + 1 == _uiBoxGachaDatas.size(); }
    void RequestList();
    void SelectBox();

    void Refresh();
    void UpdateInformation();
    void UpdateLineup();
    bool IsExchangeEnabled(std::int32_t stack);
    bool HasResetButton() { return IsLastBox() && GetBox().boxGachaData->IsResetGachaBox(); }
    bool IsResetEnabled();

    // Drawing prizes
    void OnPointerUpBoxGachaSetItem(std::int32_t stack);
    void ConfirmExchange(std::int32_t count);
    void ReceivePrizes();
    void ShowBagPrizes();
    void ShowStoragePrizes();
    void ShowCompleteReward();
    bool GoToNextStep(); // false if there is no further box yet
    void ShowGained(std::int32_t title, const TradeData& gained, MenuDialog::Answer read);
    TradeData MakeTradeData(const Prizes& prizes) const;
    void LogStoredItem(std::int32_t itemId, std::int32_t stack, std::int32_t buildup) const;
    void ShowAlert(std::int32_t title, std::int32_t text);

    void OnPointerUpReset();

    void InitInputControlTarget();
    void ShowHints();

    bool _isTouch = true;
    std::vector<UIBoxGachaData> _uiBoxGachaDatas; // in step order
    std::size_t _currentBoxGachaDataIndex = 0;
    std::optional<BoxGachaItemGetEvent> _boxGachaItemGetResult; // set until all of its prizes are shown

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIMoneyWindow> _uiMoneyWindow;
    std::unique_ptr<RewardList> _uiBoxGachaRewardItemList;
    std::unique_ptr<LegacyUIBoxGachaInformation> _uiBoxGachaInformation;
    engine::Ref<CustomText> _explanation;
};

} // namespace game
