/*
 * Places a camera with a pitch of 90 degrees. Init sets look-at point and angle before
 * CalledChangedScreenRotation places the camera, with a slightly larger distance in portrait.
 */
#include "camera/activity/CameraBlackjack.h"

#include "menus/casino/blackjack/BlackjackGame.h"
#include "platform/Hardware.h"

namespace game {

void CameraBlackjack::Init() {
    Posture.LookAt = BlackjackGame::BLACKJACK_TABLE_POSITION + engine::Vector3{0, 0, -0.1f};
    _normalEulerAngle.x = 90;
    CalledChangedScreenRotation();
}

void CameraBlackjack::OnActive(bool isInherit, const CameraPosture& posture) {
    if (isInherit)
        TakeOver(posture);
    else
        Init();
}

void CameraBlackjack::CalledChangedScreenRotation() { Place(Hardware::IsLandscape() ? 2.5f : 2.7f); }

} // namespace game
