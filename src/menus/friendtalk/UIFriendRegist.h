#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

class Message;
struct FriendDifferenceEvent;
struct FriendRefusalEvent;

// Sends a request to add another player met in the field as a friend (to follow them), and shows the result.
class UIFriendRegist final : public IScene, public MenuEventReceiver {
public:
    UIFriendRegist();
    ~UIFriendRegist() override;

    void SendFriendRegist(const FieldContext& context, std::int32_t characterId);

    void Destroy() override { _dialog.reset(); }
    void Update() override;
    bool IsFinished() override { return !_dialog || !_dialog->IsOpen(); }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvFriendDifferenceEventForEstablishment(const FriendDifferenceEvent& event);
    void OnRecvFriendRefusalEventForAttract(const FriendRefusalEvent& event);
    UIPopupWindow& ShowResult(const Message& texts, std::int32_t text);

    const FieldContext* _context = nullptr;
    std::int32_t _charaID = 0; // the player to follow; 0 after the server has responded
    std::optional<MenuDialog> _dialog;
};

} // namespace game
