/*
 * Lays the entries of a BuddyListData out on horizontal pages and turns the touches forwarded by
 * the screen into taps, drags or page turns. The table asks for a whole page as one cell, and
 * createCell() maps a running entry number to cheese, metal or a listed companion. A touch starts
 * undecided and becomes a drag or a page turn once it has moved far enough. Decisions and results
 * go through the delegate, which is held anew for each use because the screen may be gone. After a
 * change to the list, the cells have to be rebuilt with reroadTable() or reloadCells().
 */
#include "game/screens/buddy/BuddySelectListTable.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/BuddyListSortDialog.h"
#include "game/server/BuddyMaster.h"
#include "game/server/HttpConnector.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

// Icons and dialogs are both added to the grid's parent, so the larger dialogDepth keeps dialogs
// above a dragged icon.
constexpr int columns = 3, dialogDepth = 1000, iconDepth = 100;
constexpr float pageWidth = 640, dotWidth = 32, dotRoom = 36, turnTime = 0.15f;
constexpr float stillDistance = 30;    // how far a tap may move, in points
constexpr float flattestDrag = 15;     // the smallest upward angle of a drag, in degrees

// A window 960 high gives 2 rows; one of 1136 has 176 more, enough for one further row of 158, so
// 3.
int countRows() { return 2 + (winHeight - 960) / 158; }
float tableHeight() { return float(countRows() * 158 + 16); }
// The grid is centred on a fixed height plus half of the extra space. Two rows move up by another
// quarter: with a lift() of 20, extra is 40 and the result is 355 - 166 + 20 + 10 = 219.
float tableY() {
    const float extra = 2 * lift();
    return extra / 2 + 355 - std::floor(tableHeight() / 2) + (countRows() == 2 ? extra / 4 : 0);
}
// The lower edge of the board. On tall screens there is room above the grid, and the board leaves as
// much below it for the page dots, if they fit.
float footY() {
    // With a room of 50 the edge lies 24 below tableY(). With 35, less than dotRoom, it stays 26
    // above.
    const float room = belowTop(439) - tableY() - tableHeight();
    return tableY() + 26 - (room < dotRoom ? 0 : room);
}

// Without a success handler the request runs without the loading display, as when seen companions
// are reported.
void ask(const char* action, const char* key, const Ptr<Ref>& value, const Answer<Dictionary>& success) {
    auto request = HttpConnector::create(success);
    if (!success) request->setIsShowLoading(false);
    request->connect(serverAddress + "composition.qvx", Dictionary::create({{"m", action}, {key, value}}));
}

}

// The arrows have to exist before reroadTable(), because initPagingDotto() shows or hides them.
BuddySelectListTable::BuddySelectListTable(BuddyListData* list, BuddySelectListTableDelegate* delegate,
                                           EmbeddedScene scene)
    : listData(list), delegate(delegate), embeddedScene(scene) {
    addBoard();
    addArrows();
    addChild(dots, 2);
    createSortBtn();
    reroadTable();
}

// ---- Around the pages

void BuddySelectListTable::addBoard() {
    const float foot = footY(), head = belowTop(562);
    Sprite* bottom = addSprite(this, "bg_sort_03.png", {320, foot});
    const float edge = foot + bottom->getContentSize().height / 2;
    Sprite* middle = addSprite(this, "variable_bg_sort_02.png", {92, edge}, lowerLeft);
    // The middle piece is stretched to fill the gap between foot and head. The lower limit of 1
    // prevents a division by zero if the image has no height.
    middle->setScaleY((head - edge) / std::max(middle->getContentSize().height, 1.0f));
    addSprite(this, "bg_sort_01.png", {277, belowTop(512)});
}

void BuddySelectListTable::addArrows() {
    const float y = tableY() + std::floor(tableHeight() / 2);
    rightArrow = addButton(this, "btn_scroll_right_xs_01.png", {605, y}, {this, [this] { pushScrollBtn(1); }},
                           center, 5);
    leftArrow = addButton(this, "btn_scroll_left_xs_01.png", {43, y}, {this, [this] { pushScrollBtn(-1); }},
                          center, 5);
}

