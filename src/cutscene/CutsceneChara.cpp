/*
 * Moves a cutscene character, plays its animations, loads its resources and gives a borrowed
 * character back. Timed actions become commands in one container, which Update runs each frame,
 * and a new movement replaces the old one through its tag. The constructor saves the state that
 * GiveBack restores. Destroy removes the commands before it releases what they use. Resources are
 * kept in a list, and motions still waiting are counted, so that IsReady can tell when the
 * character is complete.
 */
#include "cutscene/CutsceneChara.h"

#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterCommands.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/command/TransformCommands.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "data/player/CharacterCustom.h"
#include "engine/animation/AnimationClip.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <cmath>
#include <utility>

// Position, movement and resources of a character in a cutscene. For face and voice, see CutsceneCharaFace.cpp.

namespace game {
namespace {

using Group = AnimationGroupConstant;

constexpr float kEyeHeight = 1.372201f;

engine::Vector3 GetAngles(const Character& character) { return character.GetTransform().GetLocalEulerAngles(); }

// Calls the predicate in each Update and stops at the first false. The predicate may therefore do
// the last step of a job itself, just before it returns false, as LoadMotion does.
class WaitCommand final : public ICommand {
public:
    explicit WaitCommand(std::function<bool()> isWaiting) : _isWaiting(std::move(isWaiting)) {}
    void Update() override {
        if (!_isWaiting())
            Stop();
    }

private:
    std::function<bool()> _isWaiting;
};

} // namespace

// The base class moves the transform, and Place then corrects the height of the result, so the
// ground and the height adjustment count during the whole movement and not just at its end.
class CutsceneChara::CharaMoveToCommand : public MoveToCommand {
public:
    CharaMoveToCommand(CutsceneChara& chara, float duration, engine::Vector3 position)
        : MoveToCommand(duration, position, chara._target->GetTransform()), _chara(chara) {
        Ease = EaseHelper::QuadEaseOut;
    }

    void OnUpdate(float t) override {
        MoveToCommand::OnUpdate(t);
        _chara.Place(_chara._target->GetPosition()); // keeps the character on the ground
    }

protected:
    CutsceneChara& _chara;
};

// Moves the character, and plays the walking animation until shortly before the character arrives.
class CutsceneChara::CharaWalkToCommand final : public CharaMoveToCommand {
public:
    CharaWalkToCommand(CutsceneChara& chara, std::int32_t groupId, float duration, engine::Vector3 position)
        : CharaMoveToCommand(chara, duration, position), _groupId(groupId) {}

    void Start() override {
        CharaMoveToCommand::Start();
        // Lets Rest play the idle animation once more if the command is started again.
        _stateIdleMotion = false;
        _chara.PlayGroup(_groupId);
    }
    void OnUpdate(float t) override {
        constexpr float idleTime = 0.1f; // seconds
        CharaMoveToCommand::OnUpdate(t);
        // With a duration of 2 seconds, idle starts in the first update at or after 1.9. With 0.1
        // seconds or less, it starts in the first update.
        if (GetElapsedTime() >= GetDuration() - idleTime)
            Rest();
    }
    void Stop() override {
        CharaMoveToCommand::Stop();
        // Covers a stop before the idle point, after which the character would go on walking on
        // the spot.
        Rest();
    }

private:
    void Rest() {
        // OnUpdate gets here in each of the last frames and Stop once more, but only the first
        // call since Start may play the animation, or idle would be restarted each time.
        if (!std::exchange(_stateIdleMotion, true))
            _chara.PlayGroup(Group::ANIM_COMMON_IDLE);
    }

