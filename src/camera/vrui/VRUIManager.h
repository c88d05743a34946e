#pragma once

#include "core/state/RegisteredPostUpdateable.h"
#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>

namespace game {

class Character;
class CharacterManager;
class EmotionController;
class MasterDatas;
class SaveData;
class UserData;
class VRUIButton;
class VRUICursor;

// In VR the player chooses by looking: at a button, or at the partner, who then plays an emotion. It lives as long as
// the field.
class VRUIManager : public RegisteredPostUpdateable {
public:
    VRUIManager(const CharacterManager& characterManager, const MasterDatas& masterDatas, const SaveData& saveData,
                const UserData& userData, EmotionController& emotionController);
    ~VRUIManager() override;

    void StartMenu(); // hidden until VR begins; takes the field's pictures
    void SetActive(bool active) { managerObject->SetActive(active); }
    void PostUpdate() override;

    engine::Ref<engine::SceneObject> managerObject; // parent of all that it shows
    engine::Quaternion defaultRotation;             // straight ahead, as the device is held
    std::function<void()> autoRunCallback;

private:
    bool CheckHit(engine::Vector3 point, float radius) const; // whether the cursor hits it
    bool IsLookedAt(const Character& partner) const;
    void PlayEmotion(Character& partner) const;

    std::unique_ptr<VRUICursor> _cursor;
    std::unique_ptr<VRUIButton> _autorunButton;
    const CharacterManager& _characterManager;
    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    const UserData& _userData;
    EmotionController& _emotionController;
};

} // namespace game
