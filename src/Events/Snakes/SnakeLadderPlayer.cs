using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The monkey, with a helmet while it has a shield.</summary>
public sealed class SnakeLadderPlayer : VirtualPlayer
{
    Motion? _silence;

    protected override void Created()
    {
        base.Created();
        Listen<int>(SnakesMsg.PlayerTip, site => Say(site, "NO SNAKE CAN BITE ME!"));
        Listen(SnakesMsg.Shield, ShowHelmet);
        Listen(SnakesMsg.Status, ShowHelmet);
        ShowHelmet();
    }

    /// <summary>At the board's right edge the bubble opens to the left.</summary>
    public void Say(int site, string words)
    {
        _silence?.Finish();
        var tip = Node.Find(site % 20 is >= 9 and <= 12 ? "TipLeft" : "TipRight")!;
        tip.Write("Text", words);
        MonoFun.FindAnimatorSetTrigger(tip, "", "in");
        _silence = this.After(2, () => MonoFun.FindAnimatorSetTrigger(tip, "", "out"));
    }

    void ShowHelmet() => Node.Switch("Body/Helmet", Temple.HasShield);
}
