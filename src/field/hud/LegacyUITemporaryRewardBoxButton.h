#pragma once

#include "ui/widgets/button/LegacyUIIconButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

namespace game {

class TemporaryRewardBox;

// Opens the box of unclaimed rewards, and shows how many it contains. Always hidden while the box is empty. The owner
// must call Destroy.
class LegacyUITemporaryRewardBoxButton {
public:
    LegacyUITemporaryRewardBoxButton(engine::RectTransform& parent, const TemporaryRewardBox& box,
                                     const LegacyUICreator& uiCreator);

    void Destroy() { _uiButton.Destroy(); }                // without an animation
    void Update() { _uiBadge.Blink(); }                    // once a frame while it is active
    void UpdateBadge(const FieldMessageResource& message); // call when the box has changed
    void SetActive(bool active);
    bool IsActive() const { return _uiButton.IsActive(); }
    bool GetPushedFlag() const { return _uiButton.GetPushedFlag(); }
    void SetSize(float width, float height) { _uiButton.SetSize(width, height); }
    void SetColliderSize(float width, float height) { _uiButton.SetColliderSize(width, height); }
    void SetPosition(float x, float y) { _uiButton.SetPosition(x, y); } // from the lower right corner

private:
    const TemporaryRewardBox& _temporaryRewardBox;
    LegacyUIIconButton _uiButton;
    LegacyUIBadgeNumber _uiBadge;
};

} // namespace game
