/*
 * Checks how configured reward entries turn into award nodes and what those nodes then show, and
 * how a server event pays out coins. Most tests merge a configuration first, let a manager read
 * it, and then compare nodes, captions or picture names with literal results. The award table
 * outlives a single test, so the constructor registers its sample kind only when it is absent. The
 * last test leaves the nodes aside and drives the event managers, with the player's coin balance
 * as its evidence.
 */
using Game.Account;
using Game.Actions.Awards;
using Game.Actions;
using Game.Core;
using Game.Data;
using Spare.Lists;

namespace Game.Tests.Actions;

public class AwardTests : GameFixture
{
    /// <summary>
    /// Parse casts its result to Dict, so entries that form an array at the top level need this
    /// cast of their own.
    /// </summary>
    static List<object?> List(string text) => (List<object?>)Json.Parse(Text(text))!;

    sealed class Currency : AwardNode
    {
        public override bool IsReward() => true;
    }

    public AwardTests()
    {
        // The constructor runs again before every test case, so the check keeps the same name from
        // being added twice.
        if (!AwardTable.Has("SampleCoin")) AwardTable.Add("SampleCoin", () => new Currency());
    }

    [Fact]
    public void Entries_become_nodes_in_the_configured_order()
    {
        // Coins has a configured priority of 9, Gems is listed without one and Turbo is not
        // listed, which gives the three cases compared below.
        Configure("{'AwardIconInfo': {'Coins': {'Priority': 9}, 'Gems': {}}, "
            + "'AwardTexts': {'group7': {'Coins': '+{0}'}}}");
        AwardNodeManager.Instance.ParseAwardIconInfo();
        var entries = List("[{'Type': 'Gems', 'Priority': 5}, 7, {'Count': 3}, {'Type': 'Turbo', 'Priority': 7}, "
            + "{'Type': 'Coins', 'Priority': 1, 'Count': 1234567.9}]");
        // This conversion keeps positions: the number 7 and the entry without a Type become null
        // instead of moving the others up.
        Assert.Equal(["Gems", null, null, "Turbo", "Coins"],
            AwardNodeManager.RewardObjectListToAwardNode_With_NULL(entries).Select(n => n?.Type));
        var nodes = AwardNodeManager.RewardObjectListToAwardNode(entries);
        // Here unusable entries are dropped and the highest priority comes first. The configured 9
        // beats the 1 in the Coins entry, Gems keeps its own 5, and the unlisted Turbo gets 0
        // although its entry says 7.
        Assert.Equal([("Coins", 9), ("Gems", 5), ("Turbo", 0)], nodes.Select(n => (n.Type, n.Priority)));
        Assert.Equal(("+1,234,567", "0"),
            (nodes[0].GetAwardTextGroupText("group7"), nodes[1].GetAwardTextGroupText("group7")));
        // The multiplier applies before the fraction is cut: 1234567.9 * 2 = 2469135.8 gives
        // 2469135, while cutting first would give 2469134.
        nodes[0].mCountMultiplier = 2;
        Assert.Equal(2469135, nodes[0].GetCountInLongType());
    }

    /// <summary>
    /// Captions come from count times unit: HCoins 2 * 50,000 = 100K, ABCoins 0.5 * 2 * 30000 = 30K
    /// or, without extra data, 2 * 2000 = 4K, VipPoint 50 * 3 = 150. Durations count in minutes and
    /// drop the remainder, so 1439 is 23 HRS and 2000 is 1 DAY. An unknown kind writes its bare
    /// count.
    /// </summary>
    [Theory]
    [InlineData("'Type': 'Coins', 'Count': 1250000", "1.3M")]
    [InlineData("'Type': 'HCoins', 'Count': 2", "100K")]
    [InlineData("'Type': 'ABCoins', 'Count': 1, 'ExtraData': {'reward_per': 0.5, 'reward_base': 2, 'avgBet': 30000}",
        "30K")]
    [InlineData("'Type': 'ABCoins', 'Count': 2", "4K")]
    [InlineData("'Type': 'AverageBetCoins', 'Count': 3", "6K")]
    [InlineData("'Type': 'PidCoins', 'Count': 7", "7")]
    [InlineData("'Type': 'VipPoint', 'Count': 50", "150")]
    [InlineData("'Type': 'DoubleXp', 'Count': 7.5", "7.5 MINS")]
    [InlineData("'Type': 'DoubleXp', 'Count': 90", "1 HR")]
    [InlineData("'Type': 'Turbo', 'Count': 1439", "23 HRS")]
    [InlineData("'Type': 'Turbo', 'Count': 2000", "1 DAY")]
    [InlineData("'Type': 'WinnerClub', 'Count': 7", "7 DAYS")]
    [InlineData("'Type': 'ShopCoupon', 'ExtraData': {'multipler': 0.25}", "+25%")]
    [InlineData("'Type': 'DoubleLuckyWheel', 'ExtraData': {'Multipler': 1.5}", "+150%")]
    [InlineData("'Type': 'NobodysKind', 'Count': 12", "12")]
    public void Each_kind_counts_and_writes_in_its_own_way(string entry, string caption)
    {
        Configure("{'GroupConfig': {'avgBetOfLimitSpinTime': 2000}, "
            + "'VIP': {'VIPLevelProfile': [{'VIPPointMultiple': 3}]}}");
        GroupConfig.levelData.hcoin = 50_000;
        var node = AwardNodeManager.CreateAwardNodeByDict(Parse($"{{{entry}}}"))!;
        Assert.Equal(caption, node.Caption());
        // Even the unknown kind must name a picture that can be found.
        Assert.NotNull(Engine.Graphics.Pictures.Find(node.Picture));
    }

