/*
 * Runs slot games as a state machine driven by touches, frame updates and two replies. A touch
 * calls sendStart; Start then plans the sounds and queues the start command, whose end leads
 * through a delay to OnWheelStart, and three more touches stop the reels. Once _container has
 * finished, Update calls sendResult, and Result shows the outcome and returns to Wait. Several
 * steps compare the old _mode with the next one, so the moment of its assignment matters. Sounds
 * are filed in _producer under a timing, and Run triggers them.
 */
#include "menus/casino/slot/CasinoSlotTypeA1.h"

#include "core/const/GameConstant.h"
#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/casino/MasterCasinoSlotData.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "menus/casino/slot/CasinoSlotTypeA1StopCommand.h"
#include "menus/casino/slot/SlotDataCounter.h"
#include "menus/casino/slot/SlotMedalCommands.h"
#include "net/message/activity/CasinoMessages.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

using SlotTag = SlotUtility::SlotPartsTag;
using SlotRoleType = SlotUtility::PatternType;
using PanelBright = CasinoSlotTypeA1PanelEffect::Bright;
using PanelFlash = CasinoSlotTypeA1PanelEffect::Flash;

constexpr float waitForWheelStart = 999.9f; // seconds; the wait ends earlier, when the reels start

// Child objects of the model's root, in this order.
struct SlotPart {
    // Init passes these values to GetChild, so they must match the model's hierarchy. Children 4
    // and 5 aren't used here.
    enum { WheelRight = 0, WheelLeft = 1, WheelCenter = 2, Panel = 3, Lever = 6, BonusLamp = 7, Glow = 8, Lights = 9 };
};

} // namespace

CasinoSlotTypeA1::CasinoSlotTypeA1(const MasterDatas& masterDatas, SlotDataCounter& counter,
                                   const CasinoSlotData& slotData, const CasinoSlotWheelData& wheelData)
    : _counter(counter),
      _resource(ResourceManager::Load(std::string(GameConstant::AssetGimmickModelPath) + slotData.path)),
      _slotMachineContext{.wheelData = wheelData, .configData = *masterDatas.masterCasinoSlotConfigData},
      _startEffect("effects/system_slot_3"),
      _regularEffect("effects/system_slot_1"),
      _bonusEffect("effects/system_slot_2"),
      _medalCommand(std::make_shared<SlotMedalEffectCommand>()) {}

CasinoSlotTypeA1::~CasinoSlotTypeA1() {
    // Commands hold callbacks to this object and references to its context, so they are dropped
    // before anything else is taken down.
    _container.RemoveAll();
    _effectContainer.RemoveAll();
    SoundManager::StopTrack(_slotMachineContext.soundIdSE);
    SoundManager::StopTrack(_slotMachineContext.soundIdBGM);
    // Empty if Init hasn't run or found no model.
    if (_slotMachineContext.parent)
        _slotMachineContext.parent->GetObject().Destroy();
    ResourceManager::UnloadImmidiate(_resource);
}

bool CasinoSlotTypeA1::IsReady() const {
    return _resource->IsReady() && _medalCommand->IsReady() && _startEffect.IsReady() && _regularEffect.IsReady() &&
           _bonusEffect.IsReady();
}

