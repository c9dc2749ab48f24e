/*
 * Toggles a tip about the running level boosters whenever "ClickLevelPanelMsg" arrives: Switch
 * closes an open tip, or starts a new one if Answers finds a booster. OpenTipPanel writes the
 * content through Refresh, and messages about buffs repeat that while the tip is open. Refresh
 * looks the buffs up anew each time and chooses the sections by which of them run.
 */
namespace Game.Lobby;

/// <summary>Answers a tap on the level while a booster of levels runs: what it does, and the way to more.</summary>
public sealed class BoosterPanel : AniTipPanel
{
    bool isOpening;

    /// <summary>One runs that changes levels; "BoostMe" alone has its own tip.</summary>
    internal static bool Answers => (Buff("LevelBlast") ?? Buff("DoubleXp") ?? Buff("LevelUpFaster")) != null;

    static BuffItem? Buff(string key) => BuffDataManager.Instance.GetBuffNodeByKey(key);

    internal static string Coins(long coins) => Utilities.ThousandSeparatorNumber(coins) + " COINS";

    protected override void Created()
    {
        base.Created();
        Listen("ClickLevelPanelMsg", Switch);
        Listen(BuffDataManager.RefreshBuffMsg, Refresh);
        Listen(LobbyBuffPanel.OnLobbyBuffMsg, Refresh);
    }

    void Switch()
    {
        if (open) CloseTipPanel();
        else if (!isOpening && Answers)
        {
            // Stays set until OnTipPanelClose, so that a tap arriving before open is true doesn't
            // start a second showing.
            isOpening = true;
            ShowAniTipsPane();
        }
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        // Refresh returns at once unless open is set, hence its place after the base call.
        Refresh();
    }

    void Refresh()
    {
        if (!open) return;
        var (blast, faster, coins) = (Buff("LevelBlast"), Buff("LevelUpFaster"), GroupConfig.levelData.awardcoin);
        var doubled = Buff("DoubleXp") != null;
        var most = DictionaryUtil.GetFloatByKey(blast?.ExtraData, "MaxMultipler", 30);
        // The factor follows the level being left: at level 20 it is "MaxMultipler", 30 by
        // default, and at 21 it is "MinMultipler", 2 by default.
        var factor = UserProfile.Instance.lv % 10 == 0
            ? most : DictionaryUtil.GetFloatByKey(blast?.ExtraData, "MinMultipler", 2);
        var panel = Node.Find("BuffPanel")!;
        panel.Write("LevelBlast/Label3", FormattableString.Invariant($"X{factor}"));
        panel.Write("LevelBlast/Label5", FormattableString.Invariant($"Every tenth level pays X{most}"));
        panel.Write("LevelBlast/OldCoins", Coins(coins));
        panel.Write("LevelBlast/NowCoins", Coins(coins.Times(factor)));
        panel.Write("NormalPanel/Label2",
            Utilities.ThousandSeparatorNumber((long)Math.Ceiling(UserProfile.Instance.GetCurrentLevelRequireExp())));
        panel.Write("LevelUpReward/Label2", Coins(coins));
        // The buff holds the factor on experience: 1.2 is 20% faster.
        var gain = DictionaryUtil.GetFloatByKey(faster?.ExtraData, "Multiplier", 1) - 1;
        panel.Write("LevelUpFaster/Label2", $"LEVEL UP {Utilities.TestPercentString(gain)} FASTER!");

        var speeds = doubled || faster != null;
        // A blast alone shows "NormalPanel" and "LevelBlast"; a blast with a speed booster drops
        // "NormalPanel". "LevelUpReward" needs all three to be absent, as when they run out under
        // an open tip. Double experience takes precedence over "LevelUpFaster".
        panel.Switch("NormalPanel", blast == null || !speeds);
        panel.Switch("LevelUpReward", blast == null && !speeds);
        panel.Switch("LevelBlast", blast != null);
        panel.Switch("BoosterMe", blast == null);
        panel.Switch("DoubleXPPanel", doubled);
        panel.Switch("LevelUpFaster", faster != null && !doubled);
        Node.Switch("BG1", blast != null);
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        isOpening = false;
    }
}
