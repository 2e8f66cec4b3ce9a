/*
 * Lays a board with scrolling news over the running scene and follows the links in its text. show
 * builds the board and the first page; jumpPage sends a tapped link to another app, to a web view
 * or to a download, whose text becomes a further page. The last entry of pages is the visible one,
 * and the table methods serve only that. Pages are never taken off singly: close removes the whole
 * dialog and then calls onClose.
 */
#include "game/screens/home/InformationDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/home/AppLink.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTParaHtmlLayer.h"

#include <algorithm>
#include <cctype>

namespace kirzo {

namespace {

// Lower numbers get a touch first, so the veil comes after everything at secondPriority.
constexpr int veilPriority = secondPriority + 1;    // the page scrolls above it
constexpr float boardBottom = 74, boardRim = 220;
constexpr float headroom = 8;    // for the first line's letters, which stick out
constexpr int textWidth = 472, fontSize = 28;
constexpr size_t documentHead = 1000;    // bytes that are searched for the start of a web page

// The text comes from the server and must not open anything else.
bool isWebAddress(const std::string& url) {
    return url.starts_with("http://") || url.starts_with("https://");
}

// News pages are only pieces of text with tags.
bool isWholeDocument(const std::string& page) {
    std::string head = page.substr(0, documentHead);
    // The tags are found in upper or lower case. The bytes pass as unsigned char because tolower
    // is undefined for negative values, which bytes outside ASCII can have.
    std::ranges::transform(head, head.begin(), [](unsigned char c) { return std::tolower(c); });
    return head.find("<!doctype") != std::string::npos || head.find("<html") != std::string::npos;
}

class TopPriorityTableView : public ZTTableView {
public:
    void registerWithTouchDispatcher() override {
        TouchDispatcher::shared().add(this, secondPriority, false);
    }
};

}

void InformationDialog::show(const std::string& markup, const Callback& onClose) {
    Scene* scene = Director::shared().getRunningScene();
    // Without a running scene nothing is shown, and onClose isn't called either.
    if (!scene) return;
    auto dialog = make<InformationDialog>();
    dialog->onClose = onClose;
    dialog->build();
    dialog->addPage(markup);
    add(scene, dialog, {float(displayHorizontalMargin), 0}, lowerLeft);
}

void InformationDialog::build() {
    const float top = float(winHeight), height = top - boardRim;
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity, veilPriority));
    addSprite(this, "dialog_board_bg_03.png", {320, 52});
    addTile(this, "tile_dialog_board_bg_02_03.png", {546, boardBottom}, {64, height});
    addTile(this, "tile_dialog_board_bg_02_02.png", {94, boardBottom}, {452, height});
    addTile(this, "tile_dialog_board_bg_02_01.png", {30, boardBottom}, {64, height});
    addSprite(this, "dialog_board_bg_01.png", {320, top - 79});
    addSprite(this, "logo_information_01.png", {321, top - 117});
    // Order 1 keeps the button above the pages, which are added after it.
    addButton<SecondPriorityMenu>(this, "btn_close_xs_01.png", {578, top - 120},
                                  {this, &InformationDialog::close}, center, 1);
}

void InformationDialog::close() {
    playSoundEffect(buttonSound);
    // Removal from the scene may drop the last reference to the dialog, and onClose is its member,
    // so this one holds it until the call is over.
    const Ptr<InformationDialog> keep(this);
    removeFromParent();
    onClose();
}

// ---- Pages

void InformationDialog::addPage(const std::string& markup) {
    if (!pages.empty()) pages.back().table->setVisible(false);
    auto table = make<TopPriorityTableView>();
    table->initWithSource(this, {500, float(winHeight) - 240 + headroom});
    add(this, table, {84, 84}, lowerLeft);
    // The page must be in the list before reloadData, since the size and the cell are both taken
    // from the last entry.
    pages.push_back(
        {ZTParaHtmlLayer::create(markup, textWidth, {this, &InformationDialog::jumpPage}, fontSize), table});
    table->reloadData();
}

Size InformationDialog::cellSizeForTable(TableView* table) {
    // The list is still empty while the first table is being set up. Later, a text 600 high makes
    // a row of 608.
    return pages.empty() ? Size{} : Size{640, pages.back().text->getContentSize().height + headroom};
}

Ptr<TableViewCell> InformationDialog::tableCellAtIndex(TableView* table, int index) {
    auto cell = TableViewCell::create();
    cell->addChild(pages.back().text);
    return cell;
}

// ---- Links

void InformationDialog::jumpPage(Node* link) {
    const auto* target = link->getUserObject<Dictionary>();
    if (!target) return;
    const bool isWebPage = target->getInt("isTargetBlank") != 0;
    // A link marked for a web page goes there even if it also names an app.
    if (!isWebPage && target->has("appLinkId")) return AppLink::follow(target->getText("appLinkId"));
    const std::string url = target->getText("href");
    if (!isWebAddress(url)) return;
    if (isWebPage) return KirzoGKBUtil::showWebView(url);
    auto request = HttpConnector::createDownload(
        {this, [this, url](Ref* page) { onJumpPageSuccess(url, toText(page)); }});
    // The reply is the text of a page, so this has to be set before the request starts.
    request->setIsNoJson(true);
    request->connect(url);
}

void InformationDialog::onJumpPageSuccess(const std::string& url, const std::string& page) {
    // The reply may come after the dialog was closed; then it is dropped.
    if (!isRunning()) return;
    // The web view gets the address, not the text that has been loaded already.
    if (isWholeDocument(page)) KirzoGKBUtil::showWebView(url);
    else addPage(page);
}

}
