#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/webshop/LegacyUIProductWindowsBase.h"
#include "menus/webshop/WebShopMenuStartParameter.h"
#include "menus/webshop/WebShopPreview.h"
#include "menus/webshop/WebShopState.h"
#include "menus/webshop/WebShopUI.h"
#include "net/web/WebCoinType.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace game {

class LegacyWebAPIGetCoinChangeProspectUseTask;
class LegacyWebAPIGetCoinDetailTask;
class WebAPIWrapper;
struct GetCoinChangeProspectUseResponseData;

// The shop in which the player spends gems, ether stones and likes. Its products come from the shop's web service and
// from the game server. Each category is a WebShopState. The menu switches between them; it contains the window for
// their pages, and everything that they share.
//
// During shop maintenance, the categories that need the web service are disabled.
class WebShopMenu final : public SidePanelMenu, public MenuEventReceiver {
public:
    WebShopMenu();
    ~WebShopMenu() override;

    void Start(const WebShopMenuStartParameter& parameter, FieldContext& fieldContext);
    void OnApplicationPause(bool paused);

    // Functions for the categories
    FieldContext& GetContext() const { return *_context; }
    const std::string& GetText(std::int32_t number) const; // returns one of the shop's messages
    MenuOverlay& GetOverlay() { return *_overlay; }
    WebShopUI& GetUI() { return *_ui; }
    bool IsMaintenance() const { return _isMaintenance; }
    // The product to scroll to first; 0 for none.
    std::int32_t TakeViewProductId() { return std::exchange(_viewProductId, 0); }
    void SelectCategory(ShopCategoryButtonId category);
    void WaitForCategory() { SetLoading(true); } // call when the selected category requests its products again
    void SetVisibleUI(bool visible);             // for categories that need the whole screen

    // ForecastGems requests the player's gem balance after a purchase. The menu is locked until it calls `tell`. The
    // forecast is empty if the price is 0, or if the service doesn't respond.
    using Forecast = std::optional<GetCoinChangeProspectUseResponseData>;
    void ForecastGems(std::int32_t price, WebCoinType type, std::function<void(const Forecast& forecast)> tell);
    // Returns a text such as "120 → 20", or the missing amount.
    std::string GetBalanceText(std::int64_t held, std::int64_t heldAfter) const;
    std::string GetLimitTimeText(std::int64_t seconds) const; // remaining time of a sale; empty below 0

    bool HasPreviewData(std::int32_t previewId) const;
    void OnClickedPreviewButton(std::int32_t previewId);
    void EndShopTutorial() { Close(); }

private:
    // SidePanelMenu
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPoppedLevel() override { EndPreview(); }
    bool CanGoBack() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    WebShopState* GetState(ShopCategoryButtonId category) const { // null while the widgets don't exist
        return _states[static_cast<std::size_t>(category)].get();
    }
    bool IsSealed(ShopCategoryButtonId category) const;
    void UpdateCategoryButtons();
    void SetLoading(bool isLoading);
    void UpdateLoading();
    void UpdateForecast();
    void UpdatePreview();
    void EndPreview();
    bool IsTutorial() const;

    FieldContext* _context = nullptr;
    ShopCategoryButtonId _firstCategory{};
    std::optional<ShopCategoryButtonId> _category; // the selected category
    std::int32_t _viewProductId = 0;
    bool _isMaintenance = false;
    bool _isLoading = false; // the selected category is loading
    std::unique_ptr<WebAPIWrapper> _maintenanceCheck;

    std::unique_ptr<MenuOverlay> _overlay; // this and the following exist after CreateWidgets
    std::optional<WebShopUI> _ui;
    std::optional<LegacyUIProductWindowsBase> _productWindow;
    std::optional<WebShopPreview> _preview;
    std::array<std::unique_ptr<WebShopState>, 3> _states; // by category

    std::unique_ptr<LegacyWebAPIGetCoinDetailTask> _getCoin; // pending request of ForecastGems
    std::unique_ptr<LegacyWebAPIGetCoinChangeProspectUseTask> _getProspect;
    std::function<void(const Forecast& forecast)> _tellForecast;
};

} // namespace game
