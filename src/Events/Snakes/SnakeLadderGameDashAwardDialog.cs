/*
 * Lets the player tap one of three boxes and then claim the finished dash task. InitUI keeps the
 * task, so that the boxes and the claim work on the same one. Pick opens the tapped box, raises
 * its coins after one second, and after two opens the others and brings back the accept button.
 * The claim's reply goes to the manager, which reads the next task from it.
 */
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>
/// The dash is done: one of three boxes raises its coins. The server has drawn the shares, the paid one first.
/// </summary>
public sealed class SnakeLadderGameDashAwardDialog : EventRewardDialog
{
    readonly Claim _claim = new();
    List<SnakeLadderGameDashBoxUI> _boxes = [];
    BaseTask? _task;

    public SnakeLadderGameDashAwardDialog() => (sound, pause) = ("", 1.5f);

    public override void InitUI()
    {
        base.InitUI();
        Sound("Dash_Finish");
        _task = Temple.Dash.Task;
        Show(_task?.GetAwardNodeList() ?? []);
        _boxes = Node.GetAllBelow<SnakeLadderGameDashBoxUI>();
        foreach (var box in _boxes) box.Node.OnTap("", () => Pick(box));
        BtnAccept.Node.ActiveSelf = false;
    }

    void Pick(SnakeLadderGameDashBoxUI picked)
    {
        var coins = Awards.FirstOrDefault()?.GetCount() ?? 0;
        var shares = DictionaryUtil.GetListValue(_task?.rewardObjList?.FirstOrDefault() as Dict, "RewardAddition");
        double Share(int index) => Utilities.CastValueDouble(shares?.ElementAtOrDefault(index));

        foreach (var box in _boxes) box.Get<Button>()!.Interactable = false;
        Sound("win_award");
        picked.Open("open", coins, Share(0));
        this.After(1, picked.AddCoins);
        this.After(2, () =>
        {
            // The tapped box has taken share 0; the others take 1 and 2 from left over order. If
            // the second box is tapped, the first shows share 1 and the third share 2.
            foreach (var (i, box) in _boxes.Except([picked]).Index()) box.Open("openblack", coins, Share(i + 1));
            BtnAccept.Node.ActiveSelf = true;
        });
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        // A task that can't be collected sends no claim; the dialog just closes.
        if (_task?.IsTaskCollect() == true)
            return _claim.Send(new() { ["taskId"] = _task.token, ["taskName"] = _task.taskName }, paid, failed);
        ForceClose();
        return true;
    }

    protected override void OnPaid(Dict? reply) => Temple.CollectDashTaskResponse(reply);
}
