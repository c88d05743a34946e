#pragma once

#include "menus/quest/LegacyUIQuestItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUITabRow.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

namespace game {

class UICanvas;
struct QuestRewardData;
struct TradeData;

// The panel at the right with two tabs: the reward for a quest, an achievement or the like, and the remaining
// objectives. The menu opens it for each selected row, and must update it once per frame:
//
//     _information.Open(reward, title, std::move(progressList));
//     if (!_information.IsOpen())
//         _information.StartOpenAnimation();
class LegacyUIQuestInformation final : private IUIAnimationLoop {
public:
    enum class TabType : std::int32_t { Reward = 0, Progress = 1 };

    static constexpr float Width = LegacyUIInformationFrame::Width, Height = 496;

    LegacyUIQuestInformation(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                             const LegacyUICreator& uiCreator);
    LegacyUIQuestInformation(const LegacyUIQuestInformation&) = delete;
    void Destroy();

    using Progress = std::vector<UIQuestProgressItemData>;
    // Without a reward or progress, its tab is omitted.
    void Open(const TradeData* reward, std::string_view title, std::optional<Progress> progressList);
    void Open(const QuestRewardData* reward, std::string_view title, Progress progressList);

    std::function<void(std::int32_t itemId)> pointerUpCallBack; // an item's icon was tapped
    std::function<void()> changedTabCallback;

    TabType GetTabType() const { return _tabType; }
    bool IsTabEnabled(TabType tab) const { return _tabs.IsTabActive(static_cast<std::int32_t>(tab)); }
    void ToggleTab() { OnSelectTab(_tabType == TabType::Reward ? TabType::Progress : TabType::Reward); }

    void Update();
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    void UpdateLoopAnimation(float t) override;
    void OnSelectTab(TabType tab);
    void ChangeTab(TabType tab);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    LegacyUITabRow _tabs; // one tab for each TabType
    LegacyUIQuestRewardItemList _uiRewardItemList;
    LegacyUIQuestProgressItemList _uiProgressItemList;
    TabType _tabType = TabType::Reward;
};

} // namespace game
