/*
 * Declares a page that holds two views of the same values, a vector of bars and a list, and a flag
 * that tells which one is active. The owner refreshes both through SetStatus and calls Update in
 * each frame to let the button switch them.
 */
#pragma once

#include "menus/status/profile/UIProfileItem.h"
#include "menus/status/profile/UIProfilePage.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/UIGaugeBar.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <vector>

namespace game {

// The page with a character's status values: the six most important ones as bars, or all of them as a list.
class UIStatusMenu final : public UIProfilePage, private LegacyUITableViewListener {
public:
    UIStatusMenu(engine::RectTransform& parent, const StatusMenuContext& context);

    void Destroy() override;
    void SetSize(float width, float height) override;
    void SetEnableControl(bool enabled) override;
    void SetStatus() override;
    void Update() override;
    void UpdateLoopAnimation(float t) override { _detail.UpdateLoopAnimation(t); }
    // Can also be called from outside to choose a view directly; it plays no sound.
    void ModeChange(bool isDetail);
    bool IsDetail() const { return _isDetail; }

private:
    // The objects of one bar; toggling the root shows or hides them together.
    struct UIStatusGraphItem {
        LegacyUIObjectBase root;
        LegacyUIRawImage baseImage;
        UIGaugeBar bar;
        engine::Ref<CustomText> valueText;
    };

    void CreateGraph();
    void CreateDetail();
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    // In the order of the table that CreateGraph reads, which SetStatus relies on.
    std::vector<UIStatusGraphItem> _graph;
    LegacyUIListBase<UIProfileItemData, UIProfileItem> _detail;
    LegacyUIRawImageButton _modeChangeButton;
    bool _isDetail = false;
};

} // namespace game
