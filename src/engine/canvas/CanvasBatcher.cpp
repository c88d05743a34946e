/*
 * Combines the graphics below a canvas into few draw calls. Update collects the graphics and masks
 * again if the order version has changed, then refreshes the pixel grid, the clipping rectangles
 * and the meshes. Small changes are written into the existing vertices; others lead to Build,
 * which distributes all graphics over batches. Collect passes the finished batches to a render
 * queue. Vertices and limits are in the canvas's own space.
 */
#include "engine/canvas/CanvasBatcher.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {
namespace {

const std::int32_t kCanvasTextureId = GetPropertyId("_MainTex");

constexpr std::int32_t kBatchesToLookBack = 16;
constexpr std::size_t kMovedToCheck = 32; // with more moved graphics, rebuilding is faster

constexpr float kFar = std::numeric_limits<float>::max();

// Limits hold left, bottom, right and top in x, y, z and w. Rectangles that only touch don't
// overlap, so neighbors can still share batches.
bool OverlapLimits(const Vector4& a, const Vector4& b) { return a.x < b.z && a.z > b.x && a.y < b.w && a.w > b.y; }

// Without a common area, the result has its left beyond its right or its bottom beyond its top: 0
// to 10 and 20 to 30 give left 20 and right 10. PlaceVertices treats this as invisible.
Vector4 IntersectLimits(const Vector4& a, const Vector4& b) {
    return {std::max(a.x, b.x), std::max(a.y, b.y), std::min(a.z, b.z), std::min(a.w, b.w)};
}

Vector4 UniteLimits(const Vector4& a, const Vector4& b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.z, b.z), std::max(a.w, b.w)};
}

// Graphics without a texture share the white one. Batches are compared by texture, so both
// AddToBatch and UpdateElements must use this replacement.
std::shared_ptr<const Texture> GetDrawnTexture(const Graphic& graphic) {
    std::shared_ptr<const Texture> texture = graphic.GetMainTexture();
    return texture ? texture : Texture2D::GetWhite();
}

} // namespace

// One material for all graphics that have none of their own. FindBatch compares addresses, so
// sharing it is what lets them be joined.
CanvasBatcher::CanvasBatcher(Canvas& canvas) : _canvas(canvas), _material(std::make_shared<Material>("Canvas")) {}

// Visits an object before its children, so the list is in drawing order. `mask` is the index of
// the innermost mask above, or -1.
void CanvasBatcher::FindElements(const Transform& from, std::int32_t mask) {
    const SceneObject& object = from.GetObject();
    if (!object.IsActive())
        return;
    const std::size_t first = _foundElements.size();
    const std::int32_t maskAbove = mask;
    bool drawnByAnother = false;
    object.ForEachComponent([&](Component& component) {
        if (!component.IsActiveAndEnabled())
            return;
        if (auto* graphic = dynamic_cast<Graphic*>(&component)) {
            _foundElements.push_back({graphic, mask});
        } else if (dynamic_cast<RectMask*>(&component)) {
            // A mask is stored after the one it lies in. UpdateMasks depends on this order.
            mask = static_cast<std::int32_t>(_foundMasks.size());
            _foundMasks.push_back({static_cast<const RectTransform*>(&from), maskAbove, {}});
        } else if (const auto* canvas = dynamic_cast<Canvas*>(&component)) {
            drawnByAnother = canvas != &_canvas && canvas->IsOverridingSorting();
        }
    });
    // Another canvas draws this object and everything below it. The graphics already added for it
    // are dropped again; the resize only shrinks, so its fill value isn't used.
    if (drawnByAnother) {
        _foundElements.resize(first, {nullptr, -1});
        return;
    }
    // A mask also clips the graphics of its own object, whichever component comes first. So the
    // mask is assigned again when all components are known.
    for (std::size_t i = first; i < _foundElements.size(); ++i)
        _foundElements[i].mask = mask;
    for (int i = 0; i < from.GetChildCount(); ++i)
        FindElements(from.GetChild(i), mask);
}

