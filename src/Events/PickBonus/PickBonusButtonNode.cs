namespace Events.PickBonus;

/// <summary>A hat of the event pick game.</summary>
public sealed class PickBonusButtonNode : PlayAnimatorMono
{
    Action? btnCallBack;

    public int Index { get; private set; }

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", () => btnCallBack?.Invoke());
    }

    public void ParsePickButtonNodeData(int index) => Index = index;
    public void ButtonAction(Action handler) => btnCallBack = handler;

    /// <summary>Shows the jackpot that it held, and takes no more taps.</summary>
    public void Show(int tier)
    {
        Get<Button>()!.Enabled = false;
        PlayAnimation($"jackpot{tier}");
    }

    /// <param name="callBack">Takes the reply; null after a failure, which a success may follow.</param>
    public void SendRequest(Action<Dict?> callBack) => new UpdateStatusRequest(OpenPickBonusGameDialog.Key, [Index],
        new RequestCallback((reply, success) => callBack(success ? reply : null))).Send();
}
