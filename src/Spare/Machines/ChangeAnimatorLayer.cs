namespace Spare.Machines;

/// <summary>
/// What a clip of a <see cref="SelectBonusDialog"/> calls to let two choices change places in depth, and to end it.
/// </summary>
public sealed class ChangeAnimatorLayer : Component
{
    public Node? canvasO, canvasT;
    public int orderOne, orderTwo;

    /// <summary>Drawn just above the first and the second.</summary>
    public Node? rendererO, rendererT;

    public Node? selectBonus;

    public void ChangeOrder()
    {
        MonoFun.AddCanvas(canvasO, orderOne);
        MonoFun.AddCanvas(canvasT, orderTwo);
        MonoFun.AddCanvas(rendererO, orderOne + 1);
        MonoFun.AddCanvas(rendererT, orderTwo + 1);
    }

    public void CloseDialog() => selectBonus.Living()?.Get<SelectBonusDialog>()?.Close();
}
