#pragma once

#include "core/state/RegisteredPostUpdateable.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <cstdint>

namespace game {

// Interfaces for custom animations of a menu's container while it opens, closes and is open. `t` is the progress, from
// 0 to 1.
class IUIAnimationOpen {
public:
    virtual ~IUIAnimationOpen() = default;
    virtual void UpdateOpenAnimation(float t) = 0; // replaces the animation of the container's AnimationType
    virtual void EndOpenAnimation() {}
};

class IUIAnimationClose {
public:
    virtual ~IUIAnimationClose() = default;
    virtual void UpdateCloseAnimation(float t) = 0; // replaces the animation of the container's AnimationType
};

class IUIAnimationLoop {
public:
    virtual ~IUIAnimationLoop() = default;
    virtual void UpdateLoopAnimation(float t) = 0; // each frame while open; `t` runs from 0 to 1 every 0.5 seconds
};

// The invisible container of a menu's widgets. Animates them when the menu opens and closes. Updates itself in every
// frame until it is destroyed.
//
//     _window.SetSize(560, 560);
//     _window.SetPosition(-300, 0);
//     _window.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
//     _window.StartOpenAnimation();
class LegacyUIAnimationObjectNew : public LegacyUIObjectBase, public RegisteredPostUpdateable {
public:
    enum class AnimationType : std::int32_t {
        None = 0, // appears and disappears immediately, and doesn't call the loop object
        SlideInFromLeft = 1,
        SlideInFromRight = 2,
        Zoom = 3,
        Custom = 4, // animated by the open and close objects; without them, slides by the animation offset
    };

    LegacyUIAnimationObjectNew(engine::RectTransform& parent, std::string_view name)
        : LegacyUIObjectBase(parent, name) {}

    void Destroy() override;
    void SetPosition(float x, float y) override; // sets the position for the open state
    engine::Vector2 GetRootPosition() const { return _rootPosition; }
    void SetAnimationPosition(engine::Vector2 position);                      // sets the current position
    void SetAnimationOffset(engine::Vector2 offset) { _animOffset = offset; } // closed minus open position
    engine::Vector2 GetAnimationOffset() const { return _animOffset; }
    void SetPriority(float z); // the container with the lowest z receives the pointer events

    void SetAnimationType(AnimationType type) { _animType = type; }
    void SetOpenAnimationDuration(float seconds) { _openAnimDuration = seconds; }
    void SetCloseAnimationDuration(float seconds) { _closeAnimDuration = seconds; }
    // Sets the objects that define custom animations, or null. The caller owns them.
    void SetOpenObject(IUIAnimationOpen* object) { _openObject = object; }
    void SetCloseObject(IUIAnimationClose* object) { _closeObject = object; }
    void SetLoopObject(IUIAnimationLoop* object) { _loopObject = object; }

    // Functions that open and close the container. An animation calls SetEnableControl(false) when it starts, and
    // SetEnableControl(true) when the container is open. Without an animation, neither is called.
    virtual void StartOpenAnimation();
    virtual void StartCloseAnimation();
    void OpenImmediate();
    void CloseImmediate();
    bool IsAnimation() const { return _animState == AnimationState::Open || _animState == AnimationState::Close; }
    bool IsOpen() const { return _animState == AnimationState::Open || _animState == AnimationState::Loop; }

    void PostUpdate() override;

protected:
    LegacyUIAnimationObjectNew() = default; // the derived class must call Take

private:
    enum class AnimationState : std::int32_t {
        None = 0, // closed, or open with AnimationType::None
        Open = 1, // the open animation is running
        Close = 2,
        Loop = 3, // open; the loop object is updated in each frame
    };

    void Start(AnimationState state);
    void Rest(AnimationState state);
    void Move(float t);

    AnimationType _animType = AnimationType::None;
    AnimationState _animState = AnimationState::None;
    engine::Vector2 _animOffset, _rootPosition;
    float _currentAnimTime = 0;
    float _openAnimDuration = 0.2f;
    float _closeAnimDuration = 0.15f;
    IUIAnimationOpen* _openObject = nullptr;
    IUIAnimationClose* _closeObject = nullptr;
    IUIAnimationLoop* _loopObject = nullptr;
};

// Alias used by the menus of the housing editor.
using LegacyUIAnimationObject = LegacyUIAnimationObjectNew;

} // namespace game
