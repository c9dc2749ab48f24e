using Game.Actions;
using Game.Dialogs;
using Game.Resources;

namespace Game.Slots.Runtime;

/// <summary>
/// Opens the dialogs of a machine: its own where it has one, such as "OrchardRiot.FreespinEndDialog", else the common
/// one.
/// </summary>
public static class MachineDialogs
{
    /// <summary>Those that any spin may open, the likeliest first.</summary>
    internal static readonly string[] Names =
        ["NiceWinDialog", "BigWinDialog", "FreespinStartDialog", "MegaWinDialog", "FreespinEndDialog",
            "ColossalWinDialog", "UltimateWinDialog", "WinRespinDialog", "RespinEndDialog"];

    /// <param name="name">The dialog's class.</param>
    /// <param name="owner">Who opens it, for the event log.</param>
    /// <param name="init">Gets the dialog once it is made.</param>
    /// <param name="close">Runs once: when the dialog has closed, or at once when there is none; not after the machine
    /// was left.</param>
    /// <param name="IsInTopAndBottom">Beside the machine's bars.</param>
    /// <param name="missing">Runs in place of <paramref name="init"/> when there is no such dialog.</param>
    public static void Open(MachineController machine, string name, Component owner, Action<Component>? init,
        GameCallback? close,
        bool IsInTopAndBottom = true, GameCallback? missing = null)
    {
        var request = new DialogRequest(name, new QMAction().SetOwnerName(owner.Node.Name).SetOwner(owner))
        {
            BundleName = machine.machineGameState.slotMachineConfig?.name ?? "",
            LoadType = ResourceManager.streamBundle_TYPE,
            IsInTopAndBottom = IsInTopAndBottom,
            Init = dialog =>
            {
                if (machine.Exists()) init?.Invoke(dialog);
                else (dialog as UIDialog)?.ForceClose();
            },
            Close = () =>
            {
                if (machine.Exists()) close?.Invoke();
            },
        };
        if (IDialogOpener.Current.Open(request)) return;
        missing?.Invoke();
        close?.Invoke();
    }

    /// <summary>The dialog closes by itself, so long after its way in.</summary>
    public static void CloseAfter(Component dialog, float seconds)
    {
        if (dialog is not UIWindow window) return;
        window.AutoQuit = true;
        window.DisplayTime = seconds;
    }
}

/// <summary>Tells of won free spins.</summary>
public interface IFreespinDialog
{
    void SetFreespinNum(int spinNum);
}

/// <summary>Tells what the free spins have brought.</summary>
public interface IFreespinEndDialog
{
    void SetFreespinNum(int spinNum, long winCoins, bool flag);
}

/// <summary>Tells what a feature has brought.</summary>
public interface IWinCoinDialog
{
    void SetWinCoin(long winCoins, bool flag);
}

/// <summary>Counts up a big win; the amount is its action's "bigWinCoin".</summary>
public interface IBigWinDialog
{
    /// <summary>Told how many coins it still has to count, from its first sight until its number stands.</summary>
    Action<long>? Counting { set; }

    /// <summary>What another dialog has just counted of this win: the number goes on from there.</summary>
    long Counted { set; }

    /// <param name="dialogCloseCallBack">Runs when the dialog has closed.</param>
    void SetCoinsNumber(Action? dialogCloseCallBack);
}
