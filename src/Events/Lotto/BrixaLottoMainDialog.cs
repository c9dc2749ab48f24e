using System.Collections;
using Game.Actions.Activities;
using Game.Slots.Data;

namespace Events.Lotto;

/// <summary>
/// The board of nine. A draw is decided here and shown by a walking light; its claim goes to the server.
/// </summary>
public sealed class BrixaLottoMainDialog : UIDialog
{
    public int allCount = 20, secondCount = 8, thirdCount = 3;
    public float first = 0.2f, second = 0.4f, third = 0.8f;

    [Child("Ledge/BtnDraw")] Button mBtnDraw = null!;
    [Child("Ledge/BtnWinAll")] Button mBtnWinAll = null!;
    [Child("Ledge/Slider")] BrixaLottoSlider mBrixaLottoSlider = null!;

    List<BrixaLottoItem> mBrixaLottoItems = [];

    public bool IsDrawing { get; private set; }

    public override void InitUI()
    {
        base.InitUI();
        UIDialogShowManager.Instance.SetIsShowing(nameof(BrixaLottoMainDialog), true);
        AddCloseOnClick(static () =>
        {
            UIDialogShowManager.Instance.SetIsShowing(nameof(BrixaLottoMainDialog), false);
            SlotEventPoint.OnCheckNewCardPackage();
        });
        SetMyBackGroundMusic("BrixaLotto_bgm");
        mBrixaLottoItems = [.. Node.GetAllBelow<BrixaLottoItem>().OrderBy(static item => item.index)];
        mBtnDraw.Get<BrixaLottoBtnDraw>()!.SetBtnClick(() => Play(OnDraw()));
        mBtnWinAll.Get<BrixaLottoBtnWinAll>()!.SetBtnClick(() => Play(Claim(BrixaLotto.Pool)));
        MonoFun.FindButtonAndSetOnClick(Node, "Top/BtnInfo",
            static () => BrixaLotto.Feature.Open("BrixaLottoRuleDialog", "Rule"));
        CountdownText.Start(Node, "Top/Time/Text",
            NormalFeatureManager.Instance.GetNormalFeatureDateTime(BrixaLotto.Feature.Key), () => Close());
        ShowLevel();
    }

    void ShowLevel() => MonoFun.FindTextAndSetText(Node, "ContentPanel/Level/Text",
        $"BOARD {BrixaLotto.Board.Level + 1}");

    void Play(IEnumerator draw)
    {
        Lock(true);
        var playing = Run(mBrixaLottoSlider.CheckLevelUp() ? TakeCentre() : draw);
        Run(Unlock());

        IEnumerator Unlock()
        {
            yield return Wait.Until(() => playing.Done);
            Lock(false);
            // Stars that were not spent after all come back.
            Stage.Bus.Send(ActivityRecordManager.UpdateRecordResponse_Key);
        }
    }

    void Lock(bool drawing)
    {
        IsDrawing = drawing;
        mBtnDraw.Interactable = mBtnWinAll.Interactable = BtnClose!.Interactable = bResponseBackButton = !drawing;
    }

    IEnumerator TakeCentre()
    {
        yield return Wait.Seconds(0.6);
        yield return Win(LottoBoard.Centre);
    }

    IEnumerator OnDraw()
    {
        var pool = BrixaLotto.Pool;
        if (BrixaLotto.CrateRandomRewardIndex(pool) is not { } drawn) yield break;
        var at = LottoBoard.Centre;
        if (pool.Count > 1) yield return Light(at, first);
        for (var i = 0; i < allCount && pool.Count > 1; i++)
        {
            var near = pool.FindAll(cell => cell != at && Math.Abs(cell % 3 - at % 3) <= 1
                && Math.Abs(cell / 3 - at / 3) <= 1);
            if (near.Count == 0) break;
            at = new RandomStrip<int>(near).GetAndCreateOne();
            yield return Light(at, i > allCount - thirdCount ? third : i > allCount - secondCount ? second : first);
        }
        if (at != drawn && at != LottoBoard.Centre) yield return Light(LottoBoard.Centre, third);
        if (at != drawn) yield return Light(drawn, third);
        yield return Win(drawn);
    }

    IEnumerator Light(int cell, float seconds)
    {
        AudioEntity.Instance.PlayEffect("Brixalotto_spin");
        mBrixaLottoItems[cell].PlayAnimation("choice");
        yield return Wait.Seconds(seconds);
        mBrixaLottoItems[cell].PlayAnimation("normal");
    }

    IEnumerator Win(int cell)
    {
        AudioEntity.Instance.PlayEffect("Brixalotto_win");
        mBrixaLottoItems[cell].PlayAnimation("win");
        yield return Wait.Seconds(1);
        yield return Claim([cell]);
    }

    /// <summary>The plain rewards together, then the jackpots from the smallest up.</summary>
    IEnumerator Claim(List<int> cells)
    {
        var board = BrixaLotto.Board;
        if (cells.FindAll(cell => board.Jackpot(cell) == null) is { Count: > 0 } plain)
            yield return Dialog(plain.Count == 1 ? "BrixaLottoWinDialog" : "BrixaLottoWinAllDialog", "Win", plain);
        foreach (var cell in cells.Where(cell => board.Jackpot(cell) != null).OrderBy(board.Jackpot))
            yield return Dialog("BrixaLottoJackpotDialog", "Jackpot", [cell]);
        if (BrixaLotto.Board.Level == board.Level) yield break;

        yield return Dialog("BrixaLottoLevelUpDialog", "LevelUp", []);
        ShowLevel();
        Stage.Bus.Send(BrixaLotto.OnChangeBrixaLottoImageMsg);
        for (var jackpot = 0; jackpot <= LottoBoard.Grand; jackpot++)
        {
            AudioEntity.Instance.PlayEffect("BonusAdd");
            Stage.Bus.Send(BrixaLotto.OnBrixaLottoJackpotLevelUpMsg, jackpot);
            yield return Wait.Seconds(0.3);
        }
    }

    static IEnumerator Dialog(string screen, string part, List<int> cells)
    {
        var closed = false;
        BrixaLotto.Feature.Open(screen, part, () => closed = true,
            dialog => (dialog as BrixaLottoWinDialog)?.RefreshReward(cells));
        yield return Wait.Until(() => closed);
    }
}
