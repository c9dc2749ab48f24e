/*
 * Shows the map and moves the canoe along it. PlayMapInitAnimation opens or closes it at the
 * current node, while PlayBonusEndAnimation opens it one node back, resets the node in the data
 * and then plays the steps that bring the canoe forward and close the map. Both draw it through
 * InitUI. Starting the reels calls Close, which also drops the steps still waiting.
 */
using System.Numerics;
using Engine.Animation;

namespace Themes.Progress.VevedirerAririror;

/// <summary>The river with its nodes. After a node's bonus it opens by itself, and the canoe moves up.</summary>
public sealed class VevedirerAririrorMapPanel : Component
{
    const string Content = "Animation/Scroll View/Viewport/Content";

    public MachineController machineController = null!;

    [Child("Animation")] Animator sheet = null!;
    [Child("Animation/Scroll View")] ScrollView scroll = null!;
    [Child(Content + "/Panel")] Node items = null!;
    [Child(Content + "/PlayerPanel")] Node token = null!;

    readonly ActionSequence _advance = new();
    Motion? _jump, _hiding;
    bool _holdsButton;

    public bool isOpenMap { get; private set; }

    VevedirerAririrorBonusData Map => ((VevedirerAririrorMachineData)machineController.machineData).Map;

    protected override void Created() => Listen(VevedirerAririrorMachineController.OnReelsStartRunMsg, Close);
    protected override void Gone() => _advance.Kill();

    public void PlayMapInitAnimation()
    {
        if (isOpenMap) Close();
        else InitUI(Map.GetDataNode(), Map.GetDataNode());
    }

    public void PlayBonusEndAnimation()
    {
        // Before the reset, which takes the buffs and makes the last node 0.
        var node = Map.GetDataNode();
        // Clears steps left from an earlier run before new ones are queued.
        Close();
        // The canoe starts one node back so that it can jump; for node 1 that is 0, the place
        // named Start.
        InitUI(node, node - 1);
        Map.ResetNode();
        Stage.Bus.Send(VevedirerAririrorBonusData.RefreshVevedirerAririrorBonusMsg);
        // The spin button is held until the map goes out, except in auto run, where it's left as
        // it is.
        HoldButton(!machineController.machineGameState.autoRun);
        _advance.Step(1, null, () => Item(node).PlayAnimation("done"));
        _advance.Step(1, null, () =>
        {
            MonoFun.FindAnimatorSetTrigger(token, "", "jump");
            _jump = Tween.Run(token.LocalPosition, PlaceOf(node), 0.6, at => token.LocalPosition = at,
                owner: this, end: () => Shows.Sound("map1"));
        });
        _advance.Step(2, null, () =>
        {
            if (node == Map.MaxNode) Stage.Bus.Send(VevedirerAririrorBaseGamePanel.OpenCollectDoneAnimationMsg);
            PlayMapOutAnimation();
        });
        _advance.Play();
    }

    /// <param name="standing">The node at which the canoe is shown.</param>
    void InitUI(int node, int standing)
    {
        // A map reopened within 0.2 seconds of closing would otherwise be hidden by the call still
        // pending.
        _hiding?.Kill();
        isOpenMap = true;
        sheet.Node.Replay();
        for (var k = 1; k <= items.Children.Count; k++)
        {
            // Only nodes in the segment of the current one show which buffs are decided; the rest
            // show none.
            var next = VevedirerAririrorBonusData.Segment(k) == VevedirerAririrorBonusData.Segment(node);
            Item(k).PlayAnimation(k <= standing ? "doneidle" : "idle");
            Item(k).SetSymbolCoins((long)Map.BaseBoxValue(k));
            Item(k).SetBuffAction(Map.GetBuffList(k), VevedirerAririrorBonusData.GetBuffCount(node), next);
        }
        var (step, hidden) = (Item(1).Node.Size.X, items.Size.X - scroll.ViewSize.X);
        // Keeps about two nodes in view to the left: with nodes 200 wide and 1000 hidden, node 4
        // gives 2 * 200 / 1000 = 0.4. Nodes 1 and 2 give 0.
        scroll.NormalisedPosition = scroll.NormalisedPosition with { X = Math.Clamp((node - 2) * step / hidden, 0, 1) };
        token.LocalPosition = PlaceOf(standing);
    }

    void Close()
    {
        // The steps and the jump go first, so nothing moves the canoe or closes the map a second
        // time.
        _advance.RemoveAll();
        _jump?.Kill();
        PlayMapOutAnimation();
    }

    void PlayMapOutAnimation()
    {
        // Comes before the check, so the button is freed even when the map is already closed.
        HoldButton(false);
        if (!isOpenMap) return;
        // Cleared at once, while the sheet stays visible for its way out.
        isOpenMap = false;
        sheet.Trigger("out");
        _hiding = this.After(0.2, () => sheet.Node.ActiveSelf = false);
    }

    void HoldButton(bool held)
    {
        // Sends only changes, so the panel never frees a button that it hasn't held itself.
        if (held == _holdsButton) return;
        _holdsButton = held;
        Stage.Bus.Send("StopSpinButton", held ? SpinButtonState.Disable : SpinButtonState.NORMAL);
    }

    /// <summary>
    /// Nodes count from 1 and children from 0, so callers must keep node 0 away, as PlaceOf does.
    /// </summary>
    VevedirerAririrorMapItem Item(int node) => items.Children[node - 1].Get<VevedirerAririrorMapItem>()!;

    // On the map, not on the screen: the player may scroll it while the canoe moves.
    Vector2 PlaceOf(int node) => node < 1 ? items.Parent!.Find("Start")!.LocalPosition
        : items.LocalPosition + Item(node).Node.LocalPosition + Item(node).Node.Find("Mooring")!.LocalPosition;
}
