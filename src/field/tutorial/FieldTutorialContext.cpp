/*
 * Binds the guide to the global field resource at construction, and later places its pointer on
 * the chat canvas.
 */
#include "field/tutorial/FieldTutorialContext.h"

#include "app/GlobalData.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

FieldTutorialContext::FieldTutorialContext(TutorialType tutorialType, FieldMain& field)
    : type(tutorialType), narrator(field), _guide(*GlobalData::fieldResource) {}

void FieldTutorialContext::Apply() { _guide.Apply(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT)); }

} // namespace game
