/*
 * Turns touches and hardware keys into the same set of editing actions, and implements these
 * actions on the text layers of the input view. Typed text goes to the layer of the current state:
 * Input holds confirmed text, Edit a reading, and Conversion the chosen candidate plus the
 * unconverted rest. A touch becomes an entry of pressInfos in ProcessDownEvent, can repeat in
 * Update, and is removed before Decide runs its action. StartConversion fills conversionInfo,
 * which Conversion, Left and Right then change and Enter confirms clause by clause.
 */
#include "ui/textinput/keyboard/LegacyUIKeyboard.h"

#include "app/GlobalData.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "core/util/RectTransformExtension.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/Utf.h"
#include "platform/input/InputManager.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

using engine::KeyCode;
using KeyLook = LegacyUIInputViewButtonType;

// Used for hardware keys and touches alike: a held key acts at once, again after 0.3, and then at
// intervals of 0.1.
constexpr float firstRepeat = 0.3f, nextRepeat = 0.1f;
constexpr std::int32_t lineFeedKey = 10; // key code with the function of the return key

// The characters of a hardware keyboard. `keys` contains the character of each key on a US keyboard. If several keys
// are pressed in one frame, only the first one is handled.
struct HardwareLayout {
    // The three strings are parallel, so they must have equal lengths. In the second layout, the
    // key "[" types "@", or "`" with shift.
    std::u32string_view keys, texts, shiftTexts;
};
// Indexed by the keyboard layout type, so the order must match the values of that enum.
constexpr HardwareLayout hardwareLayouts[] = {
    {U"`1234567890-=qwertyuiop[]\\asdfghjkl;'zxcvbnm,./", U"`1234567890-=qwertyuiop[]\\asdfghjkl;'zxcvbnm,./",
     U"~!@#$%^&*()_+QWERTYUIOP{}|ASDFGHJKL:\"ZXCVBNM<>?"},
    {U"1234567890-=qwertyuiop[]asdfghjkl;'\\zxcvbnm,./", U"1234567890-^qwertyuiop@[asdfghjkl;:]zxcvbnm,./",
     U"!\"#$%&'()0=~QWERTYUIOP`{ASDFGHJKL+*}ZXCVBNM<>?"},
    {U"1234567890-'\\qwertyuiop`[asdfghjkl;=]zxcvbnm,./", U"1234567890-^\\qwertyuiop@[asdfghjkl;:]zxcvbnm,./",
     U"!\"#$%&'()0=~|QWERTYUIOP`{ASDFGHJKL+*}ZXCVBNM<>?"},
};

bool IsShiftHeld() {
    return InputManager::GetKeyHold(KeyCode::LeftShift) || InputManager::GetKeyHold(KeyCode::RightShift);
}

} // namespace

// The codes are read from the button's current tag, not stored at the time of the press. If a
// button gets another tag while it is held, the press takes on the new meaning.
std::int32_t LegacyUIKeyboard::PressInfo::GetFirstCode() const { return firstObject->GetViewTag(); }
std::int32_t LegacyUIKeyboard::PressInfo::GetCurrentCode() const { return currentObject->GetViewTag(); }

void LegacyUIKeyboard::Update(float deltaTime) {
    // Hardware keys wait while a finger is on a key, so the two sources can't change the text in
    // the same update.
    if (pressInfos.empty() && inputView.HasFocus())
        UpdateHardwareKeys(deltaTime);
    // The loop holds references into pressInfos, so the actions that UpdatePress runs must not add
    // or remove presses.
    for (PressInfo& press : pressInfos)
        UpdatePress(deltaTime, press);
    // Presses that begin between two updates share one sound, because they set the same field and
    // it is cleared here.
    if (playSEId != 0)
        SoundManager::PlaySE(std::exchange(playSEId, 0));
}

