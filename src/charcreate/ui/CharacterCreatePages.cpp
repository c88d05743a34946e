/*
 * Runs most steps of character creation: how a page opens and closes its panels, reacts to touch,
 * and places its models and the camera. PanelPage moves the panels, ChoicePage adds picking one of
 * several models, and EditPage adds work on a single model, stage.editModel.current.
 * ChoicePage::In clears that pointer and the edit pages set it again, so their placing code
 * depends on In having run first. The pages keep little state of their own: the selections live in
 * the widgets, the controls and the stage, all reached through _main. MakeCharacterCreatePage
 * picks the class for a mode.
 */
#include "charcreate/ui/CharacterCreatePages.h"

#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"

#include <vector>

namespace game {
namespace {

// Base of pages with panels that slide in from the right.
class PanelPage : public CharacterCreatePage {
public:
    using CharacterCreatePage::CharacterCreatePage;

protected:
    // The list is built again on each call from In, Out and IsMoving, so it has to name the same
    // panels when a page closes as when it opened, or a panel would stay open. It must not be
    // empty unless IsMoving is overridden too, because IsMoving takes the front element.
    virtual std::vector<LegacyUIView*> GetPanels() const = 0; // the page waits until the first panel has opened

    void In(bool right) override {
        CharacterCreatePage::In(right);
        for (LegacyUIView* panel : GetPanels())
            _main.panels.InRightPanel(*panel);
    }
    // A page may list panels that are already hidden, since OutView returns early for them.
    void Out(bool right) override {
        CharacterCreatePage::Out(right);
        for (LegacyUIView* panel : GetPanels())
            _main.panels.OutRightPanel(*panel);
    }
    // The panels of a page start together and with the same duration, so the first one can stand
    // for the rest.
    bool IsMoving() const override { return _main.panels.IsMoving(*GetPanels().front()); }
};

// ---- gender and preset

// Lets the player choose one of several models, with buttons or by touch.
class ChoicePage : public PanelPage {
public:
    using PanelPage::PanelPage;

    // The base class goes first, and each model is then put at its root position as it is after
    // that call.
    void Resize() override {
        PanelPage::Resize();
        for (const auto& model : GetModels())
            model->SetPosition(model->GetRootPosition());
    }

protected:
    // A touch is looked up in this list and the resulting index goes to Select unchanged, so the
    // order of the models has to match the indices that the controls use.
    virtual const CharacterCreateStage::Models& GetModels() const = 0;
    virtual void Select(std::int32_t index) = 0;

    void In(bool right) override {
        // No model is edited while the player is still choosing one. EditPage::In sets the pointer
        // again.
        _main.stage.editModel.current = nullptr;
        PanelPage::In(right);
    }
    void SetTouchable(bool touchable) override {
        _main.controls.SetMainAreaGestureEnabled(touchable);
        // The handler is replaced on every call, also when touch is turned off, so taps go to the
        // choice page that was updated last. It holds a pointer to this page and asks GetModels at
        // the time of the tap. A negative index means that the tap hit no model.
        _main.mainAreaGesture.tap = [this](auto&, const LegacyUITapEvent& event) {
            if (const std::int32_t index = _main.stage.FindModel(GetModels(), event.position); index >= 0)
                Select(index);
        };
    }
    void Update() override { UpdateKeys(); }

    // Places the models from right to left. Their depth depends on their state, to bring the chosen one closer.
    void PlaceModels(float firstX, float stepX, const float (&depths)[3]) {
        float x = firstX;
        for (const auto& model : GetModels()) {
            const float height = model->GetModelObject().GetHeightOffset();
            // The state is used directly as an array index, so its values have to stay within 0 to
            // 2 and in the order of the depths.
            model->SetRootPosition({x, height, depths[static_cast<std::size_t>(model->state)]});
            x -= stepX;
        }
        // The camera is the same in landscape and portrait, where only the models' places differ.
        // It stands at z = 1.7, so a greater depth is closer: a model at 0.2 is 1.5 away along z,
        // and one at -1.5 is 3.2 away.
        _main.stage.cameraPosition = {0, 1.3f, 1.7f};
        _main.stage.cameraLookAtPosition = {0, 1.2f, 0};
    }
};

// The page for the gender. The player can't go on without a selection, and a changed selection
// discards the preset chosen earlier.
class PageGender final : public ChoicePage {
public:
    using ChoicePage::ChoicePage;

