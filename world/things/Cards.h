#pragma once

namespace game {
class MasterCoordinateData;
} // namespace game

namespace world {

class Files;

// What the card game shows.
void AddCardEffects(Files& files);
void AddCardPictures(Files& files, const game::MasterCoordinateData& looks); // of the models that are there by then
void AddCardSheets(Files& files);                                            // to the built-in resources

} // namespace world
