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
    const UserData* userData; // null until the account has a character
    const Message& commonMessage;
    const LegacyUICreator& uiCreator;
    std::shared_ptr<CharacterCreateResources> characterCreateResources; // null: loaded by this scene
    std::shared_ptr<UILoadingScreen> uiLoadingScreen;                   // null: created by this scene
    bool inheritResource = false;                                       // keep the map loaded for the field
};

// Creates the player's character or partner, or changes an existing appearance or name. It is a sequence of pages:
// gender and preset, then detailed editing, and finally the name or a confirmation. The player's data is updated once
// the server has accepted the change.
//
// Source files: CharacterCreateMain.cpp (shared by all pages), CharacterCreateMainLoad.cpp (loading and closing the
// scene), CharacterCreateMainInit.cpp (strings and handlers of the widgets), CharacterCreateMainSave.cpp (name and
// final confirmation).
class CharacterCreateMain final : public IScene {
public:
    CharacterCreateMain();
    ~CharacterCreateMain() override;

    // `oddEyeMode`: allows a different colour for each eye. `hairSplitMode`: hair can be combined from layers.
    void Start(CharacterCreateType bootType, bool oddEyeMode, bool hairSplitMode,
               std::unique_ptr<ICreateCharacterUpdater> updater, CharacterCreateServices services);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_stateMachine.IsActive(); }
    CharacterCreateType GetBootType() const { return _bootType; }
    bool IsCreateRun() const; // a request to the server is running
    bool HasLoggedIn() const; // whether the client had to log in again to save the character

    // ---- functions for the pages
    static std::vector<CharacterCreateMode> GetPages(CharacterCreateType bootType, bool isExtension);
    CharacterCreateMode GetMode() const { return _mode; }
    CharacterCreatePage* GetPage() const;         // null between pages
    bool HasPage(bool next) const;                // whether there is a next or previous page
    void ChangePage(bool next);                   // to the next or previous page
    bool IsNextPage() const { return _nextPage; } // whether the last page change went forward
    void SetPageDotMax();                         // call when the set of pages has changed
    bool IsExtension() const;                     // whether the player has chosen the extended set of pages
    bool IsNaming() const { return GetPages(_bootType, false).size() == 1; } // the name is the only page
    bool IsOddEyeMode() const { return _oddEyeMode; }
    bool IsHairSplitMode() const { return _hairSplitMode; }
    // Plays the sound at the end of the frame. The last call wins; 0 plays none.
    void PlaySE(std::int32_t cue) { _playSEId = cue; }
    void StoreAvatarData(); // saves the current model's appearance, so that the page can restore it
    const CharacterCreateServices& GetServices() const { return *_services; }

    Message message; // strings for all pages
    CharacterCreateMenuUI menuUI;
    LegacyUIAnimationGroup uiAnimationGroup;
    CharacterCreatePanels panels{menuUI, uiAnimationGroup, message};
    CharacterCreateControls controls{*this};
    LegacyUIGestureRecognizer mainAreaGesture, modelAreaGesture;
    CharacterCreateStage stage;
    CharacterCreatePresetData presetData;
    EnumArray<GenderType, CharacterCreatePresetReloadData> presetReloadDatas;
    // The initial presets.
    EnumArray<GenderType, std::array<HumanAvatarData, CharacterCreateConstant::PresetMax>> avatarDatas;
    // The appearance when the page was opened. Faces and hairs are indices in CharacterCreateWardrobe instead of IDs.
    HumanAvatarData currentAvatarData;
    std::int32_t voiceType = 1;
    PressListener listener{PressListener::Kind::Back}; // receives the back key for the current page

    // ---- functions for the name page and the final confirmation
    void OpenKeyboard();
    void UpdateKeyboard(); // once a frame
    void EnterAndSelectNameOK();
    void SelectFinalConfirmOK();

private:
    // The pages have the IDs from PageState on, in the order of CharacterCreateMode.
    enum StateId : std::int32_t { Null = 0, LoadState = 1, OpenState = 2, ReleaseState = 3, PageState = 4 };
    class StateLoad;
    class StateOpen;
    class StateRelease;

    std::unique_ptr<CharacterCreatePage> MakePage(CharacterCreateMode mode);
    void SetMode(CharacterCreateMode mode);
    CharacterCreateMode GetNeighbour(bool next) const; // None if there is no such page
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

    // Returns the character that provides the initial appearance, or null.
    const CharacterData* GetCreatingCharacterData() const;
    // Returns the character that receives the new appearance.
    CharacterData& GetCurrentCreatingCharacterData() const;

    void SelectNameOK();
    void Confirm(LegacyUIButton& button, std::int32_t question);
    void OnClickAlertCreateYes();
    void OnCompleteCreateCharacter();
    void OnErrorCreateCharacter();
    void SaveCharacterData(CharacterData& character) const;
    void ShowMessage(std::string_view text, std::function<void()> closed = {}); // with an "OK" button only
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
