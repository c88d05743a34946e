#pragma once

#include "core/state/IScene.h"
#include "core/util/Notification.h"
#include "platform/device/ScreenOrientationUpdater.h"

#include <cstdint>
#include <memory>

namespace game {

class LegacyUICanvasAutorotation;
class LegacyUICreator;
class LegacyUIRawImage;
class SaveData;

// The first scene: shows the logos of the company and of the effects software. Meanwhile, the screen rotates to the
// player's preferred orientation.
class LogoMain : public IScene {
public:
    enum class StateId : std::int32_t { Null = 0, Load = 1, Init = 2, Update = 3, Release = 4 };

    static constexpr float FadeDuration = 1;
    static constexpr float LogoKeepDuration = 2;

    LogoMain();
    ~LogoMain() override;

    void Start(LegacyUICanvasAutorotation& canvasOrientation, SaveData& saveData, const LegacyUICreator& uiCreator);
    void SetState(StateId state);

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum Step : std::int32_t { Hidden, FadingIn, Shown, FadingOut };

    void CreateLogos();
    void UpdateLogos();
    void SetAlpha(float alpha);
    void AddScreenOrientation();
    void Resize();
    void Release();

    StateId _state = StateId::Null;
    std::unique_ptr<LegacyUIRawImage> _bishamonLogo, _companyLogo;
    std::int32_t _step = Hidden;
    float _elapsed = 0; // seconds since the current step began
    LegacyUICanvasAutorotation* _canvasOrientation = nullptr;
    SaveData* _saveData = nullptr;
    const LegacyUICreator* _uiCreator = nullptr;
    Notification<LegacyUICanvasAutorotation&>::Listener _resize;
    ScreenOrientationUpdater _screenOrientationUpdater;
};

} // namespace game
