#pragma once

#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureMaterialItem.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

struct FieldContext;

// The materials of a piece of furniture, and a button to build it once they are complete.
class LegacyUIBondHideoutOpenFurnitureItemInformation final : private LegacyUITableViewListener {
public:
    using Material = UIBondHideoutOpenFurnitureMaterialItemData;

    LegacyUIBondHideoutOpenFurnitureItemInformation(UICanvas& canvas, const FieldContext& fieldContext);
    LegacyUIBondHideoutOpenFurnitureItemInformation(const LegacyUIBondHideoutOpenFurnitureItemInformation&) = delete;
    void Destroy();

    std::function<void(const Material& row)> pointerUpCallBack; // called for a material that the player can contribute

    void SetName(std::string_view name) { _window.frame.SetName(name); }
    void UpdateItemList(std::vector<Material> rows); // keeps the scroll position
    bool IsComplete() const { return _isComplete; }
    bool GetConfirmButtonPushedFlag() const { return _confirmButton.GetPushedFlag(); }

    void Update() { _materialList.Update(); }
    void LocateObject() { _window.LocateObject(); }
    void SetEnableControl(bool enabled);
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _window.IsAnimation(); }
    bool IsOpen() const { return _window.IsOpen(); }

    // The keyboard and gamepad cursor, which is initially hidden.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll();
    const Material* GetListViewSelectCursorData(); // null if the cursor is hidden
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _navigation.InputNavigationMove(event);
    }
    void InputNavigationSubmit();

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void ShowCursor(std::int32_t index, bool show);
    void SetConfirmButtonEnabled(bool enabled);

    LegacyUIInformationWindow _window;
    LegacyUIListBase<Material, LegacyUIBondHideoutOpenFurnitureMaterialItem> _materialList;
    LegacyUITableViewInputNavigation _navigation;
    LegacyUIRawImageButton _confirmButton;
    bool _isComplete = false;
};

} // namespace game
