/*
 * Deals the current level's cards onto a table, passes a tapped place to the manager and follows
 * the manager's messages. InitUI lays out the first level; an "idle" trigger then leads to
 * OnSettled, which refreshes the labels or, when the level index has moved on, runs SwitchLevel.
 * _level remembers which level was dealt, so the comparison works only because
 * CheckCreatePickBtnNode records it. _busy mutes the taps made through Bind during a level change
 * and while a spin offer is pending.
 */
using System.Collections;

namespace Events.PickCard;

/// <summary>The fortune teller's table with the level's cards.</summary>
public sealed class PickGamePanelDialog : ShowingUIDialog
{
    const int Columns = 8;
    const string Progress = "ContentPanel/LevelPanel";

    [Child("ContentPanel/PickNodePanel")] Node table = null!;
    [Child(Progress + "/LevelProgress")] SmoothBar _bar = null!;
    int _level;

    /// <summary>It is about to send the player spinning, or lays out a new level.</summary>
    bool _busy;

    static PickGameManager Board => PickGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Board.GetkGameMainBundleName(), "PickBgMusic");
        CountdownText.Start(Node, "Top/Time/Text", Board.GetExpireDateTime());
        Listen(PickGameManager.ExpireMsg, Close);
        Listen<string>(PickGameManager.TriggerMsg, trigger =>
        {
            if (trigger == "idle") OnSettled();
        });
        Board.ResetContinueGetGameCardCounter();
        Bind("Top/Currency", static () => Board.OpenDealDialog());
        Bind("Ledge/BtnSale", static () => Board.OpenDealDialog());
        Bind("Ledge/BtnLevelInfo", static () => Board.OpenDialog(nameof(PickGameLevelInfoDialog), part: "Info"));
        Bind("Top/BtnInfo", static () => Board.OpenDialog("PickGameInfoDialog", part: "Info"));
        Node.ShowLastBuff(Progress + "/BuffImage");
        _bar.SetValue(Board.GetLevelProgress());
        CheckCreatePickBtnNode();
        RefreshLevel();
        OfferToSpin("PickGameGoSpinDialog", 2);
    }

    /// <summary>
    /// _busy is read inside the WhenFree callback, so it counts as it stands when the action is
    /// about to run, not when the finger went down.
    /// </summary>
    void Bind(string path, Action tapped) => Node.OnTap(path, () => Board.WhenFree(this, () =>
    {
        if (!_busy) tapped();
    }));

    void RefreshLevel()
    {
        Node.Write("ContentPanel/Coins/Text", PickGameLevelInfoDialog.Coins(Board.LevelIndex));
        Node.Write(Progress + "/LevelProgress/Text", "LEVEL " + Board.GetLevelProgressText());
        Node.Switch("ContentPanel/AdditionImage", Board.addition != 0);
        Node.Write("ContentPanel/AdditionImage/AdditionText", "+" + Utilities.TestPercentString(Board.addition));
    }

    void OnSettled()
    {
        if (_level != Board.LevelIndex) Run(SwitchLevel());
        else
        {
            RefreshLevel();
            OfferToSpin("PickGameGoSpinDialog", 1);
        }
    }

    /// <summary>The cards that are left go, the bar moves on, and the next level is dealt.</summary>
    IEnumerator SwitchLevel()
    {
        _busy = true;
        yield return Wait.Seconds(0.5f);
        foreach (var card in table.GetAllBelow<PickBtnPosNode>()) card.OnHide();
        yield return Wait.Seconds(0.5f);
        _bar.SetValueSmooth(Board.GetLevelProgress(), 1f);
        yield return Wait.Seconds(0.9f);
        CheckCreatePickBtnNode();
        AudioEntity.Instance.PlayEffect("deal");
        RefreshLevel();
        _busy = false;
        OfferToSpin("PickGameGoSpin1Dialog", 0.6f);
    }

    /// <summary>The notice's large button leaves the board too; its cross doesn't.</summary>
    void OfferToSpin(string screen, float wait)
    {
        // The offer is for a player without cards; with one in hand nothing is scheduled and _busy
        // stays as it was.
        if (Board.HasGameCard()) return;
        _busy = true;
        this.LeadOn(wait, () =>
        {
            _busy = false;
            // Both conditions are tested again after the wait, because cards may have arrived or
            // another dialog may have opened meanwhile. _busy is cleared first, so giving up here
            // still leaves the table usable.
            if (Board.HasGameCard() || DialogManager.Instance.Showing[^1] != this) return;
            Board.OpenDialog(screen, part: "GoSpin");
        });
    }

    /// <summary>Few cards lie larger.</summary>
    void CheckCreatePickBtnNode()
    {
        // Recorded before the early return below, so a level without info still counts as dealt
        // and OnSettled doesn't try to switch to it again.
        _level = Board.LevelIndex;
        // The loop runs over a copy, since destroying a child changes the list it comes from.
        foreach (var old in table.Children.ToArray()) old.DestroyNow();
        if (Board.NowLevelInfo is not { posNodeList: var places } level) return;
        // Up to 8 places lie in 4 columns, 9 to 24 in 6, and more in 8.
        var columns = places.Count <= Columns ? Columns / 2 : places.Count <= 3 * Columns ? 6 : Columns;
        // Division rounded up: 10 places in 6 columns give (10 + 5) / 6 = 2 rows.
        var rows = (places.Count + columns - 1) / columns;
        // The tighter of width and height decides, measured against 8 columns and 5 rows at full
        // size. 10 places give min(8/6, 5/2), about 1.33; 30 places give min(1, 5/4) = 1.
        var scale = MathF.Min((float)Columns / columns, 5f / rows);
        foreach (var (i, place) in places.Index())
        {
            // A picked place gets no card but still uses up its index, so the others keep their
            // positions around the gap.
            if (level.picBtnList.Contains(place.Id)) continue;
            var card = table.Add(Templates.Load("PickGameCard")!);
            card.Name = $"PosNode_{place.Id}";
            card.SetAnchors(new(0.5f), new(0.5f));
            (card.SizeDelta, card.Scale) = (new(80, 96), new(scale));
            // The last row may be shorter and is centred by its own length: with 10 places in 6
            // columns, the row starting at index 6 holds 10 - 6 = 4.
            var inRow = Math.Min(columns, places.Count - i / columns * columns);
            // Offsets count from the table's centre. For index 6 of 10, x is (0 - 1.5) * 92 * 1.33
            // = -184 and y is (0.5 - 1) * 104 * 1.33, about -69.
            card.AnchoredPosition = new((i % columns - (inRow - 1) / 2f) * 92 * scale,
                ((rows - 1) / 2f - i / columns) * 104 * scale);
            card.Get<PickBtnPosNode>()!.PosNodeInit(place);
            // The tap is bound by path, so the card must already have its own name under the
            // table.
            Bind($"ContentPanel/PickNodePanel/{card.Name}", () =>
            {
                if (!level.picBtnList.Contains(place.Id)) Board.TestPick(place.Id);
            });
        }
    }
}
