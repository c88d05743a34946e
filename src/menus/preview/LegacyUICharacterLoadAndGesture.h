#pragma once

#include "character/load/LoadModelSetting.h"
#include "engine/math/Matrix.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Camera;
}

namespace game {

class Character;
class CharacterLoader;
class CharacterManager;
class LegacyUICanvasAutorotation;
class LegacyUIView;
class SaveData;

enum class LegacyUICharacterState { None = 0, WaitLoadCharacterRequest = 1, WaitLoadModelRequest = 2, Ready = 3 };

// A character that a viewer can show, with the position to restore afterwards.
struct LegacyUICharacterStoreData {
    engine::Vector3 position;
    engine::Quaternion rotation;
    std::int32_t characterId = 0;
    bool init = false; // the character's model has been prepared
};

// Shows a character in a menu. The player rotates it by dragging, and moves and zooms it with two fingers or the mouse
// wheel. The owner sets the public fields, assigns handlers to modelAreaGesture, and calls LoadModel until it returns
// true. Characters created only for the menu need their own materials, because characters in the field keep using the
// shared ones:
//
//     viewer.characterStoreDatas = {{position, rotation, character->NetworkId()}};
//     viewer.ResetGesture();
//     ...
//     if (viewer.LoadModel(character, saveData, characterManager, {.duplicateMaterial = true}) &&
//         character->IsModelReady()) {
//         viewer.SetCurrentCharacter(character);
//         viewer.SetModelGestureEnabled(true);
//     }
class LegacyUICharacterLoadAndGesture {
public:
    static constexpr float CharacterPositionOffsetZ = 50; // distance from the camera

    using CharacterPtr = std::shared_ptr<Character>;

    void Init(std::int32_t order, engine::Camera& camera); // `order`: sorting order of the menu's canvas
    void ResetGesture();
    void SetModelGestureEnabled(bool enabled);

    // Call once per frame until it returns true. The model is then ready, except for parts that failed to load.
    bool LoadModel(const CharacterPtr& character, const SaveData& saveData, const CharacterManager& characterManager,
                   const LoadModelSetting& setting = {});
    LegacyUICharacterState CheckModelReady(const CharacterPtr& character, const SaveData& saveData,
                                           const CharacterManager& characterManager,
                                           const LoadModelSetting& setting = {});
    // Call when the character's appearance has changed.
    LegacyUICharacterState ReloadCharacter(const CharacterPtr& character, const SaveData& saveData,
                                           const CharacterManager& characterManager);
    void InitCharacter(Character& character);
    void InitModel(Character& character);
    bool IsInitCharacter(const Character& character) const;
    void ActiveCharacter(Character& character); // shows the character, which plays a greeting

    void SetCurrentCharacter(CharacterPtr character) { _currentCharacter = std::move(character); }
    const CharacterPtr& GetCurrentCharacter() const { return _currentCharacter; }
    // Sets the offset from the default position, before scaling.
    void SetCharacterPosition(engine::Vector2 position) { _characterPosition = position; }
    void SetCharacterPositionOffsetZ(float offset) { _characterPositionOffsetZ = offset; }
    void SetCharacteRotationY(float degrees) { _characterRotationY = degrees; }
    void SetCharacterScale(float scale) { _characterScale = scale; }
    // Takes scales of the character. Panning and zooming have their normal speed at the scale `correct`, and are slower
    // at larger scales.
    void SetZoomDistance(float minimum, float maximum, float correct) {
        _zoomDistanceMin = minimum;
        _zoomDistanceMax = maximum;
        _zoomDistanceCorrect = correct;
    }
    void SetDefaultCharacterPosition(engine::Vector2 position) { _defaultCharacterPosition = position; }
    void SetDefaultCharacterPositionEnabled(bool enabled) { _defaultCharacterPositionEnabled = enabled; }
    void SetLeft(bool left) { _left = left; } // whether the character is on the left on wide screens

    void Resize(); // call when the canvas is resized
    void UpdatePosition();
    engine::Vector2 GetDefaultCharacterPosition() const;
    // Move the character to this position, or to the default one if that is enabled. SetPositionForUIAvatarPreview
    // takes screen pixels, SetCharacterPositionOnCanvas an offset from the canvas's upper left corner.
    void SetPositionForUIAvatarPreview(engine::Vector2 screen);
    void SetCharacterPositionOnCanvas(engine::Vector2 position);

    void OnDragModel(const LegacyUIDragEvent& event);
    void OnDragModelRotateForUIAvatarPreview(const LegacyUIDragEvent& event);
    void OnTouchManipulatorUpdate(const LegacyUIManipulatorEvent& event);
    void OnMouseManipulatorUpdate(const LegacyUIManipulatorEvent& event);

    std::vector<LegacyUICharacterStoreData> characterStoreDatas;
    LegacyUIView* modelDragArea = nullptr; // covers the menu, and receives the gestures
    LegacyUIGestureRecognizer modelAreaGesture;
    CharacterLoader* characterLoader = nullptr;
    const LegacyUICanvasAutorotation* canvasOrientation = nullptr;

private:
    LegacyUICharacterStoreData* FindStoreData(const Character& character);
    bool CreateWeapon(const CharacterPtr& character, std::int32_t index);
    void ResizeCharacter(Character& character) const;
    engine::Vector2 GetCurrentCharacterPositionAtScale() const;
    void RotateModel(engine::Vector2 delta);
    void PanChara(engine::Vector2 delta, float sensitivity);
    void ZoomChara(float delta, float sensitivity);

    engine::Vector2 _characterPosition; // offset by which the player has moved the character
    float _characterPositionOffsetZ = CharacterPositionOffsetZ;
    float _characterRotationY = 0;
    float _characterScale = 0;
    float _characterCenterY = 0;
    std::int32_t _order = 0;
    engine::Camera* _camera = nullptr;
    CharacterPtr _currentCharacter;
    std::weak_ptr<Character> _loading; // the character for which LoadModel was last called
    int _loads = 0;                    // number of attempts to load the parts of _loading
    float _zoomDistanceMin = 2, _zoomDistanceMax = 20, _zoomDistanceCorrect = 12;
    engine::Vector2 _defaultCharacterPosition;
    bool _defaultCharacterPositionEnabled = false;
    bool _left = false;
};

} // namespace game
