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

// The shop for what gems, ether stones and likes buy. What it offers comes from the shop's web service and from the
// game server, and each of its categories is a WebShopState. The menu switches between them; it has the window that
// shows their pages, and what all of them use.
//
// While the shop is in maintenance, categories that need it are sealed.
class WebShopMenu final : public SidePanelMenu, public MenuEventReceiver {
public:
    WebShopMenu();
    ~WebShopMenu() override;

    void Start(const WebShopMenuStartParameter& parameter, FieldContext& fieldContext);
    void OnApplicationPause(bool paused);

    // ---- for its categories
    FieldContext& GetContext() const { return *_context; }
    const std::string& GetText(std::int32_t number) const; // of the shop's messages
    MenuOverlay& GetOverlay() { return *_overlay; }
    WebShopUI& GetUI() { return *_ui; }
    bool IsMaintenance() const { return _isMaintenance; }
    std::int32_t TakeViewProductId() { return std::exchange(_viewProductId, 0); } // to be seen first; 0 for none
    void SelectCategory(ShopCategoryButtonId category);
    void WaitForCategory() { SetLoading(true); } // what the selected one offers has changed, and is asked for anew
    void SetVisibleUI(bool visible);             // everything of the menu, for a category that needs the whole screen

    // What the player's gems would be after a purchase; none when the service doesn't say. Until then the menu waits.
    using Forecast = std::optional<GetCoinChangeProspectUseResponseData>;
    void ForecastGems(std::int32_t price, WebCoinType type, std::function<void(const Forecast& forecast)> tell);
    // "120 → 20", or how much is missing.
    std::string GetBalanceText(std::int64_t held, std::int64_t heldAfter) const;
    std::string GetLimitTimeText(std::int64_t seconds) const; // how long something is sold; nothing below 0

    bool HasPreviewData(std::int32_t previewId) const;
    void OnClickedPreviewButton(std::int32_t previewId);
    void EndLesson() { Close(); }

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

    WebShopState* GetState(ShopCategoryButtonId category) const { // null for one that there isn't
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
    std::optional<ShopCategoryButtonId> _category; // the one that is selected
    std::int32_t _viewProductId = 0;
    bool _isMaintenance = false;
    bool _isLoading = false; // the category that was selected
    std::unique_ptr<WebAPIWrapper> _maintenanceCheck;

    std::unique_ptr<MenuOverlay> _overlay; // from CreateWidgets on, as all that follows
    std::optional<WebShopUI> _ui;
    std::optional<LegacyUIProductWindowsBase> _productWindow;
    std::optional<WebShopPreview> _preview;
    std::array<std::unique_ptr<WebShopState>, 3> _states; // by category

    std::unique_ptr<LegacyWebAPIGetCoinDetailTask> _getCoin; // these run for a forecast
    std::unique_ptr<LegacyWebAPIGetCoinChangeProspectUseTask> _getProspect;
    std::function<void(const Forecast& forecast)> _tellForecast;
};

} // namespace game
