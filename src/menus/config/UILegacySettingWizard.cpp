/*
 * Runs a step-by-step setup in which the player tries the controls, picks a graphics quality and
 * goes through camera and screen settings page by page. Update drives a state machine from Init
 * through Explanation, PlayerControl, CameraControl and GraphicLevel to Config, and skips the
 * first three steps after Init when IsField() holds. State changes go through SetState, which sets
 * up the UI of the new state. A change in the popup passes through OnConfigValueChange to
 * ChangeSetting, which writes it to the config in the shared save data and applies it at once. The
 * page list is recomputed from that config whenever it is needed.
 */
#include "menus/config/UILegacySettingWizard.h"

#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "menus/config/ApplySetting.h"
#include "menus/config/SettingWizardHints.h"
#include "menus/config/UIConfigItemDataList.h"
#include "net/web/UrlConnectionFactory.h"
#include "platform/Hardware.h"
#include "platform/effect/IEffect.h"
#include "ui/menuwidgets/settings/LegacyUIConfigPopupMenu.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/menu/UIPageDot.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Tag = UIConfigData::ConfigTag;

enum WizardMessage : std::int32_t { // IDs of field messages
    ManualText = 2501,
    ResetText = 2502,
    BackText = 2503,
    NextText = 2504,
    EndText = 2505,
    LevelTitle = 2506,
    LevelQuestion = 2507,
    FirstLevel = 2508, // name of the first quality level; the other two have the next IDs
    ExplanationText = 2515,
    MoveHint = 2516, // each hint is followed by its version for portrait orientation
    CameraHint = 2518,
};

constexpr float controlInterval = 1; // seconds from the end of an exercise to the next step
constexpr const char* manualPage = "/shop_game_guide/detail/?game_guide_id=14&is_webview=1";

// The order matters. The orientation, hand and trace pages come before the pages that GetPages
// drops because of them, so a change made on a page affects only later pages and the position of
// the current one stays valid.
constexpr Tag allPages[] = {Tag::DRAW_DETAIL_SCREEN_ORIENTATION,
                            Tag::CAMERA_CONTROL_DRAG,
                            Tag::CAMERA_CONTROL_HAND,
                            Tag::CAMERA_TRACE,
                            Tag::CAMERA_TRACE_SPEED,
                            Tag::CAMERA_DISTANCE,
                            Tag::CAMERA_REVERSAL_X_AXIS,
                            Tag::CAMERA_REVERSAL_Y_AXIS,
                            Tag::CAMERA_ROTATION_SPEED,
                            Tag::CAMERA_BATTLE_CAMERA_TYPE,
                            Tag::CAMERA_INVERT_MOVE_AND_CAMERA,
                            Tag::CAMERA_SPLIT_MOVE_AND_CAMERA,
                            Tag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT};

// A setting that depends on the graphics quality, with its value for each of the three quality levels.
struct LevelSetting {
    Tag tag;
    std::array<std::int32_t, 3> values;
};
// One row per setting, one column per level. Level 1, for example, stores shadow 1, bloom 0 and 10
// persons, while level 2 differs from it only in shadow 2 and bloom 1. Rows with equal columns
// still matter, as they overwrite whatever value the player had before.
constexpr LevelSetting levelSettings[] = {
    {Tag::DRAW_DETAIL_SHADOW, {0, 1, 2}},      {Tag::DRAW_DETAIL_BLOOM, {0, 0, 1}},
    {Tag::DRAW_DETAIL_DOF, {0, 0, 0}},         {Tag::DRAW_DETAIL_ANTI_ALIASING, {0, 0, 0}},
    {Tag::DRAW_DETAIL_DRAW_LIMIT, {3, 3, 3}},  {Tag::DRAW_DETAIL_PERSON_NUM, {5, 10, 10}},
    {Tag::DRAW_DETAIL_ENEMY_NUM, {5, 10, 10}}, {Tag::DRAW_DETAIL_NPC_NUM, {4, 4, 4}},
    {Tag::DRAW_DETAIL_FOOT_STEP, {0, 1, 1}}};

