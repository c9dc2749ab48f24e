using Game.Actions;
using Game.Actions.Activities;
using Game.Core;
using Game.Shop;

namespace Game.Tests.Actions;

public class EnterPointTests : GameFixture
{
    readonly Dialogs _dialogs = new();

    public EnterPointTests()
    {
        Stage.SetService<IDialogOpener>(_dialogs);
        foreach (var name in (string[])["EnterApp", "OnLevelCloseMsg"])
            Stage.Bus.Listen(name, () => _dialogs.Log.Add("!" + name));
    }

    /// <summary>Configures enter points, each with one dialog of its own name.</summary>
    static void Points(string names, string more = "{}")
    {
        Configure(more);
        Configure("{'EnterEvents': {" + string.Join(',', names.Split(' ').Select(n => $"'{n}': {{'{n}': {{@{n}}}}}"))
            + "}}");
        EventManager.Instance.Init();
    }

    [Theory]
    [InlineData("NewMachineDefaultOffer OnShopClickClose OnDefaultOffer", "NewMachineDefaultOffer then")]
    [InlineData("NewMachineOneTimeOffer NewMachineDefaultOffer", "NewMachineOneTimeOffer then")]
    [InlineData("OnShopClickClose OpenDefaultOffer", "OnShopClickClose then")]
    [InlineData("OpenDefaultOffer OnDefaultOffer", "OpenDefaultOffer then")]
    [InlineData("OnDefaultOffer", "OnDefaultOffer then")]
    [InlineData("Other", "then")]
    public void A_closed_shop_shows_the_first_offers_there_are(string points, string shown)
    {
        Points(points);
        SlotEventPoint.OnShopClickClose(() => _dialogs.Log.Add("then"));
        Assert.Equal(shown, _dialogs.CloseAll());
    }

    [Theory]
    [InlineData(58, "OnLevelClose !OnLevelCloseMsg")]
    [InlineData(101, "OnLevelClose Bundle100 !OnLevelCloseMsg")]
    [InlineData(201, "OnLevelClose OnDefaultOffer !OnLevelCloseMsg")]
    public void Every_hundredth_level_brings_its_bundle_or_an_offer(int level, string shown)
    {
        Points("OnLevelClose OnDefaultOffer", @"{'EnterEvents': {'OnLevelBundle': {
            'a': {'Result': 'OpenDialog', 'Para': {'DialogName': 'Bundle100', 'Level': '100'}}, 'b': {@Nameless}}}}");
        GroupConfig.levelData.lv = level;
        SlotEventPoint.OnLevelClose();
        Assert.Equal(shown, _dialogs.CloseAll());
    }

    [Theory]
    [InlineData(false, "EnterApp EnterOnePerDay !EnterApp")]
    [InlineData(true, "EnterApp !EnterApp")]
    public void The_first_lobby_of_a_day(bool daily, string shown)
    {
        Points("EnterApp EnterOnePerDay", $"{{'GroupConfig': {{'daily': {(daily ? "true" : "false")}}}}}");
        SlotEventPoint.OnEnterApp();
        Assert.Equal(shown, _dialogs.CloseAll());
    }

    [Fact]
    public void A_purchase_shows_what_it_unlocked_in_two_queues_and_lets_its_dialog_go_at_the_end()
    {
        Points("PaysuccessedClosed CheckNewCardPackage AddWinnerBooster");
        PurchaseSteps.Unlocked.Add(5, "test wheel", p => Add(p, 98, "Wheel"), stage: Stage);
        PurchaseSteps.Unlocked.Add(1, "test news", p => Add(p, 99, "News"), stage: Stage);
        PurchaseSteps.Unlocked.Add(4, "test missing", p => Add(p, 96, "missing"), stage: Stage);
        PurchaseSteps.Unlocked.Add(2, "test broken", p =>
        {
            p.Add(97, _ => throw new InvalidOperationException("late"));
            throw new InvalidOperationException("step");
        }, stage: Stage);
        PurchaseSteps.Cards.Add(3, "test coupon", p => Add(p, 90, "Coupon"), stage: Stage);
        PurchaseSteps.Last.Add(5, "test prizes", p => Add(p, 90, "Prizes"), stage: Stage);
        var purchase = new QMEvent { OnComplete = () => _dialogs.Log.Add(".") };
        SlotEventPoint.OnSuccessed(new Sku(new("p", "id", 1)), purchase);
        Assert.Equal("News Wheel PaysuccessedClosed CheckNewCardPackage Coupon Prizes AddWinnerBooster .",
            _dialogs.CloseAll());
        Assert.Equal(2, TakeErrors().Count);

        static void Add(Purchased purchased, int priority, string dialog) =>
            purchased.AddDialog(priority, new(dialog, null));
    }

    sealed class Shop : IShopOpener
    {
        public int Opened;
        public Action? Closed;

        public bool Open(string source, string tab, bool onClick, Action? closed, QMAction? action)
        {
            Opened++;
            Closed = closed;
            return true;
        }
    }

    [Fact]
    public void Running_out_of_coins_opens_one_shop()
    {
        SlotEventPoint.OutOfCoins();
        var shop = new Shop();
        Stage.SetService<IShopOpener>(shop);
        SlotEventPoint.OutOfCoins();
        SlotEventPoint.OutOfCoins();
        shop.Closed!();
        SlotEventPoint.OutOfCoins();
        Assert.Equal(2, shop.Opened);
    }

    [Theory]
    [InlineData(5, "[]", "SpecialRewardsMainDialog then")]
    [InlineData(5, "[3]", "SpecialRewardsMainDialog then")]
    [InlineData(5, "[3, 5]", "then")]
    [InlineData(2, "[]", "then")]
    [InlineData(9, "[1, 2, 4]", "then")]
    public void Watched_videos_offer_their_reward(int watched, string collected, string shown)
    {
        Configure("{'SpecialRewards': {'AdRewardList': [{'AdCount': 3}, {'AdCount': 5}, {'AdCount': 8}]}}");
        ActivityRecordManager.Instance.InitRecord(Parse($$$"""
            {'ActivityRecord': {'AdSpecialReward': {'EndTime': {{{Now + 9999}}},
               'ExtraData': {'dailyAdCount': {{{watched}}}, 'collectedReward': {{{collected}}} } } } }
            """));
        SlotEventPoint.OnAdSpeicalRewards(() => _dialogs.Log.Add("then"));
        Assert.Equal(shown, _dialogs.CloseAll());
    }
}
