#pragma once

#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUIControl.h"
#include "ui/widgets/image/LegacyUIPageDot.h"

#include <functional>

namespace game {

// Selects and indicates the current page. Add this component to the object that has the LegacyUIPageDot.
class LegacyUIPageControl final : public LegacyUIControl {
public:
    using ValueChangedCallback = std::function<void(LegacyUIPageControl& sender)>;
    ValueChangedCallback valueChanged; // called whenever a value is set, even if it is unchanged

    void SetPages(std::int32_t pages) { _pageDot->SetPages(pages); }
    std::int32_t GetPages() const { return _pageDot->GetPages(); }
    void SetCurrentPage(std::int32_t page) {
        _pageDot->SetCurrentPage(page);
        if (valueChanged)
            valueChanged(*this);
    }
    std::int32_t GetCurrentPage() const { return _pageDot->GetCurrentPage(); }
    void SetVisibleSinglePage(bool visible) { _pageDot->SetVisibleSinglePage(visible); }
    bool IsVisibleSinglePage() const { return _pageDot->IsVisibleSinglePage(); }

    void OnWake() override { _pageDot = GetObject().GetComponent<LegacyUIPageDot>(); }

private:
    engine::Ref<LegacyUIPageDot> _pageDot;
};

} // namespace game
