/*
 * Builds the avatars shown during character creation and drives their slides, fades, emotions and
 * rotation together with the camera. CreateModel returns a hidden model; the In, Out and Move
 * methods then start animations on one of three channels, and Update advances the camera, the
 * animations and the commands. SetGender picks the base model and the list of presets, so it has
 * to come before SetPreset and before the methods that work on the chosen model. Slides are
 * measured from a model's root position. Drags and pad input end in PanChara, ZoomChara and
 * RotateModel, which share the camera and editModel.
 */
#include "charcreate/CharacterCreateStage.h"

#include "app/GlobalData.h"
#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateCommands.h"
#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreateUtil.h"
#include "data/player/HumanAvatarData.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "platform/animation/AnimationSystem.h"
#include "platform/input/InputManager.h"
#include "platform/input/PadData.h"
#include "platform/math/MathHelper.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace game {

using Constant = CharacterCreateConstant;

CharacterCreateStage::CharacterCreateStage() = default;
CharacterCreateStage::~CharacterCreateStage() = default;

// Builds the scene object, the customisable human model on it and its animations, and applies the
// look last, through the finished CharacterCreateModel. The wardrobe of look.gender must already
// be filled, because the clips and animation groups are read from it here.
CharacterCreateStage::Model CharacterCreateStage::CreateModel(const HumanAvatarData& look,
                                                              const MasterDatas& masterDatas) {
    const CharacterCreateWardrobe& wardrobe = wardrobes[look.gender];
    const auto gender = static_cast<std::int32_t>(look.gender);
    engine::SceneObject* skeleton = GlobalData::CreatePlayerSkeleton(gender);
    if (!skeleton) // the skeleton's file is missing; the model stays invisible, but the client continues
        skeleton = &engine::SceneObject::Create("Player");
    auto& modelObject = skeleton->AddComponent<ModelObject>();
    modelObject.Create(ModelType::Human);
    modelObject.humanModelCustom = std::make_unique<HumanCustom>();
    modelObject.humanModelCustom->Init(modelObject);
    modelObject.humanModelCustom->SetBoneData(GlobalData::GetBoneData(gender));
    AnimationSystem& animation = modelObject.GetAnimation();
    // animations and animationNames are parallel lists. An entry that is null or isn't an
    // animation clip is skipped without shifting the names of the others.
    for (std::size_t i = 0; i < wardrobe.animations.size(); ++i)
        if (const auto clip = std::dynamic_pointer_cast<const engine::AnimationClip>(wardrobe.animations[i]))
            animation.AddClip(wardrobe.animationNames[i], clip);
    // The wardrobe needs at least one animation group, since the first one is the initial
    // animation.
    animation.PlayAnimGroup(wardrobe.animationGroups[0]);

    const auto model = std::make_shared<CharacterCreateModel>(modelObject, wardrobe, masterDatas);
    CharacterCreateUtil::ApplyAvatarData(*model, look);
    modelObject.NeedScale();
    model->SetVisible(false);
    _commandContainer.Add(std::make_shared<CharacterCreateEyeBlinkCommand>(*model));
    return model;
}

// The camera goes first, so that animation steps that turn a model towards it use its position of
// this frame. There is no camera after Destroy, hence the check.
void CharacterCreateStage::Update() {
    if (camera)
        camera->Update();
    _animationGroup.Update();
    _commandContainer.Update();
}

// Animations and commands go first, because their callbacks and steps still work on the models;
// the animation callbacks also share ownership of them. editModel holds plain pointers into the
// lists, so it is reset before the lists are cleared.
void CharacterCreateStage::Destroy() {
    _animationGroup = {};
    _commandContainer.RemoveAll();
    editModel = {};
    baseModels.clear();
    for (Models& models : presetModels)
        models.clear();
    camera = nullptr;
}

void CharacterCreateStage::SetGender(GenderType gender) {
    _gender = gender;
    editModel.baseModel = baseModels[static_cast<std::size_t>(gender)].get();
}
// The index counts within the presets of the current gender. The pointer doesn't own the model;
// presetModels does.
void CharacterCreateStage::SetPreset(std::int32_t index) {
    editModel.presetModel = GetPresetModels()[static_cast<std::size_t>(index)].get();
}

// ---- animations

void CharacterCreateStage::SetCharaRotationByCamera(CharacterCreateModel& model) const {
    const engine::Vector3 position = model.GetTransform().GetPosition();
    const engine::Vector3 eye = camera->GetPosition();
    // Leaving out the height turns the model about the vertical axis without tilting it: an eye at
    // (0, 1.5, 3) and a model at the origin give (0, 0, 3). If the camera is straight above or
    // below, there is no direction and the old rotation stays.
    const engine::Vector3 direction{eye.x - position.x, 0, eye.z - position.z};
    if (Length(direction) > 0)
        model.GetTransform().SetRotation(engine::Quaternion::LookRotation(direction));
}

