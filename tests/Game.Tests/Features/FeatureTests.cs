using Game.Account;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Core;
using Game.Data;
using Game.Features;
using Game.Features.Entry;
using Game.Platform;

namespace Game.Tests.Features;

public class FeatureTests : GameFixture
{
    const long Day = 86_400_000;

    sealed class Harvest : IndieGame_2021
    {
        public int Asked;

        public override string GetIndieGame_Key() => "Harvest";
        public override string GetIndieGameNormalCard_Key() => "Sickle";
        public override void UpdateStatus() => Asked++;
        public override void InitIndieGameServerData(Dict section) =>
            mNowLevel = DictionaryUtil.GetIntByKey(section, "level");
    }

    sealed class Vault : IndieGame_T20
    {
        public override string GetIndieGame_Key() => "Vault";
    }

    static List<string> Pendants => PendantManager.Instance.GetPendantList("LobbyBottom");
    static List<CarouselAdItem> Banners => LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(1);

    static string Section(long end, string more = "") => $$$"""
        {'levelLimit': 10, 'SpinMax': 40, 'StartTime': {{{Now - Day}}}, 'EndTime': {{{end}}},
         'BackLoadBundleList': ['Main'], {{{more}}}
         'Pendant': [{'PendantType': 'LobbyBottom5', 'Prefab': 'Button'}, {'PendantType': 'LobbyBottom2'}],
         'EventList': [7, {'Para': {'carouselAd': [{'Key': 'Ad', 'Position': 1, 'Prefab': 'Banner'}],
                                    'ThemeBG': {'Priority': 1} } },
                       {'EndOffsetDict': {'startOffsetDay': 1, 'endOffsetDay': 0}}]}
        """;

    static Harvest SignUp(int level, string reply, long? end = null, string more = "")
    {
        AccountManager.Instance.player.lv = level;
        Configure($"{{'Harvest': {Section(end ?? Now + 3 * Day, more)}}}");
        var harvest = Singleton<Harvest>.getInstance();
        harvest.OnSignupResponse(Parse(reply));
        return harvest;
    }

    [Fact]
    public void An_event_reads_its_template_under_the_reply_and_puts_up_what_belongs_to_it()
    {
        var harvest = SignUp(10, "{'Harvest': {'score': 2.75, 'level': 2}}",
            more: "'themeName': 'gold', 'level': 1, "
                + "'LevelAward': [[{'Type': 'HCoins', 'Count': 4}], [{'Type': 'HCoins', 'Count': 4}]],");
        Assert.True(harvest is { IsUnlock: true, IsRunning: true, mNowLevel: 2, SpinCardMaxCount: 40 });
        Assert.Equal((2, 0.75f), (harvest.GetGameCardCount(), harvest.GetGameCardCollectProgress()));
        Assert.Equal("Sickle", AwardNodeManager.Instance.IndieGameWildCard);
        Assert.Equal("HarvestAd_gold/Banner", Assert.Single(Banners).AssetBundlePath);
        Assert.Equal(["LobbyBottom51"], Pendants);
        Assert.Equal("HarvestBG_gold", ThemeBGManager.Instance.GetThemeBGNode()?.bundleName);

        harvest.addition = 0.5;
        Assert.Equal([1, 1.5f],
            new[] { 1, 2 }.Select(level => harvest.GetmLevelAwardListNodeByOrder(level)![0].mCountMultiplier));
        Assert.Null(harvest.GetmLevelAwardListNodeByOrder(3));

        Assert.Null(EventManager.Instance.GetSeverEventByID("HarvestMain_gold2"));
        Stage.Clock.Skip(TimeSpan.FromDays(2.5));
        Assert.NotNull(EventManager.Instance.GetSeverEventByID("HarvestMain_gold2"));
        Stage.Clock.Skip(TimeSpan.FromDays(1));
        Assert.False(harvest.IsRunning);
        Assert.Null(ThemeBGManager.Instance.GetThemeBGNode());
    }

    [Fact]
    public void A_locked_event_shows_its_button_and_asks_at_the_level_that_opens_it_but_not_after_it_was_replaced()
    {
        var harvest = SignUp(8, "{}");
        Assert.True(harvest is { IsUnlock: false, IsShut: false, IsRunning: false });
        Assert.Single(Pendants);
        foreach (var (level, asked) in new[] { (9, 0), (10, 1) })
        {
            AccountManager.Instance.player.lv = level;
            Stage.Bus.Send("LevelUpMag");
            Assert.Equal(asked, harvest.Asked);
        }
        Session.Current.Renew();
        Stage.Bus.Send("LevelUpMag");
        Assert.Equal(1, harvest.Asked);
    }