void LegacyUIKeyboard::Change() {
    // Confirms unfinished text before the keyboard changes.
    StartInput();
    ResetKeyboard();
}
void LegacyUIKeyboard::ChangeInput(LegacyUIKeyboardInputType /*nextType*/) { Change(); }
void LegacyUIKeyboard::ResetKeyboard() {
    // When a finger that was down is lifted later, FindPress finds no entry and the event is
    // ignored.
    pressInfos.clear();
    inputView.SetSelectButton(nullptr);
}

// Handling the hardware keyboard

void LegacyUIKeyboard::UpdateHardwareKeys(float deltaTime) {
    // Starts handling a key if it went down and isn't already the held one. A new key replaces the
    // held key, so the older one stops repeating even if it stays down.
    const auto begin = [&](KeyCode key, std::u32string text, std::u32string shiftText) {
        if (!InputManager::GetKeyDown(key) || _heldKey.key == static_cast<std::int32_t>(key))
            return false;
        _heldKey = {static_cast<std::int32_t>(key), std::move(text), std::move(shiftText)};
        _keyRepTime = firstRepeat;
        ActHardwareKey();
        return true;
    };
    const HardwareLayout& layout = hardwareLayouts[static_cast<std::size_t>(inputView.GetKeyboardLayoutType())];
    for (std::size_t i = 0; i < layout.keys.size(); ++i)
        if (begin(static_cast<KeyCode>(layout.keys[i]), {layout.texts[i]}, {layout.shiftTexts[i]}))
            return;
    for (const KeyCode key : {KeyCode::Space, KeyCode::Backspace, static_cast<KeyCode>(lineFeedKey), KeyCode::Return,
                              KeyCode::LeftArrow, KeyCode::RightArrow})
        if (begin(key, {}, {}))
            return;
    if (_heldKey.key == 0)
        return;
    if (!InputManager::GetKeyHold(static_cast<KeyCode>(_heldKey.key))) {
        _heldKey = {};
    } else if ((_keyRepTime -= deltaTime) <= 0) {
        // Set anew rather than added to the rest, so a long frame causes one repeat and not
        // several.
        _keyRepTime = nextRepeat;
        ActHardwareKey();
    }
}

void LegacyUIKeyboard::ActHardwareKey() {
    switch (_heldKey.key) {
        case lineFeedKey:
        case static_cast<std::int32_t>(KeyCode::Return):
            return Enter();
        case static_cast<std::int32_t>(KeyCode::LeftArrow):
            return Left();
        case static_cast<std::int32_t>(KeyCode::RightArrow):
            return Right();
        case static_cast<std::int32_t>(KeyCode::Backspace):
            return DeleteBackward();
        case static_cast<std::int32_t>(KeyCode::Space):
            // With shift, space selects the next input type. In a Japanese reading it converts, or
            // does nothing if the conversion button is disabled. Otherwise, it types a space.
            if (IsShiftHeld())
                NextInput();
            else if (IsInput() || !IsJapaneseInput())
                Space();
            else if (inputView.IsConversionButtonEnabled())
                Conversion(false);
            return;
        default:
            // AddText ignores text during a conversion, so the shown candidate is confirmed first.
            if (IsConversion())
                StartInput();
            // Shift is checked at each repeat, so pressing it while a key is held changes the
            // characters that follow.
            return AddText(IsShiftHeld() ? _heldKey.shiftText : _heldKey.text);
    }
}

// Handling touches

LegacyUIInputViewButton* LegacyUIKeyboard::GetNearButton(const engine::PointerEvent& event) const {
    // Returns the first active button that contains the point, in index order. A point in the gap
    // between keys gives null, not the closest key.
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        if (button.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                     *button.GetRectTransform(), event.position, event.pressHit.camera.Get()))
            return &button;
    }
    return nullptr;
}

// The result points into pressInfos, so it is valid only until a press is added or removed.
LegacyUIKeyboard::PressInfo* LegacyUIKeyboard::FindPress(std::int32_t pointerId) {
    const auto found = std::ranges::find(pressInfos, pointerId, &PressInfo::pointerId);
    return found != pressInfos.end() ? &*found : nullptr;
}

