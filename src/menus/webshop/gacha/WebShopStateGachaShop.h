#pragma once

#include "menus/webshop/WebShopMenu.h"
#include "menus/webshop/WebShopState.h"
#include "menus/webshop/gacha/GachaCatalogue.h"
#include "menus/webshop/gacha/LegacyUIGachaItemList.h"
#include "menus/webshop/gacha/LegacyUIGachaResultWindow.h"
#include "platform/input/PressListener.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class GachaTutorialFieldMain;
enum class WebApiResponse;
struct BuyGachaEvent;

// The gacha (prize draw) category of the web shop. It lists the gachas, confirms the price before it requests a draw
// from the server, and shows the drawn prizes. From there, the player can draw again.
class WebShopStateGachaShop final : public WebShopState {
public:
    explicit WebShopStateGachaShop(WebShopMenu& menu);
    ~WebShopStateGachaShop() override;

    // The offer behind a gacha's button.
    struct Offer {
        std::int32_t setId = 0, price = 0;
        std::int32_t number = 1; // number of prizes
        WebCoinType coinType{};
        std::optional<std::int32_t> remain{}; // remaining number of purchases; empty if unlimited
    };
    static Offer MakeOffer(const GachaClickedResult& clicked);
    static GachaResult ToGachaResult(WebApiResponse response);

    // WebShopState
    bool IsSealed() const override;
    void Load() override;
    bool IsReady() override;
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void LocateObjects() override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnApplicationPause(bool paused) override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    void CreateItem();
    UIGachaItemData MakeRow(const GachaDataList::Record& gacha) const;
    static std::int32_t GetPreviewGachaId(const GachaData& gacha);
    void OnPointerUpGachaItem(const GachaClickedResult& clicked);
    void OnPointerUpInformationButton(const GachaData& gacha);

    // Gacha draw
    void ShowConfirm(const GachaClickedResult& clicked);
    void ShowDialogConfirmation(const WebShopMenu::Forecast& forecast);
    std::string GetTicketText(const Offer& offer) const;
    std::string GetGemText(const Offer& offer, const WebShopMenu::Forecast& forecast) const;
    void SendBuyGacha();
    void OnRecvGachaListEvent(const GachaListEvent& event) { _catalogue.OnRecvGachaListEvent(event); }
    void OnRecvBuyGachaEvent(const BuyGachaEvent& event);
    void OnRecvGachaExecEvent(const GachaExecEvent& event);
    void OnRecvGachaConfluence(GachaResult result, const std::vector<GachaRewardParam>& rewards);
    void ShowLackOfGems();
    std::optional<GachaClickedResult> FindNext() const; // the last gacha with its current data, or its next step
    std::optional<LegacyUIGachaResultWindow::Continue> GetContinue() const;
    void TransitionResultToGacha();
    void ShowDeliveryMessage(); // reports prizes that have gone to the present box since the last call

    // Tutorial
    void StartShopTutorial();
    void AbortShopTutorial();
    void UpdateShopTutorial();

    WebShopMenu& _menu;
    GachaCatalogue _catalogue;
    GachaTutorialFieldMain* const _tutorial; // null outside of the tutorial
    bool _isTutorialStarted = false, _isLoaded = false;
    // During the tutorial, these let the player watch or skip the gacha animation.
    PressListener _show{PressListener::Kind::Note}, _skip{PressListener::Kind::Note};
    engine::Vector2 _scrollPosition;                             // the page's scroll position when it last closed
    std::unique_ptr<LegacyUIGachaItemList> _gachaItemList;       // null while the page is closed
    std::optional<GachaClickedResult> _reservedClickedGachaData; // the gacha and option that the player last selected
    bool _isWaitingForDraw = false, _wasFree = false;
    std::int32_t _gachaTotalCount = 0;
    bool _hasDeliveries = false;
    std::unique_ptr<LegacyUIGachaResultWindow> _resultWindow; // null while no result is shown
};

} // namespace game
