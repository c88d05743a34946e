/*
 * Shows a line of help text and moves it to the left when it doesn't fit on the screen. Each new
 * text restarts a delay, which OnUpdate counts down before it measures the text and scrolls.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"

#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

void LegacyUICharacterCreateHelp::OnWake() {
    _text = GetObject().GetComponent<CustomText>();
    _text->SetFontSize(22);
    SetSize({720, 42});
    _text->SetAlignment(engine::TextAnchor::MiddleLeft);
    _text->SetShadowEnabled(true);
}

void LegacyUICharacterCreateHelp::SetText(std::string_view text) {
    _text->SetText(text);
    Restart();
}

void LegacyUICharacterCreateHelp::SetMargin(float marginLeftX, float marginRightX) {
    _marginLeftX = marginLeftX;
    _marginRightX = marginRightX;
}

float LegacyUICharacterCreateHelp::GetWidth() const { return _text->GetWidth(); }

void LegacyUICharacterCreateHelp::OnUpdate() {
    if (_text->GetText().empty())
        return;
    if (_scrollDelay > 0) {
        // The frame in which the delay runs out goes straight on to the scrolling.
        _scrollDelay -= engine::Time::GetDelta();
        if (_scrollDelay > 0)
            return;
    }
    const float screen = _text->GetCanvas()->GetRoot().GetRectTransform().GetRect().width;
    // Subtracting half the width turns the position into the left edge, where the text starts.
    // With position 400, half width 360 and length 1300, the text ends at 1340.
    const float half = GetWidth() / 2, length = _text->GetPreferredWidthForCustom() * GetTransform().GetLocalScale().x;
    if (GetRootPosition().x - half + length + _marginLeftX + _marginRightX <= screen)
        return;
    float x = GetPosition().x - ScrollSpeed * engine::Time::GetDelta();
    if (x - half + length <= 0)
        x = half + screen;
    SetPosition({x, GetPosition().y});
}

} // namespace game