    void Right() override {
        if (GetGender() >= 0)
            ChoicePage::Right();
    }
    // The last argument of PlaceModels contains the depths of a model: if none is chosen, if this one is chosen, and if
    // another one is chosen.
    void UpdateRootPosition() override {
        // The first two models stand at x = 0.33 and -0.33 in landscape. Choosing one moves it
        // from depth 0.1 to 0.2, towards the camera, and the other back to 0.
        if (Hardware::IsLandscape())
            PlaceModels(0.33f, 0.66f, {0.1f, 0.2f, 0});
        else
            PlaceModels(0.3f, 0.6f, {-1.7f, -1.5f, -2});
    }

private:
    std::vector<LegacyUIView*> GetPanels() const override { return {_main.menuUI.genderWindow.Get()}; }
    const CharacterCreateStage::Models& GetModels() const override { return _main.stage.baseModels; }
    void Select(std::int32_t index) override { _main.controls.SelectGender(index); }
    // The widget itself holds the selection. A negative index means that nothing is selected.
    std::int32_t GetGender() const { return _main.menuUI.genderWindow->GetSelectIndex(); }

    // Whether the welcome message covers the page and receives its input.
    bool IsCovered() const { return !_main.menuUI.pageControl->IsUserInteractionEnabled(); }
    void SetTouchable(bool touchable) override {
        ChoicePage::SetTouchable(touchable);
        if (IsCovered()) // opening genderWindow has also enabled its input
            _main.menuUI.genderWindow->SetUserInteractionEnabled(false);
    }
    void Update() override {
        if (!IsCovered())
            ChoicePage::Update();
    }
    void In(bool right) override {
        ChoicePage::In(right);
        // Remembered so that OnOut can tell whether the selection differs from the one on entry.
        _prevGender = GetGender();
        _main.stage.ResetCharaCamera();
        _main.stage.InGenderModel(right);
        // There is no page to go back to from here, so the left cursor fades out. Out brings it
        // back for the other pages.
        _main.panels.OutCursor(_main.menuUI.pageControl->LButton());
        // Matches the check in Right, so the button is enabled on entry only if it would have an
        // effect.
        _main.menuUI.pageControl->RButton().SetEnabled(GetGender() >= 0);
    }
    void Out(bool right) override {
        ChoicePage::Out(right);
        _main.stage.OutGenderModel();
        _main.panels.InCursor(_main.menuUI.pageControl->LButton());
    }
    // Compares only the selections at entry and exit. A player who goes from gender 0 to 1 and
    // back to 0 keeps the preset, while leaving with 1 clears it and gives the preset models the
    // selection colour again.
    void OnOut(bool /*right*/) override {
        if (GetGender() == _prevGender)
            return;
        _main.controls.ClearPreset();
        for (const auto& model : _main.stage.GetPresetModels())
            model->SetColor(CharacterCreateConstant::ModelSelectColor);
    }

    // Each In overwrites this before OnOut reads it.
    std::int32_t _prevGender = -1;
};

// The page for the preset. It shows the preset models side by side and, on the way forward,
// applies the chosen one to the parameters that the later pages edit.
class PagePreset final : public ChoicePage {
public:
    using ChoicePage::ChoicePage;

    void Right() override {
        if (IsChosen())
            ChoicePage::Right();
    }
    void UpdateRootPosition() override {
        // Three models stand at x = 0.7, 0 and -0.7 in landscape, and at 0.4, 0 and -0.4 in
        // portrait, where there is less width.
        if (Hardware::IsLandscape())
            PlaceModels(0.7f, 0.7f, {-0.5f, -0.3f, -1});
        else
            PlaceModels(0.4f, 0.4f, {-1.7f, -1.5f, -2.2f});
    }

private:
    std::vector<LegacyUIView*> GetPanels() const override {
        return {_main.menuUI.presetWindow.Get(), _main.menuUI.restoreButton.Get()};
    }
    const CharacterCreateStage::Models& GetModels() const override { return _main.stage.GetPresetModels(); }
    void Select(std::int32_t index) override { _main.controls.SelectPreset(index); }
    // Both bounds are needed: the index is negative without a choice, and presetWindow also has a
    // reload button, which is not a preset.
    bool IsChosen() const {
        return _main.controls.GetPreset() >= 0 && _main.controls.GetPreset() < CharacterCreateConstant::PresetMax;
    }

