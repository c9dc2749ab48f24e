/*
 * Buys packages in the game's shop against a real server and checks that what is paid for arrives
 * once, and what is declined not at all. Play makes a client whose LocalStore answers by itself
 * and counts the charges in _charged; one test leaves the store's own dialog in place and clicks
 * through it. Balances are compared when the game shows them, often again when the outbox is
 * empty, and after a new sign-up, which brings the server's view.
 */
using Engine.Input;
using Game.Account;
using Game.Actions;
using Game.Actions.Awards;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Shop;

namespace Server.Tests;

public sealed class PurchaseTests : ClientFixture
{
    /// <summary>
    /// Belongs to the test and not to a client, so it goes on counting when clients are killed and
    /// replaced.
    /// </summary>
    int _charged;

    GameClient Play(bool lobby = true, bool pays = true)
    {
        var client = new GameClient(_server.Live, _data);
        client.Stage.SetService<IStore>(new LocalStore
        {
            Ask = (_, answer) =>
            {
                // One question is charged at most once but answered twice, so the game must take
                // the second answer as nothing new.
                if (pays) _charged++;
                answer(pays);
                answer(pays);
            },
        });
        // The flag is static and would keep the value of the client before, so it is set for each
        // one, before signing up.
        QMCross.IsEnterLobby = lobby;
        Assert.True(client.SignUp(), string.Join('\n', client.Errors));
        return client;
    }

