/*
 * Animates one card model in steps driven by Update: it waits, slides to its place in the hand,
 * and is then turned over at once or lies face down until StartOpenAnimation is called. One clock,
 * _time, serves the delay and both animations, and is set back to zero when the turning starts.
 */
#include "menus/casino/blackjack/BlackjackCard.h"

#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"
#include "menus/casino/blackjack/BlackjackGame.h"
#include "net/message/activity/CasinoMessages.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

using engine::Vector3;

constexpr float moveTime = 1, openTime = 1, cardScale = 5; // cardScale: the model has the size of a real card
// The two rotations differ only in the last angle, so interpolating between them rolls the card
// over about a single axis.
constexpr Vector3 faceDown{0, 180, 180}, faceUp{0, 180, 0};

// Raises later cards a little, so that overlapping cards don't lie in the same plane: 0.003 for
// the first, 0.005 for the second.
float GetCardHeight(std::int32_t count) { return 0.002f * static_cast<float>(count) + 0.001f; }

} // namespace

// Neighbouring cards are a third of a width apart: the third card lies at x = 2 * 0.3 / 3 = 0.2.
Vector3 BlackjackCard::GetGoal(CasinoBlackjackActionType holder, std::int32_t count) {
    return BlackjackGame::BLACKJACK_TABLE_POSITION +
           Vector3{static_cast<float>(count - 1) * Width / 3, GetCardHeight(count),
                   holder == CasinoBlackjackActionType::Player ? -0.3f : 0.45f};
}

BlackjackCard::BlackjackCard(engine::SceneObject& model, CasinoBlackjackActionType holder, std::int32_t count,
                             bool isOpened, float delay)
    : _cardObject(&model),
      _startPosition(BlackjackGame::BLACKJACK_TABLE_POSITION + Vector3{1.4f, GetCardHeight(count), 1}),
      _goalPosition(GetGoal(holder, count)),
      _lift(count == 1 ? Width / 6 : Width / 2),
      _isOpened(isOpened),
      _time(-delay) {
    model.SetLayerInChildren(LayerNumber::Gimmick);
    engine::Transform& transform = model.GetTransform();
    transform.SetLocalScale({cardScale, 1, cardScale});
    transform.SetLocalRotation(engine::Quaternion::Euler(faceDown));
    transform.SetLocalPosition(_startPosition);
}

BlackjackCard::~BlackjackCard() {
    if (_cardObject)
        _cardObject->DestroyImmediate();
}

void BlackjackCard::StartOpenAnimation() {
    SoundManager::PlaySE(SoundConstant::SE_CASINO_BJ_OPEN);
    _step = Step::Open;
    _time = 0;
}

bool BlackjackCard::Update() {
    if (_step == Step::Lie)
        return false;
    // True up to the frame in which the clock passes zero, so the dealing sound plays once, even
    // without a delay.
    const bool waited = _time <= 0;
    _time += engine::Time::GetUnscaledDelta();
    if (_time <= 0)
        return false;
    if (_step == Step::Open) {
        OpenAnimation();
        // A card that ends its slide face down also reaches Lie, but Update returns false for it,
        // as it wasn't turned over.
        return _step == Step::Lie;
    }
    if (waited)
        SoundManager::PlaySE(SoundConstant::SE_CASINO_BJ_CARD);
    MoveAnimation();
    return false;
}

void BlackjackCard::MoveAnimation() {
    const float way = EaseHelper::ExpoEaseOut(std::min(_time / moveTime, 1.f));
    _cardObject->GetTransform().SetLocalPosition(Lerp(_startPosition, _goalPosition, way));
    if (_time < moveTime)
        return;
    if (_isOpened)
        StartOpenAnimation();
    else
        _step = Step::Lie;
}

void BlackjackCard::OpenAnimation() {
    const float part = std::min(_time / openTime, 1.f), rise = std::sin(part * std::numbers::pi_v<float>);
    engine::Transform& transform = _cardObject->GetTransform();
    transform.SetLocalRotation(engine::Quaternion::Euler(Lerp(faceDown, faceUp, EaseHelper::CubicEaseInOut(part))));
    // The sine goes from 0 to 1 and back, so the card is highest, 0.1 above its place, when half
    // turned, and ends at its goal.
    transform.SetLocalPosition(_goalPosition + Vector3{rise * _lift, rise * Width / 3, 0});
    if (_time > openTime)
        _step = Step::Lie;
}

} // namespace game
