/*
 * Loads one mount's model at a time as a temporary character and places it on the menu's canvas,
 * scaled to fit and turned by dragging. Show creates the character, Update polls the loading once
 * per frame, and InitModel then measures the model and enables the gesture. Locate applies scale,
 * position and rotation together after each change of place or rotation. While _isLoading is set,
 * SetPlace and OnDrag leave the character alone.
 */
#include "menus/ride/RidePreview.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/util/RectTransformExtension.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

// Tilt and rotation in degrees. InitModel returns to these values for each newly loaded model.
constexpr engine::Vector2 firstRotation{-15, 210};
constexpr float lowestTilt = -30, dragSensitivity = 0.25f; // degrees, and degrees per pixel

UICanvas& GetPreviewCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

RidePreview::RidePreview(const FieldContext& context) : _context(context) {
    const UICanvas& canvas = GetPreviewCanvas();
    _view.Init(canvas.getOrderInLayer(), canvas.getWorldCamera());
    _view.characterLoader = context.characterLoader;
    _view.canvasOrientation = context.canvasOrientation;
    // The handler keeps a pointer to this object, so the preview must stay at its address; the
    // deleted copy constructor rules out copies and moves.
    _view.modelAreaGesture.drag = [this](auto&, const LegacyUIDragEvent& event) { OnDrag(event.delta); };
    _view.modelDragArea = &context.uiCreator->CreateGestureView(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_FULLSCREEN_MENU_BG).getTransform(), _view.modelAreaGesture);
    _view.SetModelGestureEnabled(false);
}

RidePreview::~RidePreview() {
    // Hide switches off the gesture in the view, which holds a pointer to the drag area, so the
    // area is destroyed afterwards.
    Hide();
    _view.modelDragArea->GetObject().Destroy();
}

void RidePreview::Show(const AvatarRideData& ride) {
    // This also covers a model that is still loading: asking for the same mount again neither
    // restarts the loading nor resets the rotation.
    if (_character && _character->avatarData->GetId() == ride.id)
        return;
    Hide();
    _character =
        _context.characterManager->AddUnknownCharacter({}, 0, 0, std::make_shared<CharacterRideAvatarData>(ride));
    _character->useModelObject = _character->displayNameVisible = _character->talkEnabled = false;
    _view.characterStoreDatas = {{{}, {}, _character->NetworkId()}};
    _isLoading = true;
}

void RidePreview::Hide() {
    _view.SetModelGestureEnabled(false);
    // The view drops its pointer before the manager removes the character.
    _view.SetCurrentCharacter(nullptr);
    _isLoading = false;
    if (_character)
        _context.characterManager->RemoveCharacter(_character);
    _character = nullptr;
}

void RidePreview::Update() {
    // _isLoading is set only while _character exists, so testing it first keeps LoadModel from
    // getting a null character.
    if (!_isLoading ||
        !_view.LoadModel(_character, *_context.saveData, *_context.characterManager, {.duplicateMaterial = true}))
        return;
    _isLoading = false;
    // Loading can end without a usable model. The gesture then stays off.
    if (_character->IsModelReady())
        InitModel();
}

void RidePreview::InitModel() {
    // Renderer bounds depend on the current transform, so rotation and scale are reset before
    // measuring.
    _character->SetRotation({});
    _character->SetScale(1);
    constexpr float far = std::numeric_limits<float>::max();
    // Starting from inverted limits lets the first renderer replace both corners, wherever it
    // lies.
    engine::Vector3 lowest{far, far, far}, highest = -lowest;
    for (const engine::Renderer* const renderer :
         _character->modelObject->GetObject().GetComponentsInChildren<engine::Renderer>())
        for (float engine::Vector3::*const axis : {&engine::Vector3::x, &engine::Vector3::y, &engine::Vector3::z}) {
            lowest.*axis = std::min(lowest.*axis, renderer->GetBounds().Min().*axis);
            highest.*axis = std::max(highest.*axis, renderer->GetBounds().Max().*axis);
        }
    _extents = engine::Bounds::FromMinMax(lowest, highest).extents;
    _rotation = firstRotation;
    _view.SetCurrentCharacter(_character);
    _view.SetModelGestureEnabled(true);
    Locate();
}

void RidePreview::SetPlace(engine::Vector2 panel, const Place& place) {
    _panel = panel;
    _place = place;
    if (_character && !_isLoading)
        Locate();
}

void RidePreview::Locate() {
    const UICanvas& canvas = GetPreviewCanvas();
    // The scale is derived from the unscaled extents, so repeated calls don't accumulate. A model
    // without width or height keeps the scale of 1 from InitModel.
    if (_extents.x > 0 && _extents.y > 0)
        _character->SetScale(std::min(_place.highestScale,
                                      RectTransformExtension::ScreenToWorldScale(
                                          canvas.getTransform(), canvas.getWorldCamera(), _extents, _place.viewSize)));
    _view.SetCharacterPositionOnCanvas(_panel + _place.position);
    // The right factor acts first: the model turns about its vertical axis and is tilted
    // afterwards, so the tilt looks the same at any rotation.
    _character->SetRotation(engine::Quaternion::Euler({_rotation.x, 0, 0}) *
                            engine::Quaternion::Euler({0, _rotation.y, 0}));
}

void RidePreview::OnDrag(engine::Vector2 delta) {
    if (!_character || _isLoading)
        return;
    // From a tilt of -15, a drag of 40 pixels adds 10 and gives -5; one of 80 pixels would give 5
    // and is cut to 0. The rotation around the vertical axis has no limit.
    _rotation.x = std::clamp(_rotation.x + delta.y * dragSensitivity, lowestTilt, 0.f);
    _rotation.y -= delta.x * dragSensitivity;
    Locate();
}

} // namespace game
