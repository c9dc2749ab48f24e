/*
 * Shows the running experience buffs on the level's star, as an animation and as a factor, both
 * worked out anew at each buff message.
 */
using Engine.Graphics;

namespace Game.Lobby;

/// <summary>Decorates the level's star while more experience is earned, and says how much.</summary>
public sealed class LevelUnits : PlayAnimatorMono
{
    [Child("Double/Text")] Label pace = null!;

    protected override void Created()
    {
        base.Created();
        Listen(BuffDataManager.RefreshBuffMsg, OnRefreshBuffMsg);
        OnRefreshBuffMsg();
    }

    public void OnRefreshBuffMsg()
    {
        pace.Text = Pace;
        PlayAnimation(Sign);
    }

    /// <summary>
    /// LevelBlast wins over the other two, which share one animation.
    /// </summary>
    static string Sign => Runs("LevelBlast") ? "LevelBlast" : Runs("DoubleXp") || Runs("LevelUpFaster")
        ? "DoubleXp" : "normal";

    /// <summary>
    /// DoubleXp with a LevelUpFaster multiplier of 1.5 gives "3X"; with neither it is "1X".
    /// </summary>
    static string Pace => FormattableString.Invariant($"{(Runs("DoubleXp") ? 2 : 1) * DictionaryUtil.GetFloatByKey(
        BuffDataManager.Instance.GetBuffNodeByKey("LevelUpFaster")?.ExtraData, "Multiplier", 1)}X");

    static bool Runs(string buff) => BuffDataManager.Instance.CheckBuffExistByKey(buff);
}
