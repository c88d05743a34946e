#pragma once

#include "core/command/ICommand.h"

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class SlotMedalEffectCommand;
struct SlotMachineContext;

// Animates the lever after the medals have fallen in. Some variants hint at a prize.
class SlotStartCommand final : public ICommand {
public:
    enum class Type { Normal = 0, Reverse = 1, HighSpeed = 2, Double = 3, SpecialSpin = 4 };

    // `medals` is null if no medals were inserted.
    SlotStartCommand(const SlotMachineContext& context, Type type, std::shared_ptr<SlotMedalEffectCommand> medals,
                     std::function<void()> end);

    void Start() override;
    void Update() override;

private:
    enum class Step { Down, Up, Reverse, HighSpeed, Spin };

    void StartStep();
    bool UpdateStep(); // false when finished

    const SlotMachineContext& _context;
    const std::vector<Step> _steps;
    const std::shared_ptr<SlotMedalEffectCommand> _medalCommand;
    const std::function<void()> _end;
    std::size_t _step = 0;
    float _time = 0; // seconds in this step
};

} // namespace game
