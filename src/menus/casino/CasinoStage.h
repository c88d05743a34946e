#pragma once

namespace game {

struct FieldContext;

// Exists from the moment that the player wants to play until the field is seen again. Meanwhile nobody else is there,
// nothing in the field can be touched, and of the chat there is only its button.
class CasinoVisit {
public:
    explicit CasinoVisit(const FieldContext& context);
    ~CasinoVisit();
    CasinoVisit(const CasinoVisit&) = delete;

private:
    const FieldContext& _context;
};

// Shows the room in which the casino's games are played, and nobody of the field. When it goes, all is back, with the
// field's camera. The game itself chooses the camera of its table, and brings the table.
class CasinoStage {
public:
    explicit CasinoStage(const FieldContext& context);
    ~CasinoStage();
    CasinoStage(const CasinoStage&) = delete;

private:
    void SetCharactersActive(bool active) const;
    void SetBloomEnabled(bool enabled) const;

    const FieldContext& _context;
};

} // namespace game
