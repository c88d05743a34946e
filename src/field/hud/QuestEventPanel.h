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

// Shows how much time is left in a dungeon that is open for a time, and how many of its enemies are defeated, at the
// upper right. It is hidden until its first update, and the time doesn't stop while it is.
class QuestEventPanel {
public:
    QuestEventPanel(UICanvas& canvas, const QuestEventManager& questEventManager,
                    const FieldMessageResource& messageResource, const LegacyUICreator& uiCreator);

    void CalcureteBeforeStartBattle(const DateTime& now, const MasterDatas& masterDatas); // reads the visit anew
    void Update();                                                                        // once a frame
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