// currentPage, dots and arrows stay as they are here; onPagingEnded() updates them.
void BuddySelectListTable::pushScrollBtn(int pages) {
    playSoundEffect(buttonSound);
    tableView->scrollPage(pages, turnTime);
}

// Dots are rebuilt from scratch, centred on 320: three pages start at 272, 304 and 336. With no
// pages there are no dots and both arrows are hidden.
void BuddySelectListTable::initPagingDotto() {
    const int pages = getMaxPageNum();
    dots->removeAllChildren();
    for (int i = 0; i < pages; ++i) {
        Sprite* dot = addSprite(dots, "point_scroll_01.png",
                                {320 - pages * dotWidth / 2 + i * dotWidth, tableY() + 8}, upperLeft);
        dot->setTextureRect({i == currentPage ? dotWidth : 0, 0, dotWidth, dotWidth});
    }
    leftArrow->setVisible(currentPage > 0);
    rightArrow->setVisible(currentPage < pages - 1);
}

void BuddySelectListTable::setEnabled(bool enabled) {
    leftArrow->setEnabled(enabled);
    rightArrow->setEnabled(enabled);
    // A cell held at this moment is released together with its drag icon.
    if (!enabled) letGo();
}

// ---- Order

void BuddySelectListTable::createSortBtn() {
    if (sortButton) sortButton->getParent()->removeFromParent();
    const int pattern = User::getInstance()->buddylistSortPattern;
    sortButton = addButton(this, format("btn_sort_s_%d.png", pattern), {56, belowTop(515)},
                           {this, &BuddySelectListTable::pushSortBtn});
    // The new button knows nothing of an earlier lock, so it is applied again.
    setSortLock(isSortLocked);
}

void BuddySelectListTable::setSortLock(bool lock) {
    isSortLocked = lock;
    sortButton->setEnabled(!lock);
}

void BuddySelectListTable::pushSortBtn() {
    const Callback closed(this, [this] {
        if (auto screen = delegate.hold()) screen->closeBuddyListSortDialog();
    });
    getParent()->addChild(
        BuddyListSortDialog::create({this, &BuddySelectListTable::pushedSortChange}, closed), dialogDepth);
    if (auto screen = delegate.hold()) screen->pushBuddyListSortButton();
}

void BuddySelectListTable::pushedSortChange(Integer* pattern) {
    if (!listData->sortAndPatternSaved(BuddySortPattern(toInt(pattern)))) return;
    createSortBtn();
    reroadTable();
}

// ---- The pages

void BuddySelectListTable::reroadTable() {
    // The touched cell belongs to the old table and must be released before that table goes.
    letGo();
    if (tableView) tableView->removeFromParent();
    // Has to precede reloadData(), since createCell() reads this copy of the party.
    listData->reloadBuddyData();
    tableView = ZTTableView::create(this, {pageWidth, tableHeight()}, true);
    tableView->setDirection(ScrollView::Direction::horizontal);
    tableView->setZTTableViewDelegate(this);
    add(this, tableView, {0, tableY()}, lowerLeft, 1);
    tableView->reloadData();
    currentPage = 0;
    initPagingDotto();
}

void BuddySelectListTable::reloadCells() {
    letGo();
    listData->reloadBuddyData();
    tableView->reloadData();
    // The list may have shrunk: with 6 places to a page, selling one of 7 companions leaves a
    // single page, so page 1 becomes 0. The inner max keeps the range valid for an empty list.
    currentPage = std::clamp(currentPage, 0, std::max(getMaxPageNum() - 1, 0));
    tableView->setContentOffset({-pageWidth * float(currentPage), 0});
    initPagingDotto();
    reportShownBuddies();
}

void BuddySelectListTable::reloadEvolutionGouseiMode(const Ptr<UserBuddyData>& base) {
    // Set before the reload, because createCell() passes it on to the new cells.
    evolutionBase = base;
    reloadCells();
}

void BuddySelectListTable::reloadBasicMode() {
    evolutionBase = nullptr;
    reloadCells();
}

Size BuddySelectListTable::cellSizeForTable(TableView*) { return {pageWidth, tableHeight()}; }

int BuddySelectListTable::countEntries() const {
    return listData->getCheeseOffset() + listData->getMetalBuddyOffset() + listData->getBuddyList()->count();
}

