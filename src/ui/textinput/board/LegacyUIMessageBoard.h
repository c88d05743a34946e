#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/textinput/board/LegacyUIMessageBoardItem.h"
#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {

// A scrolling list of chat messages, which starts at its end.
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

    void AddMessage(UIMessageBoardItemData data); // a message that is the command of a stamp is shown as the stamp
    void CalculateList();                         // once the data has changed; it goes to the end
    void Update() override;
    void Destroy() override;
    void setNpcPcNameCallback(const std::function<std::string()>& callback); // in texts with tags

    // The cursor for keyboard and gamepad.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll(); // to the end
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

private:
    static constexpr std::int32_t ScrollAreaHeight = 512;
    float getScrollAreaWidth() const { return _options.useLegacyUIText ? 576 : LegacyUIMessageBoardItem::Width; }

    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    void FindStamp(UIMessageBoardItemData& data) const;
    float GetHeight(const UIMessageBoardItemData& data) const; // of the whole row
    void SetSelectCursor(std::int32_t allIndex, bool show);

    const UIMessageBoardOptions _options;
    UIChatContext _context;
    UIResourceManager _uiResourceManager{30};
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
};

} // namespace game
