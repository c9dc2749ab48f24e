/*
 * Opens the booster dialog on a tap and shows how long a running booster lasts. It gives the
 * dialog its own node as the target of the flight; BoughtMsg then makes it pop and start the
 * countdown.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>Leads to the booster, and counts its time.</summary>
public sealed class BrixaLeaguesBtnBooster : Component
{
    protected override void Created()
    {
        Node.OnTap("", () => BrixaLeaguesManager.Instance.OpenDialog(nameof(BrixaLeaguesBuffDialog), part: "Buff",
            init: dialog => ((BrixaLeaguesBuffDialog)dialog).mFlyTarget = Node));
        Listen(BrixaLeaguesBuffDialog.BoughtMsg, () =>
        {
            Node.Pop();
            RefreshUI();
        });
        RefreshUI();
    }

    void RefreshUI()
    {
        // Without a booster the text stays as it is.
        if (BrixaLeaguesManager.Booster is not { } booster) return;
        CountdownText.Start(Node, "Text", booster.GetExpireDateTime(), () => Node.Write("Text", "BOOST"),
            form: TimeForm.AllHours);
    }
}
