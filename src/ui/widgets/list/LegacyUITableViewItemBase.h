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
    explicit LegacyUITableViewItemBase(engine::RectTransform& parent); // the table's content
    LegacyUITableViewItemBase() = default; // the derived class provides an existing object, such as a copied cell's
    virtual ~LegacyUITableViewItemBase() = default;

    virtual void PreDestroyCalledFromTableView() {}
    virtual void SetPosition(float x, float y);  // of the centre, from the content's upper left corner; y points down
    virtual void SetPosition2(float x, float y); // the same, but y points up
    virtual void SetSize(float width, float height);
    engine::Vector2 GetPosition() const; // y points up
    engine::Vector2 GetSize() const;
    void SetActive(bool active);
    bool IsActive() const; // its own state, even if the parent is inactive
    void SetAnchor(RectTransformAnchor anchor);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is on it

    std::int32_t startIndex = 0; // the index at which it was added
    std::int32_t tag = 0;        // for the owner: the data row it shows

    engine::Ref<engine::SceneObject> gameObject;
    engine::Ref<engine::RectTransform> rectTransform;
};

} // namespace game
