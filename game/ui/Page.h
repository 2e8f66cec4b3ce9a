#pragma once

#include "game/Engine.h"

namespace kirzo {

class Board;
class ZTTableView;

// The paper page of a menu screen, as high as the display. The paper begins at `edge`, above a sill.
void addPaper(Node* screen, float edge = 188);

// The same with a board on it. The title goes on the board's plate.
Board* addPage(Node* screen, float edge = 188);

// The same for a list, with a beam above the list and a ledge below it.
void addListPage(Node* screen, float listBottom);

// The ledge below a list that ends at `y`.
void addLedge(Node* screen, float y);

// A vertical list, with its lower left corner at `place`.
ZTTableView* addList(Node* screen, TableViewDataSource* source, Point place, Size size);

}
