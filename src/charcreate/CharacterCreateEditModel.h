#pragma once

#include "charcreate/CharacterCreateLook.h"

namespace game {

class CharacterCreateModel;

// Makes each change to all models with the look. On the pages for choosing a gender or a preset, `current` is null, and
// only the model of the gender changes.
struct CharacterCreateEditModel {
    void SetFace(std::int32_t index) const;
    void SetHair(CharacterCreateHairMode hair, std::int32_t index) const;
    void SetPartColor(CharacterCreateColorType part, engine::Color color) const;
    void SetShape(CharacterCreateShape shape, float value) const; // value of a slider
    void SetBody(float weight, float height) const;
    void SetRootPosition(engine::Vector3 position) const;

    CharacterCreateModel* baseModel = nullptr;   // the model of the chosen gender
    CharacterCreateModel* presetModel = nullptr; // the preset that was chosen
    CharacterCreateModel* current = nullptr;     // the one that the page shows

private:
    template <class Change>
    void ForEach(Change change) const;
};

} // namespace game
