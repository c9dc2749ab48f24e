/*
 * Reveals the picks that RivoZuvizadBonusData has already drawn, in their order, whichever
 * envelope is chosen. OnEnterGame resets lamps, total and picks and starts the entrance timers.
 * OnPicked then takes one pick off and passes to Show, which either counts a prize or flies extra
 * picks to the counter. The next action is handed down along the path taken and runs at its end,
 * so the board goes on when the animation is over.
 */
namespace Themes.Locks.RivoZuvizad;

/// <summary>
/// Twenty-four envelopes: prizes light their rows of the list, three lamps a jackpot; some add picks.
/// </summary>
public sealed class RivoZuvizadBonusGame : PickBoardGame
{
    /// <summary>
    /// Splits a place into row and column for the entrance wave: place 8 is row 1, column 2, so its
    /// envelope starts (1 + 2) * 0.1 = 0.3 seconds after half of MoveTime.
    /// </summary>
    const int Columns = 6;
    const float HintTime = 3, LastTime = 2, RowTime = 1.2f;

    static readonly string[] PickSounds = ["pick_purple", "pick_red", "pick_blue"];
    static readonly string[] JackpotPictures = ["1f409@castGold", "1f42f@vivid", "1f41f@vivid"];

    [Child("BonusListPanel")] Node _bonusItems = null!;
    [Child("PicksRemaining/TotalWinText")] IncreaseText _totalText = null!;
    [Child("PicksRemaining/PicksText")] Label _picksText = null!;
    [Child("Fly")] CommonBezierPathFly pickFlyBezier = null!;

    /// <summary>
    /// Lamps lit so far for each jackpot, by its row in the list.
    /// </summary>
    readonly int[] jackpotVs = new int[RivoZuvizadBonusData.Jackpots];

    /// <summary>Rows of the list that are still to come in.</summary>
    readonly List<Motion> _entries = [];
    Motion? _hints, _spotlight;
    long _won;
    int _left;

    public RivoZuvizadBonusGame() => music = "bonus_bgm";

    RivoZuvizadBonusData Picks => ((RivoZuvizadMachineData)Data).Picks;
    RivoZuvizadBonusAward Award => Picks.rivoZuvizadBonusAward;

    long CoinsOf(double bets) => Data.BonusCoins(bets * Data.machineSubConfig.coins);

    public override void OnEnterGame()
    {
        Array.Clear(jackpotVs);
        foreach (var lamp in _bonusItems.GetAllBelow<Lamp>()) lamp.Lit = false;
        RefreshBonusItems();
        UpdatePicksRemaining(Picks.pickCount);
        _totalText.SetTo(_won = 0, 0);
        base.OnEnterGame();
        // The envelopes come in as a wave from the upper left.
        foreach (var (place, item) in Items.Index())
            this.After(MoveTime / 2 + (place / Columns + place % Columns) * 0.1, () => Wave(item));
        foreach (var row in _bonusItems.Children)
        {
            MonoFun.FindAnimatorSetTrigger(row, "", "empty");
            // Kept so that an early pick can stop the rows that haven't come in; their "in" would
            // otherwise break into its spotlight.
            _entries.Add(this.After(MoveTime + row.SiblingIndex * 0.1,
                () => MonoFun.FindAnimatorSetTrigger(row, "", "in")));
        }
        _hints = this.After(HintTime, SetPickItemIdel);
    }

    static void Wave(PickItem item)
    {
        if (item.Prize == null) item.PlayAnimation("in");
    }

    /// <summary>Until the first pick, some envelopes beckon.</summary>
    void SetPickItemIdel()
    {
        foreach (var item in Items.OrderBy(_ => Stage.Random.Next()).Take(4)) Wave(item);
        _hints = this.After(HintTime, SetPickItemIdel);
    }

    public void RefreshBonusItems()
    {
        foreach (var (row, prize) in _bonusItems.Children.Zip(Picks.jackpot))
            MonoFun.FindTextAndSetText(row, "BonusText", Utilities.ThousandSeparatorNumber(CoinsOf(prize)));
    }

    /// <summary>
    /// The sign tells the kinds apart: -1 reads "+1 PICK", -3 reads "+3 PICKS". Prizes were floats
    /// before they became doubles, so casting back finds them exactly in the jackpot list.
    /// </summary>
    protected override List<PickPrize> Prizes() => Award.vs.ConvertAll(shown => shown > 0
        ? new PickPrize(Utilities.AbbreviateNumber(CoinsOf(shown)),
            JackpotPictures.ElementAtOrDefault(Picks.jackpot.IndexOf((float)shown)) ?? "")
        : new PickPrize(shown == -1 ? "+1 PICK" : $"+{-shown} PICKS", "1f9ee@vivid"));

