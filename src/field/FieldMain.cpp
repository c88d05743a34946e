#include "field/FieldMain.h"

#include "camera/CameraManager.h"
#include "data/player/quest/QuestManager.h"
#include "engine/graphics/Camera.h"
#include "net/field/NetworkControllerForField.h"

namespace game {

FieldMain::FieldMain() = default;
FieldMain::~FieldMain() = default;

void FieldMain::OnSuspendScreenShot() { CameraManager::GetUICamera().SetEnabled(false); }
void FieldMain::OnResumeScreenShot() { CameraManager::GetUICamera().SetEnabled(true); }

void FieldMain::PresentInventoryItemData(std::int32_t itemId, std::int32_t count) {
    if (questManager)
        questManager->CallPresentEvent(itemId, count);
}

} // namespace game
