/*
 * Implements the two closing pages on a shared base that slides in a panel on the right and shows
 * the chosen preset. The base makes the preset the current model on entry, and each page then sets
 * its own camera and handles its own keys. The derived pages call the base In and Out first and
 * add their own steps after them. In Update, a key that triggers an action returns at once, so the
 * model isn't also turned by the pad in that frame.
 */
#include "charcreate/CharacterCreateLastPages.h"

#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "data/player/KeyConfig.h"
#include "platform/Hardware.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {

namespace {

// Base of the last pages, which show the chosen preset with all changes.
class LastPage : public CharacterCreatePage {
public:
    using CharacterCreatePage::CharacterCreatePage;

protected:
    // The current model is set before anything else because Place reads it, and because edits
    // reach the preset only while it is set.
    void In(bool right) override {
        CharacterCreateEditModel& models = _main.stage.editModel;
        models.current = models.presetModel;
        CharacterCreatePage::In(right);
        _main.panels.InRightPanel(GetPanel());
        _main.stage.InNameInputModel();
        _main.panels.OutCursor(_main.menuUI.pageControl->RButton());
    }
    void Out(bool right) override {
        CharacterCreatePage::Out(right);
        _main.panels.OutRightPanel(GetPanel());
        _main.stage.OutNameInputModel();
    }
    // Undoes the hiding of the right button in In, since these pages have no next page to go to.
    void OnOut(bool /*right*/) override { _main.panels.InCursor(_main.menuUI.pageControl->RButton()); }
    bool IsMoving() const override { return _main.panels.IsMoving(GetPanel()); }
    virtual LegacyUIView& GetPanel() const = 0;

    // Puts the camera level with the model's head and centred on x = 0, so a positive modelX moves
    // the model off centre. For a height offset of 0.2, a head offset of 0.05 and cameraZ 0.5, the
    // camera is at (0, 0.15, 0.5) and looks at (0, 0.05, -1), the depth at which the model stands.
    void Place(float modelX, float cameraZ) {
        const ModelObject& model = _main.stage.editModel.current->GetModelObject();
        const float height = model.GetHeightOffset();
        _main.stage.editModel.SetRootPosition({modelX, height, -1});
        _main.stage.cameraPosition = {0, height - model.GetHeadOffset(), cameraZ};
        _main.stage.cameraLookAtPosition =
            _main.stage.cameraPosition + CharacterCreateConstant::CharaCameraLookAtOffset;
    }
};

class PageNameInput final : public LastPage {
public:
    using LastPage::LastPage;

    void UpdateRootPosition() override {
        Hardware::IsLandscape() ? Place(0.3f, 0.5f) : Place(0, 1); // the on-screen keyboard covers one half
    }

private:
    // Returns the derived type, so the methods below reach the keyboard and the button without a
    // cast.
    LegacyUICharacterCreateName& GetPanel() const override { return *_main.menuUI.nameWindow; }

    void In(bool right) override {
        LastPage::In(right);
        // When only a name is being entered, the left button is taken away and the back key gets
        // another meaning in Update.
        if (_main.IsNaming()) {
            _main.stage.ResetCharaCamera();
            _main.panels.OutCursor(_main.menuUI.pageControl->LButton());
        } else {
            _main.stage.MoveCharaCamera();
        }
        _main.OpenKeyboard();
    }
    void Out(bool right) override {
        LastPage::Out(right);
        GetPanel().inputView->Hide();
        _main.panels.OutCursor(*GetPanel().button);
    }
    void SetTouchable(bool touchable) override {
        CharacterCreatePage::SetTouchable(touchable);
        LegacyUIInputView& keyboard = *GetPanel().inputView;
        // A hidden keyboard must not take input even while the page is touchable, so it loses the
        // focus in that case too.
        const bool isUsed = touchable && keyboard.IsShow();
        keyboard.SetUserInteractionEnabled(isUsed);
        isUsed ? keyboard.RequestFocus() : keyboard.LostFocus();
    }

    void Update() override {
        LegacyUICharacterCreateName& window = GetPanel();
        _main.UpdateKeyboard();
        if (window.button->HasFocus()) {
            if (KeyConfig::ActionDown(KeyActionType::MenuDecide))
                return _main.EnterAndSelectNameOK();
            // Moves the focus from the button down to the keyboard, which is possible only while
            // the keyboard is shown.
            if (KeyConfig::ActionDown(KeyActionType::MenuCursorMovementDown) && window.inputView->IsShow())
                return window.inputView->RequestFocus();
            if (KeyConfig::ActionDown(KeyActionType::MenuCursorMovementLeft))
                return Left();
        }
        if (window.inputView->IsBackKeyDown() || KeyConfig::BackKeyDown(_main.listener)) {
            // While naming, back acts as OK, but only if the button is active; otherwise the key
            // is consumed without effect.
            if (!_main.IsNaming())
                Left();
            else if (window.button->IsActive())
                _main.EnterAndSelectNameOK();
            return;
        }
        _main.stage.OnDragModelFromPad();
    }
};

class PageFinalConfirm final : public LastPage {
public:
    using LastPage::LastPage;

    void UpdateRootPosition() override { Place(0, 0.5f); }

private:
    LegacyUIButton& GetPanel() const override { return *_main.menuUI.finalConfirmWindow; }

    void In(bool right) override {
        LastPage::In(right);
        _main.stage.MoveCharaCamera();
    }
    void Update() override {
        if (GetPanel().HasFocus() && KeyConfig::ActionDown(KeyActionType::MenuDecide))
            return _main.SelectFinalConfirmOK();
        // Going back needs the focus on the confirm button here, whereas the name page accepts the
        // back key regardless of focus.
        if (GetPanel().HasFocus() &&
            (KeyConfig::BackKeyDown(_main.listener) || KeyConfig::ActionDown(KeyActionType::MenuCursorMovementLeft)))
            return Left();
        _main.stage.OnDragModelFromPad();
    }
};

} // namespace

std::unique_ptr<CharacterCreatePage> MakeCharacterCreateLastPage(CharacterCreateMode mode, CharacterCreateMain& main) {
    if (mode == CharacterCreateMode::NameInput)
        return std::make_unique<PageNameInput>(main);
    if (mode == CharacterCreateMode::FinalConfirm)
        return std::make_unique<PageFinalConfirm>(main);
    return nullptr;
}

} // namespace game
