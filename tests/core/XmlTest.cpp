/*
 * Checks that XML is parsed into a tree of elements with attributes and texts, that writing the
 * tree gives text which parses to the same again, and that bad input yields no tree but a problem
 * in words.
 */
#include <gtest/gtest.h>

#include "core/Xml.h"

namespace core {
namespace {

TEST(Xml, IsReadWithAttributesTextsAndChildren) {
    const auto root = parseXml(
        "\xEF\xBB\xBF<?xml version='1.0' encoding='UTF-8'?>\n<!DOCTYPE t><!-- note -->"
        "<texts count='2' size=' 1.5 ' word='x'>"
        "<text id='a'>A &amp; &#x451;</text><other/><text id='b'><![CDATA[<b>]]></text>"
        "</texts>");
    ASSERT_TRUE(root);
    EXPECT_EQ(root->name, "texts");
    EXPECT_EQ(root->number("count"), 2);
    EXPECT_EQ(root->number("size"), 1.5);
    // An attribute that is no number reads as 0, just like a missing one; hasAttribute tells the
    // two apart.
    EXPECT_EQ(root->number("word"), 0);
    EXPECT_EQ(root->number("none"), 0);
    EXPECT_FALSE(root->hasAttribute("none"));
    ASSERT_EQ(root->childrenNamed("text").size(), 2);
    EXPECT_EQ(root->child("text")->text, "A & ё");
    EXPECT_EQ(root->childrenNamed("text")[1]->text, "<b>");
    EXPECT_EQ(root->child("none"), nullptr);

    // The trees are compared by their written form, which need not match the source, with its
    // prolog and CDATA.
    const auto again = parseXml(toXml(*root));
    ASSERT_TRUE(again);
    EXPECT_EQ(toXml(*again), toXml(*root));
}

TEST(Xml, SaysWhatIsWrong) {
    for (const std::string text : {"", "text", "<a>", "<a></b>", "<a b=>", "<a>&#xD800"}) {
        std::string problem;
        EXPECT_FALSE(parseXml(text, &problem)) << text;
        EXPECT_NE(problem, "") << text;
    }
}

TEST(Xml, EndsAtADepth) {
    std::string deep;
    // The tags are balanced, so nothing but the depth can be the complaint.
    for (int i = 0; i < 200'000; ++i) deep += "<a>";
    for (int i = 0; i < 200'000; ++i) deep += "</a>";
    std::string problem;
    EXPECT_FALSE(parseXml(deep, &problem));
    EXPECT_EQ(problem, "elements nested too deep");
}

}  // namespace
}  // namespace core