// Selects the pages on which ShowControlArea displays the touch areas. These settings concern how
// the controls are used, so the player sees the effect of a choice on the areas while still on the
// page.
bool ShowsControlArea(Tag tag) {
    switch (tag) {
        case Tag::CAMERA_CONTROL_DRAG:
        case Tag::CAMERA_CONTROL_HAND:
        case Tag::CAMERA_INVERT_MOVE_AND_CAMERA:
        case Tag::CAMERA_SPLIT_MOVE_AND_CAMERA:
        case Tag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT:
        case Tag::CAMERA_BATTLE_CAMERA_TYPE:
            return true;
        default:
            return false;
    }
}

// Gives null both for a missing resource and for one that holds another type. The missing case
// occurs in Init, which does not wait for the move guide when IsField() holds.
std::shared_ptr<const engine::Template> GetTemplate(const std::shared_ptr<IResource>& resource) {
    return resource ? std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()) : nullptr;
}

// The mode is handled as a number because it doubles as the index of the popup's option.
// ChangeSetting casts the index back to the enum, so the enum's values and the order of the
// options must agree.
std::int32_t GetBattleCameraMode() {
    return static_cast<std::int32_t>(CameraManager::GetCameraBattle().GetBattleCameraMode());
}

} // namespace

// Starts from the full list and removes the pages that have no meaning under the current config.
// With two hands, a landscape orientation and camera trace off, the trace speed and the portrait
// split page go, which leaves 11 of the 13 pages. With one hand and trace on, the last three pages
// go and the battle camera type becomes the last page.
std::vector<Tag> UILegacySettingWizard::GetPages(const ConfigData& config) {
    using Orientation = ScreenOrientationType;
    const Orientation orientation = config.GetScreenOrientationType();
    const bool isPortrait = orientation == Orientation::Portrait || orientation == Orientation::ReversePortrait ||
                            orientation == Orientation::SensorPortrait;
    // Portrait and landscape are tested separately because an orientation may be neither, such as
    // one that isn't fixed to either side. Both split pages then stay in the list for a player
    // using two hands.
    const bool isLandscape = orientation == Orientation::Landscape || orientation == Orientation::ReverseLandscape ||
                             orientation == Orientation::SensorLandscape;
    const bool isOneHand = config.GetCameraControlHandType() == CameraControlHandType::OneHand;
    std::vector<Tag> pages(std::begin(allPages), std::end(allPages));
    std::erase_if(pages, [&](Tag tag) {
        switch (tag) {
            case Tag::CAMERA_TRACE_SPEED:
                return !config.IsCameraTrace();
            case Tag::CAMERA_INVERT_MOVE_AND_CAMERA:
                return isOneHand;
            case Tag::CAMERA_SPLIT_MOVE_AND_CAMERA:
                return isOneHand || isPortrait;
            case Tag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT:
                return isOneHand || isLandscape;
            default:
                return false;
        }
    });
    return pages;
}

// Copies the config before the wizard changes anything, as the values that ResetPage goes back to.
// The camera's present distance and mode are recorded too, so that FollowCameras reacts only to
// later changes. The rest of the UI is built in Init, once its templates are loaded.
UILegacySettingWizard::UILegacySettingWizard(const SettingWizardServices& services)
    : _services(services),
      _backupConfigData(services.saveData.configData),
      _root(services.canvas.getTransform(), "SettingWizard"),
      _currentCameraDistance(CameraManager::GetCameraField().GetDistanceTargetByConfig()),
      _currentCameraType(GetBattleCameraMode()) {}

// Elements may be null here: the guide and the page dots exist only after Init, the web view only
// after the manual was first opened, and the prompt only until it is answered. They are handed to
// the UI manager and not placed under the root, so destroying the root does not cover them.
UILegacySettingWizard::~UILegacySettingWizard() {
    _hints.reset();
    _root.Destroy();
    const auto destroy = [](const std::shared_ptr<UIBase>& element) {
        if (element)
            element->setDestroyImmediately();
    };
    destroy(_guideEffect);
    destroy(_pageDot);
    destroy(_uiPopupWindow);
    destroy(_uiWebView);
}

