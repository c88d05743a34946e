#pragma once

#include "field/hud/snap/UICameraSnapMenuButton.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"

#include <array>
#include <cstdint>
#include <functional>

namespace game {

class UICanvas;

// The toolbar of photo mode. It tracks which buttons are selected, and notifies its owner, which implements their
// functions. Only the filter button is handled here: each press selects the next filter.
class UICameraSnapMenu {
public:
    enum class ButtonType : std::int32_t { End = 0, Move = 1, Rotation = 2, Reset = 3, Filter = 4, Visible = 5 };
    enum class FilterType : std::int32_t { None = 0, Monochrome = 1, Sepia = 2 };
    static constexpr std::size_t MaxButtonTypeNum = 6, MaxFilterTypeNum = 3;
    using OnButtonEventDelegate = std::function<void()>;
    using OnFilterEventDelegate = std::function<void(bool enabled)>;

    UICameraSnapMenu(UICanvas& canvas, const LegacyUICreator& uiCreator); // initially hidden
    UICameraSnapMenu(const UICameraSnapMenu&) = delete;
    void Destroy();

    void SetOnButtonEvent(ButtonType type, OnButtonEventDelegate event);
    void SetOnFilterEvent(FilterType type, OnFilterEventDelegate event);

    // These return false if nothing changes. The menu opens with Move selected and without a filter; closing it removes
    // the filter.
    bool Show();
    bool Close();
    void Update();        // once a frame
    void LocateObjects(); // call again when the screen size changes

    // Selects or deselects a button. Move and Rotation are mutually exclusive: selecting one deselects the other.
    // Selecting End deselects all others.
    void SetSelectedButton(bool enable, ButtonType type);
    bool IsSelectedButton(ButtonType type) const { return (SelectedButton & ToBit(type)) != 0; }

private:
    static constexpr std::uint32_t ToBit(ButtonType type) { return 1u << static_cast<std::uint32_t>(type); }

    void ChangeFilter();
    void UIUpdate();

    LegacyUIAnimationObjectNew _anim;
    LegacyUIRawImage _background;
    std::array<UICameraSnapMenuButton, MaxButtonTypeNum> _buttons;
    std::array<OnButtonEventDelegate, MaxButtonTypeNum> _onButtonEvents;
    std::array<OnFilterEventDelegate, MaxFilterTypeNum> _onFilterEvents;
    std::uint32_t SelectedButton = ToBit(ButtonType::Move);
    std::size_t _filter = 0; // a FilterType
    bool IsActive = false;   // shown or opening
};

} // namespace game
