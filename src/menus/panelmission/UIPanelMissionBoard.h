#pragma once

#include "menus/panelmission/UIPanelMissionMenu.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUITabRow.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <vector>

namespace game {

// A window in the middle of the screen with a tab for each tag, the panel's nine missions as a grid, and the reward for
// the whole panel beside it.
class UIPanelMissionBoard final : public UIPanelMissionMenu {
public:
    explicit UIPanelMissionBoard(const FieldContext& fieldContext);
    ~UIPanelMissionBoard() override { _animObject.Destroy(); }

    void AddTab(std::int32_t tag, const std::string& name) override;
    void SetTab(std::int32_t tag) override;
    void SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) override;
    void Update() override;
    void SetEnableControl(bool enabled) override;
    void StartOpenAnimation() override { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() override { _animObject.StartCloseAnimation(); }
    bool IsAnimation() const override { return _animObject.IsAnimation(); }
    void SetDefaultSelectCursor() override { SetSelectCursorByIndex(0); }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;

private:
    static constexpr std::int32_t BlockMax = 9, Columns = 3;
    // Cursor indexes.
    static constexpr std::int32_t BlockMiddleLeftButtonIndex = 3, CompleteRewardButtonIndex = BlockMax;

    struct Item {
        LegacyUIRawImageButton button;
        LegacyUIRawImage achievedIcon, getIcon;
    };

    LegacyUIRawImage CreateImage(std::array<std::int32_t, 4> part, std::array<float, 4> border, engine::Rect place);
    LegacyUIRawImage CreateMark(std::array<std::int32_t, 4> part, engine::Rect place);
    void CreateItems();
    void CreateCompleteReward();
    void SetBlock(Item& item, const Block& block);
    void SetPeriodText(const DateTime& endTime);
    void SetSelectCursorByIndex(std::int32_t index);
    void ShowSelectCursor(bool show);
    void OnPushed(std::int32_t index);

    const FieldContext& _fieldContext;
    UIPanelMissionData _panel;
    std::vector<std::int32_t> _tags;      // for each tab, the tag of the panels that it shows
    std::int32_t _selectCursorIndex = -1; // -1 for none

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUITabRow _tabs;
    LegacyUIPresentBoxPageControl _pager;
    std::vector<Item> _items;
    std::vector<LegacyUIRawImage> _rewardImages; // the frame, and the backgrounds of the title and of the item
    LegacyUIRawImageButton _itemButton, _receiveButton;
    // Badges that show whether the panel's reward is achieved and received.
    std::vector<LegacyUIRawImage> _rewardMarks;
    engine::Ref<CustomText> _periodText;
};

} // namespace game
