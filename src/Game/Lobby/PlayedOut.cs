using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;

namespace Game.Lobby;

/// <summary>
/// Pays what a machine had won and not yet paid when the game ended, or when it began anew, and says what it was. A win
/// that was paid but not yet shown is told too.
/// </summary>
static class PlayedOut
{
    static readonly UntoldNotes Untold = new("UntoldWins");

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(70, "played out", static _ => QMCross.AddOnEnterLobbyAction(Pay));
        ComingCoins.TellLate = static coins =>
        {
            var win = Keep("", coins);
            // A machine isn't interrupted for it: the next start tells it.
            if (PlayContext.Current.Machine == null) Tell(win);
        };
    }

    static void Pay()
    {
        if (BalanceOutbox.Instance.Take() is var (coins, unseen, machine, para))
        {
            if (coins + unseen > 0) Keep(machine, coins + unseen);
            // The last free spins may have won nothing, but all of them together may count.
            if (coins > 0 || para.Count > 0)
                UserProfile.Instance.IncreaseBalanceAndSendMessage(coins, AddCoinType.playedOut, para);
        }
        Untold.All.ForEach(Tell);
    }

    static Dict Keep(string machine, long coins)
    {
        Dict win = new() { ["machine"] = machine, ["coins"] = coins };
        Untold.Keep(Guid.NewGuid().ToString("N"), win);
        return win;
    }

    static void Tell(Dict win) => IDialogOpener.Current.Open(new(nameof(PlayedOutDialog), null)
    {
        Init = made =>
        {
            var dialog = (PlayedOutDialog)made;
            dialog.Show(MachineArt.Of(DictionaryUtil.GetDictStringByKey(win, "machine")).Title,
                DictionaryUtil.GetLongByKey(win, "coins"));
            Gate.Current.Count(dialog);
            Untold.ForgetOnceSeen(UntoldNotes.IdOf(win), dialog);
        },
    });
}
