#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstddef>
#include <string_view>
#include <vector>

namespace game {

// The tabs below the name in a LegacyUIInformationFrame, which belong to the same parent. Those that are shown share
// the width. Ask once a frame which one was pushed.
class LegacyUIInformationTabs final {
public:
    static constexpr float Height = 64;

    LegacyUIInformationTabs(engine::RectTransform& parent, std::int32_t count, const LegacyUICreator& uiCreator);

    void SetText(std::int32_t index, std::string_view text) { GetTab(index).SetText(text); }
    void SetActive(std::int32_t index, bool active) { GetTab(index).SetActive(active); } // then LocateObjects
    bool IsActive(std::int32_t index) const { return _tabs[static_cast<std::size_t>(index)].IsActive(); }
    void LocateObjects();
    void Select(std::int32_t index);     // its look only
    std::int32_t GetPushedIndex() const; // of those that aren't selected; -1 for none
    void SetEnableControl(bool enabled);

private:
    LegacyUIRawImageButton& GetTab(std::int32_t index) { return _tabs[static_cast<std::size_t>(index)]; }

    std::vector<LegacyUIRawImageButton> _tabs;
    std::int32_t _selectedIndex = -1;
};

} // namespace game
