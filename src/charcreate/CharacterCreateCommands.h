#pragma once

#include "core/command/ICommand.h"

#include <cstdint>

namespace game {

class CharacterCreateModel;

// Makes a model blink until the model is destroyed.
class CharacterCreateEyeBlinkCommand final : public ICommand {
public:
    explicit CharacterCreateEyeBlinkCommand(CharacterCreateModel& model) : _model(model) {}
    void Update() override;

private:
    CharacterCreateModel& _model;
};

// A model's reaction to a tap. Stored in the model's `command` until it ends.
class CharacterCreatePlayEmotionCommand final : public ICommand {
public:
    explicit CharacterCreatePlayEmotionCommand(CharacterCreateModel& model);
    void Update() override;

private:
    CharacterCreateModel& _model;
    std::int32_t _playingGroupId;
};

} // namespace game
