/*
 * Keeps the text being typed in three layers and mirrors it into a text field. Pointer events and
 * updates go to the keyboard selected by _keyboardType, which edits the layers through AddText,
 * RemoveText and similar calls. These edits set flags, and OnUpdate then rebuilds the field's
 * text, selects its visible part and, a frame later, places the caret and underline. OnWake must
 * run before other calls that reach a keyboard, because it creates them. The layers are the source
 * of the text: each rebuild overwrites what the field contained.
 */
#include "ui/textinput/keyboard/LegacyUIInputView.h"

#include "core/text/CharCode.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Time.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Utf.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/LegacyUIJapaneseKanaKeyboard.h"
#include "ui/textinput/keyboard/LegacyUIJapaneseRomajiKeyboard.h"
#include "ui/textinput/keyboard/LegacyUIKaomojiKeyboard.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

std::int32_t GetLength(std::u32string_view text) {
    std::int32_t length = 0;
    for (const char32_t c : text)
        length += CharCode::GetLengthByte(c);
    return length;
}

} // namespace

// The constructors and destructor are defined here because the header only declares
// LegacyUIKeyboard, and destroying a unique_ptr needs the complete type.
LegacyUIInputView::LegacyUIInputView() = default;
// The members of the copy start from their defaults. Keyboards are bound to the view that they are
// constructed with, so the copy needs its own from OnWake.
LegacyUIInputView::LegacyUIInputView(const LegacyUIInputView& other) : LegacyUIControl(other) {} // copies a template
LegacyUIInputView::~LegacyUIInputView() = default;

void LegacyUIInputView::OnWake() {
    auto& key = *GetTransform().GetChild(0).GetObject().GetComponent<LegacyUIInputViewButton>();
    key.GetObject().SetActive(false);
    // The template key itself becomes button 0, so 36 copies complete the 37 buttons.
    _buttons.emplace_back(&key);
    const auto copy = [&](auto& list, std::int32_t count) {
        while (list.size() < static_cast<std::size_t>(count))
            list.emplace_back(engine::SceneObject::Instantiate(key.GetObject(), &GetTransform())
                                  .template GetComponent<LegacyUIInputViewButton>());
    };
    copy(_buttons, ButtonNum);
    copy(_guides, GuideNum); // copies of the key that show enlarged previews
    for (const auto& guide : _guides) {
        guide->SetButtonType(LegacyUIInputViewButtonType::Guide);
        guide->SetTitleColor(engine::Color::White());
    }
    // The order must match LegacyUIKeyboardType, because GetKeyboard uses the type as an index.
    _keyboards = {std::make_unique<LegacyUIJapaneseKanaKeyboard>(*this),
                  std::make_unique<LegacyUIJapaneseRomajiKeyboard>(*this),
                  std::make_unique<LegacyUIKaomojiKeyboard>(*this)};
    _updateKeyboardLayout = true;
}

// Setting the text field and keyboard type

void LegacyUIInputView::SetTextField(LegacyUITextField* field) { _textField = field; }
LegacyUITextField* LegacyUIInputView::GetTextField() const { return _textField.Get(); }

void LegacyUIInputView::SetKeyboardType(LegacyUIKeyboardType type) {
    // This must reach the old keyboard, so it comes before the type changes. It is the same call
    // as in Commit, so uncommitted text is committed before the switch.
    GetKeyboard().Change();
    _keyboardType = type;
    GetKeyboard().UpdateLayout(); // don't wait for the next update, because the player can press a key before that
}

void LegacyUIInputView::NextKeyboard() {
    SetKeyboardType(static_cast<LegacyUIKeyboardType>((static_cast<int>(_keyboardType) + 1) %
                                                      static_cast<int>(LegacyUIKeyboardType::Max)));
}

void LegacyUIInputView::SetKeyboardInputType(LegacyUIKeyboardInputType type) {
    // During this call the view still reports the old input type, while the keyboard receives the
    // new one as the argument.
    GetKeyboard().ChangeInput(type);
    _keyboardInputType = type;
    GetKeyboard().UpdateLayout();
}

void LegacyUIInputView::SetShiftMode(bool on) {
    _shiftMode = on;
    _updateKeyboardLayout = true;
}

// Editing the text layers

