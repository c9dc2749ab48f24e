/*
 * Shows the dash task's goal, award and progress. TaskStep moves the bar ahead by one locally; a
 * finished roll, a status update or a new task then sets it back to the count that the manager
 * holds.
 */
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The dash task beside the board: each coin that the piece picks up moves its bar.</summary>
public sealed class SnakeLadderGameTaskButton : Component
{
    long current;
    float targetNum;

    protected override void Created()
    {
        Listen(SnakesMsg.TaskStep, () => Show(current + 1));
        Listen(SnakesMsg.NewTask, InitTaskProgress);
        Listen(SnakesMsg.Status, InitTaskProgress);
        Listen<bool>(SnakesMsg.RollOver, _ => InitTaskProgress());
        InitTaskProgress();
    }

    public void InitTaskProgress()
    {
        if (Temple.Dash.Task is not { } task) return;
        targetNum = task.targetNum;
        Node.Write("Goal", Temple.Dash.Describe("C8281E"));
        Node.Get<CommonAwardPanel>("GameDashAwardPanel")!.Fill(task.GetAwardNodeList());
        Show(task.curNum);
    }

    void Show(long coins)
    {
        current = coins;
        // The bar stays between empty and full: 3 of 4 gives 0.75, 5 of 4 gives 1, and a target of
        // 0 gives 0.
        var part = targetNum > 0 ? Math.Min(1, coins / targetNum) : 0;
        Node.Get<SmoothBar>("Slider")!.SetValueSmooth(part);
        Node.Write("Slider/Text", Utilities.TestPercentString1(part));
    }
}
