using Events.PickCard;
using Server.Events.PickCard;
using Server.Features;
using Support;

namespace Events.Tests.PickCard;

/// <summary>Picks are earned, bought and played through a whole round, and the next round begins anew.</summary>
public sealed class PickCardStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["PickCard"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("PickGameActivityDialog"), new("PickGameInfoDialog"), new("PickGameExpireDialog")];

    static PickGameManager Board => PickGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Spin(2);
        Assert.InRange(Board.Score, 3.01, 4);
        game.GoToLobby();
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<PickCardEvent>().StateOf(call)!.Score = 0);
        Open(game);
        game.Until(() => game.Met.Contains("PickGameGoSpinDialog"));
        game.Click("PickGameGoSpinDialog/ContentPanel/BtnClose");
        game.Click("PosNode_1");
        game.Pay("PickGameDealDialog/ContentPanel/BtnAccept");
        game.Until(() => Board.GetGameCardCount() == 15);

        game.Server.Setup.Give(game.Uid, "PickCard", 200);
        Open(game);
        while (!game.Met.Contains("PickGameRoundSwitchDialog"))
        {
            var level = Board.LevelIndex;
            game.Click($"PosNode_{Board.Places.First(static place => place.Hidden).Id}");
            game.Until(() =>
            {
                if (game.Dialogs.Count > 1) game.Answer();
                return !Board.IsRequesting;
            });
            if (level == 4 && Board.LevelIndex == 5) game.Picture("the last level");
        }
        Assert.Equal((1, game.Server.Setup.Read(game.Uid).Coins), (Board.LevelIndex, game.Coins));
        game.Click("Ledge/BtnLevelInfo");
        game.Meet("PickGameLevelInfoDialog");
        game.Restart(days: 28);
        Assert.Equal(3, Board.Score);
    }

    static void Open(PlayedGame game)
    {
        game.Restart();
        game.CloseDialogs();
        Board.OpenIndieGameMainPanelDialog();
        game.Meet<PickGamePanelDialog>();
    }
}
