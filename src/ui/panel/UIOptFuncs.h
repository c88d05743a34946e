#pragma once

#include "ui/panel/UIOptFuncBase.h"

#include <cstdint>

namespace game {

// Makes the element blink: in each period, it fades from the minimum alpha to the maximum and back.
class UIOptFuncAlphaAnime final : public UIOptFuncBase {
public:
    using UIOptFuncBase::UIOptFuncBase;

    void setAlphaRange(float min, float max);
    void setAnimationSpeed(std::int32_t frequencyMilliSeconds) { animationFrequencySpeed = frequencyMilliSeconds; }
    void calledFromUpdate() override;

private:
    float alphaMin = 0, alphaMax = 1;
    std::int32_t animationFrequencySpeed = 2000;
    std::int32_t createdTime = 0; // start time, as returned by the layer's getElapsedTime()
};

// Hides or destroys the element a given time after it was opened.
class UIOptFuncAutoDestroy final : public UIOptFuncBase {
public:
    enum AFTERLIFETIME_MODE : std::int32_t { SUSPEND = 0, DESTROY = 1 };

    using UIOptFuncBase::UIOptFuncBase;

    void setLifeTime(float seconds, AFTERLIFETIME_MODE mode) { lifeTime = seconds, afterLifeTimeMode = mode; }
    void calledFromUpdate() override;

private:
    float lifeTime = -1; // in seconds; below 0: unlimited
    AFTERLIFETIME_MODE afterLifeTimeMode = SUSPEND;
};

// Moves the element to a position.
class UIOptFuncMovable : public UIOptFuncBase {
public:
    using UIOptFuncBase::UIOptFuncBase;

    virtual void setDestinationPosition(std::int32_t x, std::int32_t y);
    bool getEndMovingFlag() const { return !movingToDestinationPositionFlag; }
    void cancelMoving() { movingToDestinationPositionFlag = false; } // the element stays at its current position
    // Repeats the movement indefinitely. Each repetition begins at the position set by setAutoRepeatPosition.
    void setAutoRepeat(bool repeat) { autoRepeatFlag = repeat; }
    void setAutoRepeatPosition(std::int32_t x, std::int32_t y) { repeatStartPositionX = x, repeatStartPositionY = y; }
    void calledFromUpdate() override;

protected:
    std::int32_t destinationX = 0, destinationY = 0;
    bool movingToDestinationPositionFlag = false;
    float totalDistance = 0; // distance from the start to the destination, in virtual pixels

private:
    bool autoRepeatFlag = false;
    std::int32_t repeatStartPositionX = 0, repeatStartPositionY = 0;
};

// Moves the element at a speed in virtual pixels per 60th of a second. If other code moves the element, the movement
// continues from there.
class UIOptFuncMovableTimeBase : public UIOptFuncMovable {
public:
    explicit UIOptFuncMovableTimeBase(UIBase& element);

    void setDestinationPosition(std::int32_t x, std::int32_t y) override;
    void setMoveSpeedTimeBase(float speed) { startSpeed = currentSpeed = speed; }
    void setAccelerationTimeBase(float acceleration) { accelerationSpeed = acceleration; }
    void setMaxSpeed(float speed) { maxSpeed = speed; }
    // If set, the element decelerates in the second half of the distance, as it has accelerated in the first half.
    void setBrakeFlag(bool brake) { breakFlag = brake; }
    bool getArrivedFlag() const { return getEndMovingFlag(); }
    void calledFromUpdate() override;

protected:
    float getRemainingDistance() const;

private:
    void move();
    float accelerate(float frames); // returns the speed for this update

    float accelerationSpeed = 0;
    float maxSpeed = -1;            // below 0: unlimited
    float acceleratedDistance = -1; // distance covered until maxSpeed was reached; -1 before that
    float startSpeed = 0, currentSpeed = 0;
    bool breakFlag = false;
    float floatX, floatY;
    std::int32_t backupX, backupY; // the element's position after the last update
};

// Moves the element, and fades it out as it approaches its destination.
class UIOptFuncMovableTimeBaseAlpha final : public UIOptFuncMovableTimeBase {
public:
    using UIOptFuncMovableTimeBase::UIOptFuncMovableTimeBase;
    void calledFromUpdate() override;
};

// Shakes the visible parts of the element, without changing the element's position.
class UIOptFuncVibration final : public UIOptFuncBase {
public:
    using UIOptFuncBase::UIOptFuncBase;

    void startVibration(float seconds);
    void setVibrationStrength(std::int32_t strength) { vibrationStrength = strength; }
    // If set, the element stays at a constant offset instead of shaking.
    void setFixedVibrationFlag(bool isFixed) { fixedVibrationFlag = isFixed; }
    void setFixedVibrationXY(std::int32_t x, std::int32_t y) { fixedVibrationX = x, fixedVibrationY = y; }
    bool getVibratingFlag() const { return vibratingFlag; }
    std::int32_t getVibratingX() const { return vibratingX; }
    std::int32_t getVibratingY() const { return vibratingY; }
    void calledFromUpdate() override;

private:
    float vibrationStartTime = 0, vibrationTime = 0;
    bool vibratingFlag = false;
    std::int32_t vibratingX = 0, vibratingY = 0;
    std::int32_t vibrationStrength = 3;
    bool fixedVibrationFlag = false;
    std::int32_t fixedVibrationX = 0, fixedVibrationY = 0;
};

} // namespace game
