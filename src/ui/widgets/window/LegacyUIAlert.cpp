/*
 * Draws an alert box from parts of one sprite, and turns pointer and key input into the callback
 * of a button. Both kinds of input set _selectButtonIndex, which BuildMesh uses to highlight a
 * button, and end in Decide, which runs the callback of the selected one. Mesh, captions and hit
 * test all take the button borders from GetEdge. A button and its caption have the same index in
 * _actions and _texts.
 */
#include "ui/widgets/window/LegacyUIAlert.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "core/util/RectTransformExtension.h"
#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

// Lengths in the box, which is drawn slightly larger than its sprite. The first constant of each pair is the length on
// screen. The second one, with UV in its name, is the corresponding length in the sprite.
constexpr float TopH = 42, TopUVH = 32; // the width of the upper corners has the same values
constexpr float CenterUVH = 20;
constexpr float BottomH = 100, BottomUVH = 76;
constexpr float BottomW = 52, BottomUVW = 40; // width of the lower corners
constexpr float BorderW = 4; // half the width of the border between two buttons, on screen and in the sprite
constexpr float ButtonTextOffset = 8;

} // namespace

void LegacyUIAlert::OnWake() {
    LegacyUIImage::OnWake();
    _title = GetTransform().GetChild(0).GetObject().GetComponent<CustomText>();
    _collider = GetObject().GetComponent<engine::BoxCollider2D>();
    _listener.AllowInTutorials();
}

void LegacyUIAlert::OnEnable() {
    LegacyUIImage::OnEnable();
    _listener.Open(&GetObject());
}
void LegacyUIAlert::OnDisable() {
    _listener.Close();
    LegacyUIImage::OnDisable();
}

void LegacyUIAlert::SetTitle(std::string_view title) {
    _title->SetFontSize(32);
    _title->SetText(title);
}

void LegacyUIAlert::AddAction(LegacyUIAlertAction action, engine::Color color) {
    // Captions outlive their buttons, so the title is copied only if all captions are in use.
    // After two buttons are removed, the next two reuse their captions.
    if (_texts.size() == _actions.size()) {
        engine::SceneObject& copy = engine::SceneObject::Instantiate(_title->GetObject(), &GetTransform());
        _texts.push_back(copy.GetComponent<CustomText>());
        _texts.back()->SetFontSize(46);
    }
    // Must precede push_back: the old count is the index of the new button, and action.title is
    // moved away below.
    CustomText& text = *_texts[_actions.size()];
    text.SetText(action.title);
    text.SetColor(color);
    _actions.push_back(std::move(action));
    MarkMeshChanged();
}

void LegacyUIAlert::RemoveActoinAll() {
    for (std::size_t i = 0; i < _actions.size(); ++i)
        _texts[i]->SetText("");
    _actions.clear();
    // The selection must not outlive the actions, because Decide uses it as an index.
    _selectButtonIndex = _pushButtonIndex = -1;
    MarkMeshChanged();
}

void LegacyUIAlert::SetSelectButtonIndex(std::int32_t index) {
    if (index == _selectButtonIndex)
        return;
    _selectButtonIndex = index;
    MarkMeshChanged();
}

// The collider's state also controls the keys, because OnUpdate checks it. Without a collider, the
// alert ignores keys.
void LegacyUIAlert::SetUserInteractionEnabled(bool enabled) {
    if (_collider)
        _collider->SetEnabled(enabled);
}
bool LegacyUIAlert::IsUserInteractionEnabled() const { return _collider && _collider->IsEnabled(); }

// Covers unused captions too. AddAction sets a caption's whole colour, including alpha, so call
// this after adding buttons.
void LegacyUIAlert::SetAlpha(float alpha) {
    const auto set = [alpha](engine::Graphic& graphic) {
        engine::Color color = graphic.GetColor();
        color.a = alpha;
        graphic.SetColor(color);
    };
    set(*this);
    set(*_title);
    for (const auto& text : _texts)
        set(*text);
}

