using Spare.Tabs;

namespace Support.Samples.Gallery;

/// <summary>Tells that it has woken by itself.</summary>
public sealed class SpareWaker : NewUIDialogSubUI
{
    public override void OnInitUI() => MonoFun.FindTextAndSetText(Node, "", "I woke by myself");
}