// Collects the graphics and masks of the canvas. Returns true if the lists have changed.
bool CanvasBatcher::FindElements() {
    _foundElements.clear();
    _foundMasks.clear();
    FindElements(_canvas.GetTransform(), -1);
    const auto isSameElement = [](const Element& a, const Element& b) {
        return a.graphic == b.graphic && a.mask == b.mask;
    };
    // Compares the structure only, as the limits of newly found masks aren't computed yet.
    const auto isSameMask = [](const Mask& a, const Mask& b) { return a.rect == b.rect && a.parent == b.parent; };
    if (std::ranges::equal(_elements, _foundElements, isSameElement) &&
        std::ranges::equal(_masks, _foundMasks, isSameMask))
        return false;
    // Swapping keeps the memory of the old lists for the next search. The new elements have no
    // place in a batch yet, so the caller must rebuild. If the lists are equal, the old elements
    // stay and keep their batches.
    _elements.swap(_foundElements);
    _masks.swap(_foundMasks);
    return true;
}

void CanvasBatcher::UpdatePixels() {
    const Canvas& root = _canvas.GetRoot();
    const RectTransform& picture = root.GetRectTransform();
    const Rect rect = picture.GetRect();
    // The corner of the root canvas, converted into this canvas's space, is the origin of the
    // pixel grid. A nested canvas thus snaps to the same pixels as its root.
    _firstPixel = _worldToCanvas.MultiplyPoint3x4(picture.TransformPoint({rect.x, rect.y, 0}));
    // A value of 0 turns off snapping in PlaceVertices.
    const float pixels = root.mode == CanvasMode::Camera ? root.GetScaleFactor() : 0;
    if (pixels == std::exchange(_pixels, pixels))
        return;
    for (const Element& element : _elements) // text needs new glyphs when its size in pixels changes
        element.graphic->MarkMeshChanged();
}

// Updates the clipping rectangles of all masks, and returns true if any has changed. A rotated mask clips to its
// bounding box.
bool CanvasBatcher::UpdateMasks() {
    bool changed = false;
    for (Mask& mask : _masks) {
        const Rect rect = mask.rect->GetRect();
        const Bounds local{{rect.Center().x, rect.Center().y, 0}, {rect.width / 2, rect.height / 2, 0}};
        const Bounds bounds = TransformBounds(_worldToCanvas * mask.rect->GetLocalToWorld(), local);
        Vector4 limits{bounds.Min().x, bounds.Min().y, bounds.Max().x, bounds.Max().y};
        // The parent has a lower index, so its limits are already up to date and include those of
        // all masks above it.
        if (mask.parent >= 0)
            limits = IntersectLimits(limits, _masks[mask.parent].limits);
        changed |= limits != mask.limits;
        mask.limits = limits;
    }
    return changed;
}

void CanvasBatcher::Update() {
    // Resetting the version makes the canvas collect its elements again once it draws by itself,
    // provided that the current version isn't 0.
    if (!_canvas.IsRoot() && !_canvas.IsOverridingSorting()) { // rendered by a parent canvas
        _elements.clear();
        _masks.clear();
        _batchCount = 0;
        _orderVersion = 0;
        return;
    }
    bool rebuild = false;
    if (_orderVersion != CanvasSystem::GetOrderVersion()) {
        _orderVersion = CanvasSystem::GetOrderVersion();
        rebuild = FindElements();
    }
    // Has to come first, as all following steps convert into canvas space with it. Pixels precede
    // elements because they can mark meshes as changed, and masks precede them because
    // PlaceVertices clips to their limits.
    _worldToCanvas = _canvas.GetTransform().GetWorldToLocal();
    UpdatePixels();
    rebuild |= UpdateMasks();
    // Runs even if a rebuild is already certain, because Build needs the updated meshes. An ||
    // would skip it.
    rebuild |= UpdateElements();
    if (rebuild)
        Build();
}

