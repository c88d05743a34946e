#pragma once

#include "core/command/ICommand.h"
#include "menus/casino/slot/CasinoSlotTypeA1StopRules.h"

namespace game {

struct SlotMachineContext;

// Spins a reel from the start of a game until it stops at the position required by the rules.
class CasinoSlotTypeA1StopCommand final : public ICommand {
public:
    CasinoSlotTypeA1StopCommand(SlotMachineContext& context, SlotUtility::SlotPartsTag wheel);

    // Call this before starting the command.
    void Set(SlotUtility::Pattern pattern, SlotUtility::Mode mode) { _rules.Set(pattern, mode); }
    void Start() override;
    void Update() override;
    void StopWheel(); // called when the player stops the reel

private:
    static constexpr float StartAnimationTime = 0.2f; // seconds

    float GetRestAngle(std::int32_t position) const;
    void Turn(float angle);
    void Rest(float angle);

    SlotMachineContext& _context;
    const SlotUtility::SlotPartsTag _partsTag;
    CasinoSlotTypeA1StopRules _rules;
    bool _isStop = false;
    float _time = 0;
    float _currentAngle, _stopAngle = 0, _remainAngle = 0;
};

} // namespace game
