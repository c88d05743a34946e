#pragma once

namespace game {
class MasterDatas;
} // namespace game

namespace world {

class Files;

// What the card game shows.
void AddCardEffects(Files& files);
void AddCardPictures(Files& files, const Files& made, const game::MasterDatas& tables);
void AddCardSheets(Files& files); // to the built-in resources

} // namespace world
