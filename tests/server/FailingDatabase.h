#pragma once

// One call of SQLite's functions that prepare, bind or step fails, on any thread. The tests' program has these
// functions in place of the library's, and passes them on.
class FailingDatabase {
public:
    explicit FailingDatabase(int callsBefore);
    ~FailingDatabase();
    FailingDatabase(const FailingDatabase&) = delete;
    FailingDatabase& operator=(const FailingDatabase&) = delete;
};
