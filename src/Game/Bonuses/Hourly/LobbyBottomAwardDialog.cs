/*
 * Frames the booths with buttons for the multiplier's explanation, the boosts and the special
 * rewards, and brings up the balances once it has started.
 */
using Game.Bonuses.Videos;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>The centre's fair: a booth for each reward, under the row of multipliers.</summary>
public sealed class LobbyBottomAwardDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindButtonAndSetOnClick(Node, "Top/BtnInfo", static () => BonusViews.Open<LobbyBottomAwardMultiplierDialog>());
        FindButtonAndSetOnClick(Node, "Ledge/BtnBoosts", static () => BonusViews.Open<LobbyBottomCollectTipDialog>());
        FindButtonAndSetOnClick(Node, "Top/BtnSpecial", static () => BonusViews.Open<SpecialRewardsMainDialog>());
        // Decided once at opening: without a record of special rewards the button stays hidden.
        FindSceneObjectAndSetActive(Node, "Top/BtnSpecial", SpecialRewardsMainDialog.Record != null);
    }

    protected override void Started()
    {
        base.Started();
        Balances.ShowNow(Node);
    }

    /// <summary>
    /// The badge is looked up again at each update, so it follows spins won or used while the fair
    /// is open.
    /// </summary>
    protected override void Update() =>
        FindSceneObjectAndSetActive(Node, "Top/BtnSpecial/Badge", SpecialRewardsMainDialog.HasSpin);
}
