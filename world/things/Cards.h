#pragma once

namespace game {
class MasterDatas;
} // namespace game

namespace world {

class Files;

// Assets of the card game.
void AddCardEffects(Files& files);
void AddCardPictures(Files& files, const Files& made, const game::MasterDatas& tables);
void AddCardSheets(Files& files); // added to the built-in resources

} // namespace world
