/*
 * Drives parts of slot machines by direct calls and bus messages in place of a running machine.
 * Started sets up the backgrounds, wheel, side panel, cells and pendants once, then starts Play,
 * which repeats the big win, the spin and the camera's moves.
 */
using Game.Features.Entry;
using Game.Features.Pieces;
using Game.Features;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Spare.Machines;

namespace Support.Samples.Gallery;

/// <summary>Pieces of slot machines, without a machine.</summary>
public sealed class SpareMachines : Component
{
    [Child("Grounds/Both")] SlotBackground grounds = null!;
    [Child("View/Clip")] BonusGameCameraEvent view = null!;
    [Child("Wheel/Wheel/Turning")] WheelControllerTextMesh_Long wheel = null!;
    [Child("Wins/Reels")] StateMachineReelsAnimation wins = null!;
    [Child("Choices/Change")] ChangeAnimatorLayer choices = null!;
    [Child("Side/Panel")] SlotLeftPendantPanel side = null!;

    protected override void Started()
    {
        grounds.ChangeSprite("1f304");
        grounds.ChangerColor(1, 0.8f, 0.8f, 1);
        Stage.Bus.Send("OnSceneInit");
        choices.ChangeOrder();
        // The wheel gets its entries before its result, and both before it rolls. Counted from 0,
        // entry 3 is "1000000,2", so the amount and the index in SetData name the same entry and
        // have to change together.
        wheel.SetWheelData(new("5000000,1;750000,5;300000,5;1000000,2"));
        wheel.SetData(1_000_000, 3);
        wheel.StartRoll();
        side.OnSetPendantItemAniMsg("in");
        Stage.Bus.Send("SetTournamentPanelBgColorMsg", 1);
        foreach (var cell in Node.GetAllBelow<AnimatorElement>())
            cell.PlayAnimation(nameof(AnimationState.WinLowCoins));
        AddPendants("MachineLeftButton1", "MachineLeftButton2", "LayoutMidMachine_LeftButton3");
        Run(Play());
    }

    /// <summary>
    /// Turns each type into an entry with the same prefab, SparePendant. The callback passes on the
    /// type of the entry it is given, over the bus.
    /// </summary>
    void AddPendants(params string[] types) => PendantManager.Instance.AddIndieGamePendantList(
        [.. types.Select(static type => new Dict { ["PendantType"] = type, ["Prefab"] = "SparePendant" })], "Spare",
        entry => Stage.Bus.Send(LiveFeature.RefreshLevelUpQueryIndieGameMsg, PendantManager.TypeOf(entry)));

    /// <summary>
    /// A round lasts 3.5 seconds: RightBaseState follows RightBaseStateF after half a second, then
    /// three seconds pass. The loop has no end of its own.
    /// </summary>
    System.Collections.IEnumerator Play()
    {
        while (true)
        {
            wins.PlayBigAnimation();
            MonoFun.FindAnimatorSetTrigger(Node, "Spins/Picture", "roll");
            view.RightBaseStateF();
            yield return Wait.Seconds(0.5);
            view.RightBaseState();
            yield return Wait.Seconds(3);
        }
    }
}
