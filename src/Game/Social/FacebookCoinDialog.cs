using System.Collections;
using Game.Audio;
using Game.Dialogs;

namespace Game.Social;

/// <summary>The bonus for the first sign-in. It is paid when the dialog opens.</summary>
public sealed class FacebookCoinDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var coins = GroupConfig.fBindBonus;
        Node.Write("ContentPanel/CoinsText", coins);
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            AudioEntity.Instance.PlayClickEffect();
            Node.FlyCoinsFrom("ContentPanel/BtnAccept");
            Run(CloseSoon());
        }, once: true);
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.facebook, showWaitingDailog: true);
    }

    IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(1);
        Close();
    }
}
