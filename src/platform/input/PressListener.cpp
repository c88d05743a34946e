#include "platform/input/PressListener.h"

#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <vector>

namespace game {
namespace {

// Open listeners, in the order in which they were opened. The list is never destroyed, since listeners may still be
// open when the program ends.
auto& openListeners = *new std::vector<const PressListener*>;
std::int32_t takenFrame = -1;
const PressListener* taker = nullptr; // the listener that consumed this frame's press; may already be destroyed
float restEnd = 0;                    // unscaled time

constexpr std::int32_t sceneLayer = -1;

std::int32_t GetLayer(const engine::SceneObject* object) {
    for (const engine::Transform* at = object ? &object->GetTransform() : nullptr; at; at = at->GetParent())
        if (const auto* canvas = at->GetObject().GetComponent<engine::Canvas>())
            return canvas->GetSortingOrder();
    return sceneLayer;
}

bool IsResting() { return engine::Time::GetUnscaled() < restEnd; }

} // namespace

void PressListener::Open(const engine::SceneObject* place) {
    if (IsOpen())
        return;
    _layer = GetLayer(place);
    _openFrame = engine::Time::GetFrameCount();
    openListeners.push_back(this);
}

void PressListener::Close() {
    if (!IsOpen())
        return;
    if (Receives(Key::Back))
        Take();
    std::erase(openListeners, this);
    _openFrame = -1;
}

// Returns whether this listener is above `other`, which was opened earlier. A listener without a canvas (that of a
// scene or a busy indicator) isn't above a listener of the same kind with a canvas. A listener of the kind Back isn't
// above a dialog on a higher canvas.
bool PressListener::Covers(const PressListener& other) const {
    if (_kind == other._kind)
        return _layer != sceneLayer || other._layer == sceneLayer;
    if (_kind == Kind::Back)
        return other._kind == Kind::Cover && other._layer != sceneLayer && _layer >= other._layer;
    return _kind > other._kind;
}

const PressListener* PressListener::GetTop(bool canBeBack) {
    const PressListener* top = nullptr;
    for (const PressListener* const each : openListeners)
        if (each->_kind != Kind::Note && (canBeBack || each->_kind != Kind::Back) &&
            (!tutorialFilter || each->_isForTutorials) && (!top || each->Covers(*top)))
            top = each;
    return top;
}

bool PressListener::Receives(Key key) const {
    const std::int32_t frame = engine::Time::GetFrameCount();
    return IsOpen() && _openFrame != frame && (!IsResting() || _kind == Kind::Writing) &&
           GetTop(key == Key::Back || _kind == Kind::Back) == this && (takenFrame != frame || taker == this);
}

bool PressListener::Consumes(bool isPressed, Key key) const {
    if (!isPressed || !Receives(key))
        return false;
    Take();
    return true;
}

void PressListener::Take() const {
    takenFrame = engine::Time::GetFrameCount();
    taker = this;
}

std::size_t PressListener::GetOpenCount() { return openListeners.size(); }

void PressListener::Reset() {
    takenFrame = -1;
    restEnd = 0;
}

void PressListener::Rest(float seconds) { restEnd = std::max(restEnd, engine::Time::GetUnscaled() + seconds); }

bool PressListener::IsCovered() {
    return std::ranges::any_of(openListeners, [](const PressListener* each) {
        return each->_kind == Kind::Cover || each->_kind == Kind::Writing;
    });
}

bool PressListener::IsConsumed() { return takenFrame == engine::Time::GetFrameCount() || IsResting(); }

void PressListener::ConsumePress() {
    takenFrame = engine::Time::GetFrameCount();
    taker = nullptr;
}

bool PressListener::IsAllowedInTutorial(const engine::PointerEvent& event) {
    const std::int32_t layer = GetLayer(event.hit.object.Get());
    return std::ranges::any_of(openListeners, [layer](const PressListener* each) {
        return each->_isForTutorials && each->_kind != Kind::Back && each->_layer == layer;
    });
}

// Returns whether a press can become a drag. During a tutorial, that is only possible on the canvases of listeners with
// AllowInTutorials. The widget that the tutorial highlights can only be tapped.
bool PressListener::AcceptsDrag(const engine::PointerEvent& event) {
    return !tutorialFilter || IsAllowedInTutorial(event);
}

// While a dialog is open, touches only work on its canvas, on canvases of listeners that were opened above the dialog,
// and on the on-screen keyboard.
bool PressListener::AcceptsTouch(const engine::PointerEvent& event) {
    if (tutorialFilter && event.hit.object && !tutorialFilter(event) && !IsAllowedInTutorial(event))
        return false;
    const PressListener* cover = nullptr;
    bool isOver = false; // true for listeners that were opened after `cover`
    for (const PressListener* const each : openListeners)
        if (each->_kind == Kind::Cover && (!cover || each->Covers(*cover)))
            cover = each;
    const bool isResting = IsResting();
    if (!event.hit.object || (!cover && !isResting))
        return !isResting;
    const std::int32_t layer = GetLayer(event.hit.object.Get());
    return std::ranges::any_of(openListeners, [&](const PressListener* each) {
        isOver = isOver || each == cover;
        return each->_layer == layer && layer != sceneLayer &&
               (each->_kind == Kind::Writing || (!isResting && (each == cover || (isOver && each->Covers(*cover)))));
    });
}

} // namespace game
