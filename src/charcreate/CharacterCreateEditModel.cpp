/*
 * Forwards each edit to the base model and, once a current model is set, to the chosen preset as
 * well, so that both keep the same appearance.
 */
#include "charcreate/CharacterCreateEditModel.h"

#include "charcreate/CharacterCreateModel.h"
#include "platform/math/MathHelper.h"

namespace game {

// The base model must be set before any edit. `current` serves only as a switch here: when it is
// set, `presetModel` must be set too, and that is the model changed.
template <class Change>
void CharacterCreateEditModel::ForEach(Change change) const {
    change(*baseModel);
    if (current)
        change(*presetModel);
}

void CharacterCreateEditModel::SetFace(std::int32_t index) const {
    ForEach([=](CharacterCreateModel& model) { model.SetFace(index); });
}
void CharacterCreateEditModel::SetHair(CharacterCreateHairMode hair, std::int32_t index) const {
    ForEach([=](CharacterCreateModel& model) { model.SetHair(hair, index); });
}
void CharacterCreateEditModel::SetPartColor(CharacterCreateColorType part, engine::Color color) const {
    ForEach([=](CharacterCreateModel& model) { model.SetPartColor(part, color); });
}
void CharacterCreateEditModel::SetShape(CharacterCreateShape shape, float value) const {
    ForEach([=](CharacterCreateModel& model) { model.SetShape(shape, MathHelper::RoundToInt(value)); });
}
void CharacterCreateEditModel::SetBody(float weight, float height) const {
    ForEach([=](CharacterCreateModel& model) {
        // The model's body call takes all three values together, so each model passes its own age
        // back unchanged.
        model.SetBody(model.GetShape(CharacterCreateShape::Age), MathHelper::RoundToInt(weight),
                      MathHelper::RoundToInt(height));
    });
}
void CharacterCreateEditModel::SetRootPosition(engine::Vector3 position) const {
    ForEach([=](CharacterCreateModel& model) { model.SetRootPosition(position); });
}

} // namespace game
