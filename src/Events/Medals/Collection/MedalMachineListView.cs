/*
 * Fills a row with one item per medal machine and scrolls it with two arrows. OnInit builds the
 * rows, while Update shows each arrow only when there is room to move its way.
 */
using Engine.Animation;

namespace Events.Medals.Collection;

/// <summary>All medal machines in a row, with arrows that move it by two.</summary>
public sealed class MedalMachineListView : Component
{
    const float MoveTime = 0.5f, ItemWidth = 155, MoveOffset = 2 * ItemWidth;

    ListView List => Node.Get<ListView>("List")!;
    /// <summary>
    /// Ten machines in a list 600 wide give 1550 - 600 = 950; a row that fits gives 0.
    /// </summary>
    float MaxOffset => Math.Max(0, ItemWidth * MedalManager.Instance.GetMachineMedalCount() - List.Node.Size.X);

    protected override void Created()
    {
        Node.OnTap("BtnPre", () => Move(-MoveOffset));
        Node.OnTap("BtnNext", () => Move(MoveOffset));
    }

    public void OnInit() => List.Fill(MedalManager.Instance.GetMachineMedalCount(), static (list, index) =>
    {
        if (MedalManager.Instance.GetMachineMedalByIndex(index) is not { } medal) return null;
        var row = list.NewRow("MachineItem");
        row.Node.Get<MedalMachineItem>()!.SetItemData(medal);
        return row;
    });

    protected override void Update()
    {
        Node.Switch("BtnPre", List.Offset > 1);
        Node.Switch("BtnNext", List.Offset < MaxOffset - 1);
    }

    /// <summary>
    /// The target is clamped: from 800 with a maximum of 950, a step of 310 stops at 950.
    /// </summary>
    void Move(float by) =>
        Tween.Run(List.Offset, Math.Clamp(List.Offset + by, 0, MaxOffset), MoveTime, at =>
            List.Offset = at, owner: Node);
}
