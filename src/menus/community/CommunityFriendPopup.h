#pragma once

#include "menus/community/FriendMenuData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class CommunityMenuMain;
class MenuOverlay;
class Message;
class UIPopupWindow;
struct BondInviteResponseEvent;
struct CommunityContactBlockEvent;
struct FieldContext;
struct FriendDifferenceEvent;
struct FriendRefusalEvent;
struct PartyInviteEvent;

// Actions for a player in a list: shows the available ones, asks for confirmation, sends the request and shows the
// result.
class CommunityFriendPopup {
public:
    CommunityFriendPopup(CommunityMenuMain& menu, MenuOverlay& overlay);
    ~CommunityFriendPopup();
    CommunityFriendPopup(const CommunityFriendPopup&) = delete;

    void Open(const FriendMenuData& person);
    bool Update(); // call once per frame; returns whether the popup is open

    void OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event);
    void OnRecvFriendRefusalEvent(const FriendRefusalEvent& event);                 // response to Attract or Relation
    void OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event); // response to Block or BlockCancel
    void OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event);
    void OnRecvPartyInviteEvent(const PartyInviteEvent& event);

private:
    using Type = FriendPopupButtonType;

    std::vector<Type> GetButtons() const;
    bool IsFriendMenuButtonEnabled(Type type) const;
    void ShowDisabledReason(Type type);
    void Choose(Type type);
    void Confirm(Type type);
    void Send(Type type);
    bool IsAwaited(Type type, std::int32_t characterId) const;
    // Shows the result. `title` and `text` are message IDs.
    void Finish(const Message& texts, std::int32_t title, std::int32_t text);

    CommunityMenuMain& _menu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
    FriendMenuData _popupData;           // the selected player
    Type _pushedButtonType = Type::None; // the action requested from the server
    std::shared_ptr<UIPopupWindow> _popup;
};

} // namespace game