ConfigData& UILegacySettingWizard::GetConfig() const { return _services.saveData.configData; }
const std::string& UILegacySettingWizard::GetText(std::int32_t message) const {
    return _services.message.fieldMessage.GetMessage(message);
}

void UILegacySettingWizard::Update() {
    switch (_state) {
        case StateId::Init:
            // The move guide is needed only for the control exercises. The test of IsField() comes
            // first, so its resource is not touched when those are skipped.
            if (_guideResource->IsReady() && (IsField() || _moveGuideResource->IsReady()))
                Init();
            return;
        case StateId::Explanation:
            // The prompt has a single button, so it matters only that there is an answer, not
            // which one.
            if (GetAnswer() != UIPopupWindow::NONE)
                SetState(StateId::PlayerControl);
            return;
        case StateId::PlayerControl:
        case StateId::CameraControl:
            return UpdateControl();
        case StateId::GraphicLevel:
            if (const std::int32_t level = GetAnswer(); level != UIPopupWindow::NONE) {
                // The level is stored before Config begins, so the first page is built from the
                // updated config.
                ApplyLevel(static_cast<std::size_t>(level));
                SetState(StateId::Config);
            }
            return;
        case StateId::Config:
            return UpdateConfig();
        case StateId::Closing:
            return;
    }
}

void UILegacySettingWizard::SetState(StateId state) {
    // Must come first, because GetHint, IsLastConfig and SetCanFinish, called further down, choose
    // their result by the current state.
    _state = state;
    switch (state) {
        case StateId::Explanation:
            _uiPopupWindow = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::FULLSCREEN_AND_BUTTON);
            _uiPopupWindow->setText(GetText(ExplanationText));
            _uiPopupWindow->addCommand({.caption = GetText(NextText)});
            _uiPopupWindow->setBackKeyLastButton();
            _uiPopupWindow->setEnterKeyLastButton();
            UIGlobal::uiManager->instantiateAndAdd(_uiPopupWindow);
            return;
        case StateId::PlayerControl:
        case StateId::CameraControl: {
            using Area = SettingWizardHints::ShowType;
            // Clears what is left of the previous exercise's countdown. Otherwise the new exercise
            // could end without any input.
            _controlInterval = 0;
            return _hints->Begin(state == StateId::PlayerControl ? Area::Player : Area::Camera, GetConfig(), GetHint());
        }
        case StateId::GraphicLevel:
            // Also reached when the player turns back from the first page, and when no exercise
            // was ever begun.
            _hints->End();
            return AskLevel();
        case StateId::Config:
            // This activates all the navigation buttons, so it has to precede ShowPage, which
            // hides Next again if the page is the last.
            SetActiveUI(true);
            return ShowPage(GetPages(GetConfig()).front());
        default:
            return;
    }
}

// Builds the UI once the resources are ready. All parts must exist before SetActiveUI and
// LocateObjects, which access the buttons, both windows, the page dots, the guide and the hints
// without null checks. The first state is entered last, since its setup uses them as well.
void UILegacySettingWizard::Init() {
    _guideEffect = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CONTROL_STICK));
    _guideEffect->setPrefab(GetTemplate(_guideResource));
    UIGlobal::uiManager->instantiateAndAdd(_guideEffect);
    _hints = std::make_unique<SettingWizardHints>(_services.canvas, _services.message.configMessage,
                                                  _services.uiCreator, GetTemplate(_moveGuideResource));
    CreateButtons();
    _uiConfigPopup = std::make_unique<LegacyUIConfigPopupMenu>(_root.GetTransform(), _services.uiCreator);
    _uiConfigPopup->onConfigValueChange = [this](std::int32_t value, UIConfigEachSetting& setting) {
        OnConfigValueChange(value, setting);
    };
    _uiMessageWindow = std::make_unique<LegacyUIConfigMessageWindow>(_root.GetTransform(), _services.uiCreator);
    // Created for the longest possible list. ShowPage then passes the number of pages that really
    // apply.
    _pageDot = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIPageDot>(_services.canvas, static_cast<std::int32_t>(std::size(allPages))));
    SetActiveUI(false);
    LocateObjects();
    SetState(IsField() ? StateId::GraphicLevel : StateId::Explanation);
}

