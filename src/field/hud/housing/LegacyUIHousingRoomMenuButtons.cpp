/*
 * Lays out four buttons for a housing room in a row at the upper right and turns a push into a
 * scene transition. SetRoomOwnerData derives from the room which of the optional buttons apply,
 * and SetActive combines these flags with the requested visibility. The flags also decide the
 * layout, so LocateObjects has to run after they change. Update returns true if it has started a
 * transition, and it starts no more than one per call.
 */
#include "field/hud/housing/LegacyUIHousingRoomMenuButtons.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "engine/canvas/RectTransform.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingData.h"
#include "field/info/LikeTargetList.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {

LegacyUIHousingRoomMenuButtons::LegacyUIHousingRoomMenuButtons(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                               const Message& housingMessage)
    : uiRoomLikeButton(uiCreator),
      uiRoomFavoriteButton(uiCreator),
      uiRoomChangeButton(uiCreator),
      uiRoomExitButton(uiCreator) {
    const auto setUp = [&](LegacyUIRawImageButton& button, std::int32_t text) {
        button.SetParent(canvas.getTransform());
        button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
        button.baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
        button.baseImage.SetNinePatchBorder(16, 16, 16, 16);
        button.SetSize(150, 40);
        button.SetColliderSize(150, 56);
        button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button.SetText(housingMessage.GetMessage(text));
    };
    setUp(uiRoomLikeButton, HousingNpcuiMsgNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_TITLE);
    setUp(uiRoomFavoriteButton, HousingNpcuiMsgNo::HOUSING_FAVORITE);
    setUp(uiRoomChangeButton, HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_CHANGE);
    setUp(uiRoomExitButton, HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_EXIT);
    SetActive(false);
    LocateObjects();
}

void LegacyUIHousingRoomMenuButtons::Destroy() {
    uiRoomLikeButton.Destroy();
    uiRoomFavoriteButton.Destroy();
    uiRoomChangeButton.Destroy();
    uiRoomExitButton.Destroy();
}

void LegacyUIHousingRoomMenuButtons::SetRoomOwnerData(const HousingData& room, std::int32_t playerId) {
    _ownerId = room.ownerCharacterId;
    // In the player's own room both optional buttons are hidden. In another player's room the like
    // button is possible, and the favorite button only until the room is a favorite.
    _isVisibleLikeButton = room.ownerCharacterId != playerId;
    _isVisibleFavoriteButton = _isVisibleLikeButton && !room.isFavorite;
    // Keeps the row shown or hidden as it was, but applies the new flags to it.
    SetActive(IsActive());
    LocateObjects();
}

void LegacyUIHousingRoomMenuButtons::SetActive(bool active) {
    uiRoomChangeButton.SetActive(active);
    uiRoomExitButton.SetActive(active);
    uiRoomFavoriteButton.SetActive(active && _isVisibleFavoriteButton);
    uiRoomLikeButton.SetActive(active && _isVisibleLikeButton);
}

bool LegacyUIHousingRoomMenuButtons::Update(FieldSceneDirector& sceneDirector, const LikeTargetList& roomLikes) {
    // Checked on every call, because SetActive doesn't know the list of likes: the button goes
    // away as soon as the owner is in it.
    uiRoomLikeButton.SetActive(IsActive() && _isVisibleLikeButton && !roomLikes.IsContains(_ownerId));
    const auto open = [&](const LegacyUIRawImageButton& button, void (FieldSceneDirector::*transition)()) {
        if (!button.IsActive() || !button.GetPushedFlag())
            return false;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        (sceneDirector.*transition)();
        return true;
    };
    // The first pushed button wins, in this order; the || keeps the rest from being tested.
    return open(uiRoomFavoriteButton, &FieldSceneDirector::TransitionHousingRoomFavoriteMenu) ||
           open(uiRoomChangeButton, &FieldSceneDirector::TransitionHousingRoomSearch) ||
           open(uiRoomExitButton, &FieldSceneDirector::TransitionHousingRoomExitMenu) ||
           open(uiRoomLikeButton, &FieldSceneDirector::TransitionHousingRoomLikeMenu);
}

// The buttons are 150 wide and 154 apart, which leaves gaps of 4: -81, -235, -389, -543. Without
// the favorite button the like button moves up to -389, so there is no hole in the row.
void LegacyUIHousingRoomMenuButtons::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float right = coords.getRightX(), y = -132 - coords.getTopY();
    uiRoomExitButton.SetPosition(-81 - right, y);
    uiRoomChangeButton.SetPosition(-235 - right, y);
    uiRoomFavoriteButton.SetPosition(-389 - right, y);
    uiRoomLikeButton.SetPosition((_isVisibleFavoriteButton ? -543.f : -389.f) - right, y);
}

} // namespace game
