#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

namespace game {

// The big button at the upper left that opens the shop. Its badge says how many draws are free. It slides in from the
// left edge and out again. Whoever made it calls Destroy.
class LegacyUIShopIcon {
public:
    LegacyUIShopIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Destroy(); // at once
    void Update();  // once a frame while it is active
    void StartOpenAnimation();
    void StartCloseAnimation(); // it stays active until it is out

    void SetOffset(float left);         // how far its face goes on to the left, below the screen's rounded edge
    void SetPosition(float x, float y); // of its middle, from the upper left corner, downwards
    engine::Vector2 GetSize() const { return _uiButton.GetSize(); }
    engine::RectTransform& GetRectTransform() const { return _uiButton.baseImage.GetRectTransform(); }

    void SetFreeGachaCount(std::int32_t count, const FieldMessageResource& message);
    void SetActive(bool active);
    bool IsActive() const { return _uiButton.IsActive(); }
    bool GetPushedFlag() const { return _uiButton.GetPushedFlag(); }
    void SetEnableControl(bool enabled);             // as the field wants it
    void TotalizedEnableStatedChanged(bool enabled); // with all others

private:
    static constexpr float OpenAnimDuration = 0.2f, CloseAnimDuration = 0.15f; // seconds
    static constexpr float Width = 120, Height = 120;

    enum class AnimStateId { None = 0, Open = 1, Close = 2, Loop = 3 };

    void Start(AnimStateId state);
    void Slide(float shown); // from 0, beyond the edge, to 1
    void Locate(engine::Vector2 position);
    void SetEnabledColor(bool enabled);

    LegacyUIRawImageButton _uiButton;
    LegacyUIBadgeNumber _uiBadge;
    std::int32_t freeGachaNum = 0;
    AnimStateId _animState = AnimStateId::None;
    float _currentTime = 0;
    engine::Vector2 _rootPosition;
};

} // namespace game
