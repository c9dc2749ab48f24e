/*
 * Tests what surrounds a sale: the traces a trade dialog leaves, the lists of goods in the
 * purchase dialogs, and the row of benefits on an offer. Goods are read as the names of the
 * visible items, so a test sees what the player would. Dialogs and rows need time to build, which
 * is why the stage is advanced between showing and reading.
 */
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Game.Actions.Awards;
using Game.Data;
using Game.Dialogs;
using Game.Platform;
using Game.Shop;
using Game.UI;

namespace Game.Tests.Shop;

public sealed class TradeTests : GameFixture
{
    /// <summary>
    /// Every award gets a count of 120, which the test of the bundle below expects to read as two
    /// hours.
    /// </summary>
    static Sku Package(string kind, params string[] awards) => new(new("P", "coins", 4.99f))
    {
        CoinType = kind, reward = [.. awards.Select(type => new Dict { ["Type"] = type, ["Count"] = 120L })],
    };

    static readonly string[] Seven = ["Gems", "VipPoint", "DoubleXp", "Turbo", "CashBack", "GoldenStamp", "LuckyBox"];

    /// <summary>
    /// Hidden items are left out, so the count is that of the goods on the screen.
    /// </summary>
    static List<string> Names(Node node) =>
        [.. node.GetAllBelow<PurchaseItemUI>(hidden: false).Select(item => item.Node.Get<Label>("Type")!.Text)];

    /// <summary>
    /// The words are compared without repeats, in the order in which they first appear. A short
    /// visit leaves T0C and T0C1, or T0E if something was bought; 20 seconds lead to T0C3 and 40 to
    /// T0C4.
    /// </summary>
    [Theory]
    [InlineData(0.5, false, "T0C T0C1")]
    [InlineData(0.5, true, "T0C T0E")]
    [InlineData(20, false, "T0C T_PPA T0C3 T0C T0C3")]
    [InlineData(40, false, "T0C T_PPB T0C4 T0C T0C4")]
    public void A_visit_is_traced_by_its_length_and_outcome(double seconds, bool buys, string traces)
    {
        // The long visits are made twice, to show that the T_ trace is left only the first time.
        for (var visit = 0; visit < (seconds > 1 ? 2 : 1); visit++)
        {
            var dialog = Stage.Root.Add("Offer").Add<TradeUIDialog>();
            Stage.Advance(seconds);
            // Calls the dialog's own callback, as a completed purchase would.
            if (buys) ((Action<PurchaseResult>)dialog.paras["BuyAction"]!)(new() { OrderId = "7" });
            dialog.Node.DestroyNow();
        }
        var codes = Trackers.Current.Notes.SelectMany(note => note.Split(' ', ':'))
            .Where(word => word.StartsWith("T0C") || word is "T0E" or "T_PPA" or "T_PPB");
        Assert.Equal(traces.Split(' ').Distinct(), codes.Distinct());
        Assert.InRange(codes.Count(code => code.StartsWith("T_")), 0, 1);
    }

    [Fact]
    public void All_that_was_bought_shows()
    {
        // Closes what the last check left open, shows the next dialog and returns its node. The
        // list of showing dialogs can still hold destroyed ones, hence the test for Exists.
        Node Shown(Action show)
        {
            DialogManager.ClearAndCloseAllDialogs();
            Stage.Advance(1);
            show();
            Stage.Advance(1);
            return DialogManager.Instance.Showing.Last(dialog => dialog.Exists()).Node;
        }

        Assert.Equal(7, Names(Shown(() => IPurchaseDialogs.Current.ShowCoins(Package("CoinPack", Seven), 1000))).Count);
        Assert.Equal(7, Names(Shown(() => IPurchaseDialogs.Current.ShowAwards(Package("MissionPass", Seven)))).Count);
        // Fourteen goods are too many for the plain row, so the scrolling list must be switched
        // on.
        Assert.True(Shown(() => IPurchaseDialogs.Current.ShowAwards(Package("MissionPass", [.. Seven, .. Seven])))
            .Find("ContentPanel/Scroll")!.Active);
        // Turbo leads every list, but isn't what was bought.
        Configure("{'AwardIconInfo': {'Turbo': {'Priority': 9}}}");
        // The icon settings are parsed again, or the new priority would have no effect.
        AwardNodeManager.Instance.ParseAwardIconInfo();
        var bundle = Shown(() =>
            IPurchaseDialogs.Current.ShowCoins(Package("Booster", "LevelBlast", "SuperDice", "Turbo"), 0));
        // LevelBlast is missing from the list because it is the prize itself, and its 120 minutes
        // read as "FOR 2 HRS".
        Assert.Equal(["Turbo", "Super Dice"], Names(bundle));
        Assert.Equal("FOR 2 HRS", bundle.Get<Label>("ContentPanel/Prize/Unit")!.Text);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_row_of_benefits_leads_to_all_goods_and_goes_with_a_purchase()
    {
        var offer = Stage.Root.Add("Offer");
        // The two overloads take the offer and the package in opposite order. Both rows hang on
        // the same offer, so one message must reach both.
        var row = MonoFun_Slot.CreatePurchaseBenefits(Package("CoinPack", Seven), offer)!;
        var late = MonoFun_Slot.CreatePurchaseBenefits(offer, Package("CoinPack", "Gems"), setPosition: true)!;
        Stage.Advance(0.1);
        // The row has space for three of the seven goods; the button leads to the dialog with all
        // of them.
        Assert.Equal(3, Names(row.Node).Count);
        InputService.Of(Stage).Click("MoreBtn");
        Stage.Advance(1);
        Assert.Equal(7, Names(DialogManager.Instance.Showing.OfType<ShopMoreDialog>().Single().Node).Count);
        // The message of a successful purchase must hide both rows, and two seconds leave time for
        // that.
        Stage.Bus.Send("PurchaseSuccessUpdateMsg", new Dict());
        Stage.Advance(2);
        Assert.False(row.Node.Active || late.Node.Active);
        Assert.Empty(Errors);
    }
}
