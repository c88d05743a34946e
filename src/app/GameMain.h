#pragma once

#include "core/state/Updateables.h"
#include "core/util/Notification.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {
class Camera;
class Canvas;
} // namespace engine

namespace game {

class Authenticate;
class BootMain;
class CharacterCreateCheckMain;
class CharacterCreateMain;
class FacebookService;
class FieldMain;
class IEffect;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class LogoMain;
class NetworkClient;
class PushTool;
class ServerTime;
class SettingManagerInLoadingMain;
class TitleMain;
class UIPopupWindow;
class UserData;
struct LegacyUICreatorResources;

// The root object. The engine creates it and calls its functions; everything else runs from there. Creates the display
// and the long-lived services, updates them in a fixed order, and switches between scenes. A scene object exists from
// the start of its state until it reports that it is finished; by then, it must have released its resources.
class GameMain final : public engine::Component {
public:
    enum class StateId {
        Boot = 0,
        Logo = 1,
        Title = 2,
        SettingManagerInLoading = 3,
        CharacterCreate = 4,
        Field = 5,
        CharacterCreatedCheck = 6,
    };

    GameMain();
    ~GameMain() override;

    static GameMain* Instance;

    // Added objects are called once per frame, in the order in which they were added. An object that is added twice is
    // called twice.
    void AddBehaviourUpdateable(IBehaviourUpdateable& object) { enabledBehaviourUpdateable.Add(object); }
    void RemoveBehaviourUpdateable(IBehaviourUpdateable& object) { enabledBehaviourUpdateable.Remove(object); }
    void AddPostUpdatable(IPostUpdateable& object) { enabledPostUpdateable.Add(object); }
    void RemovePostUpdatable(IPostUpdateable& object) { enabledPostUpdateable.Remove(object); }
    void AddBehaviourLateUpdateable(IBehaviourLateUpdateable& object) { enabledBehaviourLateUpdateable.Add(object); }
    void RemoveBehaviourLateUpdateable(IBehaviourLateUpdateable& object) {
        enabledBehaviourLateUpdateable.Remove(object);
    }

    static const char* GetStateName(StateId state);
    StateId GetState() const { return state; }
    const LegacyUICreator& GetUICreator() const { return *uiCreator; }
    void SetState(StateId next);

    void OnWake() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;
    void OnDestroy() override;

    engine::Ref<engine::Camera> MainCamera;
    engine::Ref<engine::Camera> SubCamera;
    engine::Ref<engine::Camera> StereoCamera;
    engine::Ref<engine::Camera> CanvasCamera;
    engine::Ref<engine::Canvas> MainCanvas;
    engine::Ref<engine::SceneObject> VRUIObject;

    // The scenes. All except the current one are null.
    std::unique_ptr<BootMain> boot;
    std::unique_ptr<LogoMain> logo;
    std::unique_ptr<TitleMain> title;
    std::unique_ptr<SettingManagerInLoadingMain> settingManagerInLoading;
    std::unique_ptr<CharacterCreateMain> characterCreate;
    std::unique_ptr<FieldMain> field;
    std::unique_ptr<CharacterCreateCheckMain> characterCreateCheck;

private:
    void CreateDisplay();
    void UpdateScene();
    void EndScenes();
    void FinishField();
    void FinishCharacterCreatedCheck();
    void Resize(LegacyUICanvasAutorotation& sender);
    void CheckBrokenAsset();
    void CloseBrokenAssetAlert();
    void CheckTouchScreen();
    void PlayTouchEffect(engine::Vector3 position);
    void DestroyTouchEffect();

    StateId state = StateId::Boot;
    float _unsavedTime = 0; // seconds since the player's files were last saved
    UpdateableList<IBehaviourUpdateable> enabledBehaviourUpdateable;
    UpdateableList<IPostUpdateable> enabledPostUpdateable;
    UpdateableList<IBehaviourLateUpdateable> enabledBehaviourLateUpdateable;

    std::shared_ptr<UIPopupWindow> _brokenAssetAlert; // null unless the message is open
    engine::Ref<IEffect> touchEffect;
    std::unique_ptr<LegacyUICanvasAutorotation> mainCanvasOrientation;
    Notification<LegacyUICanvasAutorotation&>::Listener _resizeListener;
    std::unique_ptr<LegacyUICreatorResources> _uiCreatorResources;
    std::unique_ptr<UserData> userData;
    std::unique_ptr<LegacyUICreator> uiCreator;
    std::unique_ptr<NetworkClient> networkClient;
    std::unique_ptr<ServerTime> serverTime;
    std::unique_ptr<Authenticate> authenticate;
    std::unique_ptr<PushTool> pushTool;
    std::unique_ptr<FacebookService> facebookService;
};

} // namespace game
