#pragma once

#include "game/Engine.h"

namespace kirzo {

class Board;
class ZTTableView;

// The paper page of a menu screen, as high as the display. Its sill ends at `edge`.
void addPaper(Node* screen, float edge = 188);

// The same with a board on it. The title goes on the board's plate.
Board* addPage(Node* screen, float edge = 188);

// The same for a list, which scrolls from under a beam below the title and ends at a ledge.
void addListPage(Node* screen, float listBottom);

// The ledge of the board on which a list ends, below `y`.
void addLedge(Node* screen, float y);

// A vertical list, with its lower left corner at `place`.
ZTTableView* addList(Node* screen, TableViewDataSource* source, Point place, Size size);

}