// Rounds up: with 6 places to a page, 13 entries give (13 + 5) / 6 = 3 pages, and none give 0.
int BuddySelectListTable::getMaxPageNum() const {
    const int onPage = columns * countRows();
    return (countEntries() + onPage - 1) / onPage;
}

Ptr<TableViewCell> BuddySelectListTable::tableCellAtIndex(TableView*, int page) {
    auto sheet = TableViewCell::create();
    const int rows = countRows(), first = page * columns * rows;
    auto screen = delegate.hold();
    for (int place = 0; place < columns * rows && first + place < countEntries(); ++place) {
        const Ptr<BuddyTableCell> cell = createCell(first + place);
        cell->listIndex = first + place;
        // Places run from left to right and from top to bottom, while y grows upwards. With 2
        // rows, place 0 is at (169, 243) and place 4 at (323, 85).
        cell->setPosition(154.0f * (place % columns) + 169, 158.0f * (rows - place / columns) - 73);
        // selected() is called once for each piece taken, as several of one kind can be chosen.
        for (int piece = screen ? screen->isSelected(cell->buddyData->no) : 0; piece > 0; --piece)
            cell->selected();
        sheet->addChild(cell);
    }
    return sheet;
}

// Entry numbers follow the order cheese, metal, list. With 2 kinds of cheese and 3 of metal,
// entries 0 and 1 are cheese, 2 to 4 metal, and 5 is the first in the list.
Ptr<BuddyTableCell> BuddySelectListTable::createCell(int entry) {
    BuddyTableCell::Look look{.evolutionBase = evolutionBase.get()};
    const int cheese = listData->getCheeseOffset(), metal = listData->getMetalBuddyOffset();
    Ptr<UserBuddyData> buddy;
    if (entry < cheese) {
        // If there is silver but no gold, entry 0 is the silver cheese.
        const bool isGold = entry == 0 && listData->getGoldCheeseCount() > 0;
        look.count = isGold ? listData->getGoldCheeseCount() : listData->getSilverCheeseCount();
        buddy = UserBuddyData::create(isGold ? BuddyListData::goldCheeseNo : BuddyListData::silverCheeseNo, 0,
                                      1, 1, 0, 1, 0);
    } else if (entry < cheese + metal) {
        const int key = listData->getMetalBuddyArray()[entry - cheese];
        look.count = User::getInstance()->getSubBuddyCnt(key);
        buddy = makeMetalBuddyData(key);
    } else {
        buddy = listData->getBuddyList()->at<UserBuddyData>(entry - cheese - metal);
        // reportShownBuddies() sets dispflg, so the number is remembered here to keep the mark
        // when the cell is built again.
        if (buddy->dispflg == 0) newBuddies.insert(buddy->no);
        look.isNew = newBuddies.contains(buddy->no);
        look.isFavorite = !listData->isDummy && User::getInstance()->isBuddyFavorite(buddy->no);
    }
    // Party members are marked as taken on the fusion screen, not in the plain list.
    for (int slot = 0; slot < partyPlaces && embeddedScene == EmbeddedScene::fusion; ++slot) {
        const UserBuddyData* active = listData->getActiveBuddy(slot);
        look.isTaken |= active && active->no == buddy->no;
    }
    return BuddyTableCell::create(buddy, look);
}

void BuddySelectListTable::onPagingEnded(ZTTableView*, int page) {
    currentPage = page;
    initPagingDotto();
    reportShownBuddies();
}

// Companions on pages that were only flicked past don't count as seen.
void BuddySelectListTable::reportShownBuddies() {
    if (listData->isDummy) return;
    auto numbers = Array::create();
    while (const BuddyTableCell* cell = findCell([](const BuddyTableCell& cell) {
               return cell.materiaType == UnionMateriaType::buddy && cell.buddyData->dispflg == 0;
           })) {
        // Besides recording the change, this ends the loop: findCell() no longer matches the
        // companion. It is set at once, without waiting for the server.
        cell->buddyData->dispflg = 1;
        numbers->append(cell->buddyData->no);
    }
    if (!numbers->empty()) ask("setShown", "shownBuddy", numbers, {});
}

