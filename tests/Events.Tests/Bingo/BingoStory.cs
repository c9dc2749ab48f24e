using Events.Bingo;
using Server.Events.Bingo;

namespace Events.Tests.Bingo;

/// <summary>From the locked button to the settlement: open, earn, play, win, end, and join the next round.</summary>
public sealed class BingoStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Bingo"] };

    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override IEnumerable<Opening> Dialogs => [];

    protected override void Play(PlayedGame game)
    {
        Bingo.OpenLevels();
        game.Meet<BingoGameLevelAwardDialog>();
        game.Click("Level_1/CommonPanel_1/BtnPlay");
        game.Meet<BingoGameMainPanelDialog>();
        game.Wait(2);
        game.Click("BtnLines");
        game.Meet("BingoGameAwardLineDialog");
        game.Click("BtnAccept");
        game.Click("Top/BtnInfo");
        game.Meet("BingoGameInfoDialog");
        game.Meet<BingoGameMainPanelDialog>();
        for (var i = 0; i < 10; i++)
        {
            game.Click("Ledge/BtnPlay");
            if (i == 7) { game.Wait(0.5); game.Picture("call"); }
            game.Until(() => { if (game.Dialogs.Count > 1) game.Answer(); return !Bingo.IsRequesting; });
        }
        game.Wait(1);
        game.Picture("card");
        game.Click("WildPanel/Animation/BtnStart");
        game.Click("WildPanel/Animation/BtnInfo");
        game.Wait(1);
        game.Picture("wild");
        foreach (var d in new[] { "BingoGameActivityDialog", "BingoGameStartDialog", "BingoGameBallCallOverSpinCountDialog" })
        {
            Bingo.OpenDialog(d); game.Meet(d);
        }
    }
}
