/*
 * Feeds the client's stores of activities, lobby banners, activity records and buffs with small
 * configurations and checks what they answer and announce. No game is played: the tests call the
 * managers directly, listen on the stage's bus and move the stage's clock. End times are in
 * milliseconds and set relative to Now, so the order of setting up, listening and moving the clock
 * decides what is heard.
 */
using Game.Account;
using Game.Actions;
using Game.Actions.Activities;
using Game.Data;

namespace Game.Tests.Actions;

public class ActivityTests : GameFixture
{
    static LobbyCarouselAdsMgr Ads => LobbyCarouselAdsMgr.Instance;

    /// <summary>
    /// Lists three activities: Sale, with an end and a minimum level of 2; Missing, which has no
    /// node of its own; and Timeless, which has no end.
    /// </summary>
    static void Begin(long end) => Configure($$$"""
        {'ActivityNode': {'Node': ['Sale', 'Missing', 'Timeless'], 'LevelLimit': {'Sale': 2}}, 'Timeless': {},
         'Sale': {'EndTime': {{{end}}}, 'SaleBundle': {'themeName': 'gold', 'Ad': 'SaleAd', 'Dialog': 'SaleDialog'},
            'EventList': [{'EventID': 'sale',
               'Para': {'carouselAd': [{'Key': 'Sale', 'Position': 2, 'Prefab': 'Big'}]}}]}}
        """);

