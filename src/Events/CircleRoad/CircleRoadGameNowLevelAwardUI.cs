/*
 * Shows the prize of the manager's shown level, and redraws it with a "hit" whenever
 * RoadMsg.Addition comes; Open is a routine for the caller to run, which ends a second after the
 * "open" animation starts.
 */
using System.Collections;

namespace Events.CircleRoad;

/// <summary>The level's chest with its prize, and the share by which the road has raised its coins.</summary>
public sealed class CircleRoadGameNowLevelAwardUI : PlayAnimatorMono
{
    [Child("AwardPanel")] CommonAwardPanel awards = null!;
    [Child("Addition")] CircleRoadGameAdditionPanel addition = null!;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(RoadMsg.Addition, () =>
        {
            // Show starts "idle", so it has to come before "hit", or "idle" would be the last one
            // asked for.
            Show();
            PlayAnimation("hit");
        });
    }

    public void Show()
    {
        PlayAnimation("idle");
        Node.Write("Title", $"LEVEL {Town.ShownLevel} PRIZE");
        awards.RefreshUI(Town.GetmLevelAwardListNodeByOrder(Town.ShownLevel));
        addition.RefreshUI();
    }

    public IEnumerator Open()
    {
        yield return Wait.Seconds(1.2);
        PlayAnimation("open");
        yield return Wait.Seconds(1);
    }
}