    void In(bool right) override {
        ChoicePage::In(right);
        // The gender may have changed on the previous page, so the later pages are reset.
        _main.controls.prevPresetIndex = right ? -1 : _main.controls.GetPreset();
        if (right)
            _main.stage.ResetCharaCamera();
        else
            _main.stage.MoveCharaCamera();
        _main.stage.InPresetModel(right);
        _main.menuUI.pageControl->LButton().SetEnabled(true);
        _main.menuUI.pageControl->RButton().SetEnabled(IsChosen());
    }
    void Out(bool right) override {
        ChoicePage::Out(right);
        _main.stage.OutPresetModel(right);
    }
    // In sets prevPresetIndex to -1 when the player arrives from the gender page, so any chosen
    // preset counts as new and is applied. A player who returns from a later page with preset 1
    // and leaves with preset 1 again keeps the edited parameters. Going back to the gender page
    // applies nothing.
    void OnOut(bool right) override {
        if (right && _main.controls.GetPreset() != _main.controls.prevPresetIndex)
            _main.controls.UpdateCustomParam();
    }
};

// ---- editing the chosen character

class EditPage : public PanelPage {
public:
    using PanelPage::PanelPage;

protected:
    // The current model is set before the base class runs, because the placing code dereferences
    // it. PageVoice skips this method, since it would switch back to the base model.
    void In(bool right) override {
        CharacterCreateEditModel& models = _main.stage.editModel;
        models.current = models.baseModel;
        _main.StoreAvatarData();
        PanelPage::In(right);
    }

    void Place(engine::Vector3 model, engine::Vector3 camera, engine::Vector3 lookAt) {
        _main.stage.editModel.SetRootPosition(model);
        _main.stage.cameraPosition = camera;
        _main.stage.cameraLookAtPosition = lookAt;
    }
    // Shows the whole body, in the centre.
    void PlaceBody(float x, float z, float cameraHeight, float cameraZ) {
        // The camera looks at the middle axis, x = 0 and z = 0, and takes only the y component of
        // the look-at offset. PlaceHead adds the whole offset to the camera position instead.
        Place({x, GetHeight(), z}, {0, cameraHeight, cameraZ},
              {0, cameraHeight + CharacterCreateConstant::CharaCameraLookAtOffset.y, 0});
    }
    void PlaceHead(float x, float cameraZ) {
        // The camera height follows the model's proportions. With a height offset of 0.1 and a
        // head offset of -1.4, it is 0.1 + 1.4 = 1.5.
        const engine::Vector3 camera{0, GetHeight() - GetHead(), cameraZ};
        Place({x, GetHeight(), -1}, camera, camera + CharacterCreateConstant::CharaCameraLookAtOffset);
    }
    float GetHeight() const { return GetModel().GetHeightOffset(); }
    float GetHead() const { return GetModel().GetHeadOffset(); }
    static float GetSideX() { return Hardware::IsLandscape() ? 0.2f : 0.1f; } // model position beside the panels

private:
    // Dereferences the current model without a check, so nothing that needs GetHeight or GetHead
    // may run before In has set it.
    const ModelObject& GetModel() const { return _main.stage.editModel.current->GetModelObject(); }
};

// The page for the choice of the mode, which is where the edited model first appears. It uses keys
// and buttons, and leaves the main area gesture alone.
class PageModeSelect final : public EditPage {
public:
    using EditPage::EditPage;

    void Right() override {
        if (_main.menuUI.modeSelectWindow->GetSelectIndex() >= 0)
            EditPage::Right();
    }
    void UpdateRootPosition() override {
        // The body is placed with the camera at head height. Along z, the model is 1.8 from the
        // camera in landscape and 2.8 in portrait.
        PlaceBody(0, Hardware::IsLandscape() ? -0.5f : -1.5f, GetHeight() - GetHead(), 1.3f);
    }

private:
    std::vector<LegacyUIView*> GetPanels() const override { return {_main.menuUI.modeSelectWindow.Get()}; }
    void SetTouchable(bool /*touchable*/) override {}
    void Update() override { UpdateKeys(); }

