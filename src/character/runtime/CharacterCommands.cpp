/*
 * Carries out commands on one character: a colour flash, clock hands that follow the field's time,
 * and a motion that ends the command when it is over.
 */
#include "character/runtime/CharacterCommands.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "field/FieldContext.h"

#include <cmath>

namespace game {

void CharacterBlinkCommand::OnUpdate(float t) {
    // The fraction of 5t rises from 0 to 1 five times while t goes from 0 to 1. At t = 0.1 it is
    // 0.5, so green and blue fall to 0.3, the strongest red.
    const float pulse = 5 * t - std::floor(5 * t);
    const float white = std::lerp(0.3f, 1.f, std::abs(2 * pulse - 1));
    if (_chara.modelObject)
        _chara.modelObject->SetColor({1, white, white, 1});
}

void CharacterBlinkCommand::Stop() {
    DurationCommand::Stop();
    if (_chara.modelObject)
        _chara.modelObject->SetColor(engine::Color::White());
}

void CharacterClockHandCommand::Start() {
    ICommand::Start();
    Update();
}

// At 3:00 the hour hand has made 180 / 720 = 0.25 turns, which gives -90 degrees about y.
void CharacterClockHandCommand::Update() {
    _chara.SetRotation(engine::Quaternion::Euler({0, -360 * GetTurns(_fieldContext.GetCurrentDayNightTime()), 0}));
}

// The hand moves once a minute.
float CharacterClockHourHandCommand::GetTurns(float hours) const { return std::floor(hours * 60) / (12 * 60); }

// The hand moves once a second.
float CharacterClockMinuteHandCommand::GetTurns(float hours) const {
    // Only the fraction of the hour counts: 3.5 gives 1800 / 3600, half a turn.
    return std::floor((hours - std::floor(hours)) * 3600) / 3600;
}

void CharacterPlayAnimationCommand::Start() {
    ICommand::Start();
    if (_chara.modelObject)
        _chara.modelObject->GetAnimation().PlayAnimGroup(_groupId);
}

void CharacterPlayAnimationCommand::Update() {
    ModelObject* model = _chara.modelObject.Get();
    if (!model || model->GetModelType() != ModelType::Default)
        return Stop();
    model->GetAnimation().Update();
    if (model->GetAnimation().GetPlayingGroupId() == 0)
        Stop();
}

} // namespace game
