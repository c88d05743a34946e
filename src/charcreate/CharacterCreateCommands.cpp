/*
 * Drives a model's face and body through two commands that are updated each frame. The blink
 * command advances the eyes, while the emotion command turns the blink loop off for the length of
 * one animation group and then removes itself from the model.
 */
#include "charcreate/CharacterCreateCommands.h"

#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "engine/app/Time.h"
#include "platform/animation/AnimationSystem.h"

namespace game {

void CharacterCreateEyeBlinkCommand::Update() {
    if (const auto& face = _model.GetModelObject().humanFacialAnimation)
        face->UpdateEyeBlink(engine::Time::GetDelta());
}

CharacterCreatePlayEmotionCommand::CharacterCreatePlayEmotionCommand(CharacterCreateModel& model)
    : _model(model), _playingGroupId(model.GetWardrobe().animationGroups[1]) {
    const ModelObject& modelObject = model.GetModelObject();
    modelObject.GetAnimation().PlayAnimGroup(_playingGroupId);
    if (modelObject.humanFacialAnimation)
        modelObject.humanFacialAnimation->SetEyeBlinkLoop(false);
}

void CharacterCreatePlayEmotionCommand::Update() {
    const ModelObject& modelObject = _model.GetModelObject();
    // The end is detected by a change of the playing group, so starting another group on this
    // model also ends the reaction.
    if (modelObject.GetAnimation().GetPlayingGroupId() == _playingGroupId)
        return;
    if (modelObject.humanFacialAnimation)
        modelObject.humanFacialAnimation->SetEyeBlinkLoop(true);
    Stop();
    _model.command = nullptr; // doesn't delete this command, since its container still holds it
}

} // namespace game
