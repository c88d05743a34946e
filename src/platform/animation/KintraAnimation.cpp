/*
 * Puts an override layer between an object's animator and its controller, so that clips and the
 * base controller can be exchanged separately. Create must run first.
 */
#include "platform/animation/KintraAnimation.h"

#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"

namespace game {

void KintraAnimation::Create(engine::SceneObject& object) {
    _animator = object.GetComponent<engine::Animator>();
    // The object needs an Animator. Its present controller becomes the base and must be read
    // before the override takes its place.
    _animatorController = std::make_shared<engine::AnimatorOverride>(_animator->GetController());
    _animator->SetController(_animatorController);
}

void KintraAnimation::SetController(std::shared_ptr<const engine::AnimatorController> controller) {
    _animatorController->SetBase(std::move(controller));
}

void KintraAnimation::SetClip(std::string_view clipName, std::shared_ptr<const engine::AnimationClip> clip) {
    _animatorController->SetClip(clipName, std::move(clip));
}

std::int32_t KintraAnimation::GetCount() const { return _animatorController->GetClipCount(); }

} // namespace game
