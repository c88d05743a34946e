#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIRepeatButton.h"
#include "ui/widgets/text/CustomText.h"

#include <functional>

// Shared parts of the two slider templates of character creation.
namespace game {

template <class T>
T& GetSliderPart(const LegacyUIView& slider, int child) {
    return *slider.GetTransform().GetChild(child).GetObject().GetComponent<T>();
}

inline void PrepareSliderText(CustomText& text) {
    text.SetFontSize(22);
    text.SetColor(engine::Color32(218, 218, 218, 255));
    text.SetOutlineEnabled(true);
}

// Prepares an arrow of a slider. `step` is called in each frame while the arrow is held.
inline LegacyUIRepeatButton& PrepareSliderArrow(const LegacyUIView& slider, int child, std::function<void()> step) {
    auto& arrow = GetSliderPart<LegacyUIRepeatButton>(slider, child);
    arrow.SetHighlightEnabled(true);
    arrow.SetInterval(0);
    arrow.pointerDown = [step = std::move(step)](LegacyUIView&, engine::PointerEvent&) { step(); };
    return arrow;
}

} // namespace game
