#pragma once

#include "menus/growth/GrowthMenu.h"
#include "menus/ride/RidePreview.h"
#include "menus/ride/UIRideDataList.h"

#include <optional>

namespace game {

enum class CharacterRideOperationCode;
enum class CharacterRideOperationResult;
struct CharacterRideEvent;
struct InventoryUpdateEvent;

// Menu of the player's mounts, for selecting the active one, limit breaks, and changes to their appearance.
//
// Source files: RideMenuMain.cpp (lists), RideMenuActions.cpp (actions on their rows).
class RideMenuMain final : public GrowthMenu {
public:
    RideMenuMain();
    ~RideMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum MenuType : std::int32_t { Ride = 1, LimitBreak = 2, Skin = 3, Looks = 4 }; // Looks is a subpage of Skin
    enum class SubMenuType : std::int32_t { Sort = 1, Filter = 2, RideStart = 3 };
    using RideRow = UIRideListItemData;
    using RideButton = RideRow::ButtonType;

    // GrowthMenu
    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::CharacterRide || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void StartCloseAnimation() override;
    void ShowPage(std::int32_t page) override;
    void ShowRow(const Row* row) override;
    void OnPushedRow(const Row& row) override;
    void OnPushedHelp(const Row& row) override;
    bool UpdatePage() override;
    std::vector<SideMenuButtonData> MakeSubMenu() const override;
    void OnPushedSubMenu(std::int32_t type) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    Row MakeRow(const RideRow& ride) const;
    std::int32_t GetButtonText(const RideRow& ride) const; // returns a message ID; 0 for none
    void ShowRide(const RideRow& ride);
    void ShowLook(const RideRow& look);
    void ShowMaterials(const RideRow& row, std::int32_t button);
    std::string GetName(const RideRow& row) const;

    void OpenSortFilter(SortFilterTypeCategory category);

    // Actions
    void AskToOpen(const RideRow& ride);
    void AskForLimitBreak(const RideRow& ride);
    void AskForLook(const RideRow& look);
    void ChangeRide(std::int32_t rideId);
    void TakeRideAway(std::int32_t rideId);
    void ChangeLook(const RideRow& look);
    void OnPointerUpRideStartButton();

    void OnRecvCharacterRideEvent(const CharacterRideEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    static std::int32_t GetAlert(CharacterRideOperationCode operation, CharacterRideOperationResult result);
    std::string GetTitle() const; // returns the title for popups on this page

    std::optional<UIRideDataList> _rides;
    std::optional<RidePreview> _preview;
    bool _isListRefused = false;  // the server has refused the request for the mounts
    std::int32_t _lookRideId = 0; // the mount whose appearances are listed
    std::int32_t _doneText = 0;   // message about a purchase, shown once the updated money has arrived; 0 for none
    std::string _doneName;        // name that is inserted into the message of _doneText
    std::unique_ptr<LegacyUISortFilterRide> _uiRideFilterPopup, _uiRideSortPopup; // created on first use
};

} // namespace game