    [Theory]
    [InlineData("{}", 1, 0)]
    [InlineData("{'Harvest': {}}", -1, 0)]
    [InlineData("{'Harvest': [1]}", 1, 1)]
    [InlineData("{'Harvest': {'level': 'high'}}", 1, 1)]
    public void A_section_that_is_missing_past_or_misshapen_shuts_the_event_with_one_line(string reply, int days,
        int errors)
    {
        var harvest = SignUp(10, reply, Now + days * Day);
        Assert.True(harvest is { IsShut: true, IsUnlock: false, IsRunning: false } && !harvest.IsGameReady());
        Assert.Empty(Pendants);
        Assert.Empty(Banners);
        Assert.Null(ThemeBGManager.Instance.GetThemeBGNode());
        Assert.Single(LogFile.Current.Recent, line => line.Contains("Harvest is shut"));
        Assert.Equal(errors, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void An_event_from_the_reply_keeps_its_levels_and_its_one_button_through_later_replies()
    {
        var vault = Singleton<Vault>.getInstance();
        const string Levels = "'levelInfo': {'index': 2}, "
            + "'reward': [[{'Type': 'Coins', 'Count': 5}], [{'Type': 'Coins'}, {'Type': 'Turbo'}]],";
        vault.OnSignupResponse(Parse($"{{'Vault': {Section(Now + Day, Levels)}}}"));
        vault.OnUpdateStatusResponse(Parse($"{{'Vault': {Section(Now + Day, "'levelInfo': {'index': 0},")}}}"));
        Assert.Equal(("2/2", "Turbo", null),
            (vault.GetLevelProgressText(), vault.GetLastLevelBuffNode()?.Type, vault.GetLevelBuffNodeByLevel(3)));
        Assert.Equal(["LobbyBottom51"], Pendants);
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => vault.IsShowStartDialogTime()));
    }

    [Fact]
    public void Plain_features_open_by_level_keep_their_theme_after_the_end_and_fail_alone()
    {
        AccountManager.Instance.player.lv = 9;
        Configure($$"""
            {'NormalFeatureNode': {'Feature': ['Broken', 'Missing', 'Limitless', 'Fair']},
             'Broken': {'levelLimit': 'soon'},
             'Limitless': {'EndTime': {{Now + Day}} }, 'Fair': {{Section(Now + Day, "'themeName': 'gold',")}} }
            """);
        var features = NormalFeatureManager.Instance;
        features.OnSignupResponse();
        Assert.Contains("Broken is shut", Assert.Single(Errors));
        Errors.Clear();
        Assert.False(features.CheckNormalFeatureExist("Fair"));
        Assert.Empty(Pendants);

        AccountManager.Instance.player.lv = 10;
        Stage.Bus.Send("LevelUpMag");
        Assert.Equal((true, false),
            (features.CheckNormalFeatureExist("Fair"), features.CheckNormalFeatureExist("Limitless")));
        Assert.NotNull(EventManager.Instance.GetSeverEventByID("Fair/1"));
        Assert.Single(Pendants);

        Stage.Clock.Skip(TimeSpan.FromDays(2));
        Assert.False(features.CheckNormalFeatureExist("Fair"));
        Assert.Equal("FairSettlement_gold", features.GetSettlementBundleName("Fair"));
    }

    [Fact]
    public void The_theme_of_the_highest_priority_that_holds_dresses_the_lobby()
    {
        var themes = ThemeBGManager.Instance;
        foreach (var (name, priority, hours, holds) in new[] { ("low", 1, 3, true), ("high", 5, 1, true),
            ("middle", 3, 2, true), ("barred", 9, 9, false) })
            themes.CreateThemeBG(name, ServerTime.Now.AddHours(hours),
                new() { ["BundleName"] = name, ["Priority"] = priority, ["IsCheckSatisfy"] = holds });
        foreach (var expected in new[] { "high", "middle", "low", null })
        {
            Assert.Equal(expected, themes.GetThemeBGNode()?.bundleName);
            Assert.Equal(expected != null, SharedPrefs.HasKeyEncrypt(ThemeBGManager.ThemeBGNode_Key));
            Stage.Clock.Skip(TimeSpan.FromMinutes(61));
        }
    }

    [Fact]
    public void An_activity_brings_its_products_bundles_and_buttons()
    {
        Configure($$"""
            {'Payment': {'PricePoints': {'P': {'Price': 4.99, 'OrderIdentifier': {'Android': 'five'} } } },
             'ActivityNode': {'Node': ['Sale']}, 'Sale': {'EndTime': {{Now + Day}},
             'Skus': {'SalePack': {'PricePoint': 'P', 'BaseCoins': 800} },
             'SaleBundle': {'themeName': 'gold', 'Pendant': 'SalePendant', 'BackLoadBundleList': ['SaleAd']},
             'Event': {'Para': {'Pendant': [{'PendantType': 'LobbyBottom3', 'Prefab': 'Button'}]} } } }
            """);
        ActivityDataManager.Instance.InitConfig();
        Assert.Equal(4.99f, Game.Shop.PaymentManager.GetInstance.getSku("SalePack")?.price);
        Assert.Equal(["LobbyBottom3"], Pendants);
        Assert.EndsWith("salead_gold",
            Assert.Single(ActivityDataManager.Instance.GetActivityNodeByKey("Sale")!.BundleLoader.BackLoadBundleList));
    }
}
