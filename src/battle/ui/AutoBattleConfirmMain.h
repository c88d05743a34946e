#pragma once

#include "core/state/IScene.h"

#include <memory>

namespace game {

class UIPopupWindow;
enum class ConfirmType;
struct FieldContext;

// Asks whether to stop the automatic battle, or explains why it must stop or can't start.
class AutoBattleConfirmMain final : public IScene {
public:
    AutoBattleConfirmMain();
    ~AutoBattleConfirmMain() override;

    void Start(const FieldContext& fieldContext, ConfirmType confirmType);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_popup; }

private:
    void StopAutoBattle() const;

    const FieldContext* _fieldContext = nullptr;
    ConfirmType _confirmType{};
    std::shared_ptr<UIPopupWindow> _popup; // null once the player has closed the prompt
};

} // namespace game
