/*
 * Runs a draw from the click to the claimed prize. A button takes the stars and calls Ask, which
 * locks the dialog and sends the request; the reply starts Play, which runs Reveal: the light
 * walks, the won cells light up, and Claim opens their dialogs one after another. OnDrawEnd
 * unlocks everything at the end. Wins left from an earlier visit enter at Play, without a request
 * or a walk. If the claims raise the board's level, a message starts the rise of the jackpots.
 */
using System.Collections;
using Game.Actions.Activities;
using Game.Slots.Data;

namespace Events.Lotto;

/// <summary>
/// The board of nine. The server takes the stars and draws; a walking light shows the cell, and its dialog claims it.
/// What was drawn and never claimed is shown when the board opens.
/// </summary>
public sealed class BrixaLottoMainDialog : UIDialog
{
    /// <summary>Seconds from one jackpot's rise to the next, on a new board.</summary>
    const float RiseTime = 0.3f;

    public int allCount = 20, secondCount = 8, thirdCount = 3;
    public float first = 0.2f, second = 0.4f, third = 0.8f;

    [Child("Ledge/BtnDraw")] Button mBtnDraw = null!;
    [Child("Ledge/BtnWinAll")] Button mBtnWinAll = null!;
    [Child("Ledge/Slider")] BrixaLottoSlider mBrixaLottoSlider = null!;

    readonly Claim _draw = new();
    /// <summary>
    /// The show in progress; Play refuses to start another until it is done.
    /// </summary>
    Routine? _playing;
    List<BrixaLottoItem> mBrixaLottoItems = [];

    public bool IsDrawing { get; private set; }

    public override void InitUI()
    {
        base.InitUI();
        // The lotto's banner and its shop button ask this flag before they open the board, so it
        // must be cleared on closing or they would stop working.
        UIDialogShowManager.Instance.SetIsShowing(nameof(BrixaLottoMainDialog), true);
        AddCloseOnClick(static () =>
        {
            UIDialogShowManager.Instance.SetIsShowing(nameof(BrixaLottoMainDialog), false);
            SlotEventPoint.OnCheckNewCardPackage();
        });
        SetMyBackGroundMusic("BrixaLotto_bgm");
        // Sorted so that a cell's number is also its place in the list, as the code below looks
        // items up by cell. This needs the indexes to run from 0 without gaps.
        mBrixaLottoItems = [.. Node.GetAllBelow<BrixaLottoItem>().OrderBy(static item => item.index)];
        mBtnDraw.Get<BrixaLottoBtnDraw>()!.SetBtnClick(OnDraw);
        mBtnWinAll.Get<BrixaLottoBtnWinAll>()!.SetBtnClick(OnWinAll);
        MonoFun.FindButtonAndSetOnClick(Node, "Top/BtnInfo",
            static () => BrixaLotto.Feature.Open("BrixaLottoRuleDialog", "Rule"));
        LastCall.CountDown(this, NormalFeatureManager.Instance.GetNormalFeatureDateTime(BrixaLotto.Feature.Key));
        Listen(BrixaLotto.OnBrixaLottoLevelUpMsg, () => Run(OnBrixaLottoLevelUp()));
        ShowLevel();
        if (BrixaLotto.Won.Count > 0) Play(walks: false);
    }

    void ShowLevel() => MonoFun.FindTextAndSetText(Node, "ContentPanel/Level/Text",
        $"BOARD {BrixaLotto.Board.Level + 1}");

    void OnDraw() => Ask("Draw");

    void OnWinAll() => Ask("WinAll");

    void Ask(string subType)
    {
        // Locked before the request leaves, so a second click can't send another draw while the
        // first is on its way.
        Lock(true);
        _draw.Send(new Dict { ["receiveType"] = BrixaLotto.Feature.Key, ["subType"] = subType },
            _ => Play(walks: true), OnDrawEnd);
    }

    void Play(bool walks)
    {
        if (Destroyed || _playing is { Done: false }) return;
        Lock(true);
        // Kept in a local too, so that Unlock waits for this very run. It also unlocks when Reveal
        // ends at once because nothing was won.
        var playing = _playing = Run(Reveal(BrixaLotto.Won, walks));
        Run(Unlock());

        IEnumerator Unlock()
        {
            yield return Wait.Until(() => playing.Done);
            OnDrawEnd();
        }
    }

    void OnDrawEnd()
    {
        if (Destroyed) return;
        Lock(false);
        // Stars that were not spent after all come back.
        Stage.Bus.Send(ActivityRecordManager.UpdateRecordResponse_Key);
    }

    void Lock(bool drawing)
    {
        IsDrawing = drawing;
        // The back button is blocked along with the others, so the player can't leave between a
        // draw and its claim.
        mBtnDraw.Interactable = mBtnWinAll.Interactable = BtnClose!.Interactable = bResponseBackButton = !drawing;
    }

