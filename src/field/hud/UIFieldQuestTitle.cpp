/*
 * Plays the title shown when a quest starts or is cleared, as a sequence of steps advanced by
 * updateNormal. It prepares the jingle, waits until that is loaded, shows the title, and then runs
 * a timeline in Show that brings in the band or effect, the letters and finally the closing. The
 * category and title type should be set before the first update, because the jingle is chosen from
 * them there. The setters write to widgets, so createObjects must have run first.
 */
#include "field/hud/UIFieldQuestTitle.h"

#include "core/asset/IResource.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Points on one timeline, counted from when the title appears: the band and jingle start at 1
// second, the letters may appear from 2, and the title closes at 4.
constexpr float kBandTime = 1, kLettersTime = 2, kQuestTitleTime = 4; // seconds
constexpr std::int32_t kLetterWidth = 48, kLetterHeight = 56;
constexpr engine::Color kQuestTitleColor = engine::Color32(43, 32, 26, 255);

} // namespace

UIFieldQuestTitle::UIFieldQuestTitle(UICanvas& canvas, const FieldResource& fieldResource)
    : UIBase(canvas), _fieldResource(fieldResource) {
    setOpenCloseAnimation(NONE, DELAY); // the band closes after the widgets on it
}

void UIFieldQuestTitle::createObjects() {
    const auto addImage = [this](UICanvas::PARTS_TYPE type, UIResource::NUM texture) {
        auto image = addUI<UIWrapImage>(type);
        image->setImage(UIResource::getResource(texture));
        image->setOpenCloseAnimation(EXPAND);
        return image;
    };
    _titleBack = addImage(UICanvas::NINE_PATCH, UIResource::COMMON_2);
    _titleBack->setUVPixel(840, 880, 72, 80);
    _titleBack->setNinePatchBorder(32, 0, 32, 0);
    _scenarioType = addImage(UICanvas::IMAGE, UIResource::COMMON_LOCALIZE_2);
    _scenarioType->setSize(368, 48);
    _questTitle = addUI<UIWrapText>();
    _questTitle->setOpenCloseAnimation(EXPAND);
    _questTitle->setFontSize(UIGlobal::FONTSIZE_BIG);
    _questTitle->setColor(kQuestTitleColor);
    _band = addImage(UICanvas::NINE_PATCH, UIResource::COMMON_2);
    _band->setOpenCloseAnimation(NONE);
    _band->setUVPixel(792, 912, 48, 48);
    _band->setNinePatchBorder(0, 0, 40, 0);
    for (auto& letter : _letters) {
        letter = addImage(UICanvas::IMAGE, UIResource::COMMON_LOCALIZE_2);
        letter->setOpenCloseAnimation(EXPAND, NONE);
        letter->setSize(kLetterWidth, kLetterHeight);
    }
    // The widgets start hidden; updateNormal and Show resume each one when its turn comes.
    for (const auto& child : optionalUI) {
        child->setIndependentResumeFlag(true);
        child->setSuspendImmediately();
    }
    SetScenarioType(UIFieldScenarioType::Default);
    SetQuestTitleType(_questTitleType);
    // Sizes the two backgrounds, which have no size until then, and places everything.
    CalledChangedScreenSize();
}

void UIFieldQuestTitle::SetScenarioType(UIFieldScenarioType type) {
    if (type == UIFieldScenarioType::Default)
        return _scenarioType->setUVPixel(608, 832, 368, 48);
    // The labels are stacked 48 pixels apart in the order of the type's values: a value of 2 gives
    // y = 272 + 96 = 368. Default lies elsewhere and is handled above.
    _scenarioType->setUVPixel(512, 272 + 48 * static_cast<std::int32_t>(type), 368, 48);
}

void UIFieldQuestTitle::SetQuestCategoryAndScenarioType(QuestCategory category) {
    SetQuestCategory(category);
    // The cast relies on both enums having the same values up to Job. Later categories have no
    // label of their own and use the default one.
    SetScenarioType(category <= QuestCategory::Job ? static_cast<UIFieldScenarioType>(category)
                                                   : UIFieldScenarioType::Default);
}

void UIFieldQuestTitle::SetTitleName(std::string_view name) { _questTitle->setText(name); }

void UIFieldQuestTitle::SetQuestTitleType(UIFieldQuestTitleType type) {
    _questTitleType = type;
    // The letters of a word lie side by side in the texture, one row for each title type, so the
    // third letter starts at 512 + 2 * 48 = 608.
    std::int32_t x = 512;
    for (const auto& letter : _letters) {
        letter->setUVPixel(x, type == UIFieldQuestTitleType::Clear ? 520 : 464, kLetterWidth, kLetterHeight);
        x += kLetterWidth;
    }
}

