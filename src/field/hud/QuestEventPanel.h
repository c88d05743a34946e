#pragma once

#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
class RectTransform;
}

namespace game {

class CustomText;
class FieldMessageResource;
class LegacyUICreator;
class MasterDatas;
class QuestEventManager;
class UICanvas;
struct DateTime;

// Shows the remaining time and the number of defeated enemies in a time-limited dungeon, at the upper right. Hidden
// until its first update; the time continues while it is hidden.
class QuestEventPanel {
public:
    QuestEventPanel(UICanvas& canvas, const QuestEventManager& questEventManager,
                    const FieldMessageResource& messageResource, const LegacyUICreator& uiCreator);

    // Updates the event's target, progress and remaining time.
    void CalcureteBeforeStartBattle(const DateTime& now, const MasterDatas& masterDatas);
    void Update(); // once a frame
    bool IsTimeOut() const { return _questEventRemainOfTime < 0; }
    void Hide();
    void Destroy();

private:
    CustomText& AddText(const LegacyUICreator& uiCreator);

    UICanvas& _canvas;
    const QuestEventManager& _questEventManager;
    const FieldMessageResource& _messageResource;
    engine::Ref<engine::RectTransform> _rectTransform;
    engine::Ref<CustomText> _targetEnemyNameText, _subdueRateText, _remainOfTimeTitleText, _remainOfTimeText;
    float _questEventRemainOfTime = 0; // seconds
};

} // namespace game
