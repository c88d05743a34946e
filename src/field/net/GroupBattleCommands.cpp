/*
 * Plays an effect with its sound in the middle of the screen at a given server time, and waits for
 * a map change to end. The effect command loads both in Start, so that they are ready in time, and
 * Update then moves it from loading to waiting to playing. Once the sound has ended it stops
 * itself, which releases what Start acquired. The other command just polls the field's state.
 */
#include "field/net/GroupBattleCommands.h"

#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "field/FieldMain.h"
#include "net/ServerTime.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {

GroupBattlePlayEffectCommand::GroupBattlePlayEffectCommand(const std::string& effectFileName, std::int64_t utcTicks,
                                                           const FieldContext& context)
    : _fieldContext(context),
      _playEffectTime(ServerTime::UtcTicksToServerTime(utcTicks)),
      _effectPath("effects/" + effectFileName) {
    // From here on, this is the moment when the effect starts: for a given time of 12:00:10, it is
    // 12:00:06.
    _playEffectTime.ticks -= static_cast<std::int64_t>(PlayEffectOffsetTime * DateTime::TicksPerSecond);
}

float GroupBattlePlayEffectCommand::GetRemainingTime() const {
    // The ticks are subtracted as integers, because a float is too imprecise for a full tick
    // count.
    return static_cast<float>(_playEffectTime.ticks - _fieldContext.serverDateTime.ticks) / DateTime::TicksPerSecond;
}

void GroupBattlePlayEffectCommand::Start() {
    ICommand::Start();
    _step = Step::None;
    // The step stays None, so the first Update stops the command with nothing loaded.
    if (GetRemainingTime() <= 0)
        return;
    _effectResource = ResourceManager::Load(_effectPath);
    _prepareSoundId = SoundManager::PrepareSE(SoundConstant::SE_UI_COUNT);
    _step = Step::Load;
}

void GroupBattlePlayEffectCommand::Update() {
    if (_step == Step::Load && _effectResource->IsReady())
        _step = Step::Wait;
    // With 0.03 seconds per frame, a remaining time of -0.01 still plays the effect, but -0.5, as
    // after slow loading, doesn't.
    if (_step == Step::Wait && GetRemainingTime() <= 0) {
        // Play nothing if the time had already passed before the last frame.
        if (GetRemainingTime() + engine::Time::GetUnscaledDelta() > 0)
            Play();
        _step = Step::Play;
    }
    // This check must follow Play, which resumes the prepared track.
    if (_step == Step::None || (_step == Step::Play && !SoundManager::IsPlayTrack(_prepareSoundId)))
        Stop();
}

void GroupBattlePlayEffectCommand::Play() const {
    const auto* prefab = dynamic_cast<const engine::Template*>(_effectResource->GetResource().get());
    if (!prefab)
        return;
    const UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW);
    const UICoordinateSystem& screen = UIGlobal::uiScreen->getCoords();
    IEffect& effect = EffectManager::CreateEffect(prefab);
    effect.GetTransform().SetLocalPosition(canvas.getWorldPosition(screen.convertFromViewportX(0.5f),
                                                                   screen.convertFromViewportY(0.5f),
                                                                   canvas.getWorldCamera().orthographicSize));
    effect.GetTransform().SetLocalRotation(engine::Quaternion::Euler({0, 180, 0}));
    effect.GetTransform().SetLocalScale({2, 2, 2});
    effect.SetLayer(LayerNumber::UI);
    effect.SetOrderInLayer(canvas.getOrderInLayer());
    effect.SetAutoDestroy(true);
    effect.SetEnabled(true);
    effect.Play();
    SoundManager::ResumeTrack(_prepareSoundId);
}

void GroupBattlePlayEffectCommand::Stop() {
    ICommand::Stop();
    Release();
}

void GroupBattlePlayEffectCommand::Release() {
    // Both Stop and the destructor get here. Resetting the members makes the second call do
    // nothing.
    if (_effectResource)
        ResourceManager::UnloadImmidiate(_effectResource);
    _effectResource = nullptr;
    if (_prepareSoundId != 0)
        SoundManager::StopTrack(_prepareSoundId);
    _prepareSoundId = 0;
}

void GroupBattleWaitMapChangeEndCommand::Update() {
    // This also stops the command if no map change has been requested yet, so start it after the
    // request.
    const FieldState state = _fieldMain.GetState();
    if (state != FieldState::MapChange && state != FieldState::MapChangeRequestForExitField &&
        state != FieldState::MapChangeRequest)
        Stop();
}

} // namespace game
