#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "menus/zephcard/ZephCardResources.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class LegacyUIFullScreenMenuBG;
class LegacyUIZephCardDeckList;
class LegacyUIZephCardInformation;
class LegacyUIZephCardItemList;

// The player's cards, and an editor for the deck. The player can't leave the editor while the deck violates the rules.
// On leaving, a changed deck is sent to the server.
class ZephCardMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    ZephCardMenuMain();
    ~ZephCardMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event);

private:
    // The values of the pages are also the tags of their buttons.
    enum class MenuType : std::int32_t { ZephCardList = 1, EditDeck = 2, Back = 3 };

    // SidePanelMenu
    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::ZephCardBattle || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    bool CanGoBack() override { return !IsOpen() || CheckDeck(); }
    bool StaysOpen() override { return IsOpen() && SendDeck(MenuType::Back); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void UpdateClosing() override;

    void OnRecvEvent(const EventPacketBase& event) override {
        Receive<&ZephCardMenuMain::OnRecvZephCardBattleEvent>(event);
    }
    void OnRecvUpdateCardDeck(const ZephCardBattleEvent& event);
    void OnPointerUpCardList(const LegacyUIZephCardItemData& data, ZephCardListMode mode);
    void OnPointerUpDeckList(const LegacyUIZephCardItemData& data);

    const std::string& GetText(std::int32_t number) const;
    void ShowCardList();
    void ShowDeck();
    ZephCardDeck& GetCurrentDeck() const; // the server's version; only valid until the next event
    bool CheckDeck();                     // if the deck violates the rules, tells the player why, and returns false
    void ShowCostLimitMessage();
    bool SendDeck(MenuType nextMenuType); // true if the deck has changed, and the menu waits for the server

    MenuType _nextMenuType{}; // opens once the server has accepted the deck
    ZephCardMenuContext _context;
    ZephCardResourceManager _resource;
    ZephCardCommonUIResourceCache _commonResourceCache;
    std::unique_ptr<LegacyUIFullScreenMenuBG> _bgImage;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIZephCardItemList> _cardList;
    std::unique_ptr<LegacyUIZephCardInformation> _cardInformation;
    std::unique_ptr<LegacyUIZephCardDeckList> _deckList;
};

} // namespace game
