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

// The models that character creation shows, and the camera before them. A page says where its models belong
// (SetRootPosition) and where the camera stands (cameraPosition, cameraLookAtPosition), and has both brought there.
class CharacterCreateStage {
public:
    using Model = std::shared_ptr<CharacterCreateModel>;
    using Models = std::vector<Model>;

    CharacterCreateStage();
    ~CharacterCreateStage();
    CharacterCreateStage(const CharacterCreateStage&) = delete;

    // For the look, whose face and hairs are places in the wardrobe. It is hidden at first, and blinks by itself.
    Model CreateModel(const HumanAvatarData& look, const MasterDatas& masterDatas);
    void Update(); // once a frame, after the page
    void Destroy();

    // SetGender and SetPreset choose the models that the player changes.
    void SetGender(GenderType gender);
    GenderType GetGender() const { return _gender; } // Unknown until one was chosen
    void SetPreset(std::int32_t index);
    Models& GetPresetModels() { return presetModels[_gender]; }

    // Groups fade in and out, and slide along x while they do.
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
    // These move the models to their places. Models that aren't chosen become darker.
    void MoveGenderModel();
    void MovePresetModel();
    // Moves the current model to its place, and turns it to the camera with `rotationEnable`.
    void MoveEditModel(bool rotationEnable);
    void PlaceEditModel(); // puts the current one there at once

    void MoveCharaCamera();
    void ResetCharaCamera(); // at once

    // What fingers, mouse and pad do to the current model and to the camera.
    void BindGestures(LegacyUIGestureRecognizer& modelAreaGesture);
    void OnTapModel(engine::Vector2 position);
    void OnDragModelFromPad(); // once a frame
    void PanChara(engine::Vector2 delta, float sensitivity);
    void ZoomChara(float delta, float sensitivity);
    void RotateModel(engine::Vector2 delta);
    // The index of the model at this point of the screen, or -1.
    std::int32_t FindModel(const Models& models, engine::Vector2 position) const;
    void PlayRandomEmotion(CharacterCreateModel& model);

    EnumArray<GenderType, CharacterCreateWardrobe> wardrobes;
    Models baseModels; // by gender
    EnumArray<GenderType, Models> presetModels;
    CharacterCreateEditModel editModel;
    std::unique_ptr<CharacterCreateCamera> camera;
    engine::Vector3 cameraPosition, cameraLookAtPosition;

private:
    enum Channel : std::int32_t { EditModel = 0, BaseModel = 1, PresetModel = 2 }; // one move at a time in each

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
