#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace engine {
struct PointerEvent;
}

namespace game {

// Implemented by the owner of a table, which provides the content of its cells. In pointer events, `viewIndex` is the
// table's first data row, not the touched one. The touched row is the `tag` of the active cell under the pointer.
class LegacyUITableViewListener {
public:
    // Fills the cell whose startIndex is `showIndex` with the data row `allIndex`. In an incomplete last line, this row
    // may not exist.
    virtual void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) = 0;
    virtual void OnPointerDown(const engine::PointerEvent& event, std::int32_t viewIndex) = 0;
    virtual void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) = 0; // only called for taps

protected:
    virtual ~LegacyUITableViewListener() = default;
};

class UITableViewLongPressListener {
public:
    virtual void OnLongPress(const engine::PointerEvent& event, std::int32_t viewIndex) = 0;

protected:
    ~UITableViewLongPressListener() = default;
};

class UITableViewScrollChangedListener {
public:
    virtual void OnScrollChanged(engine::Vector2 pos) = 0; // `pos`: value of GetScrollPosition

protected:
    ~UITableViewScrollChangedListener() = default;
};

} // namespace game
