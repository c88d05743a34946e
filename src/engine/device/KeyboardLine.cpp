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
constexpr float kLineHeight = 64, kLineMargin = 24;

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
    camera.clear = CameraClear::Depth;
    camera.cullingMask = 1u << kKeyboardLayer;
    camera.orthographic = true;
    SceneObject& object = SceneObject::Create("Canvas", &root.GetTransform());
    object.SetLayer(kKeyboardLayer);
    object.MakeTransform<RectTransform>();
    auto& canvas = object.AddComponent<Canvas>();
    canvas.mode = CanvasMode::Camera;
    canvas.camera = &camera;
    canvas.SetScaleFactor(static_cast<float>(std::min(Screen::GetWidth(), Screen::GetHeight())) / 720);
    return canvas;
}

void EraseLastCodePoint(std::string& text) {
    while (!text.empty() && (text.back() & 0xC0) == 0x80)
        text.pop_back();
    if (!text.empty())
        text.pop_back();
}

} // namespace

// Ignore the keys of this frame, as they opened the keyboard.
KeyboardLine::KeyboardLine() : _frame(Time::GetFrameCount()) {
    SceneObject& root = SceneObject::Create("Keyboard");
    root.KeepAcrossScenes();
    _root = &root;
    RectTransform& bar = CreateStretched("Line", CreateTopCanvas(root).GetRectTransform(), {1, 0}, {0, kLineHeight});
    bar.GetObject().AddComponent<Image>().SetColor({0.08f, 0.08f, 0.1f, 0.92f});

    _line = &CreateStretched("Text", bar, {1, 1}, {-2 * kLineMargin, 0}).GetObject().AddComponent<Text>();
    TextSettings settings = _line->GetSettings();
    settings.font = Font::GetDefault();
    settings.fontSize = 30;
    settings.richText = false;
    settings.horizontal = HorizontalWrap::Overflow;
    _line->SetSettings(settings);
    SetText("");
    Input::SetWriting(true);
}

KeyboardLine::~KeyboardLine() {
    Input::SetWriting(false);
    if (_root)
        _root->Destroy();
}

void KeyboardLine::SetText(const std::string& text) {
    _text = text;
    _line->SetText(text + "|");
    // Keep the caret visible in a long text. It is at the left end of right-to-left text.
    const std::u32string characters = ToUtf32(_line->GetText());
    const bool isRightToLeft = TextDirections(characters).IsRightToLeft(characters.size() - 1);
    const bool isLong = _line->GetPreferredWidth() > _line->GetRectTransform().GetRect().width;
    _line->SetAlignment(isLong && !isRightToLeft ? TextAnchor::MiddleRight : TextAnchor::MiddleLeft);
}

KeyboardStatus KeyboardLine::GetKeyboardStatus() {
    if (_status == KeyboardStatus::Typing && std::exchange(_frame, Time::GetFrameCount()) != Time::GetFrameCount())
        ReadKeys();
    return _status;
}

void KeyboardLine::ReadKeys() {
    const std::string& typed = Input::GetTypedText();
    std::string text = _text;
    for (std::size_t position = 0; position < typed.size() && _status == KeyboardStatus::Typing;) {
        const std::size_t begin = position;
        const char32_t character = NextCodePoint(typed, position);
        if (character == '\n')
            _status = KeyboardStatus::Done;
        else if (character == '\b')
            EraseLastCodePoint(text);
        else
            text.append(typed, begin, position - begin);
    }
    if (Input::IsKeyDown(KeyCode::Escape) || Input::IsKeyDown(GetJoystickKey(1, 0)))
        _status = KeyboardStatus::Cancelled;
    if (text != _text)
        SetText(text);
}

} // namespace engine
