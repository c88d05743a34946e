/*
 * Puts the log's text into a vertical table view that serves only as a scroll area, with one text
 * object as its content. New lines pass through UpdateText, which rebuilds the text before the
 * content height is set, and then the view moves to the lowest position unless the player has
 * scrolled back. Update reports new lines through OnChangeChatLogNewLine once the view is near the
 * end. Scroll positions run from 0 at the oldest line to GetHiddenHeight at the newest.
 */
#include "ui/textinput/chat/LegacyUIChatLogWindowScrollView.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/textinput/chat/UIChatLogDefine.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/list/LegacyUITableView.h"

#include <algorithm>

namespace game {
namespace {

constexpr auto kRowHeight = static_cast<float>(UIChatLogDefine::CHAT_LOG_LINE_SPACING);
constexpr float kLogWidth = UIChatLogDefine::CHAT_LOG_TEXT_SIZE_X;
constexpr float kDoubleTap = 0.2f; // maximum interval between the taps, in seconds

} // namespace

LegacyUIChatLogWindowScrollView::LegacyUIChatLogWindowScrollView(engine::RectTransform& parent,
                                                                 const UIChatContext& context)
    : LegacyUIObjectBase(parent, "scrollViewObject"),
      _context(context),
      chatLogScrollView(context.uiCreator.CreateTableView().GetComponent<LegacyUITableView>()),
      _upperArrow(CreateArrow(270)),
      _lowerArrow(CreateArrow(90)) {
    chatLogScrollView->GetTransform().SetParent(_rectTransform.Get(), false);
    chatLogScrollView->SetScrollDirection(LegacyUITableView::ScrollDirection::Vertical);
    chatLogScrollView->SetTableViewListener(*this);
    // The text becomes a child of the table view's content, so the table view must be set up
    // first.
    chatLogItem.emplace(chatLogScrollView->GetContentRectTransform(), context.uiCreator);
    _marks.emplace(*chatLogScrollView->GetObject().GetComponent<engine::ScrollRect>(), true);
    _marks->SetBar(std::make_unique<LegacyUIScrollbar>(*_rectTransform, LegacyUIScrollbar::ScrollDirection::Vertical,
                                                       context.uiCreator));
}

LegacyUIRawImage LegacyUIChatLogWindowScrollView::CreateArrow(float angle) {
    LegacyUIRawImage arrow(LegacyUIRawImage::ImageType::Normal, _context.uiCreator);
    arrow.SetParent(*_rectTransform);
    arrow.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
    arrow.SetRotation(angle);
    return arrow;
}

void LegacyUIChatLogWindowScrollView::ReSizeChatLogWindow(float backgroundHeight) {
    constexpr float y = -23;
    // The old height has to be read before the mask is resized, since the scroll correction below
    // needs the difference.
    const float height = backgroundHeight - 60, before = chatLogScrollView->GetSize().y;
    const bool landscape = UIGlobal::uiScreen->getLandScapeFlag();
    chatLogScrollView->SetRectMask2DSize(kLogWidth, height);
    chatLogScrollView->SetBoxCollider2DSize(landscape ? 50 : 78, height);
    chatLogScrollView->SetBoxCollider2DOffset(landscape ? 220 : 206, 0);
    // For example, with 600 of content and a height of 200, the lowest position is 400. If the
    // height grows to 300, the scroll becomes 400 - 100 = 300, which is again the lowest position.
    SetScroll(GetScroll() - (height - before)); // keep the position of the lowest visible line
    chatLogScrollView->SetPosition(-10, y);
    _marks->bar->SetSize(UIGlobal::SCROLLBAR_WIDTH, height);
    _marks->bar->SetPosition(kLogWidth / 2 + 14, y);
    constexpr engine::Vector2 bar = UIChatLogDefine::CHAT_LOG_WINDOW_SIDEBAR_ANCHORED_POSITION;
    // The distance of the arrows from the centre grows with the window: 25 at a height of 120, and
    // 50 at 240.
    const float arrows = backgroundHeight * 25 / 120;
    _upperArrow.SetPosition(bar.x, bar.y + arrows);
    _lowerArrow.SetPosition(bar.x, bar.y - arrows);
}

// Updating the text

void LegacyUIChatLogWindowScrollView::UpdateText() {
    const SaveData& saveData = _context.saveData;
    chatLogItem->ChangeChatLogText(saveData.chatLogMessages, saveData.configData);
    chatLogScrollView->SetContentSize(kLogWidth, chatLogItem->GetLogTextViewHeight());
}

void LegacyUIChatLogWindowScrollView::AddChatLogText(std::size_t newLines) {
    // IsScroll uses this count, so it must be set before the check below.
    newLogCount = newLines;
    mustHaveNewLine = true;
    UpdateText();
    if (!IsScroll())
        SetScrollPositionLowest();
}

void LegacyUIChatLogWindowScrollView::UpdateChatLogText() {
    // Nothing was appended, so IsScroll must not make allowance for new lines.
    newLogCount = 0;
    UpdateText();
    SetScrollPositionLowest();
}

// Scrolling and taps

float LegacyUIChatLogWindowScrollView::GetHiddenHeight() const {
    // This is 0 if the text is shorter than the window, which also keeps the limits in SetScroll
    // in order.
    return std::max(chatLogScrollView->GetContentSize().y - chatLogScrollView->GetSize().y, 0.f);
}
float LegacyUIChatLogWindowScrollView::GetScroll() const {
    return chatLogScrollView->GetContentRectTransform().GetAnchoredPosition().y;
}
void LegacyUIChatLogWindowScrollView::SetScroll(float y) {
    chatLogScrollView->SetScrollPosition(0, std::clamp(y, 0.f, GetHiddenHeight()));
}
void LegacyUIChatLogWindowScrollView::SetScrollPositionLowest() { SetScroll(GetHiddenHeight()); }

// Returns whether the player has scrolled back by more than one line. Lines that were just added don't count.
bool LegacyUIChatLogWindowScrollView::IsScroll() const {
    // If the view was at the end and 3 lines arrive, it is 3 rows away, which is within the
    // allowed 4, so it follows them. If the player was already 2 rows back, it is 5 rows away and
    // stays where it is.
    return GetHiddenHeight() - GetScroll() > kRowHeight * static_cast<float>(newLogCount + 1);
}

void LegacyUIChatLogWindowScrollView::Update() {
    _marks->Update();
    // While the player is scrolled back the flag stays set, so the callback comes later, when the
    // newest lines are reached.
    if (!mustHaveNewLine || IsScroll())
        return;
    // Cleared before the call, so that lines added by the callback can set it again.
    mustHaveNewLine = false;
    if (OnChangeChatLogNewLine)
        OnChangeChatLogNewLine();
}

void LegacyUIChatLogWindowScrollView::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    engine::Vector2 point;
    static_cast<engine::RectTransform&>(chatLogScrollView->GetTransform())
        .ScreenToLocalPoint(event.position, event.pressHit.camera.Get(), point);
    const bool isUpper = point.y > 0;
    // The first tap scrolls by one row at once, without waiting for a second one. A second tap
    // within the interval then jumps to the end of the log. The jump doesn't store its time, so
    // the interval is still measured from the first tap.
    if (event.time - _firstTapTime < kDoubleTap) {
        SetScroll(isUpper ? 0 : GetHiddenHeight());
    } else {
        _firstTapTime = event.time;
        SetScroll(GetScroll() + (isUpper ? -kRowHeight : kRowHeight));
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

} // namespace game
