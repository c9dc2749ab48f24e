/*
 * Base of the entries that open the award centre. Created sets up the button and the first
 * display, and Update then refreshes it at intervals and tells the centre when the day has passed.
 * RefreshUI redraws when the ready reward has changed.
 */
using Game.Actions;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// A door to the centre. It shows what is ready, and lets the multiplier fall back when the day ends.
/// </summary>
public abstract class HourlyEntry : Component
{
    DateTime _dayEnd;
    /// <summary>
    /// The reward last drawn; null stands for none ready.
    /// </summary>
    string? _shown = "";

    protected static LobbyBottomAwardMgr Centre => LobbyBottomAwardMgr.Instance;

    protected override void Created()
    {
        _dayEnd = Centre.GetNextDateTime();
        Listen(UpdataAsset.AssetConfigChanged, RefreshUI);
        FindButtonAndSetOnClick(Node, "BtnCollect", () =>
        {
            // A tap does nothing while another dialog is showing, so the centre doesn't open over
            // it.
            if (DialogManager.Instance.Showing.Count > 0) return;
            BonusViews.Open<LobbyBottomAwardDialog>(action: new QMAction().SetOwnerName(Node.Name).SetOwner(Node));
        });
        RefreshUI();
    }

    protected override void Update()
    {
        // Looks on one frame in 15, which is enough for a display that changes slowly.
        if (Stage.Clock.Frame % 15 != 0) return;
        RefreshUI();
        if (ServerTime.Now <= _dayEnd) return;
        Centre.OnSwitchDay();
        // Moves on to the next day's end; with the old one kept, the switch would run again at the
        // next check.
        _dayEnd = Centre.GetNextDateTime();
    }

    public virtual void RefreshUI()
    {
        var ready = LobbyBottomAwardMgr.GetLobbyBottomAwardCollectAniTrigger();
        if (ready == _shown) return;
        _shown = ready;
        FindSceneObjectAndSetActive(Node, "CollectPanel", ready != null);
        FindSceneObjectAndSetActive(Node, "DoingPanel", ready == null);
        // With nothing ready, the last case is taken too, but the panel it fills is hidden.
        var (picture, name) = ready switch
        {
            "LotteryGame" => ("LotteryBall:7:stars2", "LOTTERY"),
            "MegaWheel" => ("WheelArt#200x200", "MEGA WHEEL"),
            "SuperDice" => ("die", "SUPER DICE"),
            "SuperCoins" => ("coins-many", "SUPER COINS"),
            _ => ("coins-some", "LUCKY COINS"),
        };
        FindImageAndSetTexture(Node, "CollectPanel/Hero", picture);
        FindTextAndSetText(Node, "CollectPanel/Name", name);
    }

    protected void Count(string path, Func<DateTime> end) => Node.Get<CountdownText>(path)!.Run(end);
}