void CasinoSlotTypeA1::Init() {
    SlotMachineContext& context = _slotMachineContext;
    // If the resource holds no model, this block is skipped and parent stays empty. The commands
    // and the music below are set up all the same.
    if (const auto* const prefab = dynamic_cast<const engine::Template*>(_resource->GetResource().get())) {
        engine::Transform& model = engine::SceneObject::Instantiate(*prefab).GetTransform();
        model.GetObject().SetLayerInChildren(LayerNumber::Gimmick);
        model.SetLocalPosition(SlotUtility::MachinePos);
        model.SetLocalEulerAngles({0, 180, 0});
        context.parent = model;
        // The model has its right reel first, while this list runs from left to right.
        context.wheels = {model.GetChild(SlotPart::WheelLeft), model.GetChild(SlotPart::WheelCenter),
                          model.GetChild(SlotPart::WheelRight)};
        context.lever = model.GetChild(SlotPart::Lever);
        _panelEffect = CasinoSlotTypeA1PanelEffect(model.GetChild(SlotPart::Panel));
        _bonusLamp = CasinoSlotTypeA1BonusLamp(model.GetChild(SlotPart::BonusLamp));
        _bonusPostEffect = CasinoSlotTypeA1BonusPostEffect(model.GetChild(SlotPart::Glow));
        _wheelEffect = CasinoSlotTypeA1WheelEffect(model.GetChild(SlotPart::Lights));
    }
    _medalCommand->Init();
    // The position in this list is the value of _stopStep at which the reel is stopped, so the
    // order decides which reel a touch affects.
    constexpr std::array stopOrder{SlotTag::WheelLeft, SlotTag::WheelCenter, SlotTag::WheelRight};
    for (std::size_t i = 0; i < stopOrder.size(); ++i)
        _stopCommand[i] = std::make_shared<CasinoSlotTypeA1StopCommand>(context, stopOrder[i]);
    PlayMusic(Key::TypeA1_BgmId_Normal, 0, 0);
}

void CasinoSlotTypeA1::Update() {
    // This may run far below zero, which does no harm because IsWait() just asks whether it is
    // positive.
    _waitTime -= engine::Time::GetUnscaledDelta();
    _container.Update();
    _effectContainer.Update();
    _panelEffect.Update();
    _bonusPostEffect.Update();
    _wheelEffect.Update();
    // The reels' stop commands are in _container too, so the result isn't sent until they have
    // finished, even though the third touch has already led to EndWait.
    if (_state != State::EndWait || _container.IsRun())
        return;
    // The state changes before the callback. Otherwise a Result called from within sendResult
    // would set Wait and then be overwritten by End. It also keeps the next frame from sending the
    // result again.
    _state = State::End;
    _producer.Next();
    sendResult(GetCondition().GetWheelIndex());
}

// Touch input

void CasinoSlotTypeA1::OnPointerDown() {
    // A touch during the wait gives just a red flash. Later, a touch in StartWait, EndWait or End
    // matches neither branch below and has no effect.
    if (IsWait())
        return _panelEffect.RequestFlash(PanelFlash::Red);
    if (_state == State::Wait)
        PullLever();
    else if (_state >= State::Stop1 && _state <= State::Stop3)
        StopWheel();
}

void CasinoSlotTypeA1::OnPointerUp() {
    // The third stopping touch has raised _stopStep to 3, so its release plays what was planned
    // for OnStop3End. PullLever sets the step back to 0 on touch down, so the release after a
    // lever pull doesn't get here.
    if (_stopStep == _stopCommand.size())
        _producer.Run(Timing::OnStop3End);
}

void CasinoSlotTypeA1::PullLever() {
    // soundIdSE is the sound that StartBonus or EndBonus played last. A new game can't begin until
    // it and the bonus screen effects are over.
    const bool isFanfare = SoundManager::IsPlayTrack(_slotMachineContext.soundIdSE);
    if (isFanfare || _regularEffect.IsPlaying() || _bonusEffect.IsPlaying())
        return;
    _producer.Run(Timing::OnSendStart);
    _stopStep = 0;
    _state = State::StartWait;
    sendStart();
}

