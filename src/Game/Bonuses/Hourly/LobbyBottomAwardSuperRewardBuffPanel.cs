/*
 * Shows a row for each buff and a badge for the league's factor. The base class calls RefreshUI
 * every 15 frames and on the centre's messages, which keeps the remaining times running without a
 * timer here.
 */
using Engine.Graphics;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>The buffs that change the centre's rewards, each with its time; those that don't run are dim.</summary>
public sealed class LobbyBottomAwardSuperRewardBuffPanel : LobbyBottomAwardDialogSubUI
{
    /// <summary>
    /// Each path must name a node that has a Group and a Text child, since RefreshUI uses both
    /// without a check.
    /// </summary>
    static readonly (string Path, string Buff, string Format, string Off)[] Rows =
    [
        ("SpeedPanel", Perks.OneHRSpeedy, "SPEED {0}", "SPEED NOW!"),
        ("TurboPanel", Perks.Turbo, "TURBO {0}", "TURBO NOW!"),
        ("SuperDicePanel", Perks.SuperDice, "Dice {0}", "SUPER DICE"),
        ("PoweWheelButton", Perks.PowerWheel, "POWER {0}", "POWER WHEEL"),
    ];

    public override void RefreshUI()
    {
        foreach (var (path, key, format, off) in Rows)
        {
            // Null means that the buff isn't running: the row then shows its fixed text at 0.7
            // opacity.
            var left = Perks.Buff(key)?.GetEndDateTimeSpan();
            var time = left == null ? "" : TimeUtils.GetRemain_Day_OR_HMSR(left.Value, upper: true);
            FindTextAndSetText(Node, path + "/Text", left == null ? off : format.Replace("{0}", time));
            Node.Get<Group>(path)!.Alpha = left == null ? 0.7f : 1;
        }
        FindSceneObjectAndSetActive(Node, "Division", Neighbours.LeaguesUnlocked());
        FindTextAndSetText(Node, "Division/Text", BonusViews.Times(Neighbours.LeagueFactor()));
    }
}
