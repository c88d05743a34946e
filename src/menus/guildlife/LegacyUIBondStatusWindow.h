#pragma once

#include "menus/guildlife/LegacyUIBondStatusItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

#include <cstdint>
#include <optional>

namespace game {

class UICanvas;
struct FieldContext;

// The panel on the right with a guild's statistics, and a button to contribute gold. Its owner updates it once per
// frame, and refreshes it when the guild has changed.
class LegacyUIBondStatusWindow final : private IUIAnimationLoop {
public:
    enum class TabType : std::int32_t { Status = 0, Buff = 1 };

    LegacyUIBondStatusWindow(UICanvas& canvas, const FieldContext& fieldContext, const BondData& bond);
    LegacyUIBondStatusWindow(const LegacyUIBondStatusWindow&) = delete;
    void Destroy();

    void ChangeTab(TabType tab);
    void UpdateItemList(); // refreshes the current tab
    void SetPrevScrollPosition();

    void Update();
    void LocateObject(float bottom); // bottom: margin below the window
    void SetEnableControl(bool enabled);
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool GetContributionButtonPushedFlag() const { return _contributionButton.GetPushedFlag(); }

private:
    static constexpr float Width = 512, TabHeight = 64;

    void SetSize(float height);
    void UpdateLoopAnimation(float t) override;

    const FieldContext& _fieldContext;
    const BondData& _bondData;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUITabWindow _tabs; // the second tab only exists if the protocol version supports guild points
    LegacyUIBondStatusItemList _statusList;
    std::optional<LegacyUIBondStatusBuffItemList> _buffList;
    LegacyUIRawImageButton _contributionButton;
    TabType _tabType = TabType::Status;
};

} // namespace game
