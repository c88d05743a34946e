/*
 * Hides the characters beside the shown one and later reveals exactly those that it hid itself.
 */
#include "character/runtime/HiddenNeighbours.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"

#include <utility>

namespace game {

void HiddenNeighbours::Hide(const CharacterManager& characters, const Character& shown) {
    for (const auto& character : characters.characters) {
        // Somebody who is already invisible isn't recorded, so Show doesn't reveal a character
        // that was hidden for another reason.
        if (character.get() == &shown || !character->IsVisible())
            continue;
        character->SetVisible(false);
        _hidden.push_back(character);
    }
}

void HiddenNeighbours::Show() {
    // Empties the list first, so a second Show does nothing.
    for (const auto& character : std::exchange(_hidden, {}))
        if (!Character::IsNullOrDestroy(character))
            character->SetVisible(true);
}

} // namespace game
