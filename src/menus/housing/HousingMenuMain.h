#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class HousingMenuStateRoomEdit;
class UIHousingMenu;
class UISimpleButtonListMenu;
enum class InputControlType;
struct HousingFavoriteEvent;
struct HousingFlagUnLockEvent;
struct SearchRoomListEvent;
struct UIVisitListingData;

// Manages the player's own rooms, and visits to other players' rooms. Inside a house, it only offers visits. The
// functions for own rooms are in HousingMenuStateRoomEdit, which uses this menu to show dialogs and to wait for the
// server.
//
// Source files: HousingMenuMain.cpp, HousingMenuNavigation.cpp (keyboard and gamepad).
class HousingMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    struct Result {                   // destination of the warp
        std::int32_t characterId = 0; // owner of the house; 0 for none
        std::int32_t roomId = 0;      // 0 for the entrance
        bool gotoWebChangeShop = false;
    };

    HousingMenuMain();
    ~HousingMenuMain() override;

    void Start(const FieldContext& fieldContext, bool bootRoomSearch);
    void Start(const FieldContext& fieldContext, bool bootRoomSearch, InputControlType control);
    const Result& GetResult() const { return _result; }

    // Used by HousingMenuStateRoomEdit
    MenuOverlay& GetOverlay() { return *_overlay; }
    const std::string& GetText(std::int32_t number) const;
    void AskToBuy(std::string_view title, std::string_view text, MenuDialog::Answer yes, MenuDialog::Answer no = {});
    void EndConnection();
    bool IsTouch() const { return _isTouch; }
    void EnterOwnRoom(std::int32_t roomId);

private:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        EditRoom = 1,
        VisitRoomSelect = 2,
        VisitMyRoom = 3,
        VisitFriendRoom = 4, // this and the following are search categories
        VisitBondRoom = 5,
        VisitRandomRoom = 6,
        VisitFavorite = 7,
    };
    static constexpr std::initializer_list<MenuType> visits = {MenuType::VisitMyRoom, MenuType::VisitFriendRoom,
                                                               MenuType::VisitBondRoom, MenuType::VisitRandomRoom,
                                                               MenuType::VisitFavorite};

    // SidePanelMenu
    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::HousingFlagUnLock || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    bool GoBackByStep() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    bool IsVisitList() const { return _menuType >= MenuType::VisitFriendRoom && _menuType <= MenuType::VisitFavorite; }
    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context,
                                                       std::initializer_list<MenuType> types);
    void SelectMenu(MenuType type);
    void ShowVisitList(std::vector<UIVisitListingData> rows);
    void ConfirmVisitRoom(std::int32_t characterId, const std::string& text);
    void ConfirmFavoriteRemove(const UIVisitListingData& row);
    void Leave();
    void SendFreeUnlock();

    void OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event);
    void OnRecvSearchRoomListEvent(const SearchRoomListEvent& event);
    void OnRecvFavoriteEvent(const HousingFavoriteEvent& event);

    // Keyboard and gamepad
    void InitInputControlTarget();
    void OpenRootMenu(MenuType selected);
    void UpdateInputButtonHint() override;

    MenuType _menuType = MenuType::None;
    bool _bootRoomSearch = false, _isTouch = true;
    Result _result;
    // IDs of the rooms that cost nothing, but still have to be unlocked. Not set until IsReady has searched for them.
    std::optional<std::vector<std::int32_t>> _remainedUnlockList;
    // The player being removed from the favourites, until the server has responded.
    std::int32_t _removedCharacterId = 0;
    std::unique_ptr<UIHousingMenu> _uiMenu;
    std::unique_ptr<HousingMenuStateRoomEdit> _roomEditState; // null inside a house
    std::optional<MenuOverlay> _overlay;
    MenuDialog::Answer _buy, _dontBuy; // callbacks of the purchase popup, UIHousingMenu::ui3ButtonPopup

    UISimpleButtonListMenu* _uiRootMenuList = nullptr; // null with a touch screen
};

} // namespace game
