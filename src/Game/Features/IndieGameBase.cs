using System.Globalization;
using Game.Profile;

namespace Game.Features;

/// <summary>
/// A live event with a main dialog and game cards: the keys, dice or balls that spins earn and its game uses up.
/// </summary>
public abstract partial class IndieGameBase : LiveFeature
{
    public const string OpenCurrentFeatureGameMainDialogMsg = "OpenCurrentFeatureGameMainDialogMsg";

    /// <summary>How often the start dialog shows in one run.</summary>
    public const int OpenCount = 3;

    public string? themeName;

    /// <summary>The notice that spins give no more cards is due when the most is reached again.</summary>
    public bool mCheckOverSpinCount = true;

    /// <summary>What the present level pays on top, as a share.</summary>
    public double addition;

    /// <summary>The most cards that spins pile up.</summary>
    public int SpinCardMaxCount;

    protected IndieGameBase() => Listen<string>(OpenCurrentFeatureGameMainDialogMsg, OpenGameMianDialogEqualsFeature);

    /// <summary>Whole game cards, and behind the point the way to the next.</summary>
    public float Score
    {
        get => PersonalDetailManager.Instance.GetActivityItemCount(ScoreKey);
        set
        {
            if (value == Score) return;
            if (value < GetGameCardCount()) InvitesAt = (int)value + WorthAVisit;
            PersonalDetailManager.Instance.SetActivityItemCount(ScoreKey, value);
            Stage.Current.Bus.Send(GameCardsChangedMsg, this, IsReadingSpin);
        }
    }

    /// <summary>Events without a key mustn't share one score.</summary>
    string ScoreKey => GetIndieGame_Key() is not NoKey and var key ? key : GetType().Name;

    /// <summary>The kind of award that its game card is.</summary>
    public virtual string GetIndieGameNormalCard_Key() => "";

    public bool HasGameCard() => Score >= 1;
    public int GetGameCardCount() => (int)MathF.Floor(Score);
    public float GetGameCardCollectProgress() => Score - GetGameCardCount();
    public void IncreaseGameCard() => Score++;
    public void DecreaseGameCard() => Score--;
    public bool IsSpinCardMaxCount() => GetGameCardCount() >= SpinCardMaxCount;

    public string GetNormalGameCardCountText(string? format = null) =>
        string.Format(CultureInfo.InvariantCulture, string.IsNullOrEmpty(format) ? "{0}" : format, GetGameCardCount());

    public virtual void ParseshScore(Dict section) => Score = DictionaryUtil.GetFloatByKey(section, "score", Score);

    /// <summary>Reads the score, and gives back the event's section.</summary>
    public virtual Dict? RefreshScore(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return null;
        ParseshScore(section);
        // Who plays one or two of them and fills the bag again knows it.
        mCheckOverSpinCount |= GetGameCardCount() <= SpinCardMaxCount - WorthAVisit;
        return section;
    }

    public virtual Dict? RefreshScoreAndSendMag(Dict? reply)
    {
        var section = RefreshScore(reply);
        SendIndieGameKeyCountChangeMsg(null);
        return section;
    }

    public virtual void OnReceiveReward(Dict? reply) => RefreshScoreAndSendMag(reply);

    /// <summary>Tells the event's screens that the number of cards has changed.</summary>
    public virtual void SendIndieGameKeyCountChangeMsg(Action? callback = null) { }

    public virtual void OpenIndieGameStartDialog(Action? callback = null) { }
    public virtual void OpenIndieGameMainPanelDialog(Action? callback = null) { }
    public virtual void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) { }

    public virtual void OpenGameMianDialogEqualsFeature(string key)
    {
        if (IsUnlock && key == GetIndieGame_Key()) OpenIndieGameMainPanelDialog();
    }

    /// <summary>Whether the start dialog may show once more; a yes counts.</summary>
    public virtual bool IsShowStartDialogTime()
    {
        var counts = OneSessionStatistics.GetInstance();
        if (counts.GetShowTime(GetIndieGame_Key()) >= OpenCount) return false;
        counts.AddShowTime(GetIndieGame_Key());
        return true;
    }

    public virtual void SetShowStartDialogTime() => OneSessionStatistics.GetInstance().SetShowTime(GetIndieGame_Key());

    /// <summary>An event without bundles to load in the background never opens.</summary>
    public virtual bool IsGameValid() => !IsShut && GetAllBackLoadBundleCount() > 0;

    /// <summary>It can be played now.</summary>
    public bool IsGameReady() =>
        !CheckLimitLevel() && IsGameValid() && !IsIndieGameExpire() && IsAllBackLoadBundleLoad();

    public override void SetBundleName_And_CheckLoadBundle(Dict section)
    {
        themeName = DictionaryUtil.GetObject(section, "themeName") as string;
        base.SetBundleName_And_CheckLoadBundle(section);
    }

    public string? GetThemeName() => themeName;

    public virtual string GetShopBundleName() => Bundle("Shop");
    public virtual string GetGameDealBundleName() => Bundle("Deal");
    public virtual string GetGameGoSpinBundleName() => Bundle("GoSpin");
    public virtual string GetGameInfoBundleName() => Bundle("Info");
    public virtual string GetGameSwitchBundleName() => Bundle("Switch");
    public virtual string GetGameRankBundleName() => Bundle("Rank");
    public virtual string GetGameBGBundleName() => Bundle("BG");

    private protected override string SceneryBundle => GetGameBGBundleName();
}
