using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Network;
using Game.Platform;

namespace Game.Tests;

/// <summary>Once the server has answered, nothing is left to ask for at the next sign-up, and the file goes.</summary>
public sealed class StruckOffTests
{
    [Theory]
    [InlineData("buff")]
    [InlineData("refused")]
    public void An_answered_request_is_struck_off(string kind) =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["BingoGame"] }, game =>
        {
            // As when a buff has run out, or a prize is tapped whose event has just ended.
            BaseRequest request = kind == "buff" ? new BuffRequest()
                : new ReceiveRewardRequest(new Dict { ["taskName"] = "BingoGameTask", ["taskId"] = "gone" }, null);
            request.Send();
            game.Wait(1);
            game.CloseDialogs();
            game.Wait(3);
            Assert.Equal("Lobby", game.Scene);
            Assert.Empty(BalanceOutbox.Instance.Unheard);
            Assert.False(File.Exists(Path.Combine(Device.Current.DataPath, "balance")));
        });
}
