/*
 * Prepares characters for display in a menu and turns drags, two-finger gestures and mouse input
 * into rotation, panning and zooming. Loading is polled: LoadModel calls CheckModelReady, which
 * requests the model, prepares it through InitCharacter and then requests missing weapons.
 * Rotation, offset and scale are kept in fields here as well as in the character, so a newly
 * loaded model takes over the same pose. The gesture handlers change these fields and apply them
 * to _currentCharacter, and do nothing while there is none.
 */
#include "menus/preview/LegacyUICharacterLoadAndGesture.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "platform/animation/AnimationSystem.h"
#include "platform/skeleton/Bone.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/LegacyUIView.h"

#include <algorithm>

namespace game {

using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;

namespace {

constexpr float kRotateSensitivity = 0.25f; // degrees per pixel
constexpr float kMouseTranslateSensitivity = 0.005f, kMouseZoomSensitivity = 2;
constexpr float kTouchTranslateSensitivity = 0.002f, kTouchZoomSensitivity = 0.005f;
constexpr std::int32_t kGreeting = 10101; // ID of an animation group

} // namespace

void LegacyUICharacterLoadAndGesture::Init(std::int32_t order, engine::Camera& camera) {
    _order = order;
    _camera = &camera;
}

// _characterScale starts at 0 and PanChara and ZoomChara divide by it, so this or
// SetCharacterScale has to run before the first gesture. The character itself does not move until
// the values are next applied.
void LegacyUICharacterLoadAndGesture::ResetGesture() {
    _characterPosition = {};
    _characterRotationY = 180;
    _characterScale = 3;
}

// The view and the recognizer are switched together. A null modelDragArea is skipped, so the area
// must be assigned first if its input is to change too.
void LegacyUICharacterLoadAndGesture::SetModelGestureEnabled(bool enabled) {
    if (modelDragArea)
        modelDragArea->SetUserInteractionEnabled(enabled);
    modelAreaGesture.SetEnabled(enabled);
}

// Loading

LegacyUICharacterStoreData* LegacyUICharacterLoadAndGesture::FindStoreData(const Character& character) {
    // The result points into characterStoreDatas and is valid only until that vector changes. If
    // entries share an ID, the first one is returned.
    const auto data =
        std::ranges::find(characterStoreDatas, character.NetworkId(), &LegacyUICharacterStoreData::characterId);
    return data == characterStoreDatas.end() ? nullptr : &*data;
}

bool LegacyUICharacterLoadAndGesture::IsInitCharacter(const Character& character) const {
    return std::ranges::any_of(characterStoreDatas, [&](const LegacyUICharacterStoreData& data) {
        return data.characterId == character.NetworkId() && data.init;
    });
}

bool LegacyUICharacterLoadAndGesture::CreateWeapon(const CharacterPtr& character, std::int32_t index) {
    const ICharacterAvatarData& look = *character->avatarData;
    return characterLoader->CreateWeapon(character, index, ModelWeaponData::AttachType::FieldSheathe,
                                         index == 0 ? look.GetMainWeapon() : look.GetSubWeapon());
}

bool LegacyUICharacterLoadAndGesture::LoadModel(const CharacterPtr& character, const SaveData& saveData,
                                                const CharacterManager& characterManager,
                                                const LoadModelSetting& setting) {
    // Each check that does not end in Ready counts as one attempt, while frames spent in IsLoading
    // do not count. A normal load may use one attempt for the model and one for the weapons. If a
    // part keeps failing, the third attempt returns true so that the caller does not wait forever,
    // and the caller has to test IsModelReady itself.
    constexpr int mostLoads = 3;
    if (characterLoader->IsLoading(*character))
        return false;
    // Compare pointers, since all characters created for menus have the same ID.
    if (_loading.lock() != character) {
        // Another character starts with a full set of attempts. The weak pointer remembers it
        // without keeping it alive.
        _loading = character;
        _loads = 0;
    }
    if (CheckModelReady(character, saveData, characterManager, setting) != LegacyUICharacterState::Ready &&
        ++_loads < mostLoads)
        return false;
    _loading.reset();
    return true;
}

LegacyUICharacterState LegacyUICharacterLoadAndGesture::CheckModelReady(const CharacterPtr& character,
                                                                        const SaveData& saveData,
                                                                        const CharacterManager& characterManager,
                                                                        const LoadModelSetting& setting) {
    // An ID marked as prepared skips this block, and the code below then uses modelObject
    // directly. Its entry must therefore be reset whenever another model takes over the ID.
    // Without an entry, the preparation is repeated on each call.
    if (!IsInitCharacter(*character)) {
        if (!character->IsModelReady()) {
            characterLoader->CreateCharacter(character, character->avatarData, characterManager, setting);
            if (!Character::IsWeaponVisibleByConfig(*character, saveData.configData.GetWeaponAvatarVisibleType()))
                for (const std::int32_t index : {0, 1})
                    CreateWeapon(character, index);
            return LegacyUICharacterState::WaitLoadCharacterRequest;
        }
        if (setting.duplicateMaterial)
            character->modelObject->DuplicateMaterial();
        InitCharacter(*character);
    }
    character->SetWeaponVisible(true);
    character->SetVisibleMotionWeapon(true);
    character->SetVisibleMotionAccessory(true);
    character->SetVisibleMotionHead(true);
    bool isLoading = false;
    // A weapon already attached is not requested again. If CreateWeapon returns false there is
    // nothing to wait for, so two such results give Ready.
    for (const std::int32_t index : {0, 1})
        if (!character->modelObject->HasWeapon(index) && CreateWeapon(character, index))
            isLoading = true;
    return isLoading ? LegacyUICharacterState::WaitLoadModelRequest : LegacyUICharacterState::Ready;
}

LegacyUICharacterState LegacyUICharacterLoadAndGesture::ReloadCharacter(const CharacterPtr& character,
                                                                        const SaveData& saveData,
                                                                        const CharacterManager& characterManager) {
    if (character->modelObject) {
        character->modelObject->SetLightProbeEnabled(true);
        character->modelObject->SetAlphaEnabled(false);
        character->DestroyModel();
    }
    // Clearing the mark sends CheckModelReady through loading and InitCharacter again. Otherwise
    // it would treat the destroyed model as prepared.
    if (LegacyUICharacterStoreData* const data = FindStoreData(*character))
        data->init = false;
    return CheckModelReady(character, saveData, characterManager);
}

void LegacyUICharacterLoadAndGesture::InitCharacter(Character& character) {
    if (LegacyUICharacterStoreData* const data = FindStoreData(character))
        data->init = true;
    // InitModel comes first because it measures _characterCenterY, which ActiveCharacter needs to
    // place the character.
    InitModel(character);
    ActiveCharacter(character);
}

void LegacyUICharacterLoadAndGesture::InitModel(Character& character) {
    ModelObject& model = *character.modelObject;
    model.SetLightProbeEnabled(false);
    model.SetLayer(LayerNumber::UI);
    model.SetOrderInLayer(_order);
    model.SetAlphaEnabled(true);
    character.SetLookAtEnabled(false);
    model.SetUpdateWhenOffscreen(true);
    model.SetUICameraFacing(true);
    model.SetPhysicsBoneForceEnabled(false);
    _characterCenterY = model.GetHeadOffset() / 2;
}

void LegacyUICharacterLoadAndGesture::ActiveCharacter(Character& character) {
    character.SetActive(true);
    ResizeCharacter(character);
    if (AnimationSystem* const animation = character.GetAnimation())
        animation->PlayAnimGroup(kGreeting);
}

// Position

Vector2 LegacyUICharacterLoadAndGesture::GetDefaultCharacterPosition() const {
    // An explicit default wins over the screen orientation and over SetLeft, which matters only in
    // landscape.
    if (_defaultCharacterPositionEnabled)
        return _defaultCharacterPosition;
    if (!canvasOrientation->IsLandscape())
        return {0.8f, 2.13f};
    return {_left ? -2 : 2.5f, -0.75f};
}

// The offset and the center are scaled, but the default position is not. With a default y of
// -0.75, no offset, a center of 0.8 and a scale of 3, y is -0.75 + 0.8 * 3 = 1.65.
Vector2 LegacyUICharacterLoadAndGesture::GetCurrentCharacterPositionAtScale() const {
    return GetDefaultCharacterPosition() + (_characterPosition + Vector2{0, _characterCenterY}) * _characterScale;
}

void LegacyUICharacterLoadAndGesture::ResizeCharacter(Character& character) const {
    const Vector2 position = GetCurrentCharacterPositionAtScale();
    character.SetPosition({position.x, position.y, _characterPositionOffsetZ});
    character.SetRotation(Quaternion::Euler({0, _characterRotationY, 0}));
    character.SetScale(_characterScale);
}

void LegacyUICharacterLoadAndGesture::Resize() {
    if (_currentCharacter)
        ResizeCharacter(*_currentCharacter);
    if (modelDragArea)
        modelDragArea->SetBoxColliderSize(canvasOrientation->GetCanvasSize());
}

void LegacyUICharacterLoadAndGesture::UpdatePosition() {
    if (!_currentCharacter)
        return;
    // Keeps the current depth, unlike ResizeCharacter, which sets it to _characterPositionOffsetZ.
    const Vector2 position = GetCurrentCharacterPositionAtScale();
    _currentCharacter->SetPosition({position.x, position.y, _currentCharacter->GetPosition().z});
}

void LegacyUICharacterLoadAndGesture::SetPositionForUIAvatarPreview(Vector2 screen) {
    if (!_currentCharacter)
        return;
    const Vector3 world = _camera->ScreenToWorldPoint({screen.x, screen.y, -1});
    // With the default enabled, the point becomes the base for later pans and zooms. Otherwise
    // only the character moves, and the next UpdatePosition or ResizeCharacter would put it back
    // at the default for the orientation.
    if (_defaultCharacterPositionEnabled) {
        _defaultCharacterPosition = {world.x, -world.y};
        UpdatePosition();
    } else {
        _currentCharacter->SetPosition({world.x, -world.y, _characterPositionOffsetZ});
    }
}

void LegacyUICharacterLoadAndGesture::SetCharacterPositionOnCanvas(Vector2 position) {
    if (!_currentCharacter)
        return;
    const Vector2 canvas = canvasOrientation->GetCanvasSize();
    // Viewport coordinates run from 0 at the bottom to 1 at the top, so y is 0 or negative going
    // down from the corner. On a 1280 x 720 canvas, (320, -180) becomes (0.25, 0.75).
    const Vector3 world = _camera->ViewportToWorldPoint({position.x / canvas.x, position.y / canvas.y + 1, -1});
    _currentCharacter->SetPosition({world.x, world.y, _characterPositionOffsetZ});
}

// Gestures

void LegacyUICharacterLoadAndGesture::RotateModel(Vector2 delta) {
    // Callers must have checked _currentCharacter. A drag of 40 pixels to the right lowers the
    // angle by 40 * 0.25 = 10 degrees, and the tilt around x and z is kept.
    const Vector3 angles = _currentCharacter->GetTransform().GetLocalEulerAngles();
    _characterRotationY = angles.y - delta.x * kRotateSensitivity;
    _currentCharacter->SetRotation(Quaternion::Euler({angles.x, _characterRotationY, angles.z}));
}

void LegacyUICharacterLoadAndGesture::PanChara(Vector2 delta, float sensitivity) {
    const float way = delta.y * sensitivity * _zoomDistanceCorrect / _characterScale;
    _characterPosition.y = std::clamp(_characterPosition.y + way, -1.f, 1.f);
    UpdatePosition();
}

void LegacyUICharacterLoadAndGesture::ZoomChara(float delta, float sensitivity) {
    // An event that only pans leaves a scale outside the zoom limits as it is, since the clamp
    // below is not reached.
    if (delta == 0)
        return;
    const float change = delta * sensitivity * _zoomDistanceCorrect / _characterScale;
    _characterScale = std::clamp(_characterScale + change, _zoomDistanceMin, _zoomDistanceMax);
    _currentCharacter->SetScale(_characterScale);
    // The position depends on the scale, so it has to be computed again after zooming.
    UpdatePosition();
}

void LegacyUICharacterLoadAndGesture::OnDragModel(const LegacyUIDragEvent& event) {
    if (!_currentCharacter)
        return;
    RotateModel(event.delta);
    PanChara(event.delta, kTouchTranslateSensitivity);
}

void LegacyUICharacterLoadAndGesture::OnDragModelRotateForUIAvatarPreview(const LegacyUIDragEvent& event) {
    if (!_currentCharacter)
        return;
    RotateModel(event.delta);
    // Without a default position the character was placed directly, and PanChara would overwrite
    // that place through UpdatePosition.
    if (_defaultCharacterPositionEnabled)
        PanChara(event.delta, kTouchTranslateSensitivity);
}

void LegacyUICharacterLoadAndGesture::OnTouchManipulatorUpdate(const LegacyUIManipulatorEvent& event) {
    if (!_currentCharacter)
        return;
    PanChara(event.delta.translation, kTouchTranslateSensitivity);
    ZoomChara(event.delta.distance, kTouchZoomSensitivity);
}

void LegacyUICharacterLoadAndGesture::OnMouseManipulatorUpdate(const LegacyUIManipulatorEvent& event) {
    if (!_currentCharacter)
        return;
    PanChara(event.delta.translation, kMouseTranslateSensitivity);
    ZoomChara(event.delta.distance, kMouseZoomSensitivity);
}

} // namespace game