namespace {

engine::Color GetTint(const CharacterCreateModel& model) {
    return model.state == CharacterCreateModel::ControlState::Deselected ? Constant::ModelDeselectColor
                                                                         : Constant::ModelSelectColor;
}

} // namespace

// Runs two animations in a row on the same channel: an empty one as a delay, then the slide. The
// delay is as long as the fade in OutModels, so a group leaving on another channel is gone when
// this one appears.
void CharacterCreateStage::InModels(Models models, Channel channel, float offsetX) {
    const auto slideIn = [this, models, offsetX](float t) {
        for (const Model& model : models) {
            engine::Vector3 position = model->GetRootPosition();
            // Starts at the root position plus offsetX and ends at the root position. With an
            // offset of 2, a quadratic ease-out has covered 0.75 of the way at t = 0.5, so 0.5 is
            // left.
            position.x += offsetX * (1 - EaseHelper::QuadEaseOut(t));
            model->SetPosition(position);
            model->SetAlpha(t);
            // The direction to the camera changes as x changes, so the rotation is renewed at each
            // step.
            SetCharaRotationByCamera(*model);
        }
    };
    // Wait until models that leave the stage have faded out.
    _animationGroup.Play(
        Constant::ModelInOutDuration, channel, [](float) {},
        [this, models, channel, slideIn](bool finished) {
            // This part also runs if the delay is cut short. The models then become visible and
            // face the camera where they stand, and the slide isn't started.
            for (const Model& model : models) {
                model->SetVisible(true);
                model->SetColor(GetTint(*model));
                if (!finished)
                    SetCharaRotationByCamera(*model);
            }
            if (finished)
                _animationGroup.Play(Constant::ModelInOutDuration, channel, slideIn, [models](bool) {
                    // Ignores whether the slide was completed, so that an interrupted fade doesn't
                    // leave the models translucent.
                    for (const Model& model : models)
                        model->SetAlpha(1);
                });
        });
}

// Mirrors the slide of InModels: from the root position to root plus offsetX, while alpha falls
// from 1 to 0. The rotation is left as it is.
void CharacterCreateStage::OutModels(Models models, Channel channel, float offsetX) {
    _animationGroup.Play(
        Constant::ModelInOutDuration, channel,
        [models, offsetX](float t) {
            for (const Model& model : models) {
                engine::Vector3 position = model->GetRootPosition();
                position.x += offsetX * EaseHelper::QuadEaseOut(t);
                model->SetPosition(position);
                model->SetAlpha(1 - t);
            }
        },
        [models](bool) {
            // Hides the models even if the fade was interrupted, and removes the darkening. They
            // stay at the offset position until a later animation or placement moves them.
            for (const Model& model : models) {
                model->SetColor(Constant::ModelSelectColor);
                model->SetVisible(false);
            }
        });
}

void CharacterCreateStage::MoveSelectedModels(Models models, Channel channel) {
    struct Start {
        Model model;
        engine::Vector3 position;
        engine::Color color;
    };
    // The start values are copied once, since the steps overwrite the position and colour of the
    // models. The targets, by contrast, are read at each step, so a new root position or selection
    // state takes effect during the animation.
    std::vector<Start> starts;
    for (const Model& model : models)
        starts.push_back({model, model->GetPosition(), model->GetColor()});
    _animationGroup.Play(Constant::ModelInOutDuration, channel, [this, starts](float t) {
        for (const auto& [model, position, color] : starts) {
            model->SetPosition(Lerp(position, model->GetRootPosition(), EaseHelper::QuadEaseOut(t)));
            model->SetColor(Lerp(color, GetTint(*model), t));
            SetCharaRotationByCamera(*model);
        }
    });
}

// Works on the base model of the current gender, whatever editModel.current is.
void CharacterCreateStage::MoveEditModel(bool rotationEnable) {
    const Model model = GetBaseModel()[0];
    const engine::Vector3 start = model->GetPosition();
    const engine::Quaternion startRotation = model->GetRotation();
    engine::Quaternion endRotation = startRotation;
    if (rotationEnable) {
        // Moves the model to its target for a moment to find out how it would face the camera from
        // there. The animation steps overwrite both values, starting from the saved ones. The
        // final rotation is therefore fixed now and doesn't follow a camera that moves later.
        model->SetPosition(model->GetRootPosition());
        SetCharaRotationByCamera(*model);
        endRotation = model->GetRotation();
    }
    _animationGroup.Play(Constant::MoveEditModelDuration, EditModel, [=](float t) {
        model->SetPosition(Lerp(start, model->GetRootPosition(), EaseHelper::QuadEaseOut(t)));
        if (rotationEnable)
            model->SetRotation(Slerp(startRotation, endRotation, t));
    });
}

