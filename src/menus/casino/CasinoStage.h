#pragma once

namespace game {

struct FieldContext;

// Marks a casino visit, from the moment the player wants to play until the field is visible again. Meanwhile, other
// players are hidden, the field accepts no input, and the chat is reduced to its button.
class CasinoVisit {
public:
    explicit CasinoVisit(const FieldContext& context);
    ~CasinoVisit();
    CasinoVisit(const CasinoVisit&) = delete;

private:
    const FieldContext& _context;
};

// Shows the casino room, and hides all characters of the field. The destructor restores them and the field camera. The
// casino game sets the camera and creates its table.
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
