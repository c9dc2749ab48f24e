/*
 * Fills the invitation with the least bet that counts. When the event is closed or the saucer has
 * already come today, it says so instead and turns the button into a plain OK.
 */
using System.Globalization;

namespace Events.DefendFarm;

/// <summary>The invitation, which names the bet that calls the saucer, or says why none does.</summary>
public sealed class DefendFarmActivityDialog : EventNoticeDialog
{
    const string overText = "The saucer has been here today. It comes once a day, for a bet of {0} or more!",
        closedText = "The saucer has flown home: there is too little time left for another night.";

    [Child("ContentPanel/Text")] Label text = null!;

    public override void InitUI()
    {
        base.InitUI();
        var farm = DefendFarmManager.Instance;
        // Closed wins if both hold. Otherwise the label's own text serves as the format, so it
        // needs {0} where the bet belongs; closedText has no {0} and the number is ignored.
        text.Text = string.Format(CultureInfo.InvariantCulture,
            farm.IsClosed ? closedText : farm.IsOverToday ? overText : text.Text,
            Utilities.ThousandSeparatorNumber(farm.GetDefendFarmMinBet()));
        if (!farm.IsClosed && !farm.IsOverToday) return;
        opens = "";
        Node.Write("ContentPanel/BtnAccept/Text", "OK");
    }
}
