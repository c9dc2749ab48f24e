using Game.Actions;

namespace Game.Social;

/// <summary>
/// The coins for the first sign-in. The server calls them due until it has booked them; here they are paid as soon as
/// that is known, whatever shows by then.
/// </summary>
static class SignInBonus
{
    /// <param name="from">Where the coins fly from; if that is gone, a dialog tells of them.</param>
    public static void Pay(Node? from = null)
    {
        if (!GroupConfig.IsNewAccount || AccountManager.Instance.accountInfo.accountType == AccountType.Visitor) return;
        GroupConfig.IsNewAccount = false;
        var coins = GroupConfig.fBindBonus;
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.facebook, showWaitingDailog: true);
        if (from.Exists()) Stage.Current.Bus.Send(AddAmount.CollectBonus, from, PathType.Position, 15);
        else IDialogOpener.Current.Open(new("FacebookCoinDialog", null) { Paras = new Dict { ["coins"] = coins } });
    }
}
