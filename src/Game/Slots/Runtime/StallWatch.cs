using Engine.Controls;
using Engine.Input;
using Game.Dialogs;
using Game.Slots.Panels;

namespace Game.Slots.Runtime;

/// <summary>
/// Notices a spin that waits for something that will never come, reports it, and lets the spin go on. Its win has been
/// in the balance since the reels started; a bonus game is ended, which credits it.
/// </summary>
public sealed class StallWatch(MachineController machine)
{
    /// <summary>Seconds; no step takes so long unless it waits for the player.</summary>
    public const int Patience = 90;

    /// <summary>Seconds between two looks at what waits for the player.</summary>
    const int Look = 10;

    (int, ResultState?, IAction?, GameState) _last;
    int _frames, _seconds;

    /// <summary>
    /// What could be tapped while the reels still ran, such as a meter that explains itself: the spin doesn't wait for
    /// that.
    /// </summary>
    List<Node> _always = [];

    /// <summary>What a player could tap or drag in the machine's own part of the scene, beside its jackpots.</summary>
    public List<Node> Awaited()
    {
        var top = machine.Node.GetAbove<SlotConsole>()?.Node ?? machine.Node;
        return [.. top.GetAllBelow<Component>(hidden: false).Where(part => part switch
        {
            JackpotProcessItem or { Enabled: false } => false,
            Button button => button is { Interactable: true, Clicked.Count: > 0 },
            _ => part is IPressable { Pressable: true } or IDraggable { Draggable: true },
        }).Select(part => part.Node).Distinct()];
    }

    /// <summary>Something in a long step has ended, and the next follows by itself: it doesn't stand still.</summary>
    public void Note() => _seconds = 0;

    internal void Update()
    {
        if (++_frames % 60 != 0 || machine.machineGameState is not { } state) return;
        var now = (state.Round, state.Step, machine.slotAnimationProcess.Present, machine.State);
        var waits = state is { spinning: true, spinConnecting: false }
            && SlotController.Current?.machineGameState == state;
        if (machine.State != GameState.READY) _always = Awaited();
        (_seconds, _last) =
            (waits && now == _last && DialogManager.Instance.Showing.Count == 0 ? _seconds + 1 : 0, now);
        if (_seconds == 0 || _seconds % Look != 0) return;
        // The time that the player takes counts for nothing: what he then starts may be long itself.
        if (machine.State == GameState.READY && Awaited().Except(_always).Any()) _seconds = 0;
        if (_seconds < Patience) return;
        _seconds = 0;
        var step = machine.State == GameState.READY ? state.Step?.GetType().Name : machine.State.ToString();
        CloudReport.LogCodeException($"{machine.Node.Name}: the spin has stood still for {Patience} s in {step}");
        GoOn(state);
        state.ShowBooked();
    }

    void GoOn(MachineGameState state)
    {
        machine.HoldsOverruled = machine.State != GameState.READY;
        if (machine.State == GameState.PRERUNNING) machine.ReelsStartRun();
        else if (machine.State != GameState.READY) machine.StopRun();
        else if (state.Step is NormalAnimationState) machine.slotAnimationProcess.PlayNextProcess();
        else if (state.Step is BonusGameResult) machine.bonusGame!.OnGameEnd();
        else if (state.Step is not CheckNextSpinState) state.PlayNext();
        else if (machine.machineData.awardProcess.trs) machine.StartRun();
        else machine.NormalSpinEnd();
    }
}