float LegacyUIAlert::GetEdge(std::int32_t index) const {
    const float width = GetRectTransform().GetRect().width;
    if (index == 0 || index == GetCount())
        return index == 0 ? 0 : width;
    const auto count = static_cast<float>(GetCount());
    // All buttons get the same fill, but the outer ones also hold a corner: for width 600 and
    // three buttons, fill is (600 - 104 - 16) / 3 = 160, and the edges are 0, 216, 384 and 600.
    const float fill = (width - 2 * BottomW - 2 * BorderW * (count - 1)) / count;
    return BottomW - BorderW + static_cast<float>(index) * (fill + 2 * BorderW);
}

void LegacyUIAlert::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Sprite& sprite = GetOverrideSprite();
    if (!sprite)
        return;
    const engine::Rect rect = GetAdjustedRect(), uv = sprite.GetUV();
    const engine::Vector2 size{sprite.rect.width, sprite.rect.height}, texel{uv.width / size.x, uv.height / size.y};
    // A segment of the box along one axis: its ends on screen, from the left or lower edge of the box, and its ends in
    // the sprite.
    struct Span {
        float from, to, pixelFrom, pixelTo;
    };
    const auto add = [&](Span x, Span y) {
        mesh.AddQuad({rect.x + x.from, rect.y + y.from}, {rect.x + x.to, rect.y + y.to}, GetColor(),
                     {uv.x + x.pixelFrom * texel.x, uv.y + y.pixelFrom * texel.y},
                     {uv.x + x.pixelTo * texel.x, uv.y + y.pixelTo * texel.y});
    };

    const std::int32_t count = GetCount();
    const float bottom = count > 0 ? BottomH : TopH, top = rect.height - TopH, right = rect.width - TopH;
    const float body = size.y - TopUVH;
    for (const Span x : {Span{0, TopH, 0, TopUVH}, Span{TopH, right, TopUVH, size.x - TopUVH},
                         Span{right, rect.width, size.x - TopUVH, size.x}}) {
        add(x, {top, rect.height, body, size.y});
        // Without buttons, both ends in the sprite are equal, so a single line of it is stretched.
        add(x, {bottom, top, count > 0 ? body - CenterUVH : body, body});
        // The ends in the sprite are swapped, so the lower edge is the upper one, mirrored.
        if (count == 0)
            add(x, {0, bottom, size.y, body});
    }
    // This is 47: the left half of the border covers 43 to 47 in the sprite, the right half 47 to
    // 51.
    const float middle = BottomUVW + 2 * BorderW - 1; // centre of the border between two buttons in the sprite
    for (std::int32_t i = 0; i < count; ++i) {
        // The half pixel keeps texture filtering from mixing the two button rows at their common
        // edge.
        const Span y = i == _selectButtonIndex ? Span{0, bottom, 0, BottomUVH - 0.5f}
                                               : Span{0, bottom, BottomUVH + 0.5f, body - CenterUVH};
        const float from = GetEdge(i), to = GetEdge(i + 1);
        const bool isFirst = i == 0, isLast = i == count - 1;
        const float left = from + (isFirst ? BottomW : BorderW), end = to - (isLast ? BottomW : BorderW);
        // Start of the 4 pixels that are stretched across the button: right after the corner at
        // 40, or after the border at 51.
        const float fill = isFirst ? BottomUVW : middle + BorderW;
        add(isFirst ? Span{from, left, 0, BottomUVW} : Span{from, left, middle, middle + BorderW}, y);
        add({left, end, fill, fill + BorderW}, y);
        add(isLast ? Span{end, to, size.x - BottomUVW, size.x} : Span{end, to, middle - BorderW, middle}, y);
    }
}

void LegacyUIAlert::PlaceTexts() {
    const engine::Vector2 size = GetRectTransform().GetRect().Size();
    // Centres the title between the button row and the upper corners: the area from 100 to height
    // - 42 has its centre 29 above that of the box.
    _title->SetPosition(0, (BottomH - TopH) / 2);
    for (std::int32_t i = 0; i < GetCount(); ++i)
        _texts[static_cast<std::size_t>(i)]->SetPosition((GetEdge(i) + GetEdge(i + 1) - size.x) / 2,
                                                         (BottomH - size.y) / 2 + ButtonTextOffset);
}

