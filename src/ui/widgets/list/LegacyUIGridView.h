#pragma once

#include "ui/widgets/LegacyUIControl.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

// Arranges controls in rows. Keyboard and gamepad move the selection. If there are several columns, they only do so
// while the confirm key is held.
//
//     grid.SetColumn(3);
//     for (LegacyUIButton* button : buttons)
//         grid.AddView(*button);
//     grid.NeedLayout();
class LegacyUIGridView : public LegacyUIView {
public:
    using PadMoveCallback = std::function<void(std::int32_t index)>;
    PadMoveCallback padMove; // called before the selection changes

    void SetPadding(std::int32_t left, std::int32_t /*right*/, std::int32_t top, std::int32_t /*bottom*/) {
        _padding = {static_cast<float>(left), static_cast<float>(top)}; // the right and bottom padding are ignored
    }
    void SetMargin(float x, float y) { _margin = {x, y}; } // distance between controls
    void SetColumn(std::int32_t column) { _column = column; }
    std::int32_t GetColumn() const { return _column; }

    virtual void AddView(LegacyUIControl& view) { _views.push_back(view); } // doesn't change the parent of `view`
    virtual void NeedLayout(); // call this after adding controls or changing the layout
    virtual void SetSelectIndex(std::int32_t index) { _selectIndex = index; }
    std::int32_t GetSelectIndex() const { return _selectIndex; } // -1: no selection
    LegacyUIControl& GetView(std::int32_t index) const { return *_views[static_cast<std::size_t>(index)]; }

    void OnUpdate() override;

protected:
    void LocateViews(float top); // `top`: upper edge of the first row, relative to the controls' anchor
    virtual std::int32_t GetRowCount() const;

    std::vector<engine::Ref<LegacyUIControl>> _views;
    engine::Vector2 _margin;
    std::int32_t _column = 1;

private:
    void Control();
    std::int32_t FindSelectable(std::int32_t right, std::int32_t down) const;
    bool IsSelectable(std::int32_t index) const;

    engine::Vector2 _padding;
    std::int32_t _selectIndex = -1;
};

} // namespace game