    protected override void OnPicked(PickItem item, int index, Action next)
    {
        // SetPickItemIdel sets itself going again, so without this the envelopes would go on
        // beckoning after the first pick.
        _hints?.Kill();
        UpdatePicksRemaining(_left - 1);
        // The last pick opens slowly, even if it turns out to hold more picks; the counter then
        // climbs again from 0.
        if (_left > 0)
        {
            Show(item, index, next);
            return;
        }
        Sounds.PlayEffect("pick_last");
        item.PlayAnimation("last");
        MonoFun.FindAnimatorSetTrigger(_picksText.Node, "", "shake");
        this.After(LastTime, () =>
        {
            item.PlayAnimation("open");
            Show(item, index, next);
        });
    }

    void Show(PickItem item, int index, Action next)
    {
        if (Award.vs[index] is > 0 and var prize) ShowPrize(prize, next);
        else PicksBezierFly(item, (int)-Award.vs[index], next);
    }

    void ShowPrize(double prize, Action next)
    {
        // This is -1 for a prize off the list: it gets the normal sound and leaves the rows dark,
        // but still counts.
        var row = Picks.jackpot.IndexOf((float)prize);
        Sounds.PlayEffect(PickSounds.ElementAtOrDefault(row) ?? "pick_normal");
        PlayBonusItemAnimation(row);
        UpdateCoins(CoinsOf(prize));
        if (row is >= 0 and < RivoZuvizadBonusData.Jackpots)
        {
            // Jackpot envelopes that were opened before glow again.
            foreach (var (earlier, shown) in Picked[..^1].Zip(Award.vs))
                if (Picks.jackpot.IndexOf((float)shown) is >= 0 and < RivoZuvizadBonusData.Jackpots)
                    earlier.PlayAnimation("pair");
            // Lamps light from the first: the count serves as the index and is raised afterwards,
            // so the comparison below sees the number reached.
            _bonusItems.Children[row].GetAllBelow<Lamp>().ElementAtOrDefault(jackpotVs[row]++)?.Lit = true;
            // Exactly Max wins, so the count alone isn't enough: with Max at 3 and four drawn, the
            // third gets here too, but the data has left the jackpot out of j.
            if (jackpotVs[row] == Picks.Max && Award.j.Contains(row))
            {
                ShowJackpot(row, next);
                return;
            }
        }
        this.After(pickTime, next);
    }

    /// <summary>The prize's row jumps while the others are dark.</summary>
    void PlayBonusItemAnimation(int index)
    {
        // A quick first pick shows them all at once.
        foreach (var entry in _entries) entry.Kill();
        _entries.Clear();
        foreach (var row in _bonusItems.Children)
            MonoFun.FindAnimatorSetTrigger(row, "", row.SiblingIndex == index ? "bigwin" : "dark");
        // The timer of the pick before must not brighten the rows while this one has the
        // spotlight.
        _spotlight?.Kill();
        _spotlight = this.After(RowTime, () =>
        {
            foreach (var row in _bonusItems.Children) MonoFun.FindAnimatorSetTrigger(row, "", "bright");
        });
    }

    void ShowJackpot(int index, Action next)
    {
        var coins = Data.BonusCoins(Data.GetJackpotAwardWithCoins(index));
        Sounds.PlayEffect("jackpot_effect");
        ((OnJackpotProcess)machineController.onJackpotProcess!).ShowJackpot(index, coins, () =>
        {
            UpdateCoins(coins);
            next();
        });
    }

    void PicksBezierFly(PickItem item, int picks, Action next)
    {
        Sounds.PlayEffect("pick_picks");
        MonoFun.FindTextAndSetText(pickFlyBezier.mFlyObj, "", $"+{picks}");
        pickFlyBezier.mFlyStartPos = item.Node;
        pickFlyBezier.DoBezierFly();
        // The picks are added when the flight lands, and next waits for that, so the counter is up
        // to date before the board goes on.
        this.After(pickFlyBezier.startDelay + pickFlyBezier.timeRange.Y, () =>
        {
            UpdatePicksRemaining(_left + picks);
            Sounds.PlayEffect("picks_add");
            next();
        });
    }

    void UpdatePicksRemaining(int picksTimes)
    {
        _picksText.Text = $"{_left = picksTimes}";
        MonoFun.FindAnimatorSetTrigger(_picksText.Node, "", "add");
    }

    void UpdateCoins(long more)
    {
        _totalText.SetTo(_won += more, 0.5f);
        MonoFun.FindAnimatorSetTrigger(_totalText.Node, "", "add");
        Sounds.PlayEffect("coin_add");
    }
}
