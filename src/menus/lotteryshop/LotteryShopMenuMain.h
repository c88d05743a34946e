#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/lotteryshop/UILotteryShopData.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class LegacyUIMoneyWindow;
class LotteryShopStateLotteryList;
class LotteryShopStateLotteryShop;
class MenuPage;
enum class InputControlType;

// Sells lottery tickets, and lists the player's tickets. The server draws their numbers, and later the winning one.
class LotteryShopMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    LotteryShopMenuMain();
    ~LotteryShopMenuMain() override;

    void Start(const FieldContext& fieldContext, std::int32_t lotteryId);
    void Start(const FieldContext& fieldContext, std::int32_t lotteryId, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        LotteryShop = 1,
        LotteryList = 2,
        Root = 3, // the page list for keyboard and gamepad
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { SelectMenu(MenuType::Root); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& fieldContext);
    void OnRecvZephLotteryEvent(const ZephLotteryEvent& event);
    MenuPage* GetPage() const; // the open page; null while none is selected
    void ClosePage();
    void UpdateInputButtonHint() override;
    void SelectMenu(MenuType menu);

    std::int32_t _lotteryId = 0;
    bool _isTouch = true;
    UILotteryShopData _uiLotteryShopData;
    MenuType _menuType = MenuType::None;

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIMoneyWindow> _uiMoneyWindow;
    // The pages of the menu; null until the server has responded.
    std::unique_ptr<LotteryShopStateLotteryShop> _lotteryShopStateLotteryShop;
    std::unique_ptr<LotteryShopStateLotteryList> _lotteryShopStateLotteryList;
};

} // namespace game
