using Game.Account;
using Game.Core;

namespace Events.Tests.Rounds;

/// <summary>The welcome week ends while its row of offers or its last gift is open.</summary>
public sealed class WelcomeOfferEndTests
{
    static readonly Seat Late = Seat.Newcomer with
    {
        Greeted = true, Level = 45, Start = new(2026, 6, 2, 23, 50, 0, DateTimeKind.Utc),
    };

    [Theory]
    [InlineData(12)]
    [InlineData(2)]
    public void A_free_offer_pays_or_is_gone(int minutes) => PlayedGame.Run(Late, game =>
    {
        OpenHomeOnTheLastDay(game);
        game.Click("WelcomeHomeMainDialog/ContentPanel/BtnOffers");
        game.Meet("WelcomeHomeOfferDialog");
        game.Wait(minutes * 60);
        var free = game.Dialogs.LastOrDefault(static dialog => dialog.Node.Name == "WelcomeHomeOfferDialog")?.Node
            .GetAllBelow<Game.Bonuses.Welcome.WelcomeHomeOfferFreeItem>(hidden: false).First();
        Assert.Equal(minutes < 10, free != null);
        if (free == null)
        {
            game.Meet("TimeIsUpDialog");
            return;
        }
        var before = game.Coins;
        game.Click(free.Node.GetAllBelow<Engine.Controls.Button>(hidden: false)
            .First(static button => button.Node.Name == "BtnAccept").Node);
        game.Wait(5);
        Assert.True(game.Coins > before, $"{before} stay {game.Coins}");
    });

    /// <summary>The computer may sleep for longer than one night.</summary>
    [Theory]
    [InlineData(0.01)]
    [InlineData(2)]
    public void The_last_gift_pays_what_it_shows(double days) => PlayedGame.Run(Late, game =>
    {
        OpenHomeOnTheLastDay(game);
        game.Click("DailyReward/BtnAccept");
        game.Meet("WelcomeHomeDailyRewardDialog");
        game.Skip(days);
        var gems = UserProfile.Instance.gems;
        game.Click("WelcomeHomeDailyRewardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        Assert.Equal(gems + 30, UserProfile.Instance.gems);
    });

    static void OpenHomeOnTheLastDay(PlayedGame game)
    {
        game.CloseDialogs();
        game.Restart(days: 6);
        game.CloseDialogs();
        game.Click("WelcomeHomePendantItem");
        game.Meet("WelcomeHomeMainDialog");
    }
}
