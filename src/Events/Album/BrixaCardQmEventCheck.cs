namespace Events.Album;

/// <summary>On a dialog: while it is open, a chain of card dialogs that it was opened in doesn't end.</summary>
public sealed class BrixaCardQmEventCheck : Component
{
    BrixaCardGameManager? _counted;

    protected override void Created()
    {
        if (BrixaCardGameManager.Instance is { IsChainOpen: true } album) (_counted = album).CheckCounter++;
    }

    protected override void Gone() => _counted?.CheckCounter -= 1;
}