    [Fact]
    public void An_activity_puts_up_its_banners_and_takes_them_down_at_its_end()
    {
        var ended = new List<string>();
        Stage.Bus.Listen<string>(ActivityDataManager.ActivityEndTime, ended.Add);
        Begin(Now + 1000);
        var activities = ActivityDataManager.Instance;
        activities.InitConfig();
        // A bundle's name is the dialog's name, an underscore and the theme, as in
        // SaleDialog_gold. Timeless names no dialog and yields null.
        Assert.Equal(("SaleDialog_gold", null),
            (activities.GetDialogBundle("Sale"), activities.GetDialogBundle("Timeless")));
        Assert.False(activities.GetCheckLevel("Sale"));
        AccountManager.Instance.player.lv = 2;
        Assert.True(activities.GetCheckLevel("Sale"));
        var ad = Assert.Single(Ads.GetCarouselAdItemByAdPos(2));
        Assert.Equal(("SaleAd_gold", "SaleAd_gold/Big"), (ad.BundleName, ad.AssetBundlePath));
        // This key begins with Sale too, yet the banner belongs to no activity and must outlast
        // Sale's end: position 4 is the one left at the end.
        EventManager.Instance.CreateQMEvent(Parse("{'Para': {'carouselAd': {'Key': 'SaleOfGems', 'Position': 4}}}"));

        // The new configuration moves the end from one second to five, and both ends are
        // announced: the first within the first 2 seconds, the second by the seventh.
        // ActivityCheck already says no after the first.
        Begin(Now + 5000);
        activities.InitConfig();
        Stage.Advance(2);
        Assert.False(activities.ActivityCheck("Sale"));
        Assert.Equal(["Sale"], ended);
        Stage.Advance(5);
        Assert.Equal(["Sale", "Sale"], ended);
        Assert.Equal([4], Ads.GetLobbyScrollRectAdUnitList());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Banners_replace_their_kind_and_go_by_a_part_of_their_key()
    {
        static string Ad(string key, int position, int priority, bool on = true) => $$$"""
            {'ConditionUnit': {'Switch': {{{(on ? "true" : "false")}}} },
             'Para': {'carouselAd': {'Key': '{{{key}}}', 'Position': {{{position}}}, 'Priority': {{{priority}}} } } }
            """;
        // At position 1 the later Offer1, with priority 3, replaces the earlier one, while the
        // Offer1 at position 4 stays beside it. The entries with an empty key, with the switch off
        // and at position 5 put up nothing.
        foreach (var entry in (string[])[Ad("Offer1", 1, 1), Ad("Offer2", 1, 2), Ad("Offer1", 1, 3), Ad("Offer1", 4, 1),
            Ad("", 1, 9), Ad("Off", 3, 1, on: false), Ad("Far", 5, 1)])
            EventManager.Instance.CreateQMEvent(Parse(entry));
        Assert.Equal([("Offer1", 3), ("Offer2", 2)],
            Ads.GetCarouselAdItemByAdPos(1).Select(a => (a.CarouselAdKey, a.Priority)));
        Assert.Equal([1, 4], Ads.GetLobbyScrollRectAdUnitList());
        // "fer1" is part of Offer1, so that banner goes from both positions. Position 1 remains
        // because Offer2 is still there, and position 4 is empty.
        Ads.RemoveCarouselAdEventList("fer1");
        Assert.Equal([1], Ads.GetLobbyScrollRectAdUnitList());
    }

    [Fact]
    public void Records_are_replaced_together_and_seen_until_their_end()
    {
        var records = ActivityRecordManager.Instance;
        records.InitRecord(Parse($$$"""
            {'ActivityRecord': {
               'a': {'Count': {{{(1L << 32) + 3}}}, 'EndTime': {{{Now + 1000}}}, 'ExtraData': {'x': 1}},
               'b': {'Count': 1}, 'c': 5}}
            """));
        // The count of a is 2^32 + 3: the long reader returns it whole, the int reader only its
        // lower 32 bits, which are 3. Record b has no end time and reads as 0 despite its count of
        // 1.
        Assert.Equal(((1L << 32) + 3, 3, 0L), (records.GetActivityRecordCountByKey("a"),
            records.GetActivityRecordCount_INT_ByKey("a"), records.GetActivityRecordCountByKey("b")));
        // For b each call hands out a new node, so the 9 written into the first isn't found in the
        // second.
        records.GetRecordNodeByKeyAndCreateNew("b").Count = 9;
        Assert.Equal(0, records.GetRecordNodeByKeyAndCreateNew("b").Count);
        // An empty response leaves the records alone; a goes only when the clock has passed its
        // end.
        records.UpdateRecordResponse([]);
        Assert.NotNull(records.GetActivityRecordNodeByKey("a"));
        Stage.Clock.Skip(TimeSpan.FromSeconds(2));
        Assert.Null(records.GetActivityRecordNodeByKey("a"));
        records.InitRecord(Parse("{'ActivityRecord': {}}"));
        Assert.Equal(0, records.GetActivityRecordCountByKey("a"));
    }

    /// <summary>
    /// The numbers are ends in seconds from now; the first is the state at sign-in and is never
    /// announced. In "5 -1 4 6" the ends -1 and 4 lie before the known 5 and stay silent, and 6
    /// extends it. In "-9 -5 3" the buff is over until 3 opens it.
    /// </summary>
    [Theory]
    [InlineData("-5 5", "open 5")]
    [InlineData("5 5", "")]
    [InlineData("5 9 9", "append 9")]
    [InlineData("5 -1 4 6", "append 6")]
    [InlineData("-9 -5 3", "open 3")]
    public void Buffs_announce_their_start_and_their_extension(string ends, string expected)
    {
        var heard = new List<string>();
        // Taken once, so that the ends put in and the seconds heard are counted from the same
        // moment.
        var now = Now;
        Stage.Bus.Listen<BuffItem>(BuffItem.BuffOpenMsg, b => heard.Add($"open {(b.endTime - now) / 1000}"));
        Stage.Bus.Listen<BuffItem>(BuffItem.BuffAppendMsg, b => heard.Add($"append {(b.endTime - now) / 1000}"));
        var buff = new BuffItem();
        foreach (var (i, end) in ends.Split(' ').Index())
        {
            var data = new Dict { ["EndTime"] = now + long.Parse(end) * 1000 };
            if (i == 0) buff.RefreshSignupData(data);
            else buff.RefreshData(data);
        }
        Assert.Equal(expected, string.Join(' ', heard));
    }
}
