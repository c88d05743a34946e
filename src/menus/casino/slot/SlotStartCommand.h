#pragma once

#include "core/command/ICommand.h"

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class SlotMedalEffectCommand;
struct SlotMachineContext;

// The lever is pulled, after the medals have fallen in. Some ways of pulling it hint at a prize.
class SlotStartCommand final : public ICommand {
public:
    enum class Type { Normal = 0, Reverse = 1, HighSpeed = 2, Double = 3, SpecialSpin = 4 };

    // When no medals were put in, medals is null.
    SlotStartCommand(const SlotMachineContext& context, Type type, std::shared_ptr<SlotMedalEffectCommand> medals,
                     std::function<void()> end);

    void Start() override;
    void Update() override;

private:
    enum class Step { Down, Up, Reverse, HighSpeed, Spin };

    void StartStep();
    bool UpdateStep(); // false once it is over

    const SlotMachineContext& _context;
    const std::vector<Step> _steps;
    const std::shared_ptr<SlotMedalEffectCommand> _medalCommand;
    const std::function<void()> _end;
    std::size_t _step = 0;
    float _time = 0; // seconds, of the step
};

} // namespace game
