/*
 * Shows or hides a page button by switching its whole node on or off.
 */
namespace Spare.Machines;

/// <summary>Hides the buttons that lead nowhere.</summary>
public class PaytableActiveDialog : PaytableDialog
{
    protected override void ShowPre(bool on) => MonoFun.SetSceneObject_Active(btnPre?.Node, on);
    protected override void ShowNext(bool on) => MonoFun.SetSceneObject_Active(btnNext?.Node, on);
}
