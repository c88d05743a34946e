#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

namespace game {

// Base of the large buttons at the left edge of the field's screen. It has a blinking badge, and slides in from the
// edge and out again. The owner must call Destroy.
class LegacyUISlidingIcon {
public:
    LegacyUISlidingIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    virtual ~LegacyUISlidingIcon() = default;
    LegacyUISlidingIcon(const LegacyUISlidingIcon&) = delete;

    virtual void Destroy(); // without an animation
    void Update();          // once a frame while it is active
    void StartOpenAnimation();
    void StartCloseAnimation(); // the icon stays active until the animation ends

    virtual void SetActive(bool active);
    bool IsActive() const { return _uiButton.IsActive(); }
    bool GetPushedFlag() const { return _uiButton.GetPushedFlag(); }
    void SetEnableControl(bool enabled);             // if false, the icon stays disabled when the HUD is enabled
    void TotalizedEnableStatedChanged(bool enabled); // enables or disables the icon together with the HUD

protected:
    void SetRootPosition(engine::Vector2 position); // centre of the icon, from the upper left corner; y points down
    engine::Vector2 GetRootPosition() const { return _rootPosition; }
    void SetBadge(std::int32_t count, const FieldMessageResource& message); // a count of 0 hides the badge
    std::int32_t GetCount() const { return _count; }

    virtual void Locate(engine::Vector2 position) = 0; // positions button and badge
    virtual void OnSliding() {}                        // called when the button moves
    virtual void OnOpened() {}

    LegacyUIRawImageButton _uiButton;
    LegacyUIBadgeNumber _uiBadge;

private:
    static constexpr float OpenAnimDuration = 0.2f, CloseAnimDuration = 0.15f; // seconds

    enum class AnimStateId { None = 0, Open = 1, Close = 2, Loop = 3 };

    void Start(AnimStateId state);
    void Slide(float shown); // from 0, outside of the screen, to 1
    void SetEnabledColor(bool enabled);

    AnimStateId _animState = AnimStateId::None;
    float _currentTime = 0;
    engine::Vector2 _rootPosition;
    std::int32_t _count = 0;
};

} // namespace game