// Checks just the oldest press. Decide runs after its own press was removed, so there this tells
// whether another finger holds shift.
bool LegacyUIKeyboard::IsPressShift() const {
    return !pressInfos.empty() && pressInfos.front().GetCurrentCode() == KeyShift;
}

void LegacyUIKeyboard::ProcessDownEvent(const engine::PointerEvent& event) {
    LegacyUIInputViewButton* const button = GetNearButton(event);
    if (!button)
        return;
    if (IsPressShift()) { // the shift key is held while the player presses other keys
        const std::int32_t code = button->GetViewTag();
        // These keys would change the mode or end the input in the middle of a shifted press.
        if (code == KeyShift || code == KeyReturn || code == KeyChangeInput || code == KeyChangeKeyboard)
            return;
        // At most one other press is kept beside shift. The earlier one is finished first, so
        // characters come out in the order in which they were pressed.
        if (pressInfos.size() > 1)
            FinishPress(1);
    } else if (!pressInfos.empty()) {
        // A held special key, such as backspace, blocks new presses until it is released.
        if (pressInfos.front().GetCurrentCode() >= SpecialKeyStart)
            return;
        FinishPress(0); // pressing another key finishes the previous press
    }
    pressInfos.push_back({.pointerId = event.id, .firstObject = button, .currentObject = button});
    // Gets the stored entry, not a copy, and runs before SetSelectButton reads the flick fields of
    // the press.
    OnPointerDown(pressInfos.back());
    SetSelectButton(&pressInfos.back());
    playSEId = SoundConstant::SE_UI_SCREEN_SLIDERMOVE;
}

void LegacyUIKeyboard::FinishPress(std::size_t index) {
    // Copied and removed before Decide, because the action can clear pressInfos, as ResetKeyboard
    // does.
    const PressInfo press = pressInfos[index];
    pressInfos.erase(pressInfos.begin() + static_cast<std::ptrdiff_t>(index));
    Decide(press);
}

void LegacyUIKeyboard::ProcessUpEvent(const engine::PointerEvent& event) {
    PressInfo* const found = FindPress(event.id);
    if (!found)
        return;
    // The finger may have moved since the last move event, so the direction is updated before the
    // press is copied.
    if (found->flickGuides)
        UpdateFlick(*found, event);
    const PressInfo press = *found;
    pressInfos.erase(pressInfos.begin() + (found - pressInfos.data()));
    // If shift is still held by another finger, its key becomes the selected one again.
    SetSelectButton(pressInfos.empty() ? nullptr : &pressInfos.back());
    Decide(press);
}

void LegacyUIKeyboard::ProcessMoveEvent(const engine::PointerEvent& event) {
    PressInfo* const press = FindPress(event.id);
    if (!press)
        return;
    // A key with flick guides keeps its press wherever the finger goes. On other keys, the finger
    // can slide to a neighbour, and the key under it at release counts. Between keys, the last one
    // stays current.
    if (press->flickGuides) {
        UpdateFlick(*press, event);
    } else {
        LegacyUIInputViewButton* const button = GetNearButton(event);
        if (!button)
            return;
        if (button != press->currentObject) {
            press->currentObject = button;
            // Hold times count from the arrival on this button, so time spent on another key can't
            // trigger caps lock or a reverse conversion.
            press->currentRepTime = press->currentTotalTime = 0;
        }
    }
    SetSelectButton(press);
}

void LegacyUIKeyboard::UpdateFlick(PressInfo& press, const engine::PointerEvent& event) {
    const engine::Vector2 way = event.position - event.pressPosition;
    // Compares squared lengths, which needs no square root.
    if (way.x * way.x + way.y * way.y < FlickLength * FlickLength) {
        press.flickDirection = Flick::Center;
        return;
    }
    // Stays false even if the finger returns to the centre.
    press.toggleable = false;
    // Exact diagonals count as the next direction anticlockwise.
    if (way.y >= way.x && way.y > -way.x)
        press.flickDirection = Flick::Up;
    else if (way.y >= -way.x && way.y < way.x)
        press.flickDirection = Flick::Right;
    else
        press.flickDirection = way.y <= way.x ? Flick::Down : Flick::Left;
}

