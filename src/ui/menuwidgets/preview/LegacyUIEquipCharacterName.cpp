/*
 * Shows the name, job and level of one party member on plates that reach to the right screen edge,
 * with two arrow buttons to switch between the members. The constructor collects the ids of the
 * selectable characters once, and the current character is an index into that list.
 * UpdateCurrentCharacter moves the index and SetCurrentCharacter refreshes the texts from the save
 * data. LocateObjects fits the plates to the screen, while UpdateAnimation has to run every frame
 * to move the arrows.
 */
#include "ui/menuwidgets/preview/LegacyUIEquipCharacterName.h"

#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/math/EaseHelper.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <cmath>

namespace game {
namespace {

// Resting positions of the arrows. Their middle is (-72 + 152) / 2 = 40, the x position of the
// name between them.
constexpr float leftX = -72, rightX = 152, arrowY = 28;

LegacyUIRawImage CreatePlate(engine::RectTransform& parent, engine::Rect part, float left, float right,
                             const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    image.SetParent(parent);
    image.SetPart(UIPreset::GetCommonTexture(), static_cast<std::int32_t>(part.x), static_cast<std::int32_t>(part.y),
                  static_cast<std::int32_t>(part.width), static_cast<std::int32_t>(part.height));
    // Only the sides have borders, so a plate stretches horizontally between them. For the left
    // plate, these are the last 64 - 56 = 8 pixels.
    image.SetNinePatchBorder(left, 0, right, 0);
    return image;
}

} // namespace

LegacyUIEquipCharacterName::LegacyUIEquipCharacterName(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                       const LegacyUICreator& uiCreator, const MasterDatas& masterDatas,
                                                       const SaveData& saveData)
    : LegacyUIObjectBase(uiCanvas.getTransform(), "CharacterName"),
      _message(message),
      _masterDatas(masterDatas),
      _saveData(saveData),
      _baseImageLeft(CreatePlate(GetTransform(), {520, 808, 64, 88}, 56, 0, uiCreator)),
      _baseImageRight(CreatePlate(GetTransform(), {584, 808, 40, 88}, 32, 0, uiCreator)),
      _nameBaseImage(CreatePlate(GetTransform(), {440, 840, 72, 64}, 64, 5, uiCreator)),
      _leftButton(uiCreator),
      _rightButton(uiCreator) {
    for (const std::int32_t id : saveData.partyMemberIds) // the party can also contain other players' characters
        if (saveData.GetCharacterStatus(id))
            _characterIds.push_back(id);
    // The list must never be empty, because GetCurrentCharacterId accesses it without a check and
    // UpdateCurrentCharacter divides by its size.
    if (_characterIds.empty())
        _characterIds.push_back(saveData.GetPlayer().id);
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    SetSize(Width, Height);
    for (LegacyUIRawImageButton* button : {&_leftButton, &_rightButton}) {
        button->SetParent(GetTransform());
        button->baseImage.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
        button->SetSize(32, 32);
        // The area that reacts to presses is much larger than the 32 x 32 image.
        button->SetColliderSize(128, 64);
        // With a single character there is nothing to switch to, so the arrows stay hidden.
        button->SetActive(_characterIds.size() > 1);
    }
    // Mirrors the left arrow: the negative width reads the same pixels backwards, from 952 to 920.
    _rightButton.baseImage.SetUVPixel(952, 288, -32, 32);
    const auto place = [&](engine::Vector2 position, engine::TextAnchor alignment, engine::Color color) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(
            uiCreator.CreateText(), GetTransform(), {.position = position, .alignment = alignment, .color = color}));
    };
    _nameText = place({40, 26}, engine::TextAnchor::MiddleCenter, UIPreset::GetNormalTextColor());
    _jobNameText = place({-158, -18}, engine::TextAnchor::MiddleLeft, UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _jobLevelText = place({95, -18}, engine::TextAnchor::MiddleRight, UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    LocateObjects();
    // This fills in the texts, so they have to be created before it.
    SetCurrentCharacter(0);
}

void LegacyUIEquipCharacterName::LocateObjects() {
    // The plates keep their left ends and grow or shrink with this value. If it is -20, the left
    // plate is 278 wide around -61 and reaches from -200 to 78, where the right plate begins. That
    // one and the name plate both end at 180.
    const float edge = UIGlobal::uiScreen->getCoords().getRightX();
    _baseImageLeft.SetSize(298 + edge, 88);
    _baseImageLeft.SetPosition(edge / 2 - 51, 0);
    _baseImageRight.SetSize(102, 88);
    _baseImageRight.SetPosition(149 + edge, 0);
    _nameBaseImage.SetSize(336 + edge, 64);
    _nameBaseImage.SetPosition(edge / 2 + 32, arrowY);
}

std::int32_t LegacyUIEquipCharacterName::GetCurrentCharacterId() const { return _characterIds[_currentCharacterIndex]; }

void LegacyUIEquipCharacterName::SetCurrentCharacter(std::size_t index) {
    _currentCharacterIndex = index;
    const CharacterData* const character = _saveData.GetCharacterData(GetCurrentCharacterId());
    // Without data the texts keep their previous content, although the index has already changed.
    if (!character || !character->status)
        return;
    const CharacterGrowth& growth = character->status->growth;
    const JobData* const job = _masterDatas.masterJobData->GetById(growth.jobId);
    _nameText->SetText(character->name);
    // An unknown job leaves the job name blank.
    _jobNameText->SetText(job ? job->jobName : "");
    _jobLevelText->SetText(TextUtil::Replace(_message.statusMenuMessage.GetMessage(StatusMenuMsgNo::STATUS_MENU_MSG_LV),
                                             std::to_string(growth.baseLevel)));
}

void LegacyUIEquipCharacterName::UpdateCurrentCharacter() {
    // Every call moves by one character, forwards unless the left button was pushed, so call this
    // only after a press. Going back adds count - 1 instead of subtracting 1, which would wrap
    // around below zero in an unsigned type. With 3 characters, left from index 0 gives (0 + 2) %
    // 3 = 2, and right from 2 gives 0.
    const std::size_t count = _characterIds.size(), step = _leftButton.GetPushedFlag() ? count - 1 : 1;
    SetCurrentCharacter((_currentCharacterIndex + step) % count);
}

void LegacyUIEquipCharacterName::TotalizedEnableStatedChanged(bool enabled) {
    _leftButton.SetEnableControl(enabled);
    _rightButton.SetEnableControl(enabled);
}

// Moves the arrows to the sides and back.
void LegacyUIEquipCharacterName::UpdateAnimation() {
    constexpr float duration = 0.6f, distance = 8;
    // The remainder carries over into the next cycle, so the movement stays even at any frame
    // rate.
    _currentAnimTime = std::fmod(_currentAnimTime + engine::Time::GetDelta(), duration);
    // The offset is 8 at the start of a cycle, 0 in the middle at 0.3 s and 8 again at the end. At
    // 0.15 s the inner term is 0.5, which is eased to 0.75, so the offset is 8 * 0.25 = 2.
    const float offset = distance * (1 - EaseHelper::QuadEaseOut(1 - std::abs(2 * _currentAnimTime / duration - 1)));
    // The constructor gives the arrows no position, so they get their place here.
    _leftButton.SetPosition(leftX - offset, arrowY);
    _rightButton.SetPosition(rightX + offset, arrowY);
}

} // namespace game
