#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace engine {
struct PointerEvent;
}

namespace game {

// The owner of a table, who knows what the cells show. For a press, `viewIndex` is the table's first data row and not
// the touched one. That is the `tag` of the active cell under the press.
class LegacyUITableViewListener {
public:
    // The cell whose startIndex is `showIndex` has to show the data row `allIndex`. In a last line that isn't full,
    // there may be no such row.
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
    virtual void OnScrollChanged(engine::Vector2 pos) = 0; // `pos` is that of GetScrollPosition

protected:
    ~UITableViewScrollChangedListener() = default;
};

} // namespace game
