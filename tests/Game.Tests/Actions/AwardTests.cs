using Game.Account;
using Game.Actions;
using Game.Actions.Awards;
using Game.Core;
using Game.Data;

namespace Game.Tests.Actions;

public class AwardTests : GameFixture
{
    static List<object?> List(string text) => (List<object?>)Json.Parse(Text(text))!;

    sealed class Currency : AwardNode
    {
        public override bool IsReward() => true;
    }

    public AwardTests()
    {
        if (!TypeUtil.IsRegistered("AwardManager.SampleCoinAward")) AwardTable.Add("SampleCoin", () => new Currency());
    }

    [Fact]
    public void Entries_become_nodes_in_the_configured_order()
    {
        Configure("{'AwardIconInfo': {'Coins': {'Priority': 9}, 'Gems': {}}, 'AwardTexts': {'group7': {'Coins': '+{0}'}}}");
        AwardNodeManager.Instance.ParseAwardIconInfo();
        var entries = List("[{'Type': 'Gems', 'Priority': 5}, 7, {'Count': 3}, {'Type': 'Turbo', 'Priority': 7}, {'Type': 'Coins', 'Priority': 1, 'Count': 1234567.9}]");
        Assert.Equal(["Gems", null, null, "Turbo", "Coins"], AwardNodeManager.RewardObjectListToAwardNode_With_NULL(entries).Select(n => n?.Type));
        var nodes = AwardNodeManager.RewardObjectListToAwardNode(entries);
        Assert.Equal([("Coins", 9), ("Gems", 5), ("Turbo", 0)], nodes.Select(n => (n.Type, n.Priority)));
        Assert.Equal(("+1,234,567", null), (nodes[0].GetAwardTextGroupText("group7"), nodes[1].GetAwardTextGroupText("group7")));
        nodes[0].mCountMultiplier = 2;
        Assert.Equal(2469135, nodes[0].GetCountInLongType());
    }

    [Fact]
    public void Wild_cards_are_named_before_they_are_shown()
    {
        var entries = List("[{'Type': 'IndieGameWildCard', 'Count': 3}, 5, null]");
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(entries);
        Assert.Equal("""{"Type":"HCoins","Count":1}""", entries[0]!.ToString());
        AwardNodeManager.Instance.SetIndieGameWildCard("CookWild");
        entries = List("[{'Type': 'IndieGameWildCard', 'Count': 3}]");
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(entries);
        Assert.Equal("""{"Type":"CookWild","Count":3}""", entries[0]!.ToString());
    }

    [Fact]
    public void Pictures_are_named_by_what_is_in_them()
    {
        var entries = List("[{'Type': 'Turbo'}, {'Type': 'SampleCoin'}, {'Type': 'DoubleXp'}]");
        Assert.Equal("DoubleXp_SampleCoin_Turbo.png", AwardNodeManager.RewardObjectListToPngName(entries));
        Assert.Equal("DoubleXp_Turbo.png", AwardNodeManager.AwardNodeListToPngName(AwardNodeManager.RewardObjectListToAwardNode(entries)));
        Assert.Equal("", AwardNodeManager.RewardObjectListToPngName([]));
    }

    [Fact]
    public void A_server_event_credits_once_until_the_server_has_taken_it_away()
    {
        UserProfile.Instance.MachineTestModle = true;
        const string gift = "{'EventID': 'g', 'Result': 'Gift', 'TriggerPoint': 'AtOnce'}";
        Configure("{'QMActions': {'Gift': {'Type': 'AddCoin', 'Para': {'Count': 100}}, 'Bad': {'Type': 'AddCoin', 'Para': {'Count': 100, 'AddCoinType': 'Buy'}}}}");
        QMActionManager.getInstance().Init();
        void Play(long coins, params string[] points)
        {
            foreach (var point in points) EventManager.Instance.DoEvent(point);
            Assert.Equal(coins, UserProfile.Instance.coin);
        }

        EventManager.Instance.CreateQMEvent(Parse(gift));
        Play(100, "A", "B");
        EventManager.Instance.RemoveServerEventByID("g");
        Play(100, "C");
        EventManager.Instance.CreateQMEvent(Parse(gift));
        EventManager.Instance.CreateQMEvent(Parse(gift.Replace("Gift", "Bad").Replace("'g'", "'h'")));
        Play(200, "D", "E");
        Assert.Empty(Errors);
    }
}
