using Game.Account;
using Game.Lobby;

namespace Game.Tests.Lobby;

/// <summary>Over a bad link a sign-up may be answered twice, the second time with the lobby open.</summary>
public sealed class LateSignupTests
{
    [Fact]
    public void Machines_still_open_after_it() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        AccountManager.Instance.Signup<SlotSignup>(null, null);
        game.Settle();
        game.Click("LobbyCardScrollItem/FantailGala");
        game.Until(() => game.Scene != "Lobby" && !LoadingDialog.IsLoading);
        game.Spin();
    });
}
