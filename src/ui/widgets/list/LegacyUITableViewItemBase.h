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

// A cell of a table view, which owns it and shows one data row after another in it.
class LegacyUITableViewItemBase {
public:
    explicit LegacyUITableViewItemBase(engine::RectTransform& parent); // the table's content
    LegacyUITableViewItemBase() = default; // the derived class takes an object that is there, such as a copied cell's
    virtual ~LegacyUITableViewItemBase() = default;

    virtual void PreDestroyCalledFromTableView() {}
    virtual void SetPosition(float x, float y);  // of the centre, to the right and down from the content's corner
    virtual void SetPosition2(float x, float y); // the same with y upwards
    virtual void SetSize(float width, float height);
    engine::Vector2 GetPosition() const; // y upwards
    engine::Vector2 GetSize() const;
    void SetActive(bool active);
    bool IsActive() const; // whether it is active itself, also below an inactive parent
    void SetAnchor(RectTransformAnchor anchor);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is on it

    std::int32_t startIndex = 0; // the number that it was added as
    std::int32_t tag = 0;        // for the owner: the data row that it shows

    engine::Ref<engine::SceneObject> gameObject;
    engine::Ref<engine::RectTransform> rectTransform;
};

} // namespace game
