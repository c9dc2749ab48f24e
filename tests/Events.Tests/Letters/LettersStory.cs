/*
 * Follows one player through a long session in which he receives the server's letters and uses
 * them one after the other: a tournament prize, a card pack, a video's coins and two purchases.
 * Each step notes coins or cards, acts on a letter found by its words, and compares the result
 * with the server's state. The order matters, as the conditions checked in between depend on the
 * purchases, spins and days of play before them.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Conditions;
using Game.Core;
using Game.Inbox;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Letters;

/// <summary>Every kind of letter that the server writes by itself arrives, reads well and does what it says.</summary>
public sealed class LettersStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 30, Greeted = true, Events = ["Videos", "Album", "Tournament"],
        Prepare = Seat.Welcomed,
    };

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        game.GoToLobby();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points = 1L << 40;
            // On the next day of play all letters are due.
            call.Player.Part("letters")["days"] = 62L;
        });
        game.Restart(days: 4);
        game.Meet("WelcomeBackDialog");
        game.CloseDialogs();
        Assert.True(Holds("InComeBackDay", true));

        OpenInbox(game);
        game.Picture("letters");
        game.Drag("InboxItem_Card", new(0, 400));
        game.Wait(1);
        game.Picture("further letters");
        // The coins of the bonus must be those recorded for the welcome back, not merely some
        // amount.
        Assert.Equal(UserProfile.Instance.timelyBonus,
            ActivityRecordManager.Instance.GetActivityRecordNodeByKey("Welcomeback")!.Count);
        // A placeholder left in the text would mean that the letter was never filled in.
        Assert.DoesNotContain("{0}", Letter(game, "4 days").Get<Label>("Text")!.Text);
        Assert.Equal(1, game.Number("InboxItem_Game/RankText"));
        // Both are read before accepting, as the prize's row may be gone afterwards. With 1,000
        // coins and a prize of 500, game and server must both show 1,500.
        var (coins, prize) = (game.Coins, game.Number("InboxItem_Game/Text"));
        Accept(game, "tournament");
        Assert.Equal((coins + prize, coins + prize), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));

        game.Enter();
        game.Spin(2);
        game.GoToLobby();
        var cards = Cards(game);
        Accept(game, "a pack");
        Assert.True(Cards(game) > cards);

        // Read anew, since the spins and letters since the last reading have changed the coins.
        coins = game.Coins;
        OpenInbox(game);
        // The letter is found by the very amount that is checked below, so its words and the
        // payment can't drift apart.
        Letter(game, $"{GroupConfig.levelData.adreward:N0} coins").Get<Button>("BtnAccept")!.Clicked.Raise();
        game.WatchVideo();
        game.Meet("WatchAnotherVideoDialog");
        game.CloseDialogs();
        Assert.Equal(coins + GroupConfig.levelData.adreward, game.Server.Setup.Read(game.Uid).Coins);

        // Nothing has been bought yet, so neither condition may hold; the same two are checked
        // again after the purchases.
        Assert.False(Holds("NowVersionBuyCount", 1L) || Holds("PayedSpin", "0,1"));
        OpenInbox(game);
        Letter(game, "1HR of Double XP for only $1.99").Get<Button>("BtnAccept")!.Clicked.Raise();
        game.Meet("LocalStoreDialog");
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        Assert.NotNull(BuffDataManager.Instance.GetBuffNodeByKey("DoubleXp"));
        // A bought offer must take its letter with it, or the player would be asked to buy it
        // again.
        Assert.DoesNotContain(EventManager.Instance.GetInboxQmEvent(), letter => letter.eventID.StartsWith("DoubleXp"));

        coins = game.Coins;
        OpenInbox(game);
        var saver = Letter(game, "for $3.99");
        // Takes the digits before the first "for": "1,200,000 coins for $3.99" gives 1200000.
        // Cutting there keeps the price out of the number.
        var saved = long.Parse(string.Concat(saver.Get<Label>("Text")!.Text.Split("for")[0].Where(char.IsAsciiDigit)));
        saver.Get<Button>("BtnAccept")!.Clicked.Raise();
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        Assert.Equal(coins + saved, game.Server.Setup.Read(game.Uid).Coins);
        game.Enter();
        game.Spin();
        // Two purchases have been made by now, the booster and the saved coins, and a spin has
        // followed the last one.
        Assert.True(Holds("NowVersionBuyCount", 2L) && Holds("PayedSpin", "0,1"));

        game.Restart(days: 1);
        // Play resumed after a gap of four days and went on the next day: the condition must hold
        // for 2 and no longer for 3.
        Assert.True(Holds("NowVersionContinue", 2L) && !Holds("NowVersionContinue", 3L));
    }

    /// <summary>
    /// Builds the condition anew from its name, so it judges the present state. A misspelt name
    /// shows only when the test runs, and the value must have the type that the condition expects,
    /// such as 1L rather than 1.
    /// </summary>
    static bool Holds(string condition, object value) =>
        TypeUtil.GetInstanceByName<ConditionItem>("Condition.", condition, value).IsSatisfy();

    /// <summary>
    /// Changes nothing: the call serves to reach the server's state, and the callback carries the
    /// sum out through the local variable.
    /// </summary>
    static int Cards(PlayedGame game)
    {
        var cards = 0;
        game.Server.Setup.Change(game.Uid,
            call => cards = FeatureTable.Get<Server.Events.Album.AlbumEvent>().StateOf(call)!.Counts.Sum());
        return cards;
    }

    /// <summary>
    /// Clicks only if no dialog is open, so it also works while the inbox is already showing.
    /// </summary>
    static void OpenInbox(PlayedGame game)
    {
        if (game.Dialogs.Count == 0) game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(0.5);
    }

    /// <summary>
    /// Exactly one visible row must contain the words; none or several make Single throw, so
    /// callers choose words that no other letter has.
    /// </summary>
    static Node Letter(PlayedGame game, string words) => game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false)
        .Single(row => row.Node.Get<Label>("Text")!.Text.Contains(words)).Node;

    /// <summary>The row may lie below the list's edge.</summary>
    static void Accept(PlayedGame game, string words)
    {
        OpenInbox(game);
        Letter(game, words).Get<Button>("BtnAccept")!.Clicked.Raise();
        game.Wait(2);
        game.CloseDialogs();
    }
}