void UILegacySettingWizard::CreateButtons() {
    using Anchor = RectTransformAnchor;
    const struct {
        ButtonId id;
        std::int32_t text;
        Anchor anchor;
    } buttons[] = {{Reset, ResetText, Anchor::Bottom | Anchor::Left},
                   {Back, BackText, Anchor::Bottom | Anchor::Left},
                   {Next, NextText, Anchor::Bottom | Anchor::Right},
                   {End, EndText, Anchor::Top},
                   {Manual, ManualText, Anchor::Bottom | Anchor::Right}};
    // SetEnabled and SetActiveUI go through all slots of _buttons without null checks, so a new
    // ButtonId needs a row in this table.
    for (const auto& [id, text, anchor] : buttons) {
        _buttons[id] = _services.uiCreator.CreateChoiceButton(
            _root.GetTransform(), UIResource::getResource(UIPreset::GetCommonTexture()), GetText(text));
        _buttons[id]->SetAnchor(anchor);
        _buttons[id]->SetTextColor(UIPreset::GetNormalTextColor());
    }
    GetButton(Back).SetBackKey(true);
}

// Polls the open prompt. On an answer it destroys the prompt and clears the pointer, so an answer
// can be fetched only once and the caller must leave the prompting state in the same step. Calling
// it with no prompt open dereferences null.
std::int32_t UILegacySettingWizard::GetAnswer() {
    const std::int32_t answer = _uiPopupWindow->getResult();
    if (answer != UIPopupWindow::NONE)
        std::exchange(_uiPopupWindow, nullptr)->setDestroy();
    return answer;
}

// Trying out the controls

std::string UILegacySettingWizard::GetHint() const {
    // The portrait text directly follows the landscape one, so the camera hint is 2518 in
    // landscape and 2519 in portrait.
    const std::int32_t first = _state == StateId::PlayerControl ? MoveHint : CameraHint;
    return GetText(Hardware::IsLandscape() ? first : first + 1);
}

// Waits for the first matching input, then counts down before moving on, so the player has time to
// try the control. During the countdown further input is ignored. With frames of 0.25 seconds, the
// next state begins on the fourth frame after the input was noticed.
void UILegacySettingWizard::UpdateControl() {
    _hints->Update();
    const CharacterInput& input = *_services.characterInput;
    // Camera movement counts whether it comes from touch or from the pad vector, so the exercise
    // can be completed either way.
    const bool movesCamera = input.IsMoveCamera() || KeyConfig::GetCameraMovePadVector() != engine::Vector3();
    const bool moves = _state == StateId::PlayerControl ? input.moveVector != engine::Vector2() : movesCamera;
    if (_controlInterval > 0) {
        _controlInterval -= engine::Time::GetDelta();
        if (_controlInterval <= 0)
            SetState(_state == StateId::PlayerControl ? StateId::CameraControl : StateId::GraphicLevel);
    } else if (moves) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _controlInterval = controlInterval;
    }
}

// Graphics quality

void UILegacySettingWizard::AskLevel() {
    _uiPopupWindow = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
    _uiPopupWindow->setTitle(GetText(LevelTitle));
    _uiPopupWindow->setText(GetText(LevelQuestion));
    _uiPopupWindow->getPopupWindowBackground().setColumnMax(1);
    // The tag comes back as the result of the prompt and serves as the column in levelSettings.
    // The captions are messages 2508 to 2510.
    for (std::int32_t level = 0; level < 3; ++level)
        _uiPopupWindow->addCommand({.caption = GetText(FirstLevel + level), .tag = level});
    UIGlobal::uiManager->instantiateAndAdd(_uiPopupWindow);
}

