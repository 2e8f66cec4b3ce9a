#pragma once

#include "game/ui/ZTTableView.h"

namespace kirzo {

class ZTParaHtmlLayer;

// The news: a page of text over the current screen. Its links open a web page, another page of news on top,
// or another app.
class InformationDialog : public Layer, public TableViewDataSource {
public:
    static void show(const std::string& markup, const Callback& onClose);
    void jumpPage(Node* link);

    Size cellSizeForTable(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;
    int numberOfCellsInTableView(TableView* table) override { return 1; }

private:
    void build();
    void addPage(const std::string& markup);
    void onJumpPageSuccess(const std::string& url, const std::string& page);
    void close();

    // Each page is the only row of its own table. The pages below are hidden.
    struct PageData {
        Ptr<ZTParaHtmlLayer> text;
        ZTTableView* table;
    };
    std::vector<PageData> pages;
    Callback onClose;
};

}
