/*
 * Lists chat messages of varying height with a fixed set of row objects. AddMessage prepares and
 * measures a message, CalculateList then stacks the rows and restarts the list, and UpdateItem
 * fills a row object with the message it has to show. The cursor is kept by the input navigation
 * as a message index, which is matched to a row object through its tag.
 */
#include "ui/textinput/board/LegacyUIMessageBoard.h"

#include "core/text/CharCode.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

namespace game {
namespace {

using Sender = UIMessageBoardItemData::SenderType;

// Number of row objects, which are reused for different messages. The lowest one-line row is 22 +
// 18 + 16 = 56 high, so at most 11 rows can touch the 512 high scroll area at once.
constexpr std::int32_t kCells = 15;
constexpr std::int32_t kLineLength = 30, kTaggedLineLength = 46; // maximum line lengths in half-width characters

} // namespace

LegacyUIMessageBoard::LegacyUIMessageBoard(engine::RectTransform& parent, const UIMessageBoardOptions& options,
                                           const UIChatContext& context)
    : LegacyUIListBase(parent, "MessageBoard"), _options(options), _context(context) {
    CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIMessageBoardItem::Width,
                           LegacyUIMessageBoardItem::Height, getScrollAreaWidth(), ScrollAreaHeight, *this,
                           context.uiCreator);
    SetReverseInitPosition(true);
    CreateMenuItems(kCells, [this] {
        return std::make_unique<LegacyUIMessageBoardItem>(GetContentRectTransform(), _options, _uiResourceManager,
                                                          _context.uiCreator);
    });
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        SetSelectCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { SetSelectCursor(index, false); };
    _scrollAreaInputNavigation.calcItemBoundsCallback = [this](std::int32_t index) {
        const UIMessageBoardItemData& data = GetData(index);
        const float height = GetHeight(data);
        // posY is the centre of the row, so half the height is subtracted to get its edge. It is
        // valid only after CalculateList.
        return engine::Rect{0, data.posY - height / 2, getScrollAreaWidth(), height};
    };
    AttachInputNavigation(_scrollAreaInputNavigation);
}

void LegacyUIMessageBoard::Destroy() {
    LegacyUIListBase::Destroy();
    // The row objects received this manager when they were created, so it is emptied after the
    // base class has done its own cleanup.
    _uiResourceManager.deleteAll();
}

void LegacyUIMessageBoard::setNpcPcNameCallback(const std::function<std::string()>& callback) {
    // Includes inactive row objects, because they can be given a message later.
    for (std::int32_t i = 0; i < GetItemCount(); ++i)
        GetItem(i).setNpcPcNameCallback(callback);
}

// If the message is the command of a stamp, sets the stamp to show. Searches all stamps, because other players can send
// stamps that this player doesn't have.
void LegacyUIMessageBoard::FindStamp(UIMessageBoardItemData& data) const {
    const StampData* const stamp =
        TextUtil::TextCommandAnalysisForStamp(data.message, *_context.masterDatas.masterStampData);
    // A player's own command for a stamp that isn't unlocked stays an ordinary text message. For
    // other senders the lock isn't checked.
    if (!stamp || (data.senderType == Sender::My && !_context.userData.usableStampData.IsStampUnlock(stamp)))
        return;
    data.stampName = _context.saveData.GetLanguagePath(stamp->fileName);
    // The texture with the transparency is named after the plain file name, without the language
    // path: "smile" gives "smile_a".
    data.alphaImageName = stamp->fileName + "_a";
}