void UIFieldQuestTitle::CalledChangedScreenSize() {
    _titleBack->setSize(UIGlobal::uiScreen->getWidthPlus(), 80);
    _band->setSize(UIGlobal::uiScreen->getWidthPlus() + 80, 48);
    // Follows the resizing because the band's position depends on its width.
    LocateObjects();
}

// Positions all widgets. Called once a frame, since the band slides in from the left.
void UIFieldQuestTitle::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t center = screen.getCenterX(), top = screen.getTopY(), wordY = top + 344;
    _titleBack->setPosition(center, top + 264);
    _scenarioType->setPosition(center, top + 224);
    _questTitle->setPosition(center, top + 272);
    // The band's right end moves one screen width per unit of passed time: at 0.5 on a screen 1280
    // wide it is at 640. The minimum below stops the band once its centre reaches that of the
    // screen.
    const auto bandEnd = static_cast<std::int32_t>(_band->getPassedTime() * static_cast<float>(screen.getWidth()));
    _band->setPosition(std::min(center, bandEnd - _band->getWidth() / 2), wordY);
    // Centres the row by finding the middle of its first letter. Five letters would start at (48 -
    // 240) / 2 = -96 from the centre and end at +96.
    std::int32_t x = center + (kLetterWidth - kLetterWidth * static_cast<std::int32_t>(_letters.size())) / 2;
    for (const auto& letter : _letters) {
        letter->setPosition(x, wordY);
        x += kLetterWidth;
    }
    // Exists only once PlayMainQuestEffect has found its resource ready.
    if (_mainQuestEffect)
        _mainQuestEffect->setPosition(center, wordY);
}

// Each kind of quest has two neighbouring ids, start and then clear: a sub quest gives 1103 or
// 1104. Categories other than Sub and Event share 1101 and 1102.
std::int32_t UIFieldQuestTitle::GetJingle() const {
    const std::int32_t start = _questCategory == QuestCategory::Sub     ? 1103
                               : _questCategory == QuestCategory::Event ? 1105
                                                                        : 1101;
    return _questTitleType == UIFieldQuestTitleType::Clear ? start + 1 : start;
}

void UIFieldQuestTitle::updateNormal() {
    switch (_step) {
        case Step::Prepare:
            // Prepared ahead and resumed later by Show, so that loading doesn't delay the sound
            // against the band.
            _questSoundId = SoundManager::PrepareSE(GetJingle());
            _step = Step::Wait;
            return;
        case Step::Wait:
            // Show the title even if its jingle is missing.
            if (SoundManager::IsActiveTrack(_questSoundId) && !SoundManager::IsPrepareTrack(_questSoundId))
                return;
            _titleBack->resume();
            _scenarioType->resume();
            _questTitle->resume();
            _step = Step::Show;
            return;
        case Step::Show:
            return Show();
        case Step::Done:
            return;
    }
}

void UIFieldQuestTitle::Show() {
    const float before = std::exchange(_time, _time + engine::Time::GetDelta());
    // True in just one frame, the one that crosses the mark, even if frames are long: from 0.99 to
    // 1.02, for example. This keeps the band, effect and jingle from starting twice.
    if (before < kBandTime && _time >= kBandTime) {
        if (_questCategory == QuestCategory::Main)
            PlayMainQuestEffect();
        else
            _band->resume();
        SoundManager::ResumeTrack(_questSoundId);
    }
    // Moves the band before the letters are compared with its right end, so each appears as the
    // band passes its middle.
    LocateObjects();
    if (_time >= kLettersTime)
        for (const auto& letter : _letters)
            if (letter->getX() < _band->getRightX())
                letter->resume();
    if (_time < kQuestTitleTime)
        return;
    // Set before closing, so that an update arriving during the closing does nothing.
    _step = Step::Done;
    setSuspend();
}

void UIFieldQuestTitle::PlayMainQuestEffect() {
    const auto& resource = _questTitleType == UIFieldQuestTitleType::Clear ? _fieldResource.uiQuestClearEffectResource
                                                                           : _fieldResource.uiQuestStartEffectResource;
    // Without a loaded effect the title simply goes on, with its jingle and letters.
    if (!resource || !resource->IsReady())
        return;
    _mainQuestEffect = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE));
    // The prefab is assigned before the wrapper is instantiated on the next line.
    _mainQuestEffect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()));
    addOptionalUIAndInstantiate(_mainQuestEffect);
    _mainQuestEffect->setScale(3, 3, true);
}

// Ends the jingle if the title is removed while it is still prepared or playing.
void UIFieldQuestTitle::destroyObjects() { SoundManager::StopTrack(_questSoundId); }

} // namespace game
