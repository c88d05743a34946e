#pragma once

#include "core/state/RegisteredPostUpdateable.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// An icon that indicates that the client is waiting for a response, or loading something. While it waits for a
// response, it also blocks input. It is in the lower left corner of its parent, and updates itself in every frame.
class LegacyUIConnectingIcon final : public RegisteredPostUpdateable {
public:
    LegacyUIConnectingIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // initially hidden

    void Destroy();
    void Show();           // also blocks input; fades in from the current alpha
    void ShowForLoading(); // doesn't block input
    void Hide();
    void SetWaiting(bool isWaiting); // calls Show or Hide if the state changes
    // Returns the seconds since the last Show, without the time during which web requests were running. Returns 0 while
    // input isn't blocked, because the client can then be waiting for another player, who can take long.
    float GetWaitingTime() const { return _listener.IsOpen() ? _waitingTime : 0; }
    void SetActive(bool active); // shows or hides the icon immediately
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