void CasinoSlotTypeA1::StopWheel() {
    // The reel before this one must have finished stopping. The touch is dropped, not remembered,
    // so the player has to touch again.
    if (_stopStep > 0 && _stopCommand[_stopStep - 1]->IsRun())
        return;
    // This comes before the sounds, because PlayStop1 and PlayStop2 read the condition of the
    // reels stopped so far. States Stop1 to Stop3 go with steps 0 to 2, which keeps the index in
    // range.
    _stopCommand[_stopStep]->StopWheel();
    _waitTime = SlotUtility::StopWaitTime;
    _panelEffect.RequestFlash(PanelFlash::Green);
    if (_state == State::Stop1)
        PlayStop1();
    else if (_state == State::Stop2)
        PlayStop2();
    else
        _producer.Run(Timing::OnStop3);
    ++_stopStep;
    // Relies on consecutive enum values: Stop1 = 3 becomes 4, and Stop3 = 5 becomes EndWait = 6.
    _state = static_cast<State>(static_cast<int>(_state) + 1);
}

void CasinoSlotTypeA1::PlayStop1() {
    // For a special bell during a bonus, the success or miss sound replaces the planned stop
    // sound, so OnStop1 isn't run.
    if (_mode == Mode::Bonus && _pattern == Pattern::SpBell)
        SoundManager::PlaySE(
            GetValue(HasHitBar() ? Key::TypeA1_SoundId_SpBell_Success : Key::TypeA1_SoundId_SpBell_Miss));
    else
        _producer.Run(Timing::OnStop1);
}

void CasinoSlotTypeA1::PlayStop2() {
    const auto tempai =
        SlotUtility::GetTempaiCondition(GetCondition().GetWheelCondition(SlotTag::WheelLeft),
                                        GetCondition().GetWheelCondition(SlotTag::WheelCenter), SlotTag::WheelRight);
    // With two reels stopped, the right one may still complete a bonus or bar line. This sound is
    // played in addition to the planned stop sound.
    if (tempai.Has(Pattern::Bonus) || tempai.Has(Pattern::Bar))
        SoundManager::PlaySE(GetValue(Key::TypeA1_SoundId_Tempai));
    _producer.Run(Timing::OnStop2);
}

bool CasinoSlotTypeA1::HasHitBar() const {
    // Just the symbol at index 1 counts; a bar elsewhere in the left window is a miss.
    return GetCondition().GetWheelCondition(SlotTag::WheelLeft)[1] == Pattern::Bar;
}

// Start of a game

void CasinoSlotTypeA1::Start(const CasinoSlotEvent& packet, std::int32_t inThrow) {
    constexpr float medalSoundDelay = 0.5f; // seconds
    const Mode next = static_cast<Mode>(packet.slotParam.mode);
    _type = static_cast<SlotRoleType>(packet.slotParam.type);
    _pattern = SlotUtility::GetPatternFromPatternType(_type);
    // Must come before CreateProduction, which may file this game's bonus sound and lamp under the
    // same timing. They would then go off at once and give the result away.
    _producer.Run(Timing::OnStop3End); // plays the pending sounds of the previous game
    // The planning compares _mode, still that of the previous game, with next, so _mode is
    // assigned afterwards. It also reads _pattern, which must be set by now.
    CreateProduction(next, inThrow);
    _mode = next;
    if (next == Mode::Bonus)
        _counter.StartInBonus(inThrow);
    else
        _counter.Start(inThrow);
    // With no medals thrown, there is neither this sound nor the medal effect of the start
    // command.
    if (inThrow != 0)
        _effectContainer.Add(std::make_shared<SlotMedalSoundCommand>(GetValue(Key::TypeA1_SoundId_ThrowMedal), inThrow,
                                                                     medalSoundDelay));
    _producer.Run(Timing::OnLeverStart);
}

void CasinoSlotTypeA1::CreateProduction(Mode next, std::int32_t inThrow) {
    PlanStartSounds(next);
    // A stop that already has a production keeps it and doesn't get the ordinary sound on top.
    for (const Timing stop : {Timing::OnStop1, Timing::OnStop2, Timing::OnStop3})
        if (!_producer.IsContainsProduction(stop))
            AddSound(stop, Key::TypeA1_SoundId_Stop);
    // Touches get the red flash from here on, until OnWheelStart replaces this value with the
    // short wait.
    _waitTime = waitForWheelStart;
    _container.Add(std::make_shared<SlotStartCommand>(_slotMachineContext, ChooseLeverType(next),
                                                      inThrow != 0 ? _medalCommand : nullptr,
                                                      [this] { OnStartCommandEnd(); }));
}

