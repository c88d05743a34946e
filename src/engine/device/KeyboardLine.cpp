/*
 * Draws an input line with a camera and canvas of its own and edits its text from the typed
 * characters. The owner polls GetKeyboardStatus, which drives everything: it passes new input to
 * ReadKeys, which applies each character through Edit and then has ShowText redraw and scroll the
 * line. The text is kept as UTF-32, so that the caret counts whole code points, and is converted
 * to UTF-8 at the interface. The caret stays between 0 and the text's size, as the string
 * operations require.
 */
#include "engine/device/KeyboardLine.h"

#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextDirections.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

constexpr std::int32_t kKeyboardLayer = 31;
// In canvas units, which CreateTopCanvas scales to the screen.
constexpr float kLineHeight = 64, kLineMargin = 24;

// Anchors the lower edge to the parent's bottom. Where the anchors are apart, sizeDelta is added
// to the parent's size; where they coincide, it is the size itself.
RectTransform& CreateStretched(std::string_view name, Transform& parent, Vector2 anchorMax, Vector2 sizeDelta) {
    SceneObject& object = SceneObject::Create(name, &parent);
    object.SetLayer(kKeyboardLayer);
    auto& rect = object.MakeTransform<RectTransform>();
    rect.SetAnchors({0, 0}, anchorMax);
    rect.SetPivot({0.5f, 0});
    rect.SetAnchoredPosition({0, 0});
    rect.SetSizeDelta(sizeDelta);
    return rect;
}

Canvas& CreateTopCanvas(SceneObject& root) {
    auto& camera = root.AddComponent<Camera>();
    camera.depth = 1000;
    // Clearing only the depth keeps the game's picture visible around the line.
    camera.clear = CameraClear::Depth;
    // The camera sees this layer alone, so an object of the line that isn't put on it would stay
    // invisible.
    camera.cullingMask = 1u << kKeyboardLayer;
    camera.orthographic = true;
    SceneObject& object = SceneObject::Create("Canvas", &root.GetTransform());
    object.SetLayer(kKeyboardLayer);
    object.MakeTransform<RectTransform>();
    auto& canvas = object.AddComponent<Canvas>();
    canvas.mode = CanvasMode::Camera;
    canvas.camera = &camera;
    // Relative to a shorter side of 720 pixels: at 1920 x 1080 the factor is 1.5, and the line of
    // 64 units is 96 pixels high.
    canvas.SetScaleFactor(static_cast<float>(std::min(Screen::GetWidth(), Screen::GetHeight())) / 720);
    return canvas;
}

} // namespace

// Ignore the keys of this frame, as they opened the keyboard.
KeyboardLine::KeyboardLine(std::function<bool(const std::string& text)> isAllowed)
    : _isAllowed(std::move(isAllowed)), _frame(Time::GetFrameCount()) {
    SceneObject& root = SceneObject::Create("Keyboard");
    root.KeepAcrossScenes();
    _root = &root;
    RectTransform& bar = CreateStretched("Line", CreateTopCanvas(root).GetRectTransform(), {1, 0}, {0, kLineHeight});
    bar.GetObject().AddComponent<Image>().SetColor({0.08f, 0.08f, 0.1f, 0.92f});

    // The negative width leaves a margin of 24 on both sides: a bar of 1280 units has 1232 for
    // text.
    _line = &CreateStretched("Text", bar, {1, 1}, {-2 * kLineMargin, 0}).GetObject().AddComponent<Text>();
    TextSettings settings = _line->GetSettings();
    settings.font = Font::GetDefault();
    settings.fontSize = 30;
    // Typed markup has to appear as it was entered.
    settings.richText = false;
    settings.anchor = TextAnchor::MiddleLeft;
    // Without wrapping, a long text stays on one line, and ShowText can scroll it sideways.
    settings.horizontal = HorizontalWrap::Overflow;
    _line->SetSettings(settings);
    ShowText();
    Input::SetWriting(true);
}

