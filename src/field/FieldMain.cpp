#include "field/FieldMain.h"

#include "camera/CameraManager.h"
#include "engine/graphics/Camera.h"

namespace game {

void FieldMain::OnSuspendScreenShot() { CameraManager::GetUICamera().SetEnabled(false); }
void FieldMain::OnResumeScreenShot() { CameraManager::GetUICamera().SetEnabled(true); }

} // namespace game