void CasinoSlotTypeA1::PlanStartSounds(Mode next) {
    // Leaving Normal means that this game has won a bonus, which has a plan of its own, including
    // the sound at the start of the reels.
    if (_mode == Mode::Normal && next != Mode::Normal)
        return PlanBonusFlag();
    if (_mode == Mode::Normal && SlotUtility::IsRare(_pattern))
        PlanRareStart();
    else if (SlotUtility::IsBonusWait(_mode) && SlotUtility::IsRare(_pattern))
        AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_Start_RarePattern);
    else if (_mode == Mode::Bonus && _pattern == Pattern::SpBell)
        AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_SpBell);
    // Without a bonus flag, the reels start with the normal sound, whatever was added for the
    // lever above.
    AddSound(Timing::OnWheelStart, Key::TypeA1_SoundId_Start_Normal);
}

// Schedules sounds for a rare symbol, some of which suggest a bonus win.
void CasinoSlotTypeA1::PlanRareStart() {
    constexpr float late = 0.5f; // seconds
    // There are three outcomes: the honest rare sound, the normal sound half a second late, or the
    // tempai sound. The last two resemble the hints in PlanBonusFlag, but no bonus has been won
    // here.
    if (!SlotUtility::GetIsFlag(GetValue(Key::TypeA1_FakeNoticeInRarePattern_De)))
        AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_Start_RarePattern);
    else if (SlotUtility::GetIsFlag(GetValue(Key::TypeA1_FakeNoticeInRarePatternLateOrFakeTempai_De)))
        AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_Start_Normal, late);
    else
        AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_Start_Tempai);
}

void CasinoSlotTypeA1::PlanBonusFlag() {
    constexpr float late = 0.5f, again = 0.3f; // seconds
    const auto choose = [this](std::initializer_list<Key> keys) {
        return SlotUtility::DetermineFromList(_slotMachineContext.configData, keys);
    };
    // The bonus is either hinted at when the reels start, or the game sounds like an ordinary one,
    // including the rare sound if the symbol is rare. In the first case, the rare sound is left
    // out.
    if (SlotUtility::GetIsFlag(GetValue(Key::TypeA1_NoticeInBonusFlagGet_De))) {
        const Key notice = choose({Key::TypeA1_NoticeInBonusLate_So, Key::TypeA1_NoticeInBonusTempai_So,
                                   Key::TypeA1_NoticeInBonusDoubleStart_So, Key::TypeA1_NoticeInBonusNoSound_So});
        // Late plays the normal sound after 0.5 s, and a double start plays it at 0 and again at
        // 0.3 s. Tempai replaces it, and with NoSound the silence itself is the hint.
        if (notice == Key::TypeA1_NoticeInBonusTempai_So)
            AddSound(Timing::OnWheelStart, Key::TypeA1_SoundId_Tempai);
        else if (notice != Key::TypeA1_NoticeInBonusNoSound_So)
            AddSound(Timing::OnWheelStart, Key::TypeA1_SoundId_Start_Normal,
                     notice == Key::TypeA1_NoticeInBonusLate_So ? late : 0);
        if (notice == Key::TypeA1_NoticeInBonusDoubleStart_So)
            AddSound(Timing::OnWheelStart, Key::TypeA1_SoundId_Start_Normal, again);
    } else {
        if (SlotUtility::IsRare(_pattern))
            AddSound(Timing::OnLeverEnd, Key::TypeA1_SoundId_Start_RarePattern);
        AddSound(Timing::OnWheelStart, Key::TypeA1_SoundId_Start_Normal);
    }
    // Whatever was hinted before, the player learns of the bonus from this sound and the lamp,
    // either after the third stop or at the next lever pull. Both share one timing so that they
    // come together.
    const bool isNextGame =
        choose({Key::TypeA1_NoticeInBonusSoundOnStop3_So, Key::TypeA1_NoticeInBonusSoundOnNextLeverStart_So}) ==
        Key::TypeA1_NoticeInBonusSoundOnNextLeverStart_So;
    const Timing lampOn = isNextGame ? Timing::NextLeverStart : Timing::OnStop3End;
    AddSound(lampOn, Key::TypeA1_SoundId_BonusFlag);
    // The lamp stays on until EndBonus turns it off.
    _producer.AddProduction(lampOn, std::make_shared<SlotDelayCommand>(0, [this] { _bonusLamp.SetIsFlush(true); }));
}

