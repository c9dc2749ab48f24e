/*
 * Fills three texts from a jackpot message and hides the notice again after four seconds.
 */
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>A plain notice of a won jackpot, for some seconds.</summary>
public class JackpotNotification : Component
{
    public Node? gameObj;
    public Label? user, coins, machine;

    Motion? _hiding;

    protected override void Created() => Listen<JackpotWinData>(JackpotData.JackpotWinNotification, Show);

    void Show(JackpotWinData win)
    {
        // A name with "<" could be read as markup, so a similar sign takes its place.
        MonoFun.SetText_text(user, $"User:{win.user}".Replace('<', '‹'));
        MonoFun.SetText_text(coins, $"Coins:{win.coin}");
        MonoFun.SetText_text(machine, win.machine);
        MonoFun.SetSceneObject_Active(gameObj, true);
        // Otherwise the timer of an earlier notice would hide this one too soon.
        _hiding?.Kill();
        _hiding = this.After(4, () => MonoFun.SetSceneObject_Active(gameObj, false));
    }
}