    [Fact]
    public void A_package_is_asked_for_paid_checked_and_credited_once()
    {
        using var client = Play();
        var sku = PaymentManager.GetInstance.getSku("Shop_4_99")!;
        var expected = UserProfile.Instance.coin + sku.finalCoins;
        PurchaseResult? result = null;
        PaymentManager.BuyCoins(sku,
            new Dict { ["BuyAction"] = (Action<PurchaseResult>)(r => result = r), ["source"] = "test" });
        Assert.True(client.Until(() => result != null), string.Join('\n', client.Errors));
        // The same sum is checked three times: as soon as the purchase reports its result, once
        // the server has answered, when nothing may be added again, and after a new sign-up.
        Assert.Equal(expected, UserProfile.Instance.coin);
        Assert.True(client.Until(() => BalanceOutbox.Instance.Count == 0));
        Assert.Equal(expected, UserProfile.Instance.coin);
        Assert.True(client.SignUp());
        Assert.Equal((expected, 1), (UserProfile.Instance.coin, UserProfile.Instance.BuyCount));
        Assert.True(GroupConfig.hasBuyCoinPack);
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void By_hand_it_is_a_question_a_gift_and_whatever_else_is_configured()
    {
        // Made without Play, so that the store asks through LocalStoreDialog.
        using var client = new GameClient(_server.Live, _data);
        Assert.True(client.SignUp());
        var hand = InputService.Of(client.Stage);
        void Click(string dialog, string button)
        {
            Assert.True(client.Until(() => DialogManager.Instance.Showing.Any(d => d.Node.Name == dialog)), dialog);
            // A dialog that is listed may still be opening, so half a second of the stage's time
            // passes before the click.
            client.Stage.Advance(0.5);
            hand.Click($"{dialog}/ContentPanel/{button}");
        }

        // Closing the success dialog raises PaysuccessedClosed, which runs Thanks: one more
        // dialog, whose button gives 5 coins.
        QMConfig.Instant.Merge(Json.ParseDict("""
            {"QMActions": {"Thanks": {"Type": "OpenDialog", "Para": {
                "DialogName": "ActivityDialog", "TitleText": "ONE MORE THING",
                "ButtonAction": {"Type": "AddCoin", "Para": {"Count": 5}}}}},
             "EnterEvents": {"PaysuccessedClosed": {"thanks": {"Result": "Thanks"}}}}
            """));
        // Actions and events are built from the config, so both are set up again after the merge.
        QMActionManager.getInstance().Init();
        EventManager.Instance.Init();
        var sku = PaymentManager.GetInstance.getSku("Shop_0_99")!;
        var coins = UserProfile.Instance.coin;
        // The first purchase is cancelled. It must cost nothing and leave the way free for the
        // second, of the same package.
        PaymentManager.BuyCoins(sku);
        Click("LocalStoreDialog", "BtnCancel");
        Assert.True(client.Until(() => DialogManager.Instance.Showing.Count == 0));
        Assert.Equal(coins, UserProfile.Instance.coin);

        coins += sku.finalCoins;
        PaymentManager.BuyCoins(sku);
        Click("LocalStoreDialog", "BtnAccept");
        Click("PurchaseSuccessDialog", "BtnAccept");
        Assert.Equal(coins, UserProfile.Instance.coin);
        Click("ActivityDialog", "BtnAccept");
        Assert.True(client.Until(() => DialogManager.Instance.Showing.Count == 0));
        Assert.Equal(coins + 5, UserProfile.Instance.coin);
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void Coins_are_booked_as_they_are_shown()
    {
        using var client = Play();
        // Covers plain, fractional and derived amounts. One ABCoins award brings its own average
        // bet and share, the other leaves them to the player's data.
        var awards = (List<object?>)Json.Parse("""
            [{ "Type": "Coins", "Count": 7 }, { "Type": "HCoins", "Count": 1.3 },
             { "Type": "AverageBetCoins", "Count": 2 }, { "Type": "ABCoins", "Count": 2 },
             { "Type": "ABCoins", "Count": 3, "ExtraData": { "reward_per": 0.1, "avgBet": 777 } },
             { "Type": "PidCoins", "ExtraData": { "PidCount": 2 } },
             { "Type": "ShopCoins", "ExtraData": { "SubType": "MAJOR" } }]
            """)!;
        var shown = awards.ConvertAll(static award =>
            AwardNodeManager.CreateAwardNodeByDict(award as Dict)!.GetCountInLongType());
        var booked = new List<long>();
        // The server reckons the awards one by one with its own code, in a call for the same
        // player, so a difference shows which kind the two sides disagree on.
        _server.Live.Setup.Change(AccountManager.Instance.uid,
            call => booked = awards.ConvertAll(award => Economy.Awards.Coins(call, [award])));
        Assert.Equal(shown, booked);
        // Equal lists could still be all zeros; this rules out that both sides failed alike.
        Assert.All(booked, static coins => Assert.True(coins > 5));
    }

    [Fact]
    public void The_bundle_of_a_hundredth_level_gives_what_it_shows_and_goes()
    {
        using var client = Play();
        var player = UserProfile.Instance;
        player.IncreaseBalance(100_000_000_000, AddCoinType.GiveCoins);
        // Requests may overtake each other, and a bet that comes before its coins is refused.
        Assert.True(client.Until(() => BalanceOutbox.Instance.Count == 0));
        // The spin wins nothing, but its bet of 60 billion lifts the player past level 100 in one
        // go. It needs the 100 billion given before.
        player.IncreaseBalance(0, AddCoinType.spin,
            new Dict { ["bet"] = 60_000_000_000, ["freeRun"] = false, ["themeName"] = "Any" });
        QMEvent? Offer() => EventManager.Instance.GetQMEventListByEnterName("OnLevelBundle")?.FirstOrDefault();
        Assert.True(client.Until(() => Offer() != null && BalanceOutbox.Instance.Count == 0), "Nothing is offered");
        Assert.True(client.SignUp());
        // Within this range exactly one hundredth level has been passed, so one bundle is due.
        Assert.InRange(GroupConfig.levelData.lv, 101, 199);
        // The coins of the levels, which no screen has shown.
        DialogManager.ClearAndCloseAllDialogs();
        client.Stage.Advance(1);

        // Taken only after the dialogs are gone and a second has passed, so that the coins of the
        // new levels don't count as part of the bundle.
        var (coins, gems) = (UserProfile.Instance.coin, UserProfile.Instance.gems);
        var usual = PaymentManager.GetInstance.getSku("Shop_4_99")!.defaultCoins;
        Offer()!.doAction();
        Assert.True(client.Until(() => DialogManager.Instance.Showing.Count > 0));
        client.Stage.Advance(1);
        InputService.Of(client.Stage).Click("LevelBundleDialog/ContentPanel/BtnAccept");
        Assert.True(client.Until(() => _charged == 1 && BalanceOutbox.Instance.Count == 0 && Offer() == null),
            "The offer stays");
        var paid = UserProfile.Instance.coin - coins;
        // The bundle gives twice the usual coins, within one percent: for a usual 1,000,000 it
        // must pay more than 1,980,000 and less than 2,020,000.
        Assert.True(Math.Abs(paid / 2.0 / usual - 1) < 0.01, $"200% of {usual} aren't {paid}");
        Assert.Equal(gems + 120, UserProfile.Instance.gems);
        Assert.True(client.SignUp());
        Assert.Equal((coins + paid, gems + 120), (UserProfile.Instance.coin, UserProfile.Instance.gems));
        Assert.Null(Offer());
    }

    [Fact]
    public void What_the_player_declines_costs_and_brings_nothing()
    {
        using var client = Play(pays: false);
        var coins = UserProfile.Instance.coin;
        var ended = 0;
        QMActionManager.getInstance().CreateQMAction("BuyAction", null, null).SetOnComplete(() => ended++).doAction();
        Assert.True(client.Until(() => ended > 0));
        // The store says no twice, so a second completion would come shortly after the first; this
        // gives it time to show.
        client.Until(() => false, 0.2);
        Assert.Equal(1, ended);
        Assert.Equal((coins, false), (UserProfile.Instance.coin, StoreListener.GetInstance().m_PurchaseInProgress));
    }

    [Fact]
    public void Every_paid_package_arrives_once_however_the_game_and_the_network_fail()
    {
        long start;
        using (Play()) start = UserProfile.Instance.gems;
        // The store keeps its open purchases in the preferences. Nothing saved or an empty list
        // means that all have been handed over.
        static bool Settled() => SharedPrefs.GetStringDecrypt("LocalStore") is "" or "[]";
        // Twelve lives go through the mixtures of lobby and network, and the time until the kill
        // grows from 0 to 0.22 seconds.
        for (var life = 0; life < 12; life++)
        {
            _server.Live.Faults = null;
            // The lobby is missing in lives 0, 3, 6 and 9, and the network fails in the odd ones.
            // Both are well in 2, 4, 8 and 10.
            var (lobby, network) = (life % 3 > 0, life % 2 == 0);
            using var client = Play(lobby);
            if (!network) _server.Live.Faults = TestServer.Bad(life, oneIn: 3);
            // The store sells nothing twice at a time. Where all is well, this package is surely paid for.
            var sure = lobby && network;
            if (sure) Assert.True(client.Until(Settled));
            // Read after the store has settled, so that a rise can only come from the purchase
            // below.
            var charged = _charged;
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getGemSku("Gems_0_99")!);
            if (sure) Assert.True(client.Until(() => _charged > charged));
            // Killed anywhere between the tap and the credit.
            client.Until(() => false, life * 0.02);
        }

        _server.Live.Faults = null;
        // Begins outside the lobby: the store must be able to hand over its purchases there, and
        // entering the lobby then runs what has waited for it.
        using var last = Play(lobby: false);
        Assert.True(last.Until(Settled), "The store still holds purchases");
        QMCross.ExeOnEnterLobby();
        Assert.True(last.Until(() => BalanceOutbox.Instance.Count == 0));
        // The four lives where all is well must charge, and no life charges more than once, hence
        // 4 to 12.
        Assert.InRange(_charged, 4, 12);
        // A package holds 20 gems, so 12 charges would make 240. Fewer means a paid package was
        // lost, more that one was credited twice.
        Assert.Equal(start + 20 * _charged, UserProfile.Instance.gems);
        Assert.True(last.SignUp());
        Assert.Equal(start + 20 * _charged, UserProfile.Instance.gems);
    }
}
