#pragma once

#include "ui/widgets/button/LegacyUIIconButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

namespace game {

class TemporaryRewardBox;

// Opens the box of rewards that wait for the player, and says how many there are. It never shows for an empty box.
// Whoever made it calls Destroy.
class LegacyUITemporaryRewardBoxButton {
public:
    LegacyUITemporaryRewardBoxButton(engine::RectTransform& parent, const TemporaryRewardBox& box,
                                     const LegacyUICreator& uiCreator);

    void Destroy() { _uiButton.Destroy(); }                // at once
    void Update() { _uiBadge.Blink(); }                    // once a frame while it is active
    void UpdateBadge(const FieldMessageResource& message); // when the box has changed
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
