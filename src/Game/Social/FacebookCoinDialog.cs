using System.Collections;
using Game.Audio;
using Game.Dialogs;

namespace Game.Social;

/// <summary>Shows the bonus for the first sign-in, which <see cref="SignInBonus"/> has paid.</summary>
public sealed class FacebookCoinDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var coins = DictionaryUtil.GetLongByKey(paras, "coins", GroupConfig.fBindBonus);
        Node.Write("ContentPanel/CoinsText", coins);
        // They are paid, but the shown balance gets them when they fly there.
        UserProfile.Instance.JustSendMessage(-coins);
        ComingCoins.Current.WonCoins = coins;
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            AudioEntity.Instance.PlayClickEffect();
            Node.FlyCoinsFrom("ContentPanel/BtnAccept");
            Run(CloseSoon());
        }, once: true);
    }

    IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(1);
        Close();
    }
}
