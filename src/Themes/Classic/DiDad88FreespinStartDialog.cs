/*
 * Offers the free spin choices on cards and reports one choice to the callback given to Offer,
 * whether it comes from a tap or from the timer for an unattended game.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>Three offers of free spins; the first tap chooses.</summary>
public class DiDad88FreespinStartDialog : UIDialog
{
    [Child("Animation/ContentPanel/PickPanel")] Animator picks = null!;

    Action<int>? _selected;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        AudioEntity.Instance.PlayEffect("FreeSpinIn");
    }

    public void Offer(Func<int, int> spins, Action<int> selected)
    {
        _selected = selected;
        foreach (var (type, card) in picks.Node.Children.Index())
        {
            MonoFun.FindTextAndSetText(card, "Name", $"{spins(type)} SPINS");
            card.Get<Button>()!.Clicked.Add(() => Pick(type));
        }
        BetweenSpins.WhenUnattended(this, 5, () => Pick(1));
    }

    void Pick(int type)
    {
        // Clearing the callback at the first choice makes later taps and the timer do nothing.
        if (_selected is not { } selected) return;
        _selected = null;
        AudioEntity.Instance.PlayEffect("freespin_select");
        // Reported before closing, so the spins are set when the game's end callback checks for a
        // choice.
        selected(type);
        picks.Trigger($"pick{type + 1}");
        this.After(1.5, Close);
    }
}
