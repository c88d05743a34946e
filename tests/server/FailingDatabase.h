#pragma once

// Makes one call of SQLite's prepare, bind or step functions fail, on any thread. The test program wraps these
// functions and forwards all other calls to the library.
class FailingDatabase {
public:
    explicit FailingDatabase(int callsBefore);
    ~FailingDatabase();
    FailingDatabase(const FailingDatabase&) = delete;
    FailingDatabase& operator=(const FailingDatabase&) = delete;
};
