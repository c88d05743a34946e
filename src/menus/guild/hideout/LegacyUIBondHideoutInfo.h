#pragma once

#include "menus/guild/hideout/UIBondSupportData.h"
#include "menus/guildlife/LegacyUIBondStatusItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

namespace game {

class UICanvas;
struct FieldContext;

// Shows the hideout level that unlocks a support.
class LegacyUIBondSupportLearningListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 52;
    static constexpr float FooterHeight = 5;

    LegacyUIBondSupportLearningListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIBondSupportLearningData& data);

private:
    LegacyUIRawImage _baseImage, _learnedIcon;
    engine::Ref<CustomText> _learningLevelText, _nameText;
};

// The panel on the right with two tabs: the hideout's status, and the unlocks of later levels.
class LegacyUIBondHideoutInfo final : private IUIAnimationLoop {
public:
    LegacyUIBondHideoutInfo(UICanvas& canvas, const FieldContext& fieldContext, const BondData& bond);
    LegacyUIBondHideoutInfo(const LegacyUIBondHideoutInfo&) = delete;
    void Destroy();

    void UpdateItemList(); // call it when the hideout has changed
    void ShowStatus();     // selects the first tab

    void Update(); // call once per frame
    void LocateObject(float bottom);
    void SetEnableControl(bool enabled);
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    enum class TabType : std::int32_t { BondHideoutStatus = 0, BondSupport = 1, Max = 2 };

    static constexpr float Width = 512, TabHeight = 64;

    void UpdateLoopAnimation(float t) override;
    void ChangeTab(TabType tab);

    const FieldContext& _fieldContext;
    const BondData& _bondData;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUITabWindow _tabWindow;
    LegacyUIBondStatusItemList _statusList;
    LegacyUIBondStatusList<UIBondSupportLearningData, LegacyUIBondSupportLearningListItem> _learningList;
    TabType _tabType = TabType::BondHideoutStatus;
};

} // namespace game