void LegacyUIKeyboard::SetSelectButton(const PressInfo* press) {
    if (press)
        inputView.SetSelectButton(press->currentObject, press->flickDirection, press->flickGuides);
    else
        inputView.SetSelectButton(nullptr);
}

// Handles a held key. Only the conversion key, the arrows and backspace have an effect before they are released.
void LegacyUIKeyboard::UpdatePress(float deltaTime, PressInfo& press) {
    // The first update of a press acts immediately and starts the longer delay; later ones act
    // when the timer runs out.
    bool acts = true;
    if (std::exchange(press.down, false)) {
        press.currentRepTime = firstRepeat;
    } else {
        press.currentRepTime -= deltaTime;
        acts = press.currentRepTime <= 0;
        if (acts)
            press.currentRepTime = nextRepeat;
    }
    const float before = press.currentTotalTime;
    press.currentTotalTime += deltaTime;
    // After sliding to another key, nothing repeats. Decide performs the action once at release.
    if (press.currentObject != press.firstObject)
        return;
    const std::int32_t code = press.GetCurrentCode();
    if (code == KeyConversion) {
        // True just in the update in which the total passes the limit, so a long press converts
        // backwards once. With shift held, Decide does this at release instead.
        if (before < ReverseConversionPressTime && press.currentTotalTime >= ReverseConversionPressTime &&
            !IsPressShift())
            Conversion(true);
    } else if (acts && code == KeyLeft) {
        Left();
    } else if (acts && code == KeyRight) {
        Right();
    } else if (acts && code == KeyBackspace) {
        DeleteBackward();
    }
}

void LegacyUIKeyboard::OnPointerDown(PressInfo& press) {
    if (press.GetCurrentCode() == KeyShift)
        OnShift(press);
}

void LegacyUIKeyboard::Decide(const PressInfo& press) {
    const std::int32_t code = press.GetCurrentCode();
    // If the press began on this key, UpdatePress has already handled the arrows and backspace while they were held.
    const bool heldThere = press.currentObject == press.firstObject;
    switch (code) {
        case KeyShift:
            return OnShift(press);
        case KeyLeft:
            return heldThere ? void() : Left();
        case KeyRight:
            return heldThere ? void() : Right();
        case KeyBackspace:
            return heldThere ? void() : DeleteBackward();
        case KeyReturn:
            return Enter();
        case KeySpace:
            return Space();
        case KeyConversion:
            // Without shift, a short press selects the next candidate. A longer one is left out,
            // because UpdatePress handles long presses.
            if (IsPressShift())
                Conversion(true);
            else if (press.currentTotalTime < ReverseConversionPressTime)
                Conversion(false);
            return;
        case KeyChangeInput:
            return NextInput();
        case KeyChangeKeyboard:
            return inputView.NextKeyboard();
        default:
            return OnDefault(press);
    }
}

void LegacyUIKeyboard::OnDefault(const PressInfo& /*press*/) {
    // Shift stays on with caps lock, or while another finger holds the shift key.
    if (inputView.IsShiftMode() && !inputView.IsCapsLockEnabled() && !IsPressShift())
        inputView.SetShiftMode(false); // disable shift after one character
    // Typing during a conversion confirms the shown candidate and the unconverted rest.
    if (IsConversion())
        StartInput();
}

// Pressing toggles shift and ends caps lock; releasing after a long hold turns caps lock on, if
// the player's settings allow it.
void LegacyUIKeyboard::OnShift(const PressInfo& press) {
    if (press.down) {
        inputView.SetShiftMode(!inputView.IsShiftMode());
        inputView.SetCapsLockEnabled(false);
    } else if (press.currentTotalTime >= CapsLockHoldTime && GlobalData::saveData->configData.IsCapsLockEnabled()) {
        inputView.SetCapsLockEnabled(true);
        // Needed because the press has toggled shift: if it was on before, it is off by now.
        inputView.SetShiftMode(true);
    }
}

