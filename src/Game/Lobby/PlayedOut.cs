using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Lobby;

/// <summary>
/// Pays what a machine had won and not yet paid when the game ended, or when it began anew, and says what it was.
/// </summary>
static class PlayedOut
{
    [ModuleInitializer]
    internal static void Register() =>
        GameHooks.SignedUp.Add(70, "played out", static _ => QMCross.AddOnEnterLobbyAction(Pay));

    static void Pay()
    {
        if (BalanceOutbox.Instance.Take() is not { } owed) return;
        UserProfile.Instance.IncreaseBalanceAndSendMessage(owed.Coins, AddCoinType.playedOut, owed.Para);
        // The last free spins have won nothing, but all of them together may count.
        if (owed.Coins == 0) return;
        var machine = MachineArt.Of(DictionaryUtil.GetDictStringByKey(owed.Para, "themeName")).Title;
        IDialogOpener.Current.Open(new(nameof(PlayedOutDialog), null)
        {
            Init = dialog => ((PlayedOutDialog)dialog).Show(machine, owed.Coins),
        });
    }
}
