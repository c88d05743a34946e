#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>
#include <string_view>

namespace game {

class LikeTargetList;
enum class EnterHouseRoomResult;
struct HousingFavoriteEvent;

// The dialogs in a room: like it, add it to the favourites or leave it, and the notifications that the player must
// leave or couldn't enter. Each dialog needs a new instance.
class HousingRoomMenuMain final : public IScene, public MenuEventReceiver {
public:
    void StartRoomLike(const FieldContext& fieldContext, LikeTargetList& likeTargetList);
    void StartRoomFavorite(const FieldContext& fieldContext);
    void StartRoomExit(const FieldContext& fieldContext);
    void StartRoomExitForce(const FieldContext& fieldContext);
    void StartRoomEnterError(const FieldContext& fieldContext, EnterHouseRoomResult result);
    bool IsRoomExit() const { return _isRoomExit; } // whether the player has confirmed leaving the room

    void Destroy() override;
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return !_isWaiting && !_dialog->IsOpen(); }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvFavoriteEvent(const HousingFavoriteEvent& event);
    const std::string& GetText(std::int32_t number) const;

    const FieldContext* _context = nullptr;
    std::optional<MenuDialog> _dialog;
    bool _isWaiting = false; // true until the server has responded
    bool _isRoomExit = false;
};

} // namespace game
