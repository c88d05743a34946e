#pragma once

#include "field/tutorial/TutorialGuide.h"
#include "field/tutorial/TutorialNarrator.h"

#include <cstdint>

namespace game {

class FieldMain;

// What a tutorial of the field shares with the menus that it explains: a guide to what is to be used next, and how far
// the player is. The field holds it while the tutorial runs.
//
//     field.fieldContext.tutorialContext->AttachGuideByTransform(button.GetTransform());
//     ... // when the player has used it
//     field.fieldContext.tutorialContext->sequence = FieldTutorialContext::HasLearnt;
class FieldTutorialContext {
public:
    enum class TutorialType {
        None = 0,
        ItemSynthesis = 1,
        Present = 2,
        Friend = 3,
        Like = 4,
        Harvest = 5,
        AvaterEquip = 6,
        Gacha = 7,
    };
    // The steps of a lesson that leads through one menu. Longer lessons have steps of their own after ShowTitle.
    enum Step : std::int32_t { ShowTitle, UseMenu, HasLearnt };

    FieldTutorialContext(TutorialType tutorialType, FieldMain& field);

    void Load() { _guide.Load(); }
    bool IsReady() const { return _guide.IsReady(); }
    void Apply(); // once it is ready
    void LockOthers() { _guide.LockOthers(); }
    void Destroy() { _guide.Destroy(); }

    void AttachGuide(const std::shared_ptr<const UIBase>& element) { _guide.AttachGuide(element); }
    void AttachGuideByTransform(engine::RectTransform& widget) { _guide.AttachGuideByTransform(widget); }
    void DetachGuide() { _guide.DetachGuide(); }
    void UpdateGuide() { _guide.UpdateGuide(); } // once a frame
    const engine::RectTransform* GetWidget() const { return _guide.GetWidget(); }
    bool PointsTo(const engine::Transform& widget) const { return _guide.PointsTo(widget); }

    const TutorialType type;
    std::int32_t sequence = ShowTitle;     // the step
    std::int32_t tutorialId = 0, arg1 = 0; // the script's: which variant, and the item or recipe that it is about
    TutorialNarrator narrator;

private:
    TutorialGuide _guide;
};

} // namespace game
