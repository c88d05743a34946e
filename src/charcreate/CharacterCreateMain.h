#pragma once

#include "charcreate/CharacterCreatePresetData.h"
#include "charcreate/CharacterCreatePresetReload.h"
#include "charcreate/CharacterCreateStage.h"
#include "charcreate/CharacterCreateType.h"
#include "charcreate/ui/CharacterCreateControls.h"
#include "charcreate/ui/CharacterCreateMenuUI.h"
#include "charcreate/ui/CharacterCreatePanels.h"
#include "core/message/Message.h"
#include "core/state/FiniteStateMachine.h"
#include "core/state/IScene.h"
#include "core/state/IState.h"
#include "core/util/Notification.h"
#include "data/player/HumanAvatarData.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class CharacterCreatePage;
class CharacterCreateResources;
class ICreateCharacterUpdater;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class LegacyUIFade;
class MapManager;
class MasterDatas;
class SaveData;
class UILoadingScreen;
class UserData;
struct CharacterData;

struct CharacterCreateServices {
    LegacyUICanvasAutorotation& canvasOrientation;
    MapManager& mapManager;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const UserData* userData; // null before the account has a character
    const Message& commonMessage;
    const LegacyUICreator& uiCreator;
    std::shared_ptr<CharacterCreateResources> characterCreateResources; // null to load them here
    std::shared_ptr<UILoadingScreen> uiLoadingScreen;                   // null to make one
    bool inheritResource = false;                                       // the field's map comes back afterwards
};

// Makes the player's or the partner's character, and gives them other looks and names. It leads through pages: first
// those that choose somebody, then those that change one thing each, and at the end the name or a last question. The
// look reaches the player's data once the server has taken it.
//
// CharacterCreateMain.cpp has what pages share, CharacterCreateMainLoad.cpp how it comes and goes,
// CharacterCreateMainInit.cpp what its widgets are called and do, and CharacterCreateMainSave.cpp its end.
class CharacterCreateMain final : public IScene {
public:
    CharacterCreateMain();
    ~CharacterCreateMain() override;

    // Odd eyes have two colours. Split hair has parts.
    void Start(CharacterCreateType bootType, bool oddEyeMode, bool hairSplitMode,
               std::unique_ptr<ICreateCharacterUpdater> updater, CharacterCreateServices services);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_stateMachine.IsActive(); }
    CharacterCreateType GetBootType() const { return _bootType; }
    bool IsCreateRun() const; // the server is being told
    bool HasLoggedIn() const; // for that

    // ---- for its pages
    static std::vector<CharacterCreateMode> GetPages(CharacterCreateType bootType, bool isExtension);
    CharacterCreateMode GetMode() const { return _mode; }
    CharacterCreatePage* GetPage() const;         // null while there is none
    bool HasPage(bool next) const;                // at this side of the present one
    void ChangePage(bool next);                   // to the next one, or to the one before
    bool IsNextPage() const { return _nextPage; } // the present one is further on than the last
    void SetPageDotMax();                         // after another set of pages was chosen
    bool IsExtension() const;                     // the set with more pages
    bool IsNaming() const { return GetPages(_bootType, false).size() == 1; } // there is only the page for the name
    bool IsOddEyeMode() const { return _oddEyeMode; }
    bool IsHairSplitMode() const { return _hairSplitMode; }
    void PlaySE(std::int32_t cue) { _playSEId = cue; } // at the end of the frame; the last one is heard, 0 is none
    void StoreAvatarData();                            // the current model's look, for the page to restore
    const CharacterCreateServices& GetServices() const { return *_services; }

    Message message; // the texts of all pages
    CharacterCreateMenuUI menuUI;
    LegacyUIAnimationGroup uiAnimationGroup;
    CharacterCreatePanels panels{menuUI, uiAnimationGroup, message};
    CharacterCreateControls controls{*this};
    LegacyUIGestureRecognizer mainAreaGesture, modelAreaGesture;
    CharacterCreateStage stage;
    CharacterCreatePresetData presetData;
    EnumArray<GenderType, CharacterCreatePresetReloadData> presetReloadDatas;
    EnumArray<GenderType, std::array<HumanAvatarData, CharacterCreateConstant::PresetMax>> avatarDatas; // at first
    HumanAvatarData currentAvatarData; // as the page began; faces and hairs are places in the wardrobe
    std::int32_t voiceType = 1;
    PressListener listener{PressListener::Kind::Back}; // for the present page

    // ---- for the last page
    void OpenKeyboard();
    void UpdateKeyboard(); // once a frame
    void EnterAndSelectNameOK();
    void SelectFinalConfirmOK();

private:
    enum StateId : std::int32_t { Null = 0, LoadState = 1, OpenState = 2, ReleaseState = 3, PageState = 4 }; // and on
    class StateLoad;
    class StateOpen;
    class StateRelease;

    std::unique_ptr<CharacterCreatePage> MakePage(CharacterCreateMode mode);
    void SetMode(CharacterCreateMode mode);
    CharacterCreateMode GetNeighbour(bool next) const; // None for none
    void Resize();

    void StartLoading();
    void LoadRequest();
    void UpdateLoadingScreen() const;
    void Load();
    void SetDefaultAvatars();
    void PlaceCamera();
    void Init();
    void InitChoices();
    void InitColors();
    void InitShapes();
    void InitName();
    void Open();
    void Release();

    // Whose look it begins with, if anybody's, and whose it becomes.
    const CharacterData* GetCreatingCharacterData() const;
    CharacterData& GetCurrentCreatingCharacterData() const;

    void SelectNameOK();
    void Confirm(LegacyUIButton& button, std::int32_t question);
    void OnClickAlertCreateYes();
    void OnCompleteCreateCharacter();
    void OnErrorCreateCharacter();
    void SaveCharacterData(CharacterData& character) const;
    void ShowMessage(std::string_view text, std::function<void()> closed = {}); // with a button
    bool IsSoftwareKeyboardUsed() const;
    void SetInputText(std::string_view text);
    void OnEditingDidBeginTextField();
    void OnEditingChangedText(std::string_view text);
    void BlockName(bool blocked);

    std::unique_ptr<CharacterCreateServices> _services;
    std::shared_ptr<CharacterCreateResources> _resources;
    std::unique_ptr<ICreateCharacterUpdater> _createCharacterUpdater;
    CharacterCreateType _bootType = CharacterCreateType::Default;
    bool _oddEyeMode = false, _hairSplitMode = false;
    CharacterCreateMode _mode = CharacterCreateMode::None;
    bool _nextPage = true;
    FiniteStateMachine<CharacterCreateMain, IState<CharacterCreateMain>> _stateMachine{*this};
    Notification<LegacyUICanvasAutorotation&>::Listener _resizeListener;
    engine::Ref<LegacyUIFade> _fade;
    bool _wasCameraActive = true;
    std::int32_t _playSEId = 0;
};

} // namespace game
