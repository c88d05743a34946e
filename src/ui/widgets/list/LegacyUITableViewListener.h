#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace engine {
struct PointerEvent;
}

namespace game {

// The owner of a table: it knows what the cells show. With a press it is told the table's first data row, not the
// touched one: that is the `tag` of the active cell under the press.
class LegacyUITableViewListener {
public:
    // The cell that was added as number `showIndex` now shows data row `allIndex`. In a partly filled last line that
    // may lie beyond the data.
    virtual void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) = 0;
    virtual void OnPointerDown(const engine::PointerEvent& event, std::int32_t viewIndex) = 0;
    virtual void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) = 0; // of a tap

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
    virtual void OnScrollChanged(engine::Vector2 pos) = 0; // as GetScrollPosition

protected:
    ~UITableViewScrollChangedListener() = default;
};

} // namespace game
