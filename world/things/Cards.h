#pragma once

namespace game {
class MasterDatas;
} // namespace game

namespace world {

class Files;

// What the card game shows.
void AddCardEffects(Files& files);
void AddCardPictures(Files& files, const game::MasterDatas& tables); // of the models that are there by then
void AddCardSheets(Files& files);                                    // to the built-in resources

} // namespace world
