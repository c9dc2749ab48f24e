using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>Lies over a reel and never runs: its cells, hidden at first, show what is held there.</summary>
public sealed class FixedReel : BaseReel
{
    /// <param name="ground">Copied under each cell's symbol, to hide the reel that runs below.</param>
    internal void Cover(BaseReel reel, Node? ground)
    {
        (machineController, elementConfigs, IndexOfDisplay) = (reel.machineController, reel.elementConfigs,
            reel.IndexOfDisplay);
        (xIndex, yIndex, ElementNumber, elementRelativelyHeight) = (reel.xIndex, reel.yIndex, reel.ElementNumber,
            reel.elementRelativelyHeight);
        Layout(ElementNumber);
        foreach (var cell in Elements)
        {
            if (ground != null) Copy.Of(ground, cell.Node, "Ground").SiblingIndex = 0;
            cell.bgImage?.Enabled = false;
        }
        HideAllElements();
    }

    /// <summary>Null for a row that it hasn't.</summary>
    public BaseSymbolElement? Hold(int row, int symbol)
    {
        if (!positionMap.TryGetValue(row, out var cell)) return null;
        cell.Node.ActiveSelf = true;
        cell.symbolValue = symbol;
        return cell;
    }
}
