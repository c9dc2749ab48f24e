using System.Numerics;
using Engine.Animation;

namespace Themes.Progress.ZazevovEredir;

/// <summary>
/// The feature reel: three cells beside the rows and the next above them. It sinks by one at every spin.
/// </summary>
public sealed class ZazevovEredirRollReelPanel : Component
{
    const int Cells = ZazevovEredirMachineData.Cells;

    /// <summary>From the lowest.</summary>
    public List<ZazevovEredirAnimatorElement> mElements = [];
    public float moveTime = 0.3f;

    ZazevovEredirMachineController? machineController;
    Vector2 _home;
    Motion? _move;

    ZazevovEredirMachineData Data => (ZazevovEredirMachineData)machineController!.machineData;

    public void Layout(ZazevovEredirMachineController machine)
    {
        if (machineController == null) _home = Node.LocalPosition;
        machineController = machine;
        OnInitElement();
    }

    /// <summary>Shows the strip of the player's bet.</summary>
    public void OnInitElement()
    {
        if (machineController == null) return;
        _move?.Kill();
        Node.LocalPosition = _home;
        var strip = Data.GetFeatureReelResult();
        foreach (var (i, cell) in mElements.Index())
            cell.OnInitElement(machineController.PictureOf(strip.ElementAtOrDefault(i)));
        HaveNotAward();
    }

    // The strip has moved on already: the cells slide with what they show, and read it anew at the end.
    public void StartRunnig() => _move = Tween.Run(_home, _home - new Vector2(0, mElements[0].Node.Size.Y), moveTime,
        place => Node.LocalPosition = place, ActionCurve.EaseOutBack, owner: this, end: OnInitResult);

    public void HaveNotAward()
    {
        foreach (var (i, cell) in mElements.Index()) cell.PlayAnimation(Data.IsMaxSymbolInStrip(i) ? "idle" : "rest");
    }

    public void StopAllSymbolAnimation() => mElements.ForEach(cell => cell.StopAnimation());
    public void EnableAllSymbol() => mElements.ForEach(cell => cell.Tint = Colour.White);

    public void DisableUnAwardSymbol(int index, Colour colour)
    {
        mElements[index].StopAnimation();
        mElements[index].Tint = colour;
    }

    public void PlayAwardAnimation(int index, string trigger)
    {
        mElements[index].Tint = Colour.White;
        mElements[index].PlayAnimation(trigger);
    }

    void OnInitResult()
    {
        OnInitElement();
        mElements[Cells].PlayAnimation("in");
        var next = Data.GetSymbolValueInStrip(Cells);
        machineController!.OnShowDiamondFrame(ZazevovEredirMachineData.IsJackpotSymbol(next));
        if (Data.GetSymbolValueInStrip(Cells - 1) is >= 0 and <= 16) Shows.Sound("Move");
        if (ZazevovEredirMachineData.IsBigSymbolBySymbolValue(next)) Shows.Sound("ShowBigSymbol");
        else if (next is >= 15 and <= 17) Shows.Sound("ShowSmallSymbol");
    }
}