    std::int32_t _groupId;
    bool _stateIdleMotion = false;
};

// The target must not be null. _before reads the target before the body sets the Script state, and
// relies on _target being declared, and so initialised, before it. The values that depend on the
// model are saved by SetUpFace, either here or in Update once the model has loaded. The save data
// is held by reference and must outlive this object.
CutsceneChara::CutsceneChara(std::shared_ptr<Character> target, std::int32_t id, bool bind, bool realtimeMovie,
                             const SaveData& saveData, CutsceneVoicePack voicePack)
    : _target(std::move(target)),
      _id(id),
      _bind(bind),
      _realtimeMovie(realtimeMovie),
      _saveData(saveData),
      _voicePack(std::move(voicePack)),
      _before{_target->state,      _target->GetTransform().GetParent(), _target->GetPosition(), _target->GetRotation(),
              _target->GetScale(), _target->IsGroundCollisionEnabled()} {
    _target->state = CharacterStateId::Script;
    if (GetModel())
        SetUpFace();
}

CutsceneChara::~CutsceneChara() { Destroy(); }

void CutsceneChara::Destroy() {
    // The destructor calls Destroy again after an explicit call, so the second one must do
    // nothing.
    if (std::exchange(_isDestroyed, true))
        return;
    // The commands refer to this object and its target, so they go first.
    _commandContainer.RemoveAll();
    StopVoice();
    // A character that the field has removed is left alone, but its resources are still unloaded
    // below.
    if (IsAlive()) {
        if (_bind)
            GiveBack();
        else
            Detach(); // the parent may be destroyed first
        if (ModelObject* model = GetModel())
            model->SetLightProbeEnabled(true);
        _target->state = _before.state;
    }
    // Load adds one entry per call, so a file that was loaded twice is also unloaded twice.
    for (const std::shared_ptr<IResource>& resource : std::exchange(_resources, {}))
        ResourceManager::Unload(resource);
}

void CutsceneChara::GiveBack() {
    engine::Transform& transform = _target->GetTransform();
    // The parent goes back first, since changing it later could move the character away from the
    // restored position.
    transform.SetParent(_before.parent.Get(), false);
    _target->SetGroundCollisionEnabled(_before.hasGroundCollision);
    _target->SetScale(_before.scale);
    _target->SetPosition(_before.position);
    _target->SetRotation(_before.rotation);
    ModelObject* model = GetModel();
    // If the model was never set up or has been replaced since, the saved flags and added clips
    // don't belong to it.
    if (!model || _modelObject != engine::Ref(model))
        return;
    ResetFace();
    if (model->humanFacialAnimation)
        model->humanFacialAnimation->SetEyeBlinkEnabled(_before.doesBlink);
    _target->SetVisible(_before.isVisible);
    model->SetLookAtIKEnabled(_before.hasLookAtIK);
    // A character that played nothing in the cutscene keeps its current animation.
    if (_hasPlayed)
        PlayGroup(Group::ANIM_COMMON_IDLE);
    // This comes after the idle animation has been requested, so that the character isn't left
    // with a clip that is being removed.
    for (const std::string& clip : _clips)
        model->GetAnimation().RemoveClip(clip);
}

bool CutsceneChara::IsAlive() const { return !Character::IsNullOrDestroy(_target); }
GenderType CutsceneChara::GetGender() const { return _target->GetGender(); }
ModelObject* CutsceneChara::GetModel() const { return _target->modelObject.Get(); }

bool CutsceneChara::IsReady() const {
    // A removed character counts as ready, or the cutscene would wait for it forever.
    if (!IsAlive())
        return true;
    // The motion counter is needed because LoadMotion adds its resource to the list only after the
    // model has loaded. Until then the list alone would look complete.
    return (!_target->useModelObject || _target->IsModelAndMotionReady()) && _loadingMotions == 0 &&
           std::ranges::all_of(_resources, [](const auto& resource) { return resource->IsReady(); });
}

void CutsceneChara::Update(float deltaTime) {
    if (!IsAlive())
        return;
    ModelObject* model = GetModel();
    // The model can appear or change after construction. SetUpFace stores it in _modelObject, so
    // this runs once per model.
    if (model && !_effect && _modelObject != engine::Ref(model))
        SetUpFace();
    // Commands run before the face and head updates, so a voice or blend that they start or change
    // takes effect in the same frame.
    _commandContainer.Update();
    if (!model)
        return;
    if (model->humanFacialAnimation)
        model->humanFacialAnimation->UpdateEyeBlink(deltaTime);
    UpdateLipsync(deltaTime);
    if (_supportLVE)
        _lvePlayer.Update(deltaTime);
    UpdateLookAtIK();
}

std::shared_ptr<ICommand> CutsceneChara::MakeWaitCommand(std::function<bool()> isWaiting) {
    return std::make_shared<WaitCommand>(std::move(isWaiting));
}

void CutsceneChara::Run(CommandTag tag, const std::shared_ptr<ICommand>& command) {
    // Must come before Add, since removing by tag afterwards would take out the new command too.
    RemoveCommand(tag);
    command->SetTag(tag);
    _commandContainer.Add(command);
}

IEffect* CutsceneChara::GetEffect() const { return _effect.Get(); }

void CutsceneChara::SetEffect(IEffect& effect) {
    // From now on SetVisible switches the effect instead of the target, and Update sets up no
    // face.
    _effect = effect;
    effect.GetTransform().SetParent(&_target->GetTransform(), false);
    effect.SetActive(false);
}

// Position

void CutsceneChara::Place(engine::Vector3 position) {
    // The ground height replaces y, so it must be applied before the height adjustment, which
    // would otherwise be lost.
    if (_target->IsGroundCollisionEnabled())
        position.y = CharacterMoveCalculator::GetGroundedY(position);
    // The shift is zero if the height offset equals the head offset plus kEyeHeight. A model whose
    // height offset is 0.1 larger is lowered by 0.1.
    if (const ModelObject* model = GetModel(); model && _heightAdjustEnabled)
        position.y -= model->GetHeightOffset() - (model->GetHeadOffset() + kEyeHeight);
    _target->GetTransform().SetLocalPosition(position);
}

void CutsceneChara::SetPosition(engine::Vector3 position) {
    // A running move would overwrite the new position in the next frame.
    RemoveCommand(Position);
    Place(position);
}

void CutsceneChara::MoveTo(float duration, engine::Vector3 position) {
    Run(Position, std::make_shared<CharaMoveToCommand>(*this, duration, position));
}

void CutsceneChara::GoTo(std::int32_t groupId, float duration, engine::Vector3 position) {
    constexpr float turnTime = 0.3f; // seconds
    Run(Position, std::make_shared<CharaWalkToCommand>(*this, groupId, duration, position));
    // Turning has a tag of its own, so it runs alongside the walk instead of replacing it.
    LookAt(turnTime, position.x, position.z);
}
void CutsceneChara::WalkTo(float duration, engine::Vector3 position) {
    GoTo(Group::ANIM_COMMON_WALK, duration, position);
}
void CutsceneChara::RunTo(float duration, engine::Vector3 position) {
    GoTo(Group::ANIM_COMMON_RUN, duration, position);
}

void CutsceneChara::SetRotation(engine::Vector3 angles) {
    RemoveCommand(Rotation);
    _target->GetTransform().SetLocalEulerAngles(angles);
}

void CutsceneChara::RotationTo(float duration, engine::Vector3 angles) {
    const auto command = std::make_shared<RotateToCommand>(duration, angles, _target->GetTransform());
    command->Ease = EaseHelper::QuadEaseOut;
    Run(Rotation, command);
}

// Rotates in the shorter direction.
void CutsceneChara::LookAt(float duration, float x, float z) {
    const engine::Vector3 position = _target->GetPosition(), way{x - position.x, 0, z - position.z};
    // Without a horizontal distance there is no direction to look in, so the rotation stays as it
    // is.
    if (Dot(way, way) <= 0)
        return;
    const engine::Vector3 from = GetAngles(*_target), to = engine::Quaternion::LookRotation(way).EulerAngles();
    // The remainder lies between -180 and 180. From 350 to 10 it is 20, so the goal becomes 370
    // and the character turns by 20 degrees instead of back by 340.
    const auto getNearest = [](float now, float goal) { return now + std::remainder(goal - now, 360.f); };
    RotationTo(duration, {getNearest(from.x, to.x), getNearest(from.y, to.y), getNearest(from.z, to.z)});
}

// Turning left lowers the angle, so a goal above the current angle is reduced by a full turn. From
// 30 to 90 the goal becomes -270, which is 300 degrees to the left. An equal angle causes no turn.
void CutsceneChara::TurnLeftTo(float duration, float y) {
    const engine::Vector3 angles = GetAngles(*_target);
    RotationTo(duration, {angles.x, angles.y < y ? y - 360 : y, angles.z});
}
// The mirror case: from 90 to 30 the goal becomes 390, which is 300 degrees to the right.
void CutsceneChara::TurnRightTo(float duration, float y) {
    const engine::Vector3 angles = GetAngles(*_target);
    RotationTo(duration, {angles.x, y < angles.y ? y + 360 : y, angles.z});
}

void CutsceneChara::SetScale(float scale) { _target->GetTransform().SetLocalScale(engine::Vector3::One() * scale); }

void CutsceneChara::SetVisible(bool visible) {
    if (_effect)
        _effect->SetEnabled(visible);
    else
        _target->SetVisible(visible);
}

void CutsceneChara::SetLightProbeEnabled(bool enabled) {
    if (ModelObject* model = GetModel())
        model->SetLightProbeEnabled(enabled);
}

void CutsceneChara::SetGroundCollisionEnabled(bool enabled) { _target->SetGroundCollisionEnabled(enabled); }

void CutsceneChara::AttachForCharaBoneByName(CutsceneChara& chara, const std::string& boneName) {
    // The root transform is used if the other character has no model or no bone of this name.
    engine::Transform* place = &chara._target->GetTransform();
    if (const ModelObject* model = chara.GetModel())
        if (engine::Transform* bone = model->GetBone(boneName))
            place = bone;
    // Skipped if the new parent lies below this character, since the hierarchy would then contain
    // a loop.
    if (!place->IsChildOf(_target->GetTransform()))
        _target->GetTransform().SetParent(place, false);
}

void CutsceneChara::Detach() { _target->GetTransform().SetParent(nullptr, false); }

// Animations

void CutsceneChara::PlayGroup(std::int32_t group) {
    _hasPlayed = true;
    if (AnimationSystem* animation = _target->GetAnimation())
        animation->PlayAnimGroup(group);
}

// Objects have no AnimationSystem, so CharacterPlayAnimationCommand updates their animation.
void CutsceneChara::PlayMotionByGroup(std::int32_t group) {
    if (_target->GetAnimation())
        PlayGroup(group);
    else
        Run(Motion, std::make_shared<CharacterPlayAnimationCommand>(*_target, group));
}

void CutsceneChara::PlayMotion(const std::string& name, float blendTime) {
    constexpr float usualTime = 0.1f; // seconds
    _hasPlayed = true;
    // A blend time of 0 is raised to 0.1, while 0.5 stays 0.5.
    _target->PlayAnimationByNameWithBlendTime(name, std::max(blendTime, usualTime));
}

// Resources

std::shared_ptr<IResource> CutsceneChara::Load(const std::string& filename) {
    // Being in the list makes IsReady wait for the resource and Destroy unload it.
    return _resources.emplace_back(ResourceManager::Load(filename));
}

// Waits for the model, since its `motionPath` is the folder of its animations.
void CutsceneChara::LoadMotion(const std::string& filename, std::int32_t layer) {
    ++_loadingMotions;
    // The lambda keeps its resource between frames, hence mutable. It waits for the model, then
    // starts the load once, then waits for the file and adds the clips. The command has no tag, so
    // several motions can load side by side.
    _commandContainer.Add(MakeWaitCommand([=, this, resource = std::shared_ptr<IResource>()]() mutable {
        if (!GetModel())
            return true;
        if (!resource)
            resource = Load(_target->motionPath + filename);
        if (!resource->IsReady())
            return true;
        --_loadingMotions;
        AddClips(*resource, layer);
        return false;
    }));
}

void CutsceneChara::AddClips(const IResource& resource, std::int32_t layer) {
    AnimationSystem& animation = GetModel()->GetAnimation();
    for (const std::shared_ptr<engine::Asset>& asset : resource.GetAllAsset()) {
        // Clips whose name the model already has are skipped and not recorded, so GiveBack doesn't
        // remove clips that the character had before.
        if (!dynamic_cast<const engine::AnimationClip*>(asset.get()) || animation.GetData(asset->name))
            continue;
        animation.AddClip(asset);
        if (layer != AnimationSystem::BaseLayerId)
            animation.SetLayer(asset->name, layer);
        _clips.push_back(asset->name);
    }
}

} // namespace game
