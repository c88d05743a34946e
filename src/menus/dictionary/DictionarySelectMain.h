/*
 * Declares a menu driven from two sides: SidePanelMenu provides the hooks for building, updating,
 * placing and closing the widgets, and MenuEventReceiver brings in the server's events. Start has
 * to come first, as it creates the background and sets the control type that the hooks read.
 */
#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/dictionary/LegacyUIFishButton.h"
#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <memory>
#include <optional>
#include <vector>

namespace game {

class LegacyUIFullScreenMenuBG;
// A scoped enum has a fixed underlying type, so this declaration is enough to pass it by value.
enum class InputControlType;
struct FishingListEvent;

// Shows the player's fishing records, which are stored on the server: a list of all fish species, with details of the
// selected one.
class DictionarySelectMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    DictionarySelectMain();
    ~DictionarySelectMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType { DictionaryFish = 1 }; // also used as button tags

    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void UpdateClosing() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    // Dereferences the list, so it is valid only once CreateWidgets has run.
    bool IsAnimation() const override { return _uiItemList->IsAnimation(); }
    void OnRecvEvent(const EventPacketBase& event) override;

    void OnRecvFishListEvent(const FishingListEvent& event);
    std::vector<UIFishData> LoadFishingDataList(const FishingListEvent& event) const;
    void OnPointerUpItemList(const UIFishData& fish);

    // Keyboard and gamepad
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::unique_ptr<LegacyUIFullScreenMenuBG> _bg;
    // Being empty also tells OnRecvEvent that there are no widgets to fill.
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIListWindow<UIFishData, LegacyUIFishButton>> _uiItemList;
    std::unique_ptr<UIAvatarPreview> _uiPreview;
};

} // namespace game