// The animation must be stopped first, or its next step would move the model away from its root
// position again.
void CharacterCreateStage::PlaceEditModel() {
    _animationGroup.Stop(EditModel);
    if (editModel.current)
        editModel.current->SetPosition(editModel.current->GetRootPosition());
}

// Returns a list of one model, so that InModels and OutModels can take it like a whole group. A
// gender must have been chosen.
CharacterCreateStage::Models CharacterCreateStage::GetBaseModel() const {
    return {baseModels[static_cast<std::size_t>(_gender)]};
}
// Looks up the shared pointer that belongs to the plain pointer in editModel, because the
// animations need shared ownership. The result is dereferenced directly, so the chosen preset must
// belong to the current gender.
CharacterCreateStage::Models CharacterCreateStage::GetPresetModel() const {
    const Models& models = presetModels[_gender];
    return {*std::ranges::find(models, editModel.presetModel, &Model::get)};
}

void CharacterCreateStage::InGenderModel(bool right) {
    InModels(baseModels, BaseModel, right ? Constant::ModelOffsetX : -Constant::ModelOffsetX);
}
void CharacterCreateStage::OutGenderModel() { OutModels(baseModels, BaseModel, -Constant::ModelOffsetX); }
void CharacterCreateStage::InPresetModel(bool right) {
    InModels(GetPresetModels(), PresetModel, right ? Constant::ModelOffsetX : -Constant::ModelOffsetX);
}
void CharacterCreateStage::OutPresetModel(bool left) {
    OutModels(GetPresetModels(), PresetModel, left ? -Constant::ModelOffsetX : Constant::ModelOffsetX);
}
// Coming from the right, the model slides in as a new one. Otherwise it is taken to be on stage
// already, and moves to its new position while turning to the camera.
void CharacterCreateStage::InModeSelectModel(bool right) {
    if (right)
        InModels(GetBaseModel(), BaseModel, Constant::ModelOffsetX);
    else
        MoveEditModel(true);
}
// The default case keeps the rotation that the user may have given the model.
void CharacterCreateStage::InDetail2Model(bool defaultIn) {
    if (defaultIn)
        MoveEditModel(false);
    else
        InModels(GetBaseModel(), BaseModel, -Constant::ModelOffsetX);
}
void CharacterCreateStage::OutBaseModel(bool right) {
    OutModels(GetBaseModel(), BaseModel, right ? Constant::ModelOffsetX : -Constant::ModelOffsetX);
}
void CharacterCreateStage::InNameInputModel() { InModels(GetPresetModel(), PresetModel, Constant::ModelOffsetX); }
void CharacterCreateStage::OutNameInputModel() { OutModels(GetPresetModel(), PresetModel, Constant::ModelOffsetX); }
void CharacterCreateStage::MoveGenderModel() { MoveSelectedModels(baseModels, BaseModel); }
void CharacterCreateStage::MovePresetModel() { MoveSelectedModels(GetPresetModels(), PresetModel); }

// Position and look-at point take equally long, so they arrive together, and in step with
// MoveEditModel. PanChara and ZoomChara ignore input until the camera's animation is over.
void CharacterCreateStage::MoveCharaCamera() {
    camera->MoveTo(Constant::MoveEditModelDuration, cameraPosition);
    camera->LookAtMoveTo(Constant::MoveEditModelDuration, cameraLookAtPosition);
}
void CharacterCreateStage::ResetCharaCamera() {
    camera->SetPosition(cameraPosition);
    camera->SetLookAtPosition(cameraLookAtPosition);
}

// ---- gestures

namespace {

// Tests the ray against a box around the hips, which rotates with the model.
bool IsHit(const CharacterCreateModel& model, const engine::Ray& ray) {
    constexpr engine::Vector3 halfSize{0.15f, 0.6f, 0.15f};
    const engine::Transform& transform = model.GetTransform();
    // Only the height of the hips is used; the box stays centred on the model's own vertical axis
    // if the hips sway sideways.
    const engine::Vector3 center{0, transform.InverseTransformPoint(model.GetModelObject().GetHipsPosition()).y, 0};
    const engine::Vector3 start = transform.InverseTransformPoint(ray.origin) - center;
    const engine::Vector3 end = transform.InverseTransformPoint(ray.GetPoint(1)) - center;
    // Narrows the stretch of the ray that lies within the box, one axis at a time. Starting at 0
    // excludes boxes behind the ray's origin.
    float enter = 0, leave = std::numeric_limits<float>::infinity();
    for (const auto axis : {&engine::Vector3::x, &engine::Vector3::y, &engine::Vector3::z}) {
        // On x, a start of -1.15 and an end of -0.15 give way = 1, so the ray is between the two
        // faces from 1 to 1.3. If way is 0, the divisions give infinities: opposite signs between
        // the faces, which limit nothing, and equal signs outside, which rule out a hit.
        const float way = end.*axis - start.*axis;
        const auto [first, second] =
            std::minmax({(-halfSize.*axis - start.*axis) / way, (halfSize.*axis - start.*axis) / way});
        enter = std::max(enter, first);
        leave = std::min(leave, second);
    }
    return enter <= leave;
}

} // namespace

