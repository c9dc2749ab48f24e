/*
 * Keeps a page of effects moving without a player. Started sets the callbacks and sends the
 * messages needed once, Update moves the ball along a curve, and Call fires triggers every two
 * seconds. The bubble keeps itself going: Blow places and starts it, and its recycling hides it
 * and calls Blow again after 0.4 seconds.
 */
using System.Numerics;
using Engine.Animation;
using Spare.Effects;

namespace Support.Samples.Gallery;

/// <summary>What moves, colours and catches touches.</summary>
public sealed class SpareEffects : Component
{
    /// <summary>
    /// Heights over times 0 to 4, the same range that Update folds the clock into.
    /// </summary>
    static readonly Curve Path = new([new(0, 0, 0, 120), new(1, 70), new(2, 20), new(3, 90, 0, -40), new(4, 0)]);

    [Child("Line/Ball")] Node ball = null!;
    [Child("Beat/Heart")] BaseActionObject heart = null!;
    [Child("Bubbles/Bubble")] PoolObject bubble = null!;
    [Child("Tapped/Picture")] PointerEvent_PalyAnimationMono tapped = null!;
    [Child("Dragged/Knob")] Node knob = null!;
    [Child("Shield/Button")] Button button = null!;

    protected override void Started()
    {
        // The second scaling starts when the first ends, so each beat brings the heart back to its
        // plain size.
        heart.PlayCallBack.AddStartMethod(() =>
            heart.Node.ScaleTo(new(1.15f), 0.15, end: () => heart.Node.ScaleTo(Vector2.One, 0.3)));
        // Both callbacks are set before the first Blow, so that the first bubble already has them.
        bubble.initCallback = () => bubble.Node.ActiveSelf = true;
        bubble.recycleCallback = () =>
        {
            bubble.Node.ActiveSelf = false;
            this.After(0.4, Blow);
        };
        Blow();
        tapped.SetOnClickCallBack(() => tapped.PlayAnimation("hit"));
        Listen<float, float>("SpareDrag", (x, y) => knob.LocalPosition += new Vector2(x, y));
        var taps = 0;
        button.Clicked += () => MonoFun.FindTextAndSetText(button.Node, "Text", $"{++taps} TAPS");
        Stage.Bus.Send(RaycastBlockPanel.SetRaycastBlockPanelStatusMsg, true);
        Stage.Bus.Send(DestroAndAddCanvas.SetCanvasMsg);
        Stage.Bus.Send(DestroAndAddCanvas.AddCanvasMsg);
        Run(Call());
    }

    /// <summary>
    /// The clock is folded into a time that runs from 4 down to 0 and up again every 8 seconds:
    /// second 0 gives 4, second 4 gives 0, second 6 gives 2.
    /// </summary>
    protected override void Update()
    {
        // There and back.
        var time = MathF.Abs((float)(Stage.Clock.Time % 8) - 4);
        // Time 2 puts the ball at x 0 and, with the curve at 20, at y -4.
        ball.LocalPosition = new(-110 + 55 * time, -24 + Path.At(time));
    }

    void Blow()
    {
        bubble.Node.LocalPosition = new(Stage.Random.Next(-110, 110), Stage.Random.Next(0, 30));
        bubble.Init();
    }

    /// <summary>Calls the pieces that wait for triggers, again and again.</summary>
    System.Collections.IEnumerator Call()
    {
        while (true)
        {
            Stage.Bus.Send(AnimationEventBland.AnimationEventBlandStrKey + "Spare", "hit");
            Stage.Bus.Send(AnimationEventBland.AnimationEventBlandStrKey + "SpareGone", "out");
            MonoFun.FindAnimatorSetTrigger(Node, "Stops/Picture", "hit");
            yield return Wait.Seconds(2);
            // Readies the next round: the one picture is made active whatever the triggers did to
            // it, the other goes off and on to be enabled afresh.
            Node.Find("Goes/Picture")!.ActiveSelf = true;
            Node.Find("Stops/Picture")!.ActiveSelf = false;
            Node.Find("Stops/Picture")!.ActiveSelf = true;
        }
    }
}
