#include "field/FieldMain.h"

#include "camera/CameraManager.h"
#include "engine/graphics/Camera.h"
#include "field/info/ServerMessenger.h"
#include "net/field/NetworkControllerForField.h"

namespace game {

FieldMain::FieldMain() = default;
FieldMain::~FieldMain() = default;

void FieldMain::OnSuspendScreenShot() { CameraManager::GetUICamera().SetEnabled(false); }
void FieldMain::OnResumeScreenShot() { CameraManager::GetUICamera().SetEnabled(true); }

} // namespace game
