#pragma once

#include "core/state/IScene.h"

#include <memory>

namespace game {

class LegacyUIMirrativPopupWindow;
struct FieldContext;

// Asks whether the player wants to watch or to broadcast, and opens the streaming service's page outside of the client.
class LiveStreamingMenuMain final : public IScene {
public:
    LiveStreamingMenuMain();
    ~LiveStreamingMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_confirm; }

private:
    void Close(std::int32_t sound);

    const FieldContext* _fieldContext = nullptr;
    std::unique_ptr<LegacyUIMirrativPopupWindow> _confirm;
    bool _isClosing = false;
};

} // namespace game
