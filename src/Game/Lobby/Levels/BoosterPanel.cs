namespace Game.Lobby;

/// <summary>Answers a tap on the level while a booster of levels runs: what it does, and the way to more.</summary>
public sealed class BoosterPanel : AniTipPanel
{
    bool isOpening;

    /// <summary>Only the first refresh of the buffs in a run tells of "BoostMe" unasked.</summary>
    sealed class FirstRefresh
    {
        public bool boosterMeFlag;
    }

    static Actions.BuffItem? Buff(string key) => BuffDataManager.Instance.GetBuffNodeByKey(key);

    protected override void Created()
    {
        base.Created();
        Listen("ClickLevelPanelMsg", Switch);
        Listen(BuffDataManager.RefreshBuffMsg, Refresh);
        Listen("OnLobbyBuffMsg", Refresh);
        Listen(BuffDataManager.RefreshBuffMsg, () =>
        {
            if (Singleton<FirstRefresh>.getInstance(needClear: false) is not { boosterMeFlag: false } first) return;
            first.boosterMeFlag = true;
            if (!open && Buff("BoostMe") != null && Buff("LevelBlast") == null) Switch();
        });
        Listen("OnSceneInit", () =>
        {
            if (PlayContext.Current.Machine != null && Buff("BoostMe") != null && Buff("LevelBlast") == null) Switch();
        });
    }

    void Switch()
    {
        if (open) CloseTipPanel();
        else if (!isOpening && Array.Exists(LevelUpInfoTipPanel.Boosters, BuffDataManager.Instance.CheckBuffExistByKey))
        {
            isOpening = true;
            ShowAniTipsPane();
        }
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        Refresh();
    }

    void Refresh()
    {
        if (!open) return;
        var (blast, faster, coins) = (Buff("LevelBlast"), Buff("LevelUpFaster"), GroupConfig.levelData.awardcoin);
        var factor = blast == null ? 1 : UserProfile.Instance.lv % 10 == 0
            ? DictionaryUtil.GetFloatByKey(blast.ExtraData, "MaxMultipler", 30)
            : DictionaryUtil.GetFloatByKey(blast.ExtraData, "MinMultipler", 2);
        List<string> running = [];
        if (blast != null) running.Add(FormattableString.Invariant($"LEVEL BLAST X{factor}"));
        if (Buff("DoubleXp") != null) running.Add("DOUBLE XP");
        else if (faster != null)
            running.Add($"LEVEL UP {Utilities.ToPercentNumber(faster.GetFloatFromExtraDataByKey("Multiplier"))} FASTER!");
        MonoFun.FindTextAndSetText(Node, "Running", running.Count == 0 ? "BOOST ME!" : string.Join('\n', running));
        MonoFun.FindTextAndSetText(Node, "NeedExp",
            Utilities.ThousandSeparatorNumber((long)Math.Ceiling(UserProfile.Instance.GetCurrentLevelRequireExp())));
        MonoFun.FindTextAndSetText(Node, "NowCoins",
            Utilities.ThousandSeparatorNumber((long)(factor * coins)) + " COINS");
        MonoFun.FindTextAndSetText(Node, "OldCoins", Utilities.ThousandSeparatorNumber(coins) + " COINS");
        MonoFun.FindSceneObjectAndSetActive(Node, "OldCoins", blast != null);
        MonoFun.FindSceneObjectAndSetActive(Node, "Brings", blast == null);
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        isOpening = false;
    }
}