// The level must be 0 to 2, as it indexes the values unchecked. Each value takes the same path as
// a change made on a page, so it is stored and applied immediately.
void UILegacySettingWizard::ApplyLevel(std::size_t level) {
    for (const LevelSetting& setting : levelSettings)
        ChangeSetting(setting.tag, setting.values[level]);
}

// Pages

bool UILegacySettingWizard::IsLastConfig() const {
    // The state is checked because _page keeps its old value after the player returns to the
    // quality prompt.
    return _state == StateId::Config && _page == GetPages(GetConfig()).back();
}

void UILegacySettingWizard::UpdateConfig() {
    // While the manual is open, the popup, the cameras and the buttons are not processed. Closing
    // it enables the controls again, and they are handled from a later frame on.
    if (_uiWebView && !_uiWebView->getSuspendFlag()) {
        if (_uiWebView->getPushedCloseButton()) {
            _uiWebView->hideAndBlank();
            SetEnabled(true);
        }
        return;
    }
    _uiConfigPopup->Update();
    if (!IsField())
        FollowCameras();
    UpdateButtons();
    // Repeated each frame because CanFinish() can change while the page stays the same, and the
    // guide then has to move between Next and End.
    LocateGuide();
}

// Handles at most one button per frame, in the order of the tests. The sound is played by the test
// itself, so End is heard even when finishing is not yet possible and the press has no other
// effect.
void UILegacySettingWizard::UpdateButtons() {
    const auto isPushed = [this](ButtonId id) {
        const bool pushed = GetButton(id).GetPushedFlag();
        if (pushed)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return pushed;
    };
    if (isPushed(Next)) {
        TurnPage(1);
    } else if (isPushed(Back)) {
        TurnPage(-1);
    } else if (isPushed(Reset)) {
        ResetPage();
    } else if (isPushed(End)) {
        if (!CanFinish())
            return;
        SetActiveUI(false);
        SetState(StateId::Closing);
    } else if (isPushed(Manual)) {
        OpenManual();
    }
}

// Going back from the first page returns to the graphics quality prompt.
void UILegacySettingWizard::TurnPage(std::int32_t step) {
    // The list is computed anew, as a choice on the current page may have added or removed later
    // pages. Turning camera trace off, for example, makes Next lead from the trace page straight
    // to the distance page. A step past the last page is ignored.
    const std::vector<Tag> pages = GetPages(GetConfig());
    const auto next = std::ranges::find(pages, _page) - pages.begin() + step;
    if (next < 0) {
        SetActiveUI(false);
        SetState(StateId::GraphicLevel);
    } else if (next < std::ssize(pages)) {
        ShowPage(pages[static_cast<std::size_t>(next)]);
    }
}

