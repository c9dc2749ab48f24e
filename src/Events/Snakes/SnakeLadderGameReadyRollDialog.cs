/*
 * Fits the shared start dialog to this event, with its dice worded as rolls left, and lets
 * BtnLater close it.
 */
namespace Events.Snakes;

/// <summary>Spins have earned a die.</summary>
public sealed class SnakeLadderGameReadyRollDialog : IndieGameStartDialog
{
    public SnakeLadderGameReadyRollDialog() =>
        (feature, preference, cardsFormat) =
            (SnakeLadderGameManager.Key, SnakeLadderGameManager.ReadyRoll, "ROLLS LEFT:{0}");

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnLater", Close);
    }
}
