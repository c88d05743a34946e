/*
 * Declares a window that owns a single card together with the manager that loads its images. The
 * opening and closing calls go to the window, the data and the frame update to the card.
 */
#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

namespace game {

// The panel at the right that shows a card at full size.
class LegacyUIZephCardInformation final {
public:
    LegacyUIZephCardInformation(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, const ZephCardStatusData& status,
                                const ZephCardCommonUIResourceCache& commonResources);
    LegacyUIZephCardInformation(const LegacyUIZephCardInformation&) = delete;
    void Destroy();

    void SetZephCardStatusData(const ZephCardStatusData& status);

    // Needed in every frame while the card is loading, or it stays hidden.
    void Update() { _card.Update(); }
    void LocateObject() { _animObject.LocateObject(); }
    void StartOpenAnimation() { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    // The order of the members matters: the card is constructed with the manager and the window's
    // transform, so both must be declared before it.
    UIResourceManager _uiResourceManager{3};
    LegacyUIInformationWindow _animObject;
    LegacyUIZephCard _card;
};

} // namespace game
