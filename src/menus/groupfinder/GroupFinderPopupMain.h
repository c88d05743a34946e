#pragma once

#include "core/state/IScene.h"
#include "data/player/item/TradeData.h"
#include "field/info/GroupFinderInfoList.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class UIContentAttendConfirmMenu;
struct InventoryUpdateEvent;

enum class GroupFinderPopupResult { None = 0, MatchingInfoChanged = 1, ContentEnter = 2, ContentExit = 3 };

// The dialogs shown in the field while searching for a group, and at the end of group content. Each instance has a
// single purpose: it exchanges the related messages with the server, and finally tells the field what to do.
class GroupFinderPopupMain final : public IScene, public MenuEventReceiver, private IGroupFinderEventReceiver {
public:
    enum class MenuType {
        EntryCancel = 0,
        PartyEntry = 1, // the player's party has applied for group content
        CancelParty = 2,
        SelectionFixMember = 3, // the group is complete, and all players are asked to confirm
        ContentReward = 4,
        ContentExit = 5,
    };

    GroupFinderPopupMain();
    ~GroupFinderPopupMain() override;

    void Start(MenuType type, GroupFinderInfoList& list, const FieldContext& fieldContext);
    GroupFinderPopupResult GetResult() const { return _menuResult; }
    // Positive if a search for a group has started, negative if one has ended.
    std::int32_t GetMatchingInfoChangeValue() const { return _matchingInfoChangeValue; }

    void OnRecvGroupFinderInfoRewardItem(const GroupFinderEvent& event);
    void OnRecvGroupFinderInfoPartyEntry(const GroupFinderEvent& event);
    void OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::None; }

private:
    enum class StateId { None, Load, Update, Connection, Popup, PopupWithConnect, Release };

    void OnRecvEvent(const EventPacketBase& event) override;
    bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) override;

    void Init();
    void InitContentReward();
    void InitContentExit();
    void UseExitItem(std::shared_ptr<UniqueItemData> item);
    void UpdateSelection();
    void CreateAttendConfirmMenu();
    void SendPartyEntry(std::int32_t contentId); // sends the application, or shows why the party can't apply

    // Handlers of server events. They return true if the remaining events have to wait.
    bool OnRecvGroupFinderEntryCancel(const GroupFinderEvent& event);
    bool OnRecvGroupFinderFixEntry(const GroupFinderEvent& event);
    bool OnRecvGroupFinderFixCancel(const GroupFinderEvent& event);
    bool OnRecvGroupFinderStateInfo(const GroupFinderEvent& event);
    bool OnRecvGroupFinderPartyEntry(const GroupFinderEvent& event);
    bool OnRecvGroupFinderPartyCancel(const GroupFinderEvent& event);
    void OnRecvGroupFinderItemBackReceive();
    void OnRecvGroupFinderContentExit(const GroupFinderEvent& event);

    const std::string& GetText(std::int32_t number) const;
    std::string GetContentName(std::int32_t contentId) const; // empty if unknown
    void Connect();
    bool IsAsked() const;
    bool IsTimeOver() const;
    void SetContentInfo(const GroupFinderEvent& event);
    void ChangeMatchingInfo(std::int32_t value);
    void ShowMessage(const std::string& title, const std::string& text, StateId state, StateId next);
    void ShowCanceledMessage(std::int32_t message, std::int32_t change); // this menu closes after the message
    void ShowRefusal(GroupFinderMatchResult result, StateId state, StateId next);
    void ShowPartyRefusal(GroupFinderMatchResult result, std::int32_t contentId);
    void LogForContentReward() const;

    StateId _state = StateId::None;
    MenuType _menuType{};
    const FieldContext* _fieldContext = nullptr;
    GroupFinderInfoList* _groupFinderInfoList = nullptr;
    std::unique_ptr<UIContentAttendConfirmMenu> _uiConfirmMenu; // set once the player has been asked to join
    std::optional<MenuDialog> _dialog;
    bool _sentFixCancel = false;     // the player has declined, and the response ends the search
    bool _sendingPartyEntry = false; // the response to SendPartyEntry is pending
    std::int32_t _partyEntryContentId = 0;
    GroupFinderMatchResult _contentRewardResult{};
    TradeData _contentRewardTradeGet;
    bool _hasReward = false; // true if the content that the player is leaving has a reward
    GroupFinderPopupResult _menuResult = GroupFinderPopupResult::None;
    std::int32_t _matchingInfoChangeValue = 0;
};

} // namespace game