    IEnumerator Reveal(List<int> cells, bool walks)
    {
        if (cells.Count == 0) yield break;
        // The walk is replaced by a pause of a second for wins from an earlier visit, and for a
        // lone centre cell when the slider reports a level up. Several cells drawn at once get
        // neither, since a light can't end on all of them.
        if (!walks || cells is [LottoBoard.Centre] && mBrixaLottoSlider.CheckLevelUp()) yield return Wait.Seconds(1);
        else if (cells is [var drawn]) yield return Walk(drawn);
        AudioEntity.Instance.PlayEffect("Brixalotto_win");
        foreach (var cell in cells)
        {
            // Only a single win is raised above its neighbours; several at once stay level.
            AddRewardItemCanvas(mBrixaLottoItems[cell], cells.Count == 1);
            mBrixaLottoItems[cell].PlayAnimation("win");
        }
        yield return Wait.Seconds(1);
        foreach (var cell in cells) AddRewardItemCanvas(mBrixaLottoItems[cell], false);
        yield return Claim(cells);
    }

    /// <summary>Raises a cell above its neighbours, or lowers it again.</summary>
    void AddRewardItemCanvas(BrixaLottoItem cell, bool raised)
    {
        var canvas = cell.Node.GetOrAdd<Canvas>();
        (canvas.Override, canvas.Order) = (raised, (Get<Canvas>()?.Order ?? 0) + 1);
    }

    IEnumerator Walk(int drawn)
    {
        // With a single cell in the pool there is nothing to choose between, so the light goes
        // straight to the end of the walk.
        var pool = BrixaLotto.Pool;
        var at = LottoBoard.Centre;
        if (pool.Count > 1) yield return Light(at, first);
        for (var i = 0; i < allCount && pool.Count > 1; i++)
        {
            // Cells are numbered row by row, three to a row, so % 3 gives the column and / 3 the
            // row. Neighbours differ by at most 1 in both: from cell 5 they are 1, 2, 4, 7 and 8,
            // as far as they are in the pool.
            var near = pool.FindAll(cell => cell != at && Math.Abs(cell % 3 - at % 3) <= 1
                && Math.Abs(cell / 3 - at / 3) <= 1);
            if (near.Count == 0) break;
            at = new RandomStrip<int>(near).GetAndCreateOne();
            // The walk slows towards its end. With 20, 8 and 3, steps 0 to 12 take first, 13 to 17
            // take second, and 18 and 19 take third.
            yield return Light(at, i > allCount - thirdCount ? third : i > allCount - secondCount ? second : first);
        }
        // The steps are random, so the light must still be brought to the drawn cell. The centre
        // touches all other cells, so passing through it avoids a jump across the board. If the
        // walk happens to end on the drawn cell, both lines are skipped.
        if (at != drawn && at != LottoBoard.Centre) yield return Light(LottoBoard.Centre, third);
        if (at != drawn) yield return Light(drawn, third);
    }

    IEnumerator Light(int cell, float seconds)
    {
        AudioEntity.Instance.PlayEffect("Brixalotto_spin");
        mBrixaLottoItems[cell].PlayAnimation("choice");
        yield return Wait.Seconds(seconds);
        mBrixaLottoItems[cell].PlayAnimation("normal");
    }

    /// <summary>The plain rewards together, then the jackpots from the smallest up.</summary>
    IEnumerator Claim(List<int> cells)
    {
        // Taken before the dialogs open, because their claims can raise the level in the record.
        // The comparison below needs the old board, and so does the sorting of the cells into
        // plain ones and jackpots.
        var board = BrixaLotto.Board;
        var plain = cells.FindAll(cell => board.Jackpot(cell) == null);
        if (plain.Count > 0)
            yield return Dialog(plain.Count == 1 ? "BrixaLottoWinDialog" : "BrixaLottoWinAllDialog", "Win", plain);
        foreach (var cell in cells.Where(cell => board.Jackpot(cell) != null).OrderBy(board.Jackpot))
            yield return Dialog("BrixaLottoJackpotDialog", "Jackpot", [cell]);
        if (BrixaLotto.Board.Level != board.Level)
        {
            yield return Dialog("BrixaLottoLevelUpDialog", "LevelUp", []);
            Stage.Bus.Send(BrixaLotto.OnBrixaLottoLevelUpMsg);
            // Lets the rise of the jackpots finish before the buttons unlock, since it runs as a
            // routine of its own. Five jackpots at 0.3 seconds take 1.5 seconds.
            yield return Wait.Seconds((LottoBoard.Grand + 1) * RiseTime);
        }
        if (plain.Count > 0) SlotEventPoint.OnCheckNewCardPackage();
    }

    IEnumerator OnBrixaLottoLevelUp()
    {
        ShowLevel();
        // The plain rewards and pictures change at once; the jackpots follow one by one in the
        // loop, each with its sound.
        Stage.Bus.Send(BrixaLotto.OnChangeBrixaLottoImageMsg);
        for (var jackpot = 0; jackpot <= LottoBoard.Grand; jackpot++)
        {
            AudioEntity.Instance.PlayEffect("BonusAdd");
            Stage.Bus.Send(BrixaLotto.OnBrixaLottoJackpotLevelUpMsg, jackpot);
            yield return Wait.Seconds(RiseTime);
        }
    }

    static IEnumerator Dialog(string screen, string part, List<int> cells)
    {
        var closed = false;
        // Only a BrixaLottoWinDialog is given the cells; for another type the cast yields null and
        // the call is skipped. The routine goes on when the closing callback sets the flag, which
        // keeps the dialogs in sequence.
        BrixaLotto.Feature.Open(screen, part, () => closed = true,
            dialog => (dialog as BrixaLottoWinDialog)?.RefreshReward(cells));
        yield return Wait.Until(() => closed);
    }
}
