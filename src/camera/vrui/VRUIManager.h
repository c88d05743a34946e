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

// Lets the player select buttons, or the partner, by looking at them in VR. When selected, the partner plays a random
// emotion. FieldWorld owns this object.
class VRUIManager : public RegisteredPostUpdateable {
public:
    VRUIManager(const CharacterManager& characterManager, const MasterDatas& masterDatas, const SaveData& saveData,
                const UserData& userData, EmotionController& emotionController);
    ~VRUIManager() override;

    void StartMenu(); // creates the cursor and the button, hidden until VR starts; uses the field's textures
    void SetActive(bool active) { managerObject->SetActive(active); }
    void PostUpdate() override;

    engine::Ref<engine::SceneObject> managerObject; // parent of all its objects
    engine::Quaternion defaultRotation;             // the device's orientation for straight ahead
    std::function<void()> autoRunCallback;

private:
    bool CheckHit(engine::Vector3 point, float radius) const; // whether the cursor is on the object at `point`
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
