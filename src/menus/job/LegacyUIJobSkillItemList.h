#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

class CustomText;
class FieldMessageResource;
struct SkillData;

// A skill taught by a job, a mount or a rune.
struct UIJobInformationData {
    enum class SkillType : std::int32_t { Common = 0, Job = 1, Ride = 2, Rune = 3 };

    std::int32_t jobLevel = 0; // the current level of the job, mount or rune
    SkillType skillType{};
    const SkillData* skillData = nullptr;
    std::int32_t learningLevel = 0; // the level at which the skill is learned
    bool isEnableLearn = true;      // false if the learning level can't be reached yet
};

// The row of a skill: its name and type, and whether it is learned, or at which level it will be.
class LegacyUIJobSkill final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 464, Height = 32;

    LegacyUIJobSkill(engine::RectTransform& parent, const FieldMessageResource& message,
                     const LegacyUICreator& uiCreator);

    void SetData(const UIJobInformationData& data, bool isEven);

    std::int32_t allIndex = 0; // index of the displayed row

private:
    const FieldMessageResource& _message;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _typeImage, _completeImage, _elementImage;
    engine::Ref<CustomText> _levelText, _skillNameText, _typeText;
};

// A list of skills in the panel of a job, a mount or a rune, with one line each:
//
//     LegacyUIJobSkillItemList _skills{_window.GetTransform(), message, uiCreator};
//     _skills.pointerUpCallBack = [this](const UIJobInformationData& row) { Explain(*row.skillData); };
//     _skills.UpdateItemList(std::move(rows));
//
// The owner updates it once per frame.
class LegacyUIJobSkillItemList final : private LegacyUITableViewListener {
public:
    static constexpr float ScrollAreaWidth = 464, ScrollAreaHeight = 224;

    LegacyUIJobSkillItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                             const LegacyUICreator& uiCreator);
    LegacyUIJobSkillItemList(const LegacyUIJobSkillItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    std::function<void(const UIJobInformationData& row)> pointerUpCallBack; // a skill was tapped

    void UpdateItemList(std::vector<UIJobInformationData> rows);

    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetActive(bool active) { _scrollArea.SetActive(active); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); }
    void SetSize(float width, float height) { _scrollArea.SetScrollAreaAndScrollbarSize(width, height); }
    void SetAnchor(RectTransformAnchor anchor) { _scrollArea.SetAnchor(anchor); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    LegacyUIListBase<UIJobInformationData, LegacyUIJobSkill> _scrollArea;
};

} // namespace game
