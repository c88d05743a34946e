#pragma once

#include "core/state/IScene.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <memory>
#include <optional>

namespace game {

class IResource;
class LegacyUIMenuInputButtonHintList;
enum class InputControlType;
struct FieldContext;
struct TreasureHuntMapData;

// Shows a treasure map over the field or a menu, until the player taps it. The map's image may still be loading.
class TreasureHuntMapMain final : public IScene, private UIControllableObserverListner {
public:
    TreasureHuntMapMain();
    ~TreasureHuntMapMain() override;

    void Start(const TreasureHuntMapData& treasureHuntMapData, const FieldContext& fieldContext);
    void Start(const TreasureHuntMapData& treasureHuntMapData, const FieldContext& fieldContext,
               InputControlType control);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_uiMiniMap; }

private:
    void Show();
    void ShowHints();
    bool IsPushed() const;
    void LocateObjects();
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    bool _isTouch = true;
    const FieldContext* _fieldContext = nullptr;
    const TreasureHuntMapData* _treasureHuntMapData = nullptr;
    std::shared_ptr<IResource> _minimapTexRes;
    bool _isPictureShown = false;
    std::shared_ptr<UIControllableObserver> _observer;
    std::optional<LegacyUIRawImage> _uiBackdrop;
    std::optional<LegacyUIRawImageButton> _uiMiniMap;                        // the map, drawn over the backdrop
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList; // null with a touch screen
};

} // namespace game
