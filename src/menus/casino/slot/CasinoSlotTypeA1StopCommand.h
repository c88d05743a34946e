#pragma once

#include "core/command/ICommand.h"
#include "menus/casino/slot/CasinoSlotTypeA1StopRules.h"

namespace game {

struct SlotMachineContext;

// Turns a reel, from the start of a game until it rests where the rules want it.
class CasinoSlotTypeA1StopCommand final : public ICommand {
public:
    CasinoSlotTypeA1StopCommand(SlotMachineContext& context, SlotUtility::SlotPartsTag wheel);

    void Set(SlotUtility::Pattern pattern, SlotUtility::Mode mode) { _rules.Set(pattern, mode); } // before it starts
    void Start() override;
    void Update() override;
    void StopWheel(); // the player does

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