SlotStartCommand::Type CasinoSlotTypeA1::ChooseLeverType(Mode next) const {
    using Lever = SlotStartCommand::Type;
    // Start calls this before it assigns _mode, so _mode is still that of the previous game.
    // Afterwards this test would be false for a new bonus.
    const bool isBonusFlag = _mode == Mode::Normal && next != Mode::Normal;
    if (!isBonusFlag && !SlotUtility::IsRare(_pattern))
        return Lever::Normal;
    // A bonus and a rare symbol are checked against different settings, so their special lever
    // movements can have different odds.
    if (!SlotUtility::GetIsFlag(GetValue(isBonusFlag ? Key::TypeA1_NoticeInBonusLever_De : Key::TypeA1_FakeNotice_De)))
        return Lever::Normal;
    const MasterCasinoSlotConfigData& weights = _slotMachineContext.configData;
    // SpecialSpin is on the bonus list alone, so seeing it proves a bonus. The other three
    // movements may also come with a mere rare symbol.
    const Key lever =
        isBonusFlag
            ? SlotUtility::DetermineFromList(
                  weights, {Key::TypeA1_NoticeInBonusLeverReverse_So, Key::TypeA1_NoticeInBonusLeverHighSpeed_So,
                            Key::TypeA1_NoticeInBonusLeverDouble_So, Key::TypeA1_NoticeInBonusLeverSpecialSpin_So})
            : SlotUtility::DetermineFromList(weights, {Key::TypeA1_FakeNoticeInRarePatternLeverReverse_So,
                                                       Key::TypeA1_FakeNoticeInRarePatternLeverHighSpeed_So,
                                                       Key::TypeA1_FakeNoticeInRarePatternLeverDouble_So});
    switch (lever) {
        case Key::TypeA1_NoticeInBonusLeverReverse_So:
        case Key::TypeA1_FakeNoticeInRarePatternLeverReverse_So:
            return Lever::Reverse;
        case Key::TypeA1_NoticeInBonusLeverHighSpeed_So:
        case Key::TypeA1_FakeNoticeInRarePatternLeverHighSpeed_So:
            return Lever::HighSpeed;
        case Key::TypeA1_NoticeInBonusLeverDouble_So:
        case Key::TypeA1_FakeNoticeInRarePatternLeverDouble_So:
            return Lever::Double;
        case Key::TypeA1_NoticeInBonusLeverSpecialSpin_So:
            return Lever::SpecialSpin;
        default:
            return Lever::Normal;
    }
}

void CasinoSlotTypeA1::OnStartCommandEnd() {
    _slotMachineContext.condition.Init();
    _producer.Run(Timing::OnLeverEnd);
    // PlayStartEffect runs while the arguments are evaluated, so the effect begins now and the
    // reels follow after the seconds it returns. With 0, the start still goes through _container.
    _container.Add(std::make_shared<SlotDelayCommand>(PlayStartEffect(), [this] { OnWheelStart(); }));
}

