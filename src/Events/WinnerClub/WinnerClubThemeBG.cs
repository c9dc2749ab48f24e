using Events.Contests;

namespace Events.WinnerClub;

/// <summary>Dresses the lobby as the club's lounge while the player is a member.</summary>
public sealed class WinnerClubThemeBG : ThemeBGNode
{
    public override bool IsCheckSatisfy() => WinnerClubManager.IsHaveWinnerClubMemeber()
        && WinnerClubManager.Instance is var club && (club.IsWinnerClubMachine || Places.InLobby)
        && !club.IsIndieGameExpire() && club.IsAllBackLoadBundleLoad();

    public override DateTime GetEndTime() => WinnerClubManager.Membership?.GetExpireDateTime() ?? endTime;

    public override void PlayLobbyMusicAudio() => AudioManager.Instance.PlayLobbyMusicAudio();
}