void LegacyUIInputView::SetState(StateId state) {
    if (_state == state)
        return;
    _state = state;
    _updateText = true;
}

// Called during the edit, before OnUpdate rewrites the field. A handler that needs the new text
// must use GetInputText, since the field can still contain the old one.
void LegacyUIInputView::NotifyChanged() const {
    if (_textField && _textField->editingChanged)
        _textField->editingChanged(*_textField);
}

void LegacyUIInputView::AddText(StateId state, std::u32string_view text) {
    TextInfo& layer = EditLayer(state);
    std::int32_t room = (state == StateId::Input ? _maxLength : _editMaxLength) - GetLength(layer.text);
    std::size_t count = 0;
    // Takes the longest prefix that fits and stops at the first character that doesn't. With a
    // maximum of 30 and a layer of length 28, three characters of length 1 leave room for 1, 0 and
    // then -1, so two are inserted.
    while (count < text.size() && (room -= CharCode::GetLengthByte(text[count])) >= 0)
        ++count;
    if (count > 0) {
        layer.text.insert(layer.position, text.substr(0, count));
        layer.position += count;
        _updateText = true;
    }
    // The field is notified even if nothing fitted. Changes to uncommitted text are not reported.
    if (state == StateId::Input)
        NotifyChanged();
}

void LegacyUIInputView::RemoveText(StateId state, std::size_t length) {
    TextInfo& layer = EditLayer(state);
    // Stops at the start of the text: removing 3 characters with the caret at 2 removes 2.
    length = std::min(length, layer.position);
    if (length > 0) {
        layer.position -= length;
        layer.text.erase(layer.position, length);
        _updateText = true;
    }
    if (state == StateId::Input)
        NotifyChanged();
}

void LegacyUIInputView::ClearText(StateId state) {
    EditLayer(state) = {};
    _updateText = true;
    if (state == StateId::Input)
        NotifyChanged();
}

void LegacyUIInputView::ClearText() {
    // Input comes last, so all layers are already empty when the field is notified.
    for (const StateId state : {StateId::Edit, StateId::Conversion, StateId::Input})
        ClearText(state);
    _updateKeyboardLayout = true;
}

void LegacyUIInputView::MoveCaret(StateId state, int by) {
    TextInfo& layer = EditLayer(state);
    // Checks just the two ends, so `by` must be -1 or 1; a larger step could leave the text.
    if (by < 0 ? layer.position == 0 : layer.position == layer.text.size())
        return;
    layer.position += static_cast<std::size_t>(by); // the unsigned addition wraps around, so -1 works
    _updateLabel = true;
}

std::string LegacyUIInputView::GetInputText() const { return engine::ToUtf8(GetLayer(StateId::Input).text); }
void LegacyUIInputView::AddInputText(std::string_view text) { AddText(StateId::Input, engine::ToUtf32(text)); }

void LegacyUIInputView::Enter() { GetKeyboard().Enter(); }
void LegacyUIInputView::Commit() { GetKeyboard().Change(); }

void LegacyUIInputView::Show() {
    // This changes the layer but not the field, whose text is rewritten in OnUpdate. That is why
    // the field's text can still be read below. It is truncated to the maximum length, so
    // SetMaxLength must be called before Show.
    ClearText(StateId::Input);
    SetState(StateId::Input);
    if (_textField) {
        AddInputText(_textField->GetText());
        _textField->GetCaret().GetObject().SetActive(true);
    }
    _updateKeyboardLayout = _updateLabel = true;
    GetKeyboard().Change();
    _show = true;
    // Without the focus the listener stays closed until OnFocusChange opens it.
    _listener.SetOpen(HasFocus(), &GetObject());
}

void LegacyUIInputView::Hide() {
    // Also stops a pending UpdateDecoration from showing the caret again. The layers are kept, so
    // GetInputText still works after hiding.
    _show = false;
    _listener.Close();
    if (!_textField)
        return;
    for (engine::Image* const image :
         {&_textField->GetCaret(), &_textField->GetUnderline(), &_textField->GetConversionBack()})
        image->GetObject().SetActive(false);
    _textField->GetPredictiveTextView().Clear();
}

bool LegacyUIInputView::IsBackKeyDown() const { return KeyConfig::BackKeyDown(_listener); }

// Updating the text field and its caret