float CasinoSlotTypeA1::PlayStartEffect() {
    constexpr float rare = 0.2f, special = 0.5f; // seconds
    if (_mode == Mode::Bonus) {
        // During a bonus, just the special bell is announced. It holds the reels back for half a
        // second.
        if (_pattern != Pattern::SpBell)
            return 0;
        _startEffect.Play(SlotUtility::Gray);
        _panelEffect.RequestBright(PanelBright::BellBright);
        return special;
    }
    // While a bonus is waiting to be lined up, the colour reveals this game's symbol before the
    // reels turn. A type not listed here has no effect.
    if (SlotUtility::IsBonusWait(_mode)) {
        if (_type == SlotRoleType::Mellon)
            _startEffect.Play(SlotUtility::Green);
        else if (_type == SlotRoleType::Cherry)
            _startEffect.Play(SlotUtility::Red);
        else if (_type == SlotRoleType::Bell)
            _startEffect.Play(SlotUtility::Yellow);
        else if (_type == SlotRoleType::Replay)
            _startEffect.Play(SlotUtility::Blue);
        else if (_type == SlotRoleType::Blank)
            _startEffect.Play(SlotUtility::Gray);
    }
    // The pause depends on the pattern alone, so a rare symbol in Normal mode delays the reels by
    // 0.2 s without any screen effect.
    return SlotUtility::IsRare(_pattern) ? rare : 0;
}

void CasinoSlotTypeA1::OnWheelStart() {
    // The three commands are reused in each game, so they need the new pattern and mode before
    // they are added again.
    for (const auto& wheel : _stopCommand) {
        wheel->Set(_pattern, _mode);
        _container.Add(wheel);
    }
    _producer.Run(Timing::OnWheelStart);
    _waitTime = SlotUtility::StartWaitTime;
    _state = State::Stop1;
}

// End of a game

void CasinoSlotTypeA1::Result(const CasinoSlotEvent& packet, std::int32_t /*payOut*/) {
    const Mode next = static_cast<Mode>(packet.slotParam.mode);
    // Must be worked out before ChangeMode, which overwrites _mode.
    const bool hasBonusBegun = SlotUtility::IsBonusWait(_mode) && next == Mode::Bonus;
    ChangeMode(next);
    ShowResult(hasBonusBegun);
    _container.RemoveAll();
    // The lever accepts touches again, though PullLever refuses them while a bonus sound or screen
    // effect lasts.
    _state = State::Wait;
}

// Start assigns _mode without coming here, so a bonus begins and ends with a Result. BonusWait
// leads to the big bonus and the other waiting mode to the regular one. Other changes, such as
// Normal to BonusWait, are just recorded.
void CasinoSlotTypeA1::ChangeMode(Mode next) {
    if (_mode == Mode::Bonus && next != Mode::Bonus)
        EndBonus();
    else if (SlotUtility::IsBonusWait(_mode) && next == Mode::Bonus)
        StartBonus(_mode == Mode::BonusWait);
    _mode = next;
}

void CasinoSlotTypeA1::StartBonus(bool isBig) {
    constexpr float musicFade = 0.5f;
    _bonusPostEffect.Play();
    if (isBig) {
        _bonusEffect.Play();
        _counter.BB();
        // The delay, 4 here and 2 for the regular bonus, leaves room for the entry sound started
        // below.
        PlayMusic(Key::TypeA1_BgmId_Bonus, musicFade, 4);
    } else {
        _regularEffect.Play();
        _counter.RB();
        PlayMusic(Key::TypeA1_BgmId_Regular, musicFade, 2);
    }
    // The id is kept because PullLever checks it to hold back the next game, and the destructor
    // stops the track.
    _slotMachineContext.soundIdSE =
        SoundManager::PlaySE(GetValue(isBig ? Key::TypeA1_SoundId_BonusIn : Key::TypeA1_SoundId_RegularIn));
}

void CasinoSlotTypeA1::EndBonus() {
    constexpr float musicFade = 2, musicDelay = 3;
    _bonusPostEffect.Stop();
    _bonusLamp.SetIsFlush(false);
    PlayMusic(Key::TypeA1_BgmId_Normal, musicFade, musicDelay);
    _slotMachineContext.soundIdSE = SoundManager::PlaySE(GetValue(Key::TypeA1_SoundId_BonusEnd));
}

