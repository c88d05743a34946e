#pragma once

#include "core/command/ICommand.h"

#include <functional>
#include <memory>

namespace game {

class Character;
class LegacyUICharacterLoadAndGesture;
struct StatusMenuContext;

// Lets one of the characters of the status menu look as its sets say, with what is tried on. It ends once the model is
// there, and then tells whoever wants to know.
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
