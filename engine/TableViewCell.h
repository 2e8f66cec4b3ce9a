#pragma once

#include "engine/Node.h"

namespace engine {

// A row of a table. It keeps its children when it is used again for another index.
class TableViewCell : public Node {
public:
    static Ptr<TableViewCell> create() { return make<TableViewCell>(); }
    int getIndex() const { return index; }    // -1 while it is not in use
    virtual void reset() { index = -1; }

private:
    friend class TableView;
    int index = -1;
};

}
