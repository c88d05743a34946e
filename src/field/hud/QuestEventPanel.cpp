/*
 * Shows a two-row panel whose content comes from two steps. CalcureteBeforeStartBattle takes the
 * target, the progress and the remaining seconds from the event manager, and Update then counts
 * those seconds down by itself, without asking the manager again. The texts are children of one
 * transform, so moving or hiding it affects the whole panel. Since Update also activates the
 * panel, Hide lasts until the next Update.
 */
#include "field/hud/QuestEventPanel.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/util/RectTransformExtension.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "engine/text/Utf.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

constexpr std::size_t kShortName = 6; // names with at least this number of characters need more space
// At 22 units per character, five characters fill the free 110 units, which is why the extra space
// starts at the sixth.
constexpr float kCharacterWidth = 22, kFreeWidth = 110;
constexpr float kPanelLineHeight = 30;

} // namespace

QuestEventPanel::QuestEventPanel(UICanvas& canvas, const QuestEventManager& questEventManager,
                                 const FieldMessageResource& messageResource, const LegacyUICreator& uiCreator)
    : _canvas(canvas), _questEventManager(questEventManager), _messageResource(messageResource) {
    engine::SceneObject& object = engine::SceneObject::Create("QuestEventPanel", &canvas.getTransform());
    _rectTransform = object.MakeTransform<engine::RectTransform>();
    RectTransformExtension::SetAnchor(*_rectTransform, RectTransformAnchor::Top | RectTransformAnchor::Right);
    // With no size of its own, the root is a single point, and the texts' positions are offsets
    // from it.
    _rectTransform->SetSizeDelta({0, 0});
    _targetEnemyNameText = AddText(uiCreator);
    _subdueRateText = AddText(uiCreator);
    _remainOfTimeTitleText = AddText(uiCreator);
    _remainOfTimeText = AddText(uiCreator);
    _remainOfTimeTitleText->SetText(
        messageResource.questMenuMessage.GetMessage(QuestMenuMsgNo::QUEST_MENU_MSG_EVENT_PANEL_REMAIN_TIME_TITLE));
    _subdueRateText->SetPosition(50, 0);
    _remainOfTimeText->SetPosition(50, -kPanelLineHeight);
    Hide();
}

CustomText& QuestEventPanel::AddText(const LegacyUICreator& uiCreator) {
    CustomText& text = uiCreator.CreateClipRectText();
    text.GetRectTransform().SetParent(_rectTransform.Get(), false);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    text.SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    text.SetAlignment(engine::TextAnchor::MiddleLeft);
    text.SetOutlineEnabled(true);
    text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    return text;
}

void QuestEventPanel::CalcureteBeforeStartBattle(const DateTime& now, const MasterDatas& masterDatas) {
    const QuestEventManagerData& run = _questEventManager.EventData;
    _questEventRemainOfTime = static_cast<float>(_questEventManager.GetQuestEventRemainOfTime(now));
    // Without event data the id is 0. The progress text below relies on this: it reads masterData
    // when the id is not 0, so the pointer is known to be set there.
    const std::int32_t enemyId = run.masterData ? run.masterData->targetEnemyId : 0;
    const EnemyData* const enemy = masterDatas.masterEnemyData->GetById(enemyId);
    const std::string name = enemy ? _messageResource.displayNameMessage.GetMessage(enemy->nameId) : "";
    _targetEnemyNameText->SetText(name);
    _subdueRateText->SetText(
        enemyId == 0 ? "" : std::to_string(run.subduedEnemyCount) + "/" + std::to_string(run.masterData->targetCount));
    // Counts characters rather than bytes, since a UTF-8 name with multi-byte characters would
    // otherwise be moved too far to the left.
    const std::size_t length = engine::CountCodePoints(name);
    // A name of 6 characters gives 22 * 6 - 110 = 22, and one of 10 gives 110. The title below
    // gets the same margin, so both rows start at the same x.
    const float margin = length < kShortName ? 0 : kCharacterWidth * static_cast<float>(length) - kFreeWidth;
    _targetEnemyNameText->SetPosition(-65 - margin, 0);
    _remainOfTimeTitleText->SetPosition(-65 - margin, -kPanelLineHeight);
}

void QuestEventPanel::Update() {
    _questEventRemainOfTime -= engine::Time::GetUnscaledDelta();
    // The field itself runs on below 0, which IsTimeOut needs; the clamp affects the shown value.
    // 125.8 seconds become 125 and are shown as 2 minutes and 5 seconds.
    const auto seconds = static_cast<std::int32_t>(std::max(_questEventRemainOfTime, 0.f)); // time may have run out
    _remainOfTimeText->SetText(TextUtil::GetTimeStringMS(seconds / 60, seconds % 60));
    const UICoordinateSystem& coords = _canvas.getCoords(); // the edges change when the device is rotated
    _rectTransform->SetAnchoredPosition({-300 - std::trunc(coords.getRightX()), -100 - std::trunc(coords.getTopY())});
    _rectTransform->GetObject().SetActive(true);
}

void QuestEventPanel::Hide() { _rectTransform->GetObject().SetActive(false); }
void QuestEventPanel::Destroy() { _rectTransform->GetObject().DestroyImmediate(); }

} // namespace game
