/*
 * Turns a fixed number of credits into an amount at the current bet weight and writes it to the
 * node's label, again on each bet event and whenever the text is shown.
 */
namespace Themes.Wheels;

/// <summary>Says what so many credits are worth at the present bet.</summary>
public class CreditText : Component
{
    public float credits;

    protected override void Created()
    {
        Listen(SlotControllerConstants.OnBetChange, Show);
        Listen(SlotControllerConstants.OnInitBet, Show);
    }

    protected override void Shown() => this.After(0, Show);

    void Show()
    {
        // With no machine running there is no bet to reckon with, so the label keeps its text.
        if (SlotController.Current?.machineGameState?.machineController?.machineData is not { } data) return;
        Get<Label>()!.Text = Utilities.AbbreviateNumber(Math.Round(credits * (double)data.GetBaseWeight()));
    }
}
