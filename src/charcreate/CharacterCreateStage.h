#pragma once

#include "charcreate/CharacterCreateCamera.h"
#include "charcreate/CharacterCreateEditModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "core/command/CommandContainer.h"
#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class CharacterCreateModel;
class HumanAvatarData;
class LegacyUIGestureRecognizer;
class MasterDatas;

// The models of character creation, and their camera. A page sets the positions of its models (SetRootPosition) and of
// the camera (cameraPosition, cameraLookAtPosition), and then starts the animations to them.
class CharacterCreateStage {
public:
    using Model = std::shared_ptr<CharacterCreateModel>;
    using Models = std::vector<Model>;

    CharacterCreateStage();
    ~CharacterCreateStage();
    CharacterCreateStage(const CharacterCreateStage&) = delete;

    // Creates a model with this appearance, whose face and hairs are wardrobe indices. It is initially hidden, and
    // blinks automatically.
    Model CreateModel(const HumanAvatarData& look, const MasterDatas& masterDatas);
    void Update(); // call once a frame, after updating the page
    void Destroy();

    // SetGender and SetPreset choose the models to edit.
    void SetGender(GenderType gender);
    GenderType GetGender() const { return _gender; } // Unknown before the first choice
    void SetPreset(std::int32_t index);
    Models& GetPresetModels() { return presetModels[_gender]; }

    // These fade a group of models in or out while sliding it along x.
    void InGenderModel(bool right);
    void OutGenderModel();
    void InPresetModel(bool right);
    void OutPresetModel(bool left);
    void InModeSelectModel(bool right);
    void OutModeSelectModel(bool right) { OutBaseModel(right); }
    void InDetail2Model(bool defaultIn);
    void OutDetail2Model() { OutBaseModel(false); }
    void OutFaceModel() { OutBaseModel(true); }
    void InNameInputModel(); // shows the chosen preset
    void OutNameInputModel();
    // These animate the models to their positions. Models that aren't chosen are darkened.
    void MoveGenderModel();
    void MovePresetModel();
    // Animates the current model to its position; `rotationEnable`: also turns it towards the camera.
    void MoveEditModel(bool rotationEnable);
    void PlaceEditModel(); // without an animation

    void MoveCharaCamera();
    void ResetCharaCamera(); // without an animation

    // Control of the current model and the camera by touch, mouse and gamepad.
    void BindGestures(LegacyUIGestureRecognizer& modelAreaGesture);
    void OnTapModel(engine::Vector2 position);
    void OnDragModelFromPad(); // once a frame
    void PanChara(engine::Vector2 delta, float sensitivity);
    void ZoomChara(float delta, float sensitivity);
    void RotateModel(engine::Vector2 delta);
    // Returns the index of the model at this screen position, or -1.
    std::int32_t FindModel(const Models& models, engine::Vector2 position) const;
    void PlayRandomEmotion(CharacterCreateModel& model);

    EnumArray<GenderType, CharacterCreateWardrobe> wardrobes;
    Models baseModels; // indexed by gender
    EnumArray<GenderType, Models> presetModels;
    CharacterCreateEditModel editModel;
    std::unique_ptr<CharacterCreateCamera> camera;
    engine::Vector3 cameraPosition, cameraLookAtPosition;

private:
    enum Channel : std::int32_t { EditModel = 0, BaseModel = 1, PresetModel = 2 }; // each runs one animation at a time

    void InModels(Models models, Channel channel, float offsetX);
    void OutModels(Models models, Channel channel, float offsetX);
    void MoveSelectedModels(Models models, Channel channel);
    void OutBaseModel(bool right);
    Models GetBaseModel() const;
    Models GetPresetModel() const;
    void SetCharaRotationByCamera(CharacterCreateModel& model) const;

    GenderType _gender = GenderType::Unknown;
    LegacyUIAnimationGroup _animationGroup;
    CommandContainer _commandContainer;
};

} // namespace game
