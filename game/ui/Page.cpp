/*
 * Builds menu screens from back to front, each function on top of the one before: addListPage()
 * calls addPage(), which calls addPaper(). Heights follow from winHeight, so pages fit displays of
 * different heights.
 */
#include "game/ui/Page.h"

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/ZTTableView.h"

namespace kirzo {

void addPaper(Node* screen, float edge) {
    const float height = float(winHeight);
    screen->addChild(GradientLayer::create({50, 55, 113, 255}, {48, 52, 137, 255}, Size(640, height)));
    addSprite(screen, "page_bg_03.png", {0, edge}, upperLeft);
    // Only this strip stretches to make up for the display's height: at 960 with an edge of 188,
    // the factor is (960 - 284 - 188) / 2 = 244.
    addSprite(screen, "variable_page_bg_02.png", {0, edge}, lowerLeft)->setScaleY((height - 284 - edge) / 2);
    addSprite(screen, "page_bg_01.png", {0, height - 74}, upperLeft);
}

Board* addPage(Node* screen, float edge) {
    addPaper(screen, edge);
    return add(screen, Board::create(float(winHeight) - 250), {0, -6}, lowerLeft);
}

void addListPage(Node* screen, float listBottom) {
    addPage(screen)->setPlate("dialog_bg_06.png");
    addLedge(screen, listBottom);
}

void addLedge(Node* screen, float y) { addSprite(screen, "list_foot_01.png", {54, y}, upperLeft); }

ZTTableView* addList(Node* screen, TableViewDataSource* source, Point place, Size size) {
    auto table = ZTTableView::create(source, size);
    table->setDirection(ScrollView::Direction::vertical);
    table->reloadData();
    return add(screen, table, place, lowerLeft);
}

}
