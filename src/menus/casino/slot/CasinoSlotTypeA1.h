#pragma once

#include "core/command/CommandContainer.h"
#include "menus/casino/slot/CasinoSlotTypeA1Lamps.h"
#include "menus/casino/slot/CasinoSlotTypeA1PanelEffect.h"
#include "menus/casino/slot/ISlotMachine.h"
#include "menus/casino/slot/SlotMachineContext.h"
#include "menus/casino/slot/SlotProducer.h"
#include "menus/casino/slot/SlotScreenEffect.h"
#include "menus/casino/slot/SlotStartCommand.h"

#include <memory>

namespace game {

class CasinoSlotTypeA1StopCommand;
class IResource;
class MasterDatas;
class SlotDataCounter;
class SlotMedalEffectCommand;
enum class CasinoSlotConfigKey;
struct CasinoSlotData;

// A slot machine with three reels and a lever. The first touch pulls the lever, and the next three stop the reels from
// left to right. The result is decided at the start of the game; sounds and effects may hint at it.
class CasinoSlotTypeA1 final : public ISlotMachine {
public:
    using Mode = SlotUtility::Mode;
    enum class State { Wait = 0, StartWait = 1, Stop1 = 3, Stop2 = 4, Stop3 = 5, EndWait = 6, End = 7 };

    CasinoSlotTypeA1(const MasterDatas& masterDatas, SlotDataCounter& counter, const CasinoSlotData& slotData,
                     const CasinoSlotWheelData& wheelData);
    ~CasinoSlotTypeA1() override;

    bool IsReady() const override;
    void Init() override;
    void Update() override;
    void OnPointerDown() override;
    void OnPointerUp() override;
    void Start(const CasinoSlotEvent& packet, std::int32_t inThrow) override;
    void Result(const CasinoSlotEvent& packet, std::int32_t payOut) override;

    State GetState() const { return _state; }
    Mode GetMode() const { return _mode; }
    bool IsWait() const { return _waitTime > 0; } // true while touches are ignored
    const SlotWheelCondition& GetCondition() const { return _slotMachineContext.condition; }

private:
    using Pattern = SlotUtility::Pattern;
    using Timing = SlotProducer::Timing;
    using Key = CasinoSlotConfigKey;

    // Steps of a game, in chronological order
    void PullLever();
    void CreateProduction(Mode next, std::int32_t inThrow);
    void PlanStartSounds(Mode next);
    void PlanRareStart();
    void PlanBonusFlag();
    SlotStartCommand::Type ChooseLeverType(Mode next) const;
    void OnStartCommandEnd();
    float PlayStartEffect(); // returns how many seconds the reels wait for the effect
    void OnWheelStart();
    void StopWheel();
    void PlayStop1();
    void PlayStop2();
    void ChangeMode(Mode next);
    void StartBonus(bool isBig);
    void EndBonus();
    void ShowResult(bool hasBonusBegun);
    bool HasHitBar() const; // whether the player has stopped the left reel at a bar, as required for a special bell

    void AddSound(Timing timing, Key cue, float delay = 0);
    void PlayMusic(Key cue, float fade, float delay);
    std::int32_t GetValue(Key key) const;

    SlotDataCounter& _counter;
    const std::shared_ptr<IResource> _resource;
    SlotMachineContext _slotMachineContext;
    CommandContainer _container, _effectContainer; // commands of the game, and of its sounds and effects
    SlotProducer _producer{_effectContainer};
    CasinoSlotTypeA1PanelEffect _panelEffect;
    CasinoSlotTypeA1BonusLamp _bonusLamp;
    CasinoSlotTypeA1BonusPostEffect _bonusPostEffect;
    CasinoSlotTypeA1WheelEffect _wheelEffect;
    SlotScreenEffect _startEffect, _regularEffect, _bonusEffect;
    const std::shared_ptr<SlotMedalEffectCommand> _medalCommand;
    std::array<std::shared_ptr<CasinoSlotTypeA1StopCommand>, SlotUtility::WheelNum> _stopCommand;

    State _state = State::Wait;
    Mode _mode = Mode::Normal;
    SlotUtility::PatternType _type = SlotUtility::PatternType::Blank; // result of this game
    Pattern _pattern = Pattern::Blank;
    std::size_t _stopStep = 0; // number of reels stopped by the player
    float _waitTime = 0;       // seconds
};

} // namespace game