// Updates the meshes of changed graphics in place. Returns true if all draw calls must be rebuilt.
bool CanvasBatcher::UpdateElements() {
    bool rebuild = false;
    // Starts as an empty range, so nothing is uploaded if no element changes.
    std::int32_t firstChanged = static_cast<std::int32_t>(_vertices.size()), endChanged = 0;
    _moved.clear();
    for (Element& element : _elements) {
        // Neither this nor the next call is skipped once a rebuild is certain, so Build finds
        // every mesh up to date.
        const bool built = element.graphic->UpdateMesh();
        rebuild |= element.graphic->TakeMaterialChange();
        const std::uint32_t version = element.graphic->GetTransform().GetVersion();
        if (!built && version == element.transformVersion)
            continue;
        element.transformVersion = version;
        const CanvasMesh& mesh = element.graphic->_mesh;
        // A batch has a single texture, and each graphic has a fixed range of vertices and
        // indices. A new texture or a different count therefore can't be handled in place.
        rebuild |= built && element.batch >= 0 && _batches[element.batch].texture != GetDrawnTexture(*element.graphic);
        rebuild |= element.vertexCount != static_cast<std::int32_t>(mesh.vertices.size()) ||
                   element.indexCount != static_cast<std::int32_t>(mesh.indices.size());
        // Build places all vertices anyway, and a mesh of another size wouldn't fit into its old
        // range.
        if (rebuild)
            continue;
        const Vector4 limits = element.limits;
        // Invisible elements belong to no batch, so appearing or disappearing requires a rebuild.
        rebuild = PlaceVertices(element) != (element.batch >= 0);
        // Only a change of the clipped rectangle can affect the order. A new color, for example,
        // doesn't count as movement.
        if (limits != element.limits)
            _moved.push_back(static_cast<std::int32_t>(&element - _elements.data()));
        firstChanged = std::min(firstChanged, element.firstVertex);
        endChanged = std::max(endChanged, element.firstVertex + element.vertexCount);
    }
    // Each check goes through all elements, hence the limit on their number.
    if (rebuild || _moved.size() > kMovedToCheck ||
        !std::ranges::all_of(_moved, [this](std::int32_t index) { return KeepsOrder(index); }))
        return true;
    if (_moved.empty() && _hasMoved) // movement has ended: rebuild, since fewer draw calls may be sufficient now
        return true;
    _hasMoved = !_moved.empty();
    // Uploads one continuous range, including unchanged vertices in between: if vertices 0 to 3
    // and 40 to 43 have changed, it sends 0 to 43.
    if (firstChanged < endChanged)
        _geometry.Update(firstChanged, std::span(_vertices).subspan(firstChanged, endChanged - firstChanged));
    return false;
}

// Writes the graphic's vertices in canvas space to its range of `_vertices` and updates its
// limits. The range must already have the size of the mesh. Returns whether there is anything to
// draw.
bool CanvasBatcher::PlaceVertices(Element& element) {
    Matrix4x4 toCanvas = _worldToCanvas * element.graphic->GetTransform().GetLocalToWorld();
    if (_pixels > 0 && element.graphic->IsOnPixels()) {
        // Rounds to the grid that begins at `first`. With 2 pixels per unit and an origin of 0.25,
        // 1.4 is 2.3 pixels away, which becomes 2 and so 1.25. Only the translation is rounded, so
        // the shape of the graphic isn't distorted.
        const auto toPixel = [this](float value, float first) {
            return std::round((value - first) * _pixels) / _pixels + first;
        };
        toCanvas.m[3][0] = toPixel(toCanvas.m[3][0], _firstPixel.x);
        toCanvas.m[3][1] = toPixel(toCanvas.m[3][1], _firstPixel.y);
    }
    const std::vector<DrawVertex>& from = element.graphic->_mesh.vertices;
    // Without vertices these values remain, with left greater than right, and the element counts
    // as invisible.
    float left = kFar, bottom = kFar, right = -kFar, top = -kFar;
    // A custom material can be visible even if all vertices are transparent.
    bool visible = element.graphic->GetMaterial() != nullptr;
    DrawVertex* place = _vertices.data() + element.firstVertex;
    for (const DrawVertex& vertex : from) {
        DrawVertex& to = *place++;
        to = vertex;
        to.position = toCanvas.MultiplyPoint3x4(vertex.position);
        visible |= to.color.a != 0;
        left = std::min(left, to.position.x);
        right = std::max(right, to.position.x);
        bottom = std::min(bottom, to.position.y);
        top = std::max(top, to.position.y);
    }
    const Vector4 limits{left, bottom, right, top};
    // Clipped limits let a graphic outside its mask be left out, and parts that are cut off can't
    // prevent batching.
    element.limits = element.mask < 0 ? limits : IntersectLimits(limits, _masks[element.mask].limits);
    return visible && element.indexCount > 0 && element.limits.x < element.limits.z &&
           element.limits.y < element.limits.w;
}

