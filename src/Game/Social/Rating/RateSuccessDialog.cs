/*
 * Shows the rating bonus and, on accepting, adds it to the balance, lets coins fly and closes.
 */
using System.Collections;
using Game.Audio;
using Game.Dialogs;

namespace Game.Social.Rating;

/// <summary>Pays for a rating.</summary>
public sealed class RateSuccessDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/CoinsText", Utilities.ThousandSeparatorNumber(GroupConfig.rateBonus));
        // Accepting works once, as the dialog stays open 1.2 seconds after paying and a second tap
        // would pay again.
        Node.OnTap("ContentPanel/BtnAccept", () => Run(Collect()), once: true);
    }

    IEnumerator Collect()
    {
        AudioEntity.Instance.PlayClickEffect();
        UserProfile.Instance.IncreaseBalance(GroupConfig.rateBonus, AddCoinType.rate, showWaitingDailog: true);
        Node.FlyCoinsFrom("ContentPanel/BtnAccept");
        yield return Wait.Seconds(1.2f);
        Close();
    }
}
