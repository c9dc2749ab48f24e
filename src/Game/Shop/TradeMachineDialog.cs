using Game.Slots.Kit;

namespace Game.Shop;

/// <summary>
/// A sale with a small machine, the part InnerMachine. Its spins are not reported, and it pays nothing itself.
/// </summary>
public class TradeMachineDialog : TradeUIDialog
{
    /// <summary>The machine's file in content/machines/small.</summary>
    public string defaultTextAsset = "";

    InnerMachineController _machine = null!;

    /// <summary>Builds the reels, once.</summary>
    public void InitMachineData(string machineName)
    {
        _machine = Node.GetBelow<InnerMachineController>()!;
        _machine.Open(machineName, defaultTextAsset, SetParseDict);
    }

    /// <summary>May change the machine's file before it is read.</summary>
    protected virtual void SetParseDict(Dict file) { }

    /// <summary>Spins, and stops with this symbol in the middle of every reel.</summary>
    protected void SpinTo(int symbol, Action stopped)
    {
        _machine.DrawLine(_ => symbol);
        _machine.Replay(stopped);
    }
}
