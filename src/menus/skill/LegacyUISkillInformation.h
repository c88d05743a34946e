#pragma once

#include "menus/skill/LegacyUISkillValues.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <functional>
#include <string_view>

namespace game {

struct Inventory;
struct UISkillListData;

// The panel with details of a skill: its requirements, costs and effects, and the skills of its combo. It can also show
// the effects and costs of the next level. The menu must update it once per frame.
class LegacyUISkillInformation final : private IUIAnimationLoop {
public:
    enum class InfoType : std::int32_t { Normal = 0, LevelUp = 1 };

    LegacyUISkillInformation(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUISkillInformation(const LegacyUISkillInformation&) = delete;
    void Destroy();

    void SetSkillData(InfoType infoType, const UISkillListData& row, const MasterDatas& masterDatas,
                      const Inventory& inventory);
    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _scrollArea.pointerUpCallBack = std::move(callBack);
    }
    void StartLevelUpAnimation(); // call when the skill has just gained a level

    void Update();
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void LocateObject() { _window.LocateObject(); }
    engine::Vector2 GetPosition() const { return _window.GetRootPosition(); }

private:
    // A label for skills that are restricted to one type of job or weapon.
    struct Restriction {
        Restriction(engine::RectTransform& parent, float x, const LegacyUICreator& uiCreator);
        void Show(std::string_view text); // hidden for an empty text

        LegacyUIRawImage plate;
        engine::Ref<CustomText> text;
    };

    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    std::string GetOnlyFor(std::string_view name) const;
    void ShowComboTriggers(const UISkillListData& row, const MasterDatas& masterDatas);
    void ShowNextLevel(const UISkillListData& row);
    void UpdateLevelUpAnimation();

    const FieldMessageResource& _message;

    // In drawing order, back to front.
    LegacyUIInformationWindow _window;
    LegacyUILevelImage _lvImage;
    Restriction _jobLimit, _weaponLimit;
    engine::Ref<CustomText> _lvText, _comboTriggerConditionText, _skillLevelupExplanationText, _skillLevelupAddText;
    LegacyUISkillValues _skillValues;
    LegacyUINpcShopMaterialItemList _scrollArea; // costs of the next level
    LegacyUIRawImage _levelUpImage;
    float _levelUpAnimation = 0; // distance left for _levelUpImage to move, in virtual pixels
};

} // namespace game
