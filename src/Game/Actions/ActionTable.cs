using System.Runtime.CompilerServices;

namespace Game.Actions;

/// <summary>
/// The kinds of actions that configuration can name. Each feature adds its own, from a module initializer in its own
/// file; for one that opens a dialog a row is enough:
/// <code>ActionTable.Dialog("OpenUptoSaleDialog", "UptoSaleDialog", () =>
/// ActivityDataManager.Instance.GetDialogBundle("UptoSale"));</code>
/// </summary>
public static class ActionTable
{
    internal const string Prefix = "QMActionSystem.";

    [ModuleInitializer]
    internal static void Register()
    {
        Add("QMAction", static (para, log) => new QMAction(para, log));
        Add("Empty", static (para, log) => new QMAction(para, log));
        Add("ManualQMAction", static (para, log) => new ManualQMAction(para, log));
        Add("EventAction", static (para, log) => new EventAction(para, log));
        Add("AddAmount", static (para, log) => new AddAmount(para, log));
        Add("AddCoin", static (para, log) => new AddCoin(para, log));
        Add("AddGem", static (para, log) => new AddGem(para, log));
        Add("AddRewards", static (para, log) => new AddRewards(para, log));
        Add("OpenDialog", static (para, log) => new OpenDialog(para, log));
        Add("OpenFakeDialog", static (para, log) => new OpenFakeDialog(para, log));
        Add("OpenFakeMessageDialog", static (para, log) => new OpenFakeMessageDialog(para, log));
        Add("EnterMachine", static (para, log) => new EnterMachine(para, log, "machine"));
        Add("OpenSlotMachine", static (para, log) => new EnterMachine(para, log, "MachineConfigName"));
    }

    public static bool Has(string type) => TypeUtil.IsRegistered(Prefix + type);

    public static void Add(string type, Func<Dict?, Dict?, QMAction> make) =>
        TypeUtil.Register(Prefix + type, arguments => make((Dict?)arguments[0], (Dict?)arguments[1]));

    /// <summary>An action that opens a dialog from a feature's bundle.</summary>
    /// <param name="bundle">Asked each time, since it depends on the feature's theme.</param>
    /// <param name="atOnce">Ahead of the queue of dialogs.</param>
    /// <param name="unload">The bundle goes when the dialog has closed.</param>
    public static void Dialog(string type, string dialog, Func<string?> bundle, bool atOnce = false,
        bool unload = true) =>
        Dialog(type, _ => new(dialog, bundle(), atOnce, unload));

    /// <summary>An action that chooses its dialog by its parameters.</summary>
    public static void Dialog(string type, Func<Dict, DialogRow> choose) =>
        Add(type, (para, log) => new OpenDialog(para, log) { Row = choose });
}

/// <summary>Which dialog an action opens, and from where.</summary>
/// <param name="Dialog">Null keeps the configured one.</param>
/// <param name="Bundle">Null keeps the configured one.</param>
/// <param name="AtOnce">False keeps what is configured.</param>
/// <param name="Path">Of the template within its bundle; {0} is the bundle, {1} the dialog.</param>
public readonly record struct DialogRow(string? Dialog, string? Bundle, bool AtOnce = false, bool Unload = true,
    string Path = "{0}/Dialog/{1}");