KeyboardLine::~KeyboardLine() {
    // Undoes the constructor's call. The line closes with its object, whatever the status is by
    // then.
    Input::SetWriting(false);
    if (_root)
        _root->Destroy();
}

std::string KeyboardLine::GetText() { return ToUtf8(_text); }

void KeyboardLine::SetText(const std::string& text) {
    // Not checked with _isAllowed, which applies to what the player types.
    _text = ToUtf32(text);
    _caret = _text.size();
    ShowText();
}

// Scrolls a text that is too long for the line, so that the caret is in the middle where possible.
void KeyboardLine::ShowText() {
    const auto measure = [this](const std::u32string& text) {
        _line->SetText(ToUtf8(text));
        return _line->GetPreferredWidth();
    };
    // The bar that marks the caret exists only in the displayed text and never gets into _text.
    const std::u32string start = _text.substr(0, _caret) + U'|';
    // Measuring also sets the displayed text, so the complete text must be measured last to remain
    // on screen.
    const float startWidth = measure(start), width = measure(start + _text.substr(_caret));
    // The added bar makes the index valid even if the text is empty.
    const bool isRightToLeft = TextDirections(_text + U'|').IsRightToLeft(_text.size());
    const float caret = isRightToLeft ? width - startWidth : startWidth; // from the left end of the text
    RectTransform& rect = _line->GetRectTransform();
    const float room = rect.GetRect().width;
    // With 600 of room, a width of 1000 and the caret at 900, the text would move by 600 but is
    // held at 400, where its end meets the edge. A text that fits doesn't move.
    rect.SetAnchoredPosition({-std::clamp(caret - room / 2, 0.f, std::max(width - room, 0.f)), 0});
}

KeyboardStatus KeyboardLine::GetKeyboardStatus() {
    // Handles a frame's input once, however often this is called in it. After the end of typing,
    // the status no longer changes.
    if (_status == KeyboardStatus::Typing && std::exchange(_frame, Time::GetFrameCount()) != Time::GetFrameCount())
        ReadKeys();
    return _status;
}

void KeyboardLine::ReadKeys() {
    bool isFull = false; // a pasted text is cut where it gets too long, even if later characters are narrower
    for (const char32_t character : ToUtf32(Input::GetTypedText())) {
        // Drops whatever follows in the same input: pasting "ab\ncd" enters "ab" and confirms.
        if (character == '\n') {
            _status = KeyboardStatus::Done;
            break;
        }
        // Editing keys still work when the text is full and clear isFull, since after a backspace
        // the next character may fit.
        const bool isKey = character < ' ' || character == '\x7F';
        if (isKey || !isFull)
            isFull = !Edit(character);
    }
    // Checked after the characters, so that cancelling wins over a Return in the same frame. The
    // text stays as edited.
    if (Input::IsKeyDown(KeyCode::Escape) || Input::IsKeyDown(GetJoystickKey(1, 0)))
        _status = KeyboardStatus::Cancelled;
    if (!Input::GetTypedText().empty())
        ShowText();
}

// Returns false if the text would get too long. Input::GetTypedText lists the characters that stand for keys.
bool KeyboardLine::Edit(char32_t character) {
    switch (character) {
        case '\x01':
            _caret = 0;
            break;
        case '\x04':
            _caret = _text.size();
            break;
        case '\x1C':
            // The comparison yields 1 or 0, which stops the caret at 0 instead of letting the
            // unsigned value wrap around.
            _caret -= _caret > 0;
            break;
        case '\x1D':
            _caret += _caret < _text.size();
            break;
        case '\b':
            if (_caret > 0)
                _text.erase(--_caret, 1);
            break;
        case '\x7F':
            _text.erase(_caret, 1); // nothing at the end
            break;
        default:
            // Inserted first, because the check needs the whole resulting text. If "abc" with the
            // caret at 2 becomes "abxc" and is refused, the erasure restores both text and caret.
            _text.insert(_caret++, 1, character);
            if (_isAllowed && !_isAllowed(ToUtf8(_text))) {
                _text.erase(--_caret, 1);
                return false;
            }
    }
    return true;
}

} // namespace engine
