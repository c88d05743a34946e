#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUIFilterButton.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class FieldMessageResource;
class Message;
class UICanvas;

enum class SortFilterTypeCategory : std::int32_t {
    Sort = 0,   // the player selects a single entry
    Filter = 1, // the player selects any number of entries
};

// The type of an entry, and the ID of its label.
struct SortFilterEntry {
    template <class Type>
    constexpr SortFilterEntry(Type entryType, std::int32_t entryLabel)
        : type(static_cast<std::int32_t>(entryType)), label(entryLabel) {}

    std::int32_t type;
    std::int32_t label;
};

// Base class of the popups in which the player selects the sort order or the filter of a list. Each feature derives a
// class that adds the entries. The menu creates the popup lazily, passes it the list's current selection, and opens it:
//
//     _filter->CreateItemFilterText(gameConfigData);
//     _filter->SetFilterData(_list.GetFilterList());
//     _filter->Open();
//     _filter->SetInputControlTarget(true);
//
// Then, once a frame while it is active:
//
//     switch (_filter->GetPushedButtonType()) {
//         case PushedButtonType::Decision: // read GetFilterData, or GetSelectedType of a sort, and call Close
//         case PushedButtonType::Close: // call RestoreSelectedIndex and Close
//     }
//     _filter->Update();
class LegacyUISortFilterPopup : private LegacyUITableViewListener,
                                private IUIAnimationOpen,
                                private IUIAnimationClose,
                                private IUIAnimationLoop {
public:
    using SelectType = UIFilterButtonData::SelectType;
    using PushedButtonType = LegacyUIPopupWindow::PushedButtonType;

    static constexpr std::int32_t Width = 688, Height = 352;
    static constexpr std::int32_t ScrollAreaWidth = 576, ScrollAreaHeightFilter = 210;
    static constexpr std::int32_t ColumnMax = 3;
    static constexpr std::int32_t NewLineOffset = 20;

    LegacyUISortFilterPopup(SortFilterTypeCategory type, UICanvas& uiCanvas, const FieldMessageResource& message,
                            const LegacyUICreator& uiCreator);
    LegacyUISortFilterPopup(const LegacyUISortFilterPopup&) = delete;
    virtual ~LegacyUISortFilterPopup() = default;
    void Destroy();

    // Functions for adding entries. Each feature defines its own types. The player's selection is kept when the entries
    // change.
    void InitSortFilter(std::string_view title); // removes all entries
    void AddSortFilter(std::int32_t type, std::int32_t group, std::string text, bool isNewLine = false) {
        AddSortFilter(SelectType::Normal, type, group, std::move(text), isNewLine);
    }
    enum class Line { Same, New }; // whether the first of the added entries begins a new line
    void AddEntries(std::span<const SortFilterEntry> entries, const Message& labels, std::int32_t group = 0,
                    Line line = Line::Same);
    // Adds an entry for each type from `first` to `last`. The IDs of the labels must be consecutive.
    template <class Type>
    void AddEntries(Type first, Type last, std::int32_t firstLabel, const Message& labels, std::int32_t group = 0,
                    Line line = Line::New) {
        for (auto type = static_cast<std::int32_t>(first); type <= static_cast<std::int32_t>(last); ++type)
            AddEntries(std::array{SortFilterEntry(type, firstLabel + type - static_cast<std::int32_t>(first))}, labels,
                       group, type == static_cast<std::int32_t>(first) ? line : Line::Same);
    }
    void AddAllSelectAndAllDeselect();
    std::int32_t GetDataCount() const { return _scrollArea.GetDataCount(); }

    void Open();
    void Close() { StartCloseAnimation(); }
    bool IsActive() const { return _animationObject.IsActive(); }
    bool IsOpen() const { return _animationObject.IsOpen(); }
    void Update() { _scrollArea.Update(); }
    PushedButtonType GetPushedButtonType(); // the button pressed since the last call
    void SetEnableControl(bool enabled);
    void SetInputControlTarget(bool target); // whether the popup receives keyboard and gamepad input
    void SetSortFilterTypeCategory(SortFilterTypeCategory type) { _type = type; }

    // Functions for the selection of a sort popup.
    void SetSelectedIndexByTag(std::int32_t type); // ignored if there is no such entry
    std::int32_t GetSelectedType() { return GetSelectedData().type; }
    const SortFilterTypeData& GetSelectedData() { return _scrollArea.GetData(_selected.index).sortFilterType; }
    // Functions for the selection of a filter popup. It is in the order in which the player has selected the entries.
    void SetFilterData(const std::vector<SortFilterTypeData>& filter); // skips types without an entry
    const std::vector<SortFilterTypeData>& GetFilterData() const { return _selected.filter; }
    void SelectAll();
    void DeselectAll();
    void RestoreSelectedIndex() { _selected = _prevSelected; } // restores the selection from before Open

protected:
    // Derived classes fill the popup with one kind of entries at a time, after calling Begin. If the popup already
    // contains this kind, Begin returns false. Otherwise, it removes all entries and returns true.
    template <class Kind>
    bool Begin(Kind kind, SortFilterTypeCategory category) {
        if (_kind == static_cast<std::int32_t>(kind))
            return false;
        ClearFor(kind, category);
        return true;
    }
    template <class Kind>
    void ClearFor(Kind kind, SortFilterTypeCategory category) {
        _kind = static_cast<std::int32_t>(kind);
        ClearFor(category);
    }
    void ClearFor(SortFilterTypeCategory category);

    const FieldMessageResource& _message;

private:
    struct Selection {
        std::int32_t index = 0;
        std::vector<SortFilterTypeData> filter;
    };

    void AddSortFilter(SelectType selectType, std::int32_t type, std::int32_t group, std::string text, bool isNewLine);
    void CreateList();

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void SelectItem(std::int32_t index);
    void ToggleFilter(const SortFilterTypeData& data);
    bool IsSelected(const UIFilterButtonData& data) const;
    void ShowSelection();
    void ShowCursor(std::int32_t index, bool show);
    void UpdateInputNavigation();

    void StartOpenAnimation();
    void StartCloseAnimation();
    void UpdateOpenAnimation(float t) override;
    void EndOpenAnimation() override { SetEnableControl(true); }
    void UpdateCloseAnimation(float t) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }

    SortFilterTypeCategory _type;
    std::int32_t _kind = -1;
    LegacyUIRawImage _back; // image that darkens the screen
    LegacyUIAnimationObjectNew _animationObject;
    LegacyUIPopupWindow _window;
    LegacyUIListBase<UIFilterButtonData, LegacyUIFilterButton> _scrollArea;
    engine::Vector2 _nextPlace; // position of the next entry
    Selection _selected, _prevSelected;

    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    LegacyUIMenuInputNavigation _inputNavigation;
    bool _isDecided = false; // whether the player has pressed the confirm key
};

} // namespace game
