/*
 * Enters the win promotions into the game's shared tables of actions, awards and hooks. The module
 * initializer runs Register before other code of the module is used, so nothing has to call it.
 * The handlers are stored here and run later, when an action, a reply or a purchase asks for them.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Activities;

namespace Events.WinPromotions;

/// <summary>The rows of the promotions that reward big wins.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        Add("MegaWinner", nameof(MegaWinnerDialog), "MegaWinnerWinDialog",
            static key => new PlainEvent(key).Bundle("Activity"));
        Add("JackpotWins", nameof(JackpotWinSaleDialog), "JackpotWinCollectDialog", Bundle);
        Add("UltimateWinner", nameof(UltimateWinnerSaleDialog), "UltimateWinnerCollectDialog", Bundle);
        AwardTable.Add("SuperWinner", static () => new AwardNode());
        // It only names a medal.
        AwardTable.Add(SuperWinnerSuccessDialog.Medal,
            new AwardKind(static () => new AwardNode()) { IsEarned = static () => false });
        AwardTable.Status("JackpotWins", "1f988", "Jackpot Wins");
        AwardTable.Status("UltimateWinner", "1f985", "Ultimate Winner");

        ActionTable.Dialog("OpenSuperWinnerDialog", "SuperWinnerDialog", static () => Bundle("SuperWinner"));
        ActionTable.Dialog("OpenSuperWinnerSuccessDialog", nameof(SuperWinnerSuccessDialog),
            static () => Bundle("SuperWinner"));
        // This hook and the next put drawn records into the manager's queue, which the purchase
        // step below empties.
        GameHooks.SignedUp.Add(57, "super winner", static reply => SuperWinnerManager.Instance.InitData(reply));
        GameHooks.DealAnswered.Add(9, "super winner",
            static r => SuperWinnerManager.Instance.InitData(r.Reply), within: 3);
        PurchaseSteps.Unlocked.Add(4, "super winner", SuperWinnerManager.OpenSuperWinnerResult);
    }

    /// <summary>A prize may come when its activity is over.</summary>
    internal static string Bundle(string activity) =>
        ActivityDataManager.Instance.GetDialogBundle(activity) is { Length: > 0 } bundle ? bundle : activity;

    /// <summary>
    /// One action serves two dialogs: "OpenJackpotWinsDialog" opens JackpotWinSaleDialog when
    /// "isMain" is true, and JackpotWinCollectDialog otherwise. The bundle is looked up at each
    /// opening, not at registration.
    /// </summary>
    static void Add(string key, string sale, string collect, Func<string, string> bundle) =>
        ActionTable.Dialog($"Open{key}Dialog", para =>
            new(DictionaryUtil.GetBoolByKey(para, "isMain") ? sale : collect, bundle(key)));
}
