/*
 * Tells the player why a club can't be joined or is no longer theirs, with a text chosen by
 * number.
 */
namespace Events.Clans.Browse;

public sealed class BrixaClanJoinFailDialog : UIDialog
{
    /// <summary>
    /// Numbers for SetText. Any other than 0 to 4 gives the dissolved text, so a new reason needs
    /// its own case there.
    /// </summary>
    public const int Full = 0, LowVip = 1, AlreadyIn = 2, Removed = 3, JoinedAnother = 4, Dissolved = 5;

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }

    public void SetText(int index) => Node.Write("ContentPanel/Text", index switch
    {
        Full => "CLUB FULL.\nPLEASE TRY ANOTHER ONE!",
        LowVip => "THIS CLAN REQUIRES A HIGHER VIP",
        AlreadyIn => "YOU ARE ALREADY IN A CLAN!",
        Removed => "YOU HAVE BEEN REMOVED FROM THE CLAN BY LEADER",
        JoinedAnother => "THIS PLAYER HAS ALREADY JOINED ANOTHER CLAN",
        _ => "THE CLAN HAS BEEN DISSOLVED",
    });
}