// Whether the rendering order is still correct after this graphic has moved.
bool CanvasBatcher::KeepsOrder(std::int32_t index) const {
    const Element& moved = _elements[index];
    // An invisible element isn't drawn, so its place doesn't matter.
    if (moved.batch < 0)
        return true;
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(_elements.size()); ++i) {
        const Element& other = _elements[i];
        // Elements of one batch are drawn in list order. For others, the order is wrong only if
        // list and batches disagree: if element 5 joined batch 0 while element 3 is in batch 1, 5
        // is drawn first, which is correct only as long as the two don't overlap.
        if (other.batch < 0 || other.batch == moved.batch || (i < index) == (other.batch < moved.batch))
            continue;
        if (OverlapLimits(moved.limits, other.limits))
            return false;
    }
    return true;
}

// Assigns vertex ranges, places all vertices, forms the batches and writes their indices. All
// meshes must be up to date.
void CanvasBatcher::Build() {
    std::size_t vertexCount = 0, indexCount = 0;
    for (Element& element : _elements) {
        element.firstVertex = static_cast<std::int32_t>(vertexCount);
        element.vertexCount = static_cast<std::int32_t>(element.graphic->_mesh.vertices.size());
        element.indexCount = static_cast<std::int32_t>(element.graphic->_mesh.indices.size());
        vertexCount += element.graphic->_mesh.vertices.size();
        indexCount += element.graphic->_mesh.indices.size();
    }
    _vertices.resize(vertexCount);
    // UpdateElements has filled `_moved` before. Remembering it here ensures another rebuild when
    // the movement ends.
    _hasMoved = !_moved.empty();
    const std::int32_t batchesBefore = std::exchange(_batchCount, 0);
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(_elements.size()); ++i) {
        _elements[i].batch = _elements[i].next = -1;
        // Must come before AddToBatch, which compares the limits computed here. Invisible elements
        // keep their vertex range but get no indices.
        if (PlaceVertices(_elements[i]))
            AddToBatch(i);
    }
    // The batches themselves are kept for reuse. Their overrides refer to the texture too, so they
    // are cleared as well.
    for (std::int32_t i = _batchCount; i < batchesBefore; ++i) { // release the textures of unused batches
        _batches[i].material = nullptr;
        _batches[i].texture = nullptr;
        _batches[i].overrides.SetTexture(kCanvasTextureId, nullptr);
    }

    _indices.clear();
    _indices.reserve(indexCount);
    for (std::int32_t b = 0; b < _batchCount; ++b) {
        _batches[b].firstIndex = static_cast<std::int32_t>(_indices.size());
        // Follows the chain of elements in the batch. The indices of a mesh start at 0, so they
        // are shifted by the element's first vertex: index 2 of a graphic that starts at vertex 40
        // becomes 42.
        for (std::int32_t i = _batches[b].first; i >= 0; i = _elements[i].next)
            for (const std::uint32_t index : _elements[i].graphic->_mesh.indices)
                _indices.push_back(index + static_cast<std::uint32_t>(_elements[i].firstVertex));
        _batches[b].indexCount = static_cast<std::int32_t>(_indices.size()) - _batches[b].firstIndex;
    }
    _geometry.Set(_vertices, _indices);
}

