using Game.Dialogs;

namespace Game.Actions;

/// <summary>A dialog to open by the name of its class.</summary>
/// <param name="Action">Told when the dialog shows and when it has closed, also when it can't be shown.</param>
/// <param name="AtOnce">On top of what shows; else it waits until no dialog shows.</param>
public sealed record DialogRequest(string Dialog, IQMAction? Action, bool AtOnce = false)
{
    /// <summary>Of the template, within its bundle or the built-in resources; empty for the dialog's own.</summary>
    public string ResourcePath { get; init; } = "";
    public string BundleName { get; init; } = "";

    /// <summary>"streamBundle" or "localResource".</summary>
    public string LoadType { get; init; } = "localResource";

    /// <summary>Beside the top and bottom panels instead of above them.</summary>
    public bool IsInTopAndBottom { get; init; }
    public Dict? Paras { get; init; }
    public Action<Component>? Init { get; init; }
    public Action? Close { get; init; }
}

/// <summary>What actions and events ask of the dialogs.</summary>
public interface IDialogOpener
{
    static IDialogOpener Current => Stage.Current.Service<IDialogOpener>(static () => new DialogOpener());

    /// <summary>False, and nothing happens, when no dialog has this name.</summary>
    bool Open(DialogRequest request);

    /// <summary>A dialog shows that others don't interrupt.</summary>
    bool IsBlocked { get; }
}

/// <summary>What enter points ask of the shop.</summary>
public interface IShopOpener
{
    static IShopOpener Current => Stage.Current.Service<IShopOpener>(static () => new None());

    /// <param name="source">Where it was opened, for the event log.</param>
    /// <param name="tab">"Credits", "Gems" or "Boosters".</param>
    /// <param name="onClick">The player asked for it.</param>
    /// <param name="closed">Called when it has closed.</param>
    /// <param name="action">Its parameters reach the shop, and it ends when the shop closes.</param>
    /// <returns>False, and nothing happens, when it can't open.</returns>
    bool Open(string source, string tab, bool onClick, Action? closed = null, QMAction? action = null);

    sealed class None : IShopOpener
    {
        public bool Open(string source, string tab, bool onClick, Action? closed, QMAction? action) => false;
    }
}

/// <summary>What actions ask of the way into machines.</summary>
public interface IMachineOpener
{
    static IMachineOpener Current => Stage.Current.Service<IMachineOpener>(static () => new None());

    /// <summary>
    /// Enters the machine with exactly this name behind the loading dialog, which ends the action. False when there is
    /// none, or one is being entered.
    /// </summary>
    bool OpenSceneExchange(string machineName, IQMAction action);

    sealed class None : IMachineOpener
    {
        public bool OpenSceneExchange(string machineName, IQMAction action) => false;
    }
}