// Entering and deleting text

void LegacyUIKeyboard::AddText(std::u32string_view text) {
    if (!IsConversion())
        inputView.AddText(inputView.GetState(), text);
}

// Confirms the text of the current state by appending it to the Input layer. To discard that text
// instead, callers clear its layer first, as DeleteBackward does.
void LegacyUIKeyboard::StartInput() {
    if (IsInput())
        return;
    // Read before SetState, since the state selects the layer.
    const std::u32string text = inputView.GetLayer(inputView.GetState()).text;
    inputView.SetState(State::Input);
    inputView.AddText(State::Input, text);
    // Enter collects clauses here for learning, and the collection ends with the reading.
    conversionInfo.completeShortcut.clear();
    conversionInfo.completePhrase.clear();
}

void LegacyUIKeyboard::StartEdit() {
    // Coming from Input, a new reading begins and the old one is removed. Coming from Conversion,
    // the layer is kept, because Enter has just put the rest of the reading there.
    if (IsInput())
        inputView.ClearText(State::Edit);
    inputView.SetState(State::Edit);
}

void LegacyUIKeyboard::DeleteBackward() {
    if (IsConversion()) { // remove the whole reading that is being converted
        inputView.ClearText(State::Conversion);
        return StartInput();
    }
    inputView.RemoveText(inputView.GetState(), 1);
    // Without a reading there is nothing to convert, so the state must not stay Edit.
    if (IsEdit() && GetReading().empty())
        StartInput();
}

void LegacyUIKeyboard::Left() {
    if (!IsConversion())
        inputView.MoveCaret(inputView.GetState(), -1);
    else if (conversionInfo.clause.size() > 1)
        StartConversion(conversionInfo.clause.size() - 1);
}

void LegacyUIKeyboard::Right() {
    if (!IsConversion())
        inputView.MoveCaret(inputView.GetState(), 1);
    else if (!conversionInfo.rest.empty())
        StartConversion(conversionInfo.clause.size() + 1);
}

void LegacyUIKeyboard::Space() {
    // Confirms any reading or candidate first, so the space comes after it.
    StartInput();
    inputView.AddText(State::Input, U" ");
}

void LegacyUIKeyboard::Enter() {
    // With no reading open, the return key belongs to the text field.
    if (IsInput()) {
        const LegacyUITextField* const field = inputView.GetTextField();
        if (field && field->shouldReturn)
            field->shouldReturn();
        return;
    }
    LerningDictionary& learned = *GlobalData::lerningDictionary;
    if (IsEdit()) {
        // The reading was accepted as typed, so it is learned as its own phrase.
        const std::string reading = engine::ToUtf8(GetReading());
        learned.Add(reading, reading);
        return StartInput();
    }
    ConversionInfo& conversion = conversionInfo;
    const std::string phrase = conversion.phrases[conversion.phraseIndex];
    learned.Add(engine::ToUtf8(conversion.clause), phrase);
    conversion.completeShortcut += conversion.clause;
    conversion.completePhrase += phrase;
    // True from the second clause on. After clauses of two and three characters, 5 > 3, so the
    // whole reading of five is learned with the joined phrase as well.
    if (conversion.completeShortcut.size() > conversion.clause.size())
        learned.Add(engine::ToUtf8(conversion.completeShortcut), conversion.completePhrase);
    inputView.AddText(State::Input, engine::ToUtf32(phrase));
    if (conversion.rest.empty()) {
        // The phrase is already in the Input layer. Without clearing, StartInput would append it a
        // second time.
        inputView.ClearText(State::Conversion);
        return StartInput();
    }
    // The unconverted part becomes the new reading, so the player can go on with the next clause.
    const std::u32string rest = GetReading().substr(conversion.clause.size());
    inputView.ClearText(State::Edit);
    inputView.AddText(State::Edit, rest);
    StartEdit();
}

