#pragma once

#include "menus/item/help/LegacyUIItemHelpItemList.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

struct EquipTemplate;
struct StatusMenuContext;

// Lists the items of a saved equipment set by slots, with a button to wear it.
class LegacyUIEquipTemplateDetailItemList {
public:
    LegacyUIEquipTemplateDetailItemList(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() { _page.Destroy(); }

    void UpdateItemList(const EquipTemplate& set); // omits items that no longer exist

    void Update() { _page.Update(); }
    bool GetPushedFlagCloseButton() const { return _page.GetPushedFlagCloseButton(); }
    bool GetPushedFlagEquipButton() const { return _equipButton.GetEnableControl() && _equipButton.GetPushedFlag(); }

    void SetSize(float width, float height) { _page.SetSize(width, height); }
    void SetPosition(float x, float y) { _page.SetPosition(x, y); }
    bool IsActive() const { return _isActive; }
    bool IsAnimation() const { return _page.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void TotalizedEnableStatedChanged(bool enabled);

private:
    const StatusMenuContext& _context;
    LegacyUIItemHelpItemList _page;
    LegacyUIRawImageButton _equipButton;
    bool _isActive = false;
};

} // namespace game
