#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>

namespace game {

class FieldSceneDirector;
class LikeTargetList;
class Message;
class UICanvas;
struct HousingData;

// Buttons for a visitor of a room: like it, add it to the favourites, go to another one, and leave. The owner must call
// Destroy.
class LegacyUIHousingRoomMenuButtons {
public:
    // The buttons are initially hidden.
    LegacyUIHousingRoomMenuButtons(UICanvas& canvas, const LegacyUICreator& uiCreator, const Message& housingMessage);
    void Destroy();

    // Determines which buttons are available for the room: the like button only in other players' rooms, and the
    // favourite button only in those that aren't favourites yet.
    void SetRoomOwnerData(const HousingData& room, std::int32_t playerId);
    void SetActive(bool active);
    bool IsActive() const { return uiRoomExitButton.IsActive(); }
    // Call once a frame. Handles a pressed button, and returns whether there was one. The owner of a room that the
    // player has liked recently isn't notified again.
    bool Update(FieldSceneDirector& sceneDirector, const LikeTargetList& roomLikes);
    void LocateObjects(); // call again when the screen size changes

private:
    LegacyUIRawImageButton uiRoomLikeButton, uiRoomFavoriteButton, uiRoomChangeButton, uiRoomExitButton;
    std::int32_t _ownerId = 0;
    bool _isVisibleLikeButton = false, _isVisibleFavoriteButton = false;
};

} // namespace game
