using Engine.Animation;
using Engine.Graphics;

namespace Game.Slots.Kit;

/// <summary>A count shown by its children: so many are bright, the others dark. One that changes plays "hit".</summary>
public sealed class TokenRack : Component
{
    /// <summary>What tints those that aren't there yet.</summary>
    public Colour dark = new(0.16f, 0.13f, 0.24f, 0.75f);

    /// <summary>Says the same in numbers.</summary>
    public Label? countText;

    public int Count { get; private set; }

    protected override void Created() => Show(Count);

    public void Show(int count)
    {
        var tokens = Node.Children;
        for (var i = 0; i < tokens.Count; i++)
        {
            tokens[i].GetOrAdd<Group>().Colour = i < count ? Colour.White : dark;
            if (i < count != i < Count) tokens[i].Get<Animator>()?.Trigger("hit");
        }
        Count = count;
        countText?.Text = $"{count} / {tokens.Count}";
    }
}