// The pointer belongs to the table, so it shouldn't be kept across a reload.
BuddyTableCell*
BuddySelectListTable::findCell(const std::function<bool(const BuddyTableCell&)>& isWanted) const {
    for (const Ptr<TableViewCell>& page : tableView->visibleCells()) {
        for (const Ptr<Node>& child : page->getChildren()) {
            auto* cell = dynamic_cast<BuddyTableCell*>(child.get());
            if (cell && isWanted(*cell)) return cell;
        }
    }
    return nullptr;
}

BuddyTableCell* BuddySelectListTable::getBuddyTableCell(int buddyNo) const {
    return findCell([=](const BuddyTableCell& cell) { return cell.buddyData->no == buddyNo; });
}

BuddyTableCell* BuddySelectListTable::getPushedBuddyOnList(Point finger) const {
    // Outside the table's rectangle nothing is hit, even where a cell's own area would reach.
    if (!NodeUtil::getNodeRect(tableView).contains(finger)) return nullptr;
    return findCell([=](const BuddyTableCell& cell) { return cell.contains(finger); });
}

// ---- Touches

bool BuddySelectListTable::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (touch->getId() > 0) return false;
    letGo();
    touchMode = TouchMode::undecided;
    touchStartPoint = touch->getLocation();
    // The table may take the touch even if no cell is hit and the result is false. It then still
    // needs the moves and the end of that touch.
    tableHasTouch = !isPagingLocked && tableView->onTouchBegan(touch, event);
    pushedCell = getPushedBuddyOnList(touchStartPoint);
    if (pushedCell) pushedCell->pushed();
    return bool(pushedCell);
}

void BuddySelectListTable::onTouchMoved(Touch* touch, TouchEvent* event) {
    // Comes first, so that the move which settles the mode already turns the page or drags the
    // icon.
    if (touchMode == TouchMode::undecided) checkTouchMode(touch, event);
    if (touchMode == TouchMode::paging && tableHasTouch) tableView->onTouchMoved(touch, event);
    if (touchMode != TouchMode::dragging || !dragIcon) return;
    dragIcon->setPosition(dragIcon->getParent()->convertToNodeSpace(touch->getLocation()));
    auto screen = delegate.hold();
    if (screen && pushedCell) screen->dragBuddyCell(pushedCell, touch->getLocation());
}

// An upward move drags the companion out, any other turns the page.
void BuddySelectListTable::checkTouchMode(Touch* touch, TouchEvent* event) {
    const Point way = touch->getLocation() - touchStartPoint;
    if (std::hypot(way.x, way.y) <= stillDistance) return;
    constexpr float degrees = 180 / float(M_PI);
    // The angle is measured from the horizontal on either side. A move of (40, 5) has about 7
    // degrees and turns the page; (10, 40) has about 76 and drags. Downward moves are negative and
    // so turn the page too.
    if (std::atan2(way.y, std::abs(way.x)) * degrees < flattestDrag) {
        letGo();
        touchMode = TouchMode::paging;
        return;
    }
    // The mode stays undecided, so the same touch can still turn the page if it flattens out.
    if (!pushedCell) return;
    auto screen = delegate.hold();
    // With the cell released, lifting the finger here no longer counts as a tap.
    if (!screen || !screen->canDragged(pushedCell) || pushedCell->isDragLocked()) return letGo();
    touchMode = TouchMode::dragging;
    // The table's touch is ended before the drag begins, so the page doesn't follow the finger.
    endTableTouch(touch, event);
    beginDrag(touch->getLocation());
}

void BuddySelectListTable::beginDrag(Point finger) {
    pushedCell->beginDragged();
    // The icon goes into the grid's parent, where it can be dragged beyond the grid.
    Node* parent = getParent();
    dragIcon = add(parent, createDragIcon(pushedCell->buddyData), parent->convertToNodeSpace(finger), center,
                   iconDepth);
}

Ptr<Node> BuddySelectListTable::createDragIcon(const UserBuddyData* buddy) {
    if (BuddyListData::checkCheeseNo(buddy->no)) return createCheeseSprite(buddy->no, false);
    return createBuddyIcon(BuddyFileType::medium, buddy);
}

void BuddySelectListTable::endTableTouch(Touch* touch, TouchEvent* event) {
    // The flag is cleared before the call, so the table gets one end for each touch it took.
    if (std::exchange(tableHasTouch, false)) tableView->onTouchEnded(touch, event);
}

