#pragma once

#include "charcreate/CharacterCreateLook.h"

namespace game {

class CharacterCreateModel;

// Brings each change to all models that show the look. On the pages that choose a gender or a preset there is no
// current one, and changes reach the model of the gender only.
struct CharacterCreateEditModel {
    void SetFace(std::int32_t index) const;
    void SetHair(CharacterCreateHairMode hair, std::int32_t index) const;
    void SetPartColor(CharacterCreateColorType part, engine::Color color) const;
    void SetShape(CharacterCreateShape shape, float value) const; // a slider's
    void SetBody(float weight, float height) const;
    void SetRootPosition(engine::Vector3 position) const;

    CharacterCreateModel* baseModel = nullptr;   // of the gender that was chosen
    CharacterCreateModel* presetModel = nullptr; // the preset that was chosen
    CharacterCreateModel* current = nullptr;     // the one that the page shows

private:
    template <class Change>
    void ForEach(Change change) const;
};

} // namespace game