// Rebuilds the popup, the explanation, the page dots and the buttons for one setting, using the
// value now in the save data. It is called for each page turn, so anything that depends on the
// page must be refreshed here.
void UILegacySettingWizard::ShowPage(Tag tag) {
    using List = UIConfigItemDataList;
    const Message& texts = _services.message.configMessage;
    _page = tag;
    // Screen orientation is the only page taken from the drawing settings. The others come from
    // the camera list.
    const bool isDrawn = tag == Tag::DRAW_DETAIL_SCREEN_ORIENTATION;
    const std::vector<UIConfigData> list = List::Create(isDrawn ? List::ListType::DrawDetail : List::ListType::Camera,
                                                        texts, _services.saveData, _services.gameConfigData);
    // The chosen list has to contain the tag, because the search result is used without a check.
    // The reference points into the list, which must therefore outlive it.
    const UIConfigData& data = *std::ranges::find(list, tag, &UIConfigData::tag);
    _setting.emplace(UIConfigEachSetting::CONFIG_TAG_LIST{}, data.title);
    if (data.detailExplanationArray.empty())
        _setting->setExplanation(data.detailExplanation);
    else
        _setting->setExplanationArray(data.detailExplanationArray);

    LegacyUIConfigPopupMenu& popup = *_uiConfigPopup;
    popup.SetConfigSetting(*_setting);
    popup.SetTitle(data.title);
    popup.SetConfigType(static_cast<LegacyUIConfigPopupMenu::ConfigType>(data.configType));
    popup.DeleteAllCommandButton();
    if (data.configType == UIConfigData::ConfigType::Slider) {
        // Message IDs of the label at the slider's left end. The label at its right end has the next ID.
        constexpr std::int32_t near = 12, slow = 56;
        const std::int32_t text = tag == Tag::CAMERA_DISTANCE ? near : slow;
        // Values run from 0 to valueMax inclusive, so a maximum of 10 means 11 values.
        _setting->setSettingTypeNumber(data.valueMax + 1, texts.GetMessage(text), texts.GetMessage(text + 1));
        _setting->setInt(data.currentValue);
        popup.SetSliderText(_setting->getTextMin(), _setting->getTextMax());
        // Initialising the slider must not be reported as a change by the player.
        const auto report = std::exchange(popup.onConfigValueChange, nullptr);
        popup.SetSliderLevel(0, data.valueMax);
        popup.SetSliderValue(data.currentValue);
        popup.onConfigValueChange = report;
    } else {
        _setting->setSettingTypeText(data.valueTextArray);
        _setting->setInt(data.currentValue);
        for (const std::string& text : data.valueTextArray)
            popup.AddCommandButton(text);
        popup.SetSelectedIndex(data.currentValue);
    }
    popup.CalculateSize();
    _uiMessageWindow->SetText(_setting->getExplanationText());

    // Index and count both refer to the filtered list, so the dots match the pages the player can
    // actually reach.
    const std::vector<Tag> pages = GetPages(GetConfig());
    _pageDot->SetPage(static_cast<std::int32_t>(std::ranges::find(pages, tag) - pages.begin()),
                      static_cast<std::int32_t>(pages.size()));
    GetButton(Next).SetActive(!IsLastConfig());
    // Applies the stored flag to this page again, since the guide is hidden or shown depending on
    // whether the page is the last.
    SetCanFinish(_canFinish);
    // Has to follow CalculateSize and the new explanation text, as the windows are placed by their
    // size.
    LocateObjects();
    if (changeConfig)
        changeConfig(tag);
}

// The player can also change the camera in the scene behind the popup, by touch or keys. The popup then shows the new
// value.
void UILegacySettingWizard::FollowCameras() {
    if (_page == Tag::CAMERA_DISTANCE) {
        const std::int32_t distance = CameraManager::GetCameraField().GetDistanceTargetByConfig();
        // The exchange records the new distance while comparing it with the old one, so each
        // change updates the slider once.
        if (std::exchange(_currentCameraDistance, distance) != distance)
            _uiConfigPopup->SetSliderValue(distance);
    } else if (_page == Tag::CAMERA_BATTLE_CAMERA_TYPE) {
        const std::int32_t mode = GetBattleCameraMode();
        if (std::exchange(_currentCameraType, mode) != mode)
            _uiConfigPopup->SelectIndex(mode);
    }
}

// Restores only the setting on the current page, with its value from when the wizard was created.
// It writes nothing to the config itself but relies on the popup reporting the new value to
// OnConfigValueChange.
void UILegacySettingWizard::ResetPage() {
    const std::int32_t value = UIConfigItemDataList::Read(_page, _backupConfigData);
    if (_setting->getSettingType() == UIConfigEachSetting::VALUE_NUMBER)
        _uiConfigPopup->SetSliderValue(value);
    else
        _uiConfigPopup->SelectIndex(value);
}

