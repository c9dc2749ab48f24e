using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>The moments of a machine at which features take part; each adds its own steps.</summary>
public static class SpinHooks
{
    /// <summary>The player starts a spin that they can pay for.</summary>
    public static readonly HookTable<MachineGameState> Spinning = new("spinning");

    /// <summary>The result is there and the spin's report is being written: adds or changes its entries.</summary>
    public static readonly HookTable<SpinReport> Reporting = new("spin report");

    /// <summary>The same for paid spins alone, right after the bet was taken.</summary>
    public static readonly HookTable<SpinReport> Paying = new("paid spin");

    /// <summary>The spin won coins, which are now shown.</summary>
    public static readonly HookTable<MachineGameState> Won = new("spin won");

    /// <summary>
    /// The server's answer to a feature that the player chose in a bonus game; tasks read it as they do a spin's.
    /// </summary>
    public static readonly HookTable<Dict> ChoiceAnswered = new("bonus choice");

    /// <summary>Adds to what the server is told and asked as a machine is entered.</summary>
    public static readonly HookTable<Dict> Entering = new("enter machine");

    /// <summary>The server's answer to that.</summary>
    public static readonly HookTable<Dict> Entered = new("entered machine");

    /// <summary>The machine was left.</summary>
    public static readonly HookTable<MachineConfig> Left = new("left machine");
}

public sealed record SpinReport(MachineGameState State, Dict Para);
