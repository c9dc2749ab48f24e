namespace Events.Raffle;

/// <summary>A ticket has won. The prize is that of the event's button; without one there is nothing to show.</summary>
public sealed class BrixaRaffleSuccessDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var button = DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction");
        if (DictionaryUtil.GetDictStringByKey(button, "Type") != "AddRewards") ForceClose();
    }
}