// The callbacks keep a pointer to this stage, so it must outlive their use. One drag does two
// things: its vertical part pans the camera and its horizontal part rotates the model.
void CharacterCreateStage::BindGestures(LegacyUIGestureRecognizer& modelAreaGesture) {
    modelAreaGesture.drag = [this](auto&, const LegacyUIDragEvent& event) {
        PanChara(event.delta, Constant::TouchTranslateSensitivity);
        RotateModel(event.delta);
    };
    modelAreaGesture.manipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        PanChara(event.delta.translation, Constant::TouchTranslateSensitivity);
        ZoomChara(event.delta.distance, Constant::TouchZoomSensitivity);
    };
    modelAreaGesture.mouseManipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        PanChara(event.delta.translation, Constant::MouseTranslateSensitivity);
        ZoomChara(event.delta.distance, Constant::MouseZoomSensitivity);
    };
}

// If several models are hit, the first in the list wins, not the nearest.
std::int32_t CharacterCreateStage::FindModel(const Models& models, engine::Vector2 position) const {
    const engine::Ray ray = camera->GetCamera().ScreenPointToRay(position);
    const auto found = std::ranges::find_if(models, [&ray](const Model& model) { return IsHit(*model, ray); });
    return found == models.end() ? -1 : static_cast<std::int32_t>(found - models.begin());
}

// The list holds just the model being edited, so index 0 means that it was hit.
void CharacterCreateStage::OnTapModel(engine::Vector2 position) {
    const Models models = editModel.current == editModel.baseModel ? GetBaseModel() : GetPresetModel();
    if (FindModel(models, position) == 0)
        PlayRandomEmotion(*models[0]);
}

// While the model holds a command, further calls do nothing, so taps can't stack emotions.
void CharacterCreateStage::PlayRandomEmotion(CharacterCreateModel& model) {
    if (model.command)
        return;
    model.command = std::make_shared<CharacterCreatePlayEmotionCommand>(model);
    _commandContainer.Add(model.command);
}

// Turns the stick positions into drag distances per call: 0.5 on both sticks pans by 2.5 and
// rotates by 5. A stick at rest gives 0, which the called methods ignore.
void CharacterCreateStage::OnDragModelFromPad() {
    const PadData& pad = InputManager::GetPad(0);
    PanChara(pad.analogLeft * 5, Constant::MouseTranslateSensitivity);
    RotateModel(pad.analogRight * 10);
}

void CharacterCreateStage::PanChara(engine::Vector2 delta, float sensitivity) {
    if (delta.y == 0 || camera->IsPlayAnimation())
        return;
    engine::Vector3 position = camera->GetPosition(), lookAt = camera->GetLookAtPosition();
    const float y = std::clamp(position.y - delta.y * sensitivity, Constant::PanDistanceMin, Constant::PanDistanceMax);
    // The look-at point shifts by the distance left after clamping, which keeps the viewing angle.
    // With y = 1, delta.y = 10 and a sensitivity of 0.01, both go down by 0.1; at the limit
    // neither moves.
    lookAt.y += y - std::exchange(position.y, y);
    camera->SetPosition(position);
    camera->SetLookAtPosition(lookAt);
}

// Like PanChara, but along z: camera and look-at point move together, so the angle stays and the
// limits apply to the camera's position.
void CharacterCreateStage::ZoomChara(float delta, float sensitivity) {
    if (delta == 0 || camera->IsPlayAnimation())
        return;
    engine::Vector3 position = camera->GetPosition(), lookAt = camera->GetLookAtPosition();
    const float z = std::clamp(position.z - delta * sensitivity, Constant::ZoomDistanceMin, Constant::ZoomDistanceMax);
    lookAt.z += z - std::exchange(position.z, z);
    camera->SetPosition(position);
    camera->SetLookAtPosition(lookAt);
}

// The new angle comes from the current model but is given to both the base and the preset model,
// so switching between them keeps the direction. Both pointers must be set whenever current is.
void CharacterCreateStage::RotateModel(engine::Vector2 delta) {
    if (!editModel.current || delta.x == 0)
        return;
    engine::Vector3 angles = editModel.current->GetRotation().EulerAngles();
    angles.y -= delta.x * Constant::RotateSensitivity;
    const auto rotation = engine::Quaternion::Euler(angles);
    editModel.baseModel->SetRotation(rotation);
    editModel.presetModel->SetRotation(rotation);
}

} // namespace game
