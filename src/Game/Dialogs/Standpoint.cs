using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Input;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>
/// Where the player is now. What he has asked for may take a moment, and mustn't cover what he has chosen since.
/// </summary>
public sealed class Standpoint
{
    readonly string _scene = Scenes.Of(Stage.Current).Name;
    readonly bool _rested = PlayContext.Rests();
    readonly UIDialog[] _dialogs = [.. DialogManager.Instance.Showing];
    readonly Vector2 _tap = LastTap;

    /// <summary>
    /// Back on an older dialog, or on none, he has chosen nothing else, unless he has begun a spin. Nor has he chosen
    /// the picture that waits for an answer.
    /// </summary>
    public bool IsKept => Scenes.Of(Stage.Current).Name == _scene && (PlayContext.Rests() || !_rested) && IsBack;

    bool IsBack =>
        DialogManager.Instance.Showing.All(shown => shown is WaitingDailogBase || _dialogs.Contains(shown));

    static Vector2 LastTap => InputService.Of(Stage.Current).Pointer.Start;

    /// <summary>
    /// Leads on if it is kept. A window that has come without a tap elsewhere isn't the player's choice: it has its
    /// turn first, unless a button there leads him elsewhere.
    /// </summary>
    public void LeadOn(Action next)
    {
        if (IsKept) next();
        else if (Vector2.Distance(LastTap, _tap) <= InputService.TapRange) Stage.Current.Routines.Start(Later(next));
    }

    IEnumerator Later(Action next)
    {
        var touch = InputService.Of(Stage.Current).Pointer;
        for (var last = (touch.Start, touch.Hit); !IsBack; last = (touch.Start, touch.Hit))
        {
            yield return null;
            if ((touch.Start, touch.Hit) != last && IsChoice(touch.Hit.Living())) yield break;
        }
        if (IsKept) next();
    }

    /// <summary>Any button but a window's way out, which is its only button where it can't be closed.</summary>
    static bool IsChoice(Node? tapped) => tapped?.GetAbove<Button>() is { } button
        && (button.Node.GetAbove<UIDialog>() is not { } dialog
        || dialog.BtnClose is { Node.Active: true } close && close != button);
}
