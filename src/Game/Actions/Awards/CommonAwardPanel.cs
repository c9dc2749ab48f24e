using System.Numerics;
using Engine.Layout;

namespace Game.Actions.Awards;

/// <summary>
/// Shows a short list of awards in the slots "AwardNodeUI_1", "AwardNodeUI_2" and so on. A screen may lay out slots of
/// its own; in a panel that has none they are made, as large as their number allows.
/// </summary>
public class CommonAwardPanel : PlayAnimatorMono
{
    public const string Item = "AwardItem";

    bool? _ownSlots;

    /// <summary>Coins among the awards, for panels that show them apart.</summary>
    public long mAddCoins;

    /// <summary>Made slots tell the award's name below them.</summary>
    public bool names = true;

    public virtual void RefreshUI(IEnumerable<AwardNode?>? awardNodeList)
    {
        if (awardNodeList != null) PlayAnimation(FormattableString.Invariant($"award{Fill(awardNodeList)}"));
    }

    /// <summary>Fills a slot for each award and hides the others.</summary>
    /// <returns>How many show.</returns>
    public int Fill(IEnumerable<AwardNode?> awardNodeList)
    {
        var awards = awardNodeList.OfType<AwardNode>().ToList();
        var own = _ownSlots ??= Node.Find(SlotName(0)) != null;
        var shown = 0;
        for (; shown < awards.Count && (Node.Find(SlotName(shown)) ?? (own ? null : Make(shown))) is { } slot; shown++)
        {
            var award = awards[shown];
            slot.ActiveSelf = true;
            slot.GetOrAdd<AwardItemUI>().AwardItemUIInit(award);
            MonoFun.FindTextAndSetText(slot, "Label",
                award.GetLabel() == "" && names && !own ? award.InWords() : award.GetLabel());
        }
        for (var i = shown; Node.Find(SlotName(i)) is { } spare; i++) spare.ActiveSelf = false;
        if (!own && shown > 0) Arrange(shown);
        return shown;
    }

    static string SlotName(int index) => FormattableString.Invariant($"AwardNodeUI_{index + 1}");

    Node Make(int index)
    {
        var slot = Templates.Load(Item)!;
        slot.Name = SlotName(index);
        return Node.Add(slot);
    }

    /// <summary>
    /// In the middle, in one row or from seven on in two. Slots are scaled as a whole, with their texts.
    /// </summary>
    void Arrange(int count)
    {
        if (Get<Row>() is { } row) row.Enabled = false;
        var size = Node.Find(SlotName(0))!.Size;
        var step = size * new Vector2(1.16f, names ? 1.3f : 1.1f);
        var rows = count > 6 && Node.Size.X < Node.Size.Y * 6 ? 2 : 1;
        var columns = (count + rows - 1) / rows;
        var scale = MathF.Min(Node.Size.X / (columns * step.X), Node.Size.Y / (size.Y + (rows - 1) * step.Y));
        for (var i = 0; i < count; i++)
        {
            var (line, slot) = (i / columns, Node.Find(SlotName(i))!);
            var inLine = Math.Min(columns, count - line * columns);
            slot.SetAnchors(new(0.5f), new(0.5f));
            (slot.SizeDelta, slot.Scale) = (size, new(scale));
            slot.AnchoredPosition = new Vector2(i % columns - (inLine - 1) / 2f, (rows - 1) / 2f - line) * step * scale;
        }
    }
}
