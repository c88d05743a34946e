/*
 * Declares a scene that moves through a fixed row of states, at most one step per Update, from
 * loading through the wizard to release. Its owner calls Start with the services, then Update once
 * a frame until IsFinished returns true. The private listener callbacks pass screen size and
 * control changes on to the wizard.
 */
#pragma once

#include "core/state/IScene.h"
#include "ui/panel/UIControllableObserver.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class Authenticate;
class GameConfigData;
class IResource;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class MasterDatas;
class SaveData;
class SettingPreview;
class UIFade;
class UILegacySettingWizard;
class UILoadingScreen;

// Holds references and no copies, so the objects must live as long as the scene uses them.
struct SettingSceneServices {
    LegacyUICanvasAutorotation& canvasOrientation;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const GameConfigData& gameConfigData;
    const Authenticate& authenticate;
    const LegacyUICreator& uiCreator;
};

// The setup wizard for new players: they walk around in a glade and choose the first settings, while the files for
// character creation and the field load in the background.
class SettingManagerInLoadingMain final : public IScene, private UIControllableObserverListner {
public:
    // Constructor and destructor are defined in the source file, where SettingPreview and
    // UILegacySettingWizard are complete types, as unique_ptr needs to delete them.
    SettingManagerInLoadingMain();
    ~SettingManagerInLoadingMain() override;

    void Start(const SettingSceneServices& services);

    // Nothing to do here: the Finished state and the destructor release the resources.
    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Finished; }

private:
    enum class StateId {
        WaitingCommonReady = 0,
        WatingGlobalDataReady = 1,
        InitField = 2,
        LoadingMap = 3,
        LoadingPlayer = 4,
        LoadingMessage = 5,
        StartSettingManager = 6,
        WaitingFinishCharacterCreateLoading = 7,
        Release = 8,
        Finished = 9,
    };

    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    void SetState(StateId state);
    bool IsStateDone();
    void LoadCommon();
    void CreateLoadingScreen();
    void InitField();
    void LoadForLater();
    void DownloadForLater();
    void StartWizard();
    void UpdateCameraSwitch();
    void UpdateLoadingScreen() const;
    void ReleaseAll();

    // Empty until Start; the states dereference it without a check.
    std::optional<SettingSceneServices> _services;
    StateId _state = StateId::WaitingCommonReady;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::shared_ptr<UILoadingScreen> _uiLoadingScreen;
    std::shared_ptr<UIFade> _fade;
    std::shared_ptr<IResource> _guideResource, _moveGuideResource;
    std::unique_ptr<SettingPreview> _preview;
    std::unique_ptr<UILegacySettingWizard> _uiSettingWizard;
    // Number of outstanding downloads. Shared with them, since they may outlive the scene.
    std::shared_ptr<std::int32_t> _downloadAssetCount = std::make_shared<std::int32_t>(0);
    bool _isEndProgress = false; // whether all downloads have finished

    // None waits for a different camera to be wanted, FadeOut for the screen to be covered, FadeIn
    // for the picture to return.
    enum class ChangeCameraTypeState { None = 0, FadeOut = 1, FadeIn = 2 };
    ChangeCameraTypeState _changeCameraTypeState = ChangeCameraTypeState::None;
    // The camera in use and the one wanted; a switch is due while they differ.
    bool _isBattleCamera = false, _nextIsBattleCamera = false;
};

} // namespace game
