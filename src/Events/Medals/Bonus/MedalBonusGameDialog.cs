using Engine.Animation;

namespace Events.Medals.Bonus;

/// <summary>The boxes on which picks are spent. After some picks a multiplier is spun for the next.</summary>
public sealed class MedalBonusGameDialog : TradeMachineDialog
{
    public const string OnCanCloseMsg = "OnCanCloseMsg";

    [Child("ContentPanel/Booster")] Node booster = null!;
    [Child("ContentPanel/Keeper")] Animator keeper = null!;

    /// <summary>All that was won since it opened, one entry for each kind.</summary>
    public List<AwardNode> gameAward { get; } = [];

    /// <summary>A pick or the multiplier's spin is under way.</summary>
    public bool Busy { get; set; }

    public override void InitUI()
    {
        base.InitUI();
        InitMachineData("MedalBonusGame");
        SetMyBackGroundMusic("PickBgMusic");
        Listen(MedalManager.OnMedalSwitchMsg, Switch);
        Listen<bool>(OnCanCloseMsg, can => BtnClose!.Node.ActiveSelf = bResponseBackButton = can);
        if (MedalManager.Instance.HitInFeature)
            PlayStage(MedalManager.Instance.pickMultiplier > 0 ? "boosteridle" : "boosterin");
        Switch();
    }

    /// <summary>A multiplier that is decided stands on the line. The strips begin with x2.</summary>
    protected override void SetParseDict(Dict file)
    {
        if (MedalManager.Instance.pickMultiplier - 2 is >= 0 and var stop)
            DictionaryUtil.GetDictionaryValue(file, "ReelManagerConfigs", "Lines")!["startPositions"] =
                $"{stop},{stop},{stop}";
    }

    public void SpinMultiplier(int multiplier, Action stopped) => SpinTo(multiplier - 1, stopped);

    /// <summary>Also as the entry, since a trigger is lost while the dialog isn't shown yet.</summary>
    void PlayStage(string trigger) => keeper.Trigger(keeper.Entry = trigger);

    void Switch()
    {
        var medals = MedalManager.Instance;
        if (medals.OnGameCanEnd != medals.HitInFeature) PlayStage(medals.HitInFeature ? "boosterin" : "boosterout");
        medals.OnGameCanEnd = medals.HitInFeature;
        Busy = medals.HitInFeature && medals.pickMultiplier < 1;
        booster.ActiveSelf = medals.HitInFeature;
        Node.Write("ContentPanel/Hint", Busy ? "A multiplier for your next box!"
            : medals.pickCount > 0 ? "Pick a box!" : "Win medals for more picks.");
    }
}
