/*
 * Announces the type of the free spins on entry and, for super ones, plays a two-second change of
 * the reels before they go on. The type comes from the bonus data, so the choice must have been
 * made before this game is entered.
 */
namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>Before super free spins the reels turn into stacks of rams.</summary>
public sealed class RizirozOzorIredAzorFreespinGame : FreespinGame
{
    public const string OnFreespinTypeMsg = "OnFreespinTypeMsg";

    /// <summary>
    /// Transform shows these in the order symbolList, symbolList3, symbolList2, one second apart.
    /// </summary>
    static readonly List<List<int>> symbolList = [[1, 11, 1], [1, 7, 1], [1, 11, 1]],
        symbolList3 = [[-1, 11, -1], [-1, 7, -1], [-1, 11, -1]],
        symbolList2 = [[11, 11, 11], [7, 7, 7], [11, 11, 11]];

    public Node? symbolsAni;

    int fType => ((RizirozOzorIredAzorMachineData)machineController.machineData).Choice.fType;

    public override void SendEnterGameMsg()
    {
        ((RizirozOzorIredAzorMachineController)machineController).OnFreespinStatus(true);
        Stage.Bus.Send(OnFreespinTypeMsg, fType);
        base.SendEnterGameMsg();
    }

    /// <summary>
    /// Basic free spins pass the callback straight on; for super ones it is held back until the
    /// change is over.
    /// </summary>
    public override void showFirstWinFreespin(GameCallback? endCallback) =>
        base.showFirstWinFreespin(fType == 0 ? endCallback : () => Transform(endCallback));

    void Transform(GameCallback? callback)
    {
        if (!this.Exists()) return;
        Reels.Stop();
        machineController.ChangeSymbols(symbolList);
        Fade.Show(symbolsAni);
        Sounds.PlayEffect("Lightning");
        this.After(1, () => machineController.ChangeSymbols(symbolList3));
        this.After(2, () =>
        {
            machineController.ChangeSymbols(symbolList2);
            Fade.Out(symbolsAni);
            callback?.Invoke();
        });
    }
}