// Converting readings to kanji

void LegacyUIKeyboard::AddPhrase(std::string phrase, std::vector<std::string>& phrases) {
    // Keeps the first occurrence, so the order in which sources are added is the order of the
    // candidates.
    if (!phrase.empty() && std::ranges::find(phrases, phrase) == phrases.end())
        phrases.push_back(std::move(phrase));
}

void LegacyUIKeyboard::AddPhrases(const std::u32string& reading, std::vector<std::string>& phrases) {
    const std::string text = engine::ToUtf8(reading);
    // Learned phrases come first and therefore rank above those of the dictionary.
    for (std::string& phrase : GlobalData::lerningDictionary->GetPhraseList(text))
        AddPhrase(std::move(phrase), phrases);
    for (std::string& phrase : GlobalData::japaneseDictionary->GetPhraseList(text))
        AddPhrase(std::move(phrase), phrases);
}

void LegacyUIKeyboard::AddPhraseList(const std::u32string& editText, std::size_t clauseLength,
                                     ConversionInfo& conversion) {
    // A given length is used even if no phrase matches it.
    if (clauseLength > 0) {
        conversion.clause = editText.substr(0, clauseLength);
        return AddPhrases(conversion.clause, conversion.phrases);
    }
    // Otherwise, takes the longest beginning of the reading that has a phrase. If four characters
    // have none but the first three do, the clause is three long and one character is left as the
    // rest.
    for (std::size_t length = editText.size(); length > 0; --length) {
        conversion.clause = editText.substr(0, length);
        AddPhrases(conversion.clause, conversion.phrases);
        if (!conversion.phrases.empty())
            return;
    }
    // The loop has cut the clause down to one character, so it is set back to the whole reading.
    conversion.clause = editText;
}

// A length of 0 lets AddPhraseList choose the clause. The reading must not be empty.
void LegacyUIKeyboard::StartConversion(std::size_t clauseLength) {
    inputView.SetState(State::Conversion);
    conversionInfo.phrases.clear();
    conversionInfo.phraseIndex = 0;
    AddPhraseList(GetReading(), clauseLength, conversionInfo);
    // Offers the clause as typed, too. This also ensures that there is at least one candidate, so
    // index 0 is valid.
    AddPhrase(engine::ToUtf8(conversionInfo.clause), conversionInfo.phrases);
    conversionInfo.rest = GetReading().substr(conversionInfo.clause.size());
    UpdateConversionClause();
}

void LegacyUIKeyboard::UpdateConversionClause() {
    inputView.ClearText(State::Conversion);
    inputView.AddText(State::Conversion, engine::ToUtf32(conversionInfo.phrases[conversionInfo.phraseIndex]));
    // Read between the two AddText calls, so that the marked clause covers the candidate and not
    // the rest.
    inputView.SetConversionClause(inputView.GetLayer(State::Conversion).position);
    inputView.AddText(State::Conversion, conversionInfo.rest);
}

// Selects the next candidate. After the last one, shortens the clause. After the shortest clause, begins again with the
// whole reading.
void LegacyUIKeyboard::Conversion(bool reverse) {
    if (IsInput())
        return;
    // The first step is the same in both directions: it opens the first candidate.
    if (IsEdit())
        return StartConversion(0);
    const std::size_t length = conversionInfo.clause.size(), whole = GetReading().size();
    if (!reverse) {
        // With a reading of three characters, the clause lengths follow as 3, 2, 1 and then 3
        // again.
        if (++conversionInfo.phraseIndex == conversionInfo.phrases.size())
            return StartConversion(length > 1 ? length - 1 : whole);
    } else if (conversionInfo.phraseIndex > 0) {
        --conversionInfo.phraseIndex;
    } else {
        // Mirrors the forward order: one character longer, or from the whole reading to a single
        // character, beginning with the last candidate.
        StartConversion(length < whole ? length + 1 : 1);
        conversionInfo.phraseIndex = conversionInfo.phrases.size() - 1;
    }
    // Also needed after StartConversion, which displayed candidate 0 before the index was changed.
    UpdateConversionClause();
}

