#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <memory>
#include <vector>

namespace game {

class LegacyUIView;
class MasterDatas;
class Message;
class SaveData;
class UIMenuButton;
class UIWrap3DModel;
class UIWrapAlphaSplitImage;
class UIWrapEffect;
class UIWrapImage;
class UIWrapText;
struct ItemData;

// Shows items on the loading screen: a different one each time, with a model that the player can rotate. Also contains
// the button that shows the next tip of the loading screen. The owner has to poll this button.
class UIItemExplanationInLoading : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 600, HEIGHT = 400;

    UIItemExplanationInLoading(UICanvas& canvas, const Message& commonMessage, const LegacyUICreator& uiCreator);

    void load3DModelData(const MasterDatas& masterDatas, const SaveData& saveData); // loads the model of the next item
    void setDefaultPosition();
    void setButtonNextVisible(bool visible) { buttonNextVisible = visible; } // applied by load3DModelData
    UIMenuButton& getButtonNext() const { return *uiButtonNext; }

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void CalledChangedScreenSize() override { setDefaultPosition(); }

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    enum class ModelState { None, Loading, Loaded };

    void showItem(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    void destroyModel();
    void createEffects(std::int32_t rank);
    void destroyEffects();
    void setModelGestureEnabled(bool enabled);
    void OnDragModel(float distance);
    void OnSwipeModel(const LegacyUISwipeEvent& event);
    void UpdateAnimation();
    void locateObjectForCollider();

    const Message& commonMessage;
    const LegacyUICreator& uiCreator;
    std::size_t itemIndex = 0;
    std::shared_ptr<UIMenuButton> uiButtonNext;
    bool buttonNextVisible = false;
    std::shared_ptr<UIWrap3DModel> ui3DModel;
    std::shared_ptr<UIWrapImage> uiImageBannar;
    std::shared_ptr<UIWrapAlphaSplitImage> uiSkillIcon;
    std::shared_ptr<UIWrapText> uiItemName;
    std::vector<std::shared_ptr<UIWrapEffect>> rankEffects; // one effect per rarity
    UIResourceManager uiResourceManager{2};                 // loads the banner and the icon

    float _currentAnimationTime; // seconds since the start of the banner's animation
    ModelState modelState = ModelState::None;
    bool modelAutoRotate = false;
    float rotateSpeed = 0, decelerationRate = 0; // degrees per second; fraction of this speed that is lost per second
    engine::Ref<LegacyUIView> modelDragArea;
    LegacyUIGestureRecognizer modelAreaGesture;
};

} // namespace game
