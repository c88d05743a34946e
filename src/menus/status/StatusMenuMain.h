#pragma once

#include "core/command/CommandContainer.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class AvatarTutorialFieldMain;
class Character;
class CharacterStatus;
class LegacyUIFullScreenMenuBG;
class StatusMenuEquipment;
class StatusMenuState;
class StatusMenuUI;
class StatusSubMenu;
class UIPopupWindow;
struct AchieveData;
struct BondMyListEvent;
struct JobListEvent;
struct OtherMoodEvent;
struct RuneEvent;
struct StatusEvent;
struct StatusMenuContext;

// Shows the player's own characters, one at a time: a model that can be rotated, and one of several screens next to it.
// They show the character's profile, its equipment, the appearances worn over it, and the positions of weapons and
// jewellery. Each screen is a StatusMenuState; the menu contains what they share.
class StatusMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuType : std::int32_t { // tags of the buttons
        None = 0,
        Status = 1,
        NormalEquip = 2,
        AvaterEquip = 3,
        Adjust = 4,
        Ride = 7, // opens a separate menu
    };

    StatusMenuMain();
    ~StatusMenuMain() override;

    void Start(const FieldContext& fieldContext);
    bool IsTransitionWebShop() const { return _isTransitionWebShop; }
    // The achievement that the field opens next; null if none.
    const AchieveData* GetTransitionAchieveResult() const { return _transitionAchieve; }

    // Functions for the screens
    using SidePanelMenu::SetEnableControl;
    StatusMenuContext& GetContext() const { return *_menuContext; }
    StatusMenuUI& GetUI() const { return *_menuUi; }
    StatusMenuEquipment& GetEquipment() const { return *_equipment; }
    // The tutorial about the menu; null if it isn't active.
    AvatarTutorialFieldMain* GetTutorial() const { return _tutorial; }
    MenuType GetMenuType() const { return _menuType; }
    void SelectMenu(MenuType menuType);
    void TransitionTrophyMenu(); // refused during a group battle
    void TransitionRuneMenu();   // refused while the server has runes disabled
    void LoadModel();            // loads the displayed character, with the items that it wears and tries on
    void LoadModel(const std::shared_ptr<Character>& character); // loads the given character
    void StartWaiting();                                         // locks the menu until the server's response
    void EndWaiting();
    void ShowConfirm(std::string_view title, std::string_view message, std::function<void(bool yes)> answer);
    // `update` is called once per frame until it returns true.
    void ShowPopup(std::shared_ptr<UIPopupWindow> popup, std::function<bool()> update);
    // Locks the panels for a widget that covers them. When the player goes back with the side panel, calls `uncover`.
    void Cover(std::function<void()> uncover);

private:
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnPoppedLevel() override;
    void UpdateClosing() override;
    void OnRecvEvent(const EventPacketBase& event) override;
    bool TakesEvent(EventCode code) const override;

    // Requests the data of the profile from the server, in sequence.
    void RequestInitData();
    void OnRecvStatusEvent(const StatusEvent& event);
    void OnRecvJobListEvent(const JobListEvent& event);
    void OnRecvOtherMoodEvent(const OtherMoodEvent& event);
    void OnRecvBondMyListEvent(const BondMyListEvent& event);
    void RequestRuneState();
    void OnRecvRuneEvent(const RuneEvent& event);

    void ChangeCharacter(std::int32_t index);
    void ShowChanges();
    void UpdatePopup();
    // Opens a menu that replaces the screens. When it closes, the screen `next` opens.
    void OpenSubMenu(std::unique_ptr<StatusSubMenu> menu, MenuType next, std::function<void()> finish = {});
    void SetPanelsActive(bool active);
    void UpdateSubMenu();
    void UpdateTutorial();
    void ShowBusyMessage(); // tells the player that the action isn't possible during a group battle
    StatusMenuState& GetState(MenuType menuType) const;
    void SendSettings() const;

    MenuType _menuType = MenuType::None;
    bool _isTransitionWebShop = false;
    const AchieveData* _transitionAchieve = nullptr;
    bool _isWaiting = false;
    AvatarTutorialFieldMain* _tutorial = nullptr;
    std::unique_ptr<StatusMenuContext> _menuContext;
    std::unique_ptr<LegacyUIFullScreenMenuBG> _bg;
    std::unique_ptr<StatusMenuUI> _menuUi;
    std::unique_ptr<StatusMenuEquipment> _equipment;
    std::unique_ptr<StatusMenuState> _stateStatus, _stateEquip, _stateAdjust;
    StatusMenuState* _state = nullptr;       // the open screen
    std::unique_ptr<StatusSubMenu> _subMenu; // null while none is open
    std::function<void()> _finishSubMenu;    // called when the submenu has closed; may be empty
    MenuType _nextMenu = MenuType::None;
    CommandContainer _commandContainer; // loads models; each command has its character's ID
    std::shared_ptr<UIPopupWindow> _popup;
    std::function<bool()> _updatePopup;
    std::function<void()> _uncover; // closes the widget that covers the panels; empty if there is none

    // If one of these values changes, the panels are updated.
    struct Shown {
        bool operator==(const Shown&) const = default;

        const CharacterStatus* status = nullptr;
        std::uint32_t statusRevision = 0;
        std::array<std::uint32_t, 2> possessions{};
        std::array<std::int32_t, 5> wallets{};
        std::int32_t favorability = 0, homeMapId = 0;
    };
    Shown GetShown() const;
    Shown _shown; // values of the last frame
};

} // namespace game
