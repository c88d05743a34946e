/*
 * Builds a small playable stage: a player character moved by input, a hidden enemy, both cameras,
 * a control stick and a touch panel. The constructor sets these up in dependency order, and Update
 * then advances characters and shadows once a frame. SetCameraType switches between walking about
 * in the field view and a battle view with the two characters placed face to face. The destructor
 * detaches the controls and cameras before the members they point to go away.
 */
#include "title/SettingPreview.h"

#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/input/InputMoveDecision.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "charcreate/CharacterCreateColorType.h"
#include "charcreate/CharacterCreateConstant.h"
#include "core/const/SceneConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/player/HumanAvatarData.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/MapManager.h"
#include "field/hud/LegacyUIFieldTouchPanel.h"
#include "field/hud/UIFieldControlStick.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t previewEnemy = 10001; // ID of the enemy's appearance
constexpr engine::Vector3 previewEnemyPlace{0, 1, 0};
constexpr std::int32_t previewTop = 1; // ID of the top in the starting outfit
// The layers that the cameras draw; SetUpCameras sets them as the culling mask and the destructor
// clears it.
constexpr std::int32_t previewLayers =
    LayerNumber::MapMask | LayerNumber::EffectMask | LayerNumber::GimmickMask | LayerNumber::CharaMask;

// Moves the character by the player's input only.
class SettingManagerInLoadingInput final : public MoveDecisionBase {
public:
    // Keeps references, so the character and the input must outlive this object.
    SettingManagerInLoadingInput(Character& character, CharacterInput& characterInput)
        : _character(character), _characterInput(characterInput) {}

    void Initialization() override {}
    void Finalization() override {}
    bool Update() override {
        // The input is evaluated first, then turned into movement. The camera stick is reset last,
        // after both have used it.
        _characterInput.Execute(_character);
        InputMoveDecision::MoveByInput(_character, _characterInput);
        _characterInput.ResetCameraStick();
        return true;
    }

private:
    Character& _character;
    CharacterInput& _characterInput;
};

// Returns a position on the ground, `z` units in front of the centre.
engine::Vector3 GetPlace(float z) {
    // The search begins at y = 2, so GetPlace(3) looks for the ground from (0, 2, 3) and returns
    // that point with the ground's height.
    constexpr float above = 2; // start height for the ground search, above the path
    return {0, CharacterMoveCalculator::GetGroundedY({0, above, z}), z};
}

} // namespace

// The loader is given shadowManager, which is declared before it and so already constructed. In
// the body, the characters must exist before the cameras, which follow them, and the field camera
// must be initialized before its angle is read for the input.
SettingPreview::SettingPreview(LegacyUICanvasAutorotation& canvas, MapManager& map, const MasterDatas& masterDatas,
                               SaveData& saveData)
    : characterLoader(shadowManager, map, masterDatas, saveData), input(saveData.configData) {
    AddCharacters(masterDatas, saveData);
    SetUpCameras(saveData);
    _controlStick = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFieldControlStick>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CONTROL_STICK)));
    _controlStick->setIndependentResumeFlag(true);
    // The stick starts suspended.
    _controlStick->setSuspendImmediately();
    input.uiControlStick = _controlStick;
    input.Init();
    input.SetEnabled(true);
    input.SetCameraTouchEulerAngle(CameraManager::GetCameraField().GetNormalEulerAngle());
    // From here on the player moves by this process, which reads the preview's own input object.
    _player->SetPriorityProcess(std::make_shared<SettingManagerInLoadingInput>(*_player, input));
    CreateTouchPanel(canvas);
}

SettingPreview::~SettingPreview() {
    // Dropped first, because the listener holds a reference to the touch panel that is destroyed
    // next.
    _resizeListener = nullptr;
    if (_touchPanel)
        _touchPanel->GetObject().DestroyImmediate();
    _controlStick->setDestroyImmediately();
    CameraManager::GetCameraField().Destroy();
    CameraManager::GetCameraBattle().Destroy();
    CameraManager::active = false;
    CameraManager::ClearCullingMask();
    // Stops loads that are still running while the characters and the shadow manager still exist;
    // the members are destroyed after this body.
    characterLoader.StopAll();
}

