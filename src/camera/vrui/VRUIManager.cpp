/*
 * Checks in each frame what the player's gaze cursor covers, and passes hits on to the button and
 * the cursor. PostUpdate() first updates both images, because the hit tests compare their current
 * positions on the screen. A hit button runs its own action. The partner isn't a VRUIBase, so the
 * cursor's own hit timer decides when the partner is selected.
 */
#include "camera/vrui/VRUIManager.h"

#include "app/GameMain.h"
#include "camera/CameraManager.h"
#include "camera/vrui/VRUIButton.h"
#include "camera/vrui/VRUICursor.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterEmotionScriptData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Random.h"
#include "engine/graphics/Camera.h"
#include "ui/panel/UIResource.h"

#include <vector>

namespace game {

using engine::Vector3;

VRUIManager::VRUIManager(const CharacterManager& characterManager, const MasterDatas& masterDatas,
                         const SaveData& saveData, const UserData& userData, EmotionController& emotionController)
    : managerObject(GameMain::Instance->VRUIObject),
      _characterManager(characterManager),
      _masterDatas(masterDatas),
      _saveData(saveData),
      _userData(userData),
      _emotionController(emotionController) {}

// Defined here because the unique_ptr members need the complete cursor and button types to delete
// them.
VRUIManager::~VRUIManager() = default;

void VRUIManager::StartMenu() {
    _cursor = std::make_unique<VRUICursor>(*this);
    // The callback is looked up on selection, so it can be set after StartMenu() or left empty.
    _autorunButton = std::make_unique<VRUIButton>(*this, [this] {
        if (autoRunCallback)
            autoRunCallback();
    });
    _autorunButton->SetTexture(UIResource::getResource(UIResource::COMMON_LOCALIZE_2), 480, 824, 128, 104);
    _autorunButton->SetRotation(engine::Quaternion::Euler({-65, 0, 0}));
    _autorunButton->EnableCameraTracking(true);
    SetActive(false);
}

void VRUIManager::PostUpdate() {
    if (!CameraManager::VRModeEnabled || !_cursor)
        return;
    _cursor->Update();
    _autorunButton->Update();
    if (CheckHit(_autorunButton->GetPosition(), _autorunButton->radius)) {
        _autorunButton->Hit();
        // The cursor gets the hit too, so that it spins and hides along with the button's
        // selection.
        _cursor->Hit();
    }
    const std::shared_ptr<Character> partner = _characterManager.GetPartner();
    if (!partner || !partner->IsModelReady() || !IsLookedAt(*partner))
        return;
    if (_cursor->Hit())
        PlayEmotion(*partner);
    // The cursor uses this distance when it is next placed.
    _cursor->SetLookatDistance(Length(partner->GetPosition() - CameraManager::GetCameraPosition()));
}

bool VRUIManager::CheckHit(Vector3 point, float radius) const {
    const engine::Camera& camera = CameraManager::GetCamera();
    const Vector3 a = camera.WorldToScreenPoint(_cursor->GetPosition()), b = camera.WorldToScreenPoint(point);
    // A point behind the camera has no meaningful place on the screen, hence the z checks. The
    // radii add up: 5 for the cursor and 40 for the button make 45, so an offset of (27, 36)
    // pixels, whose length is 45, still hits.
    return a.z > 0 && b.z > 0 && Length(engine::Vector2{a.x - b.x, a.y - b.y}) <= _cursor->radius + radius;
}

bool VRUIManager::IsLookedAt(const Character& partner) const {
    // In screen pixels, so the area around each of the two points doesn't shrink when the partner
    // is far away.
    constexpr float radius = 150;
    return CheckHit(partner.modelObject->GetHipsPosition(), radius) ||
           CheckHit(partner.modelObject->GetGlabellaPosition(), radius);
}

// Plays a random emotion that the player has unlocked.
void VRUIManager::PlayEmotion(Character& partner) const {
    const MasterEmotionData& table = *_masterDatas.masterEmotionData;
    std::vector<const EmotionData*> candidates;
    for (const EmotionData& emotion : table.records)
        if (emotion.lockFlag && _userData.usableEmotionData.IsEmotionUnlockForFlag(&emotion, _saveData))
            candidates.push_back(&emotion);
    // The draw below needs at least one candidate. It uses the result as an index, so the upper
    // bound must be exclusive.
    if (candidates.empty())
        return;
    const EmotionData& emotion =
        *candidates[static_cast<std::size_t>(engine::Random::Range(0, static_cast<std::int32_t>(candidates.size())))];
    _emotionController.StartEmotion(partner, table.Lottery(emotion), *_masterDatas.masterEmotionScriptData);
}

} // namespace game
