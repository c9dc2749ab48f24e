/*
 * Keeps the diamonds gathered above one reel and turns them, newest first, into the tall wild that
 * stands on it. The reels animation restores this state with OnInit, then calls Add and
 * GetFlyTarget for each new diamond, and SetWild once a reel's flights have landed. A full row of
 * cushions leads from SetWild into Fly, while held reels have Fly called directly. The symbols
 * list lies behind it all, and the cushions show a change to it only after Dress.
 */
namespace Themes.Progress.DuvizerOzozuv;

/// <summary>The three cushions above a reel, and the wild that its diamonds become.</summary>
public sealed class DuvizerOzozuvReelItem : PlayAnimatorMono
{
    public int reelIndex;
    public DuvizerOzozuvChangeWildItem wildItem = null!;
    public CommonFsmMove mCommonFly = null!;
    public List<DuvizerOzozuvDiamondItem> mDiamondItems = [];

    /// <summary>As the record has them.</summary>
    readonly List<int> symbols = [];
    MachineController machineController = null!;

    public void Add(int index) => symbols.Add(index);
    /// <summary>
    /// The cushion of the newest diamond: with two gathered it is index 1. With none the index is
    /// -1, which gives null.
    /// </summary>
    public DuvizerOzozuvDiamondItem? GetFlyTarget() => mDiamondItems.ElementAtOrDefault(symbols.Count - 1);

    /// <param name="released">The diamond whose wild stands on the reel, or -1.</param>
    public void OnInit(MachineController machine, IEnumerable<int> diamonds, int released)
    {
        machineController = machine;
        symbols.Clear();
        symbols.AddRange(diamonds);
        Dress();
        PlayAnimation(released < 0 ? "idle" : "play");
        if (released < 0) wildItem.Hide();
        else wildItem.OnInit(WildOf(released));
        CoverCells(released >= 0);
    }

    public void OnBonusEnd()
    {
        if (wildItem.IsHidden) return;
        PlayAnimation("end");
        Shows.Sound("FeatureEnd");
        wildItem.Hide();
        CoverCells(false);
    }

    /// <summary>This spin's diamonds have landed; the third begins the release.</summary>
    public void SetWild(Action callBack)
    {
        Dress();
        GetFlyTarget()?.PlayAnimation("hit");
        Shows.Sound("WildDown");
        // Add changed only the list, so the cushions were redrawn above. A row that is not yet
        // full ends here and calls back at once.
        if (symbols.Count < mDiamondItems.Count)
        {
            callBack();
            return;
        }
        this.After(0.4, () =>
        {
            Shows.Sound("FeatureStart");
            PlayAnimation("play");
            ((DuvizerOzozuvMachineController)machineController).PlayFeatureMusic(true);
            this.After(0.4, () => Fly(callBack));
        });
    }

    /// <summary>The last diamond becomes the reel's wild.</summary>
    public void Fly(Action callBack)
    {
        if (GetFlyTarget() is not { } slot)
        {
            callBack();
            return;
        }
        var diamond = symbols[^1];
        symbols.RemoveAt(symbols.Count - 1);
        Dress();
        Shows.Sound("WildUp");
        mCommonFly.Fly(slot.Node, wildItem.Node, () =>
        {
            machineController.reelsAnimation.StopAllSymbolAnimation();
            CoverCells(true);
            // Counted after the removal. With three cushions a release from a full row leaves 2
            // and uses SetSymbol; the next two leave 1 and 0 and use OnChange, with no wait before
            // the column is set.
            var first = symbols.Count > 1;
            if (first) wildItem.SetSymbol(WildOf(diamond), callBack);
            else wildItem.OnChange(WildOf(diamond), callBack);
            this.After(first ? 0.8 : 0, ShowColumn);
        }, machineController.PictureOf(diamond));
    }

    void ShowColumn()
    {
        // The cells take the last recorded grid, so that their values agree with the result behind
        // the tall wild.
        var column = machineController.machineData.awardProcess.getLastDisplaySymbols()![reelIndex];
        foreach (var (row, symbol) in column.Index()) machineController.CellAt(reelIndex, row)?.symbolValue = symbol;
    }

    // The small wilds would show over the tall one as they win.
    void CoverCells(bool covered) =>
        machineController.Reels.ElementAtOrDefault(reelIndex)?.AnimationReel?.GetOrAdd<Group>().Alpha = covered ? 0 : 1;

    void Dress()
    {
        foreach (var (i, slot) in mDiamondItems.Index())
            slot.OnInit(i < symbols.Count ? machineController.PictureOf(symbols[i]) : "");
    }

    string WildOf(int diamond) => machineController.machineData.itemManager
        .getSymbolInfo(diamond - DuvizerOzozuvMachineData.WildOffset)?.getStringValue("Tall", "") ?? "";
}