void LegacyUIMessageBoard::AddMessage(UIMessageBoardItemData data) {
    // Must see the original message, since the wrapping below could put line breaks into the
    // command.
    FindStamp(data);
    // A sender number is appended to the name, so "Mia" with 12 becomes "Mia : 12". The resulting
    // titleCount also makes GetHeight reserve space for the name.
    if (data.senderType == Sender::Other && !data.title.empty()) {
        if (data.senderId != 0)
            data.title += " : " + std::to_string(data.senderId);
        data.titleCount = CharCode::GetStringLengthByte(data.title);
    }
    if (!_options.useLegacyUIText)
        data.message = TextUtil::WordWrap(data.message, kLineLength);
    // Counted after wrapping, because GetHeight needs the number of lines that are really shown.
    data.messageLineCount = CharCode::GetStringLineCount(data.message);
    std::string seen = data.message;
    // Removes carriage returns from a copy so that they don't count towards the line length; the
    // message itself keeps them.
    std::erase(seen, '\r');
    data.messageCount = _options.useLegacyUIText ? kTaggedLineLength : CharCode::GetStringLongestLineLengthByte(seen);
    AddData(std::move(data));
    // Drops the oldest message. This shifts the indices of the others, and their posY is out of
    // date until CalculateList runs.
    if (GetDataCount() > _options.itemMax)
        RemoveData(0);
}

float LegacyUIMessageBoard::GetHeight(const UIMessageBoardItemData& data) const {
    constexpr float stamp = 150, bubbleMargin = 18, distance = 16, name = 24;
    const float lines = static_cast<float>(data.messageLineCount);
    const float line = _options.useLegacyUIText ? 40 : 22;
    // A two-line message with a name is 22 * 2 + 18 + 16 + 24 = 102 high without legacy text. A
    // stamp with a name is 150 + 16 + 24 = 190, whatever its line count.
    return (data.IsStamp() ? stamp : line * lines + bubbleMargin) + distance + (data.titleCount > 0 ? name : 0);
}

void LegacyUIMessageBoard::CalculateList() {
    float height = 0;
    for (std::int32_t i = 0; i < GetDataCount(); ++i) {
        const float row = GetHeight(GetData(i));
        // Stores the centre of the row: rows of 56 and 102 get 28 and 107, and the content becomes
        // 158 high.
        GetData(i).posY = height + row / 2;
        height += row;
    }
    SetContentSize(getScrollAreaWidth(), height);
    InitListSpecify();
}

void LegacyUIMessageBoard::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIMessageBoardItem& item = GetItem(showIndex);
    // Ties the row object to its message, so that SetSelectCursor can find it by message index.
    item.tag = allIndex;
    item.SetItemData(GetData(allIndex));
    // SetSelectCursor reaches just the rows active at that time, so a row that scrolls into view
    // under the cursor has to get it here.
    if (allIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex())
        item.SetSelectCursor(_scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIMessageBoard::Update() {
    LegacyUIListBase::Update();
    for (std::int32_t i = 0; i < GetItemCount(); ++i)
        if (GetItem(i).IsActive())
            GetItem(i).Update();
}

// Cursor for keyboard and gamepad

void LegacyUIMessageBoard::SetSelectCursor(std::int32_t allIndex, bool show) {
    // The index is that of a message, not of a row object. If the message is out of view, nothing
    // happens here and UpdateItem applies the cursor later.
    for (std::int32_t i = 0; i < GetItemCount(); ++i)
        if (GetItem(i).IsActive() && GetItem(i).tag == allIndex)
            GetItem(i).SetSelectCursor(show);
}

void LegacyUIMessageBoard::SetListViewShowSelectCursor(bool show) {
    // Stored first, because UpdateItem reads this state for rows that appear later.
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    SetSelectCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), show);
}

void LegacyUIMessageBoard::SetListViewDefaultSelectCursorAndScroll() {
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(GetDataCount() - 1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPositionSpecify();
}

void LegacyUIMessageBoard::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Ignores purely horizontal moves and empty lists. The condition passed along rejects system
    // messages as targets of the cursor.
    if (GetDataCount() > 0 && event.GetStepY() != 0)
        _scrollAreaInputNavigation.InputNavigationMoveSpecify(
            event, [this](std::int32_t index) { return GetData(index).senderType != Sender::System; });
}

} // namespace game
