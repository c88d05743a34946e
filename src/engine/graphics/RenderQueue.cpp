#include "engine/graphics/RenderQueue.h"

#include "engine/graphics/Material.h"

#include <algorithm>

namespace engine {

void RenderQueue::Clear() {
    _items.clear();
    _order.clear();
    bones.clear();
}

void RenderQueue::Sort() {
    constexpr std::int32_t firstBlending = 2500;
    _order.clear();
    for (const RenderItem& item : _items) {
        const std::int32_t queue = item.material ? item.material->GetRenderQueue() : 2000;
        const std::int64_t group = item.sortingLayer * (std::int64_t{1} << 48) +
                                   item.sortingOrder * (std::int64_t{1} << 16) + std::clamp(queue, 0, 0xFFFF);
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