// Gives the player a starting look. Bottoms, face and hair depend on the default gender of
// HumanAvatarData, so they have to match it.
void SettingPreview::AddCharacters(const MasterDatas& masterDatas, const SaveData& saveData) {
    const auto look = std::make_shared<HumanAvatarData>();
    look->topId = previewTop;
    look->bottomId = CharacterCreateConstant::Bottoms[static_cast<std::size_t>(look->gender)];
    // Index 2 is the third colour of the palette, so both palettes need at least three entries.
    look->skinColor = GetPalette(CharacterCreateColorType::SkinColor)[2];
    look->hairColor = GetPalette(CharacterCreateColorType::HairColor)[2];
    // Generic, since it serves both face and hair records. The first record of the right gender is
    // taken; without one, the default ID stays.
    const auto isOurs = [&](const auto& row) { return row.gender == look->gender; };
    if (const auto face = std::ranges::find_if(masterDatas.masterFaceData->records, isOurs);
        face != masterDatas.masterFaceData->records.end())
        look->faceId = face->faceId;
    if (const auto hair = std::ranges::find_if(masterDatas.masterHairData->records, isOurs);
        hair != masterDatas.masterHairData->records.end())
        look->hairId = hair->hairId;
    _player = characterManager.AddLeaderCharacter({}, 0, saveData.GetPlayer().id,
                                                  std::make_shared<CharacterHumanAvatarData>(look), "");
    _player->SetField();
    _mob = characterManager.AddFieldEnemy(previewEnemyPlace, 0, 1,
                                          std::make_shared<CharacterCoordinateAvatarData>(previewEnemy, masterDatas),
                                          "enemy", false);
    _mob->SetField();
    // Hidden until SetCameraType chooses the battle view, but created now so that it's ready for
    // the switch.
    _mob->SetActive(false);
}

// Prepares both cameras at once, so that SetCameraType just has to switch. Needs _player and _mob
// from AddCharacters.
void SettingPreview::SetUpCameras(const SaveData& saveData) const {
    CameraField& fieldCamera = CameraManager::GetCameraField();
    fieldCamera.Init();
    fieldCamera.SetCharacter(_player);
    CameraManager::SetCullingMask(previewLayers);
    CameraManager::active = true;
    CameraManager::SetFieldCamera(false);
    CameraBattle& battleCamera = CameraManager::GetCameraBattle();
    battleCamera.Init(saveData.configData.GetBattleCameraType());
    battleCamera.InitCameraPosition(nullptr, {});
    battleCamera.SetCharacter(_player, _mob);
}

void SettingPreview::CreateTouchPanel(LegacyUICanvasAutorotation& canvas) {
    LegacyUIFieldTouchPanel& panel = LegacyUIFieldTouchPanel::Create(UICanvasManager::getCanvas(0).getTransform());
    // The listener captures the panel by reference and must not outlive it.
    _resizeListener =
        canvas.didChangeNotification.Add([&panel](LegacyUICanvasAutorotation& sender) { panel.Resize(sender); });
    // The notification reports later changes, so the first size is set by hand.
    panel.Resize(canvas);
    // The panel keeps a plain pointer to a member of this object, which is why the destructor
    // removes the panel before the members go.
    panel.inputController = &input;
    _touchPanel = panel;
}

// The loader is passed in so that the characters can load their models through it; IsLoading
// reports when it's idle. Shadows come after the characters.
void SettingPreview::Update() {
    characterManager.Update(characterLoader, true);
    shadowManager.Update();
}

// Enemy, input type and camera change together. The return to the field view leaves the player at
// its current position.
void SettingPreview::SetCameraType(CameraType type) {
    const bool isBattle = type == CameraType::Battle;
    _mob->SetActive(isBattle);
    input.SetInputType(isBattle ? CharacterInputType::Battle : CharacterInputType::Field);
    if (!isBattle) {
        CameraManager::SetFieldCamera(false);
        return;
    }
    // Must come before the player's position is read below, or the camera would get the place the
    // player had walked to.
    SetBattleCharacters();
    CameraBattle& camera = CameraManager::GetCameraBattle();
    // The encounter point lies at the centre, between the player at z = 3 and the enemy at z = -3.
    camera.encountPosition = previewEnemyPlace;
    camera.encountPlayerPosition = _player->GetPosition();
    CameraManager::SetBattleCamera(false);
    CameraManager::SetClipDistance(12);
    camera.SetOffsetPosition({1, 2, -4});
    camera.SetOffsetLookAt({0, 0.5f, 0});
}

// Places the characters at opposite sides of the centre, facing each other.
void SettingPreview::SetBattleCharacters() const {
    // The characters stand 6 units apart. The enemy at z = -3 needs no rotation to look along +z
    // at the player, who is turned by 180 degrees to look back.
    _player->SetPosition(GetPlace(3));
    _player->SetRotation(engine::Quaternion::Euler({0, 180, 0}));
    _mob->SetPosition(GetPlace(-3));
    _mob->SetRotation({});
}

} // namespace game
