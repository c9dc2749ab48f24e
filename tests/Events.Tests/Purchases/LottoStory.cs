/*
 * Plays the lotto from one large purchase, checking the stars on the screen against the state in
 * BrixaLotto after each step. Single draws empty the first board, one tap takes the second, and a
 * further tap without enough stars leads to the shop. Finish has to follow each draw, because the
 * numbers are right only once the dialog has stopped drawing.
 */
using Events.Lotto;

namespace Events.Tests.Purchases;

/// <summary>
/// Draws a board empty up to its grand jackpot, takes the next all at once, and keeps the stars for the next round.
/// </summary>
public sealed class LottoStory : StoryTest
{
    const string Stars = "Top/Currency/Text";

    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["Lotto"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("BrixaLottoActivityDialog", "OpenBrixaLottoActivityDialog")];

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Buy("Shop_99_99");
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Click("BrixaLottoShopButton");
        var lotto = game.Meet<BrixaLottoMainDialog>();
        Assert.Equal(4100, game.Number(Stars));
        game.Click("Top/BtnInfo");
        game.Meet("BrixaLottoRuleDialog");
        game.Meet<BrixaLottoMainDialog>();

        for (var draws = 1; draws < 9; draws++)
        {
            game.Click("Ledge/BtnDraw");
            game.Wait(1);
            if (draws == 4) game.Picture("the light walks");
            Finish();
            // Each draw costs 100 stars and takes one prize from a pool of nine: after the eighth,
            // 3300 stars and one prize are left, so the ninth draw must hit the grand jackpot.
            Assert.Equal((4100 - 100 * draws, 9 - draws), (game.Number(Stars), BrixaLotto.Pool.Count));
        }
        // Read before the draw, because the same cell shows the next board's jackpot afterwards,
        // which is twice as high.
        var grand = game.Number("Cell4/Face/Text");
        game.Click("Ledge/BtnDraw");
        Assert.Equal(grand, game.Collect("BrixaLottoJackpotDialog"));
        Finish();
        Assert.Equal(2 * grand, game.Number("Cell4/Face/Text"));

        game.Click("Ledge/BtnWinAll");
        Finish();
        // The ninth draw left 3200 stars and the whole second board costs 1800, which leaves 1400.
        Assert.Equal((1400, 2), (game.Number(Stars), BrixaLotto.Board.Level));
        game.Click("Ledge/BtnWinAll");
        game.Meet("ShopDialog");

        game.Restart(days: 30);
        Assert.Equal((1500, 0), (BrixaLotto.DrawScore, BrixaLotto.Board.Level));

        void Finish()
        {
            // The main dialog stays open throughout, so a count above one means that a prize
            // window lies on it and has to be answered before the drawing can end.
            game.Until(() =>
            {
                if (game.Dialogs.Count > 1) game.Answer();
                return !lotto.IsDrawing;
            }, 60);
            game.Booked();
        }
    }
}
