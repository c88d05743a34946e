#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/target/LegacyUITargetOPCProfile.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace game {

class FieldTutorialContext;
class UISimpleButtonListMenu;
enum class InputControlType;
struct CommunityContactBlockEvent;
struct OtherMoodEvent;
struct UISystemMenuItemData;

// Lists the actions towards another player. This menu handles likes and blocks itself; any other action is its result,
// for which the field opens the next menu. Unavailable actions are listed, too, and a tap shows the reason.
class TargetOPCMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuId : std::int32_t {
        None = 0,
        Trade = 1,
        AddFriendList = 2,
        InviteGuild = 3,
        Like = 4,
        Duel = 5,
        PartyInvite = 6,
        InviteZephCardBattle = 7,
        Block = 8,
    };

    TargetOPCMenuMain();
    ~TargetOPCMenuMain() override;

    void Start(const FieldContext& fieldContext, std::int32_t characterId, const std::string& name, std::int32_t level);
    void Start(const FieldContext& fieldContext, std::int32_t characterId, const std::string& name, std::int32_t level,
               InputControlType control);
    MenuId GetResult() const { return _selectMenuId; }

private:
    // SidePanelMenu
    bool IsReady() override { return _recvOPCMood; }
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::OtherMood || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    std::string GetFieldText(std::int32_t number, std::string_view word = {}) const;
    void AddActions();
    bool IsAllowed(MenuId action) const;
    void Choose(const UISystemMenuItemData& button);
    void Select(MenuId action); // sets the result, and closes the menu
    void ShowRefusalReason(MenuId action);
    void Like();
    void ShowConfirm(MenuId action);
    void Block();
    void HideConnectingIcon();

    void OnRecvOtherMoodEvent(const OtherMoodEvent& event);
    void OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event);

    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    MenuId _selectMenuId = MenuId::None;
    TargetOPCData _selectCharacter;
    bool _isTouch = true;
    bool _recvOPCMood = false;
    bool _isUnknown = false; // the server has no data about the other player
    bool _isWaiting = false; // for a server response
    FieldTutorialContext* _tutorialContext = nullptr;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<UISimpleButtonListMenu> _listMenu;
    std::unique_ptr<LegacyUITargetOPCProfile> _profile;
};

} // namespace game
