#pragma once

#include "game/Engine.h"

namespace kirzo {

// A page of text with tags: <br> <b> <font size=24 color=ff0000> <center> <hr> <img src="..." width=400 height=200>
// <a href="..." target="_BLANK"> <app id="...">. It stands in a cell of a table or in the container's child of a scroll
// view, and links answer only inside that view.
//
// A tapped link is handed to the callback; its user object is a dictionary with "href" and "isTargetBlank", or with
// "appLinkId".
class ZTParaHtmlLayer : public Layer {
public:
    static Ptr<ZTParaHtmlLayer> create(const std::string& markup, int lineWidth, const Callback& onLink, int fontSize,
                                       int widthFactor = 2);

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

private:
    void release();    // the pressed link looks as before

    Callback onLink;
    std::vector<WeakPtr<Node>> links;
    WeakPtr<Node> pressedLink;
    Color3 savedColor;
};

}
