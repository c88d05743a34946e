#pragma once

#include "ui/textinput/chat/LegacyUIChatLogItem.h"
#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/list/LegacyUIScrollIndicators.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>
#include <optional>

namespace game {

class LegacyUITableView;

// Scrolls the text of the chat log. Follows the newest line unless the player has scrolled back. Only a strip at the
// right edge receives touches, so that the player can still use the field behind the log. Tapping its upper half
// scrolls up by one line, and a double tap scrolls to the oldest line. The lower half scrolls down in the same way.
class LegacyUIChatLogWindowScrollView final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    LegacyUIChatLogWindowScrollView(engine::RectTransform& parent, const UIChatContext& context);

    std::function<void()> OnChangeChatLogNewLine; // called when the newest line becomes visible

    void AddChatLogText(std::size_t newLines); // call this after adding lines to SaveData::chatLogMessages
    void UpdateChatLogText();                  // call this after other changes to the messages or settings
    void ReSizeChatLogWindow(float backgroundHeight);
    void SetScrollPositionLowest();
    void Update(); // call this once a frame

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
    std::optional<LegacyUIScrollIndicators> _marks;
    LegacyUIRawImage _upperArrow, _lowerArrow;
    double _firstTapTime = -1; // time of the first tap of a possible double tap
    bool mustHaveNewLine = false;
    std::size_t newLogCount = 0; // number of lines in the last AddChatLogText
};

} // namespace game
