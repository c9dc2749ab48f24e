namespace Events.Clans.Chat;

/// <summary>A tab of the chat. Writing a line selects the one with all messages.</summary>
public sealed class BrixaClanChatButton : CommonButtonScaleNode
{
    public const string ChangeBtnStatusMsg = "ChangeBtnStatusMsg";

    protected override void Created()
    {
        // The hall's tabs lie behind, and must not hear these.
        (OnCommonBtnMsg, OnCommonBtnPressMsg) = ("OnClanChatBtnMsg", ChangeBtnStatusMsg);
        base.Created();
    }
}
