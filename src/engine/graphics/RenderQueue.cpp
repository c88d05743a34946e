/*
 * Puts the draw calls of a camera in order and merges identical objects into instanced calls. Sort
 * first lets JoinInstances turn the waiting `_instances` into entries of `_items`, whose
 * transforms are appended to `bones`. It then sorts `_order`, a list of indices, so the large
 * items themselves stay in place.
 */
#include "engine/graphics/RenderQueue.h"

#include "engine/graphics/Material.h"

#include <algorithm>
#include <tuple>

namespace engine {

void RenderQueue::Clear() {
    _items.clear();
    _instances.clear();
    _order.clear();
    bones.clear();
}

void RenderQueue::JoinInstances() {
    constexpr std::size_t mostAtOnce = 256; // instance limit of the shaders
    // Whatever one draw call shares must be in this key: items that differ in a value left out
    // would be drawn with that of the first.
    const auto getKind = [](const RenderItem& item) {
        return std::tie(item.sortingLayer, item.sortingOrder, item.vertexArray, item.firstIndex, item.indexCount,
                        item.material, item.overrides, item.light, item.receivesShadows, item.lines, item.mirrored);
    };
    std::ranges::sort(_instances, {}, getKind);
    for (std::size_t first = 0, end; first < _instances.size(); first = end) {
        RenderItem& all = _items.emplace_back(_instances[first]);
        all.firstBone = static_cast<std::int32_t>(bones.size());
        // 600 equal items become calls with 256, 256 and 88 instances.
        for (end = first; end < _instances.size() && end - first < mostAtOnce; ++end) {
            const RenderItem& item = _instances[end];
            if (getKind(item) != getKind(all))
                break;
            all.distance = std::min(all.distance, item.distance);
            const auto& m = item.localToWorld->m;
            BoneMatrix& place = bones.emplace_back();
            for (int row = 0; row < 3; ++row)
                place.rows[row] = {m[0][row], m[1][row], m[2][row], m[3][row]};
        }
        all.instanceCount = static_cast<std::int32_t>(end - first);
    }
    _instances.clear();
}

void RenderQueue::Sort() {
    JoinInstances();
    constexpr std::int32_t firstBlending = 2500;
    _order.clear();
    for (const RenderItem& item : _items) {
        const std::int32_t queue = item.material ? item.material->GetRenderQueue() : 2000;
        // The queue fills the lowest 16 bits, below the order and the layer. Layer 1 with order -1
        // still comes after layer 0 with any order.
        const std::int64_t group = item.sortingLayer * (std::int64_t{1} << 48) +
                                   item.sortingOrder * (std::int64_t{1} << 16) + std::clamp(queue, 0, 0xFFFF);
        // Negating the distance puts far items first: 9 and 5 become -9 and -5.
        _order.push_back(
            {group, queue < firstBlending ? item.distance : -item.distance, static_cast<std::uint32_t>(_order.size())});
    }
    std::sort(_order.begin(), _order.end(), [](const Place& a, const Place& b) {
        return a.group != b.group         ? a.group < b.group
               : a.distance != b.distance ? a.distance < b.distance
                                          : a.index < b.index;
    });
}

} // namespace engine
