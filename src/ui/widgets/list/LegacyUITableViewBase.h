#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class BoxCollider2D;
class RectTransform;
class ScrollRect;
enum class ScrollMovement;
} // namespace engine

namespace game {

class LegacyUITableViewListener;
class UITableViewLongPressListener;

// Base class of table views: owns the cells, scrolls the content, and distinguishes taps and long presses from drags.
// Its object needs a ScrollRect and a BoxCollider2D.
class LegacyUITableViewBase : public engine::Component,
                              public engine::PointerDownHandler,
                              public engine::PointerUpHandler,
                              public engine::DragHandler {
public:
    static constexpr float DragThreshold = 5; // movement of the content that turns a press into a drag

    void SetTableViewListener(LegacyUITableViewListener& listener) { _tableViewListener = &listener; } // mandatory
    void SetLongPressListener(UITableViewLongPressListener* listener) { _longPressListener = listener; }
    void SetReuse(bool reuse) { _isReuse = reuse; } // whether adding a cell repositions all cells
    void SetDragEndSendPointerUpCallback(bool send) { _dragEndSendPointerUpCallback = send; }

    // Adds a cell. The table owns the cell until the table is cleared or destroyed.
    void AddItem(std::unique_ptr<LegacyUITableViewItemBase> item);
    void InsertItem(std::unique_ptr<LegacyUITableViewItemBase> item); // adds the cell at the front, with startIndex 0
    std::int32_t GetItemCount() const { return static_cast<std::int32_t>(_items.size()); }
    std::int32_t GetStartIndex() const; // startIndex of the first cell, which must exist
    virtual void LocateScrollItems() = 0;

    void SetItemSize(std::int32_t width, std::int32_t height);
    std::int32_t GetItemWidth() const { return _itemWidth; }
    std::int32_t GetItemHeight() const { return _itemHeight; }
    void SetDataCount(std::int32_t count); // cells for further rows are hidden
    std::int32_t GetDataCount() const { return _dataCount; }
    void SetRowCount(std::int32_t count) { _rowCount = count; }
    std::int32_t GetRowCount() const { return _rowCount; }
    std::int32_t GetColumnCount() const { return _columnCount; }

    // Functions for the visible area.
    void SetSize(float width, float height); // also sets the touch area
    void SetRectMask2DSize(float width, float height);
    void SetBoxCollider2DSize(float width, float height);
    void SetBoxCollider2DOffset(float x, float y);
    engine::Vector2 GetSize() const;
    void SetPosition(float x, float y);
    engine::Vector2 GetPosition() const;
    void SetAnchor(RectTransformAnchor anchor);

    engine::RectTransform& GetContentRectTransform() const;
    engine::Vector2 GetContentSize() const;
    void SetContentSize(float width, float height);
    void SetScrollSize(float width, float height) { SetContentSize(width, height); }

    // Functions that reset, save and restore the offset of the content. When scrolling to the end, its y increases and
    // its x decreases.
    void ResetScrollPosition();
    void UpdatePrevPosition();
    void SetPrevScrollPosition(); // restores the position saved by Init or UpdatePrevPosition
    // Returns the normalized position: x is 0 at the left end, y is 1 at the top.
    engine::Vector2 GetScrollPosition() const;
    void ForceToChangeVerticalNormalizedPosition(bool isUpper);

    void StopMovement();
    void SetMovementType(engine::ScrollMovement type);
    void SetInertiaEnabled(bool enabled);
    void SetScrollAreaEnabled(bool enabled);
    void SetEnableControl(bool enabled); // whether the table receives touches
    bool GetEnableControl() const;

    void OnWake() override;
    void OnDisable() override { _isPointerDown = false; } // a disabled table doesn't receive the release event
    void OnUpdate() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;

    bool IsPointerDown() const { return _isPointerDown; }
    bool isDragging = false;            // whether the last press has become a drag
    engine::Vector2 downScrollPosition; // position of the content at the last press

protected:
    LegacyUITableViewBase() = default;
    LegacyUITableViewBase(const LegacyUITableViewBase& other); // doesn't copy the cells

    virtual void RecycleItems() = 0; // reuses cells that have left the view for rows that enter it
    virtual bool IsDrag(engine::Vector2 moved) const = 0;

    void DestroyItems();
    // Scrolls to the first row. Called at the start of each Init.
    void Restart();
    static std::int32_t Wrap(std::int32_t value, std::int32_t count) { return (value % count + count) % count; }

    LegacyUITableViewListener* _tableViewListener = nullptr;
    engine::Ref<engine::RectTransform> _rectTransform;
    engine::Ref<engine::ScrollRect> _scrollRect;
    std::vector<std::unique_ptr<LegacyUITableViewItemBase>> _items; // in order of their position in the view
    std::int32_t _viewIndex = 0;                                    // index of the first cell's data row
    std::int32_t _rowCount = 0, _columnCount = 0, _dataCount = 0;
    std::int32_t _itemHeight = 72, _itemWidth = 152;

private:
    bool IsPressInside(const engine::PointerEvent& event) const;
    void UpdateLongPress();

    UITableViewLongPressListener* _longPressListener = nullptr;
    engine::Ref<engine::BoxCollider2D> _collider;
    engine::Vector2 _prevScrollPosition;
    bool _isReuse = true;
    bool _dragEndSendPointerUpCallback = false;
    bool _isPointerDown = false;
    bool _isLongPress = false;
    std::shared_ptr<const engine::PointerEvent> _pointerEventData;
};

} // namespace game