    // The selection is cleared before the panel opens, so Right does nothing until the player
    // chooses again. A player who comes back from a later page finds the old selection.
    void In(bool right) override {
        if (right) // clear the selection, as the player has to choose each time
            _main.controls.SetModeSelect(-1);
        EditPage::In(right);
        if (right)
            _main.stage.PlaceEditModel();
        _main.stage.MoveCharaCamera();
        _main.stage.InModeSelectModel(right);
    }
    // On the way forward the model stays on the stage, because the next page goes on using it.
    void Out(bool right) override {
        EditPage::Out(right);
        if (!right)
            _main.stage.OutModeSelectModel(false);
    }
};

// Base of the pages that show the whole body beside their panels.
class BodyPage : public EditPage {
public:
    using EditPage::EditPage;

    // With a head offset of -1.4, the camera height is 0.2 + 0.7 = 0.9, about the middle of the
    // body. The model is 3.7 away along z.
    void UpdateRootPosition() override { PlaceBody(GetSideX(), -2, 0.2f - 0.5f * GetHead(), 1.7f); }
};

class PageAge final : public BodyPage {
public:
    using BodyPage::BodyPage;

private:
    std::vector<LegacyUIView*> GetPanels() const override {
        // The controls decide which age window is in use. It has to come first, as the page waits
        // for the first panel.
        return {&_main.controls.GetAgeWindow(), _main.menuUI.exchangeButton.Get(), _main.menuUI.restoreButton.Get(),
                _main.menuUI.bodyShapeDisplay.Get()};
    }
    void In(bool right) override {
        // Runs before the base class asks for the panels, so GetAgeWindow is evaluated after this
        // preparation.
        _main.controls.BeginAge();
        BodyPage::In(right);
        _main.stage.MoveCharaCamera();
        _main.stage.MoveEditModel(true);
    }
};

class PageShape final : public BodyPage {
public:
    using BodyPage::BodyPage;

private:
    std::vector<LegacyUIView*> GetPanels() const override {
        return {_main.menuUI.shapeWindow.Get(), _main.menuUI.restoreButton.Get(), _main.menuUI.bodyShapeDisplay.Get()};
    }
    void In(bool right) override {
        // Brings the display up to date before it slides into view.
        _main.controls.UpdateBodyShapeDisplay();
        BodyPage::In(right);
        _main.stage.MoveCharaCamera();
        _main.stage.MoveEditModel(!right);
    }
};

// Lets the player choose a face. This page and the hair page share a camera position, so when the player switches
// between them, the camera stays where the player has moved it.
class PageFace final : public EditPage {
public:
    using EditPage::EditPage;

    // The camera is 1.5 in front of the head along z. These values have to stay equal to those of
    // PageHair, or the shared camera position would no longer fit both pages.
    void UpdateRootPosition() override { PlaceHead(GetSideX(), 0.5f); }

private:
    std::vector<LegacyUIView*> GetPanels() const override {
        return {&_main.controls.GetFaceWindow(), _main.menuUI.restoreButton.Get()};
    }
    void In(bool right) override {
        EditPage::In(right);
        // Moving forward, the player comes from a body page, whose camera is elsewhere. Coming
        // back from the hair page, the camera is left alone.
        if (right)
            _main.stage.MoveCharaCamera();
        _main.stage.MoveEditModel(right);
    }
};

class PageHair final : public EditPage {
public:
    using EditPage::EditPage;

    void UpdateRootPosition() override { PlaceHead(GetSideX(), 0.5f); }

private:
    std::vector<LegacyUIView*> GetPanels() const override {
        std::vector<LegacyUIView*> panels{&_main.controls.GetHairWindow(), _main.menuUI.restoreButton.Get()};
        // In split mode, one button for each hair mode opens together with the hair window.
        if (_main.IsHairSplitMode())
            for (const auto& button : _main.menuUI.hairButtons)
                panels.push_back(button.Get());
        return panels;
    }
    void In(bool right) override {
        // The voice page leaves the preset model as the current one. EditPage::In also sets the
        // base model, but too late for BeginHair.
        _main.stage.editModel.current = _main.stage.editModel.baseModel;
        _main.controls.BeginHair();
        EditPage::In(right);
        // The mirror image of PageFace: the camera is moved for a player who returns from a later
        // page, and kept for one who comes from the face page.
        if (!right)
            _main.stage.MoveCharaCamera();
        _main.stage.MoveEditModel(!right);
    }
};

class PageVoice final : public BodyPage {
public:
    using BodyPage::BodyPage;

private:
    std::vector<LegacyUIView*> GetPanels() const override { return {_main.menuUI.voiceSelectWindow.Get()}; }
    void In(bool right) override { // shows the preset model, which also has the edited appearance
        _main.controls.StartSelectVoice();
        _main.stage.editModel.current = _main.stage.editModel.presetModel;
        // Calls PanelPage::In directly, because EditPage::In would make the base model current
        // again and store the avatar data.
        PanelPage::In(right);
        _main.stage.MoveCharaCamera();
        _main.stage.InNameInputModel();
    }
    void Out(bool right) override {
        BodyPage::Out(right);
        _main.stage.OutNameInputModel();
    }
};

// Shows the buttons on the left of a detail page, which select a detail such as the eye colour or the nose's shape.
// CharacterCreateControls shows the other widgets. All three detail pages use this class.
class PageDetail final : public EditPage {
public:
    using EditPage::EditPage;

