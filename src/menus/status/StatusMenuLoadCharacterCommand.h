#pragma once

#include "core/command/ICommand.h"

#include <functional>
#include <memory>

namespace game {

class Character;
class LegacyUICharacterLoadAndGesture;
struct StatusMenuContext;

// Reloads the model of one of the status menu's characters, with the items that it wears and tries on. The command ends
// once the model is ready, and then calls its callback.
class StatusMenuLoadCharacterCommand final : public ICommand {
public:
    StatusMenuLoadCharacterCommand(const StatusMenuContext& context, LegacyUICharacterLoadAndGesture& view,
                                   std::shared_ptr<Character> target, std::function<void()> finish);

    void Start() override;
    void Update() override;

private:
    const StatusMenuContext& _menuContext;
    LegacyUICharacterLoadAndGesture& _characterLoadAndGesture;
    std::shared_ptr<Character> _target;
    std::function<void()> _finish;
};

} // namespace game