// Can be called at any time, even with nothing held. It leaves touchMode alone, which
// onTouchEnded() still reads afterwards.
void BuddySelectListTable::letGo() {
    if (pushedCell) pushedCell->canselPushed();
    if (dragIcon) dragIcon->removeFromParent();
    pushedCell = nullptr;
}

void BuddySelectListTable::onTouchEnded(Touch* touch, TouchEvent* event) {
    if (!touch) return onTouchCancelled(touch, event);
    endTableTouch(touch, event);
    // Held strongly, because letGo() clears pushedCell and the screen may rebuild the table while
    // it handles the cell.
    const Ptr<BuddyTableCell> cell(pushedCell.get());
    letGo();
    auto screen = delegate.hold();
    if (!cell || !screen) return;
    // A drop is reported wherever the finger is. A tap counts if the finger is still on the cell,
    // and the screen decides whether details follow.
    if (touchMode == TouchMode::dragging) screen->touchEndSelectedBuddyCell(cell, touch->getLocation());
    else if (cell->contains(touch->getLocation()) && screen->tapBuddyCell(cell)) showBuddyDetail(cell);
}

void BuddySelectListTable::onTouchCancelled(Touch* touch, TouchEvent* event) {
    if (std::exchange(tableHasTouch, false)) tableView->onTouchCancelled(touch, event);
    letGo();
}

// ---- Details, favourites, sale

void BuddySelectListTable::showBuddyDetail(BuddyTableCell* cell) {
    if (!User::getInstance()->menuTutorialFlg) return;
    playSoundEffect(buttonSound);
    auto screen = delegate.hold();
    auto dialog = BuddyDetailDialog::create(
        cell->buddyData,
        {.isOwned = true, .canSell = !cell->isCheese() && screen && screen->canBuddySell(cell->buddyData)});
    dialog->sellSelector = {this, &BuddySelectListTable::sellBuddy};
    dialog->favoriteSelector = {this, &BuddySelectListTable::pushedFavoriteBtn};
    dialog->closeSelector = {this, [this] {
                                 if (auto screen = delegate.hold()) screen->closeBuddyDetailDialog();
                             }};
    if (screen) screen->openBuddyDetailDialog(dialog);
    getParent()->addChild(dialog, dialogDepth);
}

void BuddySelectListTable::pushedFavoriteBtn(UserBuddyData* buddy) {
    // Marking a favourite changes its place in the list, so the list is sorted and the table
    // rebuilt. Earlier cell pointers are then stale, and the cell is looked up anew.
    listData->sort();
    reroadTable();
    auto screen = delegate.hold();
    if (screen && buddy) screen->pushFavoriteBtn(getBuddyTableCell(buddy->no));
}

void BuddySelectListTable::sellBuddy(UserBuddyData* buddy) {
    auto screen = delegate.hold();
    // Asked again at the moment of sale, since the answer may have changed while the dialog was
    // open. Nothing is removed until the server has replied.
    if (!buddy || !screen || !screen->canBuddySell(buddy)) return;
    ask("sellBuddy", "sellBuddyNo", Integer::create(buddy->no),
        {this, &BuddySelectListTable::finishSellBuddyCallBack});
}

void BuddySelectListTable::finishSellBuddyCallBack(Dictionary* reply) {
    // An incomplete reply or a result other than 0 leaves coins and companions as they were.
    if (!hasAll(reply, {"sellBuddyId", "afterCoin"}) || reply->getInt("result") != 0)
        return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User& user = *User::getInstance();
    const int sold = reply->getInt("sellBuddyId");
    user.setSubBuddy(reply);
    user.coin = reply->getInt("afterCoin");
    if (getSubBuddyKeyByNo(sold)) {
        // Reads the counts again, so it has to follow setSubBuddy().
        listData->makeMetalBuddyArray();
    } else {
        user.deleteBuddy(sold);
        listData->sort();
    }
    // The sale is already done on the server, so the data above is updated even if the grid is no
    // longer running. What follows concerns the display.
    if (!isRunning()) return;
    if (auto screen = delegate.hold()) screen->finishSellBuddy(user.coin);
    reloadCells();
    ZTDialog::showDialog(ZTDialogType::OK, t00414);
}

}
