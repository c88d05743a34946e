#pragma once

#include "core/state/IScene.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <memory>
#include <optional>

namespace game {

class IResource;
struct FieldContext;
struct TreasureHuntMapData;

// Shows a treasure map over the field or a menu, until the player taps it away.
class TreasureHuntMapMain final : public IScene, private UIControllableObserverListner {
public:
    ~TreasureHuntMapMain() override { Destroy(); }

    void Start(const TreasureHuntMapData& treasureHuntMapData, const FieldContext& fieldContext);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::None; }

private:
    enum class StateId { None, Load, Update };

    void Show();
    void LocateObjects();
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    StateId _state = StateId::None;
    const FieldContext* _fieldContext = nullptr;
    const TreasureHuntMapData* _treasureHuntMapData = nullptr;
    std::shared_ptr<IResource> _minimapTexRes;
    std::shared_ptr<UIControllableObserver> _observer;
    std::optional<LegacyUIRawImage> _uiBackdrop;
    std::optional<LegacyUIRawImageButton> _uiMiniMap; // on the backdrop
};

} // namespace game
