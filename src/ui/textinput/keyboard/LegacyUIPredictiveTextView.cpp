/*
 * Offers suggestions for the typed text in two steps. ShowSimpleView fills and sizes one button
 * per suggestion but shows only the small open button. Tapping that calls ShowDetailView, which
 * lays the buttons out in rows and shows the panel; a second tap hides it again. The drag area
 * receives the touches for the whole list, remembers the pressed index, and reports it through
 * pointerUpInside unless the list scrolled in between.
 */
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "core/util/RectTransformExtension.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIImage.h"

#include <algorithm>

namespace game {
namespace {

constexpr float highestPanel = 200, shortestStrip = 100;
constexpr engine::Vector2 openButtonSize{56, 40};
constexpr std::int32_t predictionFontSize = 22;

// Estimates the width without measuring glyphs: each unit of GetStringLengthByte counts as half
// the font size, so a length of 6 gives 6 * 22 * 0.5 = 66.
float GetPhraseWidth(const std::string& text) {
    return static_cast<float>(CharCode::GetStringLengthByte(text)) * predictionFontSize * 0.5f;
}

} // namespace

void LegacyUIPredictiveTextView::OnWake() {
    engine::SceneObject& panel = GetTransform().GetChild(0).GetObject();
    _scrollRect = panel.GetComponent<engine::ScrollRect>();
    _dragArea = panel.GetComponent<LegacyUIButton>();
    _dragArea->pointerDown = [this](LegacyUIView&, engine::PointerEvent& event) { OnPointerDown(event); };
    _dragArea->pointerDragInside = [this](LegacyUIView&, engine::PointerEvent&) { OnDrag(); };
    _dragArea->pointerUpInside = [this](LegacyUIView&, engine::PointerEvent& event) { OnClickPrediction(event); };
    _dragArea->SetFocusEnabled(false); // the keyboard must keep the focus
    _scrollRect->scrollSensitivity = 25;
    _openButton = GetTransform().GetChild(1).GetObject().GetComponent<LegacyUIButton>();
    _openButton->OnWake(); // inactive objects don't wake automatically
    _openButton->SetFocusEnabled(false);
    _openButton->SetSize(openButtonSize);
    _openButton->SetBoxColliderSize(openButtonSize);
    _openButton->SetBackgroundImage(LegacyUIImage::CreateSprite(std::dynamic_pointer_cast<const engine::Texture>(
                                                                    UIResource::getResource(UIResource::COMMON_2)),
                                                                720, 872, openButtonSize.x, openButtonSize.y),
                                    LegacyUIControlState::Normal);
    _openButton->pointerUpInside = [this](LegacyUIView&, engine::PointerEvent&) { OnClickOpenWindow(); };
    // GetButton clones this button, so it must be in the list before any suggestion is set.
    auto* const first = _scrollRect->content->GetChild(0).GetObject().GetComponent<LegacyUIButton>();
    first->OnWake();
    first->SetFontSize(predictionFontSize);
    first->SetTextColor(engine::Color::Black());
    _buttons.emplace_back(first);
    Clear();
}

// Fills the list up to the index. Buttons are reused and never removed, so _buttons can be longer
// than _usedCount, and loops over suggestions must stop at _usedCount.
LegacyUIButton& LegacyUIPredictiveTextView::GetButton(std::size_t index) {
    while (_buttons.size() <= index)
        _buttons.emplace_back(engine::SceneObject::Instantiate(_buttons[0]->GetObject(), _scrollRect->content.Get())
                                  .GetComponent<LegacyUIButton>());
    return *_buttons[index];
}

void LegacyUIPredictiveTextView::Clear() {
    for (const auto& button : _buttons)
        button->GetObject().SetActive(false);
    _usedCount = 0;
    _dragArea->GetObject().SetActive(false);
    _openButton->GetObject().SetActive(false);
}

void LegacyUIPredictiveTextView::SetScrollView(engine::Vector2 position, engine::Vector2 size) {
    _dragArea->SetPosition(position);
    _dragArea->SetSize(size);
    _dragArea->SetBoxColliderSize(size);
    _openButton->SetPosition({position.x + (openButtonSize.x + size.x) / 2, position.y});
}

void LegacyUIPredictiveTextView::ShowSimpleView(const std::string& currentText,
                                                const std::vector<std::string>& phrases) {
    Clear();
    _usedCount = phrases.size();
    _detailViewOpen = false;
    if (phrases.empty())
        return;
    for (std::size_t i = 0; i < phrases.size(); ++i) {
        GetButton(i).SetTitle(phrases[i]);
        GetButton(i).SetSize({GetPhraseWidth(phrases[i]) + 30, GetSize().y + 12});
    }
    const engine::Rect rect = GetRectTransform()->GetRect();
    const float room = rect.width - (openButtonSize.x + 8 + 18);
    // With a width of 500, room is 418. Text of width 66 leaves a strip of 352 centred 250 from
    // the left edge, and SetScrollView puts the open button at 250 + 204 = 454. The strip's width
    // cancels out there, so the button keeps its place while the text grows.
    const float strip = std::max(room - GetPhraseWidth(currentText), shortestStrip);
    SetScrollView({rect.x + room + 8 - strip / 2, rect.y + rect.height / 2}, {strip, rect.height + 12});
    _openButton->GetObject().SetActive(true);
    _openButton->GetTransform().SetLocalRotation({});
}

void LegacyUIPredictiveTextView::ShowDetailView() {
    _dragArea->GetObject().SetActive(true);
    _openButton->GetTransform().SetLocalRotation(engine::Quaternion::Euler({0, 0, 180}));
    const float width = GetRectTransform()->GetRect().width;
    engine::Vector2 place;
    for (std::size_t i = 0; i < _usedCount; ++i) {
        LegacyUIButton& button = *_buttons[i];
        engine::Vector2 size = button.GetSize();
        const bool isLast = i + 1 == _usedCount;
        // A row ends when the next button would not fit. With a width of 300 and buttons of 120,
        // 100 and 90, the second starts at 122. As 122 + 100 + 90 = 312 is too wide, it is
        // stretched to 178, and the third starts a new row with its own width.
        const bool endsRow = isLast || width <= place.x + size.x + _buttons[i + 1]->GetSize().x;
        // The button keeps the stretched size when the panel is closed and reopened. The rows
        // still come out the same: the sum for the button before it is then width - ButtonMargin,
        // which is less than width.
        if (endsRow && !isLast)
            size.x = width - place.x;
        button.GetObject().SetActive(true);
        button.SetPosition(place);
        button.SetSize(size);
        place = endsRow ? engine::Vector2{0, place.y - size.y - ButtonMargin}
                        : engine::Vector2{place.x + size.x + ButtonMargin, place.y};
    }
    const float panel = std::min(-place.y, highestPanel);
    _scrollRect->content->SetSizeDelta({width, -place.y});
    SetScrollView({0, (panel + GetRectTransform()->GetRect().height) / 2}, {width, panel});
    _scrollRect->SetNormalizedPosition({0, 1});
    _detailViewOpen = true;
}

bool LegacyUIPredictiveTextView::IsInside(std::size_t index, const engine::PointerEvent& event) const {
    return RectTransformExtension::RectangleContainsScreenPoint(*_buttons[index]->GetRectTransform(), event.position,
                                                                event.pressHit.camera.Get());
}

void LegacyUIPredictiveTextView::OnPointerDown(const engine::PointerEvent& event) {
    _downScrollPosition = _scrollRect->content->GetAnchoredPosition();
    _isDragging = false;
    _selectIndex = 0;
    // Ends at _usedCount if the touch hits no button, which OnClickPrediction takes as no
    // selection.
    while (_selectIndex < _usedCount && !IsInside(_selectIndex, event))
        ++_selectIndex;
}

void LegacyUIPredictiveTextView::OnDrag() {
    // Measures how far the content moved, not the finger. The flag stays set even if the list
    // scrolls back, so such a touch no longer selects anything.
    _isDragging |= std::abs(_scrollRect->content->GetAnchoredPosition().y - _downScrollPosition.y) > DragThreshold;
}

void LegacyUIPredictiveTextView::OnClickPrediction(const engine::PointerEvent& event) {
    if (!_isDragging && pointerUpInside && _selectIndex < _usedCount && IsInside(_selectIndex, event))
        pointerUpInside(_selectIndex);
}

void LegacyUIPredictiveTextView::OnClickOpenWindow() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    if (!_detailViewOpen)
        return ShowDetailView();
    // The buttons and _usedCount are kept, so the next tap can reopen the list.
    _dragArea->GetObject().SetActive(false);
    _openButton->GetTransform().SetLocalRotation({});
    _detailViewOpen = false;
}

} // namespace game
