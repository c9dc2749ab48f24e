/*
 * Notes the time when the player accepts, and measures his absence when ReturnMsg arrives. If that
 * was long enough, OpenRateSuccess logs the rating, closes the dialog and, while the bonus is
 * still due, opens RateSuccessDialog to pay it.
 */
using Game.Actions;
using Game.Dialogs;

namespace Game.Social.Rating;

/// <summary>Asks for a rating. Who stays at the store's page long enough is thanked with coins, once.</summary>
public sealed class RateDialog : UIDialog
{
    DateTime? lastTime;

    /// <summary>Seconds.</summary>
    public float rateTime = 15;

    static bool Pays => VersionRateManager.HasStorePage && !GroupConfig.GetBool("rated", false);

    public override void InitUI()
    {
        base.InitUI();
        if (Pays)
            Node.Write("ContentPanel/Text", "Tell others what you think,\n"
                + $"and get {Utilities.ThousandSeparatorNumber(GroupConfig.rateBonus)} coins.");
        Node.OnTap("ContentPanel/BtnAccept", () => lastTime = SystemTime.Now);
        Listen(VersionRateManager.ReturnMsg, OpenRateSuccess);
    }

    public void OpenRateSuccess()
    {
        // Without a tap lastTime is null, the comparison is false and the return is ignored. At 15
        // seconds or less the dialog stays open for another try.
        if (!VersionRateManager.HasStorePage || !(SystemTime.Now - lastTime > TimeSpan.FromSeconds(rateTime))) return;
        lastTime = null;
        CloudReport.LogEvent("RateApp");
        VersionStatistics.GetInstance().AddShowTime("OpenRate");
        Close();
        if (Pays) DialogManager.OpenAtOnce<RateSuccessDialog>(new QMAction().SetOwnerName(Node.Name).SetOwner(this));
    }
}
