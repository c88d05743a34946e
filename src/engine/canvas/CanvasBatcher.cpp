#include "engine/canvas/CanvasBatcher.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {
namespace {

const std::int32_t kCanvasTextureId = GetPropertyId("_MainTex");

} // namespace

CanvasBatcher::CanvasBatcher(Canvas& canvas) : _canvas(canvas), _material(std::make_shared<Material>("Canvas")) {}

void CanvasBatcher::FindElements(const Transform& from, std::int32_t mask) {
    const SceneObject& object = from.GetObject();
    if (!object.IsActive())
        return;
    if (&object != &_canvas.GetObject()) {
        const Canvas* other = object.GetComponent<Canvas>();
        if (other && other->IsEnabled() && other->IsOverridingSorting())
            return;
    }
    if (const RectMask* clip = object.GetComponent<RectMask>(); clip && clip->IsActiveAndEnabled()) {
        _masks.push_back({static_cast<const RectTransform*>(&from), mask, {}});
        mask = static_cast<std::int32_t>(_masks.size()) - 1;
    }
    object.ForEachComponent([&](Component& component) {
        if (auto* graphic = dynamic_cast<Graphic*>(&component); graphic && graphic->IsActiveAndEnabled())
            _elements.push_back({graphic, mask, 0, 0, 0, 0, true});
    });
    for (int i = 0; i < from.GetChildCount(); ++i)
        FindElements(from.GetChild(i), mask);
}

// A turned mask clips by the box around it.
bool CanvasBatcher::UpdateMasks() {
    bool changed = false;
    for (Mask& mask : _masks) {
        const Rect rect = mask.rect->GetRect();
        const Bounds local{{rect.Center().x, rect.Center().y, 0}, {rect.width / 2, rect.height / 2, 0}};
        const Bounds bounds = TransformBounds(_worldToCanvas * mask.rect->GetLocalToWorld(), local);
        Vector4 limits{bounds.Min().x, bounds.Min().y, bounds.Max().x, bounds.Max().y};
        if (mask.parent >= 0) {
            const Vector4& above = _masks[mask.parent].limits;
            limits = {std::max(limits.x, above.x), std::max(limits.y, above.y), std::min(limits.z, above.z),
                      std::min(limits.w, above.w)};
        }
        changed |= limits != mask.limits;
        mask.limits = limits;
    }
    return changed;
}

void CanvasBatcher::Update() {
    if (!_canvas.IsRoot() && !_canvas.IsOverridingSorting()) {
        _batches.clear(); // drawn by the one above
        _elements.clear();
        _orderVersion = 0;
        return;
    }
    const std::uint32_t order = CanvasSystem::GetOrderVersion(); // building may change it, which counts next time
    const bool reordered = _orderVersion != order;
    if (reordered) {
        _elements.clear();
        _masks.clear();
        FindElements(_canvas.GetTransform(), -1);
    }
    _worldToCanvas = _canvas.GetTransform().GetWorldToLocal();
    bool rebuild = UpdateMasks() || reordered;

    std::int32_t firstChanged = static_cast<std::int32_t>(_vertices.size()), endChanged = 0;
    for (Element& element : _elements) {
        const bool built = element.graphic->UpdateMesh();
        const std::uint32_t version = element.graphic->GetTransform().GetVersion();
        if (!built && version == element.transformVersion && !rebuild)
            continue;
        element.transformVersion = version;
        const CanvasMesh& mesh = element.graphic->_mesh;
        rebuild = rebuild || element.vertexCount != static_cast<std::int32_t>(mesh.vertices.size()) ||
                  element.indexCount != static_cast<std::int32_t>(mesh.indices.size());
        if (rebuild)
            continue;
        PlaceVertices(element);
        rebuild = IsSeen(element) != element.seen;
        firstChanged = std::min(firstChanged, element.firstVertex);
        endChanged = std::max(endChanged, element.firstVertex + element.vertexCount);
    }
    if (rebuild)
        Build();
    else if (firstChanged < endChanged)
        _geometry.Update(firstChanged, std::span(_vertices).subspan(firstChanged, endChanged - firstChanged));
    _orderVersion = order;
}

void CanvasBatcher::PlaceVertices(Element& element) {
    const Matrix4x4 toCanvas = _worldToCanvas * element.graphic->GetTransform().GetLocalToWorld();
    const std::vector<DrawVertex>& from = element.graphic->_mesh.vertices;
    for (std::size_t i = 0; i < from.size(); ++i) {
        DrawVertex& to = _vertices[element.firstVertex + i];
        to = from[i];
        to.position = toCanvas.MultiplyPoint3x4(from[i].position);
    }
}

bool CanvasBatcher::IsSeen(const Element& element) const {
    if (element.mask < 0)
        return true;
    const Vector4& limits = _masks[element.mask].limits;
    Vector2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
    for (std::int32_t i = 0; i < element.vertexCount; ++i) {
        const Vector3 p = _vertices[element.firstVertex + i].position;
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    return min.x < limits.z && max.x > limits.x && min.y < limits.w && max.y > limits.y;
}

void CanvasBatcher::Build() {
    std::size_t vertexCount = 0;
    for (Element& element : _elements) {
        element.firstVertex = static_cast<std::int32_t>(vertexCount);
        element.vertexCount = static_cast<std::int32_t>(element.graphic->_mesh.vertices.size());
        element.indexCount = static_cast<std::int32_t>(element.graphic->_mesh.indices.size());
        vertexCount += element.vertexCount;
    }
    _vertices.resize(vertexCount);
    _indices.clear();
    _batches.clear();
    for (Element& element : _elements) {
        PlaceVertices(element);
        element.seen = IsSeen(element);
        if (!element.seen || element.indexCount == 0)
            continue;
        const std::shared_ptr<const Material>& material =
            element.graphic->GetMaterial() ? element.graphic->GetMaterial() : _material;
        std::shared_ptr<const Texture> texture = element.graphic->GetMainTexture();
        if (!texture)
            texture = Texture2D::GetWhite();
        if (_batches.empty() || _batches.back().material != material || _batches.back().texture != texture ||
            _batches.back().mask != element.mask) {
            Batch& batch = _batches.emplace_back();
            batch.material = material;
            batch.overrides.SetTexture(kCanvasTextureId, texture);
            batch.texture = std::move(texture);
            batch.mask = element.mask;
            batch.firstIndex = static_cast<std::int32_t>(_indices.size());
            batch.indexCount = 0;
        }
        for (const std::uint32_t index : element.graphic->_mesh.indices)
            _indices.push_back(index + element.firstVertex);
        _batches.back().indexCount += element.indexCount;
    }
    _geometry.Set(_vertices, _indices);
}

void CanvasBatcher::Collect(RenderQueue& queue) const {
    for (const Batch& batch : _batches) {
        RenderItem item;
        item.vertexArray = _geometry.GetHandle();
        item.firstIndex = batch.firstIndex;
        item.indexCount = batch.indexCount;
        item.material = batch.material.get();
        item.overrides = &batch.overrides;
        item.localToWorld = &_canvas.GetTransform().GetLocalToWorld();
        item.clip = batch.mask < 0 ? nullptr : &_masks[batch.mask].limits;
        item.sortingLayer = _canvas.sortingLayer;
        item.sortingOrder = _canvas.GetSortingOrder();
        queue.Add(item);
    }
}

} // namespace engine
