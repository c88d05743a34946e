/*
 * Fills and shows the panel next to the song list. UpdateInfo writes the place, the condition and
 * the play button for one row, and leaves the texts about unlocking to UpdateCondition. Show opens
 * or closes the window and switches the button along with it. The panel keeps no song itself, so
 * it has to be updated again when the selection or the playing song changes.
 */
#include "menus/jukebox/UIJukeboxInfomation.h"

#include "core/const/msgno/JukeboxMsgNo.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/jukebox/UIJukeboxDataList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// Both labels start at the same place. UpdateCondition moves the second one below the first before
// it is read.
LabelLayout MakeSongLabel() {
    return {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
            .position = {50, -80},
            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE};
}

std::string WriteSongDate(const Message& texts, const DateTime& time) {
    return TextUtil::ReplaceTime(texts.GetMessage(JukeboxMsgNo::JUKEBOX_INFO_DATE), time);
}

} // namespace

// The window must be declared before the labels, since members are initialized in that order and
// the labels are placed in its transform.
UIJukeboxInfomation::UIJukeboxInfomation(const FieldMessageResource& messageResource, const LegacyUICreator& uiCreator)
    : _messageResource(messageResource),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "JukeboxInfo", 48, uiCreator),
      _uiPlayButton(uiCreator),
      _textCondition(CustomTextExtension::Place(uiCreator.CreateText(), _window.GetTransform(), MakeSongLabel())),
      _textInterval(CustomTextExtension::Place(uiCreator.CreateText(), _window.GetTransform(), MakeSongLabel())) {
    _window.frame.SetLineWidth(438);
    _uiPlayButton.SetParent(_window.GetTransform());
    _uiPlayButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _uiPlayButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _uiPlayButton.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    _uiPlayButton.SetPosition(-140, 120);
    _uiPlayButton.SetSizeAndColliderSize(160, 72);
}

void UIJukeboxInfomation::UpdateInfo(const UIJukeboxData& data, std::int32_t playingCueId) {
    constexpr std::int32_t plainFace = 512, markedFace = 568;
    const JukeboxData& song = *data.jukeboxData;
    // A locked song never counts as playing, even if its cue matches.
    const bool isPlayable = data.IsPlayable(), isPlaying = isPlayable && song.cueId == playingCueId;
    // Songs without a place name id show their own usingScene text instead.
    _window.frame.SetName(song.placeNameId != 0 ? _messageResource.placeNameMessage.GetMessage(song.placeNameId)
                                                : song.usingScene);
    UpdateCondition(data);
    // Only a song that can be started gets the marked face. A playing one gets the plain face in
    // white, and a locked one the plain face in grey.
    _uiPlayButton.baseImage.SetUVPixel(isPlayable && !isPlaying ? markedFace : plainFace, 88, 56, 56);
    _uiPlayButton.SetBaseColor(isPlayable ? engine::Color::White() : engine::Color(UIGlobal::GRAYOUT_COLOR));
    _uiPlayButton.SetTextColor(UIPreset::GetNormalTextColor());
    _uiPlayButton.SetText(_messageResource.jukeboxMessage.GetMessage(
        isPlaying ? JukeboxMsgNo::JUKEBOX_INFO_STOP_BUTTON : JukeboxMsgNo::JUKEBOX_INFO_PLAY_BUTTON));
}

void UIJukeboxInfomation::UpdateCondition(const UIJukeboxData& data) {
    constexpr float lineHeight = 22;
    const Message& texts = _messageResource.jukeboxMessage;
    const std::string condition =
        data.unlocked
            ? texts.GetMessage(JukeboxMsgNo::JUKEBOX_INFO_UNLOCKED)
            : TextUtil::Replace(texts.GetMessage(JukeboxMsgNo::JUKEBOX_INFO_CONDITION), data.jukeboxData->condition);
    _textCondition->SetText(condition);
    // The event's dates matter only while the event is what makes the song available. Once the
    // song is unlocked, they are hidden even if the event is active.
    const bool isLent = !data.unlocked && data.intervalData;
    _textInterval->SetActive(isLent);
    if (!isLent)
        return;
    _textInterval->SetText(TextUtil::Replace(texts.GetMessage(JukeboxMsgNo::JUKEBOX_INFO_INTERVAL),
                                             WriteSongDate(texts, data.intervalData->GetStartDateTime()),
                                             WriteSongDate(texts, data.intervalData->GetEndDateTime())));
    // The search resumes two characters after each hit, so "a\nb" and "a\n\nb" both give 1 and
    // place the dates at -138 - 22 = -160. Without a line feed, they stay at -138.
    std::int32_t lineFeeds = 0; // two consecutive line feeds count as one
    for (auto at = condition.find('\n'); at != std::string::npos; at = condition.find('\n', at + 2))
        ++lineFeeds;
    _textInterval->SetPosition(50, -138 - lineHeight * static_cast<float>(lineFeeds));
}

void UIJukeboxInfomation::Show(bool isShown) {
    if (isShown == _window.IsOpen())
        return;
    if (isShown)
        _window.StartOpenAnimation();
    else
        _window.StartCloseAnimation();
    // Comes after the window has been told to open or close, because SetEnableControl also checks
    // whether it is open.
    SetEnableControl(isShown);
}

} // namespace game