void CanvasBatcher::AddToBatch(std::int32_t index) {
    Element& element = _elements[index];
    const std::shared_ptr<const Material>& own = element.graphic->GetMaterial();
    const std::shared_ptr<const Material>& material = own ? own : _material;
    std::shared_ptr<const Texture> texture = GetDrawnTexture(*element.graphic);

    element.batch = FindBatch(element, *material, *texture);
    if (element.batch >= 0) {
        // Appends to the end of the chain, so that elements within a batch stay in hierarchy
        // order.
        Batch& batch = _batches[element.batch];
        _elements[batch.last].next = index;
        batch.last = index;
        batch.limits = UniteLimits(batch.limits, element.limits);
        return;
    }
    // Must be read before AddBatch increases the count.
    element.batch = _batchCount;
    Batch& batch = AddBatch();
    batch.material = material;
    // A reused batch may still have this texture from the previous build, and then its overrides
    // are already right.
    if (batch.texture != texture) {
        batch.overrides.SetTexture(kCanvasTextureId, texture);
        batch.texture = std::move(texture);
    }
    batch.mask = element.mask;
    batch.limits = element.limits;
    batch.first = batch.last = index;
}

CanvasBatcher::Batch& CanvasBatcher::AddBatch() {
    if (_batchCount == static_cast<std::int32_t>(_batches.size()))
        _batches.emplace_back();
    return _batches[_batchCount++];
}

// Returns the last batch with the same material and texture, provided that the element can be rendered before all later
// batches; otherwise -1.
std::int32_t CanvasBatcher::FindBatch(const Element& element, const Material& material, const Texture& texture) const {
    // Searches backwards from the newest batch, at most 16 of them to limit the time. The match is
    // tested before the overlap, since an element may cover others in its own batch: it is
    // appended behind them. For example, a text joins an earlier text batch past an image batch if
    // it touches none of those images.
    for (std::int32_t i = _batchCount - 1; i >= std::max(0, _batchCount - kBatchesToLookBack); --i) {
        const Batch& batch = _batches[i];
        if (batch.material.get() == &material && batch.texture.get() == &texture && batch.mask == element.mask)
            return i;
        if (IsBelow(batch, element.limits))
            break;
    }
    return -1;
}

// The limits of the whole batch allow a quick rejection. They can include large gaps, so the
// single elements decide.
bool CanvasBatcher::IsBelow(const Batch& batch, const Vector4& limits) const {
    if (!OverlapLimits(batch.limits, limits))
        return false;
    for (std::int32_t i = batch.first; i >= 0; i = _elements[i].next)
        if (OverlapLimits(_elements[i].limits, limits))
            return true;
    return false;
}

void CanvasBatcher::Collect(const Camera& camera, RenderQueue& queue) const {
    const Transform& eye = camera.GetTransform();
    RenderItem item;
    item.vertexArray = _geometry.GetHandle();
    item.localToWorld = &_canvas.GetTransform().GetLocalToWorld();
    item.sortingLayer = _canvas.sortingLayer;
    item.sortingOrder = _canvas.GetSortingOrder();
    // Measured along the camera's view direction, and the same for all batches of the canvas.
    item.distance = Dot(_canvas.GetTransform().GetPosition() - eye.GetPosition(), eye.GetForward());
    for (std::int32_t i = 0; i < _batchCount; ++i) {
        const Batch& batch = _batches[i];
        item.firstIndex = batch.firstIndex;
        item.indexCount = batch.indexCount;
        // The item gets pointers to this batcher's data, not copies, so a later Update can change
        // what they refer to.
        item.material = batch.material.get();
        item.overrides = &batch.overrides;
        item.clip = batch.mask < 0 ? nullptr : &_masks[batch.mask].limits;
        queue.Add(item);
    }
}

} // namespace engine
