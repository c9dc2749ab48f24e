/*
 * Shows the final award, has the manager collect it, and sends SwitchRound once the awards have
 * had their time.
 */
namespace Events.PickAdventure;

/// <summary>Collects the award for all levels; then the track begins again.</summary>
public sealed class SecPickGameFinalAwardDialog : EventRewardDialog
{
    public SecPickGameFinalAwardDialog() => point = "CollectSecPickGameFinalAward";

    public override void InitUI()
    {
        base.InitUI();
        Show(SecPickGameManager.Instance.GetFinalAwardList());
        // The appended 0 keeps Max from throwing on an empty list. Delays of 1 and 2 seconds send
        // SwitchRound 2.5 seconds after payment.
        pause = Awards.Select(static award => award.GetDelayTime()).Append(0).Max();
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        SecPickGameManager.Instance.TestCollectFinalAward(paid, failed);

    protected override void OnPaid(Dict? reply) =>
        Later.After(pause + 0.5, static () => Stage.Current.Bus.Send(SecPickMsg.SwitchRound));
}
