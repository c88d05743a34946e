#pragma once

namespace game {

struct FieldContext;

// Shows the room in which the casino's games are played, and nobody of the field; of the chat, only its button is left.
// When it goes, all is back, with the field's camera. The game itself chooses the camera of its table, and brings the
// table.
class CasinoStage {
public:
    explicit CasinoStage(const FieldContext& context);
    ~CasinoStage();
    CasinoStage(const CasinoStage&) = delete;

private:
    void SetBloomEnabled(bool enabled) const;

    const FieldContext& _context;
};

} // namespace game
