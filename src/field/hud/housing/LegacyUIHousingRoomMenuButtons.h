#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>

namespace game {

class FieldSceneDirector;
class LikeTargetList;
class Message;
class UICanvas;
struct HousingData;

// What a visitor can do in a room: like it, make it a favourite, go to another one, and leave. Whoever made it calls
// Destroy.
class LegacyUIHousingRoomMenuButtons {
public:
    LegacyUIHousingRoomMenuButtons(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                   const Message& housingMessage); // hidden
    void Destroy();

    // Only others' rooms can be liked and become favourites, and the latter only once.
    void SetRoomOwnerData(const HousingData& room, std::int32_t playerId);
    void SetActive(bool active);
    bool IsActive() const { return uiRoomExitButton.IsActive(); }
    // Once a frame. Opens what a pushed button is for, and returns whether one was pushed. An owner whose room the
    // player has just liked isn't told again.
    bool Update(FieldSceneDirector& sceneDirector, const LikeTargetList& roomLikes);
    void LocateObjects(); // again when the screen is another

private:
    LegacyUIRawImageButton uiRoomLikeButton, uiRoomFavoriteButton, uiRoomChangeButton, uiRoomExitButton;
    std::int32_t _ownerId = 0;
    bool _isVisibleLikeButton = false, _isVisibleFavoriteButton = false;
};

} // namespace game
