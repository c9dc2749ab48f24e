using Engine.Graphics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// A link machine. Its respins play on a grid in which every cell is a reel; a coin that lands is copied onto the fixed
/// reel over its cell and stays there, while all else runs dark.
/// </summary>
public class LockIndepRepinController : FixedReelsController
{
    /// <summary>Sent with the held cells and all cells of the grid; with 0 of 0 when the grid is gone.</summary>
    public const string HeldCellsMsg = "HeldCellsMsg";

    /// <summary>Multiplies the symbols of the grid that aren't held.</summary>
    public Colour unlockMaterial = new(0.3f, 0.28f, 0.38f);

    /// <summary>Copied behind and before each cell of the grid.</summary>
    public Node? emptyCell, cellEdge;

    /// <summary>The screen that moves a held symbol, unless that has one of its own.</summary>
    public string heldAnimation = "HeldSymbol";

    readonly List<Node> _dress = [];

    public LockIndepRepinReelAnimation? lockIndepRepinReelAnimation => reelsAnimation as LockIndepRepinReelAnimation;
    public bool IsGrid => machineData.machineSubConfig.IsGridModle();

    public override void Layout()
    {
        foreach (var node in _dress) node.Destroy();
        _dress.Clear();
        base.Layout();
        lockIndepRepinReelAnimation?.LockSymbolAnimatorListClear();
        LayoutFixedReels();
        TellHeld();
    }

    public override void OnCreatReel(BaseReel baseReel)
    {
        base.OnCreatReel(baseReel);
        if (!IsGrid) return;
        Dress(emptyCell, baseReel, baseReel.Node.Parent!);
        Dress(cellEdge, baseReel, FixedReels[^1].Node.Parent!);
    }

    public virtual void LayoutFixedReels()
    {
        foreach (var cell in ShowHeld(Process.ntlv))
            lockIndepRepinReelAnimation?.CheckPlayLinkSymbolAnimation_LinkIdle_Ani(cell, AnimationOf(cell), "LinkIdle");
    }

    /// <summary>The symbol stays bright on the grid.</summary>
    public virtual bool NotMask(ItemManager.ItemInfo itemInfo) => itemInfo.isLock;

    public override void OnSymbolVauleSet(BaseSymbolElement symbolElement)
    {
        if (!IsGrid || symbolElement.staticImage is not { } image) return;
        image.Colour = Info(symbolElement.symbolValue) is { } info && NotMask(info) ? Colour.White : unlockMaterial;
    }

    public override void ReelsStartRun()
    {
        if (machineGameState.currentIsFreespin || !machineGameState.currentIsRespin) PlayStartSounds();
        if (!IsGrid) ShowHeld(machineData.currrentValues);
        lockIndepRepinReelAnimation?.BeginLanding();
        CreateRunningSequence();
        StartReels();
    }

    public override void OnReelStop(BaseReel baseReel)
    {
        PreReelStop(baseReel);
        base.OnReelStop(baseReel);
    }

    public virtual void PreReelStop(BaseReel baseReel)
    {
        var index = baseReel.IndexOfDisplay;
        if (!IsGrid || Info(Process.getCurrentDisplaySymbols()![index][0]) is not { } info || !NotMask(info)) return;
        if (Stays(info)) HoldCell(index, info.Index);
        else baseReel.positionMap[0].PlayAnimation(AnimationState.SmartEffect);
    }

    /// <summary>A bright symbol that lands on the grid is held there.</summary>
    public virtual bool Stays(ItemManager.ItemInfo itemInfo) => itemInfo.isLock;

    /// <summary>A symbol lands on the fixed reel over a cell of the grid, in place of what was held there.</summary>
    public BaseSymbolElement HoldCell(int number, int symbol)
    {
        Clear(FixedCell(number));
        var cell = FixedReels[number].Hold(0, symbol)!;
        // The newest lies over its neighbours.
        FixedReels[number].Node.SiblingIndex = int.MaxValue;
        lockIndepRepinReelAnimation?.CheckPlayLinkSymbolAnimation_SmartEffect(cell, AnimationOf(cell), "SmartEffect");
        TellHeld();
        return cell;
    }

    /// <summary>A cell of the grid holds nothing any more.</summary>
    public void Release(int number)
    {
        Clear(FixedCell(number));
        TellHeld();
    }

    static void Clear(BaseSymbolElement cell)
    {
        if (LockIndepRepinReelAnimation.AnimatorOf(cell) != null) cell.Node.Children[^1].DestroyNow();
        cell.staticImage?.Node.Parent?.ActiveSelf = true;
        cell.Node.ActiveSelf = false;
    }

    /// <summary>A jackpot that the settlement has shown gets no second dialog.</summary>
    public override List<AwardLineElement> JackpotAwards(bool openJackpotDialog) =>
        openJackpotDialog && IsGrid && featureGame is LockIndepRepinFeatureGame { ShowsJackpots: true }
            ? [] : base.JackpotAwards(openJackpotDialog);

    /// <summary>Events beside the machine wait for the end of the respins: their dialogs would hide them.</summary>
    public override void CheckTriggerMachineStatusSettlement()
    {
        if (!machineGameState.IsInFeatureGame) base.CheckTriggerMachineStatusSettlement();
    }

    public ItemManager.ItemInfo? Info(int symbol) => machineData.itemManager.elementInfos.GetValueOrDefault(symbol);

    string AnimationOf(BaseSymbolElement cell) =>
        gameConfigs.GetAnimation(cell.symbolValue) is var own && own != gameConfigs.symbolAnimation
            ? own : heldAnimation;

    protected virtual void TellHeld() =>
        Stage.Bus.Send(HeldCellsMsg, IsGrid ? FixedReels.Count(reel => reel.Elements[0].Node.ActiveSelf) : 0,
            IsGrid ? Reels.Count : 0);

    void Dress(Node? template, BaseReel reel, Node parent)
    {
        if (template == null) return;
        var place = parent.Add(template.Name);
        place.SiblingIndex = 0;
        Cover(place, reel);
        Copy.Of(template, place);
        _dress.Add(place);
    }
}