    [Fact]
    public void A_panel_shows_as_many_slots_as_there_are_awards_and_a_pool_takes_its_views_back()
    {
        var panel = Stage.Root.Add("Panel").Box(0, 0, 800, 214).Add<CommonAwardPanel>();
        // Going from 7 down to 2 shows that slots left over from the larger list are switched off.
        foreach (var count in new[] { 7, 2 })
        {
            // The leading null must not take up a slot, so the number shown equals count.
            panel.RefreshUI([null, .. Enumerable.Repeat(
                AwardNodeManager.CreateAwardNodeByDict(Parse("{'Type': 'Gems'}")), count)]);
            var shown = panel.Node.Children.Where(slot => slot.ActiveSelf).ToList();
            Assert.Equal(count, shown.Count);
            // The scaled widths together must fit the panel's 800 units and still fill at least
            // half of them.
            Assert.InRange(shown.Sum(slot => slot.Size.X * slot.Scale.X), 400, 800);
        }

        var pool = Stage.Root.Add("Pool").Add<AwardNodePoolsMgr>();
        var first = pool.GetAwardObjByType("Coins");
        Assert.NotSame(first, pool.GetAwardObjByType("Coins"));
        pool.RecycleItem(first);
        // Returning the same view twice must store it once; otherwise the two requests that follow
        // would both receive it.
        pool.RecycleItem(first);
        Assert.Same(first, pool.GetAwardObjByType("Coins"));
        Assert.NotSame(first, pool.GetAwardObjByType("Coins"));
    }

    [Fact]
    public void Wild_cards_are_named_before_they_are_shown()
    {
        var entries = List("[{'Type': 'IndieGameWildCard', 'Count': 3}, 5, null]");
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(entries);
        // With no wild card named yet, the entry becomes one HCoins whatever its count was. The
        // list is changed in place, and the 5 and the null in it do no harm.
        Assert.Equal("""{"Type":"HCoins","Count":1}""", entries[0]!.ToString());
        AwardNodeManager.Instance.SetIndieGameWildCard("CookWild");
        AwardNodeManager.Instance.SetIndieGameWildCard("Dice");
        entries = List("[{'Type': 'IndieGameWildCard', 'Count': 3}]");
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(entries);
        // CookWild was set first and stays in use after Dice is set, and this time the count of 3
        // is kept.
        Assert.Equal("""{"Type":"CookWild","Count":3}""", entries[0]!.ToString());
    }

    [Fact]
    public void Pictures_are_named_by_what_is_in_them()
    {
        var entries = List("[{'Type': 'Wheel'}, {'Type': 'SampleCoin'}, {'Type': 'CashBack'}]");
        // Types are sorted by name and joined, so the order of the entries has no effect on the
        // file name.
        Assert.Equal("CashBack_SampleCoin_Wheel.png", AwardNodeManager.RewardObjectListToPngName(entries));
        // The same entries taken through nodes leave SampleCoin out of the name.
        Assert.Equal("CashBack_Wheel.png",
            AwardNodeManager.AwardNodeListToPngName(AwardNodeManager.RewardObjectListToAwardNode(entries)));
        Assert.Equal("", AwardNodeManager.RewardObjectListToPngName([]));
    }

    [Fact]
    public void A_server_event_credits_once_until_the_server_has_taken_it_away()
    {
        UserProfile.Instance.MachineTestModle = true;
        const string gift = "{'EventID': 'g', 'Result': 'Gift', 'TriggerPoint': 'AtOnce'}";
        Configure("{'QMActions': {'Gift': {'Type': 'AddCoin', 'Para': {'Count': 100}}, "
            + "'Bad': {'Type': 'AddCoin', 'Para': {'Count': 100, 'AddCoinType': 'Buy'}}}}");
        QMActionManager.getInstance().Init();
        // Fires the points in turn and then compares the total balance, so a second credit at a
        // later point would show.
        void Play(long coins, params string[] points)
        {
            foreach (var point in points) EventManager.Instance.DoEvent(point);
            Assert.Equal(coins, UserProfile.Instance.coin);
        }

        EventManager.Instance.CreateQMEvent(Parse(gift));
        Play(100, "A", "B");
        EventManager.Instance.RemoveServerEventByID("g");
        Play(100, "C");
        // After the removal the same id may pay again, which takes the balance from 100 to 200.
        // The Bad event differs in its id and in its AddCoinType of Buy, and adds nothing.
        EventManager.Instance.CreateQMEvent(Parse(gift));
        EventManager.Instance.CreateQMEvent(Parse(gift.Replace("Gift", "Bad").Replace("'g'", "'h'")));
        Play(200, "D", "E");
        Assert.Empty(Errors);
    }
}
