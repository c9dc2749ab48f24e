namespace Game.Dialogs;

/// <summary>Ways on that a window takes by itself.</summary>
public static class LeadingOn
{
    /// <summary>
    /// Goes on after so many seconds, unless the window of this piece has closed, or is just closing: who has left it
    /// mustn't meet its next dialog somewhere else.
    /// </summary>
    public static void LeadOn(this Component piece, double seconds, Action next) => piece.After(seconds, () =>
    {
        if (piece.Node.GetAbove<UIWindow>()?.MUIDisplayState != UIDisplayState.Showouting) next();
    });
}