void CasinoSlotTypeA1::ShowResult(bool hasBonusBegun) {
    struct Show {
        std::int32_t sound = 0;
        PanelBright bright = PanelBright::None;
    };
    // Picks sound and panel light together, with sound 0 meaning silence. A special bell pays off
    // in the show just if the left reel was stopped at a bar; otherwise it looks and sounds like a
    // bonus bell.
    const auto getShow = [&]() -> Show {
        switch (_pattern) {
            case Pattern::Replay:
                return {SoundConstant::SE_SLOT_PATTERN_REPLAY, PanelBright::ReplayBright};
            case Pattern::Bell:
                return {SoundConstant::SE_SLOT_PATTERN_BELL, PanelBright::BellBright};
            case Pattern::Cherry:
                return {SoundConstant::SE_SLOT_PATTERN_RARE, PanelBright::CherryBright};
            case Pattern::Mellon:
                return {SoundConstant::SE_SLOT_PATTERN_RARE, PanelBright::MellonBright};
            case Pattern::BonusBell:
                return {SoundConstant::SE_SLOT_PATTERN_BONUS_BELL, PanelBright::BellBright};
            case Pattern::SpBell:
                if (HasHitBar())
                    return {SoundConstant::SE_SLOT_PATTERN_SP_BELL, PanelBright::BonusBrightShort};
                return {SoundConstant::SE_SLOT_PATTERN_BONUS_BELL, PanelBright::BellBright};
            case Pattern::Blank:
                // A blank game in which the bonus has begun isn't shown as a loss: it falls
                // through to BonusBright, and the sound is left to StartBonus.
                if (!hasBonusBegun)
                    return {SoundConstant::SE_SLOT_PATTERN_BLANK, PanelBright::BlankBright};
                break;
            default:
                break;
        }
        return {0, hasBonusBegun ? PanelBright::BonusBright : PanelBright::None};
    };
    const Show show = getShow();
    if (show.sound != 0)
        SoundManager::PlaySE(show.sound);
    _panelEffect.RequestBright(show.bright);
    const SlotUtility::Windows windows = GetCondition().GetWheelConditionAll();
    using Lamps = CasinoSlotTypeA1WheelEffect;
    // For a cherry, the lights depend on the first window alone, not on a line across the reels.
    // Bar and bonus patterns get no reel lights.
    if (_pattern == Pattern::Cherry)
        _wheelEffect.Play(Lamps::GetCherrySpots(windows[0]));
    else if (_pattern != Pattern::Bar && _pattern != Pattern::Bonus)
        _wheelEffect.Play(Lamps::GetSpots(Lamps::GetLineType(windows)));
}

// Sounds

void CasinoSlotTypeA1::AddSound(Timing timing, Key cue, float delay) {
    // The sound id is looked up now and stored in the command, so playing it later doesn't need
    // this object. The delay is counted by the command, not from this call.
    _producer.AddProduction(
        timing, std::make_shared<SlotDelayCommand>(delay, [id = GetValue(cue)] { SoundManager::PlaySE(id); }));
}

void CasinoSlotTypeA1::PlayMusic(Key cue, float fade, float delay) {
    // A reference, so that the new id lands in the context, where the next call and the destructor
    // find it.
    std::int32_t& music = _slotMachineContext.soundIdBGM;
    SoundManager::StopTrack(music, fade);
    music = SoundManager::PlayBGM(GetValue(cue));
    // The delay applies to the new track, so it has to be set after PlayBGM has returned its id.
    // The old track fades out meanwhile.
    SoundManager::SetPlayDelayTrack(music, delay);
}

std::int32_t CasinoSlotTypeA1::GetValue(Key key) const { return _slotMachineContext.configData.GetValue(key); }

} // namespace game
