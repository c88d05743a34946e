/*
 * Implements one layer of the panel UI: a canvas object below the main canvas, and the list that
 * owns the parts drawn on it. create() builds a part through the widget creator, attaches it to
 * the layer and stores it; callers get a reference that is valid until deleteParts() or
 * deleteAll(). Both call Finalization() before a part is freed. The layer also converts virtual
 * screen coordinates into world positions.
 */
#include "ui/panel/UICanvas.h"

#include "core/const/SceneConstants.h"
#include "core/util/RectTransformExtension.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/parts/CanvasPartsImage.h"
#include "ui/panel/parts/CanvasPartsRubyText.h"
#include "ui/panel/parts/CanvasPartsText.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/LegacyUIText.h"

#include <algorithm>

namespace game {

UICanvas::UICanvas(std::int32_t layer, engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& creator)
    : worldCamera(camera), uiCreator(creator) {
    engine::SceneObject& object =
        engine::SceneObject::Create("UICanvas" + std::to_string(layer), &mainCanvas.GetTransform());
    object.SetLayer(LayerNumber::UI);
    canvasObj = object;
    canvas = object.AddComponent<engine::Canvas>();
    // Lets the layer number set below decide the drawing order.
    canvas->SetOverrideSorting(true);
    canvas->SetSortingOrder(layer);
    engine::RectTransform& rect = canvas->GetRectTransform();
    canvasTransform = rect;
    RectTransformExtension::SetAnchor(rect, RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    // The depth grows in proportion to the layer number; layer 0 stays at 0.
    rect.SetAnchoredPosition3D({0, 0, -SORT_OFFSET * static_cast<float>(layer)});
    // With both axes stretched, a size difference of 0 makes the layer as large as its parent.
    rect.SetSizeDelta({0, 0});
    setLandscapeOrPortlait();
}

UICanvas::~UICanvas() = default;

CanvasPartsBase& UICanvas::create(PARTS_TYPE type) {
    std::unique_ptr<CanvasPartsBase> part = createParts(type);
    // Stays valid after the move below, because only the pointer moves, not the part.
    CanvasPartsBase& result = *part;
    result.getRectTransform().SetParent(canvasTransform.Get(), false);
    add(std::move(part));
    return result;
}

std::unique_ptr<CanvasPartsBase> UICanvas::createParts(PARTS_TYPE type) {
    // The class made here has to fit the one that UIBase::addParts() casts to, since a failed
    // dynamic_cast to a reference throws std::bad_cast. Types without a case become plain images.
    switch (type) {
        case BUTTON:
            return std::make_unique<CanvasPartsButton>(*this, uiCreator.CreateButton(), false);
        case BUTTON_DRAGGABLE:
            return std::make_unique<CanvasPartsButton>(*this, uiCreator.CreateDragButton(), true);
        case TEXT:
            return std::make_unique<CanvasPartsText>(*this, uiCreator.CreateText());
        case RUBY_TEXT:
            return std::make_unique<CanvasPartsRubyText>(*this, uiCreator.CreateRubyText());
        case NINE_PATCH:
            return std::make_unique<CanvasPartsImage>(*this, uiCreator.CreateNinePatchRawImage());
        case NUMBER:
            return std::make_unique<CanvasPartsImage>(*this, uiCreator.CreateNumberRawImage());
        default:
            return std::make_unique<CanvasPartsImage>(*this, uiCreator.CreateRawImage());
    }
}

void UICanvas::add(std::unique_ptr<CanvasPartsBase> part) { partsList.push_back(std::move(part)); }

void UICanvas::deleteParts(CanvasPartsBase& part) {
    const auto found = std::ranges::find(partsList, &part, &std::unique_ptr<CanvasPartsBase>::get);
    if (found == partsList.end())
        return;
    // Taken off the list before Finalization(), so that a nested call for the same part finds
    // nothing. The part is freed when this function returns.
    const std::unique_ptr<CanvasPartsBase> last = std::move(*found);
    partsList.erase(found);
    last->Finalization();
}

void UICanvas::deleteAll() {
    // Finalization() must not add or delete parts of this canvas here, because that would
    // invalidate the loop.
    for (const auto& part : partsList)
        part->Finalization();
    partsList.clear();
}

void UICanvas::destroy() {
    // Affects only the scene object; the list of parts is left as it is.
    if (canvasObj)
        canvasObj->Destroy();
}

void UICanvas::update(std::int32_t milliseconds) {
    // A part's update() must not create or delete parts on this canvas, for the same reason as in
    // deleteAll().
    for (const auto& part : partsList)
        part->update();
    elapsedTime += milliseconds;
}

void UICanvas::setLandscapeOrPortlait() {
    // The constructor gets here too, so UIGlobal::uiScreen must be set before a canvas is created.
    const UIScreen& screen = *UIGlobal::uiScreen;
    coords.calculateVirtualScreenSize(Hardware::IsLandscape(), screen.getBaseResolutionWidth(),
                                      screen.getBaseResolutionHeight());
}

engine::RectTransform& UICanvas::getTransform() const { return *canvasTransform; }
engine::Camera& UICanvas::getWorldCamera() const { return *worldCamera; }
engine::Vector3 UICanvas::getWorldPosition(std::int32_t x, std::int32_t y, float depth) const {
    // The camera expects actual pixels, so the virtual coordinates are converted first; `depth` is
    // passed on unchanged.
    return worldCamera->ScreenToWorldPoint({static_cast<float>(coords.convertToActualScreenX(x)),
                                            static_cast<float>(coords.convertToActualScreenY(y)), depth});
}

std::int32_t UICanvas::getOrderInLayer() const { return canvas->GetSortingOrder(); }

} // namespace game
