/*
 * Leads from the ended season to the next: Close, which BtnAccept runs too, sends Switch once, and
 * the dialogs opened by its answer end in base.Close. A player with a row in the standings sees
 * those before the level.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>The season is over. Closing it asks for the result; it stays beneath until that has been shown.</summary>
public sealed class BrixaLeaguesResultDialog : UIDialog
{
    bool _asked;

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }

    public override void Close()
    {
        // A successful Switch normally makes IsCanSwitch false as well, so without _asked a
        // further Close would remove this dialog from beneath the others.
        if (!League.IsCanSwitch() && !_asked) base.Close();
        if (_asked || League.IsRequesting || !League.IsCanSwitch()) return;
        _asked = true;
        League.Switch(success =>
        {
            if (!success) base.Close();
            else if (League.mBrixaLeagueUsers.Exists(static user => user.IsOwn))
                League.OpenDialog(nameof(BrixaLeaguesProcessDialog), ShowLevel, part: "Process");
            else ShowLevel();
        });
    }

    void ShowLevel() => League.OpenDialog(nameof(BrixaLeaguesLevelDialog), base.Close, part: "Level");
}
