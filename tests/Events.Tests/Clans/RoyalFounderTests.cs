/*
 * Founds a club through the lobby as a player whose VIP level is set on the server beforehand,
 * then starts the VIP booster event, edits only the motto and checks that the club's VIP limit is
 * still the founder's own level. All steps share one played session and the club that
 * BrixaClanManager holds, so the order counts: the limit is checked once before the booster and
 * once after the save.
 */
using Events.Clans;

namespace Events.Tests.Clans;

public sealed class RoyalFounderTests
{
    /// <summary>The VIP booster lends nobody a level above the last; it takes none from who has that.</summary>
    [Theory]
    [InlineData(7, "Royal")]
    [InlineData(5, "Sapphire")]
    public void A_heads_own_VIP_level_stays_the_clubs_lowest_while_the_VIP_booster_runs(int level, string name) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Events = ["Clans"],
            Prepare = (server, uid) => server.Setup.Change(uid, call => call.Player.VipLevel = level),
        }, game =>
        {
            game.CloseDialogs();
            Tap("LobbyBrixaClanButton");
            Tap("BtnFound");
            game.Type("NameInput", "Founders");
            Tap("BrixaClanMainDialog/ContentPanel/Found/ContentPanel/BtnCreate");
            game.Meet("BrixaClanCreateSuccessDialog").Close();
            Assert.Equal(level, BrixaClanManager.Instance.mBrixaClanClub.vipLimit);

            // He only writes a motto.
            game.Server.Setup.StartEvent("VIPBooster");
            game.Restart();
            game.CloseDialogs();
            Tap("LobbyBrixaClanButton");
            Tap("Settings/BtnInfo");
            Tap("Menu/BtnEdit");
            game.Meet("BrixaClanEditDialog");
            // Read while the dialog is open, before the save, so both what it offers and what it
            // stores are compared: 7 must show as "Royal" and be saved as 7.
            var shown = game.Text("Status/ContentPanel/Text");
            game.Type("DescriptionInput", "For the key!");
            Tap("BtnSave");
            Assert.Equal((name, level), (shown, BrixaClanManager.Instance.mBrixaClanClub.vipLimit));

            void Tap(string path)
            {
                // The next click waits for the club's running request.
                game.Until(static () => !BrixaClanManager.Instance.IsRequesting);
                game.Click(path);
                game.Settle();
                game.Wait(0.8);
            }
        });
}
