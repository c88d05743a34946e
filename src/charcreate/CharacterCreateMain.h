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

// Makes the player's or the partner's character, or changes a look or a name. It leads through pages: first those for
// choosing a gender and a preset, then those for changing single things, and at the end the name or a last question.
// The player's data gets the look when the server has accepted it.
//
// CharacterCreateMain.cpp has what the pages share, CharacterCreateMainLoad.cpp how the scene begins and ends,
// CharacterCreateMainInit.cpp the texts and actions of the widgets, and CharacterCreateMainSave.cpp the name and the
// last question.
class CharacterCreateMain final : public IScene {
public:
    CharacterCreateMain();
    ~CharacterCreateMain() override;

    // `oddEyeMode`: each eye can have its own colour. `hairSplitMode`: hair can be chosen in layers.
    void Start(CharacterCreateType bootType, bool oddEyeMode, bool hairSplitMode,
               std::unique_ptr<ICreateCharacterUpdater> updater, CharacterCreateServices services);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_stateMachine.IsActive(); }
    CharacterCreateType GetBootType() const { return _bootType; }
    bool IsCreateRun() const; // the server is being told
    bool HasLoggedIn() const; // whether it has logged in again for that

    // ---- for its pages
    static std::vector<CharacterCreateMode> GetPages(CharacterCreateType bootType, bool isExtension);
    CharacterCreateMode GetMode() const { return _mode; }
    CharacterCreatePage* GetPage() const;         // null while there is none
    bool HasPage(bool next) const;                // whether there is a page after this one, or before it
    void ChangePage(bool next);                   // to the next one, or to the one before
    bool IsNextPage() const { return _nextPage; } // whether this page comes after the previous one
    void SetPageDotMax();                         // to be called when the set of pages has changed
    bool IsExtension() const;                     // whether the player has chosen the set with more pages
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
    // The presets as they were at first.
    EnumArray<GenderType, std::array<HumanAvatarData, CharacterCreateConstant::PresetMax>> avatarDatas;
    HumanAvatarData currentAvatarData; // when the page began; faces and hairs are indices in the wardrobe
    std::int32_t voiceType = 1;
    PressListener listener{PressListener::Kind::Back}; // for keys on the present page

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

    // The character whose look it begins with, or null, and the one that gets the new look.
    const CharacterData* GetCreatingCharacterData() const;
    CharacterData& GetCurrentCreatingCharacterData() const;

    void SelectNameOK();
    void Confirm(LegacyUIButton& button, std::int32_t question);
    void OnClickAlertCreateYes();
    void OnCompleteCreateCharacter();
    void OnErrorCreateCharacter();
    void SaveCharacterData(CharacterData& character) const;
    void ShowMessage(std::string_view text, std::function<void()> closed = {}); // has only the button "OK"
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
