/*
 * Checks the text that inbox adapters write into a letter, by handing each a letter and its
 * parameters and comparing the result. Where the facts for a placeholder are lacking, the content
 * has to come back unchanged.
 */
using Game.Core;
using Game.Data;
using Game.Inbox;

namespace Game.Tests.OwnPage;

public sealed class InboxAdapterTests
{
    /// <summary>
    /// Single quotes stand for double ones, so no sample may hold an apostrophe in its text.
    /// </summary>
    static Dict Tree(string text) => Json.ParseDict(text.Replace('\'', '"'))!;

    [Fact]
    public void A_letter_is_filled_with_what_is_known_and_otherwise_stays_as_it_is() => PlayedGame.Run(Seat.Seasoned,
        _ =>
    {
        // A letter finds its cut by name: "Cut" gives 0.2 for Shop_1_99, hence "20% off", while
        // "Gone" has no entry.
        QMConfig.Instant.Data!["Cut"] = Tree("{'PriceCut': {'Shop_1_99': {'Off': 0.2}, 'Shop_99_99': {'Off': 0.6}}}");
        (string Adapter, string Inbox, string Para, string Text)[] letters =
        [
            ("PriceCut", "{'name': 'Cut', 'content': '{0} off'}", "{}", "20% off"),
            ("PriceCut", "{'name': 'Gone', 'content': '{0} off'}", "{}", "{0} off"),
            ("DoubleXp", "{'content': 'For {2}'}", "{'Sku': 'DoubleXp_1_99'}", "For 1.99"),
            ("DoubleXp", "{'content': 'For {2}'}", "{'Sku': 'Shop_0_99'}", "For {2}"),
            ("ComebackTip", "{'content': '{0} in {1} days'}", "{}", "{0} in {1} days"),
            ("Unknown", "{'content': '{0}'}", "{'Count': 5}", "{0}"),
        ];
        foreach (var (adapter, inbox, para, text) in letters)
            Assert.Equal(text, InboxAdapterManager.CreateInboxAdapter(adapter)
                .DoAdapter(Tree(inbox), new Dict { ["Para"] = Tree(para) }));
    });
}
