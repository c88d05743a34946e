/*
 * Reveals a message over time and records when the player confirms it. SetMessage resets the
 * progress, then OnUpdate waits for the text's layout, adds characters through Reveal, and shows
 * the bouncing cursor after the last one. A click or the confirm key leads to Decide, which only
 * sets a flag; the owner polls it and sets the next message.
 */
#include "ui/widgets/window/LegacyUIMessageWindow.h"

#include "core/math/EaseHelper.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Time.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/LegacyUIText.h"

namespace game {

void LegacyUIMessageWindow::OnWake() {
    _text = GetTransform().GetChild(0).GetObject().GetComponent<LegacyUIText>();
    _cursor = GetTransform().GetChild(1).GetObject().GetComponent<engine::RawImage>();
    _text->SetRubyColor(engine::Color::White());
    // The wrapper is temporary, but the texture part stays set on the cursor's image.
    LegacyUIRawImage(*_cursor).SetPart(UIPreset::GetCommonTexture(), 584, 904, 40, 24);
    ShowCursor(false);
}

void LegacyUIMessageWindow::SetMessage(std::string_view message) {
    _decide = _finishedMessage = false;
    _textCurrentLength = 0;
    _textCurrentTime = 0;
    _text->SetText(message);
    _text->SetShowTextLength(0);
    ShowCursor(false);
}

void LegacyUIMessageWindow::SetReplaceWord(std::size_t index, std::string_view word) {
    _text->SetReplaceWord(index, word);
}
void LegacyUIMessageWindow::SetCharacterSize(std::int32_t size) { _text->SetCharacterSize(size); }
void LegacyUIMessageWindow::SetMargin(float x, float y) { _text->SetMargin(x, y); }
void LegacyUIMessageWindow::SetOutlineEnabled(bool enabled) { _text->SetOutlineEnabled(enabled); }
void LegacyUIMessageWindow::SetTagEnabled(bool enabled) { _text->SetTagEnabled(enabled); }
void LegacyUIMessageWindow::SetRubyEnabled(bool enabled) { _text->SetRubyEnabled(enabled); }

void LegacyUIMessageWindow::OnPointerClick(engine::PointerEvent&) { Decide(); }

// Confirms the message. If it is still appearing character by character, no further characters are shown, because the
// owner then shows the next message.
void LegacyUIMessageWindow::Decide() {
    // With the length already at its end, OnUpdate skips Reveal and the cursor, and just marks the
    // message as finished.
    _textCurrentLength = _text->GetTextLength();
    _decide = true;
}

void LegacyUIMessageWindow::OnUpdate() {
    _uiAnimationGroup.Update();
    const std::int32_t length = _text->GetTextLength(); // 0 until the layout of the new text exists
    if (length < 1)
        return;
    if (IsUserInteractionEnabled() && KeyConfig::ActionDown(KeyActionType::MenuDecide))
        Decide();
    _textCurrentTime += engine::Time::GetDelta();
    if (_textCurrentLength < length) {
        Reveal(length);
        if (_textCurrentLength < length)
            return;
        ShowCursor(true);
        MoveCursor();
    }
    _finishedMessage = true;
}

void LegacyUIMessageWindow::Reveal(std::int32_t length) {
    // _decide matters here if a click came before the layout existed: Decide then stored a length
    // of 0, and the whole text appears at once.
    if (_oneTextTime <= 0 || _decide || _skip)
        _textCurrentLength = length;
    // Time left over counts towards the next character, so the speed doesn't depend on the frame
    // rate. At 0.05 s per character, 0.12 s reveals two and leaves 0.02 s.
    for (; _textCurrentLength < length && _textCurrentTime > _oneTextTime; _textCurrentTime -= _oneTextTime)
        ++_textCurrentLength;
    _text->SetShowTextLength(_textCurrentLength);
}

void LegacyUIMessageWindow::ShowCursor(bool show) { _cursor->GetObject().SetActive(show); }

// Animates the cursor, which moves down in one second, and back up in half a second.
void LegacyUIMessageWindow::MoveCursor() {
    // The loop keeps running while the cursor is hidden between messages. Starting it again would
    // take a position in mid-movement as the new origin.
    if (_uiAnimationGroup.IsPlay())
        return;
    const engine::Vector2 position = _cursor->GetRectTransform().GetAnchoredPosition();
    // At t = 1/3, half of the way down in time, the easing gives 0.75, so the cursor is 15 of its
    // 20 units lower.
    _uiAnimationGroup.PlayLoop(1.5f, 0, [=, this](float t) {
        constexpr float turn = 2 / 3.f;
        const float down =
            t < turn ? EaseHelper::QuadEaseOut(t / turn) : 1 - EaseHelper::QuadEaseOut((t - turn) / (1 - turn));
        _cursor->GetRectTransform().SetAnchoredPosition({position.x, position.y - 20 * down});
    });
}

} // namespace game
