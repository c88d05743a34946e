#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/UIOptFuncs.h"

#include <memory>
#include <vector>

namespace game {

class SaveData;
class UIWrapImage;

// The title at the start of a battle, whose letters spread from the centre while the battle loads.
class UIBattleStartEffect final : public UIBase {
public:
    UIBattleStartEffect(UICanvas& canvas, const SaveData& saveData);

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr float TEXT_ANIMATION_TIME = 0.5f; // seconds

    const SaveData& saveData;
    std::vector<std::shared_ptr<UIWrapImage>> uiImageText;
    std::vector<UIOptFuncMovableTimeBase*> optFuncMovable; // one per letter
};

} // namespace game