void UILegacySettingWizard::OnConfigValueChange(std::int32_t value, UIConfigEachSetting& setting) {
    // The setting has to take the new value first, because the explanation shown below can depend
    // on the chosen option.
    setting.pushedPopupMenu(value);
    ChangeSetting(_page, value);
    // Sliders stop here, so dragging one through many values does not play the sound each time.
    if (setting.getSettingType() != UIConfigEachSetting::VALUE_TEXT)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _uiMessageWindow->SetText(setting.getExplanationText());
}

// The common path for changes from pages and from quality levels. The value is stored first
// because ApplySetting reads it from the config.
void UILegacySettingWizard::ChangeSetting(Tag tag, std::int32_t value) {
    UIConfigItemDataList::Store(tag, value, GetConfig());
    ApplySetting(tag, GetConfig(), _services.mapManager, _services.characterManager, _services.farDistance);
    // Records the distance that this change caused. FollowCameras would otherwise take it for a
    // movement made in the scene and set the slider again.
    if (tag == Tag::CAMERA_DISTANCE)
        _currentCameraDistance = CameraManager::GetCameraField().GetDistanceTargetByConfig();
    if (tag == Tag::CAMERA_BATTLE_CAMERA_TYPE && !IsField()) {
        CameraManager::GetCameraBattle().SetBattleCameraMode(static_cast<CameraBattle::CameraMode>(value));
        _currentCameraType = value;
    }
    // The areas are drawn from the config, so visible ones must be refreshed after a change.
    // Hidden ones stay hidden.
    if (_hints->IsAreaShown())
        ShowControlArea();
}

void UILegacySettingWizard::OpenManual() {
    // The web view is created on first use and kept for later. It starts suspended and is resumed
    // only after the request has been posted.
    if (!_uiWebView) {
        _uiWebView = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
        _uiWebView->setSuspendImmediately();
        _uiWebView->setVisible(true);
        _uiWebView->setTitle(GetText(ManualText));
    }
    const std::string page = GameConfigData::SetWebShopUrlRequireQuery(manualPage);
    _uiWebView->postURL(_services.gameConfigData.GetWebShopLoginURL(),
                        UrlConnectionFactory::CreatePostData(page, _services.authenticate));
    _uiWebView->resume();
    SetEnabled(false);
}

// The flag is kept in any state, but the display is touched only in Config. ShowPage applies it
// when that state is entered.
void UILegacySettingWizard::SetCanFinish(bool canFinish) {
    _canFinish = canFinish;
    if (_state != StateId::Config)
        return;
    GetButton(End).SetTextColor(CanFinish() ? UIPreset::GetNormalTextColor() : UIPreset::GetInvalidTextColor());
    // On the last page Next is hidden, so while finishing is not possible there is no button for
    // the guide to point at.
    if (IsLastConfig() && !CanFinish())
        _guideEffect->setSuspendImmediately();
    else if (_guideEffect->getSuspendFlag())
        _guideEffect->resume();
}

void UILegacySettingWizard::SetEnabled(bool enabled) {
    // The buttons and the popup do not exist before Init has run.
    if (_state == StateId::Init)
        return;
    for (const auto& button : _buttons)
        button->SetEnableControlAndColor(enabled);
    _uiConfigPopup->SetEnabled(enabled);
    if (IsField())
        return;
    _services.characterInput->SetEnabled(enabled);
    // With input disabled, the character is set to idle so that it does not go on with the
    // movement it was in.
    if (const auto player = _services.characterManager.GetPlayer(); player && !enabled)
        player->SetIdle();
}

// Shows or hides everything that belongs to the pages. Next and the guide may need to be hidden
// again afterwards, which ShowPage does. The control areas are only hidden here, as showing them
// depends on the page.
void UILegacySettingWizard::SetActiveUI(bool active) {
    for (const auto& button : _buttons)
        button->SetActive(active);
    const Language language = SaveData::GetSystemLanguageToLanguage(_services.saveData.currentSystemLanguage);
    // The manual is only available in Japanese.
    GetButton(Manual).SetActive(active && !IsField() && language == Language::Japanese);
    _uiConfigPopup->SetActive(active);
    _uiMessageWindow->SetActive(active);
    if (active) {
        _pageDot->resume();
        _guideEffect->resume();
    } else {
        _pageDot->setSuspendImmediately();
        _guideEffect->setSuspendImmediately();
        _hints->HideArea();
    }
}

