using System.Collections;

namespace Game.Dialogs;

/// <summary>Ways on that a window takes by itself.</summary>
public static class LeadingOn
{
    /// <summary>
    /// Goes on after so many seconds, unless the window of this piece has closed, or is just closing: who has left it
    /// mustn't meet its next dialog somewhere else. What lies over it has its turn first.
    /// </summary>
    public static void LeadOn(this Component piece, double seconds, Action next)
    {
        piece.After(seconds, () =>
        {
            if (IsCovered()) piece.Run(Later());
            else GoOn();
        });

        bool IsCovered() => piece.Node.GetAbove<UIDialog>() is { } window
            && DialogManager.Top is { } top && !window.Node.IsUnder(top.Node);

        void GoOn()
        {
            if (piece.Node.GetAbove<UIWindow>()?.MUIDisplayState != UIDisplayState.Showouting) next();
        }

        IEnumerator Later()
        {
            // A window that closes may lead on to the next one.
            for (var free = 0.0; free < 0.5; free = IsCovered() ? 0 : free + Clock.Step) yield return null;
            GoOn();
        }
    }
}
