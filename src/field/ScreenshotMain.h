/*
 * Declares a scene that Start() sets going and Update() then drives through its states until it is
 * back at Null; the field, context and UI creator are borrowed, while the popup and flash image
 * are held until Release().
 */
#pragma once

#include "core/state/IScene.h"
#include "core/util/Notification.h"

#include <cstdint>
#include <memory>

namespace game {

class FieldMain;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class LegacyUIFade;
class LegacyUIRawImage;
class UIPopupWindow;
struct FieldContext;

enum class ScreenshotType : std::int32_t { Default = 0, CameraMan = 1 };

// Saves a screenshot of the field to the player's album, with a camera flash, and logs the result in the chat.
class ScreenshotMain final : public IScene {
public:
    static constexpr float flashTime = 0.4f; // seconds

    // Defined in the .cpp file, because destroying the unique_ptr needs LegacyUIRawImage as a
    // complete type.
    ScreenshotMain();
    ~ScreenshotMain() override;

    void Start(ScreenshotType type, FieldMain& field, const FieldContext& fieldContext,
               const LegacyUICreator& uiCreator);
    ScreenshotType GetBootType() const { return _bootType; }

    void Destroy() override { Release(); }
    void Update() override;
    // Also true before Start().
    bool IsFinished() override { return _state == StateId::Null; }

private:
    // A save runs through 4, 5, 7 and back to 0; a denied permission through 4, 8 and 0.
    enum class StateId : std::int32_t {
        Null = 0,
        StartScreenshotSave = 4,
        WaitScreenshotSave = 5,
        WaitFade = 7,
        WaitAlert = 8,
    };

    void StartSave();
    void EndSave();
    void Flash();
    void ShowAlert();
    void UpdateAlert();
    void Log(std::int32_t message) const;
    void Release();

    StateId _state = StateId::Null;
    ScreenshotType _bootType = ScreenshotType::Default;
    // This pointer and the next two are not owned and are null until Start(); they must stay valid
    // until Release() has run.
    FieldMain* _field = nullptr;
    const FieldContext* _fieldContext = nullptr;
    const LegacyUICreator* _uiCreator = nullptr;
    std::shared_ptr<UIPopupWindow> _alert; // reports a missing storage permission
    std::unique_ptr<LegacyUIRawImage> _flashImage;
    LegacyUIFade* _cameraFlash = nullptr; // uses _flashImage
    Notification<LegacyUICanvasAutorotation&>::Listener _resize;
};

} // namespace game