std::size_t LegacyUIInputView::GetCaretIndex() const {
    // An index into the combined text of UpdateFieldText. If the committed caret is at 2 and the
    // caret in the reading is at 1, the result is 3. During conversion the end of the highlighted
    // clause takes the place of the caret.
    const std::size_t input = GetLayer(StateId::Input).position;
    return input + (_state == StateId::Edit         ? GetLayer(StateId::Edit).position
                    : _state == StateId::Conversion ? _conversionClauseEnd
                                                    : 0);
}

void LegacyUIInputView::UpdateFieldText() {
    const TextInfo& input = GetLayer(StateId::Input);
    std::u32string text = input.text;
    // Uncommitted text goes into a copy at the committed caret: "abcd" with the caret at 2 and a
    // reading "xy" gives "abxycd". The Input layer stays as it is.
    if (_state != StateId::Input)
        text.insert(input.position, GetLayer(_state).text);
    if (_textField)
        _textField->SetText(engine::ToUtf8(text));
}

// Selects the visible part of the text: as much as possible before the caret, and then after it.
void LegacyUIInputView::UpdateLabel() {
    _caretOffset = 0;
    if (!_textField || _displayLength < 1 || _textField->GetText().empty())
        return;
    const std::u32string text = engine::ToUtf32(_textField->GetText());
    // The layers' caret can lie beyond the field's text, so it is limited to the text's size. With
    // a display length of 4, six characters of length 1 and the caret at 5, the characters 1 to 4
    // are shown and _caretOffset becomes 1.
    std::size_t begin = std::min(GetCaretIndex(), text.size()), end = begin;
    std::int32_t room = _displayLength;
    while (begin > 0 && room >= CharCode::GetLengthByte(text[begin - 1]))
        room -= CharCode::GetLengthByte(text[--begin]);
    while (end < text.size() && room >= CharCode::GetLengthByte(text[end]))
        room -= CharCode::GetLengthByte(text[end++]);
    _caretOffset = begin;
    _textField->GetTextComponent().SetText(engine::ToUtf8(std::u32string_view(text).substr(begin, end - begin)));
}

bool LegacyUIInputView::UpdateDecoration() {
    // True means that there is nothing to retry; false below makes OnUpdate try again in the next
    // frame.
    if (!_textField)
        return true;
    CustomText& text = _textField->GetTextComponent();
    const auto& characters = text.GetGenerator().GetCharacters();
    if (characters.empty())
        return false;
    const engine::Vector3 scale = text.GetTransform().GetLocalScale();
    const auto getX = [&](std::size_t index) {
        // Makes the index relative to the visible part. An index before this part becomes 0, and
        // one after the last character uses that character.
        index -= std::min(index, _caretOffset);
        return characters[std::min(index, characters.size() - 1)].cursor.x / text.GetPixelsPerUnitForCustom() * scale.x;
    };
    const float height = text.GetPreferredHeightForCustom() * scale.y;
    // The range runs from the committed caret to the current one. Without uncommitted text both
    // are equal, so the width is 0 and the underline and conversion background are hidden.
    const float from = getX(GetLayer(StateId::Input).position), to = getX(GetCaretIndex());
    const float middle = (from + to) / 2, width = std::abs(to - from); // in right-to-left text, `to` is left of `from`
    const auto place = [](engine::Image& image, bool shown, engine::Vector2 position, engine::Vector2 size) {
        image.GetObject().SetActive(shown);
        image.GetRectTransform().SetAnchoredPosition(position);
        image.GetRectTransform().SetSizeDelta(size);
    };
    engine::Image& caret = _textField->GetCaret();
    place(caret, _show, {to, 0}, {caret.GetRectTransform().GetSizeDelta().x, height});
    engine::Image& underline = _textField->GetUnderline();
    place(underline, width > 0, {middle, -height / 2}, {width, underline.GetRectTransform().GetSizeDelta().y});
    place(_textField->GetConversionBack(), _state == StateId::Conversion && width > 0, {middle, 0}, {width, height});
    _textField->StartCaretAnimation();
    return true;
}

