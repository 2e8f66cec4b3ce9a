#pragma once

#include "engine/ActionRecipe.h"

namespace engine {

struct ActionRun;

// Steps all running actions, in the order they were started.
class ActionRunner {
public:
    static ActionRunner& shared();

    ActionHandle run(Node* node, const Action& action, Pausing pausing);
    void end(ActionHandle handle);
    void endAll(Node* node);
    static int count(const Node* node);

    void step(double dt);
    void nodeEntered(Node* node);    // actions started on it earlier get their first tick in this pass

private:
    struct Entry {
        ActionHandle handle;
        ActionRun* run;    // null once it has ended
    };
    const Entry* find(ActionHandle handle) const;
    void tick(ActionRun* run, double dt);
    void endRun(ActionRun* run);
    void closeGaps();

    std::vector<Entry> runs;                  // by handle, so in the order they were started
    std::vector<ActionHandle> lateEntries;    // started earlier, on nodes that entered during this pass
    ActionHandle lastHandle = noAction;
    int gaps = 0;
    bool stepping = false;
};

}
