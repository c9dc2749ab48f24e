namespace Events.PickAdventure;

/// <summary>The rules; a swipe turns their pages too.</summary>
public sealed class SecPickGameInfoDialog : EventRulesDialog
{
    public const string TouchInputMsg = "TouchSecPickGameInfoDialogMsg";

    public SecPickGameInfoDialog() => touchMessage = TouchInputMsg;
}
