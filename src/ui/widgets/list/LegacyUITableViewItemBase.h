#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
struct PointerEvent;
class RectTransform;
class SceneObject;
} // namespace engine

namespace game {

// Base class of table view cells. The table owns them, and reuses them for different data rows.
class LegacyUITableViewItemBase {
public:
    explicit LegacyUITableViewItemBase(engine::RectTransform& parent); // `parent`: content of the table
    LegacyUITableViewItemBase() = default; // for derived classes that set an existing object, such as a copied cell
    virtual ~LegacyUITableViewItemBase() = default;

    virtual void PreDestroyCalledFromTableView() {}
    virtual void SetPosition(float x, float y);  // centre, from the content's upper left corner; y points down
    virtual void SetPosition2(float x, float y); // like SetPosition, but y points up
    virtual void SetSize(float width, float height);
    engine::Vector2 GetPosition() const; // y points up
    engine::Vector2 GetSize() const;
    void SetActive(bool active);
    bool IsActive() const; // the cell's own state, even if its parent is inactive
    void SetAnchor(RectTransformAnchor anchor);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is on the cell

    std::int32_t startIndex = 0; // index at which the cell was added
    std::int32_t tag = 0;        // index of the data row that the cell shows; set by the owner

    engine::Ref<engine::SceneObject> gameObject;
    engine::Ref<engine::RectTransform> rectTransform;
};

} // namespace game
