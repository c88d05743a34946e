#pragma once

#include "field/tutorial/TutorialGuide.h"
#include "field/tutorial/TutorialNarrator.h"

#include <cstdint>

namespace game {

class FieldMain;

// Shared state of a tutorial and the menus that it explains: a guide that points to the next widget, and the current
// step. The field has a pointer to it while the tutorial runs.
//
//   field.fieldContext.tutorialContext->AttachGuideByTransform(button.GetTransform());
//   ... // when the player has used it
//   field.fieldContext.tutorialContext->sequence = FieldTutorialContext::HasLearnt;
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
    // The steps of a tutorial for a single menu. Longer tutorials define their own after ShowTitle.
    enum Step : std::int32_t { ShowTitle, UseMenu, HasLearnt };

    FieldTutorialContext(TutorialType tutorialType, FieldMain& field);

    void Load() { _guide.Load(); }
    bool IsReady() const { return _guide.IsReady(); }
    void Apply(); // creates the pointer, initially hidden; requires IsReady()
    void LockOthers() { _guide.LockOthers(); }
    void Destroy() { _guide.Destroy(); }

    void AttachGuide(const std::shared_ptr<const UIBase>& element) { _guide.AttachGuide(element); }
    void AttachGuideByTransform(engine::RectTransform& widget) { _guide.AttachGuideByTransform(widget); }
    void DetachGuide() { _guide.DetachGuide(); }
    void UpdateGuide() { _guide.UpdateGuide(); } // once a frame
    const engine::RectTransform* GetWidget() const { return _guide.GetWidget(); }
    bool PointsTo(const engine::Transform& widget) const { return _guide.PointsTo(widget); }

    const TutorialType type;
    std::int32_t sequence = ShowTitle;     // the current step
    std::int32_t tutorialId = 0, arg1 = 0; // tutorialId: the tutorial's variant; arg1: item or recipe ID
    TutorialNarrator narrator;

private:
    TutorialGuide _guide;
};

} // namespace game
