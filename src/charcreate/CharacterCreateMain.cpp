/*
 * Controls the order of the character creation pages and passes each frame on to the page, the
 * animations, the stage and the server request. The list of pages is not stored: GetPages builds
 * it from the boot type and the extension choice whenever it is needed, so a changed choice takes
 * effect at once. ChangePage finds the neighbour of the current mode in that list, and SetMode
 * updates the dots and titles before it starts the transition. The remaining methods resize the
 * screen and connect the edited look with the save data.
 */
#include "charcreate/CharacterCreateMain.h"

#include "charcreate/CharacterCreatePage.h"
#include "charcreate/CharacterCreateResources.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/CreateCharacterUpdater.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/animation/LegacyUIFade.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIPageControl.h"

#include <algorithm>
#include <utility>

namespace game {

using Mode = CharacterCreateMode;
using Type = CharacterCreateType;

// A new player without the extension gets 8 pages, ending with the name; with it there are 11.
// Types that only set a name get a single page, which has no neighbours.
std::vector<Mode> CharacterCreateMain::GetPages(Type bootType, bool isExtension) {
    if (bootType == Type::PartnerName || bootType == Type::PlayerRename || bootType == Type::PartnerRename)
        return {Mode::NameInput};
    std::vector<Mode> pages{Mode::Gender, Mode::Preset, Mode::ModeSelect, Mode::Age};
    if (isExtension)
        pages.push_back(Mode::Shape);
    pages.insert(pages.end(), {Mode::Face, Mode::Hair, Mode::Detail});
    if (isExtension)
        pages.insert(pages.end(), {Mode::Detail1, Mode::Detail2});
    if (bootType != Type::Default && bootType != Type::BeautySalonForPlayer) // only the partner has a voice
        pages.push_back(Mode::Voice);
    const bool hasName = bootType == Type::Default || bootType == Type::DefaultPartner;
    pages.push_back(hasName ? Mode::NameInput : Mode::FinalConfirm);
    return pages;
}

void CharacterCreateMain::Update() {
    _stateMachine.Update();
    uiAnimationGroup.Update();
    stage.Update();
    if (_createCharacterUpdater)
        _createCharacterUpdater->Update();
    // Clearing the cue as it is read makes each request sound once. 0 means that nothing is
    // waiting.
    if (const std::int32_t cue = std::exchange(_playSEId, 0))
        SoundManager::PlaySE(cue);
}

// False before a request has been created, as is HasLoggedIn.
bool CharacterCreateMain::IsCreateRun() const { return _createCharacterUpdater && _createCharacterUpdater->IsRun(); }

bool CharacterCreateMain::HasLoggedIn() const {
    return _createCharacterUpdater && _createCharacterUpdater->HasLoggedIn();
}

bool CharacterCreateMain::IsExtension() const { return menuUI.modeSelectWindow->GetSelectIndex() == 1; }

// Null while the state machine is in a state that is not a page, so callers must check.
CharacterCreatePage* CharacterCreateMain::GetPage() const {
    return dynamic_cast<CharacterCreatePage*>(_stateMachine.GetCurrentState());
}

Mode CharacterCreateMain::GetNeighbour(bool next) const {
    const std::vector<Mode> pages = GetPages(_bootType, IsExtension());
    const auto page = std::ranges::find(pages, _mode);
    // The current mode must be in the list, as the search result is used without a check for a
    // miss. Next after Age is Shape with the extension and Face without it.
    if (page == (next ? pages.end() - 1 : pages.begin()))
        return Mode::None;
    return next ? *(page + 1) : *(page - 1);
}

bool CharacterCreateMain::HasPage(bool next) const { return GetNeighbour(next) != Mode::None; }

// Call this only if HasPage(next) is true, because SetMode expects a mode from the list and not
// None.
void CharacterCreateMain::ChangePage(bool next) {
    _nextPage = next;
    SetMode(GetNeighbour(next));
}

void CharacterCreateMain::SetMode(Mode mode) {
    // Must be set first, since GetNeighbour below starts from it.
    _mode = mode;
    const std::vector<Mode> pages = GetPages(_bootType, IsExtension());
    menuUI.pageDot->SetCurrentPage(static_cast<std::int32_t>(std::ranges::find(pages, mode) - pages.begin()));
    panels.SetNextTitle(mode, GetNeighbour(false), GetNeighbour(true));
    _stateMachine.Transition(PageState + static_cast<std::int32_t>(mode));
}

void CharacterCreateMain::SetPageDotMax() {
    const auto count = static_cast<std::int32_t>(GetPages(_bootType, IsExtension()).size());
    menuUI.pageDot->SetPages(count);
    // Allows 32 pixels per dot, so 8 pages give a width of 256. The count depends on the extension
    // choice, so it has to be set again when that changes.
    menuUI.pageDot->SetSize({32.f * static_cast<float>(count), 32});
}

void CharacterCreateMain::Resize() {
    _fade->Resize(_services->canvasOrientation);
    // The fade exists apart from the menu and is resized even while the widgets used below are not
    // ready.
    if (!menuUI.IsReady())
        return;
    menuUI.Resize(_services->canvasOrientation);
    LegacyUIButton& decide = *menuUI.nameWindow->button; // placed where the button of the final confirmation is
    // Has to follow the menu's own resize, which is what gives the final confirmation its position
    // for this orientation.
    decide.SetRootPosition(menuUI.finalConfirmWindow->GetRootPosition());
    decide.SetPosition(decide.GetRootPosition());
    if (CharacterCreatePage* page = GetPage())
        page->Resize();
}

void CharacterCreateMain::StoreAvatarData() {
    // Needs a current model. The voice is not part of the model's look, so it is added from
    // voiceType afterwards.
    CharacterCreateUtil::StoreAvatarData(*stage.editModel.current, currentAvatarData);
    currentAvatarData.Voice = static_cast<std::uint8_t>(voiceType);
}

const CharacterData* CharacterCreateMain::GetCreatingCharacterData() const {
    // These types start from nothing, so there is no stored character to return. The others edit
    // or name one that exists.
    const bool isNew =
        _bootType == Type::Default || _bootType == Type::PartnerCoordinate || _bootType == Type::DefaultPartner;
    return isNew ? nullptr : &GetCurrentCreatingCharacterData();
}

// Unlike the method above, this never returns null. The result is mutable and comes from the save
// data, so changes to it are changes to the stored player or partner.
CharacterData& CharacterCreateMain::GetCurrentCreatingCharacterData() const {
    const bool isPlayer =
        _bootType == Type::Default || _bootType == Type::BeautySalonForPlayer || _bootType == Type::PlayerRename;
    return isPlayer ? _services->saveData.GetPlayer() : _services->saveData.GetPartner();
}

} // namespace game