// Appearance of the keys

void LegacyUIKeyboard::SetKeyLook(LegacyUIInputViewButton& button, std::int32_t code) const {
    const Message& message = GlobalData::messageResource->commonMessage;
    const LegacyUIReturnKeyType returnType = inputView.GetReturnKeyType();
    // Special keys without a message get an empty title, which removes the one from an earlier
    // layout. Character keys keep theirs, and callers set it themselves.
    const auto set = [&](KeyLook look, std::int32_t title = 0) {
        button.SetButtonType(look);
        if (code >= SpecialKeyStart)
            button.SetTitle(title ? message.GetMessage(title) : "");
    };
    button.SetViewTag(code);
    switch (code) {
        case KeyShift:
            return set(KeyLook::Shift1);
        case KeyLeft:
            return set(KeyLook::Left);
        case KeyRight:
            return set(KeyLook::Right);
        case KeyBackspace:
            return set(KeyLook::Backspace);
        case KeyReturn:
            if (returnType == LegacyUIReturnKeyType::Send)
                return set(KeyLook::Send, CommonMsgNo::COMMON_MSG_KEYBOARD_SEND);
            return set(returnType == LegacyUIReturnKeyType::Done ? KeyLook::Return : KeyLook::Special,
                       CommonMsgNo::COMMON_MSG_KEYBOARD_RETURN);
        case KeySpace:
            return set(KeyLook::Space);
        case KeyConversion:
            return set(KeyLook::Conversion, CommonMsgNo::COMMON_MSG_KEYBOARD_CONVERSION);
        case KeyChangeKeyboard:
            return set(KeyLook::Keyboard);
        default:
            return set(code < SpecialKeyStart ? KeyLook::Normal : KeyLook::Special);
    }
}

bool LegacyUIKeyboard::IsJapaneseInput() const {
    const LegacyUIKeyboardInputType type = inputView.GetKeyboardInputType();
    return type == LegacyUIKeyboardInputType::Default || type == LegacyUIKeyboardInputType::Katakana;
}

// Updates the keys that depend on shift, state or text, without placing the buttons again. Call it
// after changing any of these.
void LegacyUIKeyboard::UpdateEditKeyboard() {
    const LegacyUIKeyboardInputType type = inputView.GetKeyboardInputType();
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        const std::int32_t code = button.GetViewTag();
        if (code == KeyShift) {
            button.SetButtonType(type == LegacyUIKeyboardInputType::NumbersAndPunctuation ? KeyLook::Shift1
                                 : inputView.IsCapsLockEnabled()                          ? KeyLook::Shift3
                                 : inputView.IsShiftMode()                                ? KeyLook::Shift2
                                                                                          : KeyLook::Shift1);
        } else if (code == KeySpace || code == KeyConversion) {
            const bool converts = IsJapaneseInput() && !IsInput() && inputView.IsConversionButtonEnabled();
            // One button serves as both keys. Its tag changes with its look, so Decide runs the
            // matching action, and either tag is found again in the next call.
            SetKeyLook(button, converts ? KeyConversion : KeySpace);
        } else if (code == KeyReturn && inputView.GetReturnKeyType() == LegacyUIReturnKeyType::Send) {
            // Restores the send look first, in case an earlier call replaced it.
            SetKeyLook(button, code);
            // If there is no text to send, use the icon of a return key.
            if (!IsInput() || inputView.GetLayer(State::Input).text.empty()) {
                button.SetButtonType(KeyLook::Return);
                button.SetTitle(
                    GlobalData::messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_KEYBOARD_RETURN));
            }
        }
    }
}

} // namespace game
