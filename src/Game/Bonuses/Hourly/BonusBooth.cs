/*
 * Base of the reward booths: it switches a booth between ready and waiting, and builds its amount
 * up step by step. OnInitUI shows the amount with a factor of 1, then Started runs BuildUp, which
 * flies in the multiplier and the league's bonus and ends in Settle. Subclasses say when the
 * reward is ready, what it is worth for a factor and how it is collected.
 */
using System.Collections;
using Engine.Controls;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// One reward of the centre. Its amount begins plain; then the multiplier and the league's bonus fly in and raise it.
/// </summary>
public abstract class BonusBooth : LobbyBottomAwardDialogSubUI
{
    const string CoinsText = "CommonPanel/CoinsText";

    /// <summary>
    /// The amount last settled on, null until BuildUp has ended. RefreshUI leaves the text alone
    /// while it is null, so a refresh can't show the full amount ahead of the flying factors.
    /// </summary>
    long? _settled;

    protected abstract bool IsReady { get; }

    /// <summary>What the booth shows, with this factor.</summary>
    protected abstract long Amount(float factor);

    protected abstract void Collect(Node button);

    public override void OnInitUI()
    {
        var button = Node.Get<Button>("CollectPanel/BtnAccept")!;
        button.Clicked.Add(() =>
        {
            // Asked again at the press, since the panel shows the state of the last refresh.
            if (IsReady) Collect(button.Node);
            RefreshUI();
        });
        BonusViews.Roll(Node, CoinsText, Amount(1));
    }

    protected override void Started() => Run(BuildUp());

    public override void RefreshUI()
    {
        FindSceneObjectAndSetActive(Node, "CollectPanel", IsReady);
        FindSceneObjectAndSetActive(Node, "Light", IsReady);
        FindSceneObjectAndSetActive(Node, "DoingPanel", !IsReady);
        // The factor or the reward may change while the booth is open; the text then rolls to the
        // new amount.
        if (_settled != null && _settled != Amount(Centre.LeaguesMultiplier)) Settle();
    }

    /// <summary>Lights the first marks of the way to this reward.</summary>
    protected void ShowMarks(int count)
    {
        foreach (var (index, mark) in Node.Find("DoingPanel/Marks")!.Children.Index())
            FindSceneObjectAndSetActive(mark, "On", index < count);
    }

    IEnumerator BuildUp()
    {
        yield return Wait.Seconds(0.5f);
        var dialog = Node.GetAbove<UIDialog>()!.Node;
        if (Centre.HasMoreMultiplier())
        {
            var step = dialog.GetBelow<LobbyBottomAwardDialogMultiplierPanel>()?.Current;
            yield return BonusViews.FlyFactor(step, Node.Find(CoinsText), BonusViews.Times(Centre.mNowMultiplier));
            BonusViews.Roll(Node, CoinsText, Amount(Centre.mNowMultiplier), 0.6f);
            yield return Wait.Seconds(0.7f);
        }
        if (Neighbours.LeaguesUnlocked() && Neighbours.LeagueFactor() > 1)
        {
            var factor = BonusViews.Times(Neighbours.LeagueFactor());
            yield return BonusViews.FlyFactor(dialog.Find("Ledge/Buffs/Division"), Node.Find(CoinsText), factor);
        }
        // Runs even if neither factor flew, because _settled must be set for later refreshes to
        // follow the amount.
        Settle();
    }

    void Settle() => BonusViews.Roll(Node, CoinsText, (_settled = Amount(Centre.LeaguesMultiplier)).Value, 0.6f);
}