// Places the texts on every update, because the edges depend on the current width and count.
// ReadKeys needs at least one action, as it divides by the count.
void LegacyUIAlert::OnUpdate() {
    PlaceTexts();
    if (IsUserInteractionEnabled() && !_actions.empty())
        ReadKeys();
}

void LegacyUIAlert::ReadKeys() {
    if (KeyConfig::BackKeyDown(_listener)) {
        // The back key selects the first button without running its callback. With three or more
        // buttons, it changes nothing.
        if (GetCount() <= 2)
            SetSelectButtonIndex(0);
        return;
    }
    if (KeyConfig::ActionDown(KeyActionType::MenuDecide, _listener)) {
        if (_selectButtonIndex < 0) // without a selection, the confirm key means yes, as in all dialogs
            SetSelectButtonIndex(GetCount() - 1);
        return Decide();
    }
    std::int32_t step = 0;
    if (KeyConfig::ActionDown(KeyActionType::MenuCursorMovementLeft, _listener))
        step = -1;
    else if (KeyConfig::ActionDown(KeyActionType::MenuCursorMovementRight, _listener))
        step = 1;
    else
        return;
    // Adding the count avoids a negative remainder: left from button 0 of 3 gives (0 - 1 + 3) % 3
    // = 2. Without a selection, both directions start at button 0.
    const std::int32_t next = _selectButtonIndex < 0 ? 0 : (_selectButtonIndex + step + GetCount()) % GetCount();
    if (next == _selectButtonIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    SetSelectButtonIndex(next);
}

void LegacyUIAlert::Decide() {
    _pushButtonIndex = -1;
    if (_selectButtonIndex < 0)
        return;
    const std::function<void()> callback = _actions[static_cast<std::size_t>(_selectButtonIndex)].callback;
    // Cleared before the callback, so that a selection made by the callback remains. No member is
    // used after the call.
    SetSelectButtonIndex(-1);
    if (callback)
        callback(); // this is a copy, because the callback can change _actions
}

std::int32_t LegacyUIAlert::FindButton(const engine::PointerEvent& event) const {
    engine::Vector2 point;
    if (!RectTransformExtension::ScreenPointToLocalPointInRectangle(GetRectTransform(), event.position,
                                                                    event.pressHit.camera.Get(), point))
        return -1;
    const engine::Rect rect = GetRectTransform().GetRect();
    // From here, the point is relative to the lower left corner, as GetEdge expects.
    point -= {rect.x, rect.y};
    if (point.y < 0 || point.y >= BottomH)
        return -1;
    for (std::int32_t i = 0; i < GetCount(); ++i)
        if (point.x >= GetEdge(i) && point.x < GetEdge(i + 1))
            return i;
    return -1;
}

// A press outside the buttons stores -1, so neither dragging nor entering can select one
// afterwards.
void LegacyUIAlert::OnPointerDown(engine::PointerEvent& event) {
    _pushButtonIndex = FindButton(event);
    SetSelectButtonIndex(_pushButtonIndex);
}

void LegacyUIAlert::OnPointerUp(engine::PointerEvent&) { Decide(); }

void LegacyUIAlert::OnDrag(engine::PointerEvent& event) {
    const std::int32_t button = FindButton(event);
    SetSelectButtonIndex(button == _pushButtonIndex ? button : -1);
}

void LegacyUIAlert::OnPointerEnter(engine::PointerEvent& event) {
    SetSelectButtonIndex(_pushButtonIndex >= 0 && FindButton(event) == _pushButtonIndex ? _pushButtonIndex : -1);
}

// Keeps _pushButtonIndex, so that returning to the pressed button selects it again.
void LegacyUIAlert::OnPointerExit(engine::PointerEvent&) { SetSelectButtonIndex(-1); }

} // namespace game
