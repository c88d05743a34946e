#pragma once

#include "core/state/RegisteredPostUpdateable.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// Indicates that the client is waiting for a response, and blocks input meanwhile; or that something is loading. It is
// in the lower left corner of its parent, and updates itself every frame.
class LegacyUIConnectingIcon final : public RegisteredPostUpdateable {
public:
    LegacyUIConnectingIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden

    void Destroy();
    void Show();           // fades in from its current alpha
    void ShowForLoading(); // the same without blocking input
    void Hide();
    void SetWaiting(bool isWaiting); // Show or Hide, unless it is so already
    // Seconds since the last Show, without web requests. 0 when presses get through: another player may take long.
    float GetWaitingTime() const { return _listener.IsOpen() ? _waitingTime : 0; }
    void SetActive(bool active); // immediately
    bool IsActive() const { return _bgImage.IsActive(); }
    void SetAlpha(float alpha);

    void PostUpdate() override;

private:
    static constexpr float FadeDuration = 0.2f;
    enum class AnimStateId { None, InWait, Update, OutWait };

    void Rotate();

    AnimStateId _animState = AnimStateId::None;
    float _currentTime = 0;
    float _currentAlpha = 0;
    LegacyUIRawImage _bgImage, _connectingImage;
    PressListener _listener{PressListener::Kind::Cover};
    float _waitingTime = 0;
};

} // namespace game
