#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "net/message/social/PartnerMessages.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class Character;
class IEffect;
class LegacyUIBlackSmithBuildEffect;
class LegacyUIBuildPartnerWindow;
class LegacyUIFullScreenMenuBG;
class LegacyUIPartnerBuildItemList;
class LegacyUIRawImageButton;
class LegacyUISortFilterPartnerBuildUp;
class MenuCharacterView;
class UISimpleButtonListMenu;
enum class InputControlType;
struct ItemData;
struct PartnerBuildData;
struct UIItemListData;

// Strengthens the partner with build-up items up to a limit, breaks the limit, or resets all build-ups. The server
// validates each of these.
//
// Source files: PartnerBuildUpMenuMain.cpp, PartnerBuildUpNavigation.cpp (keyboard and gamepad).
class PartnerBuildUpMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    PartnerBuildUpMenuMain();
    ~PartnerBuildUpMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None = 0,
        BuildUp = 1,
        LimitBreak = 2,
        Reset = 3,
        Root = 4, // page selection, for keyboard and gamepad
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

    const std::string& GetText(std::int32_t number) const;
    std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context) const;
    PartnerBuildData& GetBuild() const;
    void LoadModel();
    void SelectMenu(MenuType menu);
    void ShowList(); // shows the list of the current page
    void StateUpdate();

    // Player input
    void OnPointerUpItemList(const UIItemListData& row);
    void AskForBuildUp(std::int32_t count);
    void AskForLimitBreak();
    void OnPointerUpLimitBreakButton();
    void AskForReset();
    void OpenFilter();

    // Server communication
    bool EndConnection(); // false if no response was pending
    void SendBuildUp();
    void OnRecvPartnerBuildUpEvent(const PartnerBuildUpEvent& event);
    void OnRecvPartnerLimitBreakEvent(const PartnerBuildUpLimitBreakEvent& event);
    void OnRecvPartnerBuildResetEvent(const PartnerBuildResetEvent& event);
    void ApplyBuild(bool heals);
    void Celebrate(bool isLimitBreak);

    // Keyboard and gamepad
    void InitInputControlTarget();
    void OpenRootMenu(MenuType selected);
    void UpdateInputButtonHint() override;

    MenuType _menu = MenuType::None;
    bool _isTouch = true;
    bool _isLoading = false;               // while the partner's model is loading
    bool _canPayLimit = false;             // the player can pay for the next limit break
    std::uint32_t _shownRevision = 0;      // the bag's revision when the list was filled, to detect changes
    PartnerBuildUpCostParameter _cost;     // item and quantity of the request
    const ItemData* _buildItem = nullptr;  // type of the item in _cost
    std::int32_t _requestBuildupCount = 0; // number of build-ups left to request

    std::unique_ptr<LegacyUIFullScreenMenuBG> _bg;
    std::unique_ptr<MenuCharacterView> _characterView;
    std::shared_ptr<Character> _partner; // null when the partner isn't in the field
    std::unique_ptr<LegacyUIPartnerBuildItemList> _uiBuildItemList;
    std::unique_ptr<LegacyUIBuildPartnerWindow> _uiStatusPartnerWindow;
    std::unique_ptr<LegacyUIRawImageButton> _decisionButton;
    std::unique_ptr<LegacyUIBlackSmithBuildEffect> _levelUpImage;
    engine::Ref<IEffect> _buildEffect;                              // created when it is first played
    std::unique_ptr<LegacyUISortFilterPartnerBuildUp> _filterPopup; // created on first use
    std::optional<MenuOverlay> _overlay;
    UISimpleButtonListMenu* _uiRootMenuList = nullptr; // null with a touch screen
};

} // namespace game
