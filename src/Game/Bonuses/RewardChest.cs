/*
 * Draws one chest of a track: Fill sets the goal and contents, Show the state, and ToggleTip the
 * bubble. Chests under the same parent act as a group, in which opening one bubble closes the
 * others.
 */
using System.Collections;
using Engine.Graphics;
using Game.Actions.Awards;
using Game.Features.Kit;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>A chest on a track: its goal, whether it waits or is taken, and a bubble with what is in it.</summary>
public sealed class RewardChest : Component
{
    public void Fill(int goal, List<object?>? reward)
    {
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(reward);
        FindTextAndSetText(Node, "Goal/Text", $"{goal}");
        AwardRow.Fill(Node, "TipPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(reward));
    }

    /// <summary>
    /// Taken wins over ready in the state and the goal is lit for both, but the light follows ready
    /// alone.
    /// </summary>
    public void Show(bool taken, bool ready)
    {
        FindSceneObjectAndSetActive(Node, "Closed", !taken);
        FindSceneObjectAndSetActive(Node, "Open", taken);
        FindSceneObjectAndSetActive(Node, "Light", ready);
        Node.Get<Image>("Goal")!.Style = taken || ready ? "stepOn" : "stepOff";
        Node.ShowState(taken ? "done" : ready ? "collect" : "doing");
    }

    public void ToggleTip()
    {
        var tip = Node.Find("TipPanel")!;
        // Read before the loop, which fades out this chest's own bubble too.
        var show = !tip.ActiveSelf;
        foreach (var chest in Node.Parent!.GetAllBelow<RewardChest>())
        {
            // Ends an earlier Hide, which could otherwise close a newly opened bubble before its 3
            // seconds are over.
            chest.StopAll();
            Fade.Out(chest.Node.Find("TipPanel"));
        }
        if (!show) return;
        Fade.Show(tip);
        Run(Hide(tip));
    }

    static IEnumerator Hide(Node tip)
    {
        yield return Wait.Seconds(3);
        Fade.Out(tip);
    }
}
