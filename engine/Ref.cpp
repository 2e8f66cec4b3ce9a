#include "engine/Ref.h"

namespace engine {

Ref::~Ref() {
    if (!cell) return;
    cell->object = nullptr;
    if (--cell->watchers == 0) delete cell;
}

void Ref::destroy() {
    holders = 1 << 30;    // a Ptr made by the destructor must not destroy it again
    if (cell) cell->object = nullptr;
    delete this;
}

WeakCell* Ref::watch() {
    if (!cell) cell = new WeakCell{holders < 1 << 29 ? this : nullptr, 1};
    ++cell->watchers;
    return cell;
}

}
