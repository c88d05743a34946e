#pragma once

#include "ui/textinput/chat/LegacyUIChatLogItem.h"
#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/list/LegacyUIScrollMarks.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>
#include <optional>

namespace game {

class LegacyUITableView;

// Scrolls the text of the chat log, and follows the newest line unless the player has scrolled back. Only a strip at
// the right receives touches, since the field behind the log stays usable. Its upper half scrolls up by one line, or on
// a double tap to the oldest line; its lower half scrolls down in the same way.
class LegacyUIChatLogWindowScrollView final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    LegacyUIChatLogWindowScrollView(engine::RectTransform& parent, const UIChatContext& context);

    std::function<void()> OnChangeChatLogNewLine; // the newest line has come into view

    void AddChatLogText(std::size_t newLines); // to be called after the log has got new lines
    void UpdateChatLogText();                  // to be called after any other change
    void ReSizeChatLogWindow(float backgroundHeight);
    void SetScrollPositionLowest();
    void Update(); // once a frame

private:
    void UpdateItem(std::int32_t /*showIndex*/, std::int32_t /*allIndex*/) override {}
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    LegacyUIRawImage CreateArrow(float angle);
    void UpdateText();
    float GetHiddenHeight() const;
    float GetScroll() const;
    void SetScroll(float y);
    bool IsScroll() const; // whether the player has scrolled back from the newest line

    UIChatContext _context;
    engine::Ref<LegacyUITableView> chatLogScrollView;
    std::optional<LegacyUIChatLogItem> chatLogItem;
    std::optional<LegacyUIScrollMarks> _marks;
    LegacyUIRawImage _upperArrow, _lowerArrow;
    double _firstTapTime = -1; // the first tap of what may become a double tap
    bool mustHaveNewLine = false;
    std::size_t newLogCount = 0; // lines of the last AddChatLogText
};

} // namespace game