    void UpdateRootPosition() override {
        // The head is centred, at x = 0. The camera is 1.5 away on the Detail page in portrait,
        // and 1 away in all other cases.
        PlaceHead(0, !Hardware::IsLandscape() && _main.GetMode() == CharacterCreateMode::Detail ? 0.5f : 0);
    }

private:
    // Detail, Detail1 and Detail2 have to be consecutive in the enum, as they become the indices
    // 0, 1 and 2. The mode is read on each call, so Out has to run while GetMode still returns
    // this page's mode, or the wrong window would close.
    LegacyUIView& GetButtons() const {
        return *_main.menuUI.detailWindows[static_cast<std::size_t>(_main.GetMode()) -
                                           static_cast<std::size_t>(CharacterCreateMode::Detail)];
    }
    std::vector<LegacyUIView*> GetPanels() const override { return {}; }
    // Replaces the inherited version, which would take the front of an empty list. The buttons on
    // the left are the only panel that this page moves itself.
    bool IsMoving() const override { return _main.panels.IsMoving(GetButtons()); }
    // Whether this is the last page of details. The pages after it show the preset model instead of the base model.
    bool IsLast() const { return !_main.IsExtension() || _main.GetMode() == CharacterCreateMode::Detail2; }

    void In(bool right) override {
        EditPage::In(right);
        _main.controls.BeginDetails(_main.GetMode());
        _main.panels.InLeftPanel(GetButtons());
        // Reset the camera on the Detail2 page, and when the player returns to the last detail page. Otherwise, the
        // camera stays where the player has moved it.
        if (_main.GetMode() == CharacterCreateMode::Detail2 || (!right && IsLast()))
            _main.stage.MoveCharaCamera();
        // The argument is false only when the player returns to the last detail page, the one case
        // where the stage comes back from the preset model.
        _main.stage.InDetail2Model(right || !IsLast());
    }
    void Out(bool right) override {
        EditPage::Out(right);
        _main.panels.OutLeftPanel(GetButtons());
        // Ends the selected detail in both directions, so that none stays active on the next page.
        _main.controls.SetDetailMode(CharacterCreateDetailMode::None, false);
        // Matches the case in In: the models change places only between the last detail page and
        // the pages after it.
        if (right && IsLast())
            _main.stage.OutDetail2Model();
    }
};

} // namespace

// The caller owns the page and has to handle null. The page works through main, which must outlive
// it.
std::unique_ptr<CharacterCreatePage> MakeCharacterCreatePage(CharacterCreateMode mode, CharacterCreateMain& main) {
    switch (mode) {
        case CharacterCreateMode::Gender:
            return std::make_unique<PageGender>(main);
        case CharacterCreateMode::Preset:
            return std::make_unique<PagePreset>(main);
        case CharacterCreateMode::ModeSelect:
            return std::make_unique<PageModeSelect>(main);
        case CharacterCreateMode::Age:
            return std::make_unique<PageAge>(main);
        case CharacterCreateMode::Shape:
            return std::make_unique<PageShape>(main);
        case CharacterCreateMode::Face:
            return std::make_unique<PageFace>(main);
        case CharacterCreateMode::Hair:
            return std::make_unique<PageHair>(main);
        case CharacterCreateMode::Voice:
            return std::make_unique<PageVoice>(main);
        // The three modes get separate objects of one class, which tell themselves apart with
        // GetMode.
        case CharacterCreateMode::Detail:
        case CharacterCreateMode::Detail1:
        case CharacterCreateMode::Detail2:
            return std::make_unique<PageDetail>(main);
        default:
            return nullptr;
    }
}

} // namespace game
