/*
 * Says no in the store and then pays through the same button, which must still lead to a purchase.
 * The bundle is reached after a spin and a return to the lobby, with other dialogs closed first.
 */
using Game.Actions;

namespace Game.Tests.Lobby;

public sealed class LevelBundleTests
{
    [Theory]
    [InlineData("LevelBundleDialog/ContentPanel/BtnAccept")]
    [InlineData("AdLevelBundle/BtnAccept")]
    public void Who_tells_the_store_no_can_still_buy_the_bundle(string button) => PlayedGame.Run(
        Seat.Seasoned with { Level = 101 }, game =>
        {
            game.Enter();
            game.Spin();
            game.GoToLobby();
            game.CloseDialogs();
            // Only the dialog's path starts with "Level" and needs the event; the path with
            // "AdLevelBundle" is clicked as it stands.
            if (button.StartsWith("Level")) EventManager.Instance.DoEvent("OnLevelBundle");
            game.Click(button);
            game.Click("LocalStoreDialog/ContentPanel/BtnCancel");
            game.Pay(button);
            game.Meet("PurchaseSuccessDialog");
        });
}
