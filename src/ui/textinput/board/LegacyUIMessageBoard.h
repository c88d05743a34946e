#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/textinput/board/LegacyUIMessageBoardItem.h"
#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {

// A scrolling list of chat messages. Initially, it shows the newest ones, at its end.
//
//     _board.ClearData();
//     _board.AddMessage({.message = "Hello!", .title = "Mia", .senderType = SenderType::Other});
//     _board.CalculateList();
//     ... // once a frame
//     _board.Update();
class LegacyUIMessageBoard final : public LegacyUIListBase<UIMessageBoardItemData, LegacyUIMessageBoardItem>,
                                   private LegacyUITableViewListener {
public:
    LegacyUIMessageBoard(engine::RectTransform& parent, const UIMessageBoardOptions& options,
                         const UIChatContext& context);

    void AddMessage(UIMessageBoardItemData data); // if the message is a stamp command, shows the stamp
    void CalculateList();                         // call this after adding messages; scrolls to the end
    void Update() override;
    void Destroy() override;
    void setNpcPcNameCallback(const std::function<std::string()>& callback); // returns the text for <name=npcpc>

    // Functions for the keyboard and gamepad cursor.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll(); // moves the cursor to the last message
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

private:
    static constexpr std::int32_t ScrollAreaHeight = 512;
    float getScrollAreaWidth() const { return _options.useLegacyUIText ? 576 : LegacyUIMessageBoardItem::Width; }

    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    void FindStamp(UIMessageBoardItemData& data) const;
    float GetHeight(const UIMessageBoardItemData& data) const; // returns the height of the whole row
    void SetSelectCursor(std::int32_t allIndex, bool show);

    const UIMessageBoardOptions _options;
    UIChatContext _context;
    UIResourceManager _uiResourceManager{30};
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
};

} // namespace game
