#pragma once

#include "engine/Node.h"

namespace engine {

// A row of a table.
class TableViewCell : public Node {
public:
    static Ptr<TableViewCell> create() { return make<TableViewCell>(); }
    int getIndex() const { return index; }    // -1 while it is not in use

private:
    friend class TableView;
    int index = -1;
};

}