// Layout

void UILegacySettingWizard::CalledChangedScreenSize() {
    if (_state == StateId::Init)
        return;
    // The exercise's hint is set up again because its text differs between landscape and portrait.
    // A running countdown is left as it is.
    if (_state == StateId::PlayerControl || _state == StateId::CameraControl)
        _hints->Begin(_state == StateId::PlayerControl ? SettingWizardHints::ShowType::Player
                                                       : SettingWizardHints::ShowType::Camera,
                      GetConfig(), GetHint());
    LocateObjects();
}

void UILegacySettingWizard::ShowControlArea() {
    if (ShowsControlArea(_page))
        _hints->ShowArea(SettingWizardHints::ShowType::All, GetConfig());
    else
        _hints->HideArea();
}

void UILegacySettingWizard::LocateObjects() {
    const UICoordinateSystem& coords = _services.canvas.getCoords();
    const bool isLandscape = UIGlobal::uiScreen->getLandScapeFlag();
    // These are used as margins, each measured inwards from its own edge. A button anchored to the
    // right therefore takes a negative x: with a right margin of 20, Next is at -20 - 96 = -116.
    const float left = coords.getLeftX(), right = coords.getRightX(), top = coords.getTopY(),
                bottom = coords.getBottomY();
    // The buttons are anchored to the edges of the root, so it has to span the whole canvas.
    _root.SetSize(static_cast<float>(coords.getWidth()), static_cast<float>(coords.getHeight()));
    const float y = bottom + (isLandscape ? 100.f : 130.f);
    GetButton(Back).SetPosition(left + 96, y);
    GetButton(Reset).SetPosition(left + 256, y);
    GetButton(Next).SetPosition(-right - 96, y);
    GetButton(Manual).SetPosition(-right - 256, y);
    GetButton(End).SetPosition(0, -top - 128);
    _pageDot->setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getBottomY() - 100);

    // The side is 1 for the left edge and -1 for the right, and positions refer to the window's
    // centre. A popup 400 wide with a left margin of 20 is centred at 16 + 20 + 200 = 236. In
    // landscape the margins are taken off the height by scaling: margins of 20 and 40 with a
    // height of 600 give 0.9.
    const auto place = [&](LegacyUIObjectBase& window, float side, float inset) {
        const engine::Vector2 size = window.GetSize();
        const float scale = isLandscape ? 1 - (top + bottom) / size.y : 1;
        window.SetScale(scale, scale);
        window.SetPosition(side * (16 + inset + size.x / 2),
                           (isLandscape ? bottom - top - 64 : -top - 200) - size.y / 2);
    };
    place(*_uiConfigPopup, 1, left);
    place(*_uiMessageWindow, -1, right);
    // Other states have no page, so neither the areas nor the guide may be set by _page there.
    if (_state == StateId::Config) {
        ShowControlArea();
        LocateGuide();
    }
}

// The guide points at the next button to press.
void UILegacySettingWizard::LocateGuide() const {
    const UICoordinateSystem& coords = _services.canvas.getCoords();
    const ButtonId id = IsLastConfig() && CanFinish() ? End : Next;
    const engine::Vector2 place = GetButton(id).GetPosition();
    // Button positions are relative to their anchors with y upwards, whereas the guide is placed
    // from the top left with y downwards. On a canvas of 1280 by 720, Next at (-96, 100) from the
    // bottom right becomes (1184, 620), and End at (0, -128) from the top centre becomes (640,
    // 128).
    const auto x = static_cast<std::int32_t>(place.x), y = static_cast<std::int32_t>(place.y);
    if (id == End)
        _guideEffect->setPosition(coords.getWidth() / 2 + x, -y);
    else
        _guideEffect->setPosition(coords.getWidth() + x, coords.getHeight() - y);
}

} // namespace game
