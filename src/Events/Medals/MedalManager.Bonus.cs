using Game.Slots.Data;

namespace Events.Medals;

public sealed partial class MedalManager
{
    public const string OnMedalSwitchMsg = "OnMedalSwitchMsg", OnBonusGameRefreshMsg = "OnBonusGameRefreshMsg";

    /// <summary>After so many picks of a game its multiplier stage comes in.</summary>
    public int BonusGamePick;

    /// <summary>Picks left, picks made in this game, and its multiplier: 0 until that is decided.</summary>
    public int pickCount, nowPickCount, pickMultiplier;

    /// <summary>The multiplier stage shows.</summary>
    public bool OnGameCanEnd;

    RandomStrip<Dict>? NormalRandom, BoosterRandom;
    bool _entering;

    public bool HitInFeature => nowPickCount == BonusGamePick;

    void ParseBonusGameTables(Dict template)
    {
        BonusGamePick = DictionaryUtil.GetIntByKey(template, "BonusGamePick");
        (NormalRandom, BoosterRandom) = (Table("Normal"), Table("Booster"));

        RandomStrip<Dict>? Table(string name) =>
            DictionaryUtil.GetListValue(template, "BonusGameRewardWeight", name) is [_, ..] rows ? new(rows) : null;
    }

    void ParseCounters(Dict section)
    {
        pickCount = DictionaryUtil.GetIntByKey(section, "remainCount");
        nowPickCount = DictionaryUtil.GetIntByKey(section, "nowPickNum");
        pickMultiplier = DictionaryUtil.GetIntByKey(section, "multiplier");
    }

    public void ParseBonusGameData(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return;
        ParseCounters(section);
        Stage.Current.Bus.Send(OnBonusGameRefreshMsg);
    }

    /// <summary>What a box holds: an entry drawn by weight, between its two neighbours in the table.</summary>
    public List<object?> DrawBox(bool multiplied) =>
        [.. (multiplied ? BoosterRandom : NormalRandom)?.CreateResult(3).Select(static award => award.Copy()) ?? []];

    /// <summary>Asks where the game stands, and opens it. Nothing happens without a pick.</summary>
    public void EnterBonusGame()
    {
        if (pickCount < 1 || _entering) return;
        _entering = true;
        var wait = new AnswerWait();
        new MedalBonusGameRequest(new() { ["getMedalBonus"] = true }, new RequestCallback((reply, success) =>
        {
            _entering = false;
            if (success)
            {
                ParseBonusGameData(reply);
                if (wait.Stays)
                {
                    OpenMedalBonusGameDialog();
                    Stage.Current.Bus.Send(PropItemBase.PersonalDialogClose);
                }
            }
            wait.End();
        })).Send();
    }

    /// <param name="closed">Called when the game and its awards have been left.</param>
    public void OpenMedalBonusGameDialog(Action? closed = null)
    {
        OnGameCanEnd = HitInFeature;
        Bonus.MedalBonusGameDialog? game = null;
        OpenDialog(nameof(Bonus.MedalBonusGameDialog), () =>
        {
            if (game is not { gameAward.Count: > 0 }) closed?.Invoke();
            else OpenMedalBonusGameAwardDialog(game.gameAward, closed);
        }, part: "BonusGame", init: dialog => game = (Bonus.MedalBonusGameDialog)dialog);
    }

    void OpenMedalBonusGameAwardDialog(List<AwardNode> awards, Action? closed) =>
        OpenDialog("MedalBonusGameAwardDialog", () => SlotEventPoint.OnCheckNewCardPackage(closed),
            part: "BonusGameAward", init: dialog => ((EventRewardDialog)dialog).Show(awards));

    /// <summary>A medal may show long after its spin, with its picks played by then.</summary>
    public void OpenMedalPlayBonusGameDialog()
    {
        if (pickCount > 0) OpenDialog(nameof(Bonus.MedalPlayBonusGameDialog), part: "PlayBonusGame");
        else Game.Bonuses.Neighbours.AnnounceNewHats();
    }
}
