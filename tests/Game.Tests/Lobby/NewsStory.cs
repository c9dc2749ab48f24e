/*
 * Gives the player three events of its own making and follows them through the lobby's banner
 * carousel and the list of events. Play checks the banners first, then reads the list three times
 * with restarts in between, to see how the gift grows and falls back. ReadAndCollect does one
 * whole visit and returns the amount, which Play compares with the hourly bonus noted at the
 * start.
 */
using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Lobby;
using Game.Lobby.News;
using Server.Features;

namespace Game.Tests.Lobby;

/// <summary>Banners go round and are swiped; the list of events is read, and its gift collected day by day.</summary>
public sealed class NewsStory : StoryTest
{
    const string Unread = "BtnEvents/RedPoint";

    /// <summary>
    /// The index of an entry gives its key and its priority: entry 0 becomes "News0" with 900,
    /// entry 2 "News2" with 898. "Blast" is part of "Level Blast" on purpose of the check in
    /// ReadAndCollect, and the last entry names a dialog "Missing".
    /// </summary>
    static readonly (string Label, string Icon, string Dialog)[] News =
    [
        ("Level Blast", "rocket", "LevelBlastSaleDialog"), ("Blast", "gift", "ActivityDialog"),
        ("No dialog", "", "Missing"),
    ];

    protected override Seat Seat => Seat.Seasoned with
    {
        Events = ["Bingo"],
        Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
        {
            // In this raw string only triple braces insert a value; single ones are JSON. The end
            // lies nine days ahead, so the events outlast the restarts of one and two days in
            // Play.
            foreach (var (i, (label, icon, dialog)) in News.Index())
                ServerEvents.Add(call, "News" + i, Json.ParseDict($$$"""
                    {"Result": "OpenDialog", "TriggerPoint": "List", "EndTime": {{{call.Now + 9 * 86_400_000L}}},
                     "Para": {
                      "DialogName": "{{{dialog}}}", "ContentText": "Good luck at the reels!",
                      "EventListDict": {"ButtonText": "{{{label}}}", "Icon": "{{{icon}}}", "Priority": {{{900 - i}}}},
                      "carouselAd": {"Key": "News{{{i}}}", "Position": 0, "Priority": {{{900 - i}}},
                        "Prefab": "EventBanner"}
                    } }
                    """)!);
        }),
    };

    protected override void Play(PlayedGame game)
    {
        Assert.Equal("Bingo Balls", Profile.PersonalDetailManager.Instance.ActivityItems["BingoGame"].PropName);
        Banners(game);
        game.Click("BtnMost/BtnOnly");
        game.Until(() => !game.Shows("CarouselAdsPanel"));
        game.Picture("favourites");
        game.Click("TopBar/Left/BtnBack");
        game.Find("BtnMost");

        // Noted once, as all three gifts are measured by it. With an hourly bonus of 1,000 the
        // first gift is 500, the one on the next day 625, and after a gap of two days it is 500
        // again.
        var hourly = UserProfile.Instance.timelyBonus;
        Assert.Equal(hourly / 2, ReadAndCollect(game));
        game.Restart(days: 1);
        Assert.Equal((long)(hourly / 2 * 1.25), ReadAndCollect(game));
        game.Restart(days: 2);
        Assert.Equal(hourly / 2, ReadAndCollect(game));
    }

    static void Banners(PlayedGame game)
    {
        var carousel = game.Find("CarouselAdsPanel").Get<CarouselAdsPanelMgr>()!;
        string Shown() => carousel.Current!.CarouselAdKey;
        // Starts from the second banner, so that a drag to the right has News0 to go back to. The
        // drag to the left then returns to News1, whose dialog the tap must open.
        game.Until(() => Shown() == "News1");
        game.Wait(1);
        game.Picture("banner");
        game.Drag("CarouselAdsPanel/Strip", new(120, 0));
        Assert.Equal("News0", Shown());
        game.Wait(1);
        game.Drag("CarouselAdsPanel/Strip", new(-120, 0));
        game.Wait(1);
        game.Click("CarouselAdsPanel/Strip");
        game.Meet("ActivityDialog");
        game.CloseDialogs();

        // Taken before the removal. One call with "News" must take away all three banners, so five
        // banners would leave two visible dots.
        var count = carousel.Count;
        LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList("News");
        Assert.Equal(count - News.Length, carousel.Node.Find("Dots")!.Children.Count(dot => dot.ActiveSelf));
    }

    static long ReadAndCollect(PlayedGame game)
    {
        game.CloseDialogs();
        // The balance is noted before the list opens, so the difference at the end is the gift
        // alone.
        var (all, coins) = (EventListDataManager.Instance.GetValidQMEventList().Count, game.Coins);
        Assert.Equal(all, game.Number(Unread));
        game.Click("BtnEvents");
        game.Meet<EventListDialog>();
        var promised = game.Number("Gift/Coins/Text");
        if (game.Met.Count(name => name == nameof(EventListDialog)) == 1) Tip(game);
        // Opening the list reads the first page and each drag one more. With four events the badge
        // shows 3, 2 and 1 before the drags, and the third drag reads the last page. Only then may
        // the button to collect appear.
        for (var page = 1; page < all; page++)
        {
            // "BLAST" isn't read with "LEVEL BLAST".
            Assert.Equal(all - page, game.Number(Unread));
            Assert.False(game.Shows("Gift/BtnCollect"));
            game.Drag("ContentPanel/Pages", new(0, 90));
            game.Wait(1);
            if (game.Met.Count(name => name == nameof(EventListDialog)) == 1) game.Picture("page " + page);
        }
        game.Click("Gift/BtnCollect");
        game.Find("Gift/Time");
        game.CloseDialogs();
        Assert.False(game.Shows(Unread));
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
        // The sum promised on opening, not one worked out afterwards, must be what the balance
        // gained.
        Assert.Equal(promised, game.Coins - coins);
        return promised;
    }

    static void Tip(PlayedGame game)
    {
        // Found through the button's parent, because the button and the tip are siblings.
        var tip = game.Find("Tips/BtnTip").Parent!.Find("Tip")!.Get<Game.UI.Tips.CommonAniTipPanel>()!;
        game.Click("Tips/BtnTip");
        game.Wait(1);
        Assert.True(tip.isOpening);
        game.Picture("tip");
        game.Click("Tips/Mask");
        game.Wait(1);
        Assert.False(tip.isOpening || game.Shows("Tips/Mask"));
    }
}
