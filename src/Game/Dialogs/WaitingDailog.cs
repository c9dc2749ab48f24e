namespace Game.Dialogs;

public sealed class WaitingDailog : WaitingDailogBase
{
    /// <summary>Closes every waiting dialog.</summary>
    public const string CloseMessage = "CloseWaittingDialogMsg";

    public override void InitUI()
    {
        base.InitUI();
        // The answer may be quicker than the way in.
        Listen(CloseMessage, ForceClose);
    }
}