void LegacyUIInputView::OnUpdate() {
    // Comes first so that edits made by the keyboard reach the field in the same frame.
    GetKeyboard().Update(engine::Time::GetDelta());
    // The flag is cleared before the call, so a request made during UpdateLayout is kept for the
    // next frame.
    if (std::exchange(_updateKeyboardLayout, false))
        GetKeyboard().UpdateLayout();
    // Update the caret and underline one frame after the text, because they need its new layout.
    if (_updateDecoration)
        _updateDecoration = !UpdateDecoration();
    if (_updateText || _updateLabel) {
        if (_updateText)
            UpdateFieldText();
        UpdateLabel();
        _updateText = _updateLabel = false;
        _updateDecoration = true;
    }
    if (_updateGuide) {
        _guideShowDelay = std::max(_guideShowDelay - engine::Time::GetDelta(), 0.f);
        _updateGuide = !UpdateGuide();
    }
}

// Updating and previewing keys

LegacyUIInputViewButton& LegacyUIInputView::GetButton(std::int32_t index) const {
    return *_buttons[static_cast<std::size_t>(index)];
}

void LegacyUIInputView::SetSelectButton(LegacyUIInputViewButton* select, LegacyUIKeyboardFlickDirection direction,
                                        const char* const* flickGuides) {
    if (_select && _select.Get() != select)
        _select->SetHighlighted(false);
    if (select)
        select->SetHighlighted(true);
    _select = select;
    _flickDirection = direction;
    _flickGuides = flickGuides;
    // The delay starts when no preview update is pending. Changing the flick direction while one
    // is waiting therefore doesn't prolong the wait. The view keeps the flickGuides pointer and
    // reads it in later updates, so its GuideNum texts must stay valid.
    if (!std::exchange(_updateGuide, true))
        _guideShowDelay = GuideShowDuration;
}

void LegacyUIInputView::ShowGuide(std::size_t index, engine::Vector2 offset, std::string_view title, bool highlighted) {
    LegacyUIInputViewButton& guide = *_guides[index];
    guide.Place(_select->GetPosition() + offset, _select->GetSize());
    guide.SetTitle(title);
    guide.SetHighlighted(highlighted);
}

bool LegacyUIInputView::UpdateGuide() {
    const auto hideFrom = [this](std::size_t first) {
        for (std::size_t i = first; i < _guides.size(); ++i)
            _guides[i]->GetObject().SetActive(false);
    };
    if (!_inputGuideEnabled || !_select) {
        hideFrom(0);
        return true;
    }
    // The first guide shows whether a preview is already open. If it is, the preview moves to
    // another key at once; otherwise it waits for the delay.
    if (!_guides[0]->IsActive() && _guideShowDelay > 0)
        return false;
    if (_flickGuides) {
        const engine::Vector2 size = _select->GetSize();
        // The order must match LegacyUIKeyboardFlickDirection, which selects the highlighted
        // guide. All are shifted by two key heights, so even the last one, at 2 - 1 = 1 height,
        // doesn't cover the pressed key.
        const engine::Vector2 directions[] = {{0, 0}, {-size.x, 0}, {0, size.y}, {size.x, 0}, {0, -size.y}};
        for (std::size_t i = 0; i < _guides.size(); ++i)
            ShowGuide(i, directions[i] + engine::Vector2{0, size.y * 2}, _flickGuides[i],
                      i == static_cast<std::size_t>(_flickDirection));
    } else if (_select->IsGuideEnabled()) {
        ShowGuide(0, {0, GuideOffsetPosition}, _select->GetTitle(), false);
        // An earlier flick preview may have left the other four guides visible.
        hideFrom(1);
    } else {
        hideFrom(0);
    }
    return true;
}

void LegacyUIInputView::OnPointerDown(engine::PointerEvent& event) {
    LegacyUIControl::OnPointerDown(event);
    GetKeyboard().ProcessDownEvent(event);
}
void LegacyUIInputView::OnPointerUp(engine::PointerEvent& event) { GetKeyboard().ProcessUpEvent(event); }
void LegacyUIInputView::OnDrag(engine::PointerEvent& event) { GetKeyboard().ProcessMoveEvent(event); }

void LegacyUIInputView::OnFocusChange(engine::Component& /*element*/, bool hasFocus) {
    // Focus alone isn't enough: a hidden view keeps its listener closed.
    _listener.SetOpen(_show && hasFocus, &GetObject());
    if (!hasFocus)
        GetKeyboard().ResetKeyboard();
}

} // namespace game
