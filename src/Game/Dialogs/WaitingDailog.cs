namespace Game.Dialogs;

public sealed class WaitingDailog : WaitingDailogBase
{
    /// <summary>Closes the waiting dialogs of an owner; with null, those of purchases.</summary>
    public const string CloseMessage = "CloseWaittingDialogMsg";

    /// <summary>Whose answer it waits for; null for a purchase.</summary>
    public object? Owner { get; set; }

    public override void InitUI()
    {
        base.InitUI();
        // The answer may be quicker than the way in.
        Listen<object?>(CloseMessage, owner =>
        {
            if (owner == Owner) ForceClose();
        });
    }
}
