#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

// Types of notices. Each has its own button in the window.
enum class NoticeIconType {
    Achievement = 0,
    BondMsg = 1,
    BondQuestGroup = 2,
    BondQuestPersonal = 3,
    Mail = 4,
    Mission = 5,
    Raid = 6,
    Comeback = 7,
    Max = 8,
};

// A small window with a button for each kind of notice that is pending.
class LegacyUINoticeIconWindow final : public LegacyUIAnimationObjectNew {
public:
    LegacyUINoticeIconWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void UpdateNoticeWindowButtonIcon(NoticeIconType type, std::int32_t unReadNum) {
        _showButtonFlags[static_cast<std::size_t>(type)] = unReadNum > 0;
    }
    std::int32_t GetShowButtonCount() const; // number of buttons that the window has, or would have if open
    void UpdateNoticeWindowButtonCount();    // call before the window opens
    bool GetPushedFlag(NoticeIconType type) const {
        return _uiNoticeButtons[static_cast<std::size_t>(type)].GetPushedFlag();
    }

    void TotalizedEnableStatedChanged(bool enable);

private:
    static constexpr std::size_t kTypes = static_cast<std::size_t>(NoticeIconType::Max);
    static constexpr float IconWidth = 48;

    LegacyUIRawImage _uiBaseImage;
    std::vector<LegacyUIRawImageButton> _uiNoticeButtons;
    std::array<bool, kTypes> _showButtonFlags{};
};

} // namespace game
