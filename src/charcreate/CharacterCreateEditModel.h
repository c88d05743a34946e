#pragma once

#include "charcreate/CharacterCreateLook.h"

namespace game {

class CharacterCreateModel;

// Applies each change to all models with the edited appearance. On the pages for choosing a gender or a preset,
// `current` is null, and only the base model changes.
struct CharacterCreateEditModel {
    void SetFace(std::int32_t index) const;
    void SetHair(CharacterCreateHairMode hair, std::int32_t index) const;
    void SetPartColor(CharacterCreateColorType part, engine::Color color) const;
    void SetShape(CharacterCreateShape shape, float value) const; // `value`: slider value
    void SetBody(float weight, float height) const;
    void SetRootPosition(engine::Vector3 position) const;

    CharacterCreateModel* baseModel = nullptr;   // the model of the chosen gender
    CharacterCreateModel* presetModel = nullptr; // the chosen preset
    CharacterCreateModel* current = nullptr;     // the model on the current page

private:
    template <class Change>
    void ForEach(Change change) const;
};

} // namespace game
