#pragma once

namespace game {

struct FieldContext;

// The field while somebody plays at a table: nobody is seen, and nothing is in the way of the table's own camera. It
// comes back with the end of this.
class CasinoStage {
public:
    explicit CasinoStage(const FieldContext& context);
    ~CasinoStage();
    CasinoStage(const CasinoStage&) = delete;

private:
    const FieldContext& _context;
};

} // namespace game
