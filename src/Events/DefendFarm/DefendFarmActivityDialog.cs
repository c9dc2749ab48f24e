using System.Globalization;

namespace Events.DefendFarm;

/// <summary>The invitation, which names the bet that calls the saucer.</summary>
public sealed class DefendFarmActivityDialog : EventNoticeDialog
{
    [Child("ContentPanel/Text")] Label text = null!;

    public override void InitUI()
    {
        base.InitUI();
        text.Text = string.Format(CultureInfo.InvariantCulture, text.Text,
            Utilities.ThousandSeparatorNumber(DefendFarmManager.Instance.GetDefendFarmMinBet()));
    }
}
