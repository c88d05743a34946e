/*
 * Drives the per-update effects of a panel element: blinking, timed closing, movement and shaking.
 * Each effect keeps its own state and applies it to uiBase in calledFromUpdate. Movement is built
 * in layers: the base tracks the destination and restarts repeats, the time-based class runs that
 * first and then advances the element, and the fading class reads the remaining distance after
 * both.
 */
#include "ui/panel/UIOptFuncs.h"

#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "ui/panel/UIBase.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

float GetWayLength(std::int32_t x, std::int32_t y) { return std::hypot(static_cast<float>(x), static_cast<float>(y)); }

} // namespace

void UIOptFuncAlphaAnime::setAlphaRange(float min, float max) {
    alphaMin = min;
    alphaMax = max;
    createdTime = uiBase.getCanvasManager().getElapsedTime();
}

void UIOptFuncAlphaAnime::calledFromUpdate() {
    // The phase t runs from 0 to 2 in each period and is mirrored above 1. With a period of 2000,
    // elapsed times of 500 and 1500 both give 0.5, halfway between the limits. The period must not
    // be 0, as it is the divisor.
    const std::int32_t elapsed = uiBase.getCanvasManager().getElapsedTime() - createdTime;
    const float t =
        static_cast<float>(elapsed % animationFrequencySpeed) / static_cast<float>(animationFrequencySpeed) * 2;
    uiBase.setAlphaColor(alphaMin + (alphaMax - alphaMin) * (t <= 1 ? t : 2 - t));
}

void UIOptFuncAutoDestroy::calledFromUpdate() {
    if (uiBase.getSuspendFlag() || lifeTime == -1 || uiBase.getPassedTime() < lifeTime)
        return;
    if (afterLifeTimeMode == DESTROY)
        uiBase.setDestroy();
    else
        uiBase.setSuspend();
}

void UIOptFuncMovable::setDestinationPosition(std::int32_t x, std::int32_t y) {
    destinationX = x;
    destinationY = y;
    movingToDestinationPositionFlag = true;
    totalDistance = GetWayLength(x - uiBase.getX(), y - uiBase.getY());
}

void UIOptFuncMovable::calledFromUpdate() {
    if (!autoRepeatFlag || movingToDestinationPositionFlag)
        return;
    uiBase.setPosition(repeatStartPositionX, repeatStartPositionY);
    movingToDestinationPositionFlag = true;
}

UIOptFuncMovableTimeBase::UIOptFuncMovableTimeBase(UIBase& element)
    : UIOptFuncMovable(element),
      floatX(static_cast<float>(element.getX())),
      floatY(static_cast<float>(element.getY())),
      backupX(element.getX()),
      backupY(element.getY()) {}

void UIOptFuncMovableTimeBase::setDestinationPosition(std::int32_t x, std::int32_t y) {
    UIOptFuncMovable::setDestinationPosition(x, y);
    acceleratedDistance = -1;
    currentSpeed = startSpeed;
}

void UIOptFuncMovableTimeBase::calledFromUpdate() {
    // This comes first so that a repeat's jump back to the start is noticed by the comparisons
    // below. The float position keeps fractions that the element's integers lose, and is replaced
    // only on an axis that was moved from outside.
    UIOptFuncMovable::calledFromUpdate();
    if (uiBase.getX() != backupX)
        floatX = static_cast<float>(uiBase.getX());
    if (uiBase.getY() != backupY)
        floatY = static_cast<float>(uiBase.getY());
    if (movingToDestinationPositionFlag)
        move();
    backupX = uiBase.getX();
    backupY = uiBase.getY();
}

float UIOptFuncMovableTimeBase::getRemainingDistance() const {
    return GetWayLength(destinationX - static_cast<std::int32_t>(floatX),
                        destinationY - static_cast<std::int32_t>(floatY));
}

void UIOptFuncMovableTimeBase::move() {
    const float frames = engine::Time::GetDelta() * 60;
    const float step = frames * accelerate(frames);
    const float distance = getRemainingDistance();
    // Testing for arrival before dividing also covers a distance of 0. Otherwise the step is split
    // by direction: with 30 and 40 pixels left, the distance is 50, and a step of 10 adds 6 and 8.
    if (distance <= std::abs(step)) {
        movingToDestinationPositionFlag = false;
        return uiBase.setPosition(destinationX, destinationY);
    }
    floatX += static_cast<float>(destinationX - static_cast<std::int32_t>(floatX)) / distance * step;
    floatY += static_cast<float>(destinationY - static_cast<std::int32_t>(floatY)) / distance * step;
    uiBase.setPosition(static_cast<std::int32_t>(floatX), static_cast<std::int32_t>(floatY));
}

float UIOptFuncMovableTimeBase::accelerate(float frames) {
    if (accelerationSpeed == 0)
        return currentSpeed;
    const float before = currentSpeed, distance = getRemainingDistance();
    // With braking, the speed falls in the second half, but if maxSpeed was reached, only once
    // less distance remains than was spent accelerating. If that took 20 of 100 pixels, the speed
    // holds until fewer than 20 remain.
    if (!breakFlag || distance >= totalDistance / 2)
        currentSpeed += frames * accelerationSpeed;
    else if (acceleratedDistance == -1 || distance < acceleratedDistance)
        currentSpeed -= frames * accelerationSpeed;
    if (maxSpeed != -1 && currentSpeed > maxSpeed) {
        currentSpeed = maxSpeed;
        if (acceleratedDistance == -1)
            acceleratedDistance = totalDistance - distance;
    }
    // The mean speed makes the step fit constant acceleration: going from 2 to 3 over two frames
    // moves 5 pixels.
    return (before + currentSpeed) / 2;
}

void UIOptFuncMovableTimeBaseAlpha::calledFromUpdate() {
    UIOptFuncMovableTimeBase::calledFromUpdate();
    if (totalDistance > 0)
        uiBase.setAlphaColor(getRemainingDistance() / totalDistance);
}

void UIOptFuncVibration::startVibration(float seconds) {
    vibrationStartTime = engine::Time::Get();
    vibrationTime = seconds;
    vibratingFlag = true;
}

void UIOptFuncVibration::calledFromUpdate() {
    vibratingX = vibratingY = 0;
    if (!vibratingFlag)
        return;
    const std::int32_t x = uiBase.getX(), y = uiBase.getY();
    if (engine::Time::Get() - vibrationStartTime > vibrationTime) {
        vibratingFlag = false;
        return uiBase.setPosition(x, y);
    }
    const auto shake = [this] { return engine::Random::Range(-vibrationStrength, vibrationStrength); };
    vibratingX = fixedVibrationFlag ? fixedVibrationX : shake();
    vibratingY = fixedVibrationFlag ? fixedVibrationY : shake();
    uiBase.setPosition(x + vibratingX, y + vibratingY);
    // Restoring the coordinates lets the next update start from the unshaken position, so the
    // offsets don't add up.
    uiBase.setX(x);
    uiBase.setY(y);
}

} // namespace game
