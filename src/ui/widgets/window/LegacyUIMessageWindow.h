#pragma once

#include "engine/pointer/PointerEvent.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include <string_view>

namespace engine {
class RawImage;
}

namespace game {

class LegacyUIText;

// Shows one message at a time, character by character, followed by a cursor that prompts to continue. Add it to an
// instance of the template "ui/010message_window", whose first child is the text and whose second child is the cursor.
//
//     _narration->SetMessage(text);
//     ...
//     if (_narration->IsDecided())
//         ShowNext();
class LegacyUIMessageWindow final : public LegacyUIView, public engine::PointerClickHandler {
public:
    void SetMessage(std::string_view message);
    bool IsFinishedMessage() const { return _finishedMessage; } // the whole text is visible; false if it is empty
    bool IsDecided() const { return _decide; } // whether the player has clicked or pressed the confirm key
    void SetOneTextTime(float seconds) { _oneTextTime = seconds; } // per character; 0 shows the text immediately
    float GetOneTextTime() const { return _oneTextTime; }
    void SetSkip(bool skip) { _skip = skip; } // whether to show the whole text immediately
    bool IsSkip() const { return _skip; }

    void SetReplaceWord(std::size_t index, std::string_view word);
    void SetCharacterSize(std::int32_t size);
    void SetMargin(float x, float y);
    void SetOutlineEnabled(bool enabled);
    void SetTagEnabled(bool enabled);
    void SetRubyEnabled(bool enabled);

    void OnWake() override;
    void OnUpdate() override;
    void OnPointerClick(engine::PointerEvent& event) override;

private:
    void Decide();
    void Reveal(std::int32_t length);
    void ShowCursor(bool show);
    void MoveCursor();

    engine::Ref<LegacyUIText> _text;
    engine::Ref<engine::RawImage> _cursor;
    std::int32_t _textCurrentLength = 0; // number of visible characters
    float _textCurrentTime = 0;          // seconds since the last character appeared
    bool _finishedMessage = false;
    float _oneTextTime = 0.05f;
    bool _skip = false;
    bool _decide = false;
    LegacyUIAnimationGroup _uiAnimationGroup;
};

} // namespace game
